import type { Loose, With } from './loose'
import { get, type Id, path, post, Request } from './request'

/** Saved back whole, with fields the app doesn't know. */
export interface StoreRecord {
  storeId: Id
  storeName: string
  number: string
  phone: string
  servicemanPhone: string
  /** Province, city, district and street, joined by commas. */
  address: string
  /** Longitude, comma, latitude. */
  longitudeLatitude: string
  labelId?: Id
  labelName?: string
  labelTwoId?: Id
  labelTwoName?: string
  labelThreeId?: Id
  labelThreeName?: string
  electricBoxNumber: string
  gateWayNumbers: string[]
  /** 0 other, 1 own, 2 franchise. */
  businessType: number
  /** 0 open, 1 closed down, 2 not yet open. */
  managementForms: number
  /** Hours a day, "8" to "24". */
  serviceTime: string
  openingTime: string
}

export interface GatewayStore {
  gatewayNumber: string
  storeId: Id
  storeName: string
}

export interface Company {
  companyId: Id
  companyName: string
}

/** A store as the store lists give it. */
export interface StoreEntry {
  storeId: Id
  storeName: string
  positionId: Id
  electricBoxNumber?: string
}

export interface StoreLabel {
  id: Id
  labelName: string
}

export interface LabelReply {
  list?: StoreLabel[]
}

interface NewStore {
  electricBoxNumber: string
  storeName: string
  remark: string
  number: string
}

interface NewCompany extends NewStore {
  administratorName: string
  companyName: string
  mobile: string
}

export interface CreatedStore extends Company {
  storeId: Id
  storeName: string
  /** The new administrator's sign-in name. */
  username: string
}

export const getUserStoreDetail = (storeId: Id) =>
  get<StoreRecord>(path`/app/storeuser/get-store-detail?storeId=${storeId}`)
export const editUserStoreDetail = (store: With<Loose<StoreRecord>, 'storeId'>) =>
  post(path`/app/storeuser/updateStore`, store)
/** The service gives the first level when no level is named. */
export const getAllLabelByCompany = (companyId: Id, type?: 1 | 2 | 3) =>
  Request<LabelReply>({
    path: path`/app/storeuser/getAllLabelByCompany?companyId=${companyId}&type=${type === 1 ? undefined : type}`,
    method: 'GET',
  })
export const getUserCompany = (userId: Id) => get<Company[]>(path`/app/storeuser/getCompany/${userId}`)
export const getStoreByGateway = (
  companyId: Id,
  currentPage: number,
  gatewayDeviceName: string,
  pageSize: number,
) =>
  get<{ records: GatewayStore[]; total: number }>(
    path`/app/storeuser/list-store-by-gateway-number?companyId=${companyId}&currentPage=${currentPage}&gatewayDeviceName=${gatewayDeviceName}&pageSize=${pageSize}`,
  )

/** Whether the store's timings and scenes run. */
export const getStrategyStatus = (storeId: Id) =>
  get<boolean>(path`/app/job/strategyStatus?storeId=${storeId}`)
/** `false` stops all timings and scenes, `true` resumes those so stopped. */
export const changeStrategyStatus = (tag: boolean, storeId: Id) =>
  post(path`/app/job/changeSmartStrategy?tag=${tag}&storeId=${storeId}`)

export const getStoreList = (userId: Id, companyId: Id, address: string, labelId: Id, labelTwoId: Id) =>
  get<StoreEntry[]>(
    path`/app/storeuser/getStoreByaddress/${userId}/${companyId}?address=${address}&labelId=${labelId}&labelTwoId=${labelTwoId}`,
  )
export const getStoreNewV3List = (
  companyId: Id,
  labelId: Id,
  labelTwoId: Id,
  orderType: 'CREATE_TIME_ASC' | 'CREATE_TIME_DESC',
  searchKey: string,
  searchType: 'STORE' | 'ELECTRICITY_BOX',
) =>
  get<StoreEntry[]>(
    path`/app/storeuser/app-store/V3/${companyId}?labelId=${labelId}&labelTwoId=${labelTwoId}&orderType=${orderType}&searchKey=${searchKey}&searchType=${searchType}`,
  )
export const getTagLabelByType = (companyId: Id, type: 1 | 2) =>
  Request<LabelReply>({
    path: path`/app/storeuser/getAllLabelByCompany?companyId=${companyId}&type=${type}`,
    method: 'GET',
  })
export const getAccessStorePermission = (storeId: Id) =>
  get<boolean>(path`/app/storeuser/have-access-store-permission?storeId=${storeId}`)
/** Answers the new store's id. */
export const postAddNewStore = (body: NewStore & { companyId: Id }) =>
  post<Id>(path`/app/storeuser/saveStore-V2`, body)
export const postAddNewCompanyStore = (body: NewCompany) =>
  post<CreatedStore>(path`/app/company/company-store-administrator`, body)
