/*
 * Describes the breakers, meters, sockets, relays and dimmers that switch or measure electricity.
 * Small fragments for phases, metering and card rows are spread into the entries, and the socket
 * helper covers the plain sockets. The hourly figure is an average in kWh, so 6.2 for energy
 * corresponds to a mean load of 6200 W. Entries keep each device's own identifiers and units,
 * which differ between products that measure the same thing.
 */
import type { ProductKind } from '../../../../src/devices/kinds'
import type { Kind, Values } from '.'
import { by4G, byLoRa, byNb, byZigBee, series } from './values'

// What is 0 here is worked out from the use.
const phaseA = { A_Voltage: 229, A_Current: 0 }

/**
 * Builds on phaseA, so products with one phase and with three use the same A_ identifiers. The
 * voltages differ slightly from phase to phase; the currents start at 0 like the other derived
 * figures.
 */
export const threePhases = { ...phaseA, B_Voltage: 231, B_Current: 0, C_Voltage: 228, C_Current: 0 }

/**
 * Covers only the two totals. The cumulative electricity_value is added separately by energy and
 * DianBiao4G, the two entries that use meterCard.
 */
const metered = { Power: 0, Electricity: 0 }

/**
 * There is no third item, so Power is taken as whole watts, unlike airCard, where 100 device units
 * make one.
 */
const powerCard = { Power: ['功率', 'W'] } as const satisfies Kind['card']

/**
 * The reading has a label but no unit. Any kind using this card needs electricity_value among its
 * values as well as Power.
 */
const meterCard: Kind['card'] = { ...powerCard, electricity_value: ['读数'] }

/**
 * Each socket gets the same average of 0.18 kWh an hour, which makes 4.32 kWh a day. When main is
 * not passed it stays undefined, even where the values hold a PowerSwitch, as for socketLoRa and
 * nbSocket.
 */
const socket = (name: string, values: Values, main?: string): Kind => ({
  name,
  picture: 'socket',
  values,
  main,
  hourly: 0.18,
})

/**
 * Overrides of single channels must follow their series: in sixRelay, RelaySwitch2 turns 'ON'
 * after all six were set to 'OFF'. Power factors are not on one scale: energy and DianBiao4G give
 * 0.94 and 0.91, nbGatewayEle gives 92 beside a limit of 80, so one must not be copied to the
 * other unconverted. DianBiao4G keeps MaxPower and UploadPeriod under asked, whereas ZhiNengChaPai
 * has UploadPeriod among its ordinary values. The main of a product with several channels names
 * just the first, PowerSwitch1.
 */
export const power = {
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
