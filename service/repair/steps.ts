/*
 * Drives a repair order through its statuses with a table of steps. Each step names a role, the
 * statuses it may start from, and a `take` function that works out the changes without touching
 * the order. `advance` does the writing: it checks the status, calls `take`, then either merges
 * the changes or hands back the text of a refusal, so a refused step leaves the order as it was.
 * It doesn't look at `role`, so its caller has to settle the right first.
 */
import dayjs from 'dayjs'
import type { RepairAllocation, RepairCompletion, RepairFees, RepairOrderRecord } from '../../src/api/repair'
import type { HandOver, RepairOrderFiling, Verdict } from '../../src/api/repair/steps'
import { faultClasses, repairCompanies } from '../seed/repair/catalogues'

/** An order with what the service keeps to itself: the repairman's account, and the token of his link. */
export type Order = RepairOrderRecord & { repairUserId?: number; shareToken?: string }

/** Who takes a step, and when. */
export interface Deed {
  nickname: string
  mobile: string
  /**
   * Date and time with a space between them: the approving steps swap that space for a `T`, and
   * `visited` has dayjs parse it.
   */
  now: string
}

/** A repeat order needs no approval. */
export function newOrder(
  id: number,
  filing: RepairOrderFiling & { historyRepairOrderId?: number },
  now: string,
): Order {
  // Whatever is named in these two lines stays out of `report`, which becomes
  // `repairsOrderDetail`. A new field of the filing therefore lands in the detail unless it is
  // named here.
  const { sysSource, companyId, storeId, storeName, storeAddress, belongArea, ...rest } = filing
  const { repairOrderNumber, historyRepairOrderId, ...report } = rest
  // A missing id becomes NaN, which equals no class id, so the name stays undefined.
  const nameOf = (id: unknown) => faultClasses.find(one => one.id === Number(id))?.name
  // A repeat order starts at 6, where `allocate` can take it at once; another one starts at 1 and
  // waits for `approve`.
  return {
    id,
    companyId,
    storeId,
    storeName,
    storeAddress,
    belongArea,
    repairOrderNumber,
    historyRepairOrderId,
    orderStatusTime: now,
    lastUpdateDateTime: now,
    ...(historyRepairOrderId
      ? { orderStatus: 6, approveStatus: 2, approveStatusTime: now, allocateStatus: 1 }
      : { orderStatus: 1, approveStatus: 1 }),
    repairsOrderDetail: {
      ...report,
      faultTypeOneName: nameOf(report.faultTypeOneId),
      faultTypeTwoName: nameOf(report.faultTypeTwoId),
      faultTypeThreeName: nameOf(report.faultTypeThreeId),
    },
  }
}

export interface Step<Body> {
  /** The last word of the right that it needs. */
  role: 'report' | 'approve' | 'distribute' | 'transfer' | 'repair'
  /** The statuses at which it can be taken. */
  from: number[]
  /** What changes, or why nothing does. */
  take: (order: Order, body: Body, deed: Deed) => Partial<Order> | string
}

/**
 * Ties the body type of `take` to the step, so that `advance` accepts only a matching body.
 */
const step = <Body>(role: Step<Body>['role'], from: number[], take: Step<Body>['take']): Step<Body> => ({
  role,
  from,
  take,
})

/**
 * A reason is kept for a rejection only; one sent along with an approval is dropped.
 */
const reasonOf = (verdict: Verdict) => (verdict.approveResult === 'N' ? verdict.reason : undefined)
/**
 * Used on cancelling: a part still at 1 is cleared, while one that has moved on, say to 2, keeps
 * its value. The undefined matters, as `Object.assign` copies it over the old 1.
 */
const waiting = (status?: number) => (status === 1 ? undefined : status)

/**
 * Shared by the first transfer and a repeated one. With only a phone given, `repairUserId` is an
 * explicit undefined, which on a retransfer wipes the former repairman's account, so `concerns` no
 * longer matches him.
 */
