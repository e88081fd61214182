import type { ControlCommand, DeviceRecord, PropertyValue } from '@/api/device'
import type { DeviceClass } from '@/api/device/classes'
import type { Id, ServiceReply } from '@/api/request'
import type { Choice } from '@/platform/dialogs'
import type { ProductKind } from '../kinds'

/** A device's record and all else that is known of it; live values have the name of their identifier. */
export type Known = DeviceRecord & { storeId: Id; classes?: DeviceClass[]; [name: string]: unknown }

/** New values by name. */
export type Values = Record<string, PropertyValue | number[]>

type PerDevice<T> = T | ((device: Known) => T)
type Choices = readonly number[] | readonly Choice<string | number>[]

/** One line of the settings page: what it shows, what a tap does, and what a change sends. */
export interface Setting {
  title: PerDevice<string>
  /** The name of its value. */
  field?: string
  /** Reads what live reads don't tell. */
  read?: (device: Known) => Promise<Record<string, unknown>>
  show?: (value: PropertyValue, device: Known) => string
  unit?: string
  /** Shown while the value is unknown. */
  empty?: string
  /** A known value is a red dot, in place of a text. */
  dot?: true
  /** The kinds that have it, where its list is for all. */
  kinds?: ProductKind[]
  /** Whether this very device has it. */
  present?: (device: Known) => boolean
  /** The last role that sees it; 1 is the highest. */
  role?: number

  // What a tap does: one of these, or nothing.
  /** Shows the whole value, to be copied. */
  copy?: true
  open?: (device: Known) => Promise<unknown>
  /** What that page answers ends the settings and goes on to the device's page. */
  ends?: true
  /** A switch between 0 and 1. */
  toggle?: true
  choices?: PerDevice<Choices>
  /** A number to type. Says what is wrong with a text. */
  check?: (text: string) => string | undefined
  /** Asks in a way of its own. */
  ask?: (device: Known, title: string) => Promise<Values | undefined>

  // How a change is sent: as a command, unless it has a call of its own.
  call?: (device: Known, values: Values) => Promise<ServiceReply>
  serviceName?: ControlCommand['serviceName']
  /** Why it can't be changed just now, by fresh values. */
  hindrance?: (device: Known) => string | undefined
  /** The device tells the value only when this asks for it. */
  query?: string
  done?: string
  /** Said after a change, until the user has read it. */
  note?: string
}

const forDevice = <T extends string | Choices>(value: PerDevice<T>, device: Known): T =>
  typeof value === 'function' ? value(device) : value

export const titleOf = ({ title }: Setting, device: Known) => forDevice(title, device)

export const choicesOf = ({ choices = [], unit = '' }: Setting, device: Known) =>
  forDevice(choices, device).map(choice =>
    typeof choice === 'number' ? { text: `${choice}${unit}`, value: choice } : choice,
  )

export const isKnown = ({ field }: Setting, device: Known) => !!field && `${device[field] ?? ''}` !== ''

export const isOn = ({ field = '' }: Setting, device: Known) => !!Number(device[field])

export function textOf(setting: Setting, device: Known): string {
  const { field, show, unit = '', empty = '' } = setting
  if (field && !isKnown(setting, device)) return empty
  const value = field ? (device[field] as PropertyValue) : null
  if (show) return show(value, device) + unit
  const choice = choicesOf(setting, device).find(choice => `${choice.value}` === `${value}`)
  return choice?.text ?? (field ? `${value}${unit}` : empty)
}
