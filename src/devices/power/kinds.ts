/*
 * Maps each product kind of power devices to its page and abilities. Kinds that share a page start
 * from a base object, and keys written after the spread replace those of the base, so the order
 * inside each entry matters. Some entries are the base object itself: changing it at run time
 * would change several kinds at once.
 */
import {
  cellular,
  info,
  type Kind,
  type Kinds,
  plain,
  replaceable,
  restarts,
  withCard,
  withModule,
} from '../kinds/kind'

const socket: Kind = { ...plain, page: `${info}/smartSwitch/smartSwitch` }
const box: Kind = { ...plain, page: `${info}/electricBoxDeviceInfo/electricBoxDeviceInfo` }
/**
 * Whatever is added here also reaches the gateways that spread it, even ZCWiFiDianXiang, which
 * takes its page from `plain` but keeps the search and the protocols.
 */
const meterBox: Kind = { ...box, searches: true, protocols: ['KLVM6023', 'DLT645', 'AEW100', 'KLVRQEH'] }
const meter: Kind = {
  page: `${info}/electricMeterDeviceInfo/electricMeterDeviceInfo`,
  product: replaceable,
  menu: 'meter',
}

/**
 * `satisfies` checks the entries yet keeps the exact keys in the type.
 */
export const powerKinds = {
  switch: { ...socket, product: replaceable, mainSwitch: 'PowerSwitch', menu: 'breaker' },
  zigBeeSocket: { ...socket, mainSwitch: 'PowerSwitch' },
  TongDuanQi: { ...socket, mainSwitch: 'PowerSwitch' },
  loRa10AChaZuo: socket,
  loRa16AChaZuo: socket,
  socketLoRa: socket,
  nbSocket: socket,
  ZhiNengChaPai: { ...plain, page: `${info}/smartSocket/smartSocket`, mainSwitch: 'PowerSwitch1' },
  sixRelay: { page: `${info}/sixTypeAirSwitch/sixTypeAirSwitch`, product: withModule, keyedJobs: true },
  YongDianPelmora: { ...plain, page: `${info}/YongDianPelmora/YongDianPelmora` },

  energy: meter,
  DianBiao4G: { ...meter, product: [...restarts, 'card'], mainSwitch: 'PowerSwitch' },

  gateway: { ...meterBox, product: [...restarts, 'upgrade'], reboot: { Restart: '1' }, wifi: true },
  gateway4G: box,
  zigbee4Gateway: box,
  loraGateWay: box,
  zigBeeGateWay: meterBox,
  eleBoxGateWayLoRa: { ...meterBox, product: cellular },
  CAT1GateWay: { ...meterBox, product: cellular, rechecks: true },
  ZCWiFiDianXiang: { ...meterBox, page: plain.page, rechecks: true, wifi: true },
  nbSmartEleBox: { ...box, product: withCard, searches: true, rechecks: true },
  nbGatewayEle: {
    page: `${info}/nbMutualElectricBox/nbMutualElectricBox`,
    product: withCard,
    searches: true,
    rechecks: true,
  },
} satisfies Kinds
