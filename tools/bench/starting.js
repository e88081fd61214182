// From the app's icon to a device's page.
import { gzipSync } from 'node:zlib'
import { enter, enterNewScene, openPhone, shown, slowDown, storeOf, tap } from './phone.js'

/** @import { Page } from 'playwright' */
/** @import { Scenario } from './phone.js' */

/** How long the logo stays at a restart. */
const PAUSE = 1000

/** @type {Scenario} */
export const firstFiles = {
  steady: true,
  async run(report) {
    const page = await openPhone()
    /** @type {Record<string, Promise<Buffer>[]>} */
    const files = { script: [], stylesheet: [] }
    // Types without a list here, such as images, fall through the `?.`. The bodies are kept as
    // promises, which `size` awaits later.
    page.on('response', response => files[response.request().resourceType()]?.push(response.body()))
    await page.goto('/')
    await shown(page, '登录').waitFor()
    // Each body is compressed by itself and the lengths are added, so many small files cost more
    // than one joined file would.
    const size = async (/** @type {string} */ type) =>
      (await Promise.all(files[type])).reduce((sum, body) => sum + gzipSync(body).length / 1024, 0)
    report('Compressed script up to the sign-in form', await size('script'), 80, 'KB')
    report('Compressed styles up to the sign-in form', await size('stylesheet'), 15, 'KB')
  },
}

/** Runs in the page: notes when each step's element is first painted, counted from the start or the last touch. */
function stopwatch(/** @type {Record<string, string>} */ steps) {
  // Zero is the start of the page's own clock, so a step with no touch before it is counted from
  // navigation.
  let since = 0
  // Capturing on the window sets the time before the app's own handlers run, so their work is
  // counted too.
  for (const type of ['click', 'input']) addEventListener(type, () => (since = performance.now()), true)
  const waiting = new Map(Object.entries(steps))
  new MutationObserver(() => {
    for (const [step, path] of waiting) {
      if (!document.evaluate(path, document, null, XPathResult.BOOLEAN_TYPE).booleanValue) continue
      // Only the first appearance counts; later mutations no longer look for this step.
      waiting.delete(step)
      // The frame callback runs before painting and the timeout after it. With a click at 5000 and
      // this at 5320, the duration is 320.
      requestAnimationFrame(() => setTimeout(() => performance.measure(step, { start: since })))
    }
  }).observe(document, { subtree: true, childList: true, characterData: true })
}

/**
 * The keys are also the names under which `timeOf` looks up the measures. A `dd` counts only once
 * its text has a point in it.
 */
const steps = {
  form: '//form',
  figures: '//dd[contains(., ".")]',
  chart: '//canvas',
  cards: '//article',
  device: '//figure',
}

/** @param {Page} page @param {string} step */
async function timeOf(page, step) {
  // The duration is undefined, and so keeps the wait going, until the page has noted the step.
  // Polling slowly doesn't blur the figure, which is taken in the page.
  const time = await page.waitForFunction(step => performance.getEntriesByName(step)[0]?.duration, step, {
    polling: 200,
  })
  return time.jsonValue()
}

async function visit() {
  const page = await openPhone()
  await page.addInitScript(stopwatch, steps)
  await slowDown(page)
  await page.goto('/')
  const form = await timeOf(page, 'form')
  // This loads the page anew, which runs the stopwatch afresh, so `form` has to be read before it.
  await enter(page)
  const figures = (await timeOf(page, 'figures')) - PAUSE
  const chart = (await timeOf(page, 'chart')) - PAUSE
  await page.waitForTimeout(1000)
  await tap(page, '设备')
  const cards = await timeOf(page, 'cards')
  await page.waitForTimeout(500)
  await tap(page, '总电表')
  const device = await timeOf(page, 'device')
  await page.close()
  return { form, figures, chart, cards, device }
}

/** @type {Scenario} */
export const times = {
  async run(report) {
    /** @type {Record<keyof typeof steps, number>[]} */
    const visits = []
    for (let i = 0; i < 5; i++) visits.push(await visit())
    const median = (/** @type {keyof typeof steps} */ step) =>
      visits.map(times => times[step]).sort((a, b) => a - b)[2]
    report('Slow CPU: the sign-in form', median('form'), 1000, 'ms')
    report('Slow CPU: restart to the home figures, without the pause', median('figures'), 1500, 'ms')
    report('Slow CPU: restart to the first chart, without the pause', median('chart'), 2000, 'ms')
    report('Slow CPU: the first cards of the devices tab', median('cards'), 500, 'ms')
    report("Slow CPU: a device's page", median('device'), 500, 'ms')
  },
}

/** @type {Scenario} */
export const chooserTimes = {
  async run(report) {
    const page = await openPhone()
    // Init scripts reach only later navigations, so this comes before signing in.
    await page.addInitScript(stopwatch, {
      listed: '//span[.="A区货架灯1"]',
      found: '//span[.="H区空调2000"]',
    })
    await enterNewScene(page, storeOf[2000])
    // Slowed only now, so that signing in and opening the scene run at full speed.
    await slowDown(page)
    await tap(page, '第一步 添加触发条件')
    report('Slow CPU: the chooser lists 2000 devices', await timeOf(page, 'listed'), 1000, 'ms')
    // Filling fires an `input` event, which restarts the count for `found`.
    await page.getByPlaceholder('输入设备名称').fill('kongtiao2000')
    report('Slow CPU: the chooser finds one of them by pinyin', await timeOf(page, 'found'), 500, 'ms')
  },
}
