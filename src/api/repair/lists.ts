/*
 * Reads repair orders page by page, one function for each list, and counts those waiting for
 * dispatch. The lists share one question type and one page type, so a caller can swap one list for
 * another without rebuilding its question. Each function copies the fields it supports into its
 * address, where `path` drops the pair of a filter that is `undefined`.
 */
import { get, type Id, path } from '../request'
import type { RepairOrderRecord, YesNo } from '.'

/** Which orders; each list numbers its own groups of them. What is missing doesn't narrow the list. */
export interface OrderFilter {
  /**
   * With `status` 2 and `urgent` undefined, the approvers' address keeps `&status=2` and loses
   * `&urgent=` altogether. A null would still be sent, as an empty value.
   */
  status?: number
  urgent?: YesNo
  repairStatus?: number
  unTransferOrder?: 'Y'
}

/** Each list takes from it what it knows. */
interface OrderQuestion extends OrderFilter {
  companyId: Id
  storeId: Id
  labelOneId: Id
  labelTwoId: Id
  search: string
  /** The page, from 1. */
  current: number
  size: number
}

interface OrderPage {
  list: RepairOrderRecord[]
  totalCount: number
  totalPage: number
}

export const getRepairNewSecList = (q: OrderQuestion) =>
  get<OrderPage>(
    path`/app/repair-order/repair-report-list-for-app?companyId=${q.companyId}&current=${q.current}&size=${q.size}&appSearchKey=${q.search}&status=${q.status}&storeId=${q.storeId}&labelOneId=${q.labelOneId}&labelTwoId=${q.labelTwoId}&urgent=${q.urgent}`,
  )

/**
 * `list` is encoded like any inserted value, so it must be a single path segment: a slash in it
 * would become `%2F`. The log name shows `*` in its place, the same for both lists.
 */
const approversList = (list: string) => (q: OrderQuestion) =>
  get<OrderPage>(
    path`/app/repair-order/${list}?companyId=${q.companyId}&current=${q.current}&size=${q.size}&status=${q.status}&storeId=${q.storeId}&repairOrderNumber=${q.search}&labelOneId=${q.labelOneId}&labelTwoId=${q.labelTwoId}&urgent=${q.urgent}`,
  )
export const getRepairApproveNewList = approversList('repair-approve-list')
export const getRepairNewAllotList = approversList('repair-allocate-list')

/**
 * Store, labels and `urgent` are not sent, so setting them leaves this list as it is.
 */
export const getRepairTransferList = (q: OrderQuestion) =>
  get<OrderPage>(
    path`/app/repair-order/transfer-man-list?companyId=${q.companyId}&current=${q.current}&size=${q.size}&repairOrderNumber=${q.search}&status=${q.status}&repairStatus=${q.repairStatus}&unTransferOrder=${q.unTransferOrder}`,
  )
/** How many ordinary and urgent orders wait for dispatch. */
export const getTransferClassNum = (companyId: Id) =>
  get<{ COMMON_TO_TRANSFER: number; URGENT_TO_TRANSFER: number }>(
    path`/app/repair-order/transfer-man-need-deal-quantity/${companyId}`,
  )
export const getWeiXiuNewList = (q: OrderQuestion) =>
  get<OrderPage>(
    path`/app/repair-order/repair-man-list?companyId=${q.companyId}&current=${q.current}&size=${q.size}&repairOrderNumber=${q.search}&status=${q.status}&storeId=${q.storeId}`,
  )
