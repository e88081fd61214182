// Makes or updates the Android and iOS projects from the built app: npm run phone [android|ios]
import { execSync } from 'node:child_process'
import { existsSync } from 'node:fs'

const run = command => execSync(command, { stdio: 'inherit' })
// The tool behind this needs a newer Node.js than the app.
const capacitor = words => run(`npx --yes -p node@22 node node_modules/@capacitor/cli/bin/capacitor ${words}`)

const wanted = process.argv.slice(2)
run('npm run build')
for (const platform of wanted.length ? wanted : ['android', 'ios'])
  capacitor(`${existsSync(platform) ? 'sync' : 'add'} ${platform}`)
