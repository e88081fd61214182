import { get, type Id, path, post } from './request'

export interface OfflineNotice {
  id: Id
  /** Whether notices are sent. */
  tag: boolean
  /** Minutes offline before a notice. */
  offlineTime: number
  /** Phone numbers to notify. */
  list?: string[]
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

export const getOffLineUserByStoreId = (storeId: Id) =>
  get<OfflineNotice>(path`/app/push/getOfflineNotificationByStoreId?storeId=${storeId}`)
/** A store's first setting has no `id` yet. */
export const saveOffLineUser = (body: Omit<OfflineNotice, 'id'> & { id?: Id; storeId: Id }) =>
  post(path`/app/push/upsetOfflineNotification`, body)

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
