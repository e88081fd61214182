/*
 * Describes a repair order and carries the requests that list orders, read one, and move it from
 * filing to fees. Reads go through `get` with the type that the answer should have, steps through
 * `post` with a typed body, and both take an address built by `path`. The bodies for the steps
 * share their types with `RepairOrderRecord`, where what a step sent is met again as the detail of
 * its stage. Nothing is remembered here: no function checks the stage of an order or reads it
 * again after a step, so callers do both.
 */
import { get, type Id, path, post } from './request'
import type { CompanyUser } from './staff'

/**
 * Both values are texts that count as true, so compare with 'Y' instead of testing for truth.
 */
type YesNo = 'Y' | 'N'

/** 1 app notice, 2 text message, 3 phone call. */
export type NotifyType = 1 | 2 | 3

interface Named {
  id: Id
  name: string
}

/** What the store reports. Times are `yyyy-MM-dd HH:mm`. */
export interface RepairReport {
  contactName: string
  contactPhone: string
  detailDesc: string
  deviceRemarkName: string
  faultTypeOneId: Id
  faultTypeTwoId: Id
  faultTypeThreeId: Id
  feedbackTime: string
  wishRepairDateTime: string
  urgent: YesNo
  /**
   * Required, so a report without pictures carries an empty list.
   */
  reportImgUrls: string[]
}

/**
 * The body for a new order and, with one more id, for a repeated one.
 */
export interface RepairOrderFiling extends RepairReport {
  sysSource: 'wechat-mini-app'
  /**
   * Made by the app before saving, see `newOrderNumber`: three random letters and fourteen digits
   * of time, so orders of the same second differ only by the letters.
   */
  repairOrderNumber: string
  companyId: Id
  storeId: Id
  storeName: string
  storeAddress: string
  belongArea: string
}

/**
 * Shared by allocation and dispatch. Each sends its own copy, so one order can hold two deadlines.
 */
interface RepairDeadline {
  /**
   * Several ways may be combined: [1, 3] asks for an app notice and a phone call.
   */
  notifyTypes: NotifyType[]
  /**
   * Hours and time are both sent, and neither is derived from the other here.
   */
  requireFixedHours: number
  requireFixedTime: string
}

export interface RepairAllocation extends RepairDeadline {
  repairCompanyId: Id
  repairCompanyName: string
  /**
   * `RepairReport` has a `contactName` and `contactPhone` too. Spreading both details into one
   * object would lose one of the contacts.
   */
  contactName: string
  contactPhone: string
}

export interface RepairDispatch extends RepairDeadline {
  repairUserId: Id
  repairUserName: string
  repairUserPhone: string
}

export interface RepairCompletion {
  completedImgUrls: string[]
  remark: string
  signImageUrl: string
}

export interface RepairFeeItem {
  /** Missing for an item that was typed in. */
  feeItemId?: Id
  feeItemName: string
  /**
   * May be a text, and then `+` joins instead of adding: '12.5' + 3 is '12.53'. `numberOf` makes
   * it a number first.
   */
  feeItemPrice: number | string
  quantity: number
}

/**
 * Serves as the body of a registration and as part of the order that is read, hence both missing
 * and null. `listOf` turns either into an empty list.
 */
export interface RepairFees {
  feeItems?: RepairFeeItem[] | null
  otherFee?: { price: number; remark: string } | null
}

/**
 * Only the reason is sent by `postReportRejectFee`; the time and the name come with the order.
 */
export interface FeeRejectRecord {
  rejectTime: string
  rejectReason: string
  rejectUserName: string
}

export interface SignInRecord {
  /** 1 sign-in at the store, 2 temporary sign-out, 3 sign-out. */
  type: number
  recordDateTime: string
  /**
   * `repairOrderTempSignOut` sends one, `repairOrderSignIn` doesn't.
   */
  reason?: string
}

/** One repair order. A stage has neither status nor detail before it begins; its time is when it ended. */
export interface RepairOrderRecord extends RepairFees {
  /**
   * The steps take this as `repairOrderId`; the `repairOrderNumber` serves as a search term in the
   * lists.
   */
  id: Id
  repairOrderNumber: string
  /** 1 to 18. */
  orderStatus: number
  orderStatusTime?: string
  lastUpdateDateTime?: string
  companyId: Id
  relaCompanyId?: Id | null
  relaCompanyCanSee?: string
  storeId: Id
  storeName?: string
  storeAddress?: string
  belongArea?: string
  /** The finished order that this one repeats. */
  historyRepairOrderId?: Id | null

