import { sameId } from '@/api/loose'
import { refused, type Shown } from '@/api/request'
import { getAccessStorePermission } from '@/api/store'
import { tell } from '@/platform/dialogs'
import { switchTab, unlessLeft } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { enterStore, forgetLabels, type Place } from '.'

interface Options {
  refusal?: Shown
  /** Follows the notice that the store is closed. */
  turnedAway?: () => unknown
}

/** Shows the devices of a store that may be closed to the user. */
export async function goToStore(store: Place, { refusal, turnedAway }: Options = {}) {
  const reply = await unlessLeft(getAccessStorePermission(store.storeId))
  if (refused(reply, refusal)) return
  if (reply.data) {
    if (!sameId(store.companyId, stored.companyId)) forgetLabels()
    await enterStore(store)
    await switchTab('pages/deviceList/deviceList')
    return
  }
  const read = await tell('当前您的账号没有授权该门店，因此无法进入 如确需授权，请联系公司管理员', {
    title: '无法前往目标门店！',
    confirmText: '好的',
  })
  if (read) turnedAway?.()
}
