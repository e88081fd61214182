/*
 * Checks how a device's timed action is built, worded and read back, for many kinds of device. A
 * device and a timed target give a type, the type gives a draft, and the draft gives the param
 * that is stored; a stored param can be turned into a type and draft again. Wording is taken from
 * the param alone, so log texts go through the same function.
 */
import { expect, test } from 'vitest'
import { type ProductKind, productKeys } from '@/devices/kinds'
import { actionInWords, draftOf, faultOfDraft, paramIn, paramOf } from '@/devices/timings/param'
import { timedRebootOf } from '@/devices/timings/reboots'
import { type Param, type Timed, timingType, typeOfStored } from '@/devices/timings/types'

const iotId = 'd'
/**
 * The live values lie flat beside the id and the product key, as the draft takes its starting
 * settings from the device itself.
 */
const deviceOf = (kind: ProductKind, live: Param = {}) => ({
  iotId,
  productkey: productKeys()[kind],
  ...live,
})

const air: Timed = { type: 'air', slot: { pid: 'p', airIndex: 2, row: 77 } }
const live = {
  SetTemp: '25.50',
  TempDeviation: 2,
  EndDefrostTemp: 8,
  DripTime: 0,
  DefrostTime: 20,
  DefrostSpace: 6,
}
/**
 * Temperatures are sent to this thermostat in hundredths, so 25.50 becomes 2550 and a deviation of
 * 2 becomes 200. The drip and defrost times keep their plain numbers and are spread in from
 * `live`.
 */
const coldStore = { ...live, SetTemp: 2550, TempDeviation: 200, EndDefrostTemp: 800 }
/**
 * The decimals of the stop temperature are cut, not rounded: 0.6 is sent as 0. Zero is a real
 * setting here and must still be worded as 0℃.
 */
const bus = { StopTemp: '0.6', TempDeviation: '3' }

// biome-ignore format: a table
const switchedOn: [ProductKind, Timed, string, Param, string, Param?][] = [
  ['switch', { type: 'switch' }, 'd', { PowerSwitch: 'ON' }, '打开'],
  ['nbSocket', { type: 'plug' }, 'd', { iotId, PowerSwitch: '1' }, '打开'],
  ['ZhiNengChaPai', { type: 'outlet', channel: 1 }, 'd', { PowerSwitch1: 'ON' }, '打开 16A插孔'],
  ['nbTwoWater', { type: 'outlet', channel: 2 }, 'd', { PowerSwitch2: 'ON' }, '打开 二路'],
  ['fourpulseSpray', { type: 'mist', channel: 3 }, 'd/3', { iotId, Channel: 3, PowerSwitch: '1' }, '打开'],
  ['sixRelay', { type: 'relay', channel: 6, identifier: 'RelaySwitch6' }, 'd/6/switch', { iotId, type: 'Switch', index: '6', RelaySwitch6: 'ON' }, '打开'],
  ['ZhiNengTiaoGuangQiPro', { type: 'dimmer' }, 'd', { PowerSwitch1: 'ON', PWM1: 40 }, '打开并调光至40%'],
  ['ZhiNengKongZhiPelmora3', { type: 'dimmer' }, 'd', { PowerSwitch1: 'ON' }, '打开'],
  ['SuperKongZhiPelmora2', { type: 'dimmerChannel', channel: 2, identifier: 'PWM2' }, 'd/2/PWM', { type: 'PWM', index: '2', PWM2: 40 }, '二路调光至40%'],
  ['WenKongQiGX024G', { type: 'thermostatChannel', channel: 2 }, 'd/1', { ThermostatPower_N2: 'ON', airIndex: '1' }, '打开 二路'],
  ['tempJC', { type: 'thermostatChannel', channel: 1 }, 'd', { ThermostatPower_N1: 'ON', airIndex: '0' }, '打开 一路'],
  ['nbControlWeather', { type: 'thermostat' }, 'd', { iotId, ThermostatPower: 'ON', ...coldStore }, '打开', live],
  ['nbControlWeather02', { type: 'thermostat' }, 'd', { iotId, ThermostatPower: 'ON' }, '打开', live],
  ['WenKongQi485', { type: 'busThermostat' }, 'd', { ThermostatPower: 'ON', StopTemp: 0, TempDeviation: 3 }, '打开 0℃，+3℃', bus],
  ['WenKongQi485', { type: 'busThermostat' }, 'd', { StopTemp: 0 }, '0℃，', { ...bus, Model: '4' }],
]

