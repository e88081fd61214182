import type { DeviceRecord, PropertyValue } from '@/api/devices'
import { sameId } from '@/api/loose'
import { openPage } from '@/platform/pageStack'
import type { ReadBy } from '../reader'
import {
  current,
  type Lines,
  phaseLines,
  power,
  type Tile,
  temperature,
  threePhases,
  todayEnergy,
  voltage,
} from '../tiles'
import type { readBreakerProperties, readPowerMonitorProperties } from './readers'

const polesIn = (type: PropertyValue | undefined, mark: string) =>
  [3, 2, 1, 4].find(poles => `${type ?? ''}`.includes(`${poles}${mark}`))

/** How many poles an air switch has, by a type such as "1P32A". */
export const breakerPoles = (type?: PropertyValue) => polesIn(type, 'P')
/** The type of a breaker that monitors its load is a bare number. */
export const monitorPoles = (type?: PropertyValue) => polesIn(type, '')

/** With leakage protection, breakers of one and three poles have a neutral one besides. */
export const drawnBreaker = (poles: number, guarded?: PropertyValue) => ({
  poles,
  neutral: sameId(guarded, 1) && poles % 2 === 1,
})

/** The highest current in amperes that may be set on a breaker; its serial tells the model. */
export function currentLimit({ deviceName }: Pick<DeviceRecord, 'deviceName'>): number | undefined {
  if (deviceName?.includes('JALA')) return Number.parseInt(deviceName.split('JALA')[1], 10) > 32 ? 63 : 40
  return !deviceName || deviceName.includes('JL') ? undefined : 125
}

export const openMaxCurrent = (device: DeviceRecord, isSetting = false) =>
  openPage('pages/devicesPagesGroup/deviceInfo/smartSwitch/smartSwitchMaxElec', {
    item: { ...device },
    isSetting,
  })

const maxCurrent: Tile<'MaxElectric'> = { label: '最大过载电流', field: 'MaxElectric', unit: 'A' }

type Breaker = ReadBy<typeof readBreakerProperties>

/** An air switch: what it measures depends on its poles. */
export function breakerLines({ Type }: Breaker): Lines<Breaker> {
  if (!Type) return [{ tiles: [power, todayEnergy] }]
  const poles = breakerPoles(Type)
  return [
    { tiles: [power, todayEnergy, { ...maxCurrent, open: openMaxCurrent }] },
    ...(poles === 1 || poles === 2
      ? phaseLines(['A'], [current, voltage, temperature])
      : threePhases(current, voltage, temperature)),
  ]
}

type Monitor = ReadBy<typeof readPowerMonitorProperties>

/** A breaker that monitors its load. */
export function monitorLines({ NolkType }: Monitor): Lines<Monitor> {
  const poles = Number(NolkType)
  if (![1, 2, 3, 4].includes(poles)) return []
  return [
    { tiles: [power, todayEnergy, maxCurrent] },
    ...phaseLines(poles > 2 ? ['A', 'B', 'C'] : ['A'], [current, voltage, temperature]),
  ]
}
