import type { MiddlewareHandler } from 'hono'
import { same } from './ids'
import { refuse } from './reply'
import type { Account } from './seed/accounts'
import type { Store } from './seed/store'
import type { Call, StandIn } from './standIn'

export const NO_RIGHT = '没有操作权限'
export const NO_STORE = '无权访问该门店'
export const NO_COMPANY = '无权查看该公司'

export const holds = (c: Call, ...codes: string[]) =>
  codes.some(code => c.get('account').codes.includes(code))

/** Lets a call pass when the user has one of these rights. */
export const needs =
  (...codes: string[]): MiddlewareHandler<StandIn> =>
  async (c, next) =>
    holds(c, ...codes) ? next() : refuse(NO_RIGHT)

/** The rights to a device. */
export const CONTROL = 'app:device:manage:control'
export const SET_INFO = 'app:device:setting:manageDeviceInfo'
export const SET_PARAM = 'app:device:setting:manageDeviceParam'
export const SET_PRODUCT = 'app:device:setting:manageProductInfo'

export const isMyCompany = (c: Call, id: unknown) => c.get('account').companies.includes(Number(id))

/** Lets a call pass when the user belongs to the company that its address names. */
export const ownCompany: MiddlewareHandler<StandIn> = async (c, next) =>
  isMyCompany(c, c.req.query('companyId')) ? next() : refuse(NO_COMPANY)

export const mayEnter = (
  { companies, closedStores }: Account,
  { companyId, storeId }: Pick<Store, 'companyId' | 'storeId'>,
) => companies.includes(companyId) && !closedStores?.includes(Number(storeId))

/** The store with an id, if the user may enter it. */
export const myStore = (c: Call, id: unknown) =>
  c.get('world').stores.find(store => same(store.storeId, id) && mayEnter(c.get('account'), store))
