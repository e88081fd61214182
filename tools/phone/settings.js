import { readFileSync } from 'node:fs'
import { loadEnv } from 'vite'

export const { version, versionCode } = JSON.parse(readFileSync('package.json', 'utf8'))

/** The colour of the app's bars. */
export const DARK = '#161928'

/** Links such as velarin://pages/… open the app. */
export const SCHEME = 'velarin'

/** As the build will read them. */
const settings = loadEnv('production', '.')

export const hasPush = settings.VITE_PUSH === 'on'

// Both systems refuse what isn't encrypted.
const address = { form: /^https:\/\/[^\s/]\S*$/, is: 'an address that begins with https://' }
const root = {
  form: /^https:\/\/[^\s/](\S*[^\s/])?$/,
  is: 'an address that begins with https://, without a / at its end',
}
const host = { form: /^[\w.-]+(:\d+)?$/, is: 'a host alone, such as storage.example.com' }

/**
 * Without those that are `needed` the app would turn to the stand-in, which no phone reaches.
 * @type {{ name: string, form: RegExp, is: string, needed?: boolean }[]}
 */
const rules = [
  { name: 'VITE_PRODUCTION_HOST', ...root, needed: true },
  { name: 'VITE_DEVELOPMENT_HOST', ...root, needed: true },
  { name: 'VITE_STORAGE_REGION', ...host, needed: true },
  { name: 'VITE_SPEECH_HOST', ...root, needed: true },
  { name: 'VITE_SPEECH_KEY', form: /\S/, is: "the app's key at the speech host", needed: true },
  { name: 'VITE_PRODUCTION_STORAGE', ...address },
  { name: 'VITE_DEVELOPMENT_STORAGE', ...address },
  { name: 'VITE_MAP_TILES', ...address },
  { name: 'VITE_APP_STORE_LOOKUP', ...address },
  { name: 'VITE_OFFICIAL_ACCOUNT_CODE', ...address },
  { name: 'VITE_DEMO_VIDEO', ...address },
]

export const faultsOfSettings = rules.flatMap(({ name, form, is, needed }) => {
  if (!settings[name]) return needed ? `${name} is missing: ${is}` : []
  return form.test(settings[name]) ? [] : `${name} must be ${is}`
})
