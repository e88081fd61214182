/*
 * Sets up alarms as a user does: pick channels, enter recipients for numbered slots, then switch
 * the alarm on, with the manager signed in before each test. Pages are opened in the app, except
 * that one component is rendered alone and one test calls alarmOf directly. misbehave, loseReply
 * and holdBack spoil or delay answers, and the watchers record what was sent, so a test can tell a
 * shown state from a stored one.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { render } from 'vitest-browser-vue'
import { getPowerOffReminderInfoNewSec, getTempNotifyData } from '@/api/devices/alarms'
import OutageReminderNotify from '@/components/devices/alarms/OutageReminderNotify.vue'
import { alarmOf, shownName } from '@/devices/alarms/alarm'
import { families } from '@/devices/alarms/families'
import { openDetail } from '@/devices/detailPage'
import { signIn } from '@/session'
import { findDevice, openApp, openDevice, setValues, toldBy, users } from '../app'
import { answer, button, closed, press, sees, setAnyway, toggle } from '../screen'
import { holdBack, loseReply, misbehave, quiet, REFUSAL, watchCalls, watchCommands } from '../service'

beforeEach(() => openApp(users.manager))

const channel = (name: string | RegExp) => screen.getByRole('checkbox', { name })

async function tick(name: string | RegExp) {
  await channel(name).click()
  await expect.element(channel(name)).toBeChecked()
}

/**
 * The dialog stays open when the phone is refused, which lets a caller correct the field and save
 * again.
 */
async function typeRecipient(slot: number, phone: string) {
  await button(new RegExp(`告警人${slot}`)).click()
  await screen.getByPlaceholder('输入手机号').fill(phone)
  await button('保存').click()
}

test('the last recipient of each slot counts, and other slots are ignored', () => {
  const notificationList = [
    { orderNumber: 1, contactName: '甲' },
    { orderNumber: '1', phoneNumber: '13912345678' },
    { orderNumber: '3', phoneNumber: '110' },
    { orderNumber: 5, contactName: '乙' },
  ]
  // Orders 1 and '1' name the same slot and the later entry wins; order 5 has no slot. Without a
  // name, the phone's last four digits are shown: 13912345678 gives *5678, and the shorter 110
  // gives *110.
  const { on, channels, slots } = alarmOf({ switchValue: 1, notificationList }, families.powerOff)
  expect([on, channels]).toEqual([true, []])
  expect(slots.map(({ recipient }) => recipient && shownName(recipient))).toEqual([
    '*5678',
    undefined,
    '*110',
  ])
})

test('a leak alarm says what it lacks, and looks on only when it is', async () => {
  await openDevice('WaterImmersionSensor4G')
  await expect.element(channel('电话通知')).not.toBeChecked()
  await toggle('漏水提醒').click()
  await sees('请至少选择一种通知方式再打开告警提醒')
  await tick('短信通知')
  await toggle('漏水提醒').click()
  await sees('请至少填写一位告警人再打开告警提醒')

  await typeRecipient(3, '')
  await sees('请输入手机号')
  await screen.getByPlaceholder('输入手机号').fill('139')
  await button('保存').click()
  await sees('手机号格式不正确')
  await screen.getByPlaceholder('输入手机号').fill('13912345678')
  await button('保存').click()
  await expect.element(button(/\*5678 告警人3/)).toBeVisible()

  await misbehave({ path: '/app/device-warn-event-reminder/set', answer: 'refuse', times: 1 })
  await toggle('漏水提醒').click()
  await sees(REFUSAL)
  await expect.element(toggle('漏水提醒')).not.toBeChecked()
  await toggle('漏水提醒').click()
  await expect.element(toggle('漏水提醒')).toBeChecked()

  await button(/告警人3/).click()
  await button('删除').click()
  await sees('告警无法送达，请至少填写一位告警人')
})

test('the power-off reminder tells its page when it was switched', async () => {
  const { iotId } = await findDevice('superElectricityBoxLora')
  const onSwitched = vi.fn()
  const { container } = await render(OutageReminderNotify, {
    props: { iotId, family: 'powerOff', onSwitched },
  })
  // The component is rendered next to the open app, so it is laid over the page to receive the
  // clicks.
  container.style.cssText = 'position: fixed; inset: 0; z-index: 100'
  await tick(/全.部/)
  await typeRecipient(1, '13912345678')
  await toggle('断电提醒').click()
  // Ticking and typing before must not report anything: there is exactly one call, with true.
  await expect.poll(() => onSwitched.mock.calls).toEqual([[true]])
  // Unticking a channel of a running alarm leaves it on; switchValue stays '1' and only '1'
  // remains in notifyTypes.
  await channel(/全.部/).click()
  await expect
    .poll(async () => (await getPowerOffReminderInfoNewSec(iotId)).data)
    .toMatchObject({ switchValue: '1', notifyTypes: '1' })
})

