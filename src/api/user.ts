import { del, get, type Id, path, post, put, Request } from './request'
import type { Company, LabelReply } from './store'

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

export interface StoreUser {
  id: Id
  nickName: string
  mobile: string
}

export interface CompanyUser {
  userId: Id
  nickname: string
  mobile: string
}

interface CompanyUserReply {
  code: number
  msg: string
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

export interface GatewayStore {
  gatewayNumber: string
  storeId: Id
  storeName: string
}

export interface OfflineNotice {
  id: Id
  /** Whether notices are sent. */
  tag: boolean
  /** Minutes offline before a notice. */
  offlineTime: number
  /** Phone numbers to notify. */
  list?: string[]
}

export interface ProductManual {
  manualName: string
  imgURLList: { url: string }[]
}

interface Feedback {
  companyId: Id
  storeId: Id
  storeName: string
  question: string
  /** Phone number to answer to. */
  contactWag: string
  imgList: string[]
}

export interface LogRecord {
  id: Id
  date?: string
  /** The time where `date` is empty. */
  update?: string
  desc?: string
  equipmentname?: string
  /** Who or what operated. */
  type: number
  nickname?: string
  phone?: string
  deviceName?: string
  modelName?: string
  modelExecuteReason?: string
  smartModeName?: string
  smartModeDesc?: string
  value?: string
}

export interface SensorEvent {
  id: Id
  date: string
  /** The property that reported. */
  attr: string
  value: string
}

export interface StorePictureClass {
  storeImageClassManageId: Id
  className: string
  companyId: Id
  storeId: Id
}

export interface StorePicture {
  storeImageManageId: Id
  imageUrl: string
  companyId: Id
  storeId: Id
}

/** Texts a code to the signed-in user: 1 for a new password or phone number, 5 to write the account off. */
export const getVerificationCode = (purpose: 1 | 5) => get(path`/app/vcode?code=${purpose}`)
export const postUpdatePsd = (code: string, password: string) =>
  post(path`/app/updatepd?code=${code}&password=${password}`)
/** Texts a code to someone who forgot the password. */
export const postForgetPsdByHome = (phone: string) => post(path`/app/mcode?phone=${phone}`)
export const postUpdatePsdByHome = (phone: string, password: string, code: string) =>
  post(path`/app/upd?phone=${phone}&password=${password}&code=${code}`)
/** `phone` is the new number. */
export const postUpdateAccount = (phone: string, code: string, password: string) =>
  post(path`/app/updateAccount?phone=${phone}&code=${code}&password=${password}`)
/** Writes the account off. */
export const postLogoutAccount = (phone: string, code: string) =>
  post(path`/app/writeOffUser?phone=${phone}&code=${code}`)
export const loginOut = () => get(path`/wechat/login/sign-out`)

export const getUserStoreDetail = (storeId: Id) =>
  get<StoreRecord>(path`/app/storeuser/get-store-detail?storeId=${storeId}`)
export const editUserStoreDetail = (store: StoreRecord) => post(path`/app/storeuser/updateStore`, store)
/** The service gives the first level when no level is named. */
export const getAllLabelByCompany = (companyId: Id, type?: 1 | 2 | 3) =>
  Request<LabelReply>({
    path: path`/app/storeuser/getAllLabelByCompany?companyId=${companyId}&type=${type === 1 ? undefined : type}`,
    method: 'GET',
  })
export const getUserCompany = (userId: Id) => get<Company[]>(path`/app/storeuser/getCompany/${userId}`)
export const getUserListByStoreId = (storeId: Id) =>
  get<StoreUser[] | null>(path`/app/storeuser/getUser/${storeId}`)
export const getCompanyUser = (companyId: Id, storeId: Id) =>
  Request<CompanyUserReply>({
    path: path`/app/storeuser/getCompanyUser-V2?companyId=${companyId}&storeId=${storeId}`,
    method: 'GET',
  })
export const updateCompanyUser = (body: StaffChange) => post(path`/app/storeuser/updateStoreUser-V2`, body)
export const isHavePermission = (storeId: Id) =>
  get<boolean>(path`/app/storeuser/have-access-store-permission?storeId=${storeId}`)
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
export const getOffLineUserByStoreId = (storeId: Id) =>
  get<OfflineNotice | null>(path`/app/push/getOfflineNotificationByStoreId?storeId=${storeId}`)
export const saveOffLineUser = (body: OfflineNotice & { storeId: Id }) =>
  post(path`/app/push/upsetOfflineNotification`, body)
export const getProductManual = (pk: string) =>
  get<ProductManual | null>(path`/app/product/getProductManual?pk=${pk}`)
export const saveFeedBack = (body: Feedback) => post(path`/app/question/setQuestion`, body)

// `time` is a day, 2025-06-05; `id` the last entry received, 0 at first.
export const getAllLog = (storeId: Id, time: string, id: Id) =>
  get<LogRecord[]>(path`/app/log/getAllLog/${storeId}/${time}/${id}`)
export const getDeviceSettingLog = (iotId: string, storeId: Id, time: string, id: Id) =>
  get<LogRecord[]>(path`/app/log/getAllLog/${storeId}/${time}/${id}?iotId=${iotId}`)
export const getNewDeviceLogByDate = (iotId: string, time: string, pk: string, storeId: Id) =>
  get<LogRecord[]>(path`/app/log/v1/get-device-log-for-app/${iotId}/${time}?pk=${pk}&storeId=${storeId}`)
export const getDeviceInductionLog = (
  time: string,
  iotId: string,
  id: Id,
  storeId: Id,
  type: 'WaterLeakEvt' | 'DI',
) => get<SensorEvent[] | null>(path`/app/log/getLogDown/${iotId}/${type}/${storeId}/${time}/${id}`)

export const getStoreImageType = (companyId: Id, storeId: Id) =>
  get<StorePictureClass[]>(path`/app/store-image-class-manage/${companyId}/${storeId}`)
export const postAddStoreImageType = (body: { className: string; companyId: Id; storeId: Id }) =>
  post(path`/app/store-image-class-manage`, body)
export const putUpdateStoreImageType = (
  companyId: Id,
  storeId: Id,
  storeImageClassManageId: Id,
  name: string,
) =>
  put(
    path`/app/store-image-class-manage/${companyId}/${storeId}/${storeImageClassManageId}?storeImageClassName=${name}`,
  )
export const getStoreImageByType = (companyId: Id, storeId: Id, storeImageClassManageId: Id) =>
  get<StorePicture[]>(path`/app/store-image-manage/${companyId}/${storeId}/${storeImageClassManageId}`)
export const deleteStoreImageByType = (companyId: Id, storeId: Id, storeImageManageId: Id) =>
  del(path`/app/store-image-manage/${companyId}/${storeId}/${storeImageManageId}`)
