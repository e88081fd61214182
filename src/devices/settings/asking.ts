import type { Wheel } from '@/platform/dialogs'
import type { Setting, Values } from './setting'

// What several settings ask in the same way.

export const toggle = (title: string, field: string): Setting => ({ title, field, toggle: true })

export const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i)

export const minutes = (...times: number[]) => times.map(value => ({ text: `${value}分钟`, value }))

/** What an answer sends; nothing when there was none. */
export async function sending<T>(answer: Promise<T | undefined>, values: (answer: T) => Values) {
  const given = await answer
  return given === undefined ? undefined : values(given)
}

/** Corrections of a sensor, counted in tenths, up to `limit` either way. An unknown one starts on `otherwise`. */
export function corrections(limit: number, unit: string, known: unknown, otherwise = 0): Wheel<number> {
  const value = Number.parseFloat(`${known}`)
  const tenths = Math.round((Number.isNaN(value) ? otherwise : value) * 10)
  return {
    options: range(-limit, limit).map(value => ({ text: `${(value / 10).toFixed(1)}${unit}`, value })),
    selected: Math.max(-limit, Math.min(limit, tenths)),
  }
}
