import type { PropertyValue, SignalStrength } from '@/api/devices'

/** Classes the radio values of a device; some values belong to no class. */
export type Scheme = (level: number, noise: number, raw: PropertyValue) => SignalStrength | undefined

const between = (value: number, low: number, high: number) => low < value && value <= high

/** 4G signal quality, where the number 99 means unknown. */
export const csq: Scheme = (v, _, raw) =>
  between(v, 20, 31) ? '强' : between(v, 10, 20) ? '中' : between(v, 0, 10) || raw === 99 ? '弱' : undefined

/** ZigBee link quality. */
export const zigBee: Scheme = v =>
  between(v, 170, 255) ? '强' : between(v, 80, 170) ? '中' : between(v, -1, 80) ? '弱' : undefined

// Level in dBm with signal to noise
export const nb: Scheme = (r, s) => (r > -90 && s > 50 ? '强' : r < -110 && s < 0 ? '弱' : '中')
export const nbSensor: Scheme = (r, s) => (r > -90 && s > 50 ? '强' : r <= -110 && s <= 0 ? '弱' : '中')
export const loRa: Scheme = (r, s) => (r > -55 && s > 10 ? '强' : r < -100 && s < 0 ? '弱' : '中')
export const loRaSensor: Scheme = (r, s) => (r > -55 && s > 10 ? '强' : r <= -100 && s <= 0 ? '弱' : '中')
export const button: Scheme = (r, s) => (r <= -100 || s < 0 ? '弱' : r >= -55 && s > 10 ? '强' : '中')

// The radios that most devices have
export const radio4G = { scheme: csq, level: 'RSRP' } as const
export const radioNb = { scheme: nb, level: 'RSRP', noise: 'SNR' } as const
export const radioLoRa = { scheme: loRa, level: 'RSRP', noise: 'SNR' } as const