test('a channel ticked during a save is saved after it', async () => {
  await openDevice('WaterImmersionSensor4G')
  const first = holdBack('notify-type')
  await channel('电话通知').click()
  // This tick is made while the first save is held; it must survive the answer to that save, which
  // does not know of it.
  await channel('APP通知').click()
  await first.release()
  for (const name of ['电话通知', 'APP通知']) await expect.element(channel(name)).toBeChecked()
})

test('a socket is told of a switching whose reply was lost, but not of a refused one', async () => {
  await openDevice('ZhiNengChaPai')
  await tick(/全.部/)
  await typeRecipient(1, '13912345678')
  await closed()
  const sent = watchCommands()
  await misbehave({ path: '/app/poweroff-reminder/v3/set', answer: 'refuse', times: 1 })
  await toggle('断电提醒').click()
  await sees(REFUSAL)
  await quiet()
  loseReply('set-power-off-switch')
  await toggle('断电提醒').click()
  // A single command is expected: the refused attempt sent none, as quiet gave it time to appear,
  // while the one with the lost reply did.
  await expect.poll(sent).toEqual([{ Remind: 1 }])
})

test('an alarm that is never read is set up all the same', async () => {
  await misbehave({ path: '/app/device-warn-event-reminder/config', answer: 'refuse' })
  const calls = watchCalls()
  await openDevice('WaterImmersionSensor4G')
  await setAnyway()
  await tick('短信通知')
  await tick('APP通知')
  await typeRecipient(2, '13912345678')
  await button('漏水提醒').click()
  await answer('打开')
  await expect.element(toggle('漏水提醒')).toBeChecked()
  // The last call carries both channels, so the second tick builds on the first although the
  // stored setting was never read.
  expect(calls('notify-type').at(-1)?.body.notificationTypes).toBe('1,2')
})

test('one who has left the staff is removed, and an employee takes the slot', async () => {
  const item = await openDevice('nbWeather')
  await button(/司马春晓/).click()
  await sees('增加温湿度告警人3')
  await expect.element(screen.getByPlaceholder('输入手机号')).toHaveValue('13700000099')
  await button('清除').click()
  await button('告警人3').click()
  await press(/李强/)
  await expect.element(button('李强 告警人3')).toBeVisible()
  const { data } = await getTempNotifyData(item.iotId, 1)
  expect(data?.deviceAlertRecipients?.at(-1)).toMatchObject({ userId: 2, phoneNumber: '13800000002' })
})

test('when the reading after a save fails, the old state is not shown', async () => {
  const item = await openDevice('nbWeather')
  await expect.element(toggle('通报上级')).toBeChecked()
  // Set after the page has loaded, so that the one failure falls on the reading that follows the
  // switching.
  await misbehave({ path: `/app/device-alert-config/${item.iotId}`, answer: 500, times: 1 })
  await toggle('通报上级').click()
  // The switch disappears rather than show its old state, which the save has made doubtful; the
  // retry reads the new one.
  await expect.element(toggle('通报上级')).not.toBeInTheDocument()
  await button('重试').click()
  await expect.element(toggle('通报上级')).not.toBeChecked()
})

test('who may only look changes neither alarm nor limits', async () => {
  await signIn(users.clerk.mobile, users.clerk.password)
  await openDevice('nbWeather')
  for (const control of [button(/告警人1/), button(/^温度上限/)]) await expect.element(control).toBeDisabled()
  for (const control of [toggle('通报上级'), channel('APP通知')])
    await expect.element(control).toHaveClass(/--disabled/)
})

test('a leak is shown, and the relay follows it as chosen', async () => {
  const item = await findDevice('WaterImmersionSensor4G')
  await setValues(item, { LeakageFlag: '1' })
  openDetail(item)
  await sees('监测到漏水')
  await button('打开设备').click()
  await sees('操作成功,请稍后查看')
  await toggle('联动模式').click()
  await expect.element(button('打开设备')).not.toBeInTheDocument()
  // Both commands are collected: RelayState follows from the button, RelateFlag from the toggle of
  // the linkage.
  await expect.poll(() => toldBy(item)).toMatchObject({ RelayState: 1, RelateFlag: 0 })
})

test.each(['sosLoRa', 'personLoRa'] as const)('%s shows its signal and the way to its log', async kind => {
  await openDevice(kind)
  // The anchors demand an element that holds one of the three characters alone.
  await sees(/^\s*[强中弱]\s*$/)
  await expect.element(button(/传感器日志/)).toBeVisible()
})
