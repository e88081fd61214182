/*
 * Sends the steps of a repair order, from filing and approval through allocation, dispatch and
 * work on site to fees and confirmation. Each is a POST, so it counts as a change under way until
 * it settles, and throws if called inside `beginReading`. A step the service turns down still
 * resolves, with a `code` other than 0, which the caller has to check.
 */
import { type Id, path, post } from '../request'
import type {
  RepairAllocation,
  RepairCompletion,
  RepairDispatch,
  RepairFees,
  RepairPlace,
  RepairReport,
} from '.'

export interface RepairOrderFiling extends RepairReport, RepairPlace {
  sysSource: 'wechat-mini-app'
  repairOrderNumber: string
}

/**
 * The union makes `reason` compulsory for a refusal.
 */
export type Verdict = { approveResult: 'Y' } | { reason: string; approveResult: 'N' }

/** `repairUserId` is empty for a repairman without an account. */
export type HandOver = RepairDispatch & { repairUserId: Id }

/**
 * For steps that name the order in the body; the others carry its id in their address.
 */
type Of<T> = T & { repairOrderId: Id }

export const repairOrderSave = (body: RepairOrderFiling) => post(path`/app/repair-order/save`, body)
export const repairRestorationOrderSave = (body: RepairOrderFiling & { historyRepairOrderId: Id }) =>
  post(path`/app/repair-order/save-repeat`, body)
export const repairOrderCancel = (repairOrderId: Id, reason: string) =>
  post(path`/app/repair-order/cancel/${repairOrderId}`, { reason })
export const approvalApi = (body: Of<Verdict>) => post(path`/app/repair-order/approve`, body)
export const repairAllocateApproval = (body: Of<Verdict>) =>
  post(path`/app/repair-order/allocate-approve`, body)
export const allotRepairApi = (body: Of<RepairAllocation>) => post(path`/app/repair-order/allocate`, body)
export const saveTransferRepairOrder = (body: Of<HandOver>) => post(path`/app/repair-order/transfer`, body)
/**
 * `repairsTransferDetail` lacks the repairman's account, so `repairUserId` can't be copied from
 * the order being dispatched again.
 */
export const saveAgainTransferRepairOrder = (body: Of<HandOver>) =>
  post(path`/app/repair-order/retransfer`, body)
export const repairOrderSignIn = (repairOrderId: Id) => post(path`/app/repair-order/sign-in/${repairOrderId}`)
/** The service wants the reason alone, as a JSON string. */
export const repairOrderTempSignOut = (repairOrderId: Id, reason: string) =>
  post(path`/app/repair-order/temp-checkout/${repairOrderId}`, JSON.stringify(reason))
/** Finishes the work on site. */
export const saveRepairCost = (body: Of<RepairCompletion>) =>
  post(path`/app/repair-order/complete-repair`, body)
export const postRegistrationFee = (body: Of<RepairFees>) =>
  post(path`/app/repair-order/fee-registration`, body)
/**
 * The reason travels in the query and the body stays `{}`. `path` encodes it, so `a&b` goes out as
 * `a%26b` and isn't cut at the `&`.
 */
export const postReportRejectFee = (repairOrderId: Id, reason: string) =>
  post(path`/app/repair-order/report-reject-repair-fee/${repairOrderId}?reason=${reason}`)
export const repairOrderConfirmSign = (body: Of<{ signImageUrl: string; signDateTime: string }>) =>
  post(path`/app/repair-order/confirm-repair`, body)
