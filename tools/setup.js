// Installs what is missing before the app or its tests start.
import { execSync, spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'

const run = (/** @type {string} */ command) => execSync(command, { stdio: 'inherit' })
const read = (/** @type {string} */ file) => (existsSync(file) ? readFileSync(file, 'utf8') : '')

function aptInstall(/** @type {string[]} */ ...packages) {
  const asRoot = process.getuid?.() === 0 ? '' : 'sudo '
  run(`${asRoot}apt-get update && ${asRoot}apt-get install -y ${packages.join(' ')}`)
}

// npm notes what it installed; a package of the lock file that is missing there is still to come.
const wanted = JSON.parse(read('package-lock.json')).packages
const installed = JSON.parse(read('node_modules/.package-lock.json') || '{"packages":{}}').packages
const missing = Object.entries(wanted).some(
  ([name, { version, optional }]) => name && !optional && installed[name]?.version !== version,
)
if (missing) run('npm ci --no-audit --no-fund')

if (process.argv.includes('--browser') && !(await import('./chromium.js')).findChromium()) {
  if (/^ID=debian$/m.test(read('/etc/os-release'))) aptInstall('chromium-headless-shell', 'fonts-noto-cjk')
  else run('npx playwright install --with-deps chromium')
}

if (process.argv.includes('--engines')) {
  if (process.arch !== 'x64' || !existsSync('/etc/debian_version'))
    throw new Error('The engines need Debian or one of its kin, on x64')
  const packages = ['webkit2gtk-driver', 'xvfb', 'xauth', 'libnss3', 'fonts-dejavu-core', 'fonts-noto-cjk']
  if (spawnSync('dpkg', ['--status', ...packages]).status) aptInstall(...packages)
}
