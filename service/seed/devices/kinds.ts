/*
 * Describes the products that seeded devices can be: the name, the picture, the values a new
 * device tells and how its card reads them. Small value sets for radio, electricity and climate
 * are spread into builders such as climate or board, and these help to fill four groups that are
 * merged into `kinds`. newDevice copies a kind's values and lays the SIM number and the device's
 * own values over them. The mere presence of an identifier matters too: Volume brings songs,
 * BackMode play lists, and ICCID or CardID a SIM.
 */
import type { PropertyValue } from '../../../src/api/devices'
import type { ProductKind } from '../../../src/devices/kinds'
import type { Picture } from '../../devices/pictures'

/**
 * By identifier. The scale differs by product: 4.2 ℃ is 420 in one, 42 in another and '4.2' in a
 * third, so a value can't be read without its kind.
 */
export type Values = Record<string, PropertyValue>

/** What the devices of a product have in common. */
export interface Kind {
  /** The product's name. */
  name: string
  /**
   * seedPictures asks for it in an on and an off look.
   */
  picture: Picture
  /** What a new device tells, in its own units. */
  values: Values
  /** What it tells only when asked. */
  asked?: Values
  /** The identifier of the main switch. */
  main?: string
  /** What its card shows: by identifier the label, the unit, and how many of the device's units make one. */
  card?: Record<string, [desc: string, unit?: string, parts?: number]>
  /** The identifiers that lists give besides. */
  extra?: string[]
  /** The average use of an hour, in kWh or tonnes. */
  hourly?: number
}

// Radio and firmware

const versions = { BasicsVersion: 'V2.3.1', APPVersion: 'M4_R06A05' }
/** The SIM number is filled in for each device. */
const by4G = { ICCID: '', RSRP: 24, ...versions }
/**
 * ICCID is here too, so an NB device gets a SIM number and SIM dates like a 4G one, but no
 * firmware versions.
 */
const byNb = { ICCID: '', RSRP: -84, SNR: 62 }
/**
 * Without ICCID, newDevice adds no SIM number, phone or data allowance.
 */
const byLoRa = { RSRP: -52, SNR: 12 }
const byZigBee = { LQI: 186 }
/**
 * The signal stands twice, after the network name and alone, so change both together.
 */
const byWifi = { WIFI: 'Shop-Office:-47', RSSI: -47 }

// Electricity. What is 0 here is worked out from the use.

const phaseA = { A_Voltage: 229, A_Current: 0 }
/**
 * Phase A comes from phaseA, so single-phase and three-phase kinds use the same identifiers for
 * it.
 */
export const threePhases = { ...phaseA, B_Voltage: 231, B_Current: 0, C_Voltage: 228, C_Current: 0 }
/**
 * Some sockets have an hourly use but not these two values, so the one does not imply the other.
 */
const metered = { Power: 0, Electricity: 0 }
const powerCard = { Power: ['功率', 'W'] } as const satisfies Kind['card']
/**
 * For energy and DianBiao4G, the two kinds that have electricity_value; the reading is given
 * without a unit.
 */
const meterCard: Kind['card'] = { ...powerCard, electricity_value: ['读数'] }

/**
 * Numbers from 1: series('Memory', 2, 1) gives Memory1 and Memory2, both 1, and a count of 0 gives
 * an empty object. To let one member differ, set it after the spread, as the later key wins.
 */
const series = (name: string, count: number, value: PropertyValue): Values =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [`${name}${i + 1}`, value]))

// Climate and cooling

const air = { T: 2430, H: 5260 }
/**
 * T and H are told in hundredths: 2430 is 24.3 ℃ and 5260 is 52.6 %.
 */
const airCard: Kind['card'] = { T: ['温度', '℃', 100], H: ['湿度', '%', 100] }

/** The same values for both channels. */
const twice = (values: Values): Values =>
  Object.fromEntries(
    Object.entries(values).flatMap(([name, value]) => [
      [`${name}_N1`, value],
      [`${name}_N2`, value],
    ]),
  )

/**
 * `inside` is the identifier of the measured temperature, RoomTemp or WareTemp by product. It is
 * used for both the values and the card, so the two can't drift apart: with RoomTemp the card
 * reads RoomTemp_N1, and 360 divided by 100 shows 3.6 ℃. It must not equal one of the fixed
 * identifiers below it, or the later entry would replace its value.
 */
