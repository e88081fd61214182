/*
 * Files repair orders, shows them and moves them from step to step. myOrder guards reading and
 * stepping: it finds an order only if it concerns the caller in one of the given roles. onStep
 * makes a route from a step's definition, and advance then decides whether the order may take that
 * step.
 */
import { Hono } from 'hono'
import { same } from '../../ids'
import { companyFor, concerns, ordersOf, type Role, told } from '../../repair/orders'
import { advance, newOrder, type Order, type Step, steps } from '../../repair/steps'
import { ok, refuse } from '../../reply'
import { myStore, NO_STORE, needs } from '../../rights'
import type { Call, StandIn } from '../../standIn'
import { timeText } from '../../time'
import { repairCatalogues } from './catalogues'
import { repairLists } from './lists'

/**
 * The lists are mounted before the routes below because Hono runs handlers in the order they were
 * added; otherwise /:id would take a list's path for an order id.
 */
export const repair = new Hono<StandIn>().route('/', repairLists).route('/', repairCatalogues)

/**
 * Routes added through this handle belong to repair as well, under the longer path.
 */
const orders = repair.basePath('/app/repair-order')

const roles: Role[] = ['report', 'approve', 'distribute', 'transfer', 'repair']

const myOrder = (c: Call, id: unknown, asOneOf = roles) =>
  ordersOf(c).find(order => same(order.id, id) && asOneOf.some(role => concerns(c, role, order)))

/** A signed-off order can be repeated once. */
const mayRepeat = (c: Call, id: unknown) =>
  myOrder(c, id, ['report'])?.orderStatus === 18 &&
  !ordersOf(c).some(order => same(order.historyRepairOrderId, id) && order.orderStatus !== 3)

orders.get('/:id', c => {
  const order = myOrder(c, c.req.param('id'))
  return order ? ok(told(order)) : refuse('工单不存在')
})

// Answers 1 or 0. An earlier repeat blocks a new one unless its status is 3.
orders.get('/check-commit-repeat-order/:companyId/:id', c => ok(Number(mayRepeat(c, c.req.param('id')))))

function nextOperators(c: Call, order: Order) {
  // The first step that starts from the order's status wins, so the order of entries in steps
  // matters where several do. Cancelling is skipped, as it does not carry the repair forward.
  const next = Object.values(steps).find(
    step => step !== steps.cancel && step.from.includes(order.orderStatus),
  )
  if (!next) return []
  // Operators need both the right for the step's role and membership in this company.
  const company = companyFor(next.role, order) ?? 0
  return c
    .get('world')
    .accounts.filter(
      ({ codes, companies }) => codes.includes(`app:repair:${next.role}`) && companies.includes(company),
    )
    .map(({ nickname, mobile }) => ({ userName: nickname, userPhone: mobile }))
}

orders.get('/next-progress-operator/:companyId/:id', c => {
  const order = myOrder(c, c.req.param('id'))
  return order ? ok(nextOperators(c, order)) : refuse('工单不存在')
})

for (const path of ['/save', '/save-repeat']) {
  orders.post(path, needs('app:repair:report'), async c => {
    const filing = await c.req.json()
    const all = ordersOf(c)
    if (!myStore(c, filing.storeId)) return refuse(NO_STORE)
    if (!filing.faultTypeOneId || !filing.detailDesc || !filing.reportImgUrls?.length)
      return refuse('报修信息不完整')
    // Looks through all orders, not just the caller's, so a number is taken even if its order is
    // hidden from them.
    if (all.some(order => order.repairOrderNumber === filing.repairOrderNumber)) return refuse('报修单号重复')
    if (path === '/save-repeat' && !mayRepeat(c, filing.historyRepairOrderId)) return refuse('该工单不能复修')
    // With 12 orders present the new one gets 13, which stays unique as long as orders are only
    // added.
    all.push(newOrder(all.length + 1, filing, timeText()))
    return ok()
  })
}

/** A step names its order in the path or in the body. */
function onStep<Body>(path: string, step: Step<Body>) {
  orders.post(path, needs(`app:repair:${step.role}`), async c => {
    // A call with a reason in its query is read from there. Any other must send JSON, or parsing
    // fails before the order is looked up.
    const body = c.req.query('reason') ? c.req.query() : await c.req.json()
    // The order has to concern the caller in this step's own role; another role in the same order
    // is not enough.
    const order = myOrder(c, c.req.param('id') ?? body.repairOrderId, [step.role])
    if (!order) return refuse('无权操作该工单')
    const refusal = advance(order, step, body, { ...c.get('account'), now: timeText() })
    return refusal ? refuse(refusal) : ok()
  })
}

// Steps without :id in their path need repairOrderId in the body.
onStep('/cancel/:id', steps.cancel)
onStep('/approve', steps.approve)
onStep('/allocate-approve', steps.approveAllocation)
onStep('/allocate', steps.allocate)
onStep('/transfer', steps.transfer)
onStep('/retransfer', steps.retransfer)
onStep('/sign-in/:id', steps.signIn)
onStep('/temp-checkout/:id', steps.pause)
onStep('/complete-repair', steps.complete)
onStep('/fee-registration', steps.bill)
onStep('/report-reject-repair-fee/:id', steps.rejectFees)
onStep('/confirm-repair', steps.signOff)
