/*
 * Checks the way of audio and pictures from the phone through the bucket to the callback that
 * reports them, and the form field that holds photos. `openField` draws that field in the app's
 * environment and hands out its state, and `add` picks files into it. Numbered keys tell the
 * uploads apart: a repeated upload asks for a new key, so the number in an address shows which
 * attempt it came from.
 */
import { expect, test } from 'vitest'
import { render } from 'vitest-browser-vue'
import { h } from 'vue'
import { bucket } from '@/api/environment'
import { randomText, uploadAudio, uploadPictures } from '@/api/upload'
import PhotoField from '@/components/photos/PhotoField.vue'
import { type Photos, usePhotos } from '@/components/photos/usePhotos'
import { stored } from '@/platform/storage'
import { openApp, users } from '../app'
import { photo, willPick } from '../phone'
import { answer as answerQuestion, button, press, sees, told } from '../screen'
import { misbehave, REFUSAL, watchCalls } from '../service'

const key = () => `image/trial/${randomText()}.jpg`

/**
 * Without a `key` among the options, the photos are kept as text instead of being uploaded.
 */
async function openField(options: Parameters<typeof usePhotos>[0]) {
  await openApp(users.manager)
  let photos!: Photos
  render({
    setup() {
      // Runs inside `setup`, as a composable needs a component. Rendering is synchronous, so
      // `photos` is set before it is returned.
      photos = usePhotos(options)
      return () => h(PhotoField, { photos, style: 'position: fixed; inset: 0 0 auto' })
    },
  })
  return photos
}

async function add(photos: number | File[]) {
  // The files are laid ready first, because the tap asks for them at once.
  await willPick(photos)
  await button('添加图片').click()
}

test('audio arrives with its digest, and its text can add no pair to the callback', async () => {
  await openApp(users.manager)
  const calls = watchCalls()
  const audio = { key: 'music/trial/1', iotId: 'a1', desc: '全场 9折&order=1+5%', filePath: '/a.mp3' }
  await uploadAudio(new Blob(['abc']), { ...audio, order: 4 })
  await uploadAudio(new Blob(['abc']), { ...audio, bare: true })

  const { aliHost } = bucket()
  // Only the signs that could break the pairs are escaped in `desc`: & = + % become %26 %3D %2B
  // %25, while spaces and Chinese stay as they are.
  const bare = `filename=music/trial/1&bucket=corvane-pro-oss&host=${aliHost}&iotId=a1&phone=13800000001&storeId=${stored.storeId}&desc=全场 9折%26order%3D1%2B5%25&type=music&filePath=/a.mp3`
  // The digest is the MD5 of `abc` in capitals, and the size is its 3 bytes. With `bare`, the
  // digest, size and order are left out.
  expect(calls('/callback').map(({ body }) => body)).toEqual([
    `${bare}&md5=900150983CD24FB0D6963F7D28E17F72&musicSize=3&order=4`,
    bare,
  ])
  expect(await (await fetch(aliHost + audio.key)).text()).toBe('abc')
})

test('a picture is reported with its own pairs', async () => {
  await openApp(users.manager)
  const calls = watchCalls()
  await uploadPictures([await photo()], () => 'image/trial/1', { iotId: 'a&b' })
  expect(calls('/callback')[0].body.callbackBody).toBe(
    `zzz=''&filename=image/trial/1&host=${bucket().aliHost}&iotId=a%26b&type=img`,
  )
  await sees('上传成功')
})

// Even a 200 from the bucket can be a failure here.
test.each([
  ['/app/oss/getOssCredential', 'refuse', REFUSAL],
  ['/bucket', 403, '上传失败'],
  ['/bucket', 200, '上传失败'],
  ['/app/oss/callback', 'refuse', '上传失败'],
] as const)('an upload fails aloud when %s answers %s', async (path, answer, text) => {
  await openApp(users.manager)
  await misbehave({ path, answer })
  // Not awaited yet: it ends only after the question about a new attempt has been answered below.
  const uploading = uploadPictures([await photo()], key, {})
  await sees(text)
  await answerQuestion('取消')
  await uploading
})

test('a picture that fails keeps no other back, and is offered again', async () => {
  await openApp(users.manager)
  const calls = watchCalls()
  await misbehave({ path: '/bucket', answer: 403, times: 1 })
  let uploads = 0
  const uploading = uploadPictures([await photo(), await photo()], () => `image/trial/${++uploads}`, {})
  await told('有图片上传失败，是否重新上传?')
  await uploading
  const reports = calls('/callback').map(({ body }) => body.callbackBody)
  // Key 1 fails, key 2 arrives, and the new attempt takes key 3. The closing & keeps `trial/2`
  // from matching a longer number.
  expect(reports).toEqual([expect.stringContaining('trial/2&'), expect.stringContaining('trial/3&')])
})

test('a form waits for its photos, refuses a failed one, and each keeps its place and address', async () => {
  let uploads = 0
  const photos = await openField({ limit: 3, key: () => `image/trial/${++uploads}` })
  const names = async () => (await photos.ready())?.map(address => address.split('/').at(-1))
  await misbehave({ path: '/bucket', answer: 403, times: 1 })
  await add(3)
  await expect.element(button('图片3')).toBeVisible()
  await expect.element(button('添加图片')).not.toBeInTheDocument()
  // One failed photo is enough for `ready` to give nothing, not even the two addresses that exist.
  // It also shows a message, which is closed next.
  expect(await names()).toBeUndefined()
  await button('确定').click()

  await button('重新上传').click()
  // The new attempt has key 4 and takes the first place again, not the end.
  expect(await names()).toEqual(['4', '2', '3'])

  await button('删除图片2').click()
  await press('确定')
  await expect.poll(names).toEqual(['4', '3'])

  // Two photos are held and two more are picked for a limit of 3. The preview below still counts
  // 2, so none of the new ones was taken.
  await add(2)
  await sees('最多3张图片')
  await press('确定')
  await button('图片2').click()
  await sees('2 / 2')
})

test('photos that travel as text are small JPEGs, and what is no picture is refused', async () => {
  const photos = await openField({ limit: 12 })
  await add([new File(['no'], 'broken.png')])
  await sees('无法读取图片')
  await add([await photo(1200, 900)])
  await expect.element(button('图片1')).toBeVisible()
  const [text] = (await photos.ready()) ?? []
  // Base64 of a JPEG starts with these characters. The first entry is the good photo, so the
  // broken file has left none.
  expect(text).toMatch(/^\/9j\//)
  // Four characters carry three bytes, so this allows about 90,000 bytes.
  expect(text.length).toBeLessThanOrEqual(120_000)
})
