import type { AirMode, AirWindDirection, AirWindSpeed } from '@/api/devices/air'
import { range } from '@/platform/numbers'

// The letters of an air conditioner's state and their words, in the order in which they are offered.

export const airModes: Record<AirMode, string> = { C: '制冷', H: '制热', W: '送风', D: '除湿' }
export const airSpeeds: Record<AirWindSpeed, string> = { A: '自动', L: '低速', M: '中速', H: '高速' }
/** As a slot and its strategy say them. */
export const shortSpeeds: Record<AirWindSpeed, string> = { L: '低', M: '中', H: '高', A: '自动' }
export const airDirections: Record<AirWindDirection, string> = { U: '上', M: '中', D: '下', A: '扫风' }

/** Whole degrees, as texts. */
export const airTemperatures = range(16, 30).map(String)

type AirSetting = 'mode' | 'speed' | 'direction'

/** The automatic mode is read, but never offered. */
const labels: Record<AirSetting, Record<string, string>> = {
  mode: { ...airModes, A: '自动' },
  speed: airSpeeds,
  direction: airDirections,
}

/** What stands for a letter elsewhere: the word of controllers without the code library, and a digit. */
const otherCodes: Record<AirSetting, Record<string, [word: string | undefined, digit: number]>> = {
  mode: { C: ['Cold', 0], H: ['Heat', 1], A: [undefined, 2], W: ['Wind', 3], D: ['Humid', 4] },
  speed: { A: ['Auto', 0], L: ['Low', 1], M: ['Middle', 2], H: ['High', 3] },
  direction: {},
}

/** The letter for a code in any of its forms. */
const airLetter = (setting: AirSetting, code: unknown) =>
  Object.keys(labels[setting]).find(letter =>
    [letter, ...(otherCodes[setting][letter] ?? [])].some(form => `${form}` === `${code ?? ''}`),
  )

/** Empty for a code that is not known. */
export const airLabel = (setting: AirSetting, code: unknown) =>
  labels[setting][airLetter(setting, code) ?? ''] ?? ''

/** A letter as controllers without the code library want it. */
export const airWord = (setting: AirSetting, letter: string) => otherCodes[setting][letter]?.[0] ?? letter
