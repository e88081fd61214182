/*
 * Tests the numbered audio slots of one player, and the voice report that several controllers
 * show. The slot tests go through openPlayer, which leaves the device page open with its audios
 * read, and address a slot by its region. The report is either drawn alone by drawReport, with a
 * live device behind it, or reached through a controller's page. Refusals are placed before or
 * after the first reading, depending on whether the page should know nothing or keep what it knew.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { h } from 'vue'
import VoiceReport from '@/components/devices/audio/VoiceReport.vue'
import { readControlBoardProperties } from '@/devices/controllers/readers'
import type { ProductKind } from '@/devices/kinds'
import { useDevice } from '@/devices/useDevice'
import { draw, findDevice, openApp, openDevice, users } from '../../app'
import { button, press, sees, setAnyway, slide, text } from '../../screen'
import { misbehave, REFUSAL, watchCalls, watchCommands } from '../../service'

/**
 * An exact name is needed, because 语音1 is also the beginning of 语音10.
 */
const slot = (number: number) => screen.getByRole('region', { name: `语音${number}`, exact: true })
const inSlot = (number: number, name: string) => slot(number).getByRole('button', { name })

async function openPlayer(user = users.manager) {
  await openApp(user)
  await openDevice('HuaShuJi3')
  // The text of slot 1 comes with the audios, so waiting for it means that they have been read.
  // Refusals set later in a test then affect the readings that follow.
  await expect.element(slot(1)).toHaveTextContent('欢迎光临')
}

test('a text fills the slot that was tapped; it outlives a failed synthesis and a failed upload', async () => {
  await openPlayer()
  const calls = watchCalls()
  await inSlot(10, '新增音频').click()
  await button('合成').click()
  await sees('请输入需要配音的文字')
  const field = screen.getByPlaceholder('输入需要配音的文字(不得超过50字)')
  // Both & and = have a meaning in queries and forms, so this text arrives whole only if it is
  // sent properly encoded.
  await field.fill('买一送一&order=1')

  await misbehave({ path: '/speech', answer: 'refuse', times: 1 })
  await button('合成').click()
  await sees('合成失败，请重试')
  // Without a finished synthesis there is nothing to upload, so the button must be absent.
  expect(button('上传').elements()).toEqual([])

  await button('合成').click()
  await misbehave({ path: '/bucket', answer: 403, times: 1 })
  await button('上传').click()
  await sees('上传失败')
  // The field now differs from what was spoken. The slot must still get the text of the finished
  // audio, so the upload may not read the field again.
  await field.fill('还没有合成的文字')
  await button('上传').click()
  await expect.element(slot(10)).toHaveTextContent('买一送一&order=1')
  await expect.element(slot(1)).toHaveTextContent('欢迎光临')
  // Index 1 is the second synthesis, since the refused first attempt is recorded too.
  expect(calls('/stream/v1/tts')[1].body).toEqual({
    appkey: 'stand-in',
    token: 'spoken',
    text: '买一送一&order=1',
    format: 'mp3',
    volume: 100,
    pitchRate: 0,
    speechRate: 0,
    voice: 'aimei',
  })
})

test('only an audio of the store can be deleted', async () => {
  await openPlayer()
  // From here on the audios cannot be read again, so the slot has to become empty by the page's
  // own doing.
  await misbehave({ path: '/app/audio/querySausage', answer: 'refuse' })
  await inSlot(4, '更多').click()
  await text('删除音频').click()
  await button('确定').click()
  await expect.element(inSlot(4, '新增音频')).toBeVisible()
  await expect.element(inSlot(4, '播放')).toBeDisabled()
  await inSlot(1, '更多').click()
  // Waits until the menu is open; before that, 删除音频 would be missing for any audio.
  await sees('查看定时')
  expect(button('删除音频').elements()).toEqual([])
})

test('the player takes its commands; a refused switch stays as it was', async () => {
  await openPlayer()
  const commands = watchCommands()
  // One command is refused. The switch must still be on afterwards, and the attempt counts among
  // the recorded commands as EnterpriseCtrl 0.
  await misbehave({ path: '/app/topic', answer: 'refuse', times: 1 })
  await screen.getByRole('switch').click()
  await sees(REFUSAL)
  await expect.element(screen.getByRole('switch')).toBeChecked()
  // Slot 5 is expected to send '3', so the number in the command is not the number of the slot.
  await inSlot(5, '播放').click()
  // The slider's 35 arrives as Volume 80: the value is converted before it is sent.
  slide('音量调节', 35)
  await button('刷新信号').click()
  await button('确定').click()
  await expect
    .poll(commands)
    .toEqual([{ EnterpriseCtrl: 0 }, { SpecifyAudioPlay: '3' }, { Volume: 80 }, { GetRSSI: true }])
})

