import dayjs, { type Dayjs } from 'dayjs'

/** A device with a meter, for kWh or tonnes of water. */
export interface Metered {
  iotId: string
  /** What runs through in an average hour. */
  hourly?: number
}

const HOUR = 3_600_000
/** All meters began at this local midnight. */
const START = dayjs('2023-01-01').valueOf()

/** How use swings around its average: the hours of a swing, its share, and the hour of its peak. */
const swings = [
  [24, 0.55, 14],
  [12, 0.12, 11],
  [7 * 24, 0.08, 150],
  [365.25 * 24, 0.1, 4800],
  [61, 0.08, 0],
]

/** A number from 0 to 1 that a text always gets. */
export function chance(text: string) {
  let hash = 0
  for (const letter of text) hash = Math.imul(hash ^ letter.charCodeAt(0), 0x5bd1e995) ^ (hash >>> 15)
  return (hash >>> 0) / 2 ** 32
}

function swung(iotId: string, time: number, by: (angle: number, turn: number) => number) {
  const hours = (time - START) / HOUR + 3 * chance(iotId)
  return swings.reduce((sum, [period, share, peak]) => {
    const turn = (2 * Math.PI) / period
    return sum + share * by(turn * (hours - peak), turn)
  }, 0)
}

export const toHundredths = (value: number) => Math.round(value * 100) / 100

/** What the meter shows. All other figures are its differences, and so agree with one another. */
export const reading = ({ iotId, hourly = 0 }: Metered, time = Date.now()) =>
  toHundredths(hourly * ((time - START) / HOUR + swung(iotId, time, (angle, turn) => Math.sin(angle) / turn)))

/** The use per hour at a moment: for kWh, the power in kW. */
export const rate = ({ iotId, hourly = 0 }: Metered, time = Date.now()) =>
  hourly * (1 + swung(iotId, time, Math.cos))

/** What some devices used between two moments, up to now: a plain sum, with the remainder of binary fractions. */
export function used(devices: Metered[], from: Dayjs, to = dayjs()) {
  const [begin, end] = [from, to].map(time => Math.min(time.valueOf(), Date.now()))
  return devices.reduce((sum, device) => sum + reading(device, end) - reading(device, begin), 0)
}

export type Step = 'hour' | 'day' | 'week' | 'month'

const spans = { hour: 'day', day: 'month', week: 'year', month: 'year' } as const

/** The hours of a day, days of a month, or weeks or months of a year that have begun. */
export function periods(time: string, step: Step) {
  const first = dayjs(time).startOf(spans[step])
  const last = first.add(1, spans[step])
  const found: { label: string; from: Dayjs; to: Dayjs }[] = []
  for (let from = first; from.isBefore(last) && from.isBefore(dayjs()); ) {
    const next = from.add(1, step)
    const label = {
      hour: from.format('H'),
      day: from.format('YYYY-MM-DD'),
      week: `${found.length + 1}`,
      month: from.format('M'),
    }[step]
    found.push({ label, from, to: next.isAfter(last) ? last : next })
    from = next
  }
  return found
}

/** What some devices used, by period. */
export const usedBy = (devices: Metered[], time: string, step: Step) =>
  Object.fromEntries(periods(time, step).map(({ label, from, to }) => [label, used(devices, from, to)]))