const twoChannels = (name: string, inside: string): Kind => ({
  name,
  picture: 'thermostat',
  values: {
    ...by4G,
    ...twice({
      [inside]: 360,
      EvaporatorTemp: -850,
      SetTemp: 300,
      EndDefrostTemp: 1000,
      HighTemp: 1200,
      TempDeviation: 200,
      DefrostSpace: 6,
      DefrostTime: 20,
      DefrostStatus: 'OFF',
      FanMode: 0,
      FanStopDelay: 60,
      LightStatus: 'ON',
      ThermostatPower: 'ON',
      CompressorPower: 'ON',
      CompressorDelay: 3,
      FistErrorDleay: 30,
      TempAlarmDelay: 45,
    }),
  },
  card: { [`${inside}_N1`]: ['一路', '℃', 100], [`${inside}_N2`]: ['二路', '℃', 100] },
})

/**
 * `radio` may carry more than radio values, as for loraAirControl. It comes first, so T, H, M, S,
 * P and N from here win over the same identifiers in it.
 */
const airControl = (name: string, radio: Values): Kind => ({
  name,
  picture: 'airConditioner',
  values: { ...radio, ...air, M: 'C', S: 'A', P: '1', N: 1 },
  card: airCard,
})

/**
 * B is set after `radio`, so a B passed in would be replaced by 87. Other extras, such as the RT
 * of nbWeather, get through.
 */
const climate = (name: string, radio: Values): Kind => ({
  name,
  picture: 'climate',
  values: { ...radio, ...air, B: 87 },
  card: airCard,
})

/**
 * Gives no card, main switch or hourly use, so newDevice leaves the device's own use undefined.
 */
const gateway = (name: string, values: Values): Kind => ({ name, picture: 'gateway', values })

/**
 * Without `main` the kind has no main switch, even if it tells a PowerSwitch, as socketLoRa and
 * nbSocket do. One average serves all six sockets; newDevice scales it by device, so their use can
 * still differ.
 */
const socket = (name: string, values: Values, main?: string): Kind => ({
  name,
  picture: 'socket',
  values,
  main,
  hourly: 0.18,
})

/**
 * The order of the spreads decides. The relays start OFF, then PowerSwitch1 is set to ON, and
 * `more` comes last so that a product can override the rest: superElectricityBoxLora lowers Volume
 * from 30 to 6. With its 0 relays both series are empty, and PowerSwitch1 is there because it is
 * set on its own.
 */
const superController = (name: string, relays: number, more: Values): Kind => ({
  name,
  picture: 'controller',
  values: {
    ...by4G,
    ...air,
    N: '2',
    Volume: 30,
    AudioSwitch: 'ON',
    InfraredState: 1,
    InfraredDelay: 300,
    InfraredNumList: '1,2',
    ...series('PowerSwitch', relays, 'OFF'),
    PowerSwitch1: 'ON',
    ...series('Memory', relays, 1),
    ...more,
  },
  card: airCard,
})

/**
 * Close to superController, but the relays are called RelaySwitch and Memory starts at 0. There is
 * no parameter for extra values, so these products differ in name and relay count alone.
 * RelaySwitch1 has to follow the series, which would otherwise set it back to OFF.
 */
const board = (name: string, relays: number): Kind => ({
  name,
  picture: 'controller',
  values: {
    ...by4G,
    ...air,
    IndepTemp: 410,
    N: '2',
    TN: 1,
    Volume: 6,
    AudioSwitch: 'ON',
    ...series('RelaySwitch', relays, 'OFF'),
    RelaySwitch1: 'ON',
    ...series('Memory', relays, 0),
  },
  card: airCard,
})

/**
 * The product's values come last, so HuaShuJi3 replaces the Volume of 6 by 45.
 */
const speaker = (name: string, values: Values): Kind => ({
  name,
  picture: 'speaker',
  values: {
    Volume: 6,
    InfraredState: 1,
    BackSwitch: 'ON',
    AdvertSwitch: 'ON',
    RedTrigger: 138,
    DownloadState: 'Finished',
    NoTriggerTime: 3,
    EnterpriseCtrl: '1',
    ...values,
  },
})

