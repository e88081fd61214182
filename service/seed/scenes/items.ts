/*
 * Builds sample scene conditions, scene actions and timed actions for a world, tied to the devices
 * of one store. A device is looked up by kind and reshaped into the fields that scenes use; one
 * path then wraps it with a property for conditions and actions, another lays it out for timings.
 * Weather conditions take a city in place of a device, and a few actions name no device at all.
 */
import type { BatchTimingResult } from '../../../src/api/scenes/batchTimings'
import type { SceneCondition, SceneProperty, SceneResult } from '../../../src/api/scenes/items'
import { devicesOf } from '../../devices/find'
import { toRecord } from '../../devices/live'
import type { World } from '../../world'
import type { KnownKind } from '../devices/kinds'

/**
 * Leaves out the two fields that `item` and `weather` fill in themselves, so a caller cannot set
 * an id that differs from the outer one.
 */
type Property = Omit<SceneProperty, 'iotId' | 'cloudType'>

/**
 * Has to be an id that the store seed produces: company 1 at place 0 gives 1 * 100 + 0 + 1 = 101.
 */
const STORE = 101
/** 黄浦区 */
const CITY = 'CN101010106'

/**
 * The city stands where a device's `iotId` would, both outside and in the single property. The
 * property is spread last, so a `virtualIdentifier` of its own would replace 'weather'.
 */
const weather = (property: Property): SceneCondition => ({
  iotId: CITY,
  cloudType: 'hefeng',
  porpertyValue: [{ iotId: CITY, cloudType: 'hefeng', virtualIdentifier: 'weather', ...property }],
})

/** An item's class, identifier, value and name. */
const is = (
  virtualIdentifier: string,
  identifier: string,
  value: string | number,
  name: string,
): Property => ({
  virtualIdentifier,
  identifier,
  value,
  name,
})

/**
 * `as const` keeps the literal as the type; without it the operator would widen to `string`
 * wherever this is spread.
 */
const above = { operator: 'greatthan' } as const
const below = { operator: 'lowerthan' } as const

