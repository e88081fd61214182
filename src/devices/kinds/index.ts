import type { DeviceRecord } from '@/api/device'
import { inDevelopment } from '@/api/environment'
import keys from './productKeys.json'

export type ProductKind = keyof typeof keys.production

// No key means different kinds in the two environments, so one table tells the kind in both.
const kinds = new Map(
  [keys.production, keys.development].flatMap(table =>
    Object.entries(table).map(([kind, key]) => [key, kind as ProductKind] as const),
  ),
)

export const kindOf = ({ productkey }: Pick<DeviceRecord, 'productkey'>) => kinds.get(productkey)

export function isKind(device: Pick<DeviceRecord, 'productkey'>, ...wanted: ProductKind[]) {
  const kind = kindOf(device)
  return kind !== undefined && wanted.includes(kind)
}

/** The key of each kind in the environment in use. */
export const productKeys = () => (inDevelopment() ? keys.development : keys.production)
