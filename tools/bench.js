// Measures what the app promises of its speed, on the built app in a real browser.
import { gzipSync } from 'node:zlib'
import { chromium } from 'playwright'
import { preview } from 'vite'
import { findChromium } from './chromium.js'

/** @import { Page } from 'playwright' */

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
  console.log(`${what.padEnd(52)} ${value.toFixed(0).padStart(5)} ${unit.padEnd(7)} (at most ${limit})`)

/** Opens the sign-in form with nothing cached. */
async function openForm() {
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
  await page.context().close()
  return { time, size }
}

async function signInForm() {
  const visits = []
  for (let i = 0; i < 5; i++) visits.push(await openForm())
  const times = visits.map(({ time }) => time).sort((a, b) => a - b)
  print('Compressed script up to the sign-in form', visits[0].size / 1024, 'KB', 80)
  print('Time to the sign-in form, CPU 4 times slower', times[2], 'ms', 1000)
}

/** Signs in and goes on in the store given. @param {Page} page @param {object} store */
async function enter(page, store) {
  await page.goto(address)
  await page.getByPlaceholder('请输入用户名').fill('13800000001')
  await page.getByPlaceholder('请输入密码').fill('velarin1')
  await page.getByRole('checkbox').check()
  await page.getByRole('button', { name: '登录' }).click()
  await page.getByRole('button', { name: '首页' }).waitFor()
  await page.evaluate(store => {
    for (const [key, value] of Object.entries(store))
      localStorage.setItem(`CapacitorStorage.${key}`, JSON.stringify(value))
  }, store)
  await page.reload()
  await page.getByRole('button', { name: '首页' }).waitFor()
}

/** Drags a finger for about two seconds; answers how many frames were dropped. */
async function drag(
  /** @type {Page} */ page,
  /** @type {(turn: number) => { x: number, y: number }} */ place,
) {
  const frames = page.evaluate(
    () =>
      new Promise(done => {
        /** @type {number[]} */
        const times = []
        requestAnimationFrame(function next(now) {
          times.push(now)
          if (now < times[0] + 2000) requestAnimationFrame(next)
          else done(times)
        })
      }),
  )
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [place(0)] })
  for (let step = 0; step < 120; step++) {
    await devtools.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [place(step / 10)] })
    await page.waitForTimeout(14)
  }
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  const times = /** @type {number[]} */ (await frames)
  const missed = times.slice(1).map((time, i) => Math.round((time - times[i]) / (1000 / 60)) - 1)
  return missed.reduce((sum, frames) => sum + Math.max(0, frames), 0)
}

async function devices(/** @type {number} */ count, /** @type {object} */ store) {
  const page = await openPhone()
  await enter(page, { companyId: 2, companyName: '百汇超市', ...store })
  await page.getByRole('button', { name: '设备', exact: true }).click()
  await page.getByText('A区货架灯1', { exact: true }).waitFor()
  const dropped = await drag(page, turn => ({ x: 195, y: 450 + 300 * Math.cos(turn) }))
  print(`Frames dropped while ${count} devices scroll`, dropped, 'of 120', 6)

  // The values on the cards stay for minutes; the list is read again every ten seconds.
  const drawn = await page.evaluate(async () => {
    let changes = 0
    const observer = new MutationObserver(records => {
      changes += records.length
    })
    await new Promise(resolve => setTimeout(resolve, 500))
    observer.observe(document.body, { subtree: true, childList: true, attributes: true, characterData: true })
    await new Promise(resolve => setTimeout(resolve, 10_500))
    return changes
  })
  print(`Changes drawn by a re-read of ${count} same devices`, drawn, '', 0)
}

async function yearOfHours() {
  const page = await openPhone()
  const hours = Array.from({ length: 8760 }, (_, hour) => {
    const label = new Date(Date.UTC(2025, 0, 1, hour)).toISOString().slice(0, 13).replace('T', ' ')
    return [label, ((hour * 7919) % 1000) / 100]
  })
  await page.route('**/queryVirtualElectricityMeter', route =>
    route.fulfill({ json: { code: 0, msg: '', data: Object.fromEntries(hours) } }),
  )
  await enter(page, {})
  const chart = page.locator('canvas').first()
  await chart.waitFor()
  await page.waitForTimeout(1000)
  const { y, height } = (await chart.boundingBox()) ?? { y: 0, height: 0 }
  const dropped = await drag(page, turn => ({ x: 195 + 155 * Math.cos(turn), y: y + height / 2 }))
  print('Frames dropped while a year of hourly values pans', dropped, 'of 120', 6)
}

await signInForm()
await devices(100, { storeId: 203, storeName: '百汇西郊大卖场' })
await devices(2000, { storeId: 201, storeName: '百汇东门大卖场' })
await yearOfHours()
await browser.close()
await server.close()
