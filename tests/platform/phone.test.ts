/*
 * Checks what the app takes from the device and gives back to it: camera, photos, position, Wi-Fi,
 * saved files and shared pictures. Where a test needs a certain device, it sets this up with a spy
 * or a helper before the call that uses it. A call that waits for the user is started without
 * `await`, then the screen is worked, and only then is its promise read; awaiting it at once would
 * hang.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { upload } from '@/api/upload'
import { asking, tell } from '@/platform/dialogs'
import { goBack } from '@/platform/pageStack'
import { savedFiles } from '@/platform/phone/files'
import { pickPhotos } from '@/platform/phone/photos'
import { getPosition } from '@/platform/phone/position'
import { scanCode } from '@/platform/phone/scanner'
import { sharePicture } from '@/platform/phone/share'
import { connectedWifi } from '@/platform/phone/wifi'
import { openApp, users } from '../app'
import { joinWifi, photo, scan, standAt, willPick, withoutMedia } from '../phone'
import { button, sees } from '../screen'

/** The bars of the EAN-8 code 96385074. */
const BARS = '1010001011010111101111010110111010101001110111001010001001011100101'

test('the scanner reads a bar code from the camera, and switches it off', async () => {
  await openApp()
  const canvas = document.createElement('canvas')
  const pen = canvas.getContext('2d') as CanvasRenderingContext2D
  const camera = canvas.captureStream()
  // A canvas stream yields a new frame only when the canvas is painted, so the picture is drawn
  // again every 50 ms for as long as the scanner looks.
  const film = setInterval(() => {
    pen.fillStyle = '#fff'
    pen.fillRect(0, 0, 300, 150)
    pen.fillStyle = '#000'
    // Each of the 67 bars is 3 px wide. The last one starts at 50 + 3 * 66 = 248 and ends at 251,
    // which leaves a white margin on both sides of the 300 px canvas.
    for (const [i, bar] of [...BARS].entries()) if (bar === '1') pen.fillRect(50 + 3 * i, 20, 3, 110)
  }, 50)
  onTestFinished(() => clearInterval(film))
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockResolvedValueOnce(camera)
  expect(await scanCode()).toBe('96385074')
  // A stream is active until its last track is stopped.
  expect(camera.active).toBe(false)
})

test('without a camera a code is typed, and going back leaves only the scanner', async () => {
  withoutMedia('NotFoundError')
  await openApp()
  const typed = scanCode()
  await scan('pk=a1&dn=b2')
  expect(await typed).toBe('pk=a1&dn=b2')

  // This message lies below the scanner. The first way back must take only the scanner, the second
  // one the message.
  tell('还在')
  const left = scanCode()
  await sees(/相机/)
  goBack()
  expect(await left).toBeUndefined()
  expect(asking.value).toHaveLength(1)
  goBack()
  await expect.element(screen.getByText('还在')).not.toBeInTheDocument()
})

test('a photo that is neither JPEG nor PNG becomes a JPEG of the same size', async () => {
  await openApp()
  const picked = await Promise.all(['jpeg', 'png', 'webp'].map(type => photo(2400, 30, `image/${type}`)))
  await willPick(picked)
  const [jpeg, png, other] = await pickPhotos({ most: 3 })
  // The very same object comes back: a JPEG or PNG is passed on without being encoded again.
  expect(jpeg).toBe(picked[0])
  expect(png).toBe(picked[1])
  expect(other.type).toBe('image/jpeg')
  // The type is only a label, so the result is decoded to see that it is a picture and was not
  // scaled down.
  expect(await createImageBitmap(other)).toMatchObject({ width: 2400, height: 30 })
})

test('position and Wi-Fi are given, or the user is told why not', async () => {
  await openApp()
  standAt({ latitude: 31.2, longitude: 121.5 })
  expect(await getPosition()).toEqual({ latitude: 31.2, longitude: 121.5 })

  standAt()
  const refused = getPosition()
  await sees(/请设置允许定位权限/)
  await button('确定').click()
  expect(await refused).toBeUndefined()

  joinWifi()
  expect(await connectedWifi()).toBeUndefined()
  await sees('请打开WIFI')
})

test('a saved file is listed, read byte for byte, and removed', async () => {
  // The random owner has no files yet, so the first list is empty in every run.
  const files = savedFiles(crypto.randomUUID(), 'audio/mpeg')
  // 255 and a lone 128 are not valid UTF-8, so a detour through text would change them.
  const bytes = new Uint8Array([0, 255, 128, 10])
  expect(await files.list()).toEqual([])
  const filePath = await files.save('a.mp3', new Blob([bytes]))
  expect(await files.list()).toMatchObject([{ name: 'a.mp3', filePath, size: 4 }])
  expect(new Uint8Array(await (await files.read('a.mp3')).arrayBuffer())).toEqual(bytes)
  await files.remove('a.mp3')
  expect(await files.list()).toEqual([])
})

test('a browser downloads a shared picture, or says that it is gone', async () => {
  await openApp(users.manager)
  // Keeps the browser from downloading, while the spy still records the link that was clicked.
  const click = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValueOnce()
  const address = await upload('image/code.png', new Blob(['abc']))
  await sharePicture(address, 'code.png')
  // `YWJj` is "abc" in Base64, so the link carries the content of the picture itself.
  expect(click.mock.contexts).toMatchObject([{ download: 'code.png', href: expect.stringMatching(/,YWJj$/) }])
  await sharePicture(`${address}.gone`, 'code.png')
  await sees('无法分享图片')
})
