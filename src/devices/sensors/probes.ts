import type { DeviceRecord, PropertyValue } from '@/api/devices'
import { numberOf } from '@/api/loose'
import { channelName } from '../channels'
import type { TileLine } from '../tiles'

/** Told in place of a value by a probe that has none. */
const NO_READING = -99

export const probeReading = (value: PropertyValue) => (numberOf(value) === NO_READING ? '' : value)

/** Temperature and humidity, each with its history; `ways` is the probe of a sensor that has several. */
export const climateLines = <Ways extends string>(ways: Ways): TileLine<`${'temp' | 'hum'}${Ways}`>[] => [
  {
    tiles: [
      { label: '温度', field: `temp${ways}`, unit: '°C', show: probeReading, chart: 'tem', ways },
      { label: '湿度', field: `hum${ways}`, unit: '%', show: probeReading, chart: 'hum', ways },
    ],
  },
]

/** The sensor with four probes and one of its own: that is the fifth, and stands first. */
export const probes = [5, 1, 2, 3, 4] as const

const unnamed = ['第一路', '第二路', '第三路', '第四路', '自带温湿度']

export const probeName = (device: DeviceRecord, probe: number) =>
  channelName(device, `T${probe}`) || unnamed[probe - 1]
