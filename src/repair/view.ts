/*
 * Flattens a raw repair order into one object that pages can show without checking for gaps.
 * `viewOf` hands the whole record to small builders, each of which picks one nested detail block
 * and fills what is missing with an empty text, an empty list or false, so the shape stays the
 * same at every stage of an order. The result is a snapshot: `at` and `from` close over the status
 * read at the start, so a changed record needs a new view.
 */
import { listOf, measured, numberOf, sameId } from '@/api/loose'
import type { RepairOrder } from '@/api/repair'
import type { Id } from '@/api/request'
import { feesOf } from './fees'
import { Status, type StatusName } from './status'
import { minuteOf } from './times'

type Text = string | null | undefined

export interface Person {
  name: string
  phone: string
}

/** A repairman. One who was typed in has an empty `userId`. */
export type Contact = Person & { userId?: Id }

/** The names that are there, with dashes between them. */
export const dashed = (...names: Text[]) => names.filter(Boolean).join('-')

/**
 * `??` replaces just null and undefined, so a caller gets two strings even when the whole detail
 * block is absent.
 */
const person = (name: Text, phone: Text): Person => ({ name: name ?? '', phone: phone ?? '' })

/** Who decided or did something, when and why. */
const decision = (by: Text, time: Text, reason: Text) => ({
  by: by ?? '',
  time: minuteOf(time),
  reason: reason ?? '',
})
export type Decision = ReturnType<typeof decision>

/**
 * An order without this block still gives a full report with empty fields. `urgent` is true for
 * exactly 'Y'; a missing or different value counts as not urgent.
 */
function reportOf({ repairsOrderDetail: report }: RepairOrder) {
  return {
    faultClass: dashed(report?.faultTypeOneName, report?.faultTypeTwoName, report?.faultTypeThreeName),
    device: report?.deviceRemarkName ?? '',
    description: safeDecodeURIComponent(report?.detailDesc ?? ''),
    photos: listOf(report?.reportImgUrls),
    contact: person(report?.contactName, report?.contactPhone),
    urgent: report?.urgent === 'Y',
    wishedTime: minuteOf(report?.wishRepairDateTime),
    time: minuteOf(report?.feedbackTime),
  }
}

const allocationOf = ({ repairsAllocationDetail: allocation }: RepairOrder) => ({
  company: allocation?.repairCompanyName ?? '',
  contact: person(allocation?.contactName, allocation?.contactPhone),
  deadline: minuteOf(allocation?.requireFixedTime),
})

/**
 * The deadline is the dispatch's own; `allocationOf` reads a field of the same name from another
 * block, and the two are kept apart.
 */
const dispatchOf = ({ repairsTransferDetail: dispatch }: RepairOrder) => ({
  dispatcher: person(dispatch?.transferUserName, dispatch?.transferUserPhone),
  repairman: person(dispatch?.repairUserName, dispatch?.repairUserPhone),
  time: minuteOf(dispatch?.transferDateTime),
  deadline: minuteOf(dispatch?.requireFixedTime),
})

function workOf({ repairsCompletedDetail: work }: RepairOrder) {
  // The `&&` below keeps a missing time undefined instead of turning it into NaN, and 0 stays 0. A
  // `costTime` of 90 gives 1.5 hours.
  const minutes = numberOf(work?.costTime)
  return {
    repairman: work?.repairUsername ?? '',
    hours: measured(minutes && minutes / 60, '小时', { most: 2 }),
    visits: listOf(work?.totalSignInRecords).map(({ type, recordDateTime, reason }) => ({
      kind: sameId(type, 2) ? '临时签退' : sameId(type, 3) ? '门店签退' : '门店签到',
      time: minuteOf(recordDateTime),
      reason: reason ?? '',
    })),
    photos: listOf(work?.completedImgUrls),
    signature: work?.signImageUrl ?? '',
    remark: work?.remark ?? '',
  }
}

/**
 * Unlike the other times, `rejectTime` bypasses `minuteOf`: its first 'T' becomes a space and the
 * rest stays as it was.
 */
const feeRejectionsOf = ({ reportRejectFeeRecords }: RepairOrder) =>
  listOf(reportRejectFeeRecords).map(({ rejectUserName, rejectTime, rejectReason }) => ({
    by: rejectUserName ?? '',
    time: rejectTime?.replace('T', ' ') ?? '',
    reason: rejectReason ?? '',
  }))

/** An order as every page shows it. What the record lacks is empty. */
export function viewOf(record: RepairOrder) {
  // A missing status counts as 0, so that `from` has a number to compare.
  const status = numberOf(record.orderStatus) ?? 0
  const { repairsApproveDetail: approve, repairsAllocationDetail: allot, repairsCloseDetail: close } = record
  const approval = decision(approve?.approveUserName, approve?.approveDateTime, approve?.reason)
  const report = reportOf(record)
  // True when the status equals that of at least one name; with no names it is false.
  const at = (...names: StatusName[]) => names.some(name => Status[name] === status)
  return {
    record,
    id: record.id,
    number: record.repairOrderNumber ?? '',
    status,
    at,
    /** Whether the order is at a status or beyond it. */
    from: (name: StatusName) => status >= Status[name],
    /** The id of the finished order that this one repeats. */
    repeats: record.historyRepairOrderId || undefined,
    store: {
      name: record.storeName ?? '',
      address: record.storeAddress ?? '',
      area: record.belongArea ?? '',
    },
    report,
    approval,
    isRejected: at('rejected', 'rejectedAtAllocation', 'rejectedAfterAllocation'),
    rejection: at('rejected')
      ? approval
      : decision(allot?.approveUserName, allot?.approveTime, allot?.reason),
    cancellation: decision(report.contact.name, record.lastUpdateDateTime, record.repairsOrderDetail?.reason),
    allocation: allocationOf(record),
    dispatch: dispatchOf(record),
    work: workOf(record),
    isClosedByHand: at('closed') || (at('confirmed') && !!close),
    closing: decision(close?.closeUserName, close?.closeTime, ''),
    fees: feesOf(record.feeItems, record.otherFee),
    /** None until the store has rejected fees. */
    feeRejections: record.reportRejectFeeRecords ? feeRejectionsOf(record) : undefined,
    signOff: record.repairsConfirmDetail?.signImageUrl ?? '',
  }
}

export type OrderView = ReturnType<typeof viewOf>

/** Some descriptions were filed percent-encoded. */
export function safeDecodeURIComponent(description: string) {
  // `decodeURIComponent` throws on a stray percent sign, as in "50% open", and such a text is
  // returned untouched.
  try {
    // A percent sign that was encoded twice needs the second step: "50%2525" decodes to "50%25",
    // which then becomes "50%".
    return decodeURIComponent(description).replaceAll('%25', '%')
  } catch {
    return description
  }
}
