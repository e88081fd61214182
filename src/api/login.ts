import type { RepairOrderRecord } from './repair'
import { del, get, type Id, path, post } from './request'

export interface UserInfo {
  userId: Id
  roleId: number
  mobile: string
  nickname: string
}

export interface AppVersion {
  versionName: string
  updateDescribe: string
  /** Address of the Android package. */
  url: string
}

export interface OssCredential {
  accessid: string
  policy: string
  signature: string
}

/** Pictures travel as Base64. */
interface CompletedRepair {
  completedImgDataList: string[]
  remark: string
  signImageData: string
}

export const passwordLogin = (body: { mobile: string; password: string }) =>
  post<UserInfo & { token: string }>(path`/wechat/login/login-for-username-password`, body)
export const flushToken = () => get<{ token: string; userInfo: UserInfo }>(path`/app/flushToken`)
export const getAppMenuList = (companyId: Id) =>
  get<{ codeList: string[] | null }>(path`/web/Menu/getUserMenuList/${companyId}?subSystemEnum=IOT_APP`)
export const getCompanyLogo = (companyId: Id) => get<string | null>(path`/app/company/logo/${companyId}`)
export const getAppVersion = () => get<AppVersion | null>(path`/app/version/getEffectiveVersion`)

export const getOssCredential = () => get<OssCredential>(path`/app/oss/getOssCredential`)
export const deleteImg = (id: Id) => del(path`/app/oss/deleteDeviceImg?id=${id}`)

// A repair order by its share link: `token` is the link's, not the user's.
export const getOrderInfoByToken = (token: string) =>
  get<RepairOrderRecord>(path`/share-visit/repair-order/order-info?token=${token}`)
export const repairOrderSignInByToken = (token: string) =>
  post(path`/share-visit/repair-order/sign-in/${token}`)
export const repairOrderTempSignOutByToken = (token: string, reason: string) =>
  post(path`/share-visit/repair-order/temp-checkout/${token}`, JSON.stringify(reason))
export const saveRepairCostByToken = (body: CompletedRepair, token: string) =>
  post(path`/share-visit/repair-order/complete-repair/${token}`, body)