  /**
   * Stages pair a status with a time. Test the status for null or undefined, as `isNothing` does,
   * because the type doesn't rule out 0.
   */
  approveStatus?: number | null
  approveStatusTime?: string | null
  allocateStatus?: number | null
  allocateStatusTime?: string | null
  transferStatus?: number | null
  transferStatusTime?: string | null
  repairStatus?: number | null
  repairStatusTime?: string | null
  feeStatus?: number | null
  feeStatusTime?: string | null
  /** 4 when the store cancelled the order. */
  reportPersonStatus?: number | null

  repairsOrderDetail?:
    | (Partial<RepairReport> & {
        /**
         * The names stand beside the ids of the report, so they can be shown without asking
         * `getClassMoreList` for each level.
         */
        faultTypeOneName?: string
        faultTypeTwoName?: string
        faultTypeThreeName?: string
        /** Why the store cancelled the order. */
        reason?: string
      })
    | null
  repairsApproveDetail?: {
    approveUserName?: string
    approveUserPhone?: string
    approveDateTime?: string
    reason?: string
  } | null
  repairsAllocationDetail?:
    | (Partial<RepairAllocation> & {
        allocateUserName?: string
        allocateUserPhone?: string
        /**
         * An allocation is approved or turned down on its own, by `repairAllocateApproval`, so
         * this is not the approver in `repairsApproveDetail`.
         */
        approveUserName?: string
        approveTime?: string
        reason?: string
      })
    | null
  repairsTransferDetail?:
    | (Partial<RepairDispatch> & {
        transferUserName?: string
        transferUserPhone?: string
        transferDateTime?: string
      })
    | null
  repairsCompletedDetail?:
    | (Partial<RepairCompletion> & {
        /**
         * The fields of the completion are partial, so there may be sign-ins while pictures and
         * signature are still missing.
         */
        totalSignInRecords?: SignInRecord[]
        /** Minutes. */
        costTime?: number
        repairUsername?: string
      })
    | null
  repairsConfirmDetail?: {
    signImageUrl?: string
    signDateTime?: string
    signUserName?: string
    signUserPhone?: string
  } | null
  repairsCloseDetail?: { closeUserName?: string; closeTime?: string } | null
  reportRejectFeeRecords?: FeeRejectRecord[] | null
}

/**
 * The names match what paging reads from an answer. With 25 orders in pages of 10, the list ends
 * after the third, when 25 entries reach `totalCount`.
 */
export interface RepairOrderPage {
  list: RepairOrderRecord[]
  totalCount: number
  totalPage: number
}

export interface RepairCompany extends Named {
  phoneNum: string
  contactName: string
}

// Order lists. Without `urgent`, urgent and ordinary orders come together.

export const getRepairNewSecList = (
  status: number,
  companyId: Id,
  current: number,
  size: number,
  storeId: Id,
  appSearchKey: string,
  labelOneId: Id,
  labelTwoId: Id,
  urgent?: YesNo,
) =>
  get<RepairOrderPage>(
    path`/app/repair-order/repair-report-list-for-app?companyId=${companyId}&current=${current}&size=${size}&appSearchKey=${appSearchKey}&status=${status}&storeId=${storeId}&labelOneId=${labelOneId}&labelTwoId=${labelTwoId}&urgent=${urgent}`,
  )

/**
 * `status` follows `size` here but comes first in `getRepairNewSecList`. All three are numbers, so
 * a wrong order still compiles.
 */
export const getRepairNewAllotList = (
  companyId: Id,
  current: number,
  size: number,
  status: number,
  storeId: Id,
  repairOrderNumber: string,
  _ignored: string,
  labelOneId: Id,
  labelTwoId: Id,
  urgent?: YesNo,
) =>
  get<RepairOrderPage>(
    path`/app/repair-order/repair-allocate-list?companyId=${companyId}&current=${current}&size=${size}&status=${status}&storeId=${storeId}&repairOrderNumber=${repairOrderNumber}&labelOneId=${labelOneId}&labelTwoId=${labelTwoId}&urgent=${urgent}`,
  )

/**
 * The labels follow the order number directly, so arguments can't be copied from
 * `getRepairNewAllotList`, which takes one more text before them.
 */
