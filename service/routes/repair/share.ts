/*
 * Lets whoever holds an order's share token read it, sign in, pause and complete it. shared finds
 * the order by token, and take then runs the step through the same advance as signed-in staff.
 */
import { Hono } from 'hono'
import { ordersOf, told } from '../../repair/orders'
import { advance, type Order, type Step, steps } from '../../repair/steps'
import { ok, refuse } from '../../reply'
import type { Call, StandIn } from '../../standIn'
import { timeText } from '../../time'

/** One order for whoever holds its link; no sign-in is needed. */
export const repairShare = new Hono<StandIn>().basePath('/share-visit/repair-order')

function shared(c: Call, token: string | undefined, answer: (order: Order) => Response) {
  // The check for a token comes first because a missing one would otherwise equal the absent
  // shareToken of an unshared order.
  const order = ordersOf(c).find(({ shareToken }) => token && shareToken === token)
  return order ? answer(order) : refuse(token === 'expired' ? '链接已过期，请联系派单人' : '链接无效')
}

function take<Body>(c: Call, step: Step<Body>, body: Body) {
  return shared(c, c.req.param('token'), order => {
    // No account is signed in here, so the step gets a blank name and mobile.
    const refusal = advance(order, step, body, { nickname: '', mobile: '', now: timeText() })
    return refusal ? refuse(refusal) : ok()
  })
}

/**
 * A missing picture stays missing instead of becoming an address without data.
 */
const address = (base64: string) => base64 && `data:image/jpeg;base64,${base64}`

repairShare.get('/order-info', c => shared(c, c.req.query('token'), order => ok(told(order))))
repairShare.post('/sign-in/:token', c => take(c, steps.signIn, {}))
repairShare.post('/temp-checkout/:token', async c => take(c, steps.pause, await c.req.json()))
repairShare.post('/complete-repair/:token', async c => {
  const { completedImgDataList, remark, signImageData } = await c.req.json()
  // Pictures arrive as bare base64 and become data addresses, the form the step takes them in.
  const completedImgUrls = completedImgDataList?.map(address)
  return take(c, steps.complete, { completedImgUrls, remark, signImageUrl: address(signImageData) })
})
