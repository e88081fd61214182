import { getAssetInstList } from '@/api/assets'
import { listOf } from '@/api/loose'
import { dataOf, type Id } from '@/api/request'
import { stored } from '@/platform/storage'

/** Every asset of a store, for a reading. */
export const readStock = async (storeId: Id) =>
  listOf(dataOf(await getAssetInstList(storeId, stored.companyId)))
