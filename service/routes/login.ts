/*
 * Signs accounts in and out through the world's tokens map, which leads from a token to its
 * account. The login route checks the credentials and adds a token; signedIn looks up the token
 * header and puts the account on the context. The session handlers read it from there, so signedIn
 * has to run before them.
 */
import { Hono, type MiddlewareHandler } from 'hono'
import { same } from '../ids'
import { ok, refuse } from '../reply'
import type { Account } from '../seed/accounts'
import type { StandIn } from '../standIn'
import type { World } from '../world'

/**
 * Holders are compared by identity, so pass the stored account itself, not a copy. A Map may lose
 * entries during iteration, so no second list is needed.
 */
export function endTokens({ tokens }: World, account: Account) {
  for (const [token, holder] of tokens) if (holder === account) tokens.delete(token)
}

/**
 * Older tokens stay in the map, so one account can be signed in several times at once.
 */
function newToken({ tokens }: World, account: Account) {
  const token = crypto.randomUUID()
  tokens.set(token, account)
  return token
}

/**
 * Picks the fields one by one so that the password and the rights codes stay out of replies.
 */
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
  // Returning without next() keeps the later handlers from running.
  if (!account) return refuse('登录已失效，请重新登录', 401)
  c.set('account', account)
  return next()
}

/** Who is signed in, and what they find in a company. */
export const session = new Hono<StandIn>()

session.get('/app/flushToken', c => {
  const account = c.get('account')
  // What the sign-in gives as numbers comes as texts here.
  const ids = { userId: `${account.userId}`, roleId: `${account.roleId}` }
  // The ids are spread last so that their text forms replace the numbers from userInfo.
  return ok({ token: newToken(c.get('world'), account), userInfo: { ...userInfo(account), ...ids } })
})

session.get('/wechat/login/sign-out', c => {
  // Ends this token only; the account's other sign-ins go on.
  c.get('world').tokens.delete(c.req.header('token') ?? '')
  return ok()
})

session.get('/web/Menu/getUserMenuList/:companyId', c => {
  const { companies, codes } = c.get('account')
  // A company the account does not belong to yields an empty list, not a refusal.
  return ok({ codeList: companies.includes(Number(c.req.param('companyId'))) ? codes : [] })
})

session.get('/app/company/logo/:companyId', c => {
  const company = c.get('world').companies.find(({ companyId }) => same(companyId, c.req.param('companyId')))
  return ok(company?.logo)
})

session.get('/app/version/getEffectiveVersion', () =>
  ok({
    versionName: '5.0.0',
    updateDescribe: '首页加载更快\n修复已知问题',
    url: 'https://example.com/velarin.apk',
  }),
)
