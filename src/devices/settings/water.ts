/*
 * Holds the rows of a water purifier and the report interval of a water meter. None of them has a
 * `field`: they act through a page or a `call` of their own, not through a live value. What `ask`
 * answers is handed to `call` as its values.
 */
import { lockPurifier, resetPurifier, setWaterMeterReportTime } from '@/api/devices/water'
import { confirm, pick, pickSeveral } from '@/platform/dialogs'
import { range } from '@/platform/numbers'
import { byImei, filters } from '../water/purifier'
import { sending } from './asking'
import { edit } from './editors'
import type { Setting } from './setting'

async function askFilter(_: unknown, title: string) {
  const filter = await pick({ title, options: filters })
  const name = filters.find(({ value }) => value === filter)?.text
  // Without a pick the question is skipped, as it would have no name to show. Undefined, here or
  // after a refusal, makes `change` send nothing.
  return filter && (await confirm(`确认要重置${name}的寿命吗?`)) ? { filter } : undefined
}

export const purifier: Setting[] = [
  { title: '激活设备', open: edit('ActivatingWaterPurifier') },
  {
    title: '锁定设备',
    question: '确定锁定此设备吗?',
    call: device => byImei(device, lockPurifier),
    done: '执行成功',
  },
  {
    title: '重置滤芯',
    ask: askFilter,
    call: ({ iotId }, { filter }) =>
      resetPurifier({ filterType: filter as (typeof filters)[number]['value'], imei: iotId }),
    done: '执行成功',
  },
]

export const meterReport: Setting = {
  title: '上报间隔时间',
  empty: '24小时',
  ask: (_, title) =>
    sending(
      pickSeveral(
        [
          { options: range(0, 30), unit: '天', selected: 1 },
          { options: range(0, 23), unit: '时' },
        ],
        title,
      ),
      ([day, time]) => ({ day, time }),
    ),
  // `Values` also allows texts and lists, hence the conversion. Picking 2 and 6 sends day 2 and
  // time 6.
  call: ({ iotId }, { day, time }) =>
    setWaterMeterReportTime({ iotId, day: Number(day), time: Number(time), value: '1' }),
  done: '修改成功',
}
