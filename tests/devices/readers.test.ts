/*
 * Checks the readers that turn the raw properties of a product into the fields that pages show.
 * Each reader takes the list of entries and the known device, picks the entry with the same iotId
 * and returns a record with scaled values. Scaling and signal classes depend on the product, so
 * the tables pair a reader with a product kind.
 */
import { expect, test } from 'vitest'
import type { DeviceRecord, PropertyValue } from '@/api/devices'
import * as air from '@/devices/air/readers'
import * as controllers from '@/devices/controllers/readers'
import { type ProductKind, productKeys } from '@/devices/kinds'
import * as power from '@/devices/power/readers'
import type { Reader } from '@/devices/reader'
import * as sensors from '@/devices/sensors/readers'
import * as thermostats from '@/devices/thermostats/readers'
import { temperature, tileText } from '@/devices/tiles'

/**
 * Merged into one object so that the tables can name a reader by its key.
 */
const readers = { ...air, ...controllers, ...power, ...sensors, ...thermostats }

const device = (kind: ProductKind): DeviceRecord => ({
  iotId: 'mine',
  productkey: productKeys()[kind],
  deviceName: null,
})
/**
 * Builds an entry as the service sends it: { Power: 0 } becomes a list holding { identifier:
 * 'Power', value: 0 }.
 */
const entry = (iotId: string, values: Record<string, PropertyValue>) => ({
  iotId,
  pk: '',
  status: 1,
  propertyVo: { propertyVos: Object.entries(values).map(([identifier, value]) => ({ identifier, value })) },
})

// The other entry comes first and has a MaxPower, which must not leak: the own entry lacks it, so
// it reads as empty text. The own Power of 0 is a value and not a gap.
test('a device takes only values of its own entry', () => {
  const record = readers.readMeterProperties(
    [entry('other', { Power: 5, MaxPower: 9 }), entry('mine', { Power: 0 })],
    device('energy'),
  )
  expect(record).toMatchObject({ Power: 0, MaxPower: '', strength: undefined })
})

// Hundredths of a degree become degrees, 2345 / 100 = 23.45, and a text that is no number becomes
// a dash.
test.each([
  [2345, '23.45°C'],
  ['x', '—'],
])('a temperature told as %s shows %s', (Temp, text) => {
  expect(tileText(temperature, { Temp })).toBe(text)
})

// The entry brings an LQI but no new class, so the class already on the board must survive.
test('a board keeps its signal class when its air conditioners are read', () => {
  const board: DeviceRecord = { ...device('mainboardLora4G'), strength: '强' }
  expect(readers.readAirConditionerProperties([entry('mine', { LQI: 12 })], board).strength).toBe('强')
})

// The divisor and the form of the result differ by product. H 456 becomes the number 4.56;
// SetTemp_N1 −1850 becomes the text '-18.50' with two decimals, while RoomTemp_N2 −185 is in
// tenths and becomes '-18.5'. T 265 is 2.65, shown rounded as '3'. What was not sent, or is no
// number, becomes empty text.
test.each<[keyof typeof readers, ProductKind, Record<string, PropertyValue>, Record<string, PropertyValue>]>([
  ['readSuperControllerProperties', 'SuperKongZhiPelmora', { H: 456 }, { H: 4.56, InfraredState: '' }],
  ['readAirConditionerProperties', 'hxdAirControl', { T: 265, H: 'x' }, { temp: '3', hum: '' }],
  ['readAirConditionerProperties', 'hxdAirControl', { LQI: 25 }, { LQI: 25, RSRP: '' }],
  ['readAirConditionerProperties', 'loraAirControl', { B: 80 }, { B: 80 }],
  ['readAirConditionerProperties', 'airControl4GOC', { RSRP: 25 }, { RSRP: 25, strength: '强' }],
  ['readNbThermostatProperties', 'nbControlWeather', { DefrostTime_3: 480 }, { DefrostTime3: 480 }],
  ['readNbThermostat2Properties', 'nbControlWeather02', { ControlHigh: 500 }, { ControlHigh: 5 }],
  [
    'readTwoChannelThermostatProperties',
    'twoTempControlGx01',
    { SetTemp_N1: -1850 },
    { SetTemp_N1: '-18.50' },
  ],
  ['readEcsTwoChannelProperties', 'twoTempControlEcs', { RoomTemp_N2: -185 }, { RoomTemp_N2: '-18.5' }],
  ['readThermostatCompanionProperties', 'WenKongQiBanLv', { RedTrigger: '8' }, { RedTrigger: 8, Volume: '' }],
  ['readJcThermostatProperties', 'tempJC', { WareTemp: '235' }, { WareTemp: 23.5, ColdOpenTemp: '' }],
])('%s scales what a %s sends', (name, kind, sent, shown) => {
  expect((readers[name] as Reader)([entry('mine', sent)], device(kind))).toMatchObject(shown)
})

// The same figure means different things by product. On the meter DianBiao4G 31 is strong and 32
// has no class, yet 99 is weak; on energy the value is negative and judged together with the SNR.
test.each<[keyof typeof readers, ProductKind, PropertyValue, PropertyValue, string | undefined]>([
  ['readMeterProperties', 'DianBiao4G', 31, null, '强'],
  ['readMeterProperties', 'DianBiao4G', 20, null, '中'],
  ['readMeterProperties', 'DianBiao4G', 99, null, '弱'],
  ['readMeterProperties', 'DianBiao4G', 32, null, undefined],
  ['readMeterProperties', 'energy', -90, 60, '中'],
  ['readMeterProperties', 'energy', -111, -1, '弱'],
  ['readSocketProperties', 'zigBeeSocket', 171, null, '强'],
  ['readSocketProperties', 'socketLoRa', -54, 11, '强'],
  ['readTripleButtonProperties', 'ZhiNengAnJianTriple', -50, -1, '弱'],
  ['readTempHumSensorProperties', 'nbWeather', -110, 0, '弱'],
])('%s classes the signal of a %s: %s, %s', (name, kind, RSRP, SNR, strength) => {
  expect((readers[name] as Reader)([entry('mine', { RSRP, SNR })], device(kind)).strength).toBe(strength)
})
