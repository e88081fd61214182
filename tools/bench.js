// Measures what the app promises of its speed, on the built app in a real browser.
import { gzipSync } from 'node:zlib'
import { chromium } from 'playwright'
import { preview } from 'vite'
import { findChromium } from './chromium.js'

const server = await preview({ preview: { port: 0 }, logLevel: 'error' })
const address = server.resolvedUrls?.local[0] ?? ''
const browser = await chromium.launch({ executablePath: findChromium() })

/** A phone with a CPU so many times slower than this machine's. */
async function openPhone(slower = 1) {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
  })
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: slower })
  return page
}

/** @param {string} what @param {number} value @param {string} unit @param {number} limit */
const print = (what, value, unit, limit) =>
  console.log(`${what.padEnd(44)} ${value.toFixed(0).padStart(6)} ${unit.padEnd(8)} (at most ${limit})`)

async function signInForm() {
  const page = await openPhone(4)
  /** @type {Promise<number>[]} */
  const scripts = []
  page.on('response', response => {
    if (response.request().resourceType() === 'script')
      scripts.push(response.body().then(body => gzipSync(body).length))
  })
  const start = performance.now()
  await page.goto(address, { waitUntil: 'commit' })
  await page.getByRole('button', { name: '登录' }).waitFor()
  const time = performance.now() - start
  const size = (await Promise.all(scripts)).reduce((sum, size) => sum + size, 0)
  print('Compressed script up to the sign-in form', size / 1024, 'KB', 80)
  print('Time to the sign-in form, CPU 4 times slower', time, 'ms', 1000)
}

await signInForm()
await browser.close()
await server.close()
