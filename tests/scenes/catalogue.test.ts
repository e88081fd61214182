/*
 * Checks that scene items survive being written and read back. For a device and a column, the menu
 * yields entries, their options write items through forms, and gistOf with matches finds the
 * option and its value again. Items pass through asRead in between, so the reading must cope with
 * numbers that come back as text. Other tests compare with the stored sample items, or check the
 * wording, the weather and the sun. The app is opened before each test, as the device lists are
 * asked for by the session's store.
 */
import { beforeEach, expect, test } from 'vitest'
import { type DeviceRecord, getDeviceByClass } from '@/api/devices'
import { type Loose, listOf } from '@/api/loose'
import { stored } from '@/platform/storage'
import { menuOf, offers } from '@/scenes/catalogue'
import * as inputs from '@/scenes/catalogue/inputs'
import { type Gist, matches, type Option, optionsOf } from '@/scenes/catalogue/option'
import type { Column } from '@/scenes/catalogue/pages'
import { readDevice, readEntries } from '@/scenes/choosing'
import { forms, type Items } from '@/scenes/items'
import { moments, sunCondition, sunTimeOf, weatherCondition, weatherOptions } from '@/scenes/weather'
import { actionLine, conditionLine, timingActionLine } from '@/scenes/words'
import { findDevice, openApp, users } from '../app'
import { misbehave } from '../service'
import { storedItems } from './items'

beforeEach(() => openApp(users.manager))

/**
 * Keyed by the input objects themselves; an option without an input has the key undefined and is
 * written with true. The 0 and the negative temperatures would expose code that takes 0 for no
 * value or loses a sign.
 */
const samples = new Map<unknown, unknown>([
  [undefined, true],
  [inputs.level, 0],
  [inputs.humidity, 57],
  [inputs.coldness, -18],
  [inputs.temperature, -1.1],
  [inputs.switchState, 'OFF'],
  [inputs.stillMinutes, 7],
  [inputs.levelSpan, [0, 40]],
  [inputs.energy, { amount: '8.50', period: 'month' }],
  [inputs.power, { amount: '500', hours: 2 }],
  [inputs.airState, { mode: 'D', temp: '16', wind: 'H', windDirection: 'U' }],
])

function sampleFor({ input, text }: Option) {
  // Asks whether there is a key and does not test the value, since 0 is a proper sample.
  if (samples.has(input)) return samples.get(input)
  // Each device has an input of its own for its audios.
  if (text === '选择音频') return { musicUrl: '2', name: '打开至100%' }
  // An input without a sample fails the test instead of being passed over.
  throw new Error(`The input of ${text} has no value in samples`)
}

async function entriesOf(device: DeviceRecord, column: Column) {
  // A device without a menu for the column yields no entries, so callers can loop over the result
  // as it is.
  const menu = menuOf(device, column)
  return menu ? (await readEntries(device, menu)).entries : []
}

/** As the service may give it back: every number a text. */
const asRead = <T>(item: T): Loose<T> =>
  JSON.parse(JSON.stringify(item, (_, value) => (typeof value === 'number' ? `${value}` : value)))

/**
 * Writes every option of each device that offers the column, and expects the device, the option
 * and the value back. The count lets the caller see that the loops did run.
 */
async function thereAndBack<C extends Column>(column: C) {
  const { write, gistOf, deviceOf } = forms[column]
  const devices = listOf((await getDeviceByClass(-1, stored.storeId)).data?.devices)
  let count = 0
  for (const device of devices.filter(device => offers(device, column))) {
    const entries = await entriesOf(device, column)
    for (const option of optionsOf(entries)) {
      const item = asRead(write(device, option.write(sampleFor(option))))
      const [match] = matches(entries, gistOf(item))
      const where = `${device.iotId} ${option.text}`
      expect(deviceOf(item).iotId, where).toBe(device.iotId)
      // Compares by identity, so a different option that merely looks alike does not pass.
      expect(match?.option, where).toBe(option)
      expect(match.value, where).toEqual(sampleFor(option))
      count++
    }
  }
  return count
}

// The numbers are lower bounds. Without them an empty list of devices or an empty menu would pass
// unchecked.
test.each([
  ['conditions', 400],
  ['actions', 200],
  ['timings', 60],
] as const)('every choice among the %s is found again in the item that it makes', async (column, least) => {
  expect(await thereAndBack(column)).toBeGreaterThan(least)
})