/**
 * BackMode is the identifier that seedPlayLists looks for. HuaShuJi3 goes without these values and
 * so has songs but no lists.
 */
const withLists = { AdvertMode: 'Order', BackMode: 'Random', RedSpace: '2' }

/**
 * `satisfies` checks the entries yet keeps their exact keys, which KnownKind is built from; a type
 * annotation would widen them to all of ProductKind. Scales stay the product's own: PowerFactor is
 * 0.94 for energy and 92 for nbGatewayEle. The hourly figures are averages that newDevice
 * multiplies by 0.4 + 1.2 × chance: where chance gives 0.25, the 6.2 of energy becomes 4.34.
 */
const electricity = {
  switch: {
    name: '智能空气开关',
    picture: 'breaker',
    values: {
      ...phaseA,
      ...metered,
      PowerSwitch: 'ON',
      Type: '1P',
      FunctionType: '0',
      LeakageProtection: '0',
      MaxElectric: 32,
      MaxLeakCur: 30,
      LeakCur: 2,
      ErrorState: '0',
      A_Temp: 3120,
    },
    main: 'PowerSwitch',
    card: powerCard,
    extra: ['Type', 'LeakageProtection'],
    hourly: 0.7,
  },
  YongDianPelmora: {
    name: '用电监测断路器',
    picture: 'monitor',
    values: { ...phaseA, ...metered, NolkType: '1', MaxElectric: 63, A_Temp: 2980 },
    card: powerCard,
    extra: ['NolkType'],
    hourly: 0.9,
  },
  energy: {
    name: '三相智能电表',
    picture: 'meter',
    values: {
      ...byNb,
      ...threePhases,
      ...metered,
      electricity_value: 0,
      PowerFactor: 0.94,
      SetRatio: '200:5',
      MeterType: 'DLT645',
    },
    card: meterCard,
    hourly: 6.2,
  },
  DianBiao4G: {
    name: '4G智能电表',
    picture: 'meter',
    values: {
      ...by4G,
      ...threePhases,
      ...metered,
      electricity_value: 0,
      PowerFactor: 0.91,
      SetRatio: '1:1',
      PowerSwitch: 'ON',
    },
    asked: { MaxPower: 12, UploadPeriod: 10 },
    main: 'PowerSwitch',
    card: meterCard,
    hourly: 3.4,
  },
  nbGatewayEle: {
    name: 'NB三相计量电箱',
    picture: 'meter',
    values: {
      ...byNb,
      ...threePhases,
      ...metered,
      PowerFactor: 92,
      PowerFactorLimit: 80,
      CurrentLimit: 30,
      VoltageLimit: 15,
    },
    card: powerCard,
    hourly: 7.1,
  },
  sixRelay: {
    name: '六路智能开关',
    picture: 'relay',
    values: {
      ...by4G,
      ...metered,
      Voltage: 230,
      Current: 0,
      AudioSwitch: 'OFF',
      ...series('RelaySwitch', 6, 'OFF'),
      RelaySwitch2: 'ON',
    },
    card: powerCard,
    hourly: 0.5,
  },
  ZhiNengChaPai: {
    name: '智能插排',
    picture: 'strip',
    values: {
      ...by4G,
      ...metered,
      Voltage: 228,
      Current: 0,
      PowerSwitch1: 'ON',
      PowerSwitch2: 'OFF',
      Remind: 0,
      Memory1: 1,
      Memory2: 0,
      Threshold1: 2500,
      Threshold2: 2500,
      UploadPeriod: 10,
    },
    main: 'PowerSwitch1',
    card: powerCard,
    hourly: 0.3,
  },
  zigBeeSocket: socket('ZigBee智能插座', { ...byZigBee, PowerSwitch: 'ON' }, 'PowerSwitch'),
  TongDuanQi: socket('智能通断器', { PowerSwitch: 'ON' }, 'PowerSwitch'),
  socketLoRa: socket('LoRa智能插座', { ...byLoRa, PowerSwitch: 'ON' }),
  nbSocket: socket('NB智能插座', { ...byNb, PowerSwitch: 'ON' }),
  loRa10AChaZuo: socket('LoRa插座10A', { ...byLoRa, ...metered, P: '1' }),
  loRa16AChaZuo: socket('LoRa插座16A', { ...byLoRa, ...metered, P: '1' }),
  ZhiNengTiaoGuangQiPro: {
    name: '智能调光器Pro',
    picture: 'dimmer',
    values: {
      ...by4G,
      ...metered,
      Voltage: 229,
      Current: 0,
      PowerSwitch1: 'ON',
      PWM1: 70,
      Reversal: '0',
    },
    main: 'PowerSwitch1',
    card: { PWM1: ['亮度', '%'], ...powerCard },
    hourly: 0.24,
  },
  ZhiNengKongZhiPelmora3: {
    name: '三路智能调光控制器',
    picture: 'dimmer',
    values: {
      ...by4G,
      ...metered,
      Voltage: 229,
      Current: 0,
      PowerSwitch1: 'ON',
      PWM1: 80,
      PWM2: 50,
      PWM3: 100,
      ...series('Reversal', 3, '0'),
    },
    main: 'PowerSwitch1',
    card: powerCard,
    hourly: 0.42,
  },
} satisfies Partial<Record<ProductKind, Kind>>

