import type { DeviceRecord, PropertyItem, PropertyReadReply, PropertyValue } from '@/api/devices'
import { listOf, measured, numberOf } from '@/api/loose'
import { kindOf, type ProductKind } from './kinds'
import type { Scheme } from './signal'

/** Turns a value as the device sends it into the one that pages show; a missing value comes as ''. */
export type Scale = (value: PropertyValue) => PropertyValue

interface Field {
  /** The identifiers that fill the field; the last one in a reply counts. */
  from: string[]
  scale: Scale
}

type Fields<Name extends string> = Record<Name, Field>
export type Values = Record<string, PropertyValue>

/** What a device tells, by identifier; the last one in a list counts. */
export const valuesOf = (items?: PropertyItem[] | null): Values =>
  Object.fromEntries(listOf(items).map(({ identifier, value }) => [identifier, value ?? null]))

const raw: Scale = value => value ?? ''

/** A value that is no number stays empty. */
const ifNumber =
  (scale: (value: number) => PropertyValue): Scale =>
  value => {
    const number = numberOf(value)
    return number === undefined ? '' : scale(number)
  }

export const number = ifNumber(value => value)
export const tenths = ifNumber(value => value / 10)
export const tenthsText = ifNumber(value => measured(value / 10, '', { decimals: 1 }))
export const hundredths = ifNumber(value => value / 100)
export const hundredthsText = ifNumber(value => measured(value / 100, '', { decimals: 2 }))
export const hundredthsWhole = ifNumber(value => measured(value / 100, '', { decimals: 0 }))

/** A field filled by identifiers of other names. */
export const from = (identifiers: string | string[], scale: Scale = raw): Field => ({
  from: [identifiers].flat(),
  scale,
})

/** Fields that have the names of their identifiers. */
export const named = <const Names extends readonly string[]>(names: Names, scale: Scale = raw) =>
  Object.fromEntries(names.map(name => [name, from(name, scale)])) as Fields<Names[number]>

/** The same for the two channels of a device. */
export const twice = <const Names extends readonly string[]>(names: Names, scale: Scale = raw) =>
  named(
    names.flatMap((name: Names[number]) => [`${name}_N1`, `${name}_N2`] as const),
    scale,
  )

/** `PWM1`, `PWM2` … */
export const numbered = <Name extends string, N extends number>(name: Name, numbers: readonly N[]) =>
  numbers.map(n => `${name}${n}` as const)

interface Signal<Name> {
  scheme: Scheme
  level: Name
  noise?: Name
}

export interface Reader<Name extends string = string> {
  /** Merges the device's own entry of a reply into its record; what the entry lacks is empty. */
  (entries: PropertyReadReply, record: DeviceRecord): Live<Name>
  /** The fields that some values fill. */
  shown: (values: Values) => Partial<Record<Name, PropertyValue>>
  /** Its fields as they are when a device doesn't tell them. */
  empty?: Values
}

/** A record with the live values of its family. */
export type Live<Name extends string> = DeviceRecord & Partial<Record<Name, PropertyValue>>

const switchStates: Record<string, boolean | undefined> = { ON: true, 1: true, OFF: false, 0: false }

/** Whether a switch is on: undefined until it is read, null when the device doesn't say. */
export const switchedOn = (value?: PropertyValue) =>
  value === undefined ? undefined : (switchStates[`${value}`] ?? null)

/** The value of a field whose name is made up, such as that of a channel. */
export const liveValue = (device: DeviceRecord, field: string) => (device as Live<string>)[field]

/** The record that a reader fills; one of several readers, the fields of all. */
export type ReadBy<R> = Live<R extends Reader<infer Name> ? Name : never>

type Signals<Name> = Signal<Name> | Partial<Record<ProductKind | 'others', Signal<Name>>>

export function reader<Name extends string>(
  fields: Fields<Name>,
  signals?: Signals<NoInfer<Name>>,
  keeps = false,
): Reader<Name> {
  const entries = Object.entries(fields) as [Name, Field][]

  const signalOf = (record: DeviceRecord) =>
    !signals || 'scheme' in signals ? signals : (signals[kindOf(record) ?? 'others'] ?? signals.others)

  function strength(record: Live<Name>, { scheme, level, noise }: Signal<Name>) {
    const measured: PropertyValue = record[level] ?? ''
    return measured === ''
      ? undefined
      : scheme(Number(measured), Number((noise && record[noise]) ?? ''), measured)
  }

  function shown(values: Values) {
    const filled = entries.flatMap(([name, { from, scale }]) => {
      const given = Object.keys(values)
        .filter(identifier => from.includes(identifier))
        .at(-1)
      return given === undefined ? [] : [[name, scale(values[given] ?? null)]]
    })
    return Object.fromEntries(filled) as Partial<Record<Name, PropertyValue>>
  }

  const empty = Object.fromEntries(entries.map(([name, { scale }]) => [name, scale('')]))

  function read(reply: PropertyReadReply, record: DeviceRecord): Live<Name> {
    const own = reply.find(entry => entry.iotId === record.iotId)
    if (!own || (keeps && !own.propertyVo?.propertyVos?.length)) return record as Live<Name>
    const values = shown(valuesOf(own.propertyVo?.propertyVos))
    const merged = Object.assign(record, empty, values) as Live<Name>
    const signal = signalOf(record)
    if (signal) merged.strength = strength(merged, signal)
    return merged
  }

  return Object.assign(read, { shown, empty })
}

/** A reader for which an entry without any value changes nothing. */
export const keepingReader = <Name extends string>(fields: Fields<Name>, signals?: Signals<NoInfer<Name>>) =>
  reader(fields, signals, true)
