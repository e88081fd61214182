/*
 * Taps and finds texts on the screen, and records what the app sends through `fetch`, which goes
 * on working.
 */
import { expect, onTestFinished, vi } from 'vitest'
import { page as screen } from 'vitest/browser'

export const REFUSED = '服务暂不可用，请稍后再试'

/**
 * The last match is taken when a text is on the screen more than once.
 */
const words = (text: string | RegExp) => screen.getByText(text, { exact: true }).last()

export const tap = (text: string) => words(text).click()
export const shows = (text: string | RegExp) => expect.element(words(text)).toBeVisible()

/** From now on: the bodies of the requests whose address holds a text. */
export function watchRequests() {
  const sent = vi.spyOn(window, 'fetch')
  onTestFinished(() => sent.mockRestore())
  const bodies = (part: string) =>
    sent.mock.calls.filter(([url]) => `${url}`.includes(part)).map(([, init]) => `${init?.body}`)
  return { bodies, commands: () => bodies('/app/topic').map(body => JSON.parse(body).param) }
}
