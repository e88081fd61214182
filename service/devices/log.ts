import dayjs from 'dayjs'
import type { Context } from 'hono'
import type { LogRecord } from '../../src/api/logs'
import type { Device } from '../seed/devices'
import { aboutDevice, seedLog, TIME } from '../seed/logs'
import type { StandIn } from '../standIn'
import type { World } from '../world'
import { devicesOf } from './find'

export interface LogEntry extends LogRecord {
  id: number
  date: string
  /** For an air conditioner, its controller's followed by its slot. */
  iotId: string
}

export function logOf(world: World, storeId: unknown) {
  const store = devicesOf(world, storeId)
  store.log ??= seedLog(store.devices)
  return store.log
}

/** Notes what the caller has just done to a device; another `type` says that something else did it. */
export function writeLog(c: Context<StandIn>, device: Device, desc: string, more: Partial<LogEntry> = {}) {
  const log = logOf(c.get('world'), device.record.storeId)
  const { nickname, mobile } = c.get('account')
  log.push({
    id: log.length + 1,
    date: dayjs().format(TIME),
    ...aboutDevice(device),
    desc,
    type: 1,
    ...(more.type === undefined && { nickname, phone: mobile }),
    ...more,
  })
}

/** Questions to the device are not worth an entry. */
export function logCommand(c: Context<StandIn>, device: Device, param: Record<string, unknown>) {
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
