/*
 * Covers the way from the device list to the detail pages: finding, switching and long-pressing in
 * the browser, then the page chosen for a kind of device, the lines on its card and the merging of
 * new readings. The first tests go through the app and a service that can be slowed or made to
 * refuse. The last ones call the functions directly with records built here, which makes odd
 * values and the number of redraws easy to check.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { effect } from 'vue'
import type { DeviceRecord } from '@/api/devices'
import { openDetail } from '@/devices/detailPage'
import { type ProductKind, productKeys } from '@/devices/kinds'
import { cardOf } from '@/devices/list/card'
import { mergeDevices } from '@/devices/list/mergeDevices'
import { asking } from '@/platform/dialogs'
import { switchTab, topPage } from '@/platform/pageStack'
import { enterStore } from '@/session'
import { findDevice, openApp, users } from '../app'
import { button, longPress, sees, tab } from '../screen'
import { holdBack, misbehave, quiet, REFUSAL, watchCommands } from '../service'

/**
 * Finds the card by the named button inside it, so that a switch or button can be looked up in
 * that card alone.
 */
const card = (name: string) => screen.getByRole('article').filter({ has: button(name) })
const find = (text: string) => screen.getByPlaceholder('输入设备名称').fill(text)

async function openTab(user: keyof typeof users = 'manager') {
  await openApp(users[user])
  await switchTab('pages/deviceList/deviceList')
  // Waits for a known device, because a check that something is absent would also pass on a list
  // not yet loaded.
  await expect.element(button('收银台空开')).toBeVisible()
}

test('devices are found by class and by name, in the store that is chosen', async () => {
  await openTab()
  await tab('插座').click()
  await expect.element(button('咖啡机插排')).toBeInViewport()
  await find('微波炉')
  await expect.element(button('咖啡机插排')).not.toBeInTheDocument()
  await expect.element(button('微波炉插座')).toBeInViewport()
  // The search for 微波炉 is still in the field at this point. The other store's main switch does not
  // contain that text, so the search must not carry over.
  await enterStore({ companyId: 1, companyName: '鲜橙便利', storeId: 102, storeName: '南京东路步行街店' })
  await expect.element(button('步行街店总开关')).toBeInViewport()
  await expect.element(button('微波炉插座')).not.toBeInTheDocument()
})

// The record says offline, and only a live reading can turn that into 在线. All four forms of a
// missing class must lead there.
test.each([0, '0', '', null])('a device whose class is %j is read live', async classificationId => {
  await openApp(users.manager)
  const device = { ...(await findDevice('switch')), classificationId, status: 0 }
  openDetail(device)
  await sees('在线')
})

test('all devices show although the classes are refused', async () => {
  await openApp(users.manager)
  await misbehave({ path: '/app/classification', answer: 'refuse' })
  await switchTab('pages/deviceList/deviceList')
  await expect.element(button('收银台空开')).toBeVisible()
})

test('an answer that comes late does not replace a newer one', async () => {
  await openTab()
  await quiet()
  const late = holdBack('/app/device/v3/getClassDevice')
  await find('空调')
  // The first search has to be on its way before the second is typed, or there would be no older
  // answer to arrive late.
  await late.asked
  await find('插座')
  await expect.element(button('收银台空开')).not.toBeInTheDocument()
  await expect.element(button('微波炉插座')).toBeVisible()
  // The answer for 空调 comes in now, after the list for 插座 is shown. It must be dropped, so the air
  // conditioner never appears.
  await late.release()
  await expect.element(button('微波炉插座')).toBeVisible()
  await expect.element(button('卖场空调')).not.toBeInTheDocument()
})

test('a switch shows the new state after a success and the known one after a refusal', async () => {
  await openTab()
  const toggle = card('收银台空开').getByRole('switch')
  await expect.element(toggle).toBeChecked()
  // Only the first command is refused. The switch must still be on after it, since the second
  // click is expected to turn it off.
  await misbehave({ path: '/app/topic/devcieControl', answer: 'refuse', times: 1 })
  await toggle.click()
  await button('确定').click()
  await sees(REFUSAL)
  await expect.element(toggle).toBeChecked()
  await toggle.click()
  await button('确定').click()
  await expect.element(toggle).not.toBeChecked()
})

