/*
 * Serves a user's own account, feedback and the product manuals. Changes to an account take two
 * calls: `sendCode` notes a purpose and an end time under the phone number, then the changing
 * route has `codeFault` check the typed code against them. `forgotten` finds the account by phone
 * number, whereas `user` takes the signed-in one. Changing or deleting an account also calls
 * `endTokens`.
 */
import { Hono } from 'hono'
import { ok, refuse } from '../reply'
import { myStore, NO_STORE } from '../rights'
import type { Account } from '../seed/accounts'
import { kinds } from '../seed/devices/kinds'
import { catalogue } from '../seed/devices/pairing'
import type { StandIn } from '../standIn'
import type { World } from '../world'
import { sheetUrl } from './documents'
import { endTokens } from './login'

/** Nobody gets a text message here; this is what it would say. */
const TEXT_CODE = '123456'
/**
 * Five minutes in milliseconds, 300000.
 */
const VALID = 5 * 60_000

/**
 * There is one entry for each number, so a new request replaces the earlier one even if that had
 * another purpose.
 */
function sendCode({ textCodes }: World, mobile: string, purpose: string) {
  textCodes.set(mobile, { purpose, until: Date.now() + VALID })
  return ok()
}

/** What is wrong with a typed code; a right one is used up. */
function codeFault({ textCodes }: World, mobile: string, purpose: string, typed?: string) {
  const sent = textCodes.get(mobile)
  // Also covers a number for which no code was requested, as the purpose of undefined is undefined
  // and so differs.
  if (sent?.purpose !== purpose || sent.until < Date.now()) return '验证码已失效，请重新获取'
  if (typed !== TEXT_CODE) return '验证码错误'
  // Only a right code gets this far; after a mistyped one the entry stays until its time is up.
  textCodes.delete(mobile)
}

/**
 * Alters the account object itself, so the list in `world.accounts` needs no update.
 */
function change(world: World, account: Account, changed: Partial<Account>) {
  endTokens(world, account)
  Object.assign(account, changed)
  return ok()
}

/** For someone who forgot the password, and so has no token. */
export const forgotten = new Hono<StandIn>()

const holderOf = ({ accounts }: World, phone?: string) => accounts.find(({ mobile }) => mobile === phone)

forgotten.post('/app/mcode', c => {
  const account = holderOf(c.get('world'), c.req.query('phone'))
  return account ? sendCode(c.get('world'), account.mobile, 'forgotten') : refuse('该手机号未注册')
})

forgotten.post('/app/upd', c => {
  const world = c.get('world')
  const { phone, password, code } = c.req.query()
  const account = holderOf(world, phone)
  if (!account) return refuse('该手机号未注册')
  const fault = codeFault(world, phone, 'forgotten', code)
  return fault ? refuse(fault) : change(world, account, { password })
})

export const user = new Hono<StandIn>()

// Here `code` in the query is the purpose, not a typed code: `1` serves for a new password or
// phone number, `5` for deleting the account.
user.get('/app/vcode', c => sendCode(c.get('world'), c.get('account').mobile, c.req.query('code') ?? ''))

user.post('/app/updatepd', c => {
  const [world, account] = [c.get('world'), c.get('account')]
  const { code, password } = c.req.query()
  const fault = codeFault(world, account.mobile, '1', code)
  return fault ? refuse(fault) : change(world, account, { password })
})

user.post('/app/updateAccount', c => {
  const [world, account] = [c.get('world'), c.get('account')]
  const { phone, code, password } = c.req.query()
  // The code belongs to the old number, to which it was sent. A taken new number is reported
  // before the code is looked at, so the code isn't used up and still works for another number.
  const fault = holderOf(world, phone) ? '该手机号已被注册' : codeFault(world, account.mobile, '1', code)
  return fault ? refuse(fault) : change(world, account, { mobile: phone, password })
})

user.post('/app/writeOffUser', c => {
  const [world, account] = [c.get('world'), c.get('account')]
  const fault = codeFault(world, account.mobile, '5', c.req.query('code'))
  if (fault) return refuse(fault)
  endTokens(world, account)
  // Once out of the list, the account is no longer found by `holderOf`, and its number is free
  // again.
  world.accounts.splice(world.accounts.indexOf(account), 1)
  return ok()
})

user.post('/app/question/setQuestion', async c => {
  const { storeId, question, contactWag } = await c.req.json()
  if (!myStore(c, storeId)) return refuse(NO_STORE)
  return question && contactWag ? ok() : refuse('反馈内容不能为空')
})

user.get('/app/product/getProductManual', c => {
  // The products for water have none.
  const kind = Object.values(catalogue)
    .flat()
    .find(kind => c.get('world').keys[kind] === c.req.query('pk') && !catalogue.用水.includes(kind))
  // An unknown `pk` and a product for water both get a success without data, not a refusal.
  if (!kind) return ok()
  const { name } = kinds[kind]
  // Gives three addresses, one for each chapter, from titles that join the product's name and the
  // chapter with a space.
  const imgURLList = ['安装', '使用', '常见问题'].map(chapter => ({ url: sheetUrl(`${name} ${chapter}`) }))
  return ok({ manualName: `${name}说明书`, imgURLList })
})
