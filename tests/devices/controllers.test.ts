/*
 * Tests the pages of the controllers and the power strip: which sections a kind has, how its parts
 * are switched, and how sub-devices are searched. A test opens a device as the manager, acts on
 * the page, and compares the commands or calls that left. Refusals and gaps in the replies come in
 * two kinds: set before the page opens, so that a value was never known, or set later, so that the
 * last known one must stay. For the later kind comeBack leaves the page and returns, which makes
 * it read again.
 */
import dayjs from 'dayjs'
import { beforeEach, expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { getDevicePro } from '@/api/devices'
import { postPowerOffReminderNewSwitch } from '@/api/devices/alarms'
import type { ProductKind } from '@/devices/kinds'
import { back, depth } from '@/platform/pageStack'
import { findDevice, openApp, openDevice, setValues, toldBy, users } from '../app'
import { button, longPress, onTop, press, sees, setAnyway, slide, toggle, told } from '../screen'
import { holdBack, misbehave, quiet, watchCalls, watchCommands } from '../service'

beforeEach(() => openApp(users.manager))

/**
 * Sections are found by their accessible name, so equal buttons or switches in different sections
 * do not get mixed up.
 */
const section = (name: string) => screen.getByRole('region', { name })

/** Shows the page anew. */
async function comeBack() {
  await button('设置').click()
  // Going back before the second page is on the stack would take the controller's own page away.
  // The return is not waited for, so a test must poll for what it expects next.
  await expect.poll(() => depth.value).toBe(2)
  back()
}

// The titles are separated by blanks and compared in the order of the page, so a section that is
// missing, added or out of place fails.
test.each<[ProductKind, string]>([
  ['SuperKongZhiPelmora', '4路开关 空调控制 人体红外感应器 语音播报 子设备'],
  ['SuperKongZhiPelmora2', '6路开关 空调控制 调光控制 人体红外感应器 语音播报 子设备'],
  ['superElectricityBoxLora', '环境传感 空调控制 人体红外感应器 语音播报 子设备'],
  ['mainboardLora4G', '环境传感 8路开关 空调控制 人体红外感应器 语音播报 子设备'],
  ['mainboardLora4GTwo', '6路开关 空调控制 人体红外感应器 语音播报'],
  ['SuperGsteWayTen', '人体红外感应器 语音播报 子设备'],
  ['sixRelay', '电流参数 6路开关'],
])('%s has %s', async (kind, titles) => {
  await openDevice(kind)
  const shown = () =>
    screen
      .getByRole('region')
      .elements()
      .map(({ ariaLabel }) => ariaLabel)
  await expect.poll(shown).toEqual(titles.split(' '))
})

test('a relay shows no state before it is read, and is switched after a question', async () => {
  // Held back before the page opens. The names of the relays can be shown without this reading,
  // but a switch drawn now would claim a state that nobody knows.
  const late = holdBack('/app/device/getDevicePro')
  const device = await openDevice('SuperKongZhiPelmora2')
  await expect.element(button('店内主灯')).toBeVisible()
  expect(section('6路开关').getByRole('switch').elements()).toEqual([])
  await late.release()
  await toggle('2路开关').click()
  await sees('是否打开开关？')
  await button('确定').click()
  await expect.element(toggle('2路开关')).toBeChecked()
  slide('3路调光', 70)
  // Asks the device and not the page, and polls because the commands need time to arrive.
  await expect.poll(() => toldBy(device)).toMatchObject({ PowerSwitch2: 'ON', PWM3: 70 })
})

test('naming one relay leaves the other names, and stores every relay', async () => {
  const { iotId } = await openDevice('mainboardLora4G')
  await longPress(button('3路'))
  await sees('修改3路名称')
  await button('确定').click()
  await sees('名称不能为空')
  await screen.getByRole('textbox').fill('灯箱')
  await button('确定').click()
  await expect.element(section('8路开关').getByText('灯箱')).toBeVisible()
  // Nine names are stored by position: eight relays and, at the end, a temperature that is no
  // relay. Relay 3 changes, the unnamed ones stay empty strings, and the last must not be lost or
  // moved.
  const names = (await getDevicePro(iotId)).data?.devicePropertyEntities?.map(
    ({ verProperty }) => verProperty,
  )
  expect(names).toEqual(['收银灯', '', '灯箱', '', '', '', '', '', '设备间温度'])
})

test('an air conditioner is switched at its port; what could not be read again stays, and says so', async () => {
  const calls = watchCalls()
  const { iotId } = await openDevice('SuperKongZhiPelmora')
  await sees('添加1路空调')
  await toggle('2路空调').click()
  await button('确定').click()
  await expect.element(toggle('2路空调')).not.toBeChecked()
  // The order carries the whole state and not just the change: port 2 goes off with power '0',
  // while mode C, 26 degrees and the wind speed are those it had.
  expect(calls('sendOrderToAir').map(({ body }) => body)).toEqual([
    { code: '102', index: '2', iotId, mode: 'C', power: '0', temp: '26', windSpeed: 'A' },
  ])

  // Refused after the first reading, so the page has old values to keep. Three parts then offer a
  // retry, and the port's page must still open.
  await misbehave({ path: '/app/hxd', answer: 'refuse' })
  await misbehave({ path: '/app/audio', answer: 'refuse' })
  await comeBack()
  await expect.poll(() => button('未能更新，点击重试').elements().length).toBe(3)
  for (const kept of ['空调状态：制冷 自动 26°C', '欢迎光临', '今日人流量']) await sees(kept)
  await press(/前厅/)
  await onTop().toBe('airConditionModelNewInfo')
})

test("a port's switch sends what was just set on its page, also when the slots can't be read again", async () => {
  await openDevice('SuperKongZhiPelmora')
  await press(/前厅/)
  await press('制热')
  // The heating was just set, but the slots cannot be read again on the return. The section must
  // take the new mode from the port's page, or the switch would send the old one.
  await misbehave({ path: '/app/hxd/getAirList', answer: 'refuse' })
  const calls = watchCalls()
  await press('返回')
  await sees('空调状态：制热 自动 26°C')
  await toggle('2路空调').click()
  await told('是否控制空调')
  await told(/未能读取已有设置/)
  await expect.element(toggle('2路空调')).not.toBeChecked()
  // One order in all, and with mode H: a C here would undo what the user had just set.
  expect(calls('sendOrderToAir')).toMatchObject([{ body: { mode: 'H', power: '0' } }])
})

test('refused ports can be filled, and the count stands beside a refused chart', async () => {
  await misbehave({ path: '/app/hxd/getAirList', answer: 'refuse' })
  await misbehave({ path: '/app/audio/getRedTrigger', answer: 'refuse' })
  await openDevice('SuperKongZhiPelmora')
  // Matches a text made of digits and 人 alone, which is the count of people and not the title
  // above it.
  await sees(/^\d+人$/)
  // Limited to its section, because the refused chart is on the same page.
  await setAnyway(section('空调控制'))
  await press(/添加1路空调/)
  await sees('雪岭')
})

test('an entry without values leaves the ports and the settings', async () => {
  await openDevice('SuperKongZhiPelmora')
  await sees('添加1路空调')
  // The entry arrives but without its values. That must not be taken for a device without ports or
  // settings.
  await misbehave({ path: '/app/device/getDevicePro', answer: 'sparse', fields: ['propertyVo'] })
  await comeBack()
  await expect.poll(() => depth.value).toBe(1)
  // Lets the sparse reply arrive first; otherwise the check below could still see the page from
  // before it.
  await quiet()
  await sees('添加1路空调')
  await press('设置')
  await sees('V2.3.1')
})

// After the page has been read once, the device's reply loses its data. Depending on the kind, the
// search goes on to the addresses, asks its question, or says that the state could not be read.
test.each<[ProductKind, string]>([
  ['SuperKongZhiPelmora', '全部地址搜索'],
  ['superElectricityBoxLora', '是否搜索子设备'],
  ['SuperKongZhiPelmora2', '未能读取设备状态，请稍后再试'],
])('a search of %s that has fallen silent comes to "%s"', async (kind, words) => {
  await openDevice(kind)
  // Waits for the first full reading, so that the silence falls on the search and not on the
  // opening.
  await sees('今日人流量')
  await misbehave({ path: '/app/device/getDevicePro', answer: 'sparse', fields: ['data'] })
  await press('搜索子设备')
  await sees(words)
})

test('a control box that was never read shows the air conditioners that it has', async () => {
  // The ports must show although the device itself was never read, so the two readings may not
  // depend on each other.
  await misbehave({ path: '/app/device/getDevicePro', answer: 'refuse' })
  await openDevice('SuperKongZhiPelmora2')
  await sees('二楼柜机')
})

test('a controller that was never read can search', async () => {
  // A failed request with status 500, in place of an answer that refuses; the search must still be
  // possible.
  await misbehave({ path: '/app/device/getDevicePro', answer: 500 })
  await openDevice('SuperGsteWayTen')
  await press('搜索子设备')
  await told('请先选择电表协议')
  await sees('全部地址搜索')
})

test.each<[ProductKind, number]>([
  ['mainboardLora4G', 9],
  ['SuperGsteWayTen', 90],
])('the highest volume of %s is %i', async (kind, Volume) => {
  const commands = watchCommands()
  await openDevice(kind)
  await button('大').click()
  await expect.element(button('大')).toHaveAttribute('aria-pressed', 'true')
  expect(commands()).toEqual([{ Volume }])
})

test('the people chart follows the day', async () => {
  const calls = watchCalls()
  await openDevice('mainboardLora4GTwo')
  await sees('今日人流量')
  // Moves the clock on by a day while the page is open. Returning to it must ask for the new date
  // instead of the one from the opening.
  const tomorrow = dayjs().add(1, 'day')
  vi.setSystemTime(tomorrow.toDate())

  await comeBack()
  // Looks at the newest request; the optional chain covers the time before there is one.
  await expect.poll(() => calls('/getRedTrigger').at(-1)?.body.time).toContain(tomorrow.format('YYYY-MM-DD'))
})

test('switching the infrared sensor on tells its delay', async () => {
  // A delay of 90 is told as 1分钟, so what goes beyond the whole minute is dropped from the
  // message. The values must be set before the page reads them.
  await setValues(await findDevice('SuperKongZhiPelmora'), { InfraredState: 0, InfraredDelay: 90 })
  await openDevice('SuperKongZhiPelmora')
  await toggle('人体红外感应器').click()
  await sees(/感应延迟时间为1分钟，如需调整/)
})

test('a switch that the device does not tell is not shown as off, and can still be set', async () => {
  // The properties are listed but have no value. Off would be a claim, so the section shows no
  // switch and offers a choice that sends the command.
  await misbehave({ path: '/app/device/getDevicePro', answer: 'sparse', fields: ['value'] })
  const commands = watchCommands()
  await openDevice('SuperKongZhiPelmora')
  await button('人体红外感应器').click()
  expect(section('人体红外感应器').getByRole('switch').elements()).toEqual([])
  await button('打开').click()
  await sees(/感应延迟时间未知/)
  expect(commands()).toEqual([{ InfraredState: 1 }])
})

test('a search needs an address, and what it finds appears', async () => {
  const commands = watchCommands()
  await openDevice('SuperKongZhiPelmora')
  await button('搜索子设备').click()
  await button('指定地址搜索').click()
  await button('完成').click()
  await sees('请选择要搜索的地址')
  // The expected list is 1, 3, 4, 141: the button 电表 ticks a group, the tap on 2 takes that
  // address out again, and the numbers are sent in ascending order although 141 came first.
  for (const name of ['141', '电表', '2']) await button(name).click()
  await button('完成').click()
  await button('好的').click()
  expect(commands()).toEqual([{ SpecifiedSearch: [1, 3, 4, 141] }])
  await expect.poll(() => section('子设备').getByRole('article').elements().length).toBe(3)
})

test('the LoRa box takes its first protocol with the search', async () => {
  // No protocol is stored, so the first one offered must travel with the search in the same
  // command. A search sent alone would leave the device without one.
  await setValues(await findDevice('superElectricityBoxLora'), { MeterProtocol: '' })
  const commands = watchCommands()
  await openDevice('superElectricityBoxLora')
  await button('搜索子设备').click()
  await button('确定').click()
  await sees('搜索子设备中...')
  expect(commands()).toEqual([{ Search: '', MeterProtocol: 'KLVM6023' }])
})

test('the first board switches and opens its sub-devices, and offers no search', async () => {
  await openDevice('mainboardLora4G')
  await toggle('开关').click()
  await button('确定').click()
  await expect.element(toggle('开关')).not.toBeChecked()
  // Checked after the page has been used, so the button is not missing merely because the page is
  // still loading.
  expect(button('搜索子设备').elements()).toEqual([])
  await button('冷库机组空开').click()
  // The page of the sub-device must show the state just switched from its parent.
  await expect.element(button('已关闭')).toBeVisible()
})

test('a power strip learns that its reminder was switched', async () => {
  const { iotId } = await findDevice('ZhiNengChaPai')
  // The reminder is switched on at the service before the page opens, so the tap turns it off. The
  // strip has to be told as well, with Remind 0.
  await postPowerOffReminderNewSwitch({ iotId, switchValue: '1' })
  const commands = watchCommands()
  await openDevice('ZhiNengChaPai')
  await toggle('断电提醒').click()
  await expect.poll(commands).toEqual([{ Remind: 0 }])
})

test('a power strip sends the limit that its wheel shows, and only when that is confirmed; its timings are those of its outlet', async () => {
  const commands = watchCommands()
  const read = holdBack('/app/device/getDevicePro')
  await openDevice('ZhiNengChaPai')
  const limit = button(/最大功率限制/)
  await sees('(16A)最大功率限制')
  // Until the device is read there is no limit to show, so the title stands there without a button
  // to change it.
  await expect.element(limit).not.toBeInTheDocument()
  await read.release()
  await expect.element(limit).toHaveTextContent('2500W')
  await limit.click()
  // Turns the wheel to 4000W and cancels. On the next opening it must stand at 2500W again, as the
  // command expected below confirms.
  await button('4000W').click()
  await button('取消').click()
  // Waits until the wheel is gone, so that the next tap opens it anew.
  await expect.element(button('4000W')).not.toBeInTheDocument()
  await limit.click()
  await button('确定').click()
  await toggle('断电记忆').click()
  // A limit of 4000 must not appear here, since it was never confirmed.
  await expect.poll(commands).toEqual([{ Threshold1: 2500 }, { Memory1: 0 }])
  await press('定时')
  await press('添加定时')
  await press('保存')
  // The timing must name the outlet whose page it was added from.
  await sees(/关闭 16A插孔/)
})
