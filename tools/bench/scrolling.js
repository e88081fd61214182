// Long lists and large charts under a finger.
import { answer, enter, enterDevices, enterNewScene, openPhone, shown, storeOf, tap } from './phone.js'

/** @import { Page } from 'playwright' */
/** @import { Scenario } from './phone.js' */
/** @typedef {(turn: number) => { x: number, y: number }} Finger */

/** @type {Finger} */
const upAndDown = turn => ({ x: 195, y: 450 + 300 * Math.cos(turn) })

/** Drags a finger for about two seconds; answers how many frames were dropped. @param {Page} page @param {Finger} finger */
async function drag(page, finger) {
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
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [finger(0)] })
  for (let step = 0; step < 120; step++) {
    await devtools.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [finger(step / 10)] })
    await page.waitForTimeout(14)
  }
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  const times = /** @type {number[]} */ (await frames)
  const missed = times.slice(1).map((time, i) => Math.round((time - times[i]) / (1000 / 60)) - 1)
  return missed.reduce((sum, frames) => sum + Math.max(0, frames), 0)
}

/**
 * @param {string} what
 * @param {(page: Page) => Promise<Finger | void>} open Shows it. The finger goes up and down, or as this answers.
 * @returns {Scenario}
 */
const dragged = (what, open) => ({
  async run(report) {
    const page = await openPhone()
    const finger = (await open(page)) ?? upAndDown
    report(`Frames dropped while ${what}`, await drag(page, finger), 6, 'of 120')
  },
})

export const scroll100Devices = dragged('100 devices scroll', page => enterDevices(page, storeOf[100]))
export const scroll2000Devices = dragged('2000 devices scroll', page => enterDevices(page, storeOf[2000]))

export const scroll1000Orders = dragged('1000 repair orders scroll', async page => {
  await enter(page, storeOf[100])
  await tap(page, '报修')
  await shown(page, '派单').waitFor()
  await tap(page, '报修')
  const last = page.getByText(/报修单号/).last()
  while (!(await shown(page, '没有更多了').count())) await last.scrollIntoViewIfNeeded()
})

export const scrollLog = dragged('1000 log entries scroll', async page => {
  const entries = Array.from({ length: 1000 }, (_, i) => ({
    id: 1000 - i,
    date: new Date(Date.UTC(2025, 5, 5, 23, -i)).toISOString().slice(0, 19).replace('T', ' '),
    equipmentname: `货架灯带${i}`,
    desc: i % 2 ? '打开' : '关闭',
    type: i % 8,
  }))
  await answer(page, '/getAllLog', entries)
  await enter(page)
  await tap(page, '我的')
  await tap(page, '全部日志')
  await page.getByText('货架灯带999').waitFor()
  await page.waitForTimeout(1000)
})

export const scrollChooser = dragged('2000 devices scroll in the chooser', async page => {
  await enterNewScene(page, storeOf[2000])
  await tap(page, '第一步 添加触发条件')
  await shown(page, 'A区货架灯1').waitFor()
  return turn => ({ x: 195, y: 580 + 240 * Math.cos(turn) })
})

export const panYearOfHours = dragged('a year of hourly values pans', async page => {
  const hours = Array.from({ length: 8760 }, (_, hour) => {
    const label = new Date(Date.UTC(2025, 0, 1, hour)).toISOString().slice(0, 13).replace('T', ' ')
    return [label, ((hour * 7919) % 1000) / 100]
  })
  await answer(page, '/queryVirtualElectricityMeter', Object.fromEntries(hours))
  await enter(page)
  const chart = page.locator('canvas').first()
  await chart.waitFor()
  await page.waitForTimeout(1000)
  const { y, height } = (await chart.boundingBox()) ?? { y: 0, height: 0 }
  return turn => ({ x: 195 + 155 * Math.cos(turn), y: y + height / 2 })
})
