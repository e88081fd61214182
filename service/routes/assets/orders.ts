/*
 * Takes asset orders from filing to decision. The `state` beside each record steers this:
 * undefined for a draft, 'unapprove' once submitted, and 'passed' or 'reject' after the decision.
 * `file` adds orders, the PUT on an existing one changes or submits a draft, and the approval
 * route decides. Passing a transfer also runs `move`, which puts the listed assets into the target
 * store.
 */
import { Hono } from 'hono'
import type { AssetOrder } from '../../../src/api/assets'
import { same } from '../../ids'
import { pageOf } from '../../paging'
import { awkward, ok, refuse } from '../../reply'
import { myStore, NO_STORE, needs } from '../../rights'
import { assetsOf, type FiledOrder, storeNameOf } from '../../seed/assets'
import type { Call, StandIn } from '../../standIn'
import { timeText } from '../../time'
import { ownsAssets } from '.'

const ordersOf = (c: Call) => (ownsAssets(c, c.req.query('companyId')) ? assetsOf(c.get('world')).orders : [])
const orderWith = (c: Call, id: unknown) => ordersOf(c).find(({ record }) => same(record.assetOrderId, id))

const isWaiting = ({ state }: FiledOrder) => state === 'unapprove' || state === 'approving'

/** Lists tell no lines, and a decided order has a status of its own. */
function headerOf(order: FiledOrder) {
  const { ordStocks, ordMoves, ordDisposals, ordInventories, ...header } = order.record
  // Worked out for lists only; the record keeps its own status. An order filed with status 1 and
  // then passed is listed with 2, while the call for the single order still tells 1.
  return { ...header, status: order.state && !isWaiting(order) ? 2 : header.status }
}

/**
 * `isAsked` sees the order before `headerOf` does, so it can read `state` and compares the stored
 * status.
 */
const listed = (c: Call, isAsked: (order: FiledOrder) => boolean) =>
  ok(pageOf(awkward(ordersOf(c).filter(isAsked).map(headerOf), ['createTime']), c.req.query()))

function file(c: Call, order: AssetOrder) {
  if (!ownsAssets(c, order.companyId) || !myStore(c, order.fromStoreId)) return refuse(NO_STORE)
  const orders = ordersOf(c)
  if (orders.some(({ record }) => record.assetOrderNumber === order.assetOrderNumber))
    return refuse('单号已存在')
  // The length is read before the order goes in: after 3 orders the new one gets id 4. Removing
  // orders would let an id come twice. A status of 0 leaves `state` undefined, which keeps the
  // order a draft.
  orders.unshift({
    record: {
      ...order,
      assetOrderId: orders.length + 1,
      status: order.status ?? 0,
      createTime: timeText(),
      fromStoreName: storeNameOf(c.get('world'), order.fromStoreId),
    },
    state: order.status ? 'unapprove' : undefined,
  })
  return ok()
}

function move(c: Call, { ordMoves = [], toStoreId, toStoreName }: AssetOrder) {
  for (const asset of assetsOf(c.get('world')).stock) {
    // Line ids are turned into numbers, as they may arrive as texts; assets that no line names
    // stay where they are.
    if (!ordMoves.some(line => Number(line.assetInstId) === asset.record.assetInstId)) continue
    const traceTime = timeText()
    // Store lists filter by this field, so it decides where the asset shows up.
    asset.storeId = Number(toStoreId)
    asset.record.updateTime = traceTime
    asset.trace.unshift({ traceTime, action: `调拨至${toStoreName}`, nickName: c.get('account').nickname })
  }
}

const applying = ['app:asset:apply', 'app:asset:transfer']

export const assetOrders = new Hono<StandIn>()

assetOrders.get('/web/assetOrder/inventory', needs('app:asset:inventory'), c => {
  const { fromStoreId, status, orderSubType } = c.req.query()
  if (!myStore(c, fromStoreId)) return refuse(NO_STORE)
  return listed(
    c,
    ({ record }) =>
      record.orderType === 'Inventory' &&
      same(record.fromStoreId, fromStoreId) &&
      same(record.status, status) &&
      (!orderSubType || record.orderSubType === orderSubType),
  )
})

assetOrders.get('/web/assetOrder/:id', needs('app:asset:inventory', 'app:asset:approve'), c => {
  const order = orderWith(c, c.req.param('id'))
  return order ? ok(order.record) : refuse('单据不存在')
})

assetOrders.post('/web/assetOrder', needs('app:asset:inventory'), async c => file(c, await c.req.json()))

assetOrders.put('/web/assetOrder', needs('app:asset:inventory', ...applying), async c => {
  const told = await c.req.json<AssetOrder>()
  // An order without an id is new. The rights in `applying` open this route but not the POST, so
  // applicants file here.
  if (!told.assetOrderId) return file(c, told)
  const order = orderWith(c, told.assetOrderId)
  if (!order || !myStore(c, order.record.fromStoreId)) return refuse('单据不存在')
  // Once submitted, an order can't be changed through this route.
  if (order.state) return refuse('该盘点单已提交')
  // Only the status and the inventory lines are taken over; other fields sent along are ignored.
  Object.assign(order.record, { status: told.status, ordInventories: told.ordInventories })
  if (told.status) order.state = 'unapprove'
  return ok()
})

assetOrders.get('/web/asset-order-approve', needs('app:asset:approve'), c => {
  const { orderType, statusType } = c.req.query()
  return listed(c, ({ record, state }) => record.orderType === orderType && state === statusType)
})

// To an applicant, what nobody has looked at yet is under approval too.
assetOrders.get('/web/asset-order-approve/apply-list', needs(...applying), c => {
  const { orderType, statusType } = c.req.query()
  return listed(
    c,
    order =>
      order.record.orderType === orderType && (isWaiting(order) ? 'approving' : order.state) === statusType,
  )
})

assetOrders.put('/web/asset-order-approve/:id', needs('app:asset:approve'), c => {
  const order = orderWith(c, c.req.param('id'))
  // A decided order no longer waits, so a second decision is refused and a transfer can't move its
  // assets twice.
  if (!order || !isWaiting(order)) return refuse('该单据不在审批中')
  // Anything but 'Y' counts as a rejection, even a missing `pass`.
  order.state = c.req.query('pass') === 'Y' ? 'passed' : 'reject'
  if (order.state === 'passed' && order.record.orderType === 'Transfer') move(c, order.record)
  return ok()
})
