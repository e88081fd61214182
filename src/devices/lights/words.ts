/*
 * Turns a light's city and its on and off times into label and text pairs for display. Both
 * builders keep a label beside an empty text, so a missing value never removes a line.
 */
import { listOf, measured } from '@/api/loose'
import { dayLetters, readDays } from '../timings/schedule'
import type { Module, Sun } from './strategy'

/** 浙江省-杭州市, 上海市-上海 */
export function cityInWords({ cityId, adminArea, parentCity }: Sun) {
  if (!cityId) return ''
  // An `adminArea` with 市 in it is itself a city, so the second part gets no suffix of its own.
  return `${adminArea ?? ''}-${parentCity ?? ''}${adminArea?.includes('市') ? '' : '市'}`
}

// The older version has words of its own.

export const olderCityInWords = ({ adminArea, parentCity }: Sun, joint = '-') =>
  adminArea || parentCity ? [adminArea, `${parentCity ?? ''}市`].join(joint) : ''

/** 07时05分 */
function timeInWords(time?: string | null) {
  const parts = time?.split(':') ?? []
  // "07:05" has two parts and is worded; "07:05:00" has three and gives an empty text, like a
  // missing time.
  return parts.length === 2 ? `${parts[0]}时${parts[1]}分` : ''
}

export type Line = [label: string, text: string]

/**
 * Keyed by name, so that a caller can pick single lines; `satisfies` checks each pair without
 * losing the four keys.
 */
export function timedLines({ executeMonth, executeWeek, turnOnTime, turnOffTime }: Module) {
  const days = dayLetters(readDays(executeWeek))
  return {
    months: ['选择月份：', listOf(executeMonth).join()],
    days: ['选择星期：', days && `星期${days}`],
    on: ['定时开：', timeInWords(turnOnTime)],
    off: ['定时关：', timeInWords(turnOffTime)],
  } satisfies Record<string, Line>
}

/**
 * Off goes with sunrise and on with sunset, since these lights burn through the night. The empty
 * joint makes 浙江省 and 杭州 read 浙江省杭州市.
 */
export function sunLines(sun: Sun): Line[] {
  const { sunriseFormatDate: sunrise, sunsetFormatDate: sunset } = sun
  return [
    ['参考城市：', sun.adminArea ? olderCityInWords(sun, '') : ''],
    ['定时关：', sunrise ? `日出后${measured(sun.sunriseDelayMinutes)}分钟（今日日出：${sunrise}）` : ''],
    ['定时开：', sunset ? `日落前${measured(sun.sunsetAdvanceMinutes)}分钟（今日日落：${sunset}）` : ''],
  ]
}
