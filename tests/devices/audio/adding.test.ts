/*
 * Drives the pages that add audio to a device, in the browser and against a service whose answers
 * a test can spoil. The helper open starts the app for a user, opens one page for a kind of device
 * and hands back a reader. A test then acts on the page as a finger would and polls that reader
 * until the new song turns up. The recording tests share a simulated long press, and the final
 * test runs over the three pages with the clerk's account.
 */
import { expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { getCloudMusicList } from '@/api/devices/audio'
import type { ProductKind } from '@/devices/kinds'
import { back, openPage } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { signIn } from '@/session'
import { findDevice, openApp, users } from '../../app'
import { withoutMedia } from '../../phone'
import { button, sees } from '../../screen'
import { misbehave } from '../../service'

type Page = 'textSynthesisInfo' | 'recordingSynthesisInfo' | 'companyMusicQukuList'

/** Gives back what tells the songs that the device has got since. */
async function open(page: Page, kind: ProductKind, user = users.manager) {
  await openApp(user)
  const item = await findDevice(kind)
  openPage(`pages/devicesPagesGroup/deviceInfo/musicPage/${page}`, { item })
  // The first three entries are those the device starts with. The list stays empty until a fourth
  // arrives, and also when the answer carries no data.
  return async () => (await getCloudMusicList(stored.storeId, item.iotId)).data?.slice(3) ?? []
}

/**
 * Sends a bare pointer event, because the press and the release have to happen at different times;
 * a plain click does both at once.
 */
const finger = (type: string) => button('录音').element().dispatchEvent(new PointerEvent(type))

async function record() {
  finger('pointerdown')
  // Holds on until the counter has passed a full second, since a shorter press ends in 录音时间太短 and
  // leaves nothing to use.
  await sees(/00:00:0[1-9]/)
  finger('pointerup')
}

test('a recording reaches the player as an MP3, also after a failed upload', async () => {
  const added = await open('recordingSynthesisInfo', 'smartAudio4GOC')
  await button('录音').click()
  await sees('录音时间太短')
  await record()
  // Just one upload gets the 403, so the second tap on 使用 must succeed with the same recording,
  // without a new press.
  await misbehave({ path: '/bucket', answer: 403, times: 1 })
  await button('使用').first().click()
  await sees('上传失败')
  await button('使用').first().click()
  await expect
    .poll(added)
    .toMatchObject([{ name: '本地音频', url: expect.stringContaining('music/smart_box/') }])

  const [{ url }] = await added()
  // Shifting the third byte right by two drops its padding and private bits. Of the six bits left,
  // 1011 is the bit rate and 00 the sampling rate.
  const header = new DataView(await (await fetch(`${url}`)).arrayBuffer())
  // MPEG-1 layer III; 192 kbit/s at 44,100 Hz; mono
  expect([header.getUint16(0), header.getUint8(2) >> 2, header.getUint8(3) >> 6]).toEqual([
    0xfffb, 0b101100, 3,
  ])
})

test('recordings are shown only to the user who made them', async () => {
  await open('recordingSynthesisInfo', 'smartAudio4GOC')
  await sees('按住录音，最长60秒')
  await record()
  await sees(/^录音 \d/)
  const item = await findDevice('smartAudio4GOC')
  // The clerk comes first, while the manager's recording exists. The manager's turn afterwards
  // shows that it was hidden and not deleted.
  for (const [{ mobile, password }, shown] of [
    [users.clerk, '暂无录音'],
    [users.manager, /^录音 \d/],
  ] as const) {
    back()
    await signIn(mobile, password)
    openPage('pages/devicesPagesGroup/deviceInfo/musicPage/recordingSynthesisInfo', { item })
    await sees(shown)
  }
})

test('a refused microphone is named', async () => {
  // Has to come before the page opens, because the message is expected without a press on the
  // button.
  withoutMedia('NotAllowedError')
  await open('recordingSynthesisInfo', 'smartAudio4GOC')
  await sees('需要录音权限，请打开权限')
})

test("the company's songs are tried, ticked and sent; the sound ends with the page", async () => {
  // The spy lets the real play run and notes the element it was called on, which gives the test a
  // hold on the player.
  const played = vi.spyOn(HTMLMediaElement.prototype, 'play')

  const added = await open('companyMusicQukuList', 'mainboardLora4G')
  const all = screen.getByRole('checkbox', { name: '全选' })
  await sees('请保管好您的随身物品')
  await all.click()
  // Taking one song out of a full selection must also clear 全选, and leaves the two songs expected
  // on the device below.
  await screen.getByRole('checkbox', { name: '请保管好您的随身物品' }).click()
  await expect.element(all).not.toBeChecked()

  await button('播放').first().click()
  const player = played.mock.contexts[0] as HTMLMediaElement
  await expect.poll(() => player.currentTime).toBeGreaterThan(0)
  await button('下发到当前设备').click()
  await expect.poll(added).toMatchObject([{ name: '会员日：全场八八折' }, { name: '感谢惠顾，欢迎再次光临' }])
  await expect.poll(() => player.getAttribute('src')).toBeNull()
})

test.each([
  ['textSynthesisInfo', '合成'],
  ['recordingSynthesisInfo', '录音'],
  ['companyMusicQukuList', '下发到当前设备'],
] as const)('%s needs the right to control', async (page, control) => {
  await open(page, 'smartAudio4GOC', users.clerk)
  await expect.element(button(control)).toBeDisabled()
})
