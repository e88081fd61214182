/*
 * Gives the discontinued products an entry of their own, so that lookups by product kind still
 * find a name and a picture. The index spreads this group last, so a key repeated here would
 * replace the entry of another group. Completeness is checked there, where the merged object is
 * assigned to a record of all product kinds.
 */
import type { Picture } from '../../../devices/pictures'
import type { Kind } from '.'

/**
 * The values object is empty rather than absent because Kind requires it, and code that spreads or
 * walks it needs no special case. The optional main, card and hourly are left out.
 */
const bare = (name: string, picture: Picture): Kind => ({ name, picture, values: {} })

/** Products that are no longer sold, and tell nothing. */
export const older = {
  socket: bare('智能插座', 'socket'),
  microwave: bare('微波炉', 'box'),
  ksj: bare('开水机', 'water'),
  zbj: bare('蒸包机', 'box'),
  centrifugalSpray: bare('离心喷雾', 'mist'),
  oldFourSpray: bare('四路喷雾', 'mist'),
  oldThreeSpray: bare('三路喷雾', 'mist'),
  oldTwoSpray: bare('两路喷雾', 'mist'),
  zxAirControl: bare('中央空调控制器', 'airConditioner'),
  nbSingleWater: bare('NB单路水雾', 'mist'),
  zigBeeSos: bare('ZigBee紧急按钮', 'sos'),
  zigBeeInfraredSensor: bare('ZigBee红外感应器', 'motion'),
  ZigBeeTemperatureSensing: bare('ZigBee温度传感器', 'climate'),
  CAT1Oden: bare('CAT1关东煮机', 'box'),
  CAT1Zbj: bare('CAT1蒸包机', 'box'),
  nbWaterMeter: bare('NB水表', 'water'),
  mdSwitch: bare('微型断路器', 'breaker'),
  outCondenser: bare('室外冷凝器', 'thermostat'),
  dcConstantFrequency: bare('定频机组', 'thermostat'),
  sausageMachine: bare('烤肠机', 'box'),
  odenFourOC: bare('4G关东煮机', 'box'),
  zbjFourOC: bare('4G蒸包机', 'box'),
  electroCeramicsOden: bare('电陶关东煮机', 'box'),
  electroMagnetism: bare('电磁炉', 'box'),
  wallSwitchLora: bare('LoRa单键墙壁开关', 'button'),
  wallSwitchLoraTwo: bare('LoRa双键墙壁开关', 'button'),
  wallSwitchLoraThree: bare('LoRa三键墙壁开关', 'button'),
}
