/*
 * Looks up a store's area and address, fault classes, repair companies, users and fee items for
 * one company through independent GETs; only the fault classes build on one another, as a deeper
 * level needs an `id` from the one above.
 */
import { get, type Id, path } from '../request'
import type { CompanyUser } from '../staff'

interface FaultClass {
  id: Id
  name: string
}

interface RepairCompany {
  id: Id
  name: string
  phoneNum: string
  contactName: string
}

export interface CatalogueFee {
  id: Id
  name: string
  price: number
}

export const getStoreInfoByStoreId = (companyId: Id, storeId: Id) =>
  get<{ belongArea: string; storeAddress: string }>(
    path`/app/store/getStoreByStoreId/${companyId}?storeId=${storeId}`,
  )
/** The fault classes below `pId`. The first level has `type` 0 and `pId` 0. */
export const getClassMoreList = (companyId: Id, type: number, pId: Id) =>
  get<FaultClass[]>(
    path`/app/repair/getRepairsClassDataByType?companyId=${companyId}&type=${type}&pId=${pId}`,
  )
/** The repair companies. */
export const getRepairDevice = (companyId: Id) =>
  get<RepairCompany[]>(path`/app/repair/getRepairsTypeData?companyId=${companyId}&type=3`)
export const getAllUsersByCompanyId = (companyId: Id) =>
  get<CompanyUser[]>(path`/app/storeuser/getAllUsersByCompanyId?companyId=${companyId}`)
/**
 * Shares its address with `getRepairDevice`, which sends `type=3`. The rows come wrapped in an
 * object of their own, so the fees are at `reply.data.data`, one level deeper than in the other
 * lists here.
 */
export const getRepairCostType = (
  companyId: Id,
  feeItemType: number,
  currentPage: number,
  pageSize: number,
) =>
  get<{ data: CatalogueFee[] }>(
    path`/app/repair/getRepairsTypeData?companyId=${companyId}&type=5&feeItemType=${feeItemType}&currentPage=${currentPage}&pageSize=${pageSize}`,
  )
