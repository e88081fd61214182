/*
 * Describes the sensors and buttons. The climate helper serves the three plain temperature and
 * humidity sensors, which share the scaled air readings and their card; the others spell out their
 * own values. Readings come in two forms, scaled integers and decimal text, and the card of each
 * entry has to match the form its values use.
 */
import type { ProductKind } from '../../../../src/devices/kinds'
import type { Kind, Values } from '.'
import { air, airCard, by4G, byLoRa, byNb, byZigBee, series } from './values'

/**
 * The radio argument can carry more than radio values, as nbWeather does with RT. It is spread
 * first, so air and B would win over equal keys.
 */
const climate = (name: string, radio: Values): Kind => ({
  name,
  picture: 'climate',
  values: { ...radio, ...air, B: 87 },
  card: airCard,
})

/**
 * The T and H readings of fiveTempSensor and fourTempSensor are text already in whole units, so
 * their cards give no divisor: T5 is '24.7' as it stands, while T 2430 from air needs the 100 in
 * airCard to become 24.3.
 */
export const sensors = {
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
} satisfies Partial<Record<ProductKind, Kind>>