/**
 * None of these has an hourly use. A device that names one in `under` is linked by seedDevices to
 * the first device of that kind in its store. superElectricityBoxLora takes a whole
 * superController and then sets the picture; placed before the spread, 'box' would be overwritten
 * by 'controller'.
 */
const gateways = {
  gateway: gateway('WiFi电箱网关', { ...byWifi, MeterProtocol: 'DLT645' }),
  gateway4G: gateway('4G网关', by4G),
  zigbee4Gateway: gateway('ZigBee 4G网关', by4G),
  zigBeeGateWay: gateway('ZigBee电箱网关', { ...by4G, MeterProtocol: 'AEW100' }),
  eleBoxGateWayLoRa: gateway('LoRa电箱网关', { ...by4G, MeterProtocol: 'KLVM6023' }),
  loraGateWay: gateway('LoRa网关', by4G),
  CAT1GateWay: gateway('CAT1电箱网关', { ...by4G, MeterProtocol: '' }),
  nbSmartEleBox: gateway('NB智能电箱', { ...byNb, MeterProtocol: 'DLT645' }),
  ZCWiFiDianXiang: gateway('WiFi智能电箱', { ...byWifi, MeterProtocol: 'KLVRQEH' }),
  superElectricityBoxLora: {
    ...superController('LoRa超级电箱', 0, { Volume: 6, IndepTemp: 380, TN: 1, MeterProtocol: 'DLT645' }),
    picture: 'box',
  },
  SuperKongZhiPelmora: superController('超级控制箱', 4, { MeterProtocol: 'MODBUS' }),
  SuperKongZhiPelmora2: superController('超级控制箱二代', 6, {
    MeterProtocol: '',
    SearchFlag: 0,
    PWM1: 60,
    PWM2: 100,
    PWM3: 0,
    ...series('Reversal', 3, '0'),
  }),
  SuperGsteWayTen: gateway('超级网关', {
    ...by4G,
    Volume: 60,
    InfraredState: 1,
    MeterProtocol: 'DLT645-9600',
    RebootPeriod: 24,
  }),
  mainboardLora4G: board('超级主板（LoRa+4G）', 8),
  mainboardLora4GTwo: board('超级主板二代', 6),
  multifunctionalCtrlBoxThree: board('多功能控制箱三代', 6),
} satisfies Partial<Record<ProductKind, Kind>>

/**
 * Temperatures come in three scales here, and the parts in the card have to match:
 * nbControlWeather tells -1820 with 100 parts for -18.2 ℃, tempJC tells -183 with 10 for -18.3 ℃,
 * and WenKongQi485 tells '3.8' with none. In WenKongQiBanLv, BasicsVersion has to stand after by4G
 * to replace the version given there.
 */
