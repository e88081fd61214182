import type { ControlCommand, DeviceRecord, PropertyValue } from '@/api/devices'
import type { DeviceClass } from '@/api/devices/classes'
import { isNothing, numberOf, scaled } from '@/api/loose'
import type { Id, ServiceReply } from '@/api/request'
import type { Choice } from '@/platform/dialogs'
import { choicesOf as wheelChoices } from '@/platform/dialogs/wheels'
import type { Kind } from '../kinds/kind'

/** A device's record and all else that is known of it; live values have the name of their identifier. */
export type Known = DeviceRecord & { storeId: Id; classes?: DeviceClass[]; [name: string]: unknown }

/** New values by name. */
export type Values = Record<string, PropertyValue | number[]>

type PerDevice<T> = T | ((device: Known) => T)
type Choices = readonly number[] | readonly Choice<string | number>[]

/** A number to type. */
export interface Typed {
  range?: [least: number, most: number]
  whole?: true
  /** The value that the device has is not sent again. */
  onlyChanged?: true
}

/** One row of a list of settings: what it shows, what a tap does, and what a change sends. */
export interface Setting {
  title: PerDevice<string>
  /** The name of its value. */
  field?: PerDevice<string>
  /** How many of the device's units make one. All else here speaks of the value as the user sees it. */
  scale?: 10 | 100
  /** The value of a device that was read and does not tell it. */
  untold?: PropertyValue
  /** Reads what live reads don't tell. */
  read?: (device: Known) => Promise<Record<string, unknown>>
  show?: (value: PropertyValue, device: Known) => string
  unit?: PerDevice<string>
  /** Shown while the value is unknown. */
  empty?: string
  /** A known value is a red dot, in place of a text. */
  dot?: true
  /** Only kinds with this trait have it, where its list is for all. */
  trait?: keyof Kind
  /** Whether this very device has it. */
  present?: (device: Known) => boolean
  /** The last role that sees it; 1 is the highest. */
  role?: number
  /** The right to change it; the right to control, when absent. Empty lets everyone tap. */
  right?: string

  // What a tap does: one of these, or nothing.
  /** Shows the whole value, to be copied. */
  copy?: true
  open?: (device: Known) => Promise<unknown>
  /** What that page answers ends the settings and goes on to the device's page. */
  ends?: true
  toggle?: readonly [off: string | number, on: string | number]
  choices?: PerDevice<Choices>
  /** Where the wheel starts while the value is unknown. */
  start?: number
  typed?: Typed
  /** Asks in a way of its own. */
  ask?: (device: Known, title: string) => Promise<Values | undefined>
  /** Goes back whole, also what the user leaves alone: asks first where the device could not be read. */
  whole?: true

  // How a change is sent: as a command, unless it has a call of its own.
  /** Asked last, of the device as it would be. By itself it is all that a tap asks. */
  question?: PerDevice<string>
  /** A chosen or typed number travels as a text. */
  asText?: true
  call?: (device: Known, values: Values) => Promise<ServiceReply>
  serviceName?: ControlCommand['serviceName']
  /** Why it can't be changed just now, by what the device tells at that moment. */
  hindrance?: (told: Values) => string | undefined
  /** The device tells the value only when this asks for it. */
  query?: string
  done?: string
  /** Said after a change, until the user has read it. */
  note?: string
}

export const forDevice = <T extends string | Choices | undefined>(value: PerDevice<T>, device: Known): T =>
  typeof value === 'function' ? value(device) : value

export const titleOf = ({ title }: Setting, device: Known) => forDevice(title, device)
export const fieldOf = ({ field = '' }: Setting, device: Known) => forDevice(field, device)
export const unitOf = ({ unit = '' }: Setting, device: Known) => forDevice(unit, device)

export const choicesOf = (setting: Setting, device: Known) =>
  wheelChoices({ options: forDevice(setting.choices ?? [], device), unit: unitOf(setting, device) })

/** The value as the user sees it; nothing while it is unknown. */
export function currentOf(setting: Setting, device: Known) {
  const value = device[fieldOf(setting, device)] as PropertyValue | undefined
  if (isNothing(value)) return undefined
  if (!setting.scale) return value
  const number = numberOf(value)
  return number === undefined ? undefined : number / setting.scale
}

/** What sets a value, in the device's units. */
export function valuesFor(setting: Setting, device: Known, value: string | number): Values {
  const sent = setting.scale ? scaled(Number(value), setting.scale) : value
  return { [fieldOf(setting, device)]: setting.asText ? `${sent}` : sent }
}

export const isKnown = (setting: Setting, device: Known) => currentOf(setting, device) !== undefined

export function isOn(setting: Setting, device: Known) {
  const value = currentOf(setting, device)
  return value === setting.toggle?.[1] || !!Number(value)
}

export function textOf(setting: Setting, device: Known): string {
  const { field, show, empty = '' } = setting
  const value = currentOf(setting, device)
  if (field && value === undefined) return empty
  const unit = unitOf(setting, device)
  if (show) return show(value ?? null, device) + unit
  const choice = choicesOf(setting, device).find(choice => `${choice.value}` === `${value}`)
  return choice?.text ?? (field ? `${value}${unit}` : empty)
}
