import { getRepairOrderDetail, type RepairCompletion, type RepairOrder } from '@/api/repair'
import {
  getOrderInfoByToken,
  repairOrderSignInByToken,
  repairOrderTempSignOutByToken,
  saveRepairCostByToken,
} from '@/api/repair/share'
import { repairOrderSignIn, repairOrderTempSignOut, saveRepairCost } from '@/api/repair/steps'
import type { ServiceReply } from '@/api/request'
import { upload } from '@/api/upload'
import { toBase64 } from '@/platform/phone/files'
import { stored } from '@/platform/storage'
import { pictureKey } from './pictures'

/** How a repairman reaches his order. */
export interface Access {
  read: () => ReturnType<typeof getRepairOrderDetail>
  signIn: () => Promise<ServiceReply>
  pause: (reason: string) => Promise<ServiceReply>
  complete: (completion: RepairCompletion) => Promise<ServiceReply>
  /** Where photos are uploaded; without it they travel as text. */
  photoKey?: () => string
  /** Makes of the signature what a completion carries. */
  keep: (signature: Blob) => Promise<string>
}

export function byAccount({ id, relaCompanyId }: RepairOrder): Access {
  const own = stored.companyId
  // His pictures belong to the company that the order was given to.
  // Unconfirmed: that his list still finds the order under the session's company after a step.
  let companyId = relaCompanyId || own
  const photoKey = () => pictureKey(id, companyId)
  return {
    async read() {
      const reply = await getRepairOrderDetail(id)
      companyId = reply.data?.relaCompanyId || companyId
      return reply
    },
    signIn: () => repairOrderSignIn(id),
    pause: reason => repairOrderTempSignOut(id, reason),
    complete: completion => saveRepairCost({ ...completion, repairOrderId: id }),
    photoKey,
    keep: signature => upload(photoKey(), signature),
  }
}

/** None for what can't be a token: dots would lead to another path, however they are encoded. */
export const byToken = (token: string): Access | undefined =>
  ['', '.', '..'].includes(token)
    ? undefined
    : {
        read: () => getOrderInfoByToken(token),
        signIn: () => repairOrderSignInByToken(token),
        pause: reason => repairOrderTempSignOutByToken(token, reason),
        complete: ({ completedImgUrls, remark, signImageUrl }) =>
          saveRepairCostByToken(
            { completedImgDataList: completedImgUrls, remark, signImageData: signImageUrl },
            token,
          ),
        keep: toBase64,
      }
