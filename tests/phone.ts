import { expect, onTestFinished, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import type { Position } from '@/platform/phone/position'
import { browser, type Wifi } from '@/platform/phone/wifi'

/** Gives the open scanner a code. */
export async function scan(code: string) {
  const field = screen.getByPlaceholder('也可以输入码的内容')
  await field.fill(code)
  field.element().closest('form')?.requestSubmit()
  await expect.element(field).not.toBeInTheDocument()
}

/** A picture of noise, which is as hard to make small as a photo. */
export async function photo(width = 40, height = 30, type = 'image/png') {
  const canvas = new OffscreenCanvas(width, height)
  const noise = new Uint8ClampedArray(width * height * 4).map(() => Math.random() * 256)
  canvas.getContext('2d')?.putImageData(new ImageData(noise, width), 0, 0)
  return new File([await canvas.convertToBlob({ type })], 'photo', { type })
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
}

/** Puts the phone at a place; without one, the user refuses to say where it is. */
export function standAt(coords?: Position) {
  vi.spyOn(navigator.geolocation, 'getCurrentPosition').mockImplementation((found, failed) =>
    coords ? found({ coords } as GeolocationPosition) : failed?.({ code: 1 } as GeolocationPositionError),
  )
}

/** Takes camera and microphone away: the phone has none, or the user refuses them. */
export function withoutMedia(why: 'NotFoundError' | 'NotAllowedError') {
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockRejectedValue(new DOMException('', why))
}

/** Connects the phone to another network, or to none. */
export function joinWifi(wifi?: Wifi) {
  const before = browser.wifi
  browser.wifi = wifi
  onTestFinished(() => {
    browser.wifi = before
  })
}

/** Does something while the app is in the background, and comes back to it. */
export async function whileAway(work: () => unknown) {
  const turn = () => document.dispatchEvent(new Event('visibilitychange'))
  const state = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden')
  turn()
  await work()
  state.mockRestore()
  turn()
}
