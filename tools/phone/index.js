// Makes or updates the Android and iOS projects from the built app: npm run phone [android|ios]
import { execSync } from 'node:child_process'
import { existsSync, symlinkSync } from 'node:fs'
import { android } from './android.js'
import { applyChanges } from './changes.js'
import { ios } from './ios.js'
import { drawPictures } from './pictures.js'
import { faultsOfSettings } from './settings.js'

/**
 * What makes the framework's template our app. Paths begin in the project's folder.
 * @typedef {object} Project
 * @property {string[]} faults Why it can't be made.
 * @property {Record<string, import('./changes.js').Changes>} files
 * @property {Record<string, import('./pictures.js').Picture>} pictures
 */

/** @type {Record<string, Project>} */
const projects = { android, ios }

const run = (/** @type {string} */ command) => execSync(command, { stdio: 'inherit' })

/** The tool behind this needs a newer Node.js than the app. */
const capacitor = (/** @type {string} */ words) =>
  run(`npx --yes -p node@22 node node_modules/@capacitor/cli/bin/capacitor ${words}`)

const wanted = process.argv.length > 2 ? process.argv.slice(2) : Object.keys(projects)

const faults = [
  ...faultsOfSettings,
  ...wanted.flatMap(platform => projects[platform]?.faults ?? `${platform} is neither android nor ios.`),
]
if (faults.length) {
  console.error(['Nothing was made (see "Phone packages" in the README):', ...faults].join('\n- '))
  process.exit(1)
}

// A plugin that isn't installed would be left out without a word.
if (!existsSync('node_modules/velarin-udp'))
  symlinkSync('../plugins/udp', 'node_modules/velarin-udp', 'junction')

run('npm run build')
for (const platform of wanted) {
  capacitor(`${existsSync(platform) ? 'sync' : 'add'} ${platform}`)
  applyChanges(platform, projects[platform].files)
  await drawPictures(platform, projects[platform].pictures)
}
