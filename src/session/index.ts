import { settings } from '@/api/environment'
import { flushToken, getAppMenuList, getCompanyLogo, passwordLogin, type UserInfo } from '@/api/login'
import { type Id, refused } from '@/api/request'
import { type Company, getStoreList, getUsersCompanyByuserId, type StoreEntry } from '@/api/store'
import { loginOut } from '@/api/user'
import { tell } from '@/platform/dialogs'
import { clearStorage, stored } from '@/platform/storage'

/** Whether the user holds a right in the current company. */
export const can = (code: string) => stored.roleBtn.includes(code)

/** The position that live values are read from. */
export const positionId = () => stored.positionId || settings.positionId

type Place = Company & Pick<StoreEntry, 'storeId' | 'storeName'> & { positionId?: Id }

/** Makes a store the current one; what belonged to another company goes. */
export async function enterStore({ companyId, companyName, storeId, storeName, positionId = '' }: Place) {
  if (companyId !== stored.companyId) {
    Object.assign(stored, { roleBtn: [], roleRepairStoreId: '', roleRepairStoreName: '' })
  }
  Object.assign(stored, { companyId, companyName, storeId, storeName, positionId })
  await readCompany()
}

/** Reads the user's rights in the current company, and its logo. */
async function readCompany() {
  const { companyId } = stored
  const [menu, logo] = await Promise.all([getAppMenuList(companyId), getCompanyLogo(companyId)])
  if (companyId !== stored.companyId) return
  const shown = { icon: 'fail', duration: 1500 } as const
  if (!refused(menu, shown)) stored.roleBtn = menu.data.codeList
  if (!refused(logo, shown)) stored.logo = logo.data ?? ''
}

/** Where a sign-in leads: into a store, to the choice of one, or nowhere when the user has no company. */
export type Entry = 'entered' | 'noStore' | undefined

// A sign-in makes a renewal that is still under way void.
let signIns = 0

export async function signIn(mobile: string, password: string): Promise<Entry> {
  signIns++
  const reply = await passwordLogin({ mobile, password })
  if (refused(reply, { icon: 'fail', duration: 1500 })) return undefined
  return admit(reply.data, reply.data.token)
}

/** Renews the stored token; a refusal is silent, the user signs in by hand. */
export async function renew(): Promise<Entry> {
  const before = signIns
  const reply = await flushToken()
  if (reply.code !== 0 || before !== signIns) return undefined
  return admit(reply.data.userInfo, reply.data.token)
}

async function admit({ userId, roleId, mobile, nickname }: UserInfo, token: string): Promise<Entry> {
  if (userId !== stored.userId) clearStorage('Environment', 'isChoosePrivacy')
  Object.assign(stored, { token, userId, roleId, mobile, nickname })
  if (stored.companyId && stored.companyName && stored.storeId && stored.storeName) {
    await readCompany()
    return 'entered'
  }
  return enterFirstStore(userId)
}

async function enterFirstStore(userId: Id): Promise<Entry> {
  const companies = await getUsersCompanyByuserId(userId)
  if (refused(companies)) return undefined
  const company = companies.data?.[0]
  if (!company) {
    await tell('未授权，禁止访问')
    return undefined
  }
  const stores = await getStoreList(userId, company.companyId, '', '', '')
  if (refused(stores)) return undefined
  const store = stores.data?.[0]
  if (store) {
    await enterStore({ ...company, ...store })
    return 'entered'
  }
  const { companyId, companyName } = company
  Object.assign(stored, { companyId, companyName })
  await readCompany()
  return 'noStore'
}

/** Ends the sign-in; false when the service refuses. */
export async function signOut() {
  if (refused(await loginOut())) return false
  clearStorage('Environment', 'logo', 'isChoosePrivacy')
  return true
}