export const getRepairApproveNewList = (
  companyId: Id,
  current: number,
  size: number,
  status: number,
  storeId: Id,
  repairOrderNumber: string,
  labelOneId: Id,
  labelTwoId: Id,
  urgent?: YesNo,
) =>
  get<RepairOrderPage>(
    path`/app/repair-order/repair-approve-list?companyId=${companyId}&current=${current}&size=${size}&status=${status}&storeId=${storeId}&repairOrderNumber=${repairOrderNumber}&labelOneId=${labelOneId}&labelTwoId=${labelTwoId}&urgent=${urgent}`,
  )

export const getWeiXiuNewList = (
  status: number,
  companyId: Id,
  current: number,
  size: number,
  storeId: Id,
  repairOrderNumber: string,
) =>
  get<RepairOrderPage>(
    path`/app/repair-order/repair-man-list?companyId=${companyId}&current=${current}&size=${size}&repairOrderNumber=${repairOrderNumber}&status=${status}&storeId=${storeId}`,
  )
/**
 * This and the next two lists share one address and differ only in their filters: here `status`
 * alone.
 */
export const getRepairTransferList = (
  status: number,
  companyId: Id,
  current: number,
  size: number,
  repairOrderNumber: string,
) =>
  get<RepairOrderPage>(
    path`/app/repair-order/transfer-man-list?companyId=${companyId}&current=${current}&size=${size}&repairOrderNumber=${repairOrderNumber}&status=${status}`,
  )
/**
 * Narrows the same list by `repairStatus` as well; note its place before `current`.
 */
export const getRepairTransferNewList = (
  status: number,
  companyId: Id,
  repairStatus: number,
  current: number,
  size: number,
  repairOrderNumber: string,
) =>
  get<RepairOrderPage>(
    path`/app/repair-order/transfer-man-list?companyId=${companyId}&current=${current}&size=${size}&repairOrderNumber=${repairOrderNumber}&status=${status}&repairStatus=${repairStatus}`,
  )
/**
 * Asks by a fixed flag in place of any status.
 */
export const getRepairUnTransferList = (
  companyId: Id,
  current: number,
  size: number,
  repairOrderNumber: string,
) =>
  get<RepairOrderPage>(
    path`/app/repair-order/transfer-man-list?companyId=${companyId}&current=${current}&size=${size}&repairOrderNumber=${repairOrderNumber}&unTransferOrder=Y`,
  )
/** How many orders wait for dispatch. A missing number is 0. */
export const getTransferClassNum = (companyId: Id) =>
  get<{ COMMON_TO_TRANSFER?: number; URGENT_TO_TRANSFER?: number }>(
    path`/app/repair-order/transfer-man-need-deal-quantity/${companyId}`,
  )

// One order, and what a new order or its fees choose from

export const getRepairOrderDetail = (repairOrderId: Id) =>
  get<RepairOrderRecord>(path`/app/repair-order/${repairOrderId}`)
/** Who may take the next step. */
export const getRepairProgressOperate = (companyId: Id, progressId: Id) =>
  get<{ userName: string; userPhone: string }[]>(
    path`/app/repair-order/next-progress-operator/${companyId}/${progressId}`,
  )
/** 1 when the order may be repeated. */
export const getCheckRepairIsRestoration = (companyId: Id, repairOrderId: Id) =>
  get<number>(path`/app/repair-order/check-commit-repeat-order/${companyId}/${repairOrderId}`)
/**
 * Both fields may be missing, while `RepairOrderFiling` requires them, so the caller has to settle
 * on a value.
 */
export const getStoreInfoByStoreId = (companyId: Id, storeId: Id) =>
  get<{ belongArea?: string; storeAddress?: string }>(
    path`/app/store/getStoreByStoreId/${companyId}?storeId=${storeId}`,
  )
export const getAllUsersByCompanyId = (companyId: Id) =>
  get<CompanyUser[]>(path`/app/storeuser/getAllUsersByCompanyId?companyId=${companyId}`)
/**
 * Devices grouped under their types, whereas `getRepairDevices` gives one flat list.
 */
export const getRepairDeviceByType = (companyId: Id) =>
  get<(Named & { devices: Named[] })[]>(path`/app/repair/getRepairDeviceByType?companyId=${companyId}`)
