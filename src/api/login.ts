import { get, type Id, path, post } from './request'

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

export const passwordLogin = (body: { mobile: string; password: string }) =>
  post<UserInfo & { token: string }>(path`/wechat/login/login-for-username-password`, body)
export const flushToken = () => get<{ token: string; userInfo: UserInfo }>(path`/app/flushToken`)
export const getAppMenuList = (companyId: Id) =>
  get<{ codeList: string[] | null }>(path`/web/Menu/getUserMenuList/${companyId}?subSystemEnum=IOT_APP`)
export const getCompanyLogo = (companyId: Id) => get<string>(path`/app/company/logo/${companyId}`)
export const getAppVersion = () => get<AppVersion>(path`/app/version/getEffectiveVersion`)
