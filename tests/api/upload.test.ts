import { expect, onTestFinished, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { render } from 'vitest-browser-vue'
import { h } from 'vue'
import { bucket } from '@/api/environment'
import { randomText, uploadAudio, uploadPictures } from '@/api/upload'
import PhotoField from '@/components/photos/PhotoField.vue'
import { type Photos, usePhotos } from '@/components/photos/usePhotos'
import { stored } from '@/platform/storage'
import { button, misbehave, openApp, photo, users, willPick } from '../app'

const key = () => `image/trial/${randomText()}.jpg`

/** The bodies of the callbacks that are sent from now on. */
function callbacks() {
  const sent = vi.spyOn(window, 'fetch')
  onTestFinished(() => sent.mockRestore())
  return () =>
    sent.mock.calls.filter(([url]) => `${url}`.endsWith('/callback')).map(([, init]) => `${init?.body}`)
}

async function openField(options: Parameters<typeof usePhotos>[0]) {
  await openApp(users.manager)
  let photos!: Photos
  render({
    setup() {
      photos = usePhotos(options)
      return () => h(PhotoField, { photos, style: 'position: fixed; inset: 0 0 auto' })
    },
  })
  return photos
}

async function add(photos: number | File[]) {
  await willPick(photos)
  await button('添加图片').click()
}

test('audio arrives with its digest, and its text can add no pair to the callback', async () => {
  await openApp(users.manager)
  const sent = callbacks()
  const audio = { key: 'music/trial/1', iotId: 'a1', desc: '全场 9折&order=1+5%', filePath: '/a.mp3' }
  await uploadAudio(new Blob(['abc']), { ...audio, order: 4 })
  await uploadAudio(new Blob(['abc']), { ...audio, bare: true })

  const { aliHost } = bucket()
  const bare = `filename=music/trial/1&bucket=corvane-pro-oss&host=${aliHost}&iotId=a1&phone=13800000001&storeId=${stored.storeId}&desc=全场 9折%26order%3D1%2B5%25&type=music&filePath=/a.mp3`
  expect(sent()).toEqual([`${bare}&md5=900150983CD24FB0D6963F7D28E17F72&musicSize=3&order=4`, bare])
  expect(await (await fetch(aliHost + audio.key)).text()).toBe('abc')
})

test('a picture is reported with its own pairs', async () => {
  await openApp(users.manager)
  const sent = callbacks()
  await uploadPictures([await photo()], () => 'image/trial/1', { iotId: 'a&b' })
  expect(JSON.parse(sent()[0]).callbackBody).toBe(
    `zzz=''&filename=image/trial/1&host=${bucket().aliHost}&iotId=a%26b&type=img`,
  )
  await expect.element(screen.getByText('上传成功')).toBeVisible()
})

test.each([
  ['/app/oss/getOssCredential', 'refuse', '服务暂不可用'],
  ['/bucket', 403, '上传失败'],
  ['/bucket', 200, '上传失败'],
  ['/app/oss/callback', 'refuse', '上传失败'],
] as const)('an upload fails aloud when %s answers %s', async (path, answer, text) => {
  await openApp(users.manager)
  await misbehave({ path, answer })
  await expect(uploadPictures([await photo()], key, {})).rejects.toThrow()
  await expect.element(screen.getByText(text)).toBeVisible()
})

test('a form waits for its photos, refuses a failed one, and each keeps its place and address', async () => {
  let uploads = 0
  const photos = await openField({ limit: 3, key: () => `image/trial/${++uploads}` })
  const names = async () => (await photos.ready())?.map(address => address.split('/').at(-1))
  await misbehave({ path: '/bucket', answer: 403, times: 1 })
  await add(3)
  await expect.element(button('图片3')).toBeVisible()
  await expect.element(button('添加图片')).not.toBeInTheDocument()
  expect(await names()).toBeUndefined()
  await button('确定').click()

  await button('重新上传').click()
  expect(await names()).toEqual(['4', '2', '3'])

  await button('删除图片2').click()
  await button('确定').last().click()
  await expect.poll(names).toEqual(['4', '3'])

  await add(2)
  await expect.element(screen.getByText('最多3张图片')).toBeVisible()
  await button('确定').last().click()
  await button('图片2').click()
  await expect.element(screen.getByText('2 / 2')).toBeVisible()
})

test('photos that travel as text are small JPEGs, and what is no picture is refused', async () => {
  const photos = await openField({ limit: 12 })
  await add([new File(['no'], 'broken.png')])
  await expect.element(screen.getByText('无法读取图片')).toBeVisible()
  await add([await photo(1200, 900)])
  await expect.element(button('图片1')).toBeVisible()
  const [text] = (await photos.ready()) ?? []
  expect(text).toMatch(/^\/9j\//)
  expect(text.length).toBeLessThanOrEqual(120_000)
})