/** The fault classes below `pId`. The first level has `type` 0 and `pId` 0. */
export const getClassMoreList = (companyId: Id, type: 0 | 1 | 2, pId: Id) =>
  get<Named[]>(path`/app/repair/getRepairsClassDataByType?companyId=${companyId}&type=${type}&pId=${pId}`)
/** Type 3 are the repair companies. */
export const getRepairDevice = (companyId: Id, type: 3) =>
  get<RepairCompany[]>(path`/app/repair/getRepairsTypeData?companyId=${companyId}&type=${type}`)
/**
 * The same address answers for types 3, 4 and 5, and the type decides the shape of the answer, so
 * each has its own function.
 */
export const getRepairDevices = (companyId: Id) =>
  get<Named[]>(path`/app/repair/getRepairsTypeData?companyId=${companyId}&type=4`)
/**
 * The entries lie in `data` and no count is declared. Paging looks for `records` or `list`, so
 * they must be handed on under one of those names.
 */
export const getRepairCostType = (
  companyId: Id,
  feeItemType: number,
  currentPage: number,
  pageSize: number,
) =>
  get<{ data: (Named & { price: number })[] }>(
    path`/app/repair/getRepairsTypeData?companyId=${companyId}&type=5&feeItemType=${feeItemType}&currentPage=${currentPage}&pageSize=${pageSize}`,
  )

// Steps of an order

type Of<T> = T & { repairOrderId: Id }
/**
 * A refusal doesn't compile without its `reason`.
 */
type Approval = Of<{ approveResult: 'Y' } | { approveResult: 'N'; reason: string }>

export const repairOrderSave = (body: RepairOrderFiling) => post(path`/app/repair-order/save`, body)
/**
 * Callers ask `getCheckRepairIsRestoration` themselves; nothing here does it for them.
 */
export const repairRestorationOrderSave = (body: RepairOrderFiling & { historyRepairOrderId: Id }) =>
  post(path`/app/repair-order/save-repeat`, body)
export const cancelRepair = (repairOrderId: Id) => post(path`/app/repair-order/cancel/${repairOrderId}`)
/**
 * Same address as `cancelRepair`, but with a reason in the body.
 */
export const repairOrderCancel = (repairOrderId: Id, body: { reason: string }) =>
  post(path`/app/repair-order/cancel/${repairOrderId}`, body)
export const approvalApi = (body: Approval) => post(path`/app/repair-order/approve`, body)
export const repairAllocateApproval = (body: Approval) => post(path`/app/repair-order/allocate-approve`, body)
export const allotRepairApi = (body: Of<RepairAllocation>) => post(path`/app/repair-order/allocate`, body)
export const saveTransferRepairOrder = (body: Of<RepairDispatch>) =>
  post(path`/app/repair-order/transfer`, body)
/**
 * Takes the whole dispatch again, deadline and notices included, not just the new person.
 */
export const saveAgainTransferRepairOrder = (body: Of<RepairDispatch>) =>
  post(path`/app/repair-order/retransfer`, body)
export const repairOrderSignIn = (repairOrderId: Id) => post(path`/app/repair-order/sign-in/${repairOrderId}`)
/** The service wants the reason alone, as a JSON string. */
export const repairOrderTempSignOut = (repairOrderId: Id, reason: string) =>
  post(path`/app/repair-order/temp-checkout/${repairOrderId}`, JSON.stringify(reason))
/**
 * Sends pictures, remark and signature, no amounts; those go through `postRegistrationFee`.
 */
export const saveRepairCost = (body: Of<RepairCompletion>) =>
  post(path`/app/repair-order/complete-repair`, body)
/**
 * The signature travels as the address of a picture, which must therefore exist before this call.
 */
export const repairOrderConfirmSign = (body: Of<{ signImageUrl: string; signDateTime: string }>) =>
  post(path`/app/repair-order/confirm-repair`, body)
/**
 * Items and other fee are both optional, so either can be sent alone.
 */
export const postRegistrationFee = (body: Of<RepairFees>) =>
  post(path`/app/repair-order/fee-registration`, body)
/**
 * Here the reason is part of the address and there is no body, unlike in `repairOrderTempSignOut`.
 */
export const postReportRejectFee = (repairOrderId: Id, reason: string) =>
  post(path`/app/repair-order/report-reject-repair-fee/${repairOrderId}?reason=${reason}`)
