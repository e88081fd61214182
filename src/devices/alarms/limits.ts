import type { TempWarnThresholds, ThresholdTemplate } from '@/api/devices/limits'
import { isNothing, type Loose, type Measure, numberOf, scaled } from '@/api/loose'

const limitNames = ['humHigh', 'humLow', 'tempHigh', 'tempLow'] as const

export type LimitName = (typeof limitNames)[number]
export type Limits = Pick<TempWarnThresholds, LimitName>

/** How many of the stored units make a degree or a percent. `whole` is 1, without the fractions of a template. */
export type LimitScale = 1 | 100 | 'whole'

export interface Quantity {
  label: string
  unit: string
  range: [least: number, most: number]
  low: LimitName
  high: LimitName
}

export const quantities: Quantity[] = [
  { label: '温度', unit: '℃', range: [-60, 60], low: 'tempLow', high: 'tempHigh' },
  { label: '湿度', unit: '%', range: [0, 100], low: 'humLow', high: 'humHigh' },
]

/** In degrees or percent; nothing when it is not set. */
export function shownLimit(stored: Measure, scale: LimitScale) {
  const number = numberOf(stored)
  return number === undefined ? undefined : scale === 100 ? number / scale : number
}

export const storedLimit = (shown: Measure, scale: LimitScale) =>
  `${(scale === 100 ? scaled(shown, scale) : numberOf(shown)) ?? ''}`

/**
 * Unconfirmed: that the service clears a limit that a save leaves out, but keeps the reports to superiors, which the
 * limits card never sends. 0 would be a real limit.
 */
export const setLimits = (limits: Limits): Limits =>
  Object.fromEntries(limitNames.filter(name => !isNothing(limits[name])).map(name => [name, limits[name]]))

/** The name under which they are changed in turn. */
export const limitsRecord = (limitsKey: string) => `limits ${limitsKey}`

/** A template says what is normal: its "greater than" is the low limit. Only limits of scale 1 keep its fractions. */
export function limitsOf({ thermometerStrategyVo: normal }: Loose<ThresholdTemplate>, scale: LimitScale) {
  const taken = (told: Measure) => (scale === 1 || isNothing(told) ? told : Math.trunc(Number(told)))
  const limit = (told: Measure) => storedLimit(taken(told), scale)
  return {
    tempLow: limit(normal?.greaterThenTemp),
    tempHigh: limit(normal?.lowerThenTemp),
    humLow: limit(normal?.greaterThenHumidity),
    humHigh: limit(normal?.lowerThenHumidity),
  }
}
