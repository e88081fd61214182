/*
 * Taps or expects the last element with an exact text, and keeps the wording of a refusal.
 */
import { expect } from 'vitest'
import { page as screen } from 'vitest/browser'

export const REFUSED = '服务暂不可用，请稍后再试'

const words = (text: string | RegExp) => screen.getByText(text, { exact: true }).last()

export const tap = (text: string) => words(text).click()
export const shows = (text: string | RegExp) => expect.element(words(text)).toBeVisible()
