/*
 * Lists the users of a store or company, changes who may enter a store, and reads or sets its
 * `stopped` flag. Routes with the store in their path share `onUsers`, which first checks the
 * caller's own access and then picks the accounts that `mayEnter` lets in. Access is worked out
 * from the accounts at each call, so editing `closedStores` shows in the next list.
 */
import { Hono } from 'hono'
import { onStore } from '../devices/find'
import { awkward, ok, refuse } from '../reply'
import { mayEnter, myStore, NO_STORE, needs, ownCompany } from '../rights'
import type { Account } from '../seed/accounts'
import type { Call, StandIn } from '../standIn'

/** Who may enter a store, and whether its timings and scenes run. */
export const staff = new Hono<StandIn>()

/**
 * Picks the fields one by one, which keeps the rest of the account, such as the password, out of
 * the answers.
 */
export const userOf = ({ userId, nickname, mobile }: Account) => ({ userId, nickname, mobile })

/** Answers a call about the users of the store that it names. */
const onUsers = (answer: (accounts: Account[]) => unknown) => (c: Call) => {
  const store = myStore(c, c.req.param('storeId'))
  if (!store) return refuse(NO_STORE)
  return ok(answer(c.get('world').accounts.filter(account => mayEnter(account, store))))
}

const storeUsers = (accounts: Account[]) =>
  awkward(
    accounts.map(({ userId, nickname, mobile }) => ({ id: userId, nickName: nickname, mobile })),
    ['nickName'],
  )

staff.get('/app/storeuser/getUser/:storeId', onUsers(storeUsers))

staff.get(
  '/app/user/get-subscribe-official-account-user/:storeId',
  onUsers(accounts => ({
    subscribeOfficialUsers: storeUsers(accounts.filter(({ follows }) => follows)),
    notSubscribeOfficialUsers: storeUsers(accounts.filter(({ follows }) => !follows)),
  })),
)

staff.get(
  '/app/storeuser/get-store-employee/:storeId',
  onUsers(accounts => awkward(accounts.map(userOf), ['mobile'])),
)

staff.get('/app/storeuser/getCompanyUser-V2', ownCompany, c => {
  const companyId = Number(c.req.query('companyId'))
  const storeId = Number(c.req.query('storeId'))

  const users = c.get('world').accounts.filter(({ companies }) => companies.includes(companyId))
  // `mayEnter` needs just the two ids, so the store itself isn't looked up. These users are a part
  // of `allUser`.
  const bound = users.filter(account => mayEnter(account, { companyId, storeId }))
  return c.json({
    code: 0,
    msg: 'success',
    allUser: awkward(users.map(userOf), ['mobile']),
    bindUser: bound.map(userOf),
  })
})

staff.get('/app/smartmode/check-phone-number-authentication', c =>
  ok(c.get('world').accounts.some(({ mobile, follows }) => follows && mobile === c.req.query('phoneNumber'))),
)

staff.post('/app/storeuser/updateStoreUser-V2', async c => {
  const { bindUsers, unbindUsers, storeId } = await c.req.json()
  const store = myStore(c, storeId)
  // Role ids up to 2 may do this, and only for a store they may enter themselves.
  if (!store || c.get('account').roleId > 2) return refuse('无权授权该门店')
  for (const account of c.get('world').accounts) {
    // The store is taken out first, so that closing it again doesn't list it twice. With `[5, 7]`
    // and store 7, binding leaves `[5]` and unbinding `[5, 7]`; an account in neither list keeps
    // what it had.
    const closed = (account.closedStores ?? []).filter(id => id !== Number(storeId))
    if (bindUsers.map(Number).includes(account.userId)) account.closedStores = closed
    // Runs second, so a user named in both lists ends up without access.
    if (unbindUsers.map(Number).includes(account.userId)) account.closedStores = [...closed, Number(storeId)]
  }
  return ok()
})

// A store whose `stopped` was not set yet counts as running.
staff.get(
  '/app/job/strategyStatus',
  onStore(({ stopped }) => !stopped),
)

staff.post(
  '/app/job/changeSmartStrategy',
  needs('app:mine:device:manage'),
  onStore<{ tag: string }>((store, { tag }) => {
    // The tag comes as text; anything but `true`, a missing tag included, stops the store.
    store.stopped = tag !== 'true'
  }),
)
