import type { DeviceRecord, PropertyValue } from '../../src/api/devices'
import type { Device } from '../seed/devices'
import { kinds, type Values } from '../seed/devices/kinds'
import { cool } from './cooling'
import { chance, rate, reading } from './meters'
import { pictureUrl } from './pictures'

const SECONDS = 1000
const MINUTES = 60 * SECONDS
/** When offline devices told their last values. */
const lastSeen = Date.now() - 300 * MINUTES

const isOff = ({ values }: Device) =>
  ['PowerSwitch', 'PowerSwitch1', 'P'].some(name => ['OFF', '0'].includes(`${values[name]}`))

const watts = (device: Device, time: number) => (isOff(device) ? 0 : Math.round(rate(device, time) * 1000))

/** The phases carry a little more or less than their third. */
const current = (share: number) => (device: Device, time: number) => {
  const part = 'C_Current' in device.values ? share / 3 : 1
  return Number(((watts(device, time) * part) / 230).toFixed(2))
}

/** What a meter measures. */
const measured: Record<string, (device: Device, time: number) => PropertyValue> = {
  Power: watts,
  Current: current(1),
  A_Current: current(1.1),
  B_Current: current(1),
  C_Current: current(0.9),
  Electricity: reading,
  electricity_value: reading,
}

const moving =
  /^([TH]\d?|(Ware|Room|Evaporator|Evap|Freezer|Indep|Def|DeFrost|Condenser)Temp(_N\d)?|([ABC]_)?Voltage|[ABC]_Temp|temperature_value|humidity_value|FlowRate\d)$/
/** Told by a probe that isn't there. */
const NO_PROBE = -99

/** The usual value, a little different for each device, moving up and down; in the decimals that it uses. */
function wander({ iotId, values }: Device, name: string, time: number) {
  const value = values[name] ?? null
  if (!moving.test(name) || Number(value) === NO_PROBE) return value
  const own = chance(iotId + name)
  const swing =
    0.01 * Math.sin(time / (7 * MINUTES) + 6 * own) + 0.02 * Math.sin(time / (229 * MINUTES) + own)
  const moved = Number(value) * (0.96 + 0.08 * own + swing)
  const text = moved.toFixed(`${value}`.split('.')[1]?.length ?? 0)
  return typeof value === 'number' ? Number(text) : text
}

/** What a device told at a time. */
export function valueAt(device: Device, name: string, time: number) {
  const measure = device.hourly === undefined ? undefined : measured[name]
  return measure ? measure(device, time) : wander(device, name, time)
}

/** When the device last told anything. */
export const heardFrom = ({ record }: Device) => (record.status ? Date.now() : lastSeen)

/** What a device told last, when it tells its values every so often. */
function told(device: Device, name: string, every: number) {
  cool(device)
  const time = heardFrom(device)
  return valueAt(device, name, time - (time % every))
}

export const liveValues = (device: Device): Values =>
  Object.fromEntries(Object.keys(device.values).map(name => [name, told(device, name, 10 * SECONDS)]))

/** A device as the lists give it. */
export function toRecord(world: string, device: Device): DeviceRecord {
  const { main, card, extra, picture } = kinds[device.kind]
  const [online, offline] = [pictureUrl(world, picture, 'on'), pictureUrl(world, picture, 'off')]
  return {
    ...device.record,
    switchStatus: main && main in device.values ? (device.values[main] === 'ON' ? 'ON' : 'OFF') : null,
    MaxElectric: device.values.MaxElectric,
    propertyVos:
      card &&
      Object.entries(card).flatMap(([key, [desc, unit = '', parts]]) => {
        if (device.untold && !(key in device.values)) return []
        const value = told(device, key, 5 * MINUTES)
        return { key, desc, value: `${parts ? Number((Number(value) / parts).toFixed(1)) : value}${unit}` }
      }),
    extraPropertyVos: extra?.map(identifier => ({ identifier, value: device.values[identifier] ?? null })),
    onlineListUrl: online,
    offlineListUrl: offline,
    onlineDetailsUrl: online,
    onlineSmartUrl: online,
    offlineSmartUrl: offline,
  }
}
