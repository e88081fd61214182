import dayjs from 'dayjs'
import type { Context } from 'hono'
import type { LogRecord } from '../../src/api/logs'
import type { Device } from '../seed/devices'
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
  store.log ??= []
  return store.log
}

/** Notes what the caller has just done to a device; another `type` says that something else did it. */
export function writeLog(
  c: Context<StandIn>,
  { iotId, record }: Device,
  desc: string,
  more: Partial<LogEntry> = {},
) {
  const log = logOf(c.get('world'), record.storeId)
  const { nickname, mobile } = c.get('account')
  log.push({
    id: log.length + 1,
    date: dayjs().format('YYYY-MM-DD HH:mm:ss'),
    iotId,
    equipmentname: record.nickName || record.pkName || '',
    deviceName: record.deviceName ?? '',
    desc,
    type: 1,
    ...(more.type === undefined && { nickname, phone: mobile }),
    ...more,
  })
}
