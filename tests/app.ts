import { expect, onTestFinished, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { render } from 'vitest-browser-vue'
import type { Component } from 'vue'
import App from '@/App.vue'
import { type DeviceRecord, getDeviceByClass, postControlDevice, postDeviceInfo } from '@/api/devices'
import { globalData, productionRoot, settings } from '@/api/environment'
import { openDetail } from '@/devices/detailPage'
import { isKind, type ProductKind } from '@/devices/kinds'
import { type Values, valuesOf } from '@/devices/reader'
import type { Position } from '@/platform/phone/position'
import { browser, type Wifi } from '@/platform/phone/wifi'
import { stored } from '@/platform/storage'
import { signIn } from '@/session'
import { startApp } from '@/start'
import type { Fault } from '../service/faults'
import '@/style.css'

/** Draws a component as the app would: what the user has been told ends quietly. */
export const draw = (component: Component) =>
  render(component, { global: { config: { errorHandler: error => Promise.reject(error) } } })

/** Starts the app on data of its own, at the sign-in form or with an account signed in. */
export async function openApp(account?: { mobile: string; password: string }) {
  localStorage.clear()
  const trial = crypto.randomUUID()
  settings.productionHost = `/stand-in/prod-${trial}`
  settings.developmentHost = `/stand-in/dev-${trial}`
  settings.speechHost = `${settings.productionHost}/speech`
  globalData.baseURL = productionRoot()
  await startApp()
  // Not before: it would draw the pages that the test before has left.
  draw(App)
  if (account) await signIn(account.mobile, account.password)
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

/** Lets the service answer badly: `path` is how the calls begin. */
export const misbehave = ({ path = '', ...fault }: Partial<Fault> & Pick<Fault, 'answer'>) =>
  fetch(`${settings.productionHost}/faults`, { method: 'POST', body: JSON.stringify({ path, ...fault }) })

/** The calls from now on whose address holds a text. */
export function watchCalls() {
  const fetched = vi.spyOn(window, 'fetch')
  onTestFinished(() => fetched.mockRestore())
  return (part: string) =>
    fetched.mock.calls
      .filter(([url]) => `${url}`.includes(part))
      .map(([url, { body, headers } = {}]) => ({
        url: `${url}`,
        token: new Headers(headers).get('token'),
        body: typeof body === 'string' ? JSON.parse(body) : body,
      }))
}

export const button = (name: string | RegExp) => screen.getByRole('button', { name, exact: true })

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

const text = (words: string) => screen.getByText(words, { exact: true }).last()

export const sees = (words: string, timeout?: number) =>
  expect.element(text(words), { timeout }).toBeVisible()

/** Confirms the dialogue that says this, and waits until it has gone. */
export async function answer(question: string) {
  await sees(question)
  await button('确定').last().click()
  await expect.element(text(question)).not.toBeInTheDocument()
}

/** Gives the open scanner a code. */
export async function scan(code: string) {
  const field = screen.getByPlaceholder('也可以输入码的内容')
  await field.fill(code)
  field.element().closest('form')?.requestSubmit()
  await expect.element(field).not.toBeInTheDocument()
}

/** A picture of noise, which is as hard to make small as a photo. */
export async function photo(width = 40, height = 30) {
  const canvas = new OffscreenCanvas(width, height)
  const noise = new Uint8ClampedArray(width * height * 4).map(() => Math.random() * 256)
  canvas.getContext('2d')?.putImageData(new ImageData(noise, width), 0, 0)
  return new File([await canvas.convertToBlob()], 'photo.png', { type: 'image/png' })
}

/** Says what the user picks when the album opens next: these files, or so many photos. */
export async function willPick(photos: number | File[] = 1) {
  const files =
    typeof photos === 'number' ? await Promise.all(Array.from({ length: photos }, () => photo())) : photos
  const picked = new DataTransfer()
  for (const file of files) picked.items.add(file)
  const click = vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (
    this: HTMLInputElement,
  ) {
    click.mockRestore()
    this.files = picked.files
    this.dispatchEvent(new Event('change'))
  })
  onTestFinished(() => click.mockRestore())
}

/** Puts the phone at a place; without one, the user refuses to say where it is. */
export function standAt(coords?: Position) {
  const asked = vi
    .spyOn(navigator.geolocation, 'getCurrentPosition')
    .mockImplementation((found, failed) =>
      coords ? found({ coords } as GeolocationPosition) : failed?.({ code: 1 } as GeolocationPositionError),
    )
  onTestFinished(() => asked.mockRestore())
}

/** Takes camera and microphone away: the phone has none, or the user refuses them. */
export function withoutMedia(why: 'NotFoundError' | 'NotAllowedError') {
  const asked = vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockRejectedValue(new DOMException('', why))
  onTestFinished(() => asked.mockRestore())
}

/** Connects the phone to another network, or to none. */
export function joinWifi(wifi?: Wifi) {
  const before = browser.wifi
  browser.wifi = wifi
  onTestFinished(() => {
    browser.wifi = before
  })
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

/** Swipes the row with this text to the left and taps what appears. */
export async function swipeAway(text: string) {
  const shown = screen.getByRole('main').last().getByText(text, { exact: true })
  await expect.element(shown).toBeVisible()
  const target = shown.element()
  for (const [type, clientX] of Object.entries({ touchstart: 200, touchmove: 100, touchend: 100 })) {
    const touches = [new Touch({ identifier: 0, target, clientX })]
    target.dispatchEvent(new TouchEvent(type, { touches, bubbles: true, cancelable: true }))
  }
  await screen
    .elementLocator(target.closest('.van-swipe-cell') ?? target)
    .getByText('删除')
    .click()
}

/** Drags the thumb of the slider with this label by so many per cent of its track. */
export function slide(label: string, by: number) {
  const target = screen.getByTitle(label).element()
  const width = target.closest('.van-slider')?.clientWidth ?? 0
  for (const [type, share] of Object.entries({ touchstart: 0, touchmove: by / 100, touchend: by / 100 })) {
    const touches = [new Touch({ identifier: 0, target, clientX: (1 + share) * width })]
    target.dispatchEvent(new TouchEvent(type, { touches, bubbles: true, cancelable: true }))
  }
}

/** From now on: the bodies of the requests whose address holds a text. */
export function watchRequests() {
  const sent = vi.spyOn(window, 'fetch')
  onTestFinished(() => sent.mockRestore())
  const bodies = (part: string) =>
    sent.mock.calls.filter(([url]) => `${url}`.includes(part)).map(([, init]) => `${init?.body}`)
  return { bodies, commands: () => bodies('/app/topic').map(body => JSON.parse(body).param) }
}
