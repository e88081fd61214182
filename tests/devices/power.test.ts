/*
 * Checks the detail pages of breakers, meters and gateway boxes, above all how a sent value and a
 * read value are reconciled. A command leaves an expected value behind, which the pages show until
 * the device reports it or its time runs out. The tests use holdBack to make an early read arrive
 * late, answerNext to acknowledge a command that never reaches the simulated device, and misbehave
 * to refuse reads.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { openDetail } from '@/devices/detailPage'
import { traitsOf } from '@/devices/kinds'
import { breakerPoles } from '@/devices/power/breakers'
import { expectValues, unconfirmed } from '@/devices/sent'
import { back, depth, openPage, replacePage } from '@/platform/pageStack'
import { findDevice, openApp, openDevice, setValues, users } from '../app'
import { button, sees, text, told, top } from '../screen'
import { answerNext, holdBack, misbehave, quiet, REFUSAL, watchCommands } from '../service'

beforeEach(() => openApp(users.manager))

test('a breaker is switched after a question, and stays as it was after a refusal', async () => {
  await openDevice('switch')
  await button('已打开').click()
  await sees('是否关闭开关?')
  await button('确定').click()
  await expect.element(button('已关闭')).toBeVisible()
  await misbehave({ path: '/app/topic', answer: 'refuse' })
  await button('已关闭').click()
  await button('确定').click()
  await sees(REFUSAL)
  // The switch was already off when the command was refused, so the button has to show off and not
  // the value that was asked for.
  await expect.element(button('已关闭')).toBeVisible()
})

test.each([
  ['DianBiao4G', 1],
  ['energy', 0],
] as const)('the meter %s shows %i signal', async (kind, shown) => {
  await openDevice(kind)
  await expect.element(button(/^[1-9]\d*W/)).toBeVisible()
  // The pattern takes an element whose whole text is one signal class, so longer texts containing
  // 强, 中 or 弱 are not counted.
  expect(text(/^\s*[强中弱]\s*$/).elements()).toHaveLength(shown)
})

test('a box shows its limits, and the current of each phase', async () => {
  await openDevice('nbGatewayEle')
  await expect.element(top()).toHaveTextContent(/A相.*2\d\d(\.\d+)?V\s*电压\s*\d\d?(\.\d+)?A\s*电流/)
  await button(/^合相/).click()
  await expect.element(top()).toHaveTextContent(/功率因素\D+80%.*电流\D+30%.*电压\D+15%/)
})

test('a read asked for before a command does not flip the switch back; a new one tells what follows', async () => {
  await openDevice('switch')
  await expect.element(button('已打开')).toBeVisible()
  await button('设置').click()
  await expect.poll(() => depth.value).toBe(2)
  // Lets the reads of the opening pages finish. Otherwise holdBack could catch one of them instead
  // of the read caused by going back.
  await quiet()
  const late = holdBack('/app/device/getDevicePro')
  back()
  await late.asked
  await button('已打开').click()
  await button('确定').click()
  // Zero watts can come only from a read made after the command, so the new read has arrived
  // before the old one is released.
  await expect.element(button(/^0W/)).toBeVisible()
  await late.release()
  await expect.element(button('已关闭')).toBeVisible()
})

test('what was sent stays on every page until the device reports it', async () => {
  const item = await openDevice('switch')
  // The command is acknowledged here without changing the simulated device, which therefore goes
  // on reporting that it is on.
  answerNext('/app/topic', { code: 0, msg: 'success' })
  await button('已打开').click()
  await button('确定').click()
  await expect.element(button('已关闭')).toBeVisible()
  await replacePage(traitsOf(item).page, { item })
  // The fresh page shows power still flowing, which proves that it has read the device, and yet
  // the button must keep to the sent value.
  await expect.element(button(/^[1-9]\d*W/)).toBeVisible()
  // Waits until a single state button is left, since the replaced page may still be in the
  // document for a moment.
  await expect.poll(() => button(/^已/).elements().length).toBe(1)
  expect(button('已打开').elements()).toEqual([])
  await setValues(item, { PowerSwitch: 'OFF' })
  await expect.element(button(/^0W/)).toBeVisible()
})

test('what the device never reports gives way to what it tells', () => {
  const device = { iotId: 'deaf' }
  expectValues(device, { Volume: 7, PowerSwitch: 'ON' })
  // The reported '7' confirms the expected 7 although one is text and the other a number, so
  // Volume is dropped. PowerSwitch contradicts and stays expected.
  expect(unconfirmed(device, { Volume: '7', PowerSwitch: 'OFF' })).toEqual({ PowerSwitch: 'ON' })
  // Moves the date ten seconds on without waiting; by then the expectation has lapsed and the
  // reported OFF stands.
  vi.setSystemTime(Date.now() + 10_000)

  expect(unconfirmed(device, { PowerSwitch: 'OFF' })).toEqual({})
})

test('a refused read leaves a device online, and its switch can be set', async () => {
  await misbehave({ path: '/app/device/getDevicePro', answer: 'refuse' })
  const sent = watchCommands()
  // The empty property list takes away what the device list already knew, so the page has no
  // switch state at all and shows a dash.
  openDetail({ ...(await findDevice('switch')), extraPropertyVos: [] })
  await sees(REFUSAL)
  await sees('在线')
  await button('—').click()
  await button('关闭').click()
  await told('是否关闭开关?')
  await expect.element(button('已关闭')).toBeVisible()
  // Exactly one command may go out, though the state before it was unknown.
  expect(sent()).toEqual([{ PowerSwitch: 'OFF' }])
})

test('a box that tells nothing is offline, keeps its sub-devices when its check fails, and can search', async () => {
  // An answer without its data field makes the box offline, in contrast to the refused read above,
  // which leaves a device online.
  await misbehave({ path: '/app/device/getDevicePro', answer: 'sparse', fields: ['data'] })
  await misbehave({ path: '/app/device/checkGatewaySonDevice', answer: 500 })
  await openDevice('CAT1GateWay')
  await sees('离线')
  await sees(/智能设备（\d+）/)
  await button('搜索子设备').click()
  await button('确定').click()
  await button('直接搜索').click()
  await sees('操作成功,请稍后查看')
})

test('a protocol is not sent while it is unknown whether the controller searches', async () => {
  const item = await findDevice('SuperKongZhiPelmora2')
  openPage('pages/devicePublicGroup/deviceSetting/deviceSetting', { item })
  // The version shows that the page has done its reading, so the refusal set next meets the check
  // made when the protocol is tapped.
  await expect.element(screen.getByText('V2.3.1')).toBeInTheDocument()
  await misbehave({ path: '/app/device/getDevicePro', answer: 'refuse' })
  await screen.getByText('电表协议').click()
  await button('确定').click()
  await sees('未能读取设备状态，请稍后再试')
})

// The poles are the digit before P, wherever it stands: C63/4P gives 4 and not 63, and a type
// without P gives undefined.
test.each([
  ['1P32A', 1],
  ['C63/4P', 4],
  ['32A', undefined],
])('a breaker of type %s has %s poles', (type, poles) => {
  expect(breakerPoles(type)).toBe(poles)
})

test('a box searches with the protocol that it has, also before the page has read it', async () => {
  // This read is never released, so the search has to manage without the page's knowledge of the
  // protocol.
  holdBack('/app/device/getDevicePro')
  await openDevice('zigBeeGateWay')
  await button('搜索子设备').click()
  await button('确定').click()
  await sees('操作成功,请稍后查看')
})

test.each(['-5', '0', 'x', '40.9'])('a maximum current of %s is refused and nothing is sent', async text => {
  // The device name sets the case: with it, the page names 40A as the limit. So 40.9 is refused
  // like −5, 0 and x, and the field keeps the text for correction.
  const device = { ...(await findDevice('switch')), deviceName: 'JALA32_1' }
  openPage('pages/devicesPagesGroup/deviceInfo/smartSwitch/smartSwitchMaxElec', { item: device })
  const field = screen.getByLabelText('最大电流')
  await field.fill(text)
  await button('确定').click()
  await sees(/最大电流值是40A/)
  await expect.element(field).toHaveValue(text)
  await expect.element(screen.getByText('预计一分钟后生效')).not.toBeInTheDocument()
})
