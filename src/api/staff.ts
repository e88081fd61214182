/*
 * Reads who belongs to a store or its company and saves changes to who may enter the store.
 */
import { get, type Id, path, post, Request } from './request'

export interface StoreUser {
  id: Id
  nickName: string
  mobile: string
}

/**
 * Same kind of data as `StoreUser` under other keys: `userId` for `id`, `nickname` for `nickName`.
 */
export interface CompanyUser {
  userId: Id
  nickname: string
  mobile: string
}

interface CompanyUserReply {
  allUser?: CompanyUser[]
  /** Those who may enter the store. */
  bindUser?: CompanyUser[]
}

interface StaffChange {
  companyId: Id
  storeId: Id
  bindUsers: Id[]
  unbindUsers: Id[]
}

export const getUserListByStoreId = (storeId: Id) => get<StoreUser[]>(path`/app/storeuser/getUser/${storeId}`)
/**
 * Uses `Request` because both lists sit at the top of the reply, not under `data`; either may be
 * absent.
 */
export const getCompanyUser = (companyId: Id, storeId: Id) =>
  Request<CompanyUserReply>({
    path: path`/app/storeuser/getCompanyUser-V2?companyId=${companyId}&storeId=${storeId}`,
    method: 'GET',
  })
export const updateCompanyUser = (body: StaffChange) => post(path`/app/storeuser/updateStoreUser-V2`, body)
