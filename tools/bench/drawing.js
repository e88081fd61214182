// Nothing is drawn that nobody sees, and nothing twice.
import { enter, enterDevices, openPhone, storeOf, tap } from './phone.js'

/** @import { Page } from 'playwright' */
/** @import { Scenario } from './phone.js' */

/** Scrolls the home tab, and stays long enough for its ticker to start. @param {Page} page @param {number} top */
async function scrollTo(page, top) {
  await page
    .locator('main')
    .last()
    .evaluate((main, top) => main.scrollTo({ top }), top)
  await page.waitForTimeout(2500)
}

/** Screens on which nothing moves, each reached from the one before. @type {Record<string, (page: Page) => Promise<unknown>>} */
const screens = {
  async 'the end of the home tab'(page) {
    await enter(page)
    await scrollTo(page, 0)
    await scrollTo(page, 10_000)
  },
  async 'the devices tab'(page) {
    // The home tab's ticker is running when it is covered.
    await scrollTo(page, 0)
    await tap(page, '设备')
  },
  "a device's page": page => tap(page, '总电表'),
}

/** @param {(page: Page, screen: string) => Promise<void>} measure */
async function atRest(measure) {
  const page = await openPhone()
  for (const [screen, open] of Object.entries(screens)) {
    await open(page)
    await page.waitForTimeout(1500)
    await measure(page, screen)
  }
}

/** @type {Scenario} */
export const unseenAnimations = {
  steady: true,
  run: report =>
    atRest(async (page, screen) => {
      const unseen = await page.evaluate(
        () =>
          document.getAnimations().filter(({ playState, effect }) => {
            const { target } = /** @type {KeyframeEffect} */ (effect)
            const lasting = Number(effect?.getComputedTiming().endTime) > 1000
            if (playState !== 'running' || !lasting || !target) return false
            const { left, right, top, bottom } = target.getBoundingClientRect()
            const outside = right <= 0 || bottom <= 0 || left >= innerWidth || top >= innerHeight
            return outside || !target.checkVisibility({ visibilityProperty: true })
          }).length,
      )
      report(`Unseen animations on ${screen}`, unseen, 0)
    }),
}

/** @type {Scenario} */
export const cpuAtRest = {
  run: report =>
    atRest(async (page, screen) => {
      const devtools = await page.context().newCDPSession(page)
      await devtools.send('Performance.enable')
      async function seconds() {
        const { metrics } = await devtools.send('Performance.getMetrics')
        return Number(metrics.find(({ name }) => name === 'ProcessTime')?.value)
      }
      // One whole round, with its re-read.
      const before = await seconds()
      await page.waitForTimeout(10_000)
      report(`CPU at rest on ${screen}`, (((await seconds()) - before) * 1000) / 10, 10, 'ms/s')
    }),
}

/** @type {Scenario} */
export const reread = {
  steady: true,
  async run(report) {
    const page = await openPhone()
    const list = /getClassDevice/
    /** The stand-in's values drift; here the first answer stays. @type {object | undefined} */
    let json
    await page.route(list, async route => {
      json ??= await (await route.fetch()).json()
      await route.fulfill({ json })
    })
    await enterDevices(page, storeOf[2000])
    await page.waitForTimeout(2000)
    const changes = await page.evaluateHandle(() => {
      /** @type {MutationRecord[]} */
      const changes = []
      const all = { subtree: true, childList: true, attributes: true, characterData: true }
      new MutationObserver(records => changes.push(...records)).observe(document.body, all)
      return changes
    })
    await page.waitForResponse(list)
    await page.waitForTimeout(1000)
    report('Changes drawn by a re-read of 2000 same devices', await changes.evaluate(all => all.length), 0)
  },
}

/** @type {Scenario} */
export const chartDrawings = {
  steady: true,
  async run(report) {
    const page = await openPhone()
    // Each drawing begins by clearing the canvas.
    await page.addInitScript(() => {
      const { clearRect } = CanvasRenderingContext2D.prototype
      /** @param {Parameters<typeof clearRect>} area */
      CanvasRenderingContext2D.prototype.clearRect = function (...area) {
        this.canvas.dataset.drawings = `${Number(this.canvas.dataset.drawings ?? 0) + 1}`
        clearRect.apply(this, area)
      }
    })
    await enter(page)
    const chart = page.locator('canvas[data-drawings]').first()
    await chart.waitFor()
    await page.waitForTimeout(1000)
    report('Times that a chart is drawn', Number(await chart.getAttribute('data-drawings')), 1)
  },
}
