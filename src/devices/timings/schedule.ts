import dayjs from 'dayjs'
import { listOf, type Measure, type Nothing } from '@/api/loose'
import { twoDigits } from '@/platform/numbers'

/** On which days something happens. */
export interface Repeat {
  /** Monday is 1, Sunday 7. */
  days: number[]
  /** January is 1. */
  months: number[]
}

export interface Schedule extends Repeat {
  /** Hour and minute: 08:30. */
  time: string
  /** It falls due only once, on this day of its month. */
  onceOn?: string
}

export const mondayFirst = [1, 2, 3, 4, 5, 6, 7]
export const sundayFirst = [7, 1, 2, 3, 4, 5, 6]
export const workDays = [1, 2, 3, 4, 5]
export const allMonths = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12]

export const sameNumbers = (a: number[], b: number[]) =>
  a.length === b.length && a.every(number => b.includes(number))

/** Why it would never fall due, or nothing. */
export const faultOfRepeat = ({ days, months }: Repeat) =>
  !days.length ? '请选择星期' : !months.length ? '请选择月份' : undefined

// Codings

const tokens = ['MON', 'TUES', 'WED', 'THURS', 'FRI', 'SAT', 'SUN']
const names = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday']

const dayCodings = {
  cron: { codes: tokens, order: sundayFirst },
  reboot: { codes: tokens, order: mondayFirst },
  scene: { codes: names.map(name => name.toLowerCase()), order: sundayFirst },
  strategy: { codes: names, order: mondayFirst },
}

/** A list, or its entries joined by commas; "*" stands for all. */
type Coded = string | readonly Measure[] | Nothing

function decode(coded: Coded, all: number[], numberFor: (entry: string) => number) {
  if (coded === '*') return [...all]
  const entries = typeof coded === 'string' ? coded.split(',') : listOf(coded)
  const numbers = entries.map(entry => numberFor(`${entry}`.trim().toUpperCase()))
  return [...new Set(numbers)].filter(number => all.includes(number))
}

/** Days in any of their codings. */
export const readDays = (coded: Coded) =>
  decode(
    coded,
    mondayFirst,
    code => 1 + names.findIndex((name, i) => [name.toUpperCase(), tokens[i]].includes(code)),
  )

export function writeDays(days: number[], coding: keyof typeof dayCodings) {
  const { codes, order } = dayCodings[coding]
  return order.filter(day => days.includes(day)).map(day => codes[day - 1])
}

export const readMonths = (coded: Coded) => decode(coded, allMonths, month => Number.parseInt(month, 10))

/** Second, minute, hour, day of month, months, days of week and, mostly, year. */
export function readCron(text: string | Nothing): Schedule {
  const [, minute, hour, onceOn, months, days] = (text ?? '').split(' ')
  const time = hour ? `${twoDigits(hour)}:${twoDigits(minute)}` : ''
  if (days === undefined) return { time, days: [], months: [] }
  return { time, days: readDays(days), months: readMonths(months), ...(days === '?' && { onceOn }) }
}

/** What an editor starts from: every day at midnight, as far as the text doesn't tell otherwise. */
export function scheduleToEdit(text?: string | Nothing): Schedule {
  const { time, days, months } = readCron(text)
  return {
    time: time || '00:00',
    days: text ? days : [...sundayFirst],
    months: months.length ? months : [...allMonths],
  }
}

function cron(time: string, ...fields: string[]) {
  const [hour, minute] = time.split(':')
  return ['0', minute, hour, ...fields].join(' ')
}

/** Players want their months spelled out, also when they are all. */
export function writeCron({ time, days, months }: Schedule, { spelledOut = false } = {}) {
  const isAll = !spelledOut && sameNumbers(months, allMonths)
  return cron(time, '?', isAll ? '*' : months.join(), writeDays(days, 'cron').join(), '*')
}

/** Without days it falls due once, when that time comes next. */
export function writeRebootCron(time: string, days: number[], now = dayjs()) {
  if (days.length) return cron(time, '?', '*', writeDays(days, 'reboot').join())
  const today = dayjs(`${now.format('YYYY-MM-DD')} ${time}`)
  return cron(time, (today.isAfter(now) ? today : today.add(1, 'day')).format('DD MM ? YYYY'))
}

// Words

export const dayLetter = (day: number) => '一二三四五六日'[day - 1]

/** 周一,周三 */
export const dayNames = (days: number[]) => days.map(day => `周${dayLetter(day)}`).join()

/** Monday first, as strategies say them: 一,三 */
export const dayLetters = (days: number[], joint = ',') =>
  mondayFirst
    .filter(day => days.includes(day))
    .map(dayLetter)
    .join(joint)

export function daysInWords({ days, onceOn }: Pick<Schedule, 'days' | 'onceOn'>) {
  if (onceOn) return `${onceOn}日执行一次`
  return days.length === 7 ? '全周' : sameNumbers(days, workDays) ? '工作日' : dayNames(days)
}

export const monthsInWords = ({ months }: Pick<Repeat, 'months'>) =>
  months.length ? `${months.join()}月` : ''
