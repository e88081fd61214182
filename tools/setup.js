// Installs what is missing before the app or its tests start.
import { execSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'

const run = (/** @type {string} */ command) => execSync(command, { stdio: 'inherit' })
const read = (/** @type {string} */ file) => (existsSync(file) ? readFileSync(file, 'utf8') : '')

// npm notes what it installed; a package of the lock file that is missing there is still to come.
const wanted = JSON.parse(read('package-lock.json')).packages
const installed = JSON.parse(read('node_modules/.package-lock.json') || '{"packages":{}}').packages
const missing = Object.entries(wanted).some(
  ([name, { version, optional }]) => name && !optional && installed[name]?.version !== version,
)
if (missing) run('npm ci --no-audit --no-fund')

if (process.argv.includes('--browser') && !(await import('./chromium.js')).findChromium()) {
  const asRoot = process.getuid?.() === 0 ? '' : 'sudo '
  if (/^ID=debian$/m.test(read('/etc/os-release')))
    run(`${asRoot}apt-get update && ${asRoot}apt-get install -y chromium-headless-shell fonts-noto-cjk`)
  else run('npx playwright install --with-deps chromium')
}
