import type { Loose } from '../loose'
import { get, type Id, path } from '../request'

export type YesNo = 'Y' | 'N'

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
  reportImgUrls: string[]
}

/** Where the fault is. */
export interface RepairPlace {
  companyId: Id
  storeId: Id
  storeName: string
  storeAddress: string
  belongArea: string
}

export interface RepairDeadline {
  /** 1 app notice, 2 text message, 3 phone call. */
  notifyTypes: number[]
  requireFixedHours: number
  requireFixedTime: string
}

export interface RepairAllocation extends RepairDeadline {
  repairCompanyId: Id
  repairCompanyName: string
  contactName: string
  contactPhone: string
}

export interface RepairDispatch extends RepairDeadline {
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
  feeItemPrice: number | string
  quantity: number
}

export interface RepairFees {
  feeItems?: RepairFeeItem[]
  /** In whole yuan. */
  otherFee?: { price: number; remark: string }
}

interface FeeRejectRecord {
  rejectTime: string
  rejectReason: string
  rejectUserName: string
}

interface SignInRecord {
  /** 1 sign-in at the store, 2 temporary sign-out, 3 sign-out. */
  type: number
  recordDateTime: string
  reason?: string
}

/** One repair order. A stage has neither status nor detail before it begins; its time is when it ended. */
export interface RepairOrderRecord extends RepairPlace, RepairFees {
  id: Id
  repairOrderNumber: string
  /** 1 to 18. */
  orderStatus: number
  orderStatusTime: string
  lastUpdateDateTime: string
  /** The repair company, when it is a company of its own at the service. */
  relaCompanyId?: Id
  relaCompanyCanSee?: YesNo
  /** The finished order that this one repeats. */
  historyRepairOrderId?: Id

  approveStatus?: number
  approveStatusTime?: string
  allocateStatus?: number
  allocateStatusTime?: string
  transferStatus?: number
  transferStatusTime?: string
  repairStatus?: number
  repairStatusTime?: string
  feeStatus?: number
  feeStatusTime?: string
  /** 4 when the store cancelled the order. */
  reportPersonStatus?: number

  repairsOrderDetail: RepairReport & {
    faultTypeOneName?: string
    faultTypeTwoName?: string
    faultTypeThreeName?: string
    /** Why the store cancelled the order. */
    reason?: string
  }
  repairsApproveDetail?: {
    approveUserName: string
    approveUserPhone: string
    approveDateTime: string
    reason?: string
  }
  repairsAllocationDetail?: Partial<RepairAllocation> & {
    allocateUserName?: string
    allocateUserPhone?: string
    approveUserName?: string
    approveTime?: string
    reason?: string
  }
  /** Doesn't tell the repairman's account. */
  repairsTransferDetail?: RepairDispatch & {
    transferUserName: string
    transferUserPhone: string
    transferDateTime: string
  }
  repairsCompletedDetail?: Partial<RepairCompletion> & {
    totalSignInRecords: SignInRecord[]
    /** Minutes. */
    costTime?: number
    repairUsername?: string
  }
  repairsConfirmDetail?: {
    signImageUrl: string
    signDateTime: string
    signUserName: string
    signUserPhone: string
  }
  repairsCloseDetail?: { closeUserName: string; closeTime: string }
  reportRejectFeeRecords?: FeeRejectRecord[]
}

/** An order as it is read. */
export type RepairOrder = Loose<RepairOrderRecord>

export const getRepairOrderDetail = (repairOrderId: Id, how?: { silent: boolean }) =>
  get<RepairOrderRecord>(path`/app/repair-order/${repairOrderId}`, how)
/** Who may take the next step. */
export const getRepairProgressOperate = (companyId: Id, repairOrderId: Id) =>
  get<{ userName: string; userPhone: string }[]>(
    path`/app/repair-order/next-progress-operator/${companyId}/${repairOrderId}`,
  )
/** 1 when the order may be repeated. */
export const getCheckRepairIsRestoration = (companyId: Id, repairOrderId: Id) =>
  get<number>(path`/app/repair-order/check-commit-repeat-order/${companyId}/${repairOrderId}`)
