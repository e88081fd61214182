import type { DeviceRecord } from '@/api/devices'
import { inDevelopment } from '@/api/environment'
import { airKinds } from '../air/kinds'
import { audioKinds } from '../audio/kinds'
import { controllerKinds } from '../controllers/kinds'
import { doorKinds } from '../doors/kinds'
import { lightKinds } from '../lights/kinds'
import { powerKinds } from '../power/kinds'
import { sensorKinds } from '../sensors/kinds'
import { thermostatKinds } from '../thermostats/kinds'
import { waterKinds } from '../water/kinds'
import { type Kind, type Kinds, plain } from './kind'
import keys from './productKeys.json'

/** Second names of `gateway` and `smartAudio`: the tables give them the same keys. */
const secondNames = ['eleBoxGateWayWifi', 'triggerAudio'] as const

export type ProductKind = Exclude<keyof typeof keys.production, (typeof secondNames)[number]>

const described: Kinds = {
  ...airKinds,
  ...audioKinds,
  ...controllerKinds,
  ...doorKinds,
  ...lightKinds,
  ...powerKinds,
  ...sensorKinds,
  ...thermostatKinds,
  ...waterKinds,
}

// No key means different kinds in the two environments, so one table tells the kind in both.
const kinds = new Map(
  [keys.production, keys.development]
    .flatMap(table => Object.entries(table))
    .filter(([name]) => !secondNames.some(second => second === name))
    .map(([kind, key]) => [key, kind as ProductKind]),
)

type Product = Pick<DeviceRecord, 'productkey'>

export const kindOf = ({ productkey }: Product) => kinds.get(productkey)

export function isKind(device: Product, ...wanted: ProductKind[]) {
  const kind = kindOf(device)
  return kind !== undefined && wanted.includes(kind)
}

/** What its family says of a device's kind. */
export function traitsOf(device: Product): Kind {
  const kind = kindOf(device)
  return (kind && described[kind]) ?? plain
}

/** The key of each kind in the environment in use. */
export const productKeys = (): Record<ProductKind, string> =>
  inDevelopment() ? keys.development : keys.production
