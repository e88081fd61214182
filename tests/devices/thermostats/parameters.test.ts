/*
 * Checks which settings a thermostat offers and how its values read, without opening a page. A
 * device is built from a kind and a few values; `cabinetSettings` picks its list for a topic and
 * channel, and `fieldOf`, `choicesOf` and `textOf` turn a setting into a name, its choices or a
 * text.
 */
import { expect, test } from 'vitest'
import { type ProductKind, productKeys } from '@/devices/kinds'
import { choicesOf, fieldOf, type Known, textOf } from '@/devices/settings/setting'
import { cabinetSettings } from '@/devices/thermostats/cabinets'
import { workInWords } from '@/devices/thermostats/jc'
import type { Topic } from '@/devices/thermostats/models'

const deviceOf = (kind: ProductKind, values: object = {}) =>
  ({ iotId: 'd', storeId: 1, productkey: productKeys()[kind], ...values }) as Known

/** The identifiers of a group, each with the number of its choices. */
const offered = (device: Known, topic: Topic, channel?: number) =>
  cabinetSettings(device, topic, channel)
    .map(setting => `${fieldOf(setting, device)}:${choicesOf(setting, device).length}`)
    .join(' ')

test.each<[ProductKind, Topic, string]>([
  ['WenKongQiGX024G', 'compressor', 'CompressorPower_N2:0 CompressorDelay_N2:11'],
  ['WenKongQiGX024G', 'alarm', 'HighTemp_N2:95 TempAlarmDelay_N2:181'],
  ['twoTempControlGx01', 'alarm', 'HighTemp_N2:95 FistErrorDleay_N2:181'],
  ['WenKongQiHK1834G', 'fan', 'FanMode_N2:4'],
  ['WenKongQiECS164G', 'defrost', 'DefrostStatus_N2:2 DefrostSpace_N2:25 DefrostTime_N2:30'],
])('the second channel of a %s offers for its %s', (kind, topic, rows) => {
  expect(offered(deviceOf(kind), topic, 2)).toBe(rows)
})

// Here `Model` decides, and it is given as text: DefrostStatus has two choices on model 7, one on
// 8 and none on 11.
test.each<[string, Topic, string]>([
  ['4', 'temperature', 'StopTemp:136 StartTemp:126'],
  ['7', 'defrost', 'DefrostStatus:2 DefrostPeriod:25 DefrostTime:30'],
  ['8', 'defrost', 'DefrostStatus:1 DefrostSensorState:2 DefrostPeriod:25 DefrostTime:30 DefrostEndTemp:46'],
  ['11', 'defrost', 'DefrostStatus:0'],
  ['2', 'fan', 'FanMode:8 FanStatus:0'],
  ['10', 'fan', 'FanStatus:0'],
  ['3', 'fan', 'FanStatus:0'],
  ['9', 'other', 'LightStatus:2'],
  ['5', 'other', 'LightStatus:0'],
])('model %s on a bus offers for its %s', (Model, topic, rows) => {
  expect(offered(deviceOf('WenKongQi485', { Model }), topic)).toBe(rows)
})

test('what a thermostat does not tell is neither 0 nor off', () => {
  const device = deviceOf('WenKongQiGX024G', { DefrostSpace_N1: 0, DefrostTime_N1: null })
  // The 0 must survive as '0hour' while null and absent values become dashes, so a plain truth
  // test on the value would not do.
  const texts = cabinetSettings(device, 'defrost', 1).map(setting => textOf(setting, device))
  expect(texts).toEqual(['—', '0hour', '—', '—'])
})

// The rows fit a sum of flags, named from the highest down: 6 is 4 + 2, fan and cooling, and 3 is
// 2 + 1, cooling and defrost. 8 lies beyond these three and gives undefined.
test.each([
  ['6', '风机开启/制冷开启'],
  [3, '制冷开启/化霜开启'],
  [0, ''],
  [8, undefined],
  ['', undefined],
])('the work status %s reads %s', (status, words) => {
  expect(workInWords(status)).toBe(words)
})
