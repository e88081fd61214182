/*
 * Drives the editors behind a device's settings in a browser: pictures, firmware, store, SIM,
 * remark, purifier activation and unique name. Most tests open an editor on a device of a given
 * kind, act as a manager would, then look at the recorded calls or read the device again from the
 * service. Failures are arranged beforehand, so that a refused or unfinished request meets the
 * page at a known moment.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { getDevicePro } from '@/api/devices'
import { updateDeviceDes } from '@/api/devices/names'
import { updateSIM } from '@/api/devices/network'
import type { ServiceReply } from '@/api/request'
import { isOverdue, percentOf, type Upgrade } from '@/devices/firmware'
import type { ProductKind } from '@/devices/kinds'
import { type Editor, edit } from '@/devices/settings/editors'
import { today } from '@/platform/dates'
import { back, openPage, tabOf } from '@/platform/pageStack'
import { findDevice, openApp, users } from '../app'
import { willPick } from '../phone'
import { button, sees, tap, text, told, top } from '../screen'
import { holdBack, misbehave, REFUSAL, watchCalls } from '../service'

beforeEach(() => openApp(users.manager))

/** What is saved `before` is still unknown to the page that opens the editor. */
async function openEditor(
  editor: Editor,
  kind: ProductKind,
  before?: (iotId: string) => Promise<ServiceReply>,
) {
  // The record is fetched before `before` runs and handed on as it was, so an editor that shows
  // the saved values must have read them itself.
  const device = await findDevice(kind)
  await before?.(device.iotId)
  edit(editor)(device)
  return device
}

test('a picture is uploaded, remarked and deleted; a failed upload says so', async () => {
  await openEditor('image', 'energy')
  // Only the first upload fails. The question that follows leads to a second attempt, which is why
  // the picture is there without being picked again.
  await misbehave({ path: '/bucket', answer: 403, times: 1 })
  await willPick()
  await tap('添加备注图片')
  await told('有图片上传失败，是否重新上传?')
  await expect.element(button('图片1')).toBeVisible()
  await text('编辑').click()
  // Both & and % have a meaning inside a URL, so the remark must come back with neither lost nor
  // decoded.
  await screen.getByPlaceholder('请输入图片备注').fill('电箱 & 100%')
  await button('确定').click()
  await sees('电箱 & 100%')
  await button('删除图片1').click()
  await told('确定删除图片?')
  await sees('暂无图片')
})

test('a switch of firmware is asked for, starts once, and reaches the log', async () => {
  const calls = watchCalls()
  const { iotId } = await openEditor('OTA', 'DianBiao4G')
  // Pressing without a chosen version only asks for one. The list of calls at the end would show a
  // second entry if this press had started anything.
  await button('切换到选中版本').click()
  await sees('请先选择固件')
  await text('固件版本：V2.4.0').click()
  await button('切换到选中版本').click()
  // The job status is held before the question is answered; otherwise the switch could finish
  // before its percentage is seen and the page is left.
  const progress = holdBack('/ota/job-status')
  await told('确定将固件切换到V2.4.0?')
  await expect.element(screen.getByRole('status')).toHaveTextContent(/^\d\d?%$/)
  // Leaving the progress page does not end the switch. The button then leads back to the running
  // one instead of starting another.
  back()
  await button('版本切换中，查看进度').click()
  await progress.release()
  await sees('当前固件版本从V2.3.1升级为：V2.4.0')
  await button('好的').click()
  await text('版本变更记录').click()
  await sees('调试')
  expect(calls('/ota/upgrade').map(({ body }) => body)).toEqual([
    { iotId, currentVersion: 'V2.3.1', destVersion: 'V2.4.0', firmwareId: '1', label: 1 },
  ])
})

test('a switch that fails says so, and another may start', async () => {
  await openEditor('OTA', 'DianBiao4G')
  // The outcome depends on the version picked: this one ends in a failure, while `V2.4.0-rc2`
  // below never ends.
  await text('固件版本：V2.4.0-rc1').click()
  await button('切换到选中版本').click()
  await told('确定将固件切换到V2.4.0-rc1?')

  await told('升级失败')
  await expect.element(button('切换到选中版本')).toBeVisible()
})

test('a switch that never ends is given up after five minutes, and another may start', async () => {
  await openEditor('OTA', 'DianBiao4G')
  await text('固件版本：V2.4.0-rc2').click()
  await button('切换到选中版本').click()
  await told('确定将固件切换到V2.4.0-rc2?')
  await expect.element(screen.getByRole('status')).toHaveTextContent(/^\d\d?%$/)
  // The real clock is kept first, as the replacement calls it and would otherwise call itself
  // without end.
  const now = Date.now
  // The clock jumps 301 seconds, just past the five minutes, and only after a percentage was seen,
  // so the start was still recorded in real time.
  vi.spyOn(Date, 'now').mockImplementation(() => now() + 301_000)
  await sees('99%')
  await sees(/可能已经失败/)
  back()
  await expect.element(button('切换到选中版本')).toBeVisible()
})