/** Conditions and actions of every form, about the first device of each kind in the store that has them all. */
export function sceneItems(world: World) {
  const { devices } = devicesOf(world, STORE)
  // A kind that the store lacks does not fail: the store's first device takes its place, so the
  // item then points at a device of another kind.
  const record = (kind: KnownKind) =>
    toRecord(world.name, devices.find(device => device.kind === kind) ?? devices[0])

  // The names shift here: the user's name becomes `deviceName` and the serial becomes `desc`.
  // `timed` relies on this and shifts them back.
  function device(kind: KnownKind) {
    const { iotId, productkey: pk, nickName, deviceName, onlineSmartUrl, offlineSmartUrl } = record(kind)
    const pictures = { onlineSmartUrl: `${onlineSmartUrl}`, offlineSmartUrl: `${offlineSmartUrl}` }
    return { iotId, pk, bindProductKey: pk, deviceName: `${nickName}`, desc: `${deviceName}`, ...pictures }
  }

  // `names` may replace `deviceName` and `desc`, as for one channel or one remote. `channel` is
  // taken out first, so it ends up only in the id and not as a field of the result.
  function item(
    kind: KnownKind,
    property: Property,
    { channel = '', ...names } = {} as Record<string, string>,
  ) {
    // A channel is addressed by a suffix: id "abc" with channel "2" gives "abc2". The same id goes
    // outside and into the property, and it must follow the spread of `device(kind)`, which would
    // otherwise restore the bare id.
    const iotId = device(kind).iotId + channel
    const cloudType = 'ali' as const
    return { ...device(kind), ...names, iotId, cloudType, porpertyValue: [{ iotId, cloudType, ...property }] }
  }

  function timed(kind: KnownKind, desc: string, map: BatchTimingResult['map']): BatchTimingResult {
    // Undoes the shift made in `device`. The serial leaves `desc` free for the parameter of that
    // name, which tells what the timing does.
    const { iotId, pk, deviceName: nickname, desc: deviceName, onlineSmartUrl: imgUrl } = device(kind)
    return { iotId, pk, bindPk: pk, nickname, deviceName, imgUrl, desc, identifier: 'APPSet', map }
  }

  // Shows the air conditioner's name instead of the controller's; the `iotId` remains that of the
  // controller.
  const westAir = { deviceName: '卖场西侧', desc: '清风-103' }
  // These numbers recur below and have to agree: '3' is the `remoteIndex` of `airOn` and the
  // `airIndex` of `heat`, and '103' is the `code` of `heat` and the end of the name above.
  const westCode = { infrared_id: '3', remote_id: device('hxdAirControl').iotId, remote_index: '103' }

  // The scale of a value depends on the device's kind. 'warm' holds '2830' for 28.3°C and 'humid'
  // '7000' for 70%, but 'channelWarm' holds '-5' for -5.0°C and 'evaporatorCold' -20 for -20°C.
  // Durations differ too: `powerDuration` 3 is hours, while `continueTime` 600_000 is ten minutes
  // in milliseconds. A negative `advanceTime` lies after the event, so '-600000' is ten minutes
  // past sunset. `satisfies` checks each entry and still keeps the keys known to callers.
  const conditions = {
    breakerOff: item('switch', is('switch', 'PowerSwitch', 'OFF', '关闭')),
    meterOffline: item('energy', { virtualIdentifier: 'onlineStatus', value: 'OFFLINE', name: '离线' }),
    energy: item('energy', {
      ...is('electricity', 'Electricity', '800', '本周用电量高于800kwh'),
      ...above,
      timeType: 'week',
    }),
    power: item('switch', {
      ...is('power', 'Power', '500', '功率高于500w延时3小时'),
      ...above,
      powerDuration: 3,
    }),
    warm: item('weather', {
      ...is('temperature', 'temperature_value', '2830', '高于指定温度28.3°C'),
      ...above,
      unit: '°C',
      temperatureDuration: 300_000,
    }),
    humid: item(
      'hxdAirControl',
      { ...is('humidity', 'humidity_value', '7000', '高于指定湿度70%'), ...above, unit: '%' },
      westAir,
    ),
    airOn: item('hxdAirControl', { ...is('switch', 'P', '1', '打开'), remoteIndex: '3' }, westAir),
    channelWarm: item(
      'fiveTempSensor',
      {
        ...is('temperature', 'temperature_value', '-5', '冷冻库高于指定温度-5.0°C'),
        ...above,
        unit: '°C',
        temperatureDuration: '',
      },
      { channel: '2' },
    ),
    probeWarm: item('superElectricityBoxLora', {
      ...is('temperature', 'IndepTemp', '5550', '温度探头1高于指定温度55.5°C'),
      ...above,
      unit: '°C',
      temperatureDuration: '',
    }),
    mistWarm: item(
      'nbTwoWater',
      { ...is('temperature', 'temperature_value', '3200', '二路高于指定温度32.0°C'), ...above, unit: '°C' },
      { channel: '2' },
    ),
    spraying: item(
      'fourpulseSpray',
      { ...is('switch', 'PowerSwitch', '1', '水果打开'), remoteIndex: 3 },
      { desc: '水果' },
    ),
    freezerWarm: item('WenKongQiGX024G', {
      ...is('wcmInnerw', 'RoomTemp_N2', -1200, '二路库内温度高于-12°C'),
      ...above,
    }),
    evaporatorCold: item('WenKongQi485', {
      ...is('wcmInnerw', 'EvapTemp', -20, '蒸发器温度低于-20°C'),
      ...below,
      unit: '°C',
    }),
    level: item('SuperKongZhiPelmora2', {
      ...is('brightnessPercent', 'PWM2', 70, '调光2为70%'),
      operator: 'equals',
    }),
    levelSpan: item('ZhiNengTiaoGuangQiPro', {
      ...is('brightnessPercent', 'PWM1', '20-80', '亮度区间在 20%～80%'),
      operator: 'between',
    }),
    keyPressed: item('ZhiNengAnJianTriple', is('motion', 'BUTTON2', 'PressAgain', '按键2被双击')),
    motion: item('personLoRa', is('motion', 'magnet_status', '1', '有人移动')),
    nobody: item('personLoRa', {
      ...is('motion', 'magnet_status', '1', '持续10分钟无人'),
      continueTime: 600_000,
    }),
    doorDown: item('rollingDoor', is('rollingDoorStatus', 'DoorState', 'Down', '关闭')),
    rain: weather({ identifier: 'outdoorWeather', operator: 'equals', value: '雨', name: '雨天' }),
    heat: weather({ identifier: 'tmp', ...above, value: '33', name: '室外温度高于33°C' }),
    dusk: {
      ...weather({ identifier: 'sunset', ...above, value: 'sunset', name: '日落后10分钟' }),
      advanceTime: '-600000',
    },
  } satisfies Record<string, SceneCondition>

  // The air conditioner's actions pass an empty property, because their command travels in
  // `tuyaAirControlSendKeysVo`; `porpertyValue` then holds just the id and cloud type. `spray` and
  // `greet` start from `device` instead of `item` and so have no `porpertyValue`. The last four
  // entries concern no device.
  const actions = {
    socketOff: item('zigBeeSocket', is('switch', 'P', '0', '关闭')),
    signOn: item('sixRelay', is('switch', 'RelaySwitch1', 'ON', '招牌灯打开')),
    relayOn: item('mainboardLora4G', is('switch', 'RelaySwitch8', 'ON', '打开')),
    dim: item('ZhiNengTiaoGuangQiPro', is('rollingDoorStatus', 'PWM1', 50, '调光亮度50%')),
    doorUp: item('rollingDoor', is('rollingDoorStatus', 'Operation', 'Up', '打开')),
    airOff: { ...item('hxdAirControl', {}, westAir), tuyaAirControlSendKeysVo: { ...westCode, power: '0' } },
    cool: {
      ...item('hxdAirControl', {}, westAir),
      tuyaAirControlSendKeysVo: {
        ...westCode,
        power: '1',
        mode: 'C',
        temp: '26',
        wind: 'L',
        windDirection: 'A',
      },
    },
    spray: {
      ...device('fourpulseSpray'),
      desc: '根茎',
      cloudType: 'ali',
      atomizerVo: { iotId: device('fourpulseSpray').iotId, channel: 2, powerSwitch: '1' },
    },
    greet: { ...device('HuaShuJi3'), musicUrl: { musicUrl: '1', name: '欢迎光临' } },
    closingCall: { ...item('SuperKongZhiPelmora2', {}), musicUrl: { musicUrl: '3', name: '本店即将打烊' } },
    delay: { delayTime: '90000' },
    message: { msgReceivers: ['13800000001', '13800000002'] },
    officialAccount: { wechatOfficialAccountReceivers: ['13800000001'] },
    warning: { warnMsg: true },
  } satisfies Record<string, SceneResult>

  // The keys of `map` depend on the kind, and one kind can need different ones: `channelOff`
  // switches a channel through `PowerSwitch2`, while `airOn`, on the same kind, names an air
  // conditioner by `airIndex` and `code`. Dimming takes the plain percentage, 60 for 60%.
  const timingActions = {
    socketOn: timed('loRa10AChaZuo', '打开', { PowerSwitch: 'ON' }),
    outletOff: timed('ZhiNengChaPai', '16A插孔关闭', { PowerSwitch1: 'OFF' }),
    signOn: timed('sixRelay', '招牌灯打开', {
      type: 'switch',
      index: 0,
      iotId: device('sixRelay').iotId,
      RelaySwitch1: 'ON',
    }),
    channelOff: timed('SuperKongZhiPelmora', '开关2关闭', { index: 2, type: 'Switch', PowerSwitch2: 'OFF' }),
    dim: timed('ZhiNengKongZhiPelmora3', '三路调光至60%', { PowerSwitch1: 'ON', PWM3: 60 }),
    coolerOff: timed('WenKongQiGX024G', '二路关闭', { ThermostatPower_N2: 'OFF', airIndex: 0 }),
    spray: timed('fourpulseSpray', '4路打开', { Channel: 4, PowerSwitch: '1' }),
    airOn: timed('SuperKongZhiPelmora', '前厅打开', { PowerSwitch: 'ON', airIndex: '2', code: '102' }),
    heat: timed('hxdAirControl', '卖场西侧打开 制热,22°C,低速,风向下', {
      PowerSwitch: 'ON',
      Mode: 'H',
      Speed: 'L',
      WindDirection: 'D',
      SetTemperature: '22',
      airIndex: '3',
      code: '103',
    }),
  }

  return { conditions, actions, timingActions }
}
