export type Nothing = null | undefined

/** A number as the service gives it. */
export type Measure = number | string | Nothing

/** The fields by which a record is known; the only ones that a reply is trusted to have. */
type Identity = 'id' | 'iotId' | 'productkey' | 'identifier' | 'realProperty'

/** A record as it is read: at every depth, a field may be null or absent and a number may be a text. */
export type Loose<T> = T extends number
  ? T | (number extends T ? string : `${T}`)
  : T extends readonly (infer Entry)[]
    ? Loose<Entry>[]
    : T extends object
      ? string extends keyof T
        ? Record<string, Loose<T[keyof T]> | Nothing>
        : { [K in keyof T as K & Identity]: Loose<T[K]> } & {
            [K in keyof T as Exclude<K, Identity>]?: Loose<T[K]> | null
          }
      : T

/** A record of which these fields are there. */
export type With<T, Field extends keyof T> = T & { [K in Field]-?: NonNullable<T[K]> }

export const isNothing = (value: unknown): value is Nothing | '' => (value ?? '') === ''

/** The entries of a list that have all of `needed`; no list, or an empty text, is an empty one. */
export const listOf = <T, Field extends keyof T = never>(list: readonly T[] | Nothing, ...needed: Field[]) =>
  (list || []).filter(
    (entry): entry is With<T, Field> => !isNothing(entry) && needed.every(field => !isNothing(entry[field])),
  )

/** The number in a value; never NaN, and never 0 for nothing. */
export function numberOf(value: unknown): number | undefined {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value
  return typeof number === 'number' && Number.isFinite(number) ? number : undefined
}

/** Whether two ids, roles or states are the same, as number or as text. A missing one equals none. */
export const sameId = (a: Measure, b: Measure) => a !== null && a !== undefined && `${a}` === `${b}`

/** The whole number nearest to `value` × `factor`, a half away from zero: 1.005 × 100 is 101. */
export function scaled(value: number, factor: number): number
export function scaled(value: Measure, factor: number): number | undefined
export function scaled(value: Measure, factor: number) {
  const number = numberOf(value)
  if (number === undefined) return undefined
  // Fifteen digits leave out the error of binary fractions.
  const exact = Number((number * factor).toPrecision(15))
  return Math.sign(exact) * Math.round(Math.abs(exact)) || 0
}

/** The nearest number with so many decimals. */
export function rounded(value: number, decimals?: number): number
export function rounded(value: Measure, decimals?: number): number | undefined
export function rounded(value: Measure, decimals = 0) {
  const whole = scaled(value, 10 ** decimals)
  return whole && whole / 10 ** decimals
}

interface Format {
  /** Exactly so many decimals. */
  decimals?: number
  /** At most so many. With neither, the value stands as it came, but for a binary remainder. */
  most?: number
  /** Stands, without the unit, for what is no number. */
  none?: string
}

/** A measured value as the screen shows it. */
export function measured(value: Measure, unit = '', { decimals, most, none = '—' }: Format = {}) {
  const number = numberOf(value)
  if (number === undefined) return none
  if (decimals !== undefined) return `${rounded(number, decimals).toFixed(decimals)}${unit}`
  // The tail of a sum, 345.59999999999997, or of a quotient. Small values keep their digits.
  const tailed = /\.\d{5}|e-/.test(`${value}`) ? (Math.abs(number) < 0.01 ? 6 : 3) : undefined
  const places = most ?? tailed
  return `${places === undefined ? value : rounded(number, places)}${unit}`
}

/** What the service has put into words, maybe a value with its unit: only a binary remainder goes. */
export const worded = (text: Measure) =>
  // A version, such as 1.0.20231201, is no number.
  `${text ?? ''}`.replace(/[\d.]+/g, part => (/^\d+\.\d{5,}$/.test(part) ? measured(part) : part))

// Every run of digits is padded, so that "2025-6-9" comes before "2025-6-10".
const sortable = (key: string) => key.replace(/\d+/g, digits => digits.padStart(16, '0'))

/** The entries of an object by rising key: hours, dates, times. On iOS they arrive in no order. */
export const inOrder = <T>(object: Record<string, T> | Nothing) =>
  Object.entries(object ?? {})
    .map(entry => ({ entry, key: sortable(entry[0]) }))
    .sort((a, b) => (a.key < b.key ? -1 : 1))
    .map(({ entry }) => entry)

/** Whether two replies tell the same, in whatever order their keys came. */
export function sameData(a: unknown, b: unknown): boolean {
  if (!a || !b || typeof a !== 'object' || typeof b !== 'object') return a === b
  const keys = Object.keys(a)
  return (
    keys.length === Object.keys(b).length &&
    keys.every(key => sameData(Reflect.get(a, key), Reflect.get(b, key)))
  )
}

/** A time that comes as a date or in milliseconds, also as their text: fit for Day.js. */
export const timeOf = (time: number | string) => numberOf(time) ?? time
