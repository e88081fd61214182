/*
 * Ties thermometers and electricity meters to an air conditioner: which kinds of device qualify,
 * the calls that bind and unbind them, and the tiles that show their values. A thermometer's
 * binding is first turned into something shaped like a device, because its kind decides how the
 * raw values are scaled. The meter's tiles name fields of the binding itself, so they need no such
 * step.
 */
import type { DeviceRecord, PropertyValue } from '@/api/devices'
import {
  deleteAirStrategyElec,
  deleteAirStrategyTemp,
  type MeterBinding,
  postBindAirStrategyElec,
  postBindAirStrategyTemp,
  type ThermometerBinding,
} from '@/api/devices/air'
import type { Loose } from '@/api/loose'
import { isKind, type ProductKind } from '../kinds'
import { hundredths } from '../reader'
import { probeReading } from '../sensors/probes'
import type { TileLine } from '../tiles'

const thermometers: ProductKind[] = [
  'weather',
  'nbWeather',
  'loraWeather',
  'hxdAirControl',
  'nbInfraredRemoteControl',
  'loraAirControl',
  'fiveTempSensor',
]
const meters: ProductKind[] = [
  'switch',
  'energy',
  'loRa10AChaZuo',
  'loRa16AChaZuo',
  'ZhiNengChaPai',
  'sixRelay',
  'wallSwitchLora',
]

/** What can be bound to an air conditioner. */
export const bindable = {
  thermometer: { kinds: thermometers, bind: postBindAirStrategyTemp, unbind: deleteAirStrategyTemp },
  meter: { kinds: meters, bind: postBindAirStrategyElec, unbind: deleteAirStrategyElec },
}

/**
 * Decides both the scale of the values and whether a channel is passed on to the tiles.
 */
export const hasProbes = (device: Pick<DeviceRecord, 'productkey'>) => isKind(device, 'fiveTempSensor')

export const climateTiles = (ways?: string): TileLine<'temp' | 'hum'>[] => [
  {
    tiles: [
      { label: '实时温度', field: 'temp', unit: '℃', chart: 'tem', ways },
      { label: '实时湿度', field: 'hum', unit: '%', chart: 'hum', ways },
    ],
  },
]

/** The bound thermometer as a device with values, and the tiles for them. */
export function boundClimate({
  relIotId,
  relProductKey,
  relChannel,
  temp,
  humidity,
}: Loose<ThermometerBinding>) {
  // The binding's `rel` fields take the names a device record uses, so that the kind can be told
  // from `productkey`.
  const device = { iotId: relIotId ?? '', productkey: relProductKey ?? '' }
  const probed = hasProbes(device)
  // One scale serves both values, and a missing value enters it as an empty text.
  const scale = (value?: PropertyValue) => (probed ? probeReading : hundredths)(value ?? '')
  // `humidity` becomes `hum`, the field the second tile reads. The channel is handed over as text,
  // and only for a device with probes; other devices leave `ways` undefined.
  return {
    device: { ...device, temp: scale(temp), hum: scale(humidity) },
    lines: climateTiles(probed ? `${relChannel ?? ''}` : undefined),
  }
}

export const meterTiles: TileLine<keyof MeterBinding>[] = [
  {
    tiles: [
      { label: '今日用电', field: 'todayEle', unit: '度' },
      { label: '当月用电', field: 'thisMonthEle', unit: '度' },
      { label: '当前功率', field: 'currentPower', unit: 'w' },
    ],
  },
  {
    tiles: [
      { label: '今日用时', field: 'todayWorkHour', unit: '小时' },
      { label: '昨日用时', field: 'yesterdayWorkHour', unit: '小时' },
      { label: '当月用时', field: 'thisMonthWorkHour', unit: '小时' },
    ],
  },
]
