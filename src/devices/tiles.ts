import type { PropertyValue } from '@/api/device'
import type { ChartType } from './chartTypes'

/** How a page shows one live value. */
export interface Tile<Field extends string = string> {
  label: string
  field: Field
  unit?: string
  /** Stands for a value that the device has not told. */
  empty?: string
  show?: (value: PropertyValue) => PropertyValue
  /** The history that a tap opens. */
  chart?: ChartType
  phase?: Phase
  open?: () => unknown
}

/** Tiles side by side; `head` stands before them, such as the letter of a phase. */
export interface TileLine {
  head?: string
  tiles: readonly Tile[]
}

export type Phase = 'A' | 'B' | 'C'

export function tileText(
  { field, unit = '', empty = '0', show = value => value }: Tile,
  device: Partial<Record<string, unknown>>,
) {
  const value = device[field] as PropertyValue | undefined
  return `${value === undefined || value === null || value === '' ? empty : show(value)}${unit}`
}

/** Devices tell temperatures in hundredths of a degree. */
const degrees = (value: PropertyValue) => (Number(value) / 100).toFixed(2)

export const power = { label: '总功率', field: 'Power', unit: 'W', chart: 'power' } as const
export const todayEnergy = { label: '今日用电', field: 'eleValue', unit: '度', chart: 'energy' } as const

/** A value that each phase has: `Current` stands for `A_Current`, `B_Current` and `C_Current`. */
type PhaseTile = Tile<'Current' | 'Voltage' | 'Temp'>

export const current: PhaseTile = { label: '用电电流', field: 'Current', unit: 'A', chart: 'current' }
export const voltage: PhaseTile = { label: '电压', field: 'Voltage', unit: 'V', chart: 'voltage' }
export const temperature: PhaseTile = {
  label: '当前温度',
  field: 'Temp',
  unit: '°C',
  empty: '—',
  show: degrees,
  chart: 'switchTemp',
}

/** One line of the same tiles for each phase. */
export const phaseLines = (phases: readonly Phase[], tiles: readonly PhaseTile[]): TileLine[] =>
  phases.map(phase => ({
    head: phases.length > 1 ? phase : undefined,
    tiles: tiles.map(tile => ({ ...tile, field: `${phase}_${tile.field}`, phase })),
  }))

const together: Partial<Record<ChartType, ChartType>> = {
  current: 'threePhaseCurrent',
  voltage: 'threePhaseVoltage',
  switchTemp: 'threePhaseTemp',
}

/** The same tile, whose tap shows the histories of all phases at once. */
export const allPhases = (tile: PhaseTile): PhaseTile => ({
  ...tile,
  chart: tile.chart && together[tile.chart],
})
