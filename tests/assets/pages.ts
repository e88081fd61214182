/*
 * Brings a signed-in manager to an asset page through the home tab, and scans and searches there
 * as a user would.
 */
import { expect } from 'vitest'
import { userEvent } from 'vitest/browser'
import { switchTab } from '@/platform/pageStack'
import { openApp, users } from '../app'
import { scan } from '../phone'
import { button, press, top } from '../screen'

/** Opens an entry of the home tab's asset menu. */
export async function goTo(entry: string) {
  await switchTab('pages/home/home')
  await expect.element(button('资产')).toBeVisible()
  // The menu may still be open from an earlier visit, so it is tapped only when the entry is not
  // on the screen.
  if (!button(entry).query()) await button('资产').click()
  await button(entry).click()
}

export async function startAt(entry: string) {
  await openApp(users.manager)
  await goTo(entry)
}

export async function scanWith(name: string | RegExp, code: string) {
  await press(name)
  await scan(code)
}

export async function search(text: string) {
  await top().getByRole('searchbox').fill(text)
  await userEvent.keyboard('{Enter}')
}
