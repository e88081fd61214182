import { sameId } from '@/api/loose'
import { type Id, inTurn, refused } from '@/api/request'
import { editUserStoreDetail, getUserStoreDetail, type StoreRecord } from '@/api/store'
import { toast } from '@/platform/dialogs'
import { stored } from '@/platform/storage'

/** The labels of a store, one of each level. */
export const storeLabels = [
  { type: 1, text: '场地标签一', id: 'labelId', name: 'labelName' },
  { type: 2, text: '场地标签二', id: 'labelTwoId', name: 'labelTwoName' },
  { type: 3, text: '场地标签三', id: 'labelThreeId', name: 'labelThreeName' },
] as const

/** The region is province, city and district; an address without one is all detail, bare commas are nothing. */
export function splitAddress(address?: string | null) {
  if (address?.startsWith(',')) return { region: '', detail: address.replace(/^,+|,+$/g, '') }
  const parts = address?.split(',') ?? []
  const end = parts.length < 3 ? 0 : 3
  return { region: parts.slice(0, end).join(), detail: parts.slice(end).join() }
}

export const joinAddress = (region?: string, detail?: string) => [region, detail].filter(Boolean).join()

/** What is wrong with a store's name, or nothing. */
export const faultOfStoreName = (name: string) => (name ? undefined : '门店名称不能为空')

async function save(change: Partial<StoreRecord>, storeId: Id) {
  const reply = await getUserStoreDetail(storeId)
  if (refused(reply)) return false
  // The service would take the change for the whole record.
  if (!reply.data?.storeId) {
    toast('门店信息读取失败')
    return false
  }
  const store = { ...reply.data, ...change, storeId: reply.data.storeId }
  if (refused(await editUserStoreDetail(store))) return false
  if (sameId(storeId, stored.storeId) && store.storeName) stored.storeName = store.storeName
  return true
}

/** Changes a store; false when the service refuses. */
export const changeStore = (change: Partial<StoreRecord>, storeId = stored.storeId) =>
  inTurn(`store ${storeId}`, () => save(change, storeId))
