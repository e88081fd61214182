import type { DeviceRecord, PropertyValue } from '@/api/devices'
import { isNothing, measured } from '@/api/loose'
import type { ChartType } from './charts/types'
import { hundredthsText } from './reader'

/** How a page shows one live value. */
export interface Tile<Field extends string> {
  label: string
  field: Field
  unit?: string
  show?: (value: PropertyValue) => PropertyValue
  /** The history that a tap opens; `ways` is its phase or channel. */
  chart?: ChartType
  ways?: string
  /** What a tap does in place of that. */
  open?: (device: DeviceRecord) => unknown
}

/** Tiles side by side; `head` stands before them, such as the letter of a phase. */
export interface TileLine<Field extends string> {
  head?: string
  tiles: readonly Tile<Field>[]
}

/** Lines of tiles for the fields that a device has: `const lines: Lines<typeof device> = […]`. */
export type Lines<Device> = readonly TileLine<keyof Device & string>[]

export function tileText<Field extends string>(
  { field, unit = '', show = value => value }: Tile<Field>,
  device: Partial<Record<Field, unknown>>,
) {
  const value = device[field] as PropertyValue | undefined
  const shown = isNothing(value) ? value : show(value)
  // Some values are told in words.
  return measured(shown, unit, { none: isNothing(shown) ? undefined : `${shown}${unit}` })
}

export const power: Tile<'Power'> = { label: '总功率', field: 'Power', unit: 'W', chart: 'power' }
/** Needs `useTodayEnergy`. */
export const todayEnergy: Tile<'eleValue'> = {
  label: '今日用电',
  field: 'eleValue',
  unit: '度',
  chart: 'energy',
}

// Values that each phase has: `Current` stands for `A_Current`, `B_Current` and `C_Current`.

export const current: Tile<'Current'> = { label: '用电电流', field: 'Current', unit: 'A', chart: 'current' }
export const voltage: Tile<'Voltage'> = { label: '电压', field: 'Voltage', unit: 'V', chart: 'voltage' }
export const temperature: Tile<'Temp'> = {
  label: '当前温度',
  field: 'Temp',
  unit: '°C',
  // Told in hundredths of a degree
  show: hundredthsText,
  chart: 'switchTemp',
}

type Phase = 'A' | 'B' | 'C'

/** One line of the same tiles for each phase; a tap opens the history of that phase. */
export const phaseLines = <Field extends string>(
  phases: readonly Phase[],
  tiles: readonly Tile<Field>[],
): TileLine<`${Phase}_${Field}`>[] =>
  phases.map(phase => ({
    head: phases.length > 1 ? phase : undefined,
    tiles: tiles.map(tile => ({ ...tile, field: `${phase}_${tile.field}` as const, ways: phase })),
  }))

const together: Partial<Record<ChartType, ChartType>> = {
  current: 'threePhaseCurrent',
  voltage: 'threePhaseVoltage',
  switchTemp: 'threePhaseTemp',
}

/** A line for each of the three phases; a tap opens the histories of all three at once. */
export const threePhases = <Field extends string>(...tiles: Tile<Field>[]) =>
  phaseLines(
    ['A', 'B', 'C'],
    tiles.map(tile => ({ ...tile, chart: tile.chart && together[tile.chart] })),
  )
