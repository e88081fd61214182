import type { RepairOrderRecord } from './repair'
import { get, path, post } from './request'

/** Pictures travel as Base64. */
interface CompletedRepair {
  completedImgDataList: string[]
  remark: string
  signImageData: string
}

// A repair order by its share link: `token` is the link's, not the user's.
export const getOrderInfoByToken = (token: string) =>
  get<RepairOrderRecord>(path`/share-visit/repair-order/order-info?token=${token}`)
export const repairOrderSignInByToken = (token: string) =>
  post(path`/share-visit/repair-order/sign-in/${token}`)
export const repairOrderTempSignOutByToken = (token: string, reason: string) =>
  post(path`/share-visit/repair-order/temp-checkout/${token}`, JSON.stringify(reason))
export const saveRepairCostByToken = (body: CompletedRepair, token: string) =>
  post(path`/share-visit/repair-order/complete-repair/${token}`, body)
