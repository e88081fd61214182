// The built app on a phone, and what a user does with it.
import { chromium } from 'playwright'
import { build, preview } from 'vite'
import { findChromium } from '../chromium.js'

/** @import { Browser, Page } from 'playwright' */
/** @typedef {(what: string, value: number, limit: number, unit?: string) => void} Report */
/**
 * @typedef {object} Scenario
 * @property {boolean} [steady] Its figures are the same on a busy machine.
 * @property {(report: Report) => Promise<void>} run
 */

/** @type {Browser} */
let browser

/** @type {string | undefined} */
export let baseURL

export const viewport = { width: 390, height: 844 }

/** Builds the app with a tool's own script in it. @param {string} src @param {string} outDir */
export function buildWith(src, outDir) {
  /** @type {import('vite').Plugin} */
  const withScript = {
    name: 'with-script',
    transformIndexHtml: {
      order: 'pre',
      handler: () => [{ tag: 'script', attrs: { type: 'module', src }, injectTo: 'body' }],
    },
  }
  return build({ plugins: [withScript], build: { outDir, minify: false }, logLevel: 'error' })
}

/** Serves the app and starts the browser; answers what ends both. */
export async function openBench(outDir = 'dist', executablePath = findChromium()) {
  const server = await preview({ build: { outDir }, preview: { port: 0 }, logLevel: 'error' })
  baseURL = server.resolvedUrls?.local[0]
  // The browser's one tidying of its memory after loading would fall into a figure by chance.
  const args = ['--js-flags=--no-memory-reducer']
  browser = await chromium.launch({ executablePath, args })
  return () => Promise.all([browser.close(), server.close()])
}

/** A phone that has never seen the app. */
export const openPhone = () => browser.newPage({ baseURL, viewport, isMobile: true, hasTouch: true })

export const closePhones = () => Promise.all(browser.contexts().map(context => context.close()))

/** From now on its CPU is four times slower than this machine's. @param {Page} page */
export async function slowDown(page) {
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
}

/** Answers a call with this data in place of the stand-in. @param {Page} page @param {string} call @param {unknown} data */
export const answer = (page, call, data) =>
  page.route(
    ({ pathname }) => pathname.includes(call),
    route => route.fulfill({ json: { code: 0, msg: '', data } }),
  )

/** Taps what shows this text. @param {Page} page @param {string} text */
export const tap = (page, text) => shown(page, text).click()

/** @param {Page} page @param {string} text */
export const shown = (page, text) => page.getByText(text, { exact: true }).filter({ visible: true }).last()

const hypermarkets = { companyId: 2, companyName: '百汇超市' }
/** Stores by the number of their devices. */
export const storeOf = {
  100: { ...hypermarkets, storeId: 203, storeName: '百汇西郊大卖场' },
  2000: { ...hypermarkets, storeId: 201, storeName: '百汇东门大卖场' },
}

/** Signs in and starts again on the home tab, in the store given. @param {Page} page @param {object} store */
export async function enter(page, store = {}) {
  await page.goto('/')
  await page.getByPlaceholder('请输入用户名').fill('13800000001')
  await page.getByPlaceholder('请输入密码').fill('velarin1')
  await page.getByRole('checkbox').check()
  await tap(page, '登录')
  await shown(page, '首页').waitFor()
  await page.evaluate(store => {
    for (const [key, value] of Object.entries(store))
      localStorage.setItem(`CapacitorStorage.${key}`, JSON.stringify(value))
  }, store)
  await page.reload()
  await shown(page, '首页').waitFor()
}

/** Signs in and shows the cards of the devices tab. @param {Page} page @param {object} [store] */
export async function enterDevices(page, store) {
  await enter(page, store)
  await tap(page, '设备')
  await page.locator('article').first().waitFor()
}

/** Signs in and begins a scene. @param {Page} page @param {object} [store] */
export async function enterNewScene(page, store) {
  await enter(page, store)
  await tap(page, '智能')
  await page.getByRole('button', { name: '添加场景' }).click()
  await shown(page, '第一步 添加触发条件').waitFor()
}
