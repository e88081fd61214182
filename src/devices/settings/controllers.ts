/*
 * Declares the settings of controllers with several channels, of gateways and of a thermostat's
 * serial rate. Rows that differ only by channel are generated from a count, and the lists for four
 * and six channels are put together from the same builders. Some rows depend on what the device
 * has told: its version decides whether the rate is offered.
 */
import { isNothing } from '@/api/loose'
import { way } from '@/devices/channels'
import { chooseSeveral } from '@/platform/dialogs'
import { upTo } from '@/platform/numbers'
import { sending, toggle } from './asking'
import { meterProtocol } from './power'
import type { Known, Setting, Values } from './setting'

export const memories = (channels: number) => upTo(channels).map(n => toggle(`断电记忆-${n}路`, `Memory${n}`))

export const reversals = upTo(3).map(n => toggle(`${way(n)}调光反转`, `Reversal${n}`))

const delays = [30, 60, 180, 300, 480, 600, 900, 1200, 1800]

const bodySensor = (channels: number): Setting[] => {
  // Looks for each channel's digit in the list as text, so `[1, 3]` becomes "1,3" and gives 1 and
  // 3; an untold list gives none. This relies on channel numbers of one digit.
  const lit = (list: unknown) => upTo(channels).filter(n => `${list ?? ''}`.includes(`${n}`))
  return [
    {
      title: '人体感应器延迟时间',
      field: 'InfraredDelay',
      choices: delays.map(value => ({ text: value < 60 ? `${value}秒` : `${value / 60}分钟`, value })),
    },
    {
      title: '人体感应灯亮灯路数',
      field: 'InfraredNumList',
      show: list => `${lit(list)}路`,
      ask: ({ InfraredNumList }) =>
        sending(
          chooseSeveral({
            title: '请设置人体感应器亮灯路数（可多选）',
            options: upTo(channels).map(value => ({
              text: `${value}路${value === 2 ? '(默认)' : ''}`,
              value,
            })),
            selected: lit(InfraredNumList),
            check: chosen => (chosen.length ? undefined : '请至少选择一路!'),
          }),
          chosen => ({ InfraredNumList: chosen }),
        ),
      whole: true,
    },
  ]
}

function hindrance({ SearchFlag }: Values) {
  // Must come before the comparison, since `Number(null)` is 0 and would pass for a device that is
  // not searching.
  if (isNothing(SearchFlag)) return '未能读取设备状态，请稍后再试'
  return Number(SearchFlag) === 0 ? undefined : '设备正在搜索中，请稍后操作'
}

export const fourChannels: Setting[] = [meterProtocol, ...bodySensor(4), ...memories(4)]

export const sixChannels: Setting[] = [
  { ...meterProtocol, hindrance },
  ...bodySensor(6),
  ...memories(6),
  ...reversals,
]

export const gatewayReboot: Setting = {
  title: '本地重启时间间隔',
  field: 'RebootPeriod',
  unit: '小时',
  role: 2,
  typed: { range: [0, 24], whole: true },
}

/** Versions end in one like V2.2.0; from that on the rate can be set. */
function setsBaudrate({ BasicsVersion }: Known) {
  // The version is the fourth part between underscores: "A_B_C_V2.2.0" gives 2, 2 and 0. With
  // fewer parts the list is empty, `patch` is undefined and the row is not offered.
  const [major, minor, patch] = `${BasicsVersion ?? ''}`.split('_')[3]?.replaceAll('V', '').split('.') ?? []
  return patch !== undefined && (Number(major) > 2 || (Number(major) === 2 && Number(minor) >= 2))
}

export const baudrate: Setting = {
  title: '波特率',
  field: 'Baudrate',
  present: setsBaudrate,
  choices: [9600, 19200],
}
