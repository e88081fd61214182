/*
 * Signs accounts in by mobile number and password, and checks the token on later calls. Both sides
 * meet in the world's `tokens` map: the sign-in route stores token and account there, and
 * `signedIn` looks the account up and puts it into the context for the handlers that follow.
 */
import { Hono, type MiddlewareHandler } from 'hono'
import { ok, refuse } from './reply'
import type { Account } from './seed/accounts'
import type { StandIn } from './standIn'
import type { World } from './world'

/** A new token; the account's older ones end. */
function newToken({ tokens }: World, account: Account) {
  // Deleting the current entry while walking a Map is well defined, so one pass is enough.
  for (const [token, holder] of tokens) if (holder === account) tokens.delete(token)
  const token = crypto.randomUUID()
  tokens.set(token, account)
  return token
}

const userInfo = ({ userId, roleId, mobile, nickname }: Account) => ({ userId, roleId, mobile, nickname })

/** Calls that need no token. */
export const login = new Hono<StandIn>()

login.post('/wechat/login/login-for-username-password', async c => {
  const world = c.get('world')
  const { mobile, password } = await c.req.json()
  const account = world.accounts.find(account => account.mobile === mobile && account.password === password)
  if (!account) return refuse('用户名或密码错误')
  return ok({ ...userInfo(account), token: newToken(world, account) })
})

export const signedIn: MiddlewareHandler<StandIn> = async (c, next) => {
  const account = c.get('world').tokens.get(c.req.header('token') ?? '')
  if (!account) return refuse('登录已失效，请重新登录', 401)
  c.set('account', account)
  return next()
}