const handOver: Step<HandOver>['take'] = (_, body, { nickname, mobile, now }) => {
  const { repairUserId, repairUserName, repairUserPhone, notifyTypes, requireFixedHours, requireFixedTime } =
    body
  if (!repairUserId && !repairUserPhone) return '请选择维修师傅'
  return {
    orderStatus: 10,
    transferStatus: 3,
    transferStatusTime: now,
    repairStatus: 1,
    repairUserId: Number(repairUserId) || undefined,
    repairsTransferDetail: {
      repairUserName,
      repairUserPhone,
      notifyTypes,
      requireFixedHours,
      requireFixedTime: `${requireFixedTime}:00`,
      transferUserName: nickname,
      transferUserPhone: mobile,
      transferDateTime: now,
    },
  }
}

/** The work on site with one more coming or going; the time since a coming is work. */
function visited(order: Order, type: number, now: string, reason?: string) {
  // Signing in measures from now to now and adds 0; leaving measures from the last record. That
  // record is a coming, since pausing and completing need status 11, which signing in sets. In at
  // 10:00, paused at 10:30, in at 11:00 and done at 11:45 gives 0 + 30 + 0 + 45 = 75 minutes.
  const { totalSignInRecords = [], costTime = 0 } = order.repairsCompletedDetail ?? {}
  const since = type === 1 ? now : totalSignInRecords.at(-1)?.recordDateTime
  return {
    repairUsername: order.repairsTransferDetail?.repairUserName,
    costTime: costTime + dayjs(now).diff(since, 'minute'),
    totalSignInRecords: [...totalSignInRecords, { type, recordDateTime: now, reason }],
  }
}

/**
 * The road of an order. An urgent one is approved only once, and only a company from outside charges fees.
 * Unconfirmed: that the real service goes through its statuses in this order.
 */
