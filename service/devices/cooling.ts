import type { Device } from '../seed/devices'
import type { KnownKind } from '../seed/devices/kinds'

/** How long a cabinet takes for a tenth of a degree. */
const STEP = 2000
/** What a cabinet warms up to while its thermostat is off. */
const SHOP = 20

interface Cabinet {
  inside: string
  setPoint: string
  power?: string
  /** How many of its units make a degree. */
  scale: number
}

const two = (inside: string, scale: number): Cabinet[] =>
  [1, 2].map(n => ({
    inside: `${inside}_N${n}`,
    setPoint: `SetTemp_N${n}`,
    power: `ThermostatPower_N${n}`,
    scale,
  }))

const cabinets: Partial<Record<KnownKind, Cabinet[]>> = {
  nbControlWeather: [{ inside: 'WareTemp', setPoint: 'SetTemp', power: 'ThermostatPower', scale: 100 }],
  nbControlWeather02: [{ inside: 'WareTemp', setPoint: 'SetTemp', power: 'PowerSwitch', scale: 100 }],
  WenKongQiGX024G: two('RoomTemp', 100),
  WenKongQiECS164G: two('RoomTemp', 100),
  WenKongQiHK1834G: two('RoomTemp', 100),
  WenKongQiDB105C4G: two('RoomTemp', 100),
  twoTempControlGx01: two('WareTemp', 100),
  twoTempControlEcs: two('RoomTemp', 10),
  tempJC: [{ inside: 'WareTemp', setPoint: 'ColdStopTemp', scale: 10 }],
  WenKongQi485: [{ inside: 'FreezerTemp', setPoint: 'StopTemp', power: 'ThermostatPower', scale: 1 }],
}

/** Moves a thermostat's temperatures as far as they have got since it was last asked. */
export function cool(device: Device) {
  const { kind, values, record } = device
  device.cooledAt ??= Date.now()
  const steps = Math.floor((Date.now() - device.cooledAt) / STEP)
  device.cooledAt += steps * STEP
  if (!steps || !record.status) return
  for (const { inside, setPoint, power = '', scale } of cabinets[kind] ?? []) {
    const now = Number(values[inside])
    const goal = values[power] === 'OFF' ? SHOP * scale : Number(values[setPoint])
    const next = now + Math.sign(goal - now) * Math.min(Math.abs(goal - now), (steps * scale) / 10)
    if (Number.isNaN(next)) continue
    values[inside] = scale === 1 ? next.toFixed(1) : Math.round(next)
  }
}
