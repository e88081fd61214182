/*
 * Checks what options of the device menus write against rows put down by hand, for conditions,
 * actions and timings. A row names kinds of devices and a path of taps; for each kind a device is
 * made up, its menu is built from that device and the shared facts, and the path is walked to an
 * option. What the option and the column's form then write together must equal the row. Two more
 * tests guard the table itself: one finds kinds that have a menu but no row, the other finds forms
 * of options that no row reaches.
 */
import { expect, test } from 'vitest'
import type { DeviceRecord } from '@/api/devices'
import { kindOf, type ProductKind, productKeys } from '@/devices/kinds'
import { menuOf } from '@/scenes/catalogue'
import * as inputs from '@/scenes/catalogue/inputs'
import { type Entry, isGroup, type Option, optionsOf } from '@/scenes/catalogue/option'
import type { Column } from '@/scenes/catalogue/pages'
import { forms } from '@/scenes/items'

// What the service reads, written down by hand: never take a row from what the catalogue gives.

const deviceOf = (kind: string): DeviceRecord => ({
  iotId: 'd',
  productkey: productKeys()[kind as ProductKind],
  nickName: '设备',
  deviceName: 'SN',
  propertyVos: [{ key: 'Model', value: '5' }],
})

/**
 * The air conditioner that the menus offer as 前厅. Its values come back in the expected items under
 * other names: '2' as remoteIndex, infrared_id or airIndex, 'p' as remote_id, '77' as remote_index
 * or code. They differ from one another, so two fields that are mixed up make a row fail.
 */
const slot = { id: 9, airIndex: '2', pid: 'p', row: '77', airDesc: '前厅', airBrandType: '清风-77' }
/**
 * Handed to the menus of all kinds, including those that have nothing to do with air conditioners.
 * The texts that can be tapped depend on it: without the slot no path with 前厅 could be walked.
 */
const facts = { slots: [slot], values: { TN: '1', Channel_Num: '4' } }

/** The texts that are tapped, joined by "/"; what the item then holds; and the value, where one is asked for. */
type Row = [kinds: ProductKind[], taps: string, item: object, value?: unknown]

/**
 * The id stands twice, on the item and on the one entry of its list, and both must agree. The odd
 * spelling of the list's key is part of what is compared, so correcting it here alone breaks the
 * rows. Called with an empty object it still gives one entry, with nothing but the id and the
 * cloud type; actions for air conditioners, and for audio on boards, expect just that.
 */
const holds = (property: object, iotId = 'd') => ({
  iotId,
  cloudType: 'ali',
  porpertyValue: [{ iotId, cloudType: 'ali', ...property }],
})

/**
 * Whether the value is text or a number matters, because toEqual tells '50' from 50. So does the
 * scale, which depends on the kind: 20.3 degrees become '2030' on a board but '20.3' on
 * fiveTempSensor, and -12 becomes the number -1200 on WenKongQiGX024G, while WenKongQi485 keeps
 * -18 as it is. Without an id of its own the entry falls back to 'd'; 'd2' is for rows about a
 * second sensor.
 */
const is = (
  virtualIdentifier: string,
  identifier: string,
  value: string | number,
  name: string,
  more = {},
  iotId?: string,
) => holds({ virtualIdentifier, identifier, value, name, ...more }, iotId)

/**
 * Differs from the next one only by the unit. The two can't be swapped: a row that uses this one
 * fails as soon as a unit is written, and some kinds write one for the same sort of temperature
 * while others don't.
 */
const above = { operator: 'greatthan' }
const warmer = { operator: 'greatthan', unit: '°C' }
const colder = { operator: 'lowerthan', unit: '°C' }
const damper = { operator: 'greatthan', unit: '%' }
const equals = { operator: 'equals' }
/**
 * Replaces the name and description of the device itself, since a row's item is spread over the
 * usual fields. With it the item is called 前厅, without it 设备.
 */
const ofAir = { deviceName: '前厅', desc: '清风-77' }
const airCode = { infrared_id: '2', remote_id: 'p', remote_index: '77' }
/**
 * Serves both as the value handed to the option and as part of the expected action. The timings
 * expect the same choice under other keys: temp '26' becomes SetTemperature, and wind 'L' becomes
 * Speed.
 */
const cooling = { mode: 'C', temp: '26', wind: 'L', windDirection: 'U' }
const song = { musicUrl: '3', name: '欢迎光临' }

