import type { AirStrategyBand } from '@/api/devices/airStrategies'
import { type Loose, listOf, type Measure, type Nothing, numberOf } from '@/api/loose'
import { range } from '@/platform/numbers'

export type Band = Loose<AirStrategyBand>

/** The bands above, between and below, during one span of time. */
export type BandWindow = Band[]

/** Where a version keeps the id of a band's owner, and the band's own. */
export interface BandIds {
  owner: 'acStrategyId' | 'acStrategyExecuteTimeId'
  own: 'acStrategyModeId' | 'acStrategySmartModeId'
}

const unset = {
  executeStartTime: '',
  executeEndTime: '',
  greaterThenTemp: '',
  lowerThenTemp: '',
  powerSwitch: '',
  mode: '',
  targetTemp: '',
  windSpeed: '',
  windDirection: '',
} as const

export function setTimes(window: BandWindow, executeStartTime: string, executeEndTime: string) {
  for (const band of window) Object.assign(band, { executeStartTime, executeEndTime })
}

/** Every window up to the last one that has a band, and at least one; blank bands fill the gaps. */
export function windowsOf(stored: Band[] | Nothing, { owner, own }: BandIds): BandWindow[] {
  const bands = listOf(stored)
  const first = bands.some(({ orderNumber }) => (numberOf(orderNumber) ?? 1) < 1) ? 0 : 1
  const length = Math.max(1, ...bands.map(({ groupNumber }) => numberOf(groupNumber) ?? 0))

  function bandAt(groupNumber: number, orderNumber: number): Band {
    const found = bands
      .filter(
        band => numberOf(band.groupNumber) === groupNumber && numberOf(band.orderNumber) === orderNumber,
      )
      .at(-1)
    // Unconfirmed: that version 2 takes new bands with ids 0, also beside a hidden one of the same number.
    return found && numberOf(found[owner]) !== 0
      ? found
      : { ...unset, [owner]: 0, [own]: 0, groupNumber, orderNumber }
  }

  return Array.from({ length }, (_, i) => {
    const window = [0, 1, 2].map(place => bandAt(i + 1, first + place))
    const [start, end] = (['executeStartTime', 'executeEndTime'] as const).map(
      time => listOf(window, time).at(-1)?.[time],
    )
    if (start) setTimes(window, start, end ?? '')
    return window
  })
}

/** High, middle upper, middle lower and low. */
export type Edge = 'H' | 'MU' | 'ML' | 'L'

interface EdgeRule {
  band: number
  field: 'greaterThenTemp' | 'lowerThenTemp'
  partner: Edge
  /** The two edges on the other side of the middle band. */
  other: [inner: Edge, outer: Edge]
  /** What the partner makes of its own value and the new one. */
  yields: typeof Math.min
  /** The edges that bound it; the first one that is set counts. */
  from: Edge[]
  to: Edge[]
}

const above = 'greaterThenTemp'
const below = 'lowerThenTemp'

const edges: Record<Edge, EdgeRule> = {
  H: {
    band: 0,
    field: above,
    partner: 'MU',
    other: ['ML', 'L'],
    yields: Math.min,
    from: ['ML', 'MU', 'L'],
    to: [],
  },
  MU: {
    band: 1,
    field: below,
    partner: 'H',
    other: ['ML', 'L'],
    yields: Math.max,
    from: ['ML', 'L'],
    to: ['H'],
  },
  ML: {
    band: 1,
    field: above,
    partner: 'L',
    other: ['MU', 'H'],
    yields: Math.min,
    from: ['L'],
    to: ['MU', 'H'],
  },
  L: {
    band: 2,
    field: below,
    partner: 'ML',
    other: ['MU', 'H'],
    yields: Math.max,
    from: [],
    to: ['MU', 'ML', 'H'],
  },
}

export const edgeText = (window: BandWindow, edge: Edge) => window[edges[edge].band][edges[edge].field]

function degreesAt(window: BandWindow, edge: Edge) {
  const degrees = numberOf(edgeText(window, edge))
  return degrees && Math.trunc(degrees)
}

const COLDEST = 16
const WARMEST = 30

/** The values that keep the bands apart; all, where the stored edges leave none. */
export function edgeChoices(window: BandWindow, edge: Edge) {
  const firstSet = (bounds: Edge[]) => listOf(bounds.map(bound => degreesAt(window, bound))).at(0)
  const lowest = firstSet(edges[edge].from) ?? COLDEST
  const highest = firstSet(edges[edge].to) ?? WARMEST
  return lowest > highest ? range(COLDEST, WARMEST) : range(lowest, highest)
}

/** Sets an edge, and fills or moves the others so that the bands don't overlap. */
export function setEdge(window: BandWindow, edge: Edge, value: number) {
  function put(where: Edge, degrees?: Measure) {
    window[edges[where].band][edges[where].field] = `${degrees}`
  }
  const { partner, other, yields } = edges[edge]
  const [near, far] = other
  const [inner, outer, paired] = [near, far, partner].map(each => degreesAt(window, each))
  put(edge, value)
  if (inner === undefined && outer === undefined) return
  if (inner === undefined) put(near, edgeText(window, far))
  if (outer === undefined) put(far, edgeText(window, near))
  const follows = paired === undefined || (inner === undefined && (edge === 'H' || edge === 'L'))
  if (follows || yields(value, paired) !== paired) put(partner, value)
}
