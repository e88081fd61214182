import dayjs from 'dayjs'
import { range, twoDigits } from '@/platform/numbers'

/** A day by hour, a month by day, a year by week or by month, and one week. */
export type Mode = 'hour' | 'day' | 'week' | 'month' | 'weeks'

/** The history that a chart shows. */
export interface Period {
  mode: Mode
  /** The day, month or year: 2025-06-05, 2025-06 or 2025. */
  text: string
  /** Its days, as the service wants them. */
  first: string
  last: string
}

/** A day, month or year, or the first day of a week. */
export interface DateOption {
  text: string
  value: string
}

/** The first month with a history. */
const BEGIN = '2018-07'
const DAY = 'YYYY-MM-DD'

const down = (from: number, to: number) => range(to, from).reverse()

const yearsUntil = (now: string) => down(Number(now.slice(0, 4)), Number(BEGIN.slice(0, 4))).map(String)

const monthsOf = (year: string, now: string) =>
  down(12, 1)
    .map(month => `${year}-${twoDigits(month)}`)
    .filter(month => month >= BEGIN && month <= now.slice(0, 7))

const daysOf = (month: string, now: string) =>
  down(dayjs(month).daysInMonth(), 1)
    .map(day => `${month}-${twoDigits(day)}`)
    .filter(day => day <= now)

/** Weeks begin on Mondays, the first one on 1 January. */
function weeksOf(year: string) {
  const weeks: { number: number; first: string; last: string }[] = []
  const end = dayjs(`${year}-12-31`)
  for (let first = dayjs(`${year}-01-01`); !first.isAfter(end); ) {
    const sunday = first.add((7 - first.day()) % 7, 'day')
    const last = sunday.isAfter(end) ? end : sunday
    weeks.push({ number: weeks.length + 1, first: first.format(DAY), last: last.format(DAY) })
    first = last.add(1, 'day')
  }
  return weeks
}

/** This year has as many weeks as times seven days have passed. */
function pastWeeksOf(year: string, now: string) {
  const weeks = weeksOf(year).filter(({ last }) => last >= BEGIN)
  return now.startsWith(year) ? weeks.slice(0, dayjs(now).diff(`${year}-01-01`, 'week')) : weeks
}

const asLast = (value: string): DateOption => ({ text: value.slice(-2), value })
const asYear = (value: string): DateOption => ({ text: value, value })

/** The dates to choose from in two steps, newest first. */
export function dateOptions(
  mode: Mode,
  day: string,
  now: string,
): [upper: DateOption[], lower: DateOption[]] {
  const year = day.slice(0, 4)
  const years = yearsUntil(now)
  if (mode === 'hour')
    return [
      years.flatMap(year => monthsOf(year, now)).map(value => ({ text: value.replace('-', '\n'), value })),
      daysOf(day.slice(0, 7), now).map(asLast),
    ]
  if (mode === 'day') return [years.map(asYear), monthsOf(year, now).map(asLast)]
  if (mode !== 'weeks') return [years.map(asYear), []]
  const weeks = pastWeeksOf(year, now).reverse()
  return [years.map(asYear), weeks.map(({ number, first }) => ({ text: `${number}`, value: first }))]
}

/** The option that a day lies in, or the nearest one before it. */
export const optionOf = (options: DateOption[], day: string) => options.find(({ value }) => value <= day)

/** What a choice makes of the day shown before: 31 February is the month's last, and the future is today. */
export function choose(value: string, day: string, now: string) {
  const wanted = value + day.slice(value.length)
  const month = wanted.slice(0, 7)
  if (month < BEGIN) return `${BEGIN}-01`
  const last = `${month}-${dayjs(month).daysInMonth()}`
  return [wanted, last, now].sort()[0]
}

const lengths = { hour: 10, day: 7, week: 4, month: 4, weeks: 4 }

/** The period that a day lies in; in the year's first days there is no week yet. */
export function periodOf(mode: Mode, day: string, now: string): Period | undefined {
  const text = day.slice(0, lengths[mode])
  if (mode === 'weeks') {
    const week = pastWeeksOf(text, now)
      .filter(({ first }) => first <= day)
      .at(-1)
    return week && { mode, text, first: week.first, last: week.last }
  }
  if (mode !== 'day') return { mode, text, first: text, last: text }
  // The service wants today's day of the month without a zero.
  const last = now.startsWith(text) ? Number(now.slice(8)) : dayjs(text).daysInMonth()
  return { mode, text, first: `${text}-01`, last: `${text}-${last}` }
}