// biome-ignore format: a table
const { sockets, meteredSockets, dimmers, metered, airs, measuringAirs, controlBoxes, mainBoards, twoChannels } = {
  sockets: ['zigBeeSocket', 'TongDuanQi', 'loRa10AChaZuo', 'loRa16AChaZuo'],
  meteredSockets: ['loRa10AChaZuo', 'loRa16AChaZuo'],
  dimmers: ['ZhiNengTiaoGuangQiPro', 'ZhiNengKongZhiPelmora3'],
  metered: ['switch', 'energy', 'YongDianPelmora', 'ZhiNengChaPai'],
  airs: ['airCondition', 'infraredContro', 'hxdAirControl', 'loraAirControl', 'nbInfraredRemoteControl', 'airControl4GOC'],
  measuringAirs: ['hxdAirControl', 'loraAirControl', 'nbInfraredRemoteControl', 'airControl4GOC'],
  controlBoxes: ['SuperKongZhiPelmora', 'SuperKongZhiPelmora2'],
  mainBoards: ['mainboardLora4G', 'mainboardLora4GTwo', 'multifunctionalCtrlBoxThree'],
  twoChannels: ['WenKongQiGX024G', 'WenKongQiHK1834G', 'WenKongQiDB105C4G', 'WenKongQiECS164G', 'twoTempControlGx01'],
} satisfies Record<string, ProductKind[]>
/**
 * Actions treat these kinds alike and use the whole list. Conditions on an air conditioner do not:
 * superElectricityBoxLora keeps the device's own name there, while the others take that of the air
 * conditioner, so that row is split in two.
 */
const boards: ProductKind[] = ['superElectricityBoxLora', ...controlBoxes, ...mainBoards]