// Each row holds the kind, what is timed, the path of the target, the param for switching on, its
// words and, where settings matter, the live values.
test.each(switchedOn)('%s %j is built, said and read back', (kind, timed, path, param, words, values) => {
  const device = deviceOf(kind, values)
  const type = timingType(device, timed)
  // A type without a target of its own is addressed by the device id alone, hence the path `d`.
  expect((type.target ?? [iotId]).join('/')).toBe(path)
  expect(paramOf(type, { ...draftOf(type), on: true })).toEqual(param)
  expect(actionInWords(device, param).replace(/\s+/g, ' ')).toBe(words)
  const stored = typeOfStored(device, param, timed)
  // The stored param goes in twice, as the source of the draft and as the base of the result, and
  // must come out unchanged.
  expect(paramOf(stored, draftOf(stored, param), param)).toEqual(param)
})

test.each<[ProductKind, string]>([
  [
    'airCondition',
    '制冷 Cold, 制热 Heat, 除湿 Humid, 送风 Wind, 自动 Auto, 高速 High, 中速 Middle, 低速 Low',
  ],
  ['hxdAirControl', '制冷 C, 制热 H, 除湿 D, 送风 W, 自动 A, 高速 H, 中速 M, 低速 L'],
])('%s is sent the modes and speeds that it knows', (kind, codes) => {
  // The hole skips the second field, so the order of the fields matters here: mode first, speed
  // third.
  const [mode, , speed] = timingType(deviceOf(kind), air).fields ?? []
  const sent = [...mode.options, ...speed.options].map(({ text, value }) => `${text} ${value}`)
  expect(sent.join(', ')).toBe(codes)
})

test('what was not touched is saved as it was; switching off drops the settings', () => {
  const device = deviceOf('airCondition')
  const off = { PowerSwitch: 'OFF', airIndex: 2, code: 77 }
  // This mixes spellings on purpose of the check: a numeric 1 for on and a speed of '1' must be
  // understood as 打开 and 低速, yet saved again in the very same form.
  const stored = { ...off, PowerSwitch: 1, Mode: 'A', Speed: '1', WindDirection: 'U', SetTemperature: 26 }
  const type = typeOfStored(device, stored, air)
  const draft = draftOf(type, stored)
  expect(actionInWords(device, stored)).toBe('打开 低速 自动 26度 风向上')
  expect(paramOf(type, draft, stored)).toEqual(stored)
  // Only the switch, the air index and the code survive; mode, speed, wind and temperature would
  // mean nothing for a unit that is off.
  expect(paramOf(type, { ...draft, on: false }, stored)).toEqual(off)
  expect(actionInWords(deviceOf('mainboardLora4G'), off)).toBe('关闭')
})

test('an air timing that is switched on by `ThermostatPower` is on, and can be switched off', () => {
  const device = deviceOf('airCondition')
  const stored = { ThermostatPower: 'ON', Mode: 'C' }
  const type = typeOfStored(device, stored, air)
  const draft = draftOf(type, stored)
  expect([actionInWords(device, stored), draft.on]).toEqual(['打开 制冷', true])
  // Both keys have to turn, since a `ThermostatPower` left at ON would contradict the new
  // `PowerSwitch`.
  expect(paramOf(type, { ...draft, on: false }, stored)).toMatchObject({
    PowerSwitch: 'OFF',
    ThermostatPower: 'OFF',
  })
})

test('a timing of the other channel stays on its channel', () => {
  // The timing claims channel 1 but the param names `PowerSwitch2`; the param wins, otherwise
  // saving would switch the wrong outlet.
  const type = typeOfStored(deviceOf('nbTwoWater'), { PowerSwitch2: 'ON' }, { type: 'outlet', channel: 1 })
  expect(paramOf(type, { on: false, values: {} }, { PowerSwitch2: 'ON' })).toEqual({ PowerSwitch2: 'OFF' })
})

test('a value that the device has not told must be chosen', () => {
  const type = timingType(deviceOf('WenKongQi485'), { type: 'busThermostat' })
  expect(faultOfDraft(type, draftOf(type))).toBe('请选择温度设定值')
})

// Log texts come as JSON or as `{key=value}` without quotes, and the switch as text or number. An
// empty param has no words.
test.each([
  ['{"iotId":"xONx","PowerSwitch":"0"}', '关闭'],
  ['{iotId=d, PowerSwitch=1}', '打开'],
  ['{"Reboot":1}', '重启'],
  ['{}', ''],
])('the log reads %s as "%s"', (text, words) => {
  expect(actionInWords(deviceOf('nbSocket'), paramIn(text))).toBe(words)
})

// The key differs by kind, and so does the type of its value: `Reboot` carries a number, the other
// two a text.
test.each([
  ['gateway', { Restart: '1' }],
  ['SuperKongZhiPelmora', { Reboot: 1 }],
  ['SuperKongZhiPelmora2', { Rest: '1' }],
  ['ZhiNengKongZhiPelmora3', { Rest: '1' }],
] as const)('a scheduled reboot of %s sends %j', (kind, param) => {
  expect(timedRebootOf(deviceOf(kind))).toEqual(param)
})