/**
 * Reads a stored item as the service may return it, looks up its device and option, and writes the
 * item afresh. A result equal to the stored item shows that nothing was lost on the way.
 */
async function writtenAnew<C extends Column>(column: C, item: Items[C]) {
  const { write, gistOf, deviceOf } = forms[column]
  const device = (await readDevice(deviceOf(asRead(item)))) as DeviceRecord
  // Hides the imported session storage inside this function.
  const stored = gistOf(asRead(item))
  // Taking the first match apart throws when there is none, so an item that finds no row fails
  // here.
  const [{ option, value }] = matches(await entriesOf(device, column), stored)
  // The duration is taken from the item itself, as the matched value does not bring it along. The
  // empty object covers items with no such list, a null one or an empty one.
  const { temperatureDuration } = ('porpertyValue' in item && item.porpertyValue?.[0]) || ({} as Gist)
  return write(device, { ...option.write(value), ...(option.delays && { temperatureDuration }) })
}

test('items have the form that the service reads', async () => {
  await getDeviceByClass(-1, stored.storeId)
  const { conditions, actions, timingActions } = storedItems()
  // These three hang on the weather or the sun and not on a device, so writtenAnew cannot handle
  // them; they are compared with their own writers below.
  const { rain, heat, dusk, ...ofDevices } = conditions
  // Set aside for the same reason: only the remaining actions are written from a device's menu.
  const { delay, message, officialAccount, warning, ...deeds } = actions
  for (const item of Object.values(ofDevices)) expect(await writtenAnew('conditions', item)).toEqual(item)
  for (const item of Object.values(deeds)) expect(await writtenAnew('actions', item)).toEqual(item)
  for (const item of Object.values(timingActions)) expect(await writtenAnew('timings', item)).toEqual(item)

  expect(weatherCondition(rain.iotId, weatherOptions.sky[2].write(true))).toEqual(rain)
  expect(weatherCondition(heat.iotId, weatherOptions.climate[0].write(33))).toEqual(heat)
  expect(sunCondition(dusk.iotId, { moment: '日落后', minutes: 10 })).toEqual(dusk)
})

test('an item keeps what the record of its device leaves out', async () => {
  const fields = ['description', 'propertyVos', 'extraPropertyVos']
  // From here on a device that is read by its id comes back without these three fields.
  await misbehave({ path: '/app/device/getDeviceById', answer: 'sparse', fields })
  const monitor = await findDevice('YongDianPelmora')
  const [used] = optionsOf(await entriesOf(monitor, 'conditions'))
  const limit = forms.conditions.write(monitor, used.write({ amount: '5', period: 'day' }))
  // The ending in brackets has to survive writing anew, although the record that is read again
  // lacks the fields above.
  expect(limit.desc).toMatch(/ \(\dP\)$/)
  expect(await writtenAnew('conditions', limit)).toEqual(limit)

  // The description exists on this copy alone, so the rewritten timing can only get it from the
  // item.
  const socket = { ...(await findDevice('loRa10AChaZuo')), description: '收银台' }
  const [on] = optionsOf(await entriesOf(socket, 'timings'))
  const timing = forms.timings.write(socket, on.write(true))
  expect(await writtenAnew('timings', timing)).toEqual(timing)

  const [cabinet] = listOf((await getDeviceByClass(-1, stored.storeId, '蛋糕柜')).data?.devices)
  // With neither the cabinet nor the record bringing properties, the menu falls back to the one
  // temperature.
  const stale = (await readDevice({ ...cabinet, propertyVos: null })) as DeviceRecord
  expect((await entriesOf(stale, 'conditions')).map(({ text }) => text)).toEqual(['库内温度'])
})

test('an item in another form finds its row', async () => {
  await getDeviceByClass(-1, stored.storeId)
  const { conditions, actions } = storedItems()
  // Lays the given fields over each property of a copy, so the stored item stays intact for the
  // comparison.
  const withProperty = <Item extends Items['actions']>(item: Item, more: Gist) => ({
    ...item,
    porpertyValue: listOf(item.porpertyValue).map(property => ({ ...property, ...more })),
  })
  const { freezerWarm } = conditions
  // The property has another identifier and no name. It must still find its row, and is then
  // written in the usual form.
  const ware = withProperty(freezerWarm, { identifier: 'WareTemp_N2', name: '' })
  expect(await writtenAnew('conditions', ware)).toEqual(freezerWarm)

  const { airOff } = actions
  // The remote's id and the device's name are emptied; writing anew must bring both back.
  const tuyaAirControlSendKeysVo = { ...airOff.tuyaAirControlSendKeysVo, infrared_id: '' }
  const slotless = withProperty({ ...airOff, tuyaAirControlSendKeysVo, deviceName: '' }, { remoteIndex: 3 })
  expect(await writtenAnew('actions', slotless)).toEqual(airOff)
})

