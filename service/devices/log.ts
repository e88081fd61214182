import type { LogRecord } from '../../src/api/logs'
import { kept } from '../kept'
import type { Device, StoreDevices } from '../seed/devices'
import { aboutDevice, seedLog } from '../seed/logs'
import type { Call } from '../standIn'
import { timeText } from '../time'
import type { World } from '../world'
import { devicesOf } from './find'

export interface LogEntry extends LogRecord {
  id: number
  date: string
  /** For an air conditioner, its controller's followed by its slot. */
  iotId: string
}

const logs = kept(({ devices, hasPast }: StoreDevices) => seedLog(hasPast ? devices : []))

/** Oldest first. */
export const logOf = (world: World, storeId: unknown) => logs(devicesOf(world, storeId))

/** Notes what the caller has just done to a device; another `type` says that something else did it. */
export function writeLog(c: Call, device: Device, desc: string, more: Partial<LogEntry> = {}) {
  const log = logOf(c.get('world'), device.record.storeId)
  const { nickname, mobile } = c.get('account')
  log.push({
    id: log.length + 1,
    date: timeText(),
    ...aboutDevice(device),
    desc,
    type: 1,
    ...(more.type === undefined && { nickname, phone: mobile }),
    ...more,
  })
}

/** Questions to the device are not worth an entry. */
export function logCommand(c: Call, device: Device, param: Record<string, unknown>) {
  const words = Object.entries(param).flatMap(([name, value]) => {
    if (name.startsWith('Get')) return []
    if (['Rest', 'Restart', 'Reboot'].includes(name)) return '重启'
    if (name === 'Operation') return { Up: '打开', Down: '关闭' }[`${value}`] ?? '暂停'
    if (name === 'NormalOpen') return value === 'ON' ? '打开常开' : '关闭常开'
    if (!/Switch|Power/.test(name)) return `${name}设为${value}`
    return ['ON', '1'].includes(`${value}`) ? '打开' : '关闭'
  })
  if (words.length) writeLog(c, device, words.join('，'))
}
