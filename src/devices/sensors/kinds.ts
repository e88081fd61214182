/*
 * Maps each sensor kind to its traits. Shared bases name the page, and an entry spreads its base
 * before its own traits, so that `product` or `reboot` given there wins over the base.
 */
import { cellular, info, type Kind, type Kinds, plain, replaceable, restarts } from '../kinds/kind'

const climate: Kind = { ...plain, page: `${info}/tempAndHum/tempAndHum` }
const sense: Kind = { ...plain, page: `${info}/sense/universalSense` }
const button: Kind = { ...plain, page: `${info}/smartButtonTriple/smartButtonTriple` }

export const sensorKinds = {
  weather: climate,
  loraWeather: { ...climate, product: replaceable },
  nbWeather: { ...climate, product: [...restarts, 'card', 'upgrade'] },
  fiveTempSensor: { page: `${info}/tempAndHum4G/tempAndHum4G`, product: cellular },
  fourTempSensor: { ...plain, reboot: { Reboot: 1 } },
  sosLoRa: sense,
  personLoRa: sense,
  ZhiNengAnJianTriple: button,
  VirtualButton: button,
} satisfies Kinds
