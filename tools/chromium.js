import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { chromium } from 'playwright'

// The shell has no windows to prepare, and is quicker for it.
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
]

/** The browser for tests: by the setting CHROMIUM, on the PATH, or Playwright's own. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const folders = (process.env.PATH ?? '').split(delimiter)
  return [
    ...folders.flatMap(folder => names.map(name => join(folder, name))),
    chromium.executablePath(),
  ].find(existsSync)
}
