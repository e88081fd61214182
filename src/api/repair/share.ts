import { path, Request } from '../request'
import type { RepairOrderRecord } from '.'

/** Pictures travel as Base64. */
interface CompletedRepair {
  completedImgDataList: string[]
  remark: string
  signImageData: string
}

// A repair order by its share link: `token` is the link's, and the user's own stays at home.

const post = (to: ReturnType<typeof path>, data: unknown = {}) => Request({ path: to, data, asGuest: true })

export const getOrderInfoByToken = (token: string) =>
  Request<{ data: RepairOrderRecord }>({
    path: path`/share-visit/repair-order/order-info?token=${token}`,
    method: 'GET',
    asGuest: true,
  })
export const repairOrderSignInByToken = (token: string) =>
  post(path`/share-visit/repair-order/sign-in/${token}`)
export const repairOrderTempSignOutByToken = (token: string, reason: string) =>
  post(path`/share-visit/repair-order/temp-checkout/${token}`, JSON.stringify(reason))
export const saveRepairCostByToken = (body: CompletedRepair, token: string) =>
  post(path`/share-visit/repair-order/complete-repair/${token}`, body)
