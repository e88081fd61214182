/*
 * Describes the gateways and the larger controllers built around them. Plain gateways differ in
 * little but their radio values and MeterProtocol, while superController and board generate
 * numbered relay channels with series and add air readings shown through airCard. In both builders
 * the order of the spreads decides the result, because later keys replace earlier ones.
 */
import type { ProductKind } from '../../../../src/devices/kinds'
import type { Kind, Values } from '.'
import { air, airCard, by4G, byNb, byWifi, series } from './values'

const gateway = (name: string, values: Values): Kind => ({ name, picture: 'gateway', values })

/**
 * PowerSwitch1 must follow the series call, or the generated 'OFF' would replace its 'ON': with 4
 * relays, channel 1 is on and 2 to 4 are off. With 0 relays series adds nothing, yet PowerSwitch1
 * is still set. The values in more come last, so superElectricityBoxLora gets Volume 6 instead of
 * 30.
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
 * Boards name their channels RelaySwitch, not PowerSwitch, and start each Memory at 0 where
 * superController uses 1. There is no parameter for further values, so two boards differ in name
 * and relay count alone.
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
 * For superElectricityBoxLora the picture has to stand after the spread, since the builder has
 * already set it to 'controller'.
 */
export const gateways = {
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
