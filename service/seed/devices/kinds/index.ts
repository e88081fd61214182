import type { PropertyValue } from '../../../../src/api/devices'
import type { ProductKind } from '../../../../src/devices/kinds'
import type { Picture } from '../../../devices/pictures'
import { audio } from './audio'
import { cooling } from './cooling'
import { doors } from './doors'
import { gateways } from './gateways'
import { older } from './older'
import { power } from './power'
import { sensors } from './sensors'
import { water } from './water'

export type Values = Record<string, PropertyValue>

/** What the devices of a product have in common. */
export interface Kind {
  /** The product's name. */
  name: string
  picture: Picture
  /** What a new device tells, in its own units. */
  values: Values
  /** What it tells only when asked. */
  asked?: Values
  /** The identifier of the main switch. */
  main?: string
  /** What its card shows: by identifier the label, the unit, and how many of the device's units make one. */
  card?: Record<string, [desc: string, unit?: string, parts?: number]>
  /** The identifiers that lists give besides. */
  extra?: string[]
  /** The average use of an hour, in kWh or tonnes. */
  hourly?: number
}

const all = { ...power, ...gateways, ...cooling, ...sensors, ...water, ...audio, ...doors, ...older }
export type KnownKind = keyof typeof all
export const kinds: Record<ProductKind, Kind> = all
