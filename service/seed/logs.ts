import dayjs from 'dayjs'
import type { LogRecord } from '../../src/api/logs'
import type { LogEntry } from '../devices/log'
import { daysAgo, timeText } from '../time'
import type { Device } from './devices'

/** For how many days back there is something to read. */
const DAYS = 7

/** So many moments spread over what has passed of a day, the newest first. */
export function momentsOf(day: string, count: number) {
  const start = dayjs(day).startOf('day')
  const age = dayjs().startOf('day').diff(start, 'day')
  if (!(age >= 0 && age < DAYS)) return []
  const seconds = (age ? 24 : dayjs().hour()) * 3600
  return Array.from({ length: count }, (_, i) => ({
    id: count - i,
    date: timeText(start.add(Math.floor((seconds * (count - i)) / (count + 1.3)), 'second')),
  }))
}

export const aboutDevice = ({ iotId, record }: Device) => ({
  iotId,
  equipmentname: record.nickName || record.pkName || '',
  deviceName: record.deviceName ?? '',
})

/** Every type; the two in a row fold. */
const deeds: Omit<LogRecord, 'id'>[] = [
  { type: 0, desc: '打开', smartModeName: '开店模式', smartModeDesc: '营业前打开照明与空调' },
  { type: 1, desc: '关闭', nickname: '王芳', phone: '13800000001' },
  { type: 1, desc: '关闭', nickname: '李强', phone: '13800000002' },
  { type: 2, desc: '打开' },
  { type: 3, desc: '关闭' },
  { type: 4, desc: '打开' },
  { type: 5, desc: '制冷 26度', modelName: '夏季节能', modelExecuteReason: '室温高于28℃' },
  { type: 6, desc: '打开', modelName: '门头招牌', modelExecuteReason: '日落前10分钟' },
  { type: 7, desc: '打开', modelName: '营业时间常开', modelExecuteReason: '检测到被关闭' },
  { type: 1, desc: '关闭' },
]

/** Some days of a store's log, oldest first. */
export function seedLog(devices: Device[]): LogEntry[] {
  const logged = devices.slice(0, 100)
  // The first breaker is busy enough to fill several pages.
  const busy = logged.filter(({ kind }) => kind === 'switch').slice(0, 1)
  const ofDay = [
    ...logged.map((device, i) => ({ ...aboutDevice(device), ...deeds[i % deeds.length] })),
    ...busy.flatMap(device =>
      [...deeds, ...deeds, ...deeds].map(deed => ({ ...aboutDevice(device), ...deed })),
    ),
  ]
  return Array.from({ length: DAYS }, (_, age) => daysAgo(age))
    .flatMap(day => momentsOf(day, ofDay.length).map(({ id, date }) => ({ ...ofDay[id - 1], date })))
    .reverse()
    .map((entry, i) => ({ ...entry, id: i + 1 }))
}