test('with its audios and its strategy refused for good, a slot is filled and the switch is free', async () => {
  await openApp(users.manager)
  // Set before the page opens, so neither the audios nor the strategy is ever known here.
  for (const path of ['/app/audio/querySausage', '/app/common-strategy'])
    await misbehave({ path, answer: 'refuse' })
  await openDevice('HuaShuJi3')
  await setAnyway()
  await inSlot(6, '新增音频').click()
  await screen.getByPlaceholder('输入需要配音的文字').fill('新店开业')
  await press('合成')
  await press('上传')
  // The new text must show although no reading confirms it, while the menu of the slot stays
  // disabled.
  await expect.element(slot(6)).toHaveTextContent('新店开业')
  await expect.element(inSlot(6, '更多')).toBeDisabled()
  await screen.getByRole('switch').click()
  await expect.element(screen.getByRole('switch')).not.toBeChecked()
})

test('the times of an audio start as they were saved though the audios are not read again', async () => {
  await openPlayer()
  // Used twice: to change the times, and to see what they start with afterwards.
  const openTimes = async () => {
    await inSlot(4, '更多').click()
    await press('定时设置')
  }
  await openTimes()
  // Saturday starts out pressed, so this tap takes it away. After saving, the button must come
  // back as not pressed, although the audios are refused from then on.
  await press('六')
  await misbehave({ path: '/app/audio/querySausage', answer: 'refuse' })
  await press('保存')
  await openTimes()
  await expect.element(button('六')).toHaveAttribute('aria-pressed', 'false')
})

test('who may only look gets no controls', async () => {
  await openPlayer(users.clerk)
  expect(button(/播放|更多|新增音频|刷新信号/).elements()).toEqual([])
  await expect.element(screen.getByRole('switch')).toHaveClass('van-switch--disabled')
})

/**
 * Mounts the report by itself over the whole window. The device is set up inside a small
 * component's setup, where Vue ties watchers and hooks to the component's life, and the returned
 * function redraws the report when the device changes. It returns once the first audio shows.
 */
async function drawReport(kind: ProductKind, props: { step?: 3; threeTexts?: true }) {
  await openApp(users.manager)
  const item = await findDevice(kind)
  draw({
    setup() {
      const { device, send } = useDevice(item, readControlBoardProperties)
      return () => h(VoiceReport, { device, send, ...props, style: 'position: fixed; inset: 0' })
    },
  })
  await sees('欢迎光临')
}

// With a step of 3 the loudest button sends 9, and without a step it sends 90. The button lit at
// first shows that the stored volume is read on the same scale.
test.each([
  ['mainboardLora4G', { step: 3 }, '中', 9],
  ['SuperKongZhiPelmora', {}, '小', 90],
] as const)('%s has its own steps of volume', async (kind, props, lit, Volume) => {
  await drawReport(kind, props)
  const commands = watchCommands()
  await expect.element(button(lit)).toHaveAttribute('aria-pressed', 'true')
  await button('大').click()
  await expect.element(button('大')).toHaveAttribute('aria-pressed', 'true')
  expect(commands()).toEqual([{ Volume }])
})

// The report already holds three texts, so the tap must bring the message instead of a way to add
// one.
test('a gateway takes no fourth audio', async () => {
  await drawReport('SuperGsteWayTen', { threeTexts: true })
  await button('添加音频').click()
  await sees('最多添加三条音频')
})

test('a refused list of announcements is added to at once', async () => {
  await openApp(users.manager)
  // The list is refused before it was ever read, yet adding must work without a question, and the
  // new audio must show in the report.
  await misbehave({ path: '/app/audio/querySausage', answer: 'refuse' })
  await openDevice('mainboardLora4G')
  await press('添加音频')
  await press('企业曲库')
  await screen.getByRole('checkbox', { name: '会员日' }).click()
  await press('下发到当前设备')
  await expect.element(screen.getByRole('region', { name: '语音播报' })).toHaveTextContent('会员日')
})
