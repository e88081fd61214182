import { kept } from '../kept'
import { myStore } from '../rights'
import { seedOrders } from '../seed/repair/orders'
import type { Call } from '../standIn'
import type { Order, Step } from './steps'

export type Role = Step<never>['role']

const orders = kept(seedOrders)

export const ordersOf = (c: Call) => orders(c.get('world'))

/** The company in which a role sees an order; none while it doesn't. */
export function companyFor(role: Role, order: Order) {
  if (role !== 'transfer' && role !== 'repair') return Number(order.companyId)
  return order.relaCompanyCanSee === 'Y' ? Number(order.relaCompanyId ?? order.companyId) : undefined
}

/** Whether the user has to do with an order in a role. */
export function concerns(c: Call, role: Role, order: Order) {
  const { userId, companies, codes } = c.get('account')
  if (!codes.includes(`app:repair:${role}`) || !companies.includes(companyFor(role, order) ?? 0)) return false
  if (role === 'repair') return order.repairUserId === userId
  return role === 'transfer' || !!myStore(c, order.storeId)
}

/** An order as the service tells it. */
export const told = ({ repairUserId, shareToken, ...record }: Order) => record