const cooling = {
  airCondition: airControl('红外空调控制器', byZigBee),
  infraredContro: airControl('ZigBee红外控制器', byZigBee),
  hxdAirControl: airControl('四路空调控制器', byZigBee),
  loraAirControl: airControl('LoRa空调控制器', { ...byLoRa, B: 92, TD: '200', LocalPowerKey: '1' }),
  nbInfraredRemoteControl: airControl('NB红外遥控器', { ...byNb, B: 78 }),
  airControl4GOC: airControl('4G空调控制器', { ...by4G, ReportTime: 30, Offset: 0 }),
  nbControlWeather: {
    name: 'NB冷库温控器',
    picture: 'thermostat',
    values: {
      ...byNb,
      WareTemp: -1820,
      SetTemp: -1850,
      HighTemp: 500,
      LowTemp: -2500,
      EvaporatorTemp: -2310,
      EndDefrostTemp: 800,
      TempDeviation: 200,
      ThermostatPower: 'ON',
      CompressorPower: 'ON',
      CompressorDelay: 3,
      DripTime: 5,
      FanMode: 0,
      FanStatus: 'ON',
      FanStopDelay: 60,
      DoorStatus: 'OFF',
      LightStatus: 'ON',
      DefrostMode: 1,
      DefrostStatus: 'OFF',
      DefrostTime: 20,
      DefrostSpace: 6,
      ...series('DefrostTime_', 12, 'no'),
      DefrostTime_1: '6',
      DefrostTime_2: '14',
      DefrostTime_3: '22',
    },
    card: { WareTemp: ['库温', '℃', 100] },
  },
  nbControlWeather02: {
    name: 'NB冷柜温控器GX-02',
    picture: 'thermostat',
    values: {
      ...byNb,
      WareTemp: 420,
      SetTemp: 400,
      HighTemp: 1000,
      LowTemp: -200,
      EvaporatorTemp: -640,
      StartDefrostTemp: 200,
      EndDefrostTemp: 1000,
      TempDeviation: 200,
      ControlHigh: 1000,
      ControlLow: -500,
      FanOnTemp: 200,
      FanEndTemp: 800,
      CondenserHighTemp: 6500,
      CondenserTemp: 3500,
      CondenserErrorDelay: 5,
      PowerSwitch: 'ON',
      CompressorPower: 'ON',
      CompressorDelay: 3,
      CompressorStopDelay: 3,
      CompressorWork_Error: 30,
      CompressorStop_Error: 15,
      DefrostCompressorDelay: 2,
      DefrostStatus: 'OFF',
      DefrostTime: 20,
      DefrostType: '0',
      DefrostCycle: 6,
      DefrostCheck: 0,
      DefogMode: '1',
      DefogStatus: 'OFF',
      DefogOnTime: 10,
      DefogOffTime: 30,
      DisplayMode: '0',
      DripTime: 5,
      WareCheck: -100,
      LightStatus: 'ON',
      FanMode: '0',
      FanStatus: 'ON',
      FanOnMode: '0',
      FanOnDelay: 3,
      FanStopDelay: 60,
      DoorStatus: 'OFF',
      DoorProbe: '1',
      DoorErrorTime: 5,
      OpenErrorDelay: 60,
      StayErrorDelay: 30,
      EvaporatorProbe: '1',
      CondenserProbe: '0',
    },
    card: { WareTemp: ['柜温', '℃', 100] },
  },
  WenKongQiGX024G: twoChannels('4G双路温控器GX-02', 'RoomTemp'),
  WenKongQiECS164G: twoChannels('4G双路温控器ECS-16', 'RoomTemp'),
  WenKongQiHK1834G: twoChannels('4G双路温控器HK-183', 'RoomTemp'),
  WenKongQiDB105C4G: twoChannels('4G双路温控器DB-105C', 'RoomTemp'),
  twoTempControlGx01: twoChannels('双路温控器GX-01', 'WareTemp'),
  twoTempControlEcs: {
    name: '双路温控器ECS',
    picture: 'thermostat',
    values: {
      ...by4G,
      ...twice({ RoomTemp: 42, SetTemp: 30, DefTemp: -65, Def: '1', CL: '0', PV: '1', Fan: '0' }),
      ...twice({ Drip: '1', door: '1' }),
    },
    card: { RoomTemp_N1: ['一路', '℃', 10], RoomTemp_N2: ['二路', '℃', 10] },
  },
  tempJC: {
    name: '冷库温控器JC',
    picture: 'thermostat',
    values: {
      ...by4G,
      WareTemp: -183,
      DeFrostTemp: -221,
      ColdOpenTemp: -160,
      ColdStopTemp: -180,
      HotOpenTemp: 20,
      HotStopTemp: 50,
      FrostStopTemp: 80,
      OverTempAlarmValue: 50,
      WareTempSensorCorrect: 0,
      WareTempExceedUpperAlarmValue: 50,
      WareTempExceedLowerAlarmValue: -300,
      DefrostSensorTempCorrect: 0,
      FanOpenTemp: -50,
      FanCloseTemp: 20,
      FanOpenTempDiff: 20,
      FrostTime: 20,
      FrostPeriod: 6,
      FrostType: 0,
      DefrostDrippingTime: 3,
      FrostFanStartDelayTime: 60,
      CompressorStartDelay: 3,
      MeterPowerOverTempAlarmDelay: 2,
      OverTempAlarmDelay: 30,
      IfUseAlarmSound: '1',
      IfUseEvaporatorProbe: '1',
      UrgencyOutAlarmDelay: 5,
      DoorOnOffAlarmDelay: 120,
      NormalOutAlarmDelay: 10,
      DeviceWorkStatus: '6',
    },
    card: { WareTemp: ['库温', '℃', 10] },
  },
  WenKongQi485: {
    name: 'RS-485温控器',
    picture: 'thermostat',
    values: {
      Model: '5',
      FreezerTemp: '3.8',
      EvapTemp: '-8.5',
      StartTemp: 6,
      StopTemp: 3,
      TempDeviation: 2,
      HighTempValue: 12,
      RefrigeStatus: 'ON',
      CompressorPower: 'ON',
      FanMode: 0,
      FanStatus: 'ON',
      LightStatus: 'ON',
      DefrostTime: 20,
      DefrostPeriod: 6,
      DefrostEndTemp: 10,
      DefrostStatus: 'OFF',
      DefrostSensorState: 1,
      ThermostatPower: 'ON',
    },
    main: 'ThermostatPower',
    card: { Model: ['型号'], FreezerTemp: ['柜温', '℃'] },
  },
  WenKongQiBanLv: {
    name: '温控伴侣',
    picture: 'gateway',
    values: {
      ...by4G,
      BasicsVersion: 'WKQ_BL_4G_V2.2.0',
      Baudrate: '9600',
      RedTrigger: 96,
      InfraredState: 1,
      Volume: 60,
      EnterpriseCtrl: '1',
    },
  },
} satisfies Partial<Record<ProductKind, Kind>>

