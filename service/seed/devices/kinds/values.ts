/*
 * Holds the value sets that the kinds spread into their own, grouped by radio link, and the helper
 * for numbered channels.
 */
import type { PropertyValue } from '../../../../src/api/devices'
import type { Kind, Values } from '.'

const versions = { BasicsVersion: 'V2.3.1', APPVersion: 'M4_R06A05' }

/** The SIM number is filled in for each device. */
export const by4G = { ICCID: '', RSRP: 24, ...versions }

export const byNb = { ICCID: '', RSRP: -84, SNR: 62 }

export const byLoRa = { RSRP: -52, SNR: 12 }

export const byZigBee = { LQI: 186 }

/**
 * The figure -47 stands both inside the WIFI text and in RSSI, so change them together.
 */
export const byWifi = { WIFI: 'Shop-Office:-47', RSSI: -47 }

export const air = { T: 2430, H: 5260 }

/**
 * The 100 scales the readings in air: 2430 becomes 24.3 ℃ and 5260 becomes 52.6 %.
 */
export const airCard: Kind['card'] = { T: ['温度', '℃', 100], H: ['湿度', '%', 100] }

/**
 * Numbering starts at 1: series('Memory', 2, 0) gives Memory1 and Memory2, both 0. A count of 0
 * gives an empty object.
 */
export const series = (name: string, count: number, value: PropertyValue): Values =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [`${name}${i + 1}`, value]))