export const steps = {
  cancel: step<{ reason: string }>('report', [1, 4, 6, 7, 9, 10], (order, { reason }) => ({
    orderStatus: 3,
    reportPersonStatus: 4,
    approveStatus: waiting(order.approveStatus),
    allocateStatus: waiting(order.allocateStatus),
    transferStatus: waiting(order.transferStatus),
    repairStatus: order.repairStatus && 4,
    repairsOrderDetail: { ...order.repairsOrderDetail, reason },
  })),

  approve: step<Verdict>('approve', [1], (order, verdict, { nickname, mobile, now }) => ({
    ...(verdict.approveResult === 'Y'
      ? { orderStatus: order.repairsOrderDetail.urgent === 'Y' ? 6 : 4, approveStatus: 2, allocateStatus: 1 }
      : { orderStatus: 2, approveStatus: 3 }),
    approveStatusTime: now,
    repairsApproveDetail: {
      approveUserName: nickname,
      approveUserPhone: mobile,
      approveDateTime: now.replace(' ', 'T'),
      reason: reasonOf(verdict),
    },
  })),

  approveAllocation: step<Verdict>('distribute', [4], (_, verdict, { nickname, now }) => ({
    ...(verdict.approveResult === 'Y'
      ? { orderStatus: 6 }
      : { orderStatus: 5, allocateStatus: 3, allocateStatusTime: now }),
    repairsAllocationDetail: {
      approveUserName: nickname,
      approveTime: now.replace(' ', 'T'),
      reason: reasonOf(verdict),
    },
  })),

  allocate: step<RepairAllocation>('distribute', [6, 9], (order, allocation, { nickname, mobile, now }) => {
    const company = repairCompanies.find(({ id }) => id === Number(allocation.repairCompanyId))
    if (!company) return '维修单位不存在'
    // A repeat order can be allocated once, from 6, but not again from 9.
    if (order.historyRepairOrderId && order.orderStatus === 9) return '复修单不能重新分配'
    // `relaCompanyCanSee` is what makes `companyFor` show the order to the transfer and repair
    // roles. The old allocation detail is spread first, so that the approver's name and time
    // survive.
    return {
      orderStatus: 9,
      allocateStatus: 2,
      allocateStatusTime: now,
      transferStatus: 1,
      relaCompanyId: company.relaCompanyId,
      relaCompanyCanSee: 'Y',
      repairsAllocationDetail: {
        ...order.repairsAllocationDetail,
        ...allocation,
        allocateUserName: nickname,
        allocateUserPhone: mobile,
      },
    }
  }),

  transfer: step('transfer', [9], handOver),
  retransfer: step('transfer', [10], handOver),

  signIn: step<unknown>('repair', [10, 12], (order, _, { now }) => ({
    orderStatus: 11,
    repairStatus: 2,
    repairsCompletedDetail: visited(order, 1, now),
  })),

  pause: step<string>('repair', [11], (order, reason, { now }) =>
    typeof reason === 'string' && reason
      ? { orderStatus: 12, repairsCompletedDetail: visited(order, 2, now, reason) }
      : '请填写原因',
  ),

  complete: step<RepairCompletion>(
    'repair',
    [11],
    (order, { completedImgUrls, remark, signImageUrl }, { now }) =>
      completedImgUrls?.length && signImageUrl
        ? {
            ...(order.relaCompanyId ? { orderStatus: 16, feeStatus: 1 } : { orderStatus: 13 }),
            repairStatus: 3,
            repairStatusTime: now,
            repairsCompletedDetail: { ...visited(order, 3, now), completedImgUrls, remark, signImageUrl },
          }
        : '请上传完修凭证和门店签字',
  ),

  bill: step<RepairFees>('transfer', [16, 17], (_, { feeItems, otherFee }, { now }) => {
    // One list for both kinds of fee: quantities 2 and 1 with another fee priced 50 give [2, 1,
    // 50], and each has to be a whole number above 0.
    const numbers = [
      ...(feeItems ?? []).map(({ quantity }) => quantity),
      ...(otherFee ? [otherFee.price] : []),
    ]
    // The length is tested separately because `every` is true for an empty list, which would let a
    // bill without fees through.
    if (!numbers.length || !numbers.every(number => Number.isInteger(number) && number > 0))
      return '费用明细有误'
    // Billing again at 17 replaces the earlier fees; it doesn't add to them.
    return { orderStatus: 17, feeStatus: 2, feeStatusTime: now, feeItems, otherFee }
  }),

  rejectFees: step<{ reason: string }>('report', [17], (order, { reason }, { nickname, now }) => ({
    orderStatus: 16,
    feeStatus: 1,
    reportRejectFeeRecords: [
      ...(order.reportRejectFeeRecords ?? []),
      { rejectTime: now, rejectReason: reason, rejectUserName: nickname },
    ],
  })),

  signOff: step<{ signImageUrl: string; signDateTime: string }>(
    'report',
    [13, 14, 17],
    (order, { signImageUrl, signDateTime }, { nickname, mobile }) => ({
      orderStatus: order.orderStatus === 17 ? 18 : 15,
      repairsConfirmDetail: { signImageUrl, signDateTime, signUserName: nickname, signUserPhone: mobile },
    }),
  ),
}

/** Takes a step; gives back why not, when it can't be taken. */
export function advance<Body>(order: Order, { from, take }: Step<Body>, body: Body, deed: Deed) {
  // The status is checked first, so each `take` can rely on its own `from` list.
  const changes = from.includes(order.orderStatus) ? take(order, body, deed) : '工单状态已变化，请刷新后重试'
  if (typeof changes === 'string') return changes
  // The merge is shallow: a nested detail replaces the old one whole, so a step that wants to keep
  // earlier fields has to spread them itself.
  Object.assign(order, changes, { lastUpdateDateTime: deed.now })
  return undefined
}
