import dayjs from 'dayjs'
import { getFormatDateNoSec, HOUR } from '@/platform/dates'

type Time = string | null | undefined

/** A time of the service, to the minute. Some come with a "T" before the hour. */
export const minuteOf = (time: Time) => (time ?? '').replace('T', ' ').slice(0, 16)

export const hoursFromNow = (hours: number) => getFormatDateNoSec(Date.now() + hours * HOUR)

export const hoursUntil = (time: string) => Math.round(dayjs(time).diff() / HOUR)

/** Whole hours, whichever time is the later one; 0 when one isn't known. */
export const calculateHoursDifference = (start: Time, end: Time) =>
  start && end ? Math.round(Math.abs(dayjs(start).diff(end)) / HOUR) || 0 : 0

/** What is wrong with a time by which something is to happen, or nothing. */
export function faultOfDueTime(name: string, time: string) {
  if (!time) return `请补全信息：${name}`
  if (getFormatDateNoSec(time) !== time) return `${name}不是有效的日期`
  return dayjs(time).isAfter() ? undefined : `${name}须晚于当前时间`
}