test.each([
  [5, 6, false],
  [80, 96, false],
  [85, 99, false],
  [600, 99, true],
])('after %i s an unfinished switch stands at %i per cent', (seconds, percent, overdue) => {
  // With a start of 0, the second argument is simply the time elapsed. The cases fit 1.2 per cent
  // a second with a ceiling of 99: 5 s gives 6, 80 s gives 96, and 85 s would give 102 but stays
  // at 99.
  const upgrade = { started: 0 } as Upgrade
  expect([percentOf(upgrade, seconds * 1000), isOverdue(upgrade, seconds * 1000)]).toEqual([percent, overdue])
})

test('a move needs neither another store nor its classes', async () => {
  const calls = watchCalls()
  await misbehave({ path: '/app/classification/getClassification', answer: 'refuse', times: 1 })
  await openEditor('store', 'energy')
  await told(REFUSAL)
  await button('下一步').click()
  await expect.poll(() => tabOf.value).toBe('pages/deviceList/deviceList')
  // As the classes could not be read, the move goes out with an empty class instead of being
  // blocked.
  expect(calls('/replace-device-store')).toMatchObject([{ body: { classificationId: '' } }])
})

test('an expired SIM package takes a new start', async () => {
  const { iotId } = await openEditor('SIM', 'DianBiao4G', id => updateSIM('144', id, '', '2020-01-01', 360))
  await expect.element(top()).toHaveTextContent(/剩余流量:\s*214.6M\s*当月用量:\s*11.3M/)
  await text('套餐开始时间:').click()
  // The picker is confirmed without being turned, so it must already stand on today and not on the
  // expired start from 2020.
  await button('确定').click()
  await button('保存').click()
  await told('保存成功')
  expect((await getDevicePro(iotId)).data?.simActivationTime).toBe(today())
})

test('SIM number and volume are kept without a start, also through a refusal', async () => {
  const { iotId } = await openEditor('SIM', 'DianBiao4G', id => updateSIM('null', id, '', '', 360))
  await screen.getByPlaceholder('请输入SIM卡号').fill('1440012')
  await screen.getByRole('textbox').last().fill('500')
  // One refusal, then success: the second press of 保存 sends what was typed, which the refusal must
  // not have cleared.
  await misbehave({ path: '/app/device/updateNbFlow', answer: 'refuse', times: 1 })
  await button('保存').click()
  await told('提示')
  await button('保存').click()
  await told('保存成功')
  expect((await getDevicePro(iotId)).data).toMatchObject({ nbPhone: '1440012', nbFlow: '500' })
})

test('a stored remark that is longer than a new one may be is saved', async () => {
  const description = '长'.repeat(210)
  const { iotId } = await openEditor('noteName', 'energy', id => updateDeviceDes(id, description))
  // The 210 characters must reach the field whole; a field that cut its text to the limit for new
  // remarks would fail here, before anything is saved.
  await expect.element(screen.getByRole('textbox')).toHaveValue(description)
  await button('确定').click()
  await expect.poll(async () => (await getDevicePro(iotId)).data?.description).toBe(description)
})

test('a purifier is activated by its IMEI, for days that its kind allows', async () => {
  const calls = watchCalls()
  await openEditor('ActivatingWaterPurifier', 'waterPurifier')
  for (const [days, said] of [
    ['', '请输入激活天数'],
    ['366', '租赁的可激活天数在3到365之间'],
  ]) {
    await screen.getByLabelText('激活天数').fill(days)
    await button('激活').click()
    await told(said)
  }
  // Three is the lowest number of days allowed for a rental. The single URL expected below also
  // shows that the empty entry and 366 sent nothing.
  await screen.getByLabelText('激活天数').fill('3')
  await button('激活').click()
  await sees('执行成功')
  expect(calls('/active').map(({ url }) => url)).toEqual([
    expect.stringMatching(/imei=\d{15}&days=3&soldStatus=RENT$/),
  ])
})

test('a unique name is given, unless it is taken', async () => {
  const item = await findDevice('energy')
  openPage('pages/devicePublicGroup/deviceSetting/deviceUniqueName', { item })
  await button('立式冷柜1').click()
  await told('该名称已被其他设备使用')
  await button('配电设备').click()
  await button('电表').click()
  await button('电表2').click()
  // The name is polled for, because the save is still under way when the tap returns.
  await expect.poll(async () => (await getDevicePro(item.iotId)).data?.onlyName).toBe('电表2')
})
