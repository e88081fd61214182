import { get, type Id, path, post, Request } from './request'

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
export const loginOut = () => Request({ path: path`/wechat/login/sign-out`, method: 'GET', silent: true })
export const getProductManual = (pk: string) =>
  get<ProductManual>(path`/app/product/getProductManual?pk=${pk}`)
export const saveFeedBack = (body: Feedback) => post(path`/app/question/setQuestion`, body)
