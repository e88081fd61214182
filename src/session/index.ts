import { settings } from '@/api/environment'
import { flushToken, getAppMenuList, getCompanyLogo, passwordLogin, type UserInfo } from '@/api/login'
import { type Loose, listOf, type Nothing, numberOf, sameId } from '@/api/loose'
import { type Id, refused } from '@/api/request'
import { type Company, getStoreList, getUserCompany, type StoreEntry } from '@/api/store'
import { loginOut, postLogoutAccount } from '@/api/user'
import { latest, sleep } from '@/platform/async'
import { tell, toast } from '@/platform/dialogs'
import { clearStorage, stored } from '@/platform/storage'

/** Whether the user holds a right in the current company. */
export const can = (code: string) => stored.roleBtn.includes(code)

/** Whether the user has this role or a higher one; 1 is the highest. */
export const roleUpTo = (role: number) => stored.roleId > 0 && stored.roleId <= role

/** The position that live values are read from. */
export const positionId = () => stored.positionId || settings.positionId

// A sign-in, a renewal or a change of store ends whichever of them is still under way.
const newest = latest()
const shown = { icon: 'fail', duration: 1500 } as const

export type Place = Company & Pick<StoreEntry, 'storeId' | 'storeName'> & { positionId?: Id }

const PATIENCE = 1500

/** Waits a little for a call without which the user can go on. */
const briefly = <T>(call: Promise<T>) => Promise.race([call.catch(() => {}), sleep(PATIENCE)])

/** Ends the filters by store labels: each company has its own. */
export const forgetLabels = () =>
  Object.assign(stored, {
    labelOneId: '',
    labelTwoId: '',
    repairLabelOneId: '',
    repairLabelTwoId: '',
    repairLabelOneName: '全部',
    repairLabelTwoName: '全部',
  })

/** Makes a store the current one; what belonged to another company goes, also when no new rights come. */
export async function enterStore({ companyId, companyName, storeId, storeName, positionId = '' }: Place) {
  const menu = getAppMenuList(companyId)
  // Rights are given for a whole company.
  const known = sameId(companyId, stored.companyId) && stored.roleBtn.length > 0
  await newest(known ? Promise.resolve() : briefly(menu))
  if (!sameId(companyId, stored.companyId)) {
    Object.assign(stored, { roleBtn: [], roleRepairStoreId: '', roleRepairStoreName: '' })
  }
  Object.assign(stored, { companyId, companyName, storeId, storeName, positionId })
  keepRights(menu)
  readLogo(companyId)
}

async function keepRights(menu: ReturnType<typeof getAppMenuList>) {
  const { companyId, userId } = stored
  const reply = await menu
  if (!sameId(companyId, stored.companyId) || !sameId(userId, stored.userId) || refused(reply, shown)) return
  stored.roleBtn = listOf(reply.data?.codeList)
}

/** Asks for the rights in the current company once more. */
export const readRights = () => keepRights(getAppMenuList(stored.companyId))

async function readLogo(companyId: Id) {
  const reply = await getCompanyLogo(companyId)
  if (sameId(companyId, stored.companyId) && !refused(reply, shown)) stored.logo = reply.data ?? ''
}

/** Where a sign-in leads: into a store, to the choice of one, or nowhere. */
export type Entry = 'entered' | 'noStore' | undefined

export async function signIn(mobile: string, password: string): Promise<Entry> {
  const reply = await newest(passwordLogin({ mobile, password }))
  return refused(reply, shown) ? undefined : admit(reply.data, reply.data?.token)
}

/** Renews the stored token; a refusal is silent, the user signs in by hand. */
export async function renew(): Promise<Entry> {
  const reply = await newest(flushToken())
  return reply.code === 0 ? admit(reply.data?.userInfo, reply.data?.token) : undefined
}

async function admit(user: Loose<UserInfo> | Nothing, token: string | Nothing): Promise<Entry> {
  const userId = user?.userId
  if (!userId || !token) return void toast('登录失败', shown)
  if (!sameId(userId, stored.userId)) clearStorage('Environment')
  Object.assign(stored, {
    token,
    userId,
    roleId: numberOf(user.roleId) ?? stored.roleId,
    mobile: user.mobile ?? stored.mobile,
    nickname: user.nickname ?? stored.nickname,
    isChoosePrivacy: true,
  })
  if (!stored.companyId || !stored.companyName || !stored.storeId || !stored.storeName) {
    return enterFirstStore(userId)
  }
  await enterStore(stored)
  return 'entered'
}

async function enterFirstStore(userId: Id): Promise<Entry> {
  const companies = await newest(getUserCompany(userId))
  if (refused(companies)) return undefined
  const [company] = listOf(companies.data, 'companyId')
  if (!company) {
    tell('未授权，禁止访问')
    return undefined
  }
  const stores = await newest(getStoreList(userId, company.companyId, '', '', ''))
  if (refused(stores)) return undefined
  const store = listOf(stores.data, 'storeId').at(0)
  await enterStore({
    companyId: company.companyId,
    companyName: company.companyName ?? '',
    storeId: store?.storeId ?? '',
    storeName: store?.storeName ?? '',
    positionId: store?.positionId ?? '',
  })
  return store ? 'entered' : 'noStore'
}

/** After a new password or phone number the user signs in again, and finds the store as it was. */
export function endToken() {
  newest.drop()
  stored.token = ''
}

/** Ends the sign-in on the phone, whatever the service answers. */
export async function signOut() {
  const reply = await briefly(loginOut())
  endToken()
  // Otherwise it may have expired before: whoever signs in again finds the store as it was.
  if (reply?.code === 0) clearStorage('Environment', 'logo', 'isChoosePrivacy')
}

/** Closes the account for good; false when the service refuses. */
export async function writeOff(code: string) {
  if (refused(await postLogoutAccount(stored.mobile, code))) return false
  newest.drop()
  clearStorage('Environment')
  return true
}
