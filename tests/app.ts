import { closeToast } from 'vant'
import { expect, onTestFinished, vi } from 'vitest'
import { cleanup, render } from 'vitest-browser-vue'
import type { Component } from 'vue'
import App from '@/App.vue'
import { type DeviceRecord, getDeviceByClass, postControlDevice, postDeviceInfo } from '@/api/devices'
import { globalData, productionRoot, settings } from '@/api/environment'
import { openDetail } from '@/devices/detailPage'
import { isKind, type ProductKind } from '@/devices/kinds'
import { type Values, valuesOf } from '@/devices/reader'
import { pageTable } from '@/pageTable'
import { dismissDialogs, openDialogs } from '@/platform/dialogs'
import { back, depth, type Page, usePages } from '@/platform/pageStack'
import { storageWritten, stored } from '@/platform/storage'
import { signIn } from '@/session'
import { startApp } from '@/start'
import { forgetMessages } from './screen'
import { hangUp, quiet, track } from './service'
import '@/style.css'

// As in index.html
document.documentElement.className = 'van-theme-dark'

// A page whose code is still on its way is waited for, too.
for (const page of Object.values<Page>(pageTable)) {
  const { load } = page
  page.load = () => track(load())
}

/** Draws a component as the app would: what the user has been told ends quietly. */
export const draw = (component: Component) =>
  render(component, { global: { config: { errorHandler: error => Promise.reject(error) } } })

/** Leaves nothing of a test for the next one: no page, call, dialogue or message. */
async function closeApp() {
  vi.useRealTimers()
  cleanup()
  // The page of a link would stay.
  back(depth.value)
  await hangUp()
  dismissDialogs()
  closeToast()
  await vi.waitUntil(() => !openDialogs.length, { timeout: 30_000 })
  await storageWritten()
  forgetMessages()
}

/** Starts the app on data of its own, at the sign-in form or with an account signed in. */
export async function openApp(account?: { mobile: string; password: string }) {
  onTestFinished(closeApp)
  localStorage.clear()
  const trial = crypto.randomUUID()
  settings.productionHost = `/stand-in/prod-${trial}`
  settings.developmentHost = `/stand-in/dev-${trial}`
  settings.speechHost = `${settings.productionHost}/speech`
  globalData.baseURL = productionRoot()
  await startApp()
  // The table has come with the test: a page that is tapped is on its way at once, for `quiet` to see.
  usePages(path => pageTable[path])
  // Not before: it would draw the pages that the test before has left.
  draw(App)
  if (account) await signIn(account.mobile, account.password)
  // The sign-in does not wait long for the rights.
  await quiet()
}

/** Who can sign in at the stand-in. */
export const users = {
  manager: { mobile: '13800000001', password: 'velarin1' },
  /** May only look. */
  clerk: { mobile: '13800000002', password: 'velarin2' },
  /** Has a company without a store. */
  withoutStore: { mobile: '13800000003', password: 'velarin3' },
  /** May do next to nothing. */
  newcomer: { mobile: '13800000007', password: 'velarin7' },
  reporter: { mobile: '13800000011', password: 'velarin11' },
  approver: { mobile: '13800000012', password: 'velarin12' },
  allocator: { mobile: '13800000013', password: 'velarin13' },
  /** Of a repair company, like the repairman. */
  dispatcher: { mobile: '13800000014', password: 'velarin14' },
  repairman: { mobile: '13800000015', password: 'velarin15' },
  withoutCompany: { mobile: '13800000004', password: 'velarin4' },
}

/** A device of the current store, online. */
export async function findDevice(kind: ProductKind): Promise<DeviceRecord> {
  const { data } = await getDeviceByClass(-1, stored.storeId)
  const found = data?.devices?.find(device => isKind(device, kind) && device.status === 1)
  if (!found) throw new Error(`no ${kind}`)
  return found
}

/** Opens the page of such a device. */
export async function openDevice(kind: ProductKind) {
  const device = await findDevice(kind)
  openDetail(device)
  return device
}

/** What a device tells now, in its own units. */
export async function toldBy({ iotId }: DeviceRecord) {
  const { data } = await postDeviceInfo({ list: [iotId] }, settings.positionId, stored.storeId)
  return valuesOf(data?.[0]?.propertyVo?.propertyVos)
}

/** Gives a device new values, and waits until it tells them. */
export async function setValues(device: DeviceRecord, param: Values) {
  await postControlDevice({ iotId: device.iotId, param, serviceName: 'APPSet' })
  await expect.poll(() => toldBy(device)).toMatchObject(param)
}
