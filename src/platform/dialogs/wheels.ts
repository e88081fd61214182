import { range, twoDigits } from '../numbers'

export interface Choice<T> {
  text: string
  value: T
}

/** The choices of a table from values to their words. */
export const choicesIn = <T extends string>(words: Partial<Record<T, string>>) =>
  Object.entries(words).map(([value, text]) => ({ value, text }) as Choice<T>)

export type WheelValue = string | number

export interface Wheel<T> {
  options: readonly T[] | readonly Choice<T>[]
  selected?: T
  unit?: string
}

/** For wheels that depend on each other: what they become when they are turned to these values. */
export type Turned = (values: WheelValue[]) => Wheel<WheelValue>[] | Promise<Wheel<WheelValue>[]>

export const choicesOf = ({ options, unit = '' }: Wheel<WheelValue>): Choice<WheelValue>[] =>
  options.map(option => (typeof option === 'object' ? option : { text: `${option}${unit}`, value: option }))

/** The choice that is the value, else the one nearest to it. */
export function nearest<T extends WheelValue>(choices: { value: T }[], wanted: unknown) {
  const values = choices.map(({ value }) => value)
  const distance = (value: T) => Math.abs(Number(value) - Number.parseFloat(`${wanted}`))
  const least = Math.min(...values.map(distance))
  return values.find(value => `${value}` === `${wanted}` || distance(value) === least)
}

/** A wheel stands on the value in use; a number between two steps of one stands on the lower, any other on the nearest. */
export function placeOf(wheel: Wheel<WheelValue>): WheelValue {
  const choices = choicesOf(wheel)
  const values = choices.map(({ value }) => value)
  const same = (wanted: unknown) => values.filter(value => String(value) === String(wanted))
  const [found] = [...same(wheel.selected), ...same(Number.parseInt(`${wheel.selected}`, 10))]
  return found ?? nearest(choices, wheel.selected) ?? values[0]
}

/** Numbers of at least two digits, standing as near to the one wanted as they can. */
const counting = (first: number, last: number, wanted: number, unit: string) => ({
  options: range(first, last).map(twoDigits),
  selected: twoDigits(Math.max(first, Math.min(last, wanted))),
  unit,
})

export const numbersIn = (time: string) => (time.match(/\d+/g) ?? []).map(Number)

/** For 08:30 or 08:30:00. */
export function timeWheels(time: string) {
  const [hour = 0, minute = 0, second] = numbersIn(time)
  const wheels = [counting(0, 23, hour, '时'), counting(0, 59, minute, '分')]
  return second === undefined ? wheels : [...wheels, counting(0, 59, second, '秒')]
}

/** Year, month, day, hour and minute of this moment so many years from now. */
export function yearsFromNow(years: number) {
  const now = new Date()
  return [now.getFullYear() + years, now.getMonth() + 1, now.getDate(), now.getHours(), now.getMinutes()]
}

/** As many of year, month, day, hour and minute as are wanted. They offer only what exists within the bounds. */
export function dateWheels(wanted: readonly WheelValue[], min: number[], max: number[]) {
  const date: number[] = []
  const onBound = (bound: number[]) => date.every((part, i) => part === bound[i])
  return wanted.map((part, i) => {
    const first = [0, 1, 1, 0, 0][i]
    const last = [9999, 12, new Date(date[0], date[1], 0).getDate(), 23, 59][i]
    const wheel = counting(
      onBound(min) ? Math.min(last, min[i] ?? first) : first,
      onBound(max) ? Math.min(last, max[i] ?? last) : last,
      Number(part),
      '年月日时分'[i],
    )
    date.push(Number(wheel.selected))
    return wheel
  })
}

export interface Branch<T> extends Choice<T> {
  children?: readonly Branch<T>[]
}

/** One wheel for each level: it offers the children of the entry on which the wheel before it stands. */
export function treeWheels(
  options: readonly Branch<WheelValue>[] | undefined,
  [wanted, ...below]: readonly WheelValue[],
): Wheel<WheelValue>[] {
  if (!options?.length) return []
  const { value, children } = options.find(({ value }) => `${value}` === `${wanted}`) ?? options[0]
  return [
    { options: options.map(({ text, value }) => ({ text, value })), selected: value },
    ...treeWheels(children, below),
  ]
}
