import type { DeviceRecord, PropertyValue } from '@/api/devices'
import type { FilledSlot } from '@/devices/air/slots'
import type { Entry } from './option'
import type { ChoicePage, Column } from './pages'

/** What the record of a device doesn't tell of its parts. */
export interface Facts {
  slots: FilledSlot[]
  /** Live values, by identifier. */
  values: Record<string, PropertyValue | undefined>
}

/** What a device offers in one column. */
export interface Menu {
  entries(device: DeviceRecord, facts: Facts): Entry[]
  reads?: (keyof Facts)[]
  /** The entries are parts. A reopened item leads straight to its own where they are all `alike`. */
  parts?: 'alike' | 'mixed'
  page?: ChoicePage
  /** Not every device of the kind has it. */
  offered?(device: DeviceRecord): boolean
}

export type Kind = Partial<Record<Column, Menu | Entry[]>>