// biome-ignore format: a table
const wire: Record<Column, Row[]> = {
  conditions: [
    [['switch', 'entranceGuard'], '关闭', is('switch', 'PowerSwitch', 'OFF', '关闭')],
    [sockets, '打开', is('switch', 'P', '1', '打开')],
    [['ZhiNengChaPai'], '16A插孔打开', is('switch', 'PowerSwitch1', 'ON', '16A插孔打开')],
    [[...metered, ...meteredSockets, ...dimmers], '用电量高于指定值', is('electricity', 'Electricity', '50', '本周用电量高于50kwh', { ...above, timeType: 'week' }), { amount: '50', period: 'week' }],
    [[...metered, ...meteredSockets, ...dimmers], '功率高于指定值', is('power', 'Power', '500', '功率高于500w延时3小时', { ...above, powerDuration: 3 }), { amount: '500', hours: 3 }],
    [['energy'], '离线', holds({ virtualIdentifier: 'onlineStatus', value: 'OFFLINE', name: '离线' })],
    [['sixRelay'], '四路开关', is('switch', 'RelaySwitch4', 'ON', '四路开关打开'), 'ON'],
    [['ZhiNengTiaoGuangQiPro'], '关闭', is('switch', 'PowerSwitch1', 'OFF', '关闭')],
    [['ZhiNengTiaoGuangQiPro'], '设置亮度区间', is('brightnessPercent', 'PWM1', '10-90', '亮度区间在 10%～90%', { operator: 'between' }), [10, 90]],
    [['ZhiNengTiaoGuangQiPro'], '调光亮度', is('brightnessPercent', 'PWM1', 50, '调光亮度50%', equals), 50],
    [['ZhiNengKongZhiPelmora3'], '2路调光亮度', is('brightnessPercent', 'PWM2', 70, '2路调光亮度70%', equals), 70],
    [controlBoxes, '开关2/打开', is('switch', 'PowerSwitch2', 'ON', '开关2打开')],
    [['SuperKongZhiPelmora2'], '调光1/40%', is('brightnessPercent', 'PWM1', 40, '调光1为40%', equals)],
    [mainBoards, '开关6/关闭', is('switch', 'RelaySwitch6', 'OFF', '开关6关闭')],
    [['superElectricityBoxLora', 'mainboardLora4G'], '主板温湿度/高于指定湿度', is('humidity', 'humidity_value', '4500', '主板温湿度高于指定湿度45%', damper), 45],
    [['superElectricityBoxLora'], '温度探头1/高于指定温度', is('temperature', 'IndepTemp', '2030', '温度探头1高于指定温度20.3°C', warmer), 20.3],
    [['mainboardLora4G'], '温度探头1/高于指定温度', is('temperature', 'temperature_value', '2030', '温度探头1高于指定温度20.3°C', warmer), 20.3],
    [['superElectricityBoxLora'], '空调：前厅/关闭', is('switch', 'P', '0', '前厅关闭', { remoteIndex: '2' })],
    [[...controlBoxes, ...mainBoards], '空调：前厅/关闭', { ...is('switch', 'P', '0', '前厅关闭', { remoteIndex: '2' }), ...ofAir }],
    [airs, '前厅/打开', { ...is('switch', 'P', '1', '打开', { remoteIndex: '2' }), ...ofAir }],
    [measuringAirs, '前厅/高于指定湿度', { ...is('humidity', 'humidity_value', '4500', '高于指定湿度45%', damper), ...ofAir }, 45],
    [['WenKongQiGX024G', 'WenKongQiHK1834G', 'WenKongQiDB105C4G'], '一路库内温度/一路库内温度高于', is('wcmInnerw', 'RoomTemp_N1', -1200, '一路库内温度高于-12°C', above), -12],
    [['WenKongQiECS164G'], '二路库内温度/二路库内温度高于', is('wcmInnerw', 'RoomTemp_N2', -1200, '二路库内温度高于-12°C', warmer), -12],
    [['twoTempControlGx01'], '一路库内温度/一路库内温度高于', is('wcmInnerw', 'WareTemp_N1', 0, '一路库内温度高于0°C', above), 0],
    [['WenKongQiGX024G', 'WenKongQiHK1834G', 'WenKongQiDB105C4G', 'twoTempControlGx01'], '二路蒸发器温度/二路蒸发器温度高于', is('wcmEvaporatorw', 'EvaporatorTemp_N2', -2000, '二路蒸发器温度高于-20°C', above), -20],
    [twoChannels, '二路温控器开关/二路温控器关闭', is('switch', 'ThermostatPower_N2', 'OFF', '关闭')],
    [['nbControlWeather', 'nbControlWeather02'], '库内温度/库内温度低于', is('wcmInnerw', 'WareTemp', -1800, '库内温度低于-18°C', colder), -18],
    [['nbControlWeather', 'nbControlWeather02'], '蒸发器温度/蒸发器温度高于', is('wcmEvaporatorw', 'EvaporatorTemp', 500, '蒸发器温度高于5°C', warmer), 5],
    [['nbControlWeather'], '温控器开关/温控器关闭', is('switch', 'ThermostatPower', 'OFF', '关闭')],
    [['nbControlWeather02'], '温控器开关/温控器关闭', is('switch', 'PowerSwitch', 'OFF', '关闭')],
    [['WenKongQi485'], '库内温度/库内温度低于', is('wcmInnerw', 'FreezerTemp', -18, '库内温度低于-18°C', colder), -18],
    [['WenKongQi485'], '蒸发器温度/蒸发器温度高于', is('wcmInnerw', 'EvapTemp', 5, '蒸发器温度高于5°C', warmer), 5],
    [['weather', 'nbWeather', 'loraWeather'], '高于指定湿度', is('humidity', 'humidity_value', '4500', '高于指定湿度45%', damper), 45],
    [['weather', 'nbWeather', 'loraWeather'], '低于指定温度', is('temperature', 'temperature_value', '-500', '低于指定温度-5.0°C', colder), -5],
    [['fiveTempSensor'], '二路温度/高于指定温度', is('temperature', 'temperature_value', '20.3', '二路温度高于指定温度20.3°C', warmer, 'd2'), 20.3],
    [['fiveTempSensor'], '二路温度/高于指定湿度', is('humidity', 'humidity_value', '45', '二路温度高于指定湿度45%', damper, 'd2'), 45],
    [['personLoRa'], '有人移动', is('motion', 'magnet_status', '1', '有人移动')],
    [['personLoRa'], '无人移动', is('motion', 'magnet_status', '1', '持续10分钟无人', { continueTime: 600_000 }), 10],
    [['sosLoRa'], '被按下', is('motion', 'magnet_status', '1', '被按下')],
    [['smartAudio4GOC'], '有人经过', is('motion', 'magnet_status', '1', '有人经过')],
    [['ZhiNengAnJianTriple'], '按键2被双击', is('motion', 'BUTTON2', 'PressAgain', '按键2被双击')],
    [['VirtualButton'], '按键3被按下', is('motion', 'BUTTON3', 'Press', '按键3被按下')],
    [['nbTwoWater'], '二路/打开', is('switch', 'PowerSwitch2', 'ON', '二路打开')],
    [['nbTwoWater'], '二路/高于指定温度', is('temperature', 'temperature_value', '2030', '二路高于指定温度20.3°C', warmer, 'd2'), 20.3],
    [['fourpulseSpray'], '3路/打开', { ...is('switch', 'PowerSwitch', '1', '3路打开', { remoteIndex: 3 }), desc: '3路' }],
    [['fourpulseSpray'], '3路/高于指定温度', { ...is('temperature', 'temperature_value', '2030', '3路高于指定温度20.3°C', { ...warmer, remoteIndex: 3 }), desc: '3路' }, 20.3],
    [['entranceGuard'], '常开', is('switch', 'NormalOpen', 'ON', '常开')],
    [['rollingDoor'], '悬空', is('rollingDoorStatus', 'DoorState', 'Float', '悬空')],
  ],
  actions: [
    [['switch', 'entranceGuard', 'nbControlWeather02'], '打开', is('switch', 'PowerSwitch', 'ON', '打开')],
    [sockets, '关闭', is('switch', 'P', '0', '关闭')],
    [['ZhiNengChaPai'], '16A插孔关闭', is('switch', 'PowerSwitch1', 'OFF', '16A插孔关闭')],
    [['sixRelay'], '六路开关', is('switch', 'RelaySwitch6', 'OFF', '六路开关关闭'), 'OFF'],
    [['ZhiNengTiaoGuangQiPro'], '打开', is('switch', 'PowerSwitch1', 'ON', '打开')],
    [['ZhiNengTiaoGuangQiPro'], '调光亮度', is('rollingDoorStatus', 'PWM1', 0, '调光亮度0%'), 0],
    [['ZhiNengKongZhiPelmora3'], '开关关闭', is('switch', 'PowerSwitch1', 'OFF', '关闭')],
    [['ZhiNengKongZhiPelmora3'], '2路调光亮度', is('rollingDoorStatus', 'PWM2', 70, '2路调光亮度70%'), 70],
    [controlBoxes, '开关2/打开', is('switch', 'PowerSwitch2', 'ON', '开关2打开')],
    [['SuperKongZhiPelmora2'], '调光1/40%', is('rollingDoorStatus', 'PWM1', 40, '调光1至40%')],
    [mainBoards, '开关3/打开', is('switch', 'RelaySwitch3', 'ON', '打开')],
    [boards, '空调：前厅/关闭', { ...holds({}), ...ofAir, tuyaAirControlSendKeysVo: { ...airCode, power: '0' } }],
    [airs, '前厅/空调调整到指定状态', { ...holds({}), ...ofAir, tuyaAirControlSendKeysVo: { ...airCode, power: '1', ...cooling } }, cooling],
    [twoChannels, '二路温控器开关', is('switch', 'ThermostatPower_N2', 'OFF', '二路温控器开关关闭'), 'OFF'],
    [['nbControlWeather', 'WenKongQi485'], '打开', is('switch', 'ThermostatPower', 'ON', '打开')],
    [['nbTwoWater'], '一路开关', is('switch', 'PowerSwitch1', 'ON', '一路开关打开'), 'ON'],
    [['fourpulseSpray'], '2路/打开', { desc: '2路', cloudType: 'ali', atomizerVo: { channel: 2, iotId: 'd', powerSwitch: '1' } }],
    [['entranceGuard'], '常开', is('switch', 'NormalOpen', 'ON', '常开')],
    [['rollingDoor'], '关闭', is('rollingDoorStatus', 'Operation', 'Down', '关闭')],
    [['smartAudio4GOC', 'smartAudio', 'HuaShuJi3'], '选择音频', { musicUrl: song }, song],
    [boards, '选择音频', { ...holds({}), musicUrl: song }, song],
  ],
  timings: [
    [['switch', 'entranceGuard', ...meteredSockets], '打开', { desc: '打开', map: { PowerSwitch: 'ON' } }],
    [['ZhiNengChaPai'], '16A插孔关闭', { desc: '16A插孔关闭', map: { PowerSwitch1: 'OFF' } }],
    [['sixRelay'], '四路开关', { desc: '四路开关打开', map: { type: 'switch', index: 3, iotId: 'd', RelaySwitch4: 'ON' } }, 'ON'],
    [['ZhiNengTiaoGuangQiPro'], '调光亮度', { desc: '调光至50%', map: { PowerSwitch1: 'ON', PWM1: 50 } }, 50],
    [['ZhiNengKongZhiPelmora3'], '三路调光亮度', { desc: '三路调光至100%', map: { PowerSwitch1: 'ON', PWM3: 100 } }, 100],
    [['SuperKongZhiPelmora'], '开关2/关闭', { desc: '开关2关闭', map: { index: 2, type: 'Switch', PowerSwitch2: 'OFF' } }],
    [airs, '前厅/关闭', { desc: '关闭', map: { PowerSwitch: 'OFF', airIndex: '2', code: '77' } }],
    [airs, '前厅/空调调整到指定状态', { desc: '前厅打开 制冷,26°C,低速,风向上', map: { PowerSwitch: 'ON', Mode: 'C', Speed: 'L', WindDirection: 'U', SetTemperature: '26', airIndex: '2', code: '77' } }, cooling],
    [twoChannels, '二路温控器开关', { desc: '二路关闭', map: { ThermostatPower_N2: 'OFF', airIndex: 0 } }, 'OFF'],
    [['fourpulseSpray'], '2路/打开', { desc: '2路打开', map: { Channel: 2, PowerSwitch: '1' } }],
  ],
}

