/*
 * Serves the order lists of the five repair roles from one table of paths. seenBy takes the orders
 * of a role and company, the table's test keeps the group asked for, passesFilters applies the
 * search fields, and listPageOf cuts the page. The dispatcher's two counts use the same test as
 * the dispatcher's list.
 */
import { Hono } from 'hono'
import { same } from '../../ids'
import { listPageOf } from '../../paging'
import { companyFor, concerns, ordersOf, type Role, told } from '../../repair/orders'
import type { Order } from '../../repair/steps'
import { awkward, ok } from '../../reply'
import { needs } from '../../rights'
import type { Call, StandIn } from '../../standIn'

type Query = Record<string, string | undefined>

/**
 * Groups count from 1, so group 2 reads the second array. A missing or unknown group matches no
 * order.
 */
const oneOf = (groups: number[][], group: string | undefined, { orderStatus }: Order) =>
  !!groups[Number(group) - 1]?.includes(orderStatus)

const done = [13, 14, 15, 16, 17, 18]

function fitsDispatcher(order: Order, { status, repairStatus }: Query) {
  // Without status 3 only orders at 9 fit. Status 1 keeps the urgent ones, another value such as 2
  // the rest, and no status keeps both.
  if (status !== '3') {
    return (
      order.orderStatus === 9 && (!status || (status === '1') === (order.repairsOrderDetail.urgent === 'Y'))
    )
  }
  // Here the order needs a transfer detail. A repairStatus of 3 takes 13, 14, 15 and 18, while 16
  // and 17 have groups of their own.
  const groups = [[10], [11, 12], [13, 14, 15, 18], [3], [16], [17]]
  return !!order.repairsTransferDetail && (!repairStatus || oneOf(groups, repairStatus, order))
}

/** By its path: whose list it is, and whether an order is in the group asked for. */
const lists: Record<string, [Role, (order: Order, query: Query) => boolean]> = {
  'repair-report-list-for-app': [
    'report',
    (order, { status }) => oneOf([[1, 4, 6, 7, 9], [10, 11, 12], done, [2, 3, 5, 8]], status, order),
  ],
  'repair-approve-list': ['approve', (order, { status }) => `${order.approveStatus}` === status],
  'repair-allocate-list': ['distribute', (order, { status }) => `${order.allocateStatus}` === status],
  'transfer-man-list': ['transfer', fitsDispatcher],
  'repair-man-list': ['repair', (order, { status }) => oneOf([[10], [11, 12], done, [3]], status, order)],
}

function passesFilters(c: Call, order: Order, query: Query) {
  // The labels belong to the store, not the order, so they are looked up for filtering.
  const store = c.get('world').stores.find(({ storeId }) => same(storeId, order.storeId))
  const wanted = {
    storeId: order.storeId,
    labelOneId: store?.labelId,
    labelTwoId: store?.labelTwoId,
    urgent: order.repairsOrderDetail.urgent,
  }
  // A filter counts only when the query names it. Values are compared as text, since the query
  // holds nothing else.
  return (
    Object.entries(wanted).every(([key, value]) => !query[key] || query[key] === `${value}`) &&
    order.repairOrderNumber.includes(query.repairOrderNumber ?? '') &&
    `${order.repairOrderNumber} ${order.storeName}`.includes(query.appSearchKey ?? '')
  )
}

/**
 * Which company an order belongs to depends on the role, so the same order can be listed under
 * different companies.
 */
const seenBy = (c: Call, role: Role, companyId: unknown) =>
  ordersOf(c).filter(order => companyFor(role, order) === Number(companyId) && concerns(c, role, order))

export const repairLists = new Hono<StandIn>()

repairLists.get(
  '/app/repair-order/transfer-man-need-deal-quantity/:companyId',
  needs('app:repair:transfer'),
  c => {
    const orders = seenBy(c, 'transfer', c.req.param('companyId'))
    const count = (status: string) => orders.filter(order => fitsDispatcher(order, { status })).length
    return ok({ URGENT_TO_TRANSFER: count('1'), COMMON_TO_TRANSFER: count('2') })
  },
)

for (const [list, [role, fits]] of Object.entries(lists)) {
  repairLists.get(`/app/repair-order/${list}`, needs(`app:repair:${role}`), c => {
    const query = c.req.query()
    // Orders are added at the end, so reversing puts the latest first; filtering has already made
    // a copy.
    const found = seenBy(c, role, query.companyId)
      .filter(order => fits(order, query) && passesFilters(c, order, query))
      .reverse()
    // From here list means the page's orders and hides the path name of the loop. An empty page is
    // sent as null.
    const { list, ...counts } = listPageOf(found, query)
    return ok({ list: list.length ? awkward(list.map(told), ['belongArea']) : null, ...counts })
  })
}