test('a row names its channel, also where the item does not', () => {
  const { actions, timingActions } = storedItems()
  const { signOn, relayOn } = actions
  // The name says just 关闭, so 二路 has to come from the ending _N2 of the identifier.
  const porpertyValue = [{ iotId: 'a', identifier: 'ThermostatPower_N2', name: '关闭' }]
  const lines = [actionLine(signOn), actionLine(relayOn), conditionLine({ iotId: 'a', porpertyValue })]
  lines.push(timingActionLine({ ...timingActions.heat, desc: '打开' }))
  expect(lines.map(({ title }) => title)).toEqual(['招牌灯打开', '开关8打开', '二路关闭', '有线3孔打开'])
})

test('the offset from the sun is negative in the dark', () => {
  const items = moments.map(moment => sunCondition('CN1', { moment, minutes: 45 }))
  // 45 minutes are 45 × 60 × 1000 = 2700000 milliseconds, sent as text. The sign alone fits two
  // moments, so reading back must also tell sunrise from sunset.
  expect(items.map(({ advanceTime }) => advanceTime)).toEqual(['-2700000', '2700000', '2700000', '-2700000'])
  expect(items.map(sunTimeOf)).toEqual(moments.map(moment => ({ moment, minutes: 45 })))
})

test.each([
  ['5', true, ['库内温度', '蒸发器温度']],
  ['7', true, ['库内温度']],
  ['11', false, ['库内温度', '蒸发器温度']],
])('a bus thermostat of model %s offers what it has', async (value, switched, probes) => {
  // The copy's properties are replaced by the model alone, so nothing else can decide what is
  // offered.
  const device = { ...(await findDevice('WenKongQi485')), propertyVos: [{ key: 'Model', value }] }
  expect(offers(device, 'actions')).toBe(switched)
  expect((await entriesOf(device, 'conditions')).map(({ text }) => text)).toEqual(probes)
})

test('several probes count from 0 in their names, and all have one identifier in their items', async () => {
  const box = await findDevice('superElectricityBoxLora')
  // The first entry is no probe and is skipped; TN, given as text, sets the number of probes to
  // three.
  const [, ...probes] = menuOf(box, 'conditions')?.entries(box, { slots: [], values: { TN: '3' } }) ?? []
  expect(probes.map(({ text }) => text)).toEqual(['温度探头1', '箱内温度', '温度探头3'])
  // A set drops duplicates, so one member means that all the probes write the same identifier.
  expect(new Set(optionsOf(probes).map(option => option.write(20).identifier))).toEqual(
    new Set(['IndepTemp']),
  )
})

test('actions are said in words', () => {
  // Spread before the action, so its own receivers win and the empty lists serve the actions that
  // have none.
  const none = { msgReceivers: [], wechatOfficialAccountReceivers: [] }
  expect(
    Object.values(storedItems().actions)
      .slice(5)
      .map(action => actionLine({ ...none, ...asRead(action) }).title),
  ).toEqual([
    '关闭',
    '制冷,26℃,低,风向扫风',
    '2路打开',
    '欢迎光临',
    '本店即将打烊',
    '延时0时1分30秒执行',
    '发短信',
    '公众号',
    '预警通知',
  ])
})

test('what a record lacks is not made up in its items', () => {
  const device = { iotId: 'a', productkey: 'b', pkName: '插座', bindPk: null, bindProductKey: null }
  // Going through JSON drops undefined fields but keeps null, so the comparison sees what would
  // really be sent. Without a name of its own the device goes by its pkName.
  const sent = (item: object) => JSON.parse(JSON.stringify(item))
  expect(sent(forms.conditions.write(device, {}))).toMatchObject({ deviceName: '插座', bindProductKey: null })
  expect(sent(forms.timings.write(device, {}))).toMatchObject({ bindPk: null })
})