/**
 * fiveTempSensor tells degrees as text, so its card has no parts, while nbTwoWater tells 3340 for
 * 33.4 ℃. fourpulseSpray has CardID in place of ICCID, and newDevice writes the SIM number under
 * whichever it finds. The hourly use of the two water meters is in tonnes. WaterImmersionSensor4G
 * has a Volume and therefore gets songs, though it is no speaker.
 */
const simple = {
  weather: climate('ZigBee温湿度传感器', byZigBee),
  nbWeather: climate('NB温湿度传感器', { ...byNb, RT: 30 }),
  loraWeather: climate('LoRa温湿度传感器', byLoRa),
  fiveTempSensor: {
    name: '五路温湿度传感器',
    picture: 'climate',
    values: {
      ...by4G,
      B: 100,
      ...{ T1: '3.6', T2: '-18.4', T3: '5.1', T4: '-99.0', T5: '24.7' },
      ...{ H1: '71.0', H2: '64.5', H3: '68.2', H4: '-99.0', H5: '51.3' },
      UploadPeriod: 10,
      ...series('Offset', 4, 0),
    },
    card: { T5: ['温度', '℃'], H5: ['湿度', '%'] },
  },
  fourTempSensor: {
    name: '四路温度传感器',
    picture: 'climate',
    values: { ...by4G, ReportTime: 30, T1: '4.2', T2: '-17.9', T3: '3.3', T4: '6.0' },
    card: { T1: ['一路', '℃'], T2: ['二路', '℃'] },
  },
  WaterImmersionSensor4G: {
    name: '4G水浸传感器',
    picture: 'leak',
    values: { ...by4G, PowerSwitch: 'ON', LeakageFlag: 0, RelateFlag: 1, RelayState: 0, Volume: 6 },
    main: 'PowerSwitch',
  },
  personLoRa: {
    name: 'LoRa人体传感器',
    picture: 'motion',
    values: { ...byLoRa, LQI: 180, People: 1, B: 81 },
  },
  sosLoRa: { name: 'LoRa紧急按钮', picture: 'sos', values: { ...byLoRa, LQI: 175, B: 94 } },
  ZhiNengAnJianTriple: {
    name: '三键智能按键',
    picture: 'button',
    values: { ...byLoRa, ...air, ...series('BUTTON', 3, ''), B: 88, TE: 0 },
    card: airCard,
  },
  VirtualButton: { name: '虚拟按键', picture: 'button', values: series('BUTTON', 3, '') },
  nbTwoWater: {
    name: '双路水雾机',
    picture: 'mist',
    values: {
      ...byNb,
      ...series('PowerSwitch', 2, 'OFF'),
      PowerSwitch1: 'ON',
      ...series('WorkTime', 2, 10),
      ...series('RestTime', 2, 5),
      ...series('ControlType', 2, 'Cloud'),
      ControlType1: 'Local',
      ...series('StartTemp', 2, 3200),
      ...series('StopTemp', 2, 2800),
      ...series('T', 2, 3340),
      ...series('WaterState', 2, 'Normal'),
      ...series('FlowRate', 2, 0.42),
    },
    card: { T1: ['一路', '℃', 100], T2: ['二路', '℃', 100] },
  },
  fourpulseSpray: {
    name: '四路脉冲水雾机',
    picture: 'mist',
    values: {
      CardID: '',
      Channel_Num: '4',
      ...series('Property_C', 4, 'PowerSwitch:0,FlowRate:0,'),
      Property_C1: 'PowerSwitch:1,FlowRate:0.35,',
      temperature_value: 2980,
      humidity_value: 62,
    },
  },
  NBYuXiangWaterMeter: {
    name: 'NB智能水表',
    picture: 'water',
    values: { ...byNb, p: '' },
    hourly: 0.06,
  },
  NBYuXiangSwitchWaterMeter: {
    name: 'NB阀控水表',
    picture: 'water',
    values: { ...byNb, p: '1' },
    hourly: 0.11,
  },
  waterPurifier: {
    name: '智能净水器',
    picture: 'purifier',
    values: {
      package: 212,
      liuliang: 1860,
      water_tds: '186',
      clear_tds: 9,
      ppLeftPercent: 35,
      udfLeftPercent: 62,
      roLeftPercent: 88,
      tthreeLeftPercent: 0,
      is_hot: 1,
      is_ts: 0,
      is_col: 0,
      is_sleep: 0,
      is_mode: 1,
      is_uv: 1,
      is_lock: 0,
    },
  },
  HuaShuJi3: speaker('话术机三代', { ...by4G, Volume: 45 }),
  smartAudio4GOC: speaker('4G语音播放器', { ...by4G, ...withLists }),
  smartAudio: speaker('智能语音播放器', withLists),
  entranceGuard: {
    name: '智能门禁',
    picture: 'door',
    values: { ...byNb, ...byWifi, PowerSwitch: 'OFF', NormalOpen: 'OFF', OpenTimes: 26, Type: 'Feedback' },
    main: 'PowerSwitch',
  },
  nbDoorAccessControl: {
    name: 'NB门禁控制器',
    picture: 'door',
    values: { ...byNb, PowerSwitch: 'OFF' },
    main: 'PowerSwitch',
  },
  rollingDoor: {
    name: '4G卷帘门控制器',
    picture: 'shutter',
    values: { ...by4G, BootCause: 'Power', OperationState: 'Up', DoorState: 'Up' },
  },
} satisfies Partial<Record<ProductKind, Kind>>

/**
 * A kind named in two groups would silently take the later entry, so names have to be unique
 * across the four.
 */
const all = { ...electricity, ...gateways, ...cooling, ...simple }
/**
 * Follows from the keys above: a new entry in a group joins by itself, and tables such as
 * ProductKeys then require it.
 */
export type KnownKind = keyof typeof all
/**
 * Widened to Kind so that optional fields such as `main` or `card` can be read for any kind; the
 * exact type lacks them where a product has none.
 */
export const kinds: Record<KnownKind, Kind> = all
