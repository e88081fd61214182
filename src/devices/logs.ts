/*
 * Reads a device's log from the call that suits its kind, and puts the entries into words for a
 * list. `readDeviceLog` fetches what follows `last`; `foldLog` then joins equal neighbours, while
 * `operationOf` and `eventInWords` each word a single entry. Nothing is kept between calls, so the
 * caller holds the entries and passes `last` on.
 */
import type { DeviceRecord } from '@/api/devices'
import { storeOf } from '@/api/devices'
import { faultLogTwoApi, getThermostatDeviceLog, getThermostatGX02DeviceLog } from '@/api/devices/thermostats'
import { getAllLog, getNewDeviceLogByDate, type LogRecord, type SensorEvent } from '@/api/logs'
import { type Loose, numberOf } from '@/api/loose'
import type { Id } from '@/api/request'
import { runsOf } from '@/platform/runs'
import { isKind } from './kinds'

export type Logged = Loose<LogRecord>

/** The entries of a device's log after `last`; some kinds have a log of their own. */
export async function readDeviceLog(device: DeviceRecord, day: string, last?: Id, thermostatType?: string) {
  const { iotId, productkey } = device
  const storeId = storeOf(device)
  // Narrows the free string to the three fault types. On another kind of device such a type is not
  // lost: it goes on to the property log two steps down.
  const fault = (['kw', 'kt', 'zt'] as const).find(type => type === thermostatType)
  // This log is not asked by day, and its start is null where the others take 0.
  if (fault && isKind(device, 'nbControlWeather02'))
    return getThermostatGX02DeviceLog(last ?? null, storeId, fault, iotId)
  // Stands before the checks by kind, so a given `thermostatType` decides whatever the device is.
  if (thermostatType) return getThermostatDeviceLog(iotId, day, thermostatType, last ?? 0)
  if (isKind(device, 'nbGatewayEle')) return faultLogTwoApi(iotId, day, last ?? 0, storeId)
  // The one kind left after this line has no paging: a call with `last` gets an empty reply
  // without asking the service, which keeps the day from being listed twice.
  if (!isKind(device, 'fourpulseSpray')) return getAllLog(storeId, day, last ?? 0, iotId)
  // Its one answer holds the whole day.
  return last === undefined ? getNewDeviceLogByDate(iotId, day, productkey, storeId) : { code: 0, data: [] }
}

/** Neighbours of one day that tell the same, together. A thermostat may tell only `value`. */
export function foldLog(records: Logged[], isThermostat: boolean) {
  const told = records.flatMap(record => {
    const date = record.date || record.update
    const desc = record.desc || (isThermostat ? (record.value === 'ON' ? '打开' : '关闭') : '')
    // An entry with neither date is dropped, because the key below splits the date.
    return date ? { ...record, date, desc } : []
  })
  // Entries at 08:00 and 09:30 of one day with equal wording, name and type form one run; one of
  // another type between them makes it three. The day is what stands before the space.
  return runsOf(told, ({ date, desc, equipmentname, type }) =>
    [date.split(' ')[0], desc, equipmentname, type].join('\n'),
  )
}

interface Operation {
  name: string
  /** In the list, where that differs. */
  label?: (record: Logged) => string
  /** It ran by a rule, and stands out in the list. */
  smart?: true
  details?: (record: Logged) => Record<string, string | null | undefined>
}

/**
 * The models differ in name only, and share their details.
 */
const model = (name: string): Operation => ({
  name,
  smart: true,
  details: ({ modelName, modelExecuteReason }) => ({ 模型名称: modelName, 执行原因: modelExecuteReason }),
})

/** By `type`. */
const operations: Operation[] = [
  {
    name: '场景联动',
    smart: true,
    details: ({ smartModeName, smartModeDesc }) => ({ 场景联动: smartModeName, 备注信息: smartModeDesc }),
  },
  {
    name: '软件控制',
    label: ({ nickname }) => nickname || '-',
    details: ({ nickname, phone }) => ({ 用户昵称: nickname || '-', 手机号码: phone || '-' }),
  },
  { name: '定时任务', label: () => '定时器' },
  { name: '批量定时' },
  { name: '线下操作' },
  model('空调模型'),
  model('招牌灯/日出日落模型'),
  model('开关保持模型'),
]

/** Who or what operated. */
export function operationOf(record: Logged) {
  // `type` is the position in the table, so the order there must stay: 1 is 软件控制, 5 is 空调模型. A
  // missing or unknown type finds nothing and gives an empty name and label, without details.
  const { name = '', label, smart, details } = operations[numberOf(record.type) ?? -1] ?? {}
  return { name, smart, label: label?.(record) ?? name, details: details?.(record) }
}

/**
 * Sought as parts of `attr` in this order, and the first hit wins, before buttons are looked at.
 */
const events = { WaterLeakEvt: '监测到漏水', Trigger: '有人移动', DI: '被按下' }

export function eventInWords({ attr, value, equipmentname }: Loose<SensorEvent>) {
  const known = Object.entries(events).find(([word]) => attr?.includes(word))
  if (known) return known[1]
  // BUTTON2 with a value containing PressAgain becomes 按键2被双击按下; any other value counts as a
  // single press. Without a button the equipment's name stands in.
  const button = attr?.match(/BUTTON([123])/)?.[1]
  if (!button) return equipmentname ?? ''
  return `按键${button}${`${value}`.includes('PressAgain') ? '被双击按下' : '被单击按下'}`
}