/**
 * Goes one level down for each text: for 开关2/打开 it finds the group 开关2 and then looks for 打开 among
 * its entries. Where a text occurs twice the first entry wins, and texts left over after an option
 * are ignored.
 */
function tapped(entries: Entry[], [text, ...further]: string[]): Option {
  const entry = entries.find(entry => entry.text === text)
  // Also reached when a path stops at a group, because the next call then looks for an undefined
  // text. A row must therefore lead all the way to an option.
  if (!entry) throw new Error(`Not offered: ${text}`)
  return isGroup(entry) ? tapped(entry.entries, further) : entry
}

/**
 * The same two texts land under different keys: a scene puts the nickname into deviceName and the
 * serial name into desc, whereas a timing keeps the serial name in deviceName.
 */
const ofScene = { deviceName: '设备', desc: 'SN' }
const ofTiming = { nickname: '设备', deviceName: 'SN', identifier: 'APPSet' }
/**
 * The cast holds because the type of the table demands a row list for each column and allows no
 * other key.
 */
const columns = Object.keys(wire) as Column[]

test.each(columns)('the %s of each kind are written as the service reads them', column => {
  for (const [kinds, taps, item, value] of wire[column])
    for (const kind of kinds) {
      const device = deviceOf(kind)
      // A kind without a menu in this column gets an empty list, so the failure names the text
      // that was not offered. That error ends the test for the whole column, unlike a wrong item.
      const option = tapped(menuOf(device, column)?.entries(device, facts) ?? [], taps.split('/'))
      // The row comes last in the comparison below and so overrides these fields where it names
      // them itself.
      const usual = { iotId: 'd', pk: device.productkey, ...(column === 'timings' ? ofTiming : ofScene) }
      const written = forms[column].write(device, option.write(value))
      // Soft, so that one run reports all the items that differ; the message tells which kind and
      // which taps.
      expect.soft(written, `${kind} ${taps}`).toEqual({ ...usual, ...item })
    }
})

