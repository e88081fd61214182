// Chromium 92 and WebKit, each as a phone with the built app on it.
import { execSync, spawn } from 'node:child_process'
import { once } from 'node:events'
import { existsSync, mkdirSync, writeFileSync } from 'node:fs'
import { createServer } from 'node:net'
import { setTimeout as sleep } from 'node:timers/promises'
import { brotliDecompressSync } from 'node:zlib'
import { baseURL, openPhone, viewport } from '../bench/phone.js'

/**
 * @typedef {object} Engine
 * @property {string} name
 * @property {() => Promise<unknown>} start Loads the app anew.
 * @property {(code: string) => Promise<any>} run Answers an expression's value in the app.
 * @property {() => Promise<Buffer>} screenshot
 */

const folder = 'node_modules/.engines'
export const outDir = `${folder}/app`

/** The program, taken from a package that carries this version. */
export function installChromium92() {
  const program = `${folder}/chromium`
  if (!existsSync(program)) {
    mkdirSync(folder, { recursive: true })
    const packed = execSync(
      'tar -xOf "$(npm pack --loglevel error chrome-aws-lambda@10.1.0)" package/bin/chromium.br',
      {
        cwd: folder,
        maxBuffer: Infinity,
      },
    )
    writeFileSync(program, brotliDecompressSync(packed), { mode: 0o755 })
  }
  // It was built to look for the fonts elsewhere.
  process.env.FONTCONFIG_PATH = '/etc/fonts'
  return program
}

/** @returns {Promise<Engine>} */
export async function chromium92() {
  const page = await openPhone()
  // Says where, also when the app fails before the probe has started.
  page.on('pageerror', ({ stack }) => console.log(`\n${stack}`))
  return {
    name: 'Chromium 92',
    start: () => page.goto('/'),
    run: code => page.evaluate(code),
    screenshot: () => page.screenshot(),
  }
}

async function freePort() {
  const server = createServer().listen(0)
  await once(server, 'listening')
  const { port } = /** @type {import('node:net').AddressInfo} */ (server.address())
  await once(server.close(), 'close')
  return port
}

/** The engine's end, not the page's: WebKit dies now and then while it draws without a graphics card. */
export class Death extends Error {}

/** The system's WebKit over WebDriver, on a screen of its own. It ends with this process. @returns {Promise<Engine>} */
export async function webkit() {
  const port = await freePort()
  const driver = spawn(
    'xvfb-run',
    ['-a', '-s', '-screen 0 1000x1100x24', 'WebKitWebDriver', `--port=${port}`],
    {
      detached: true,
      stdio: 'ignore',
      // Its sandbox can't start in a container.
      env: { ...process.env, WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1' },
    },
  )
  driver.unref()
  process.on('exit', () => process.kill(-Number(driver.pid)))

  const sessions = `http://127.0.0.1:${port}/session`
  let session = ''
  /** @param {string} path @param {object} [body] */
  async function ask(path, body) {
    const reply = await fetch(
      sessions + session + path,
      body && { method: 'POST', body: JSON.stringify(body) },
    )
    const { value } = await reply.json()
    if (reply.ok) return value
    if (!`${value.message}`.startsWith('session deleted')) throw new Error(value.message || value.error)
    session = ''
    throw new Death(value.message)
  }
  async function begin() {
    const { sessionId } = await ask('', {
      capabilities: { alwaysMatch: { timeouts: { script: 60_000 } } },
    })
    session = `/${sessionId}`
    await ask('/window/rect', { width: 700, height: 1000 })
  }
  for (let tries = 0; tries < 100 && !(await fetch(sessions).catch(() => {})); tries++) await sleep(200)

  // The window can't be as narrow as a phone, so the app lies in a frame.
  const frame = `<iframe src="./" width="${viewport.width}" height="${viewport.height}" style="border: 0"></iframe>`
  writeFileSync(`${outDir}/frame.html`, frame)
  return {
    name: 'WebKit',
    async start() {
      if (!session) await begin()
      await ask('/url', { url: `${baseURL}frame.html` })
      await ask('/frame', { id: 0 })
    },
    run: code => ask('/execute/sync', { script: `return ${code}`, args: [] }),
    screenshot: async () => Buffer.from(await ask('/screenshot'), 'base64'),
  }
}
