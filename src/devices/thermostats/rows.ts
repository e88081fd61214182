import type { PropertyValue } from '@/api/devices'
import { isNothing } from '@/api/loose'
import { range } from '@/platform/numbers'
import type { Setting } from '../settings/setting'

// The forms that the parameters of thermostats take.

/** Parameters that share a page. */
export interface Group {
  title: string
  settings: Setting[]
}

export type Words = readonly [off: string, on: string]

const openOrShut: Words = ['关闭', '打开']

/** The word for a state that is "ON" or not. */
export const stateInWords = (value: PropertyValue | undefined, [off, on] = openOrShut) =>
  isNothing(value) ? '—' : value === 'ON' ? on : off

export const row = (title: string, field: string, more?: Partial<Setting>): Setting => ({
  title,
  field,
  empty: '—',
  ...more,
})

export const state = (title: string, field: string, words?: Words) =>
  row(title, field, { show: value => stateInWords(value, words) })

/** Makes rows of whole numbers in one unit, chosen on a wheel. */
export const wheelOf =
  (unit: string, scale?: Setting['scale']) =>
  (title: string, field: string, least: number, most: number, start?: number) =>
    row(title, field, { unit, scale, choices: range(least, most), start })

/** One of some texts; its place among them is the value. */
export const oneOf = (title: string, field: string, texts: readonly string[] = []) =>
  row(title, field, {
    show: value => texts[Number(value)] ?? '—',
    choices: texts.length ? texts.map((text, value) => ({ text, value })) : undefined,
  })

/** 1 or 0, offered in that order. */
export const flag = (title: string, field: string, [off, on] = openOrShut) =>
  row(title, field, {
    show: value => (Number(value) === 1 ? on : off),
    choices: [
      { text: on, value: 1 },
      { text: off, value: 0 },
    ],
  })
