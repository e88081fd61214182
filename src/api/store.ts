import type { DeviceRecord } from './device'
import { get, type Id, path, post, Request } from './request'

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
  code: number
  msg: string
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

export type TimeType = 'hour' | 'day' | 'month'

// All energy is in kWh.

/** Energy by period: hours, dates or months. */
export type EnergySeries = Record<string, number | string>

export interface EnergyTypeShare {
  /** -1 is the whole store. */
  id: number
  typeName: string
  nowEle: number
  /** Change against the day before. */
  yesterDayEle: number
  /** Change against the month before. */
  lastMonthEle: number
}

export interface DeviceEnergyShare {
  iotId: string
  name: string
  value: number
}

export interface DeviceEnergyForecast {
  deviceName: string
  todayEle: number | string
  todayForecast: number | string
  /** Yesterday up to this time of day. */
  yesterdayMeantime: number | string
  yesterdayEle: number | string
}

export interface StoreEnergyForecast {
  /** The daily target. */
  forecast: number
  /** Expected for today. */
  yesterDaycost?: number | string | null
  monthCost: number
}

export interface PrepaidBalance {
  /** Energy left. */
  re?: number
  /** Latest recharge. */
  date?: string
  /** Expected to run out. */
  rd?: string
}

export interface RechargeRecord {
  createTime?: string
  virtualElectricity: number
  /** Balance after the recharge. */
  eleSurplus: number
  warningElectricity: number
}

interface NewRecharge {
  storeId: Id
  storeName: string
  eleSurplus: number
  virtualElectricity: string
}

export interface AlarmMessage {
  id: Id
  msg: string
  createTime: string
  /** 0 open, 1 resolved, 2 ignored. */
  status: 0 | 1 | 2
}

export interface PushedMessage {
  id: Id
  str: string
  creatTime: string
  /** 0 is unread. */
  readType: number
}

export const getUsersCompanyByuserId = (userId: Id) =>
  get<Company[]>(path`/app/storeuser/getCompany/${userId}`)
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
  get<StoreEntry[] | null>(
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

// `time` is the day, month or year that the series covers: 2025-06-05, 2025-06 or 2025.
export const getElectricityCharts = (body: { storeId: Id; time: string; timeType: TimeType }) =>
  post<EnergySeries | null>(path`/app/electricity/queryVirtualElectricityMeter`, body)
export const countEleByType = (storeId: Id, time: string, timeType: TimeType, typeId: number) =>
  get<EnergySeries | null>(
    path`/app/electricity/countEleByType?storeId=${storeId}&time=${time}&timeType=${timeType}&typeId=${typeId}`,
  )
/** Largest first. `time` is one step finer than for the series: 2025-06-05 14, 2025-06-05 or 2025-06. */
export const yongDianQuXiang = (storeId: Id, time: string, timeType: TimeType, typeId: number) =>
  get<DeviceEnergyShare[]>(
    path`/app/electricity/getDevicesPersent?storeId=${storeId}&time=${time}&timeType=${timeType}&typeId=${typeId}`,
  )
export const getEleByModePersent = (storeId: Id, time: string) =>
  get<EnergyTypeShare[] | null>(path`/app/electricity/countEleByModePersentV2/${storeId}/${time}`)
export const getForecastEle = (storeId: Id, classId: Id) =>
  get<DeviceEnergyForecast[]>(path`/app/electricity/getForecastEle/${storeId}/${classId}`)
export const getStoreEleForecast = (storeId: Id) =>
  get<StoreEnergyForecast | null>(path`/web/ElePower/getStoreEleForecastApp/${storeId}`)
/** Sets the daily target. */
export const postForecast = (storeId: Id, value: number | string) =>
  post(path`/web/ElePower/ForecastEnergyConsumption?storeId=${storeId}&value=${value}`)
export const getEleSurplus = (storeId: Id) =>
  get<PrepaidBalance | null>(path`/app/vr/geteleSurplus?storeId=${storeId}`)
export const getEleVRList = (storeId: Id) => get<RechargeRecord[]>(path`/app/vr/list?storeId=${storeId}`)
export const postEleRecharge = (body: NewRecharge) => post(path`/app/vr/save`, body)
/** The devices counted into the store's total. */
export const postVirtualDevice = (storeId: Id) =>
  post<DeviceRecord[]>(path`/app/electricity/findVirtualDevice/${storeId}`)
export const postSaveVirtualDevice = (body: { devices: string[]; storeId: Id }) =>
  post(path`/app/electricity/saveVirtualDevice`, body)

export const getHomeScrollLog = (storeId: Id) =>
  get<AlarmMessage[]>(path`/app/logpush/getMsg?storeId=${storeId}`)
/** The messages after `id`, the last one received. */
export const getHomeLogAll = (id: Id, storeId: Id) =>
  get<AlarmMessage[]>(path`/app/logpush/getMsgPage?id=${id}&storeId=${storeId}`)
/** `code` is the message's new status. */
export const updateLogStatus = (code: 1 | 2, id: Id) =>
  post(path`/app/logpush/updateLog?code=${code}&id=${id}`)
export const warnDelaAll = (storeId: Id) => post(path`/app/logpush/dealAll/${storeId}`)
export const warnIgnoreAll = (storeId: Id) => post(path`/app/logpush/ignoreAll/${storeId}`)
export const warnRemoveAll = (storeId: Id) => post(path`/app/logpush/removeAll/${storeId}`)
export const getReportMgsgType = () => get<{ name: string }[]>(path`/app/push/getAppPushLogTypeList`)
/** The messages after `id`. `eTime` is the last day wanted, `type` a position in the list of types. */
export const getReportMsgList = (eTime: string, id: Id, phoneNumber: string, type: number | '') =>
  get<PushedMessage[]>(
    path`/app/push/getAppPushLogList?eTime=${eTime}&id=${id}&phoneNumber=${phoneNumber}&type=${type}`,
  )
/** `tag` is true while messages are unread. */
export const getReportMsgStatus = (phoneNumber: string) =>
  get<{ tag: boolean }>(path`/app/push/getAppPushReadLogByPhone?phoneNumber=${phoneNumber}`)
export const readMsgAlready = (ids: Id[]) => post(path`/app/push/updateAppPushLogReadType`, ids)
