import { newOrderNumber } from '@/api/orderNumber'
import type { RepairReport } from '@/api/repair'
import { stored } from '@/platform/storage'
import { faultOfDueTime, hoursFromNow } from './times'
import type { OrderView } from './view'

/** A report as it is typed; the photos are kept apart, and its time is that of sending. */
type Draft = Omit<RepairReport, 'reportImgUrls' | 'feedbackTime'> & { repairOrderNumber: string }

export const wishedTime = (urgent: boolean) => hoursFromNow(urgent ? 6 : 24)

/** A new report, or one that repeats a finished order. */
export function newDraft(finished?: OrderView): Draft {
  const classes = finished?.record.repairsOrderDetail
  return {
    repairOrderNumber: newOrderNumber(),
    faultTypeOneId: classes?.faultTypeOneId ?? '',
    faultTypeTwoId: classes?.faultTypeTwoId ?? '',
    faultTypeThreeId: classes?.faultTypeThreeId ?? '',
    deviceRemarkName: finished?.report.device ?? '',
    detailDesc: finished?.report.description ?? '',
    contactName: finished?.report.contact.name || stored.nickname,
    contactPhone: finished?.report.contact.phone || stored.mobile,
    urgent: finished?.report.urgent ? 'Y' : 'N',
    wishRepairDateTime: wishedTime(false),
  }
}

/** The first thing that is wrong with a report, or nothing. */
export function faultOfReport(draft: Draft, photos: number) {
  if (!draft.faultTypeOneId) return '请补全信息：故障分类'
  if (!photos) return '请添加报修图片'
  if (!draft.detailDesc.trim()) return '请填写故障描述'
  if (!draft.contactPhone.trim()) return '请补全信息：联系方式'
  return faultOfDueTime('期望上门时间', draft.wishRepairDateTime)
}