test.each(columns)('every kind that offers %s has a row', column => {
  const offering = Object.keys(productKeys())
    .map(deviceOf)
    .filter(device => menuOf(device, column))
  // The sets must match both ways: a kind that gains a menu needs a row, and a row for a kind
  // without a menu fails too. Each device is turned back into its kind from the product key.
  expect(new Set(wire[column].flatMap(([kinds]) => kinds))).toEqual(new Set(offering.map(kindOf)))
})

/** What options have in common whose items differ only in a number, a state or a direction. */
function formOf({ marks, input }: Option) {
  const { virtualIdentifier, identifier, map, air, mist } = marks
  const fields = Object.keys({ ...map, ...air, ...mist })
  // Inputs are told apart by identity, and the name under which one is exported stands for it. An
  // option that asks for nothing finds no match and adds only an empty text.
  const asked = Object.entries(inputs).find(([, known]) => known === input)?.[0]
  // Dropping the digits lets one row speak for a whole series: RelaySwitch3 and RelaySwitch6 both
  // become RelaySwitch. Only the keys of the written fields count, not their values, so 打开 also
  // covers 关闭 when both set the same key.
  return [virtualIdentifier, identifier, ...fields, asked].join(' ').replace(/\d/g, '')
}

test.each(columns)('every form of %s has a row', column => {
  const entriesOf = (kind: string) => menuOf(deviceOf(kind), column)?.entries(deviceOf(kind), facts) ?? []
  // Kinds are not part of a form, so a row for one kind covers the same form on another. What
  // differs between such kinds is caught only if each has its own place in a row.
  const offered = Object.keys(productKeys()).flatMap(kind => optionsOf(entriesOf(kind)))
  const written = wire[column].flatMap(([kinds, taps]) =>
    kinds.map(kind => tapped(entriesOf(kind), taps.split('/'))),
  )
  expect(new Set(written.map(formOf))).toEqual(new Set(offered.map(formOf)))
})