test('the card of a door only ever offers to open it', async () => {
  await openTab()
  await find('门禁')
  const commands = watchCommands()
  await card('后门门禁').getByRole('button', { name: '开门' }).click()
  await button('确定').click()
  await sees('操作成功')
  // Exactly one command, and it is ON: the card has a button instead of a switch, so it cannot
  // send the opposite.
  expect(commands()).toEqual([{ PowerSwitch: 'ON' }])
  await expect.element(card('后门门禁').getByRole('switch')).not.toBeInTheDocument()
})

test('who may only look neither switches, adds nor unbinds', async () => {
  await openTab('clerk')
  await expect.element(button('添加设备')).not.toBeInTheDocument()
  await card('收银台空开').getByRole('switch').click()
  await longPress(button('总电表'))
  // Neither the click on the switch nor the long press may have opened a question; an empty list
  // stands for no open dialog.
  expect(asking.value).toEqual([])
})

test('a long press lets a controller search for its sub-devices', async () => {
  await openTab()
  await tab('照明').click()
  await longPress(button('休息区控制箱'))
  await button('搜索子设备').click()
  await button('全部地址搜索').click()
  await button('确定').click()
  await sees('搜索子设备中...')
})

/**
 * Builds a record with the product key that belongs to the kind. The kind also serves as id, so
 * two kinds give two devices; later fields override the defaults.
 */
const deviceOf = (kind: ProductKind, more: Partial<DeviceRecord> = {}): DeviceRecord => ({
  iotId: kind,
  productkey: productKeys()[kind],
  deviceName: 'GW_1234',
  status: 1,
  ...more,
})

test.each<[ProductKind, string]>([
  ['switch', 'smartSwitch/smartSwitch'],
  ['DianBiao4G', 'electricMeterDeviceInfo/electricMeterDeviceInfo'],
  ['gateway', 'electricBoxDeviceInfo/electricBoxDeviceInfo'],
  ['nbControlWeather02', 'NBThermostat/NBThermostatSec'],
  ['microwave', 'deviceInfo'],
])('a device of kind %s has the page %s', async (kind, page) => {
  await openApp(users.manager)
  openDetail(deviceOf(kind))
  // Opening is not awaited, so the top of the page stack is asked until it has the expected path.
  await expect.poll(() => topPage.value?.path).toBe(`pages/devicesPagesGroup/deviceInfo/${page}`)
})

const values = (...pairs: [string, string | number | null][]) =>
  pairs.map(([key, value]) => ({ key, desc: key, value }))

// A value of 0 is shown, while null becomes two dashes. 345.59999999999997 is rounded to 345.6,
// and a unit behind the number is kept. Without readings, or when offline, the card shows the
// status alone. Model 4 has a name to show; 10 has none, so the number stays.
test.each<[ProductKind, Partial<DeviceRecord>, string[]]>([
  ['energy', { propertyVos: values(['Power', 0], ['U', null]) }, ['Power 0', 'U --']],
  [
    'energy',
    { propertyVos: values(['读数', 345.59999999999997], ['电压', '229.10000000000002V']) },
    ['读数 345.6', '电压 229.1V'],
  ],
  ['energy', { propertyVos: null }, ['在线']],
  ['energy', { propertyVos: values(['Power', 5]), status: 0 }, ['离线']],
  ['WenKongQi485', { propertyVos: values(['Model', '4']) }, ['EK-3030E']],
  ['WenKongQi485', { propertyVos: values(['Model', '10']) }, ['Model 10']],
])('%s with %o shows %j', (kind, record, lines) => {
  expect(cardOf(deviceOf(kind, record)).lines).toEqual(lines)
})

test('a reading draws only what has changed', () => {
  const read = (power: number) => [
    deviceOf('energy', { propertyVos: values(['Power', power]) }),
    deviceOf('switch', { propertyVos: values(['Power', 1]) }),
  ]
  const shown = mergeDevices([], read(1))
  const draws = shown.map(() => 0)
  // Each effect runs once at the start and again whenever something its card has read changes, so
  // the counters stand for redraws.
  shown.forEach((device, i) => {
    effect(() => {
      cardOf(device)
      draws[i]++
    })
  })
  // An equal reading gives back the very same array and causes no redraw. With power 2 only the
  // first device changes, so the counts go from 1 and 1 to 2 and 1.
  expect(mergeDevices(shown, read(1))).toBe(shown)
  expect(draws).toEqual([1, 1])
  mergeDevices(shown, read(2))
  expect(draws).toEqual([2, 1])
})
