/*
 * Lists, finds, creates and edits stores, and creates companies with their administrator. The two
 * store lists of a company go through `myStores`, which filters by access, labels and text, while
 * routes about one store ask `myStore`. Both ways of creating a store end in `addStore`, which
 * gives it a number and appends it. The order of `world.stores` is therefore the order of
 * creation, on which sorting by newest relies.
 */
import { Hono } from 'hono'
import { same } from '../ids'
import { pageOf } from '../paging'
import { awkward, ok, refuse } from '../reply'
import { mayEnter, myStore, NO_STORE, needs, ownCompany } from '../rights'
import { newStore, type Store } from '../seed/store'
import type { Call, StandIn } from '../standIn'

/** The stores of a company that the user may enter and whose fields hold the texts given; an empty one fits all. */
function myStores(c: Call, labels: { labelId?: string; labelTwoId?: string }, texts: Partial<Store> = {}) {
  // The company is read from the path, so a route that calls this needs `:companyId` in it.
  const companyId = Number(c.req.param('companyId'))
  return c
    .get('world')
    .stores.filter(
      store =>
        store.companyId === companyId &&
        mayEnter(c.get('account'), store) &&
        (!labels.labelId || `${store.labelId}` === labels.labelId) &&
        (!labels.labelTwoId || `${store.labelTwoId}` === labels.labelTwoId) &&
        Object.entries(texts).every(([key, text]) => `${store[key as keyof Store]}`.includes(`${text}`)),
    )
}

/**
 * Ids may be numbers or texts: 3, '8' and 5 give 9. The list must hold at least one entry, since
 * the maximum of nothing is minus infinity.
 */
const nextId = (ids: unknown[]) => Math.max(...ids.map(Number)) + 1

function addStore(
  c: Call,
  companyId: number,
  form: Pick<Store, 'storeName' | 'electricBoxNumber' | 'number'>,
) {
  const { stores } = c.get('world')
  // Both ids stand after the form, so they win over any that the form carries.
  const store = newStore({ ...form, companyId, storeId: nextId(stores.map(({ storeId }) => storeId)) })
  stores.push(store)
  // Until it is fitted out, nobody is let in.
  const account = c.get('account')
  // The beginning of the name decides: `待装店3` puts the new store's number into the caller's
  // `closedStores`. That field may be absent, hence the empty list.
  if (store.storeName.startsWith('待装店'))
    account.closedStores = [...(account.closedStores ?? []), Number(store.storeId)]
  return store
}

/** The entry into which a sign-in leads keeps its numbers, so that the app meets ids in both forms. */
const awkwardButFirst = <T extends object>(list: T[], lacking: (keyof T)[]) => [
  ...list.slice(0, 1),
  ...awkward(list, lacking).slice(1),
]

export const store = new Hono<StandIn>()

store.get('/app/storeuser/getCompany/:userId', c => {
  // Whose companies these are is decided by the signed-in account; `:userId` in the path isn't
  // read.
  const { companies } = c.get('account')
  const own = c.get('world').companies.filter(({ companyId }) => companies.includes(Number(companyId)))
  return ok(awkwardButFirst(own, ['logo']))
})

store.get('/app/storeuser/getStoreByaddress/:userId/:companyId', c => {
  // Whatever else the query holds lands in `labels` too, but `myStores` reads only its two label
  // ids.
  const { address = '', ...labels } = c.req.query()
  return ok(awkwardButFirst(myStores(c, labels, { address }), ['positionId', 'electricBoxNumber']))
})

store.get('/app/storeuser/app-store/V3/:companyId', c => {
  const { searchKey = '', searchType, orderType, ...labels } = c.req.query()
  // Any other search type, or none, searches by name, and an empty key fits every store.
  const field = searchType === 'ELECTRICITY_BOX' ? 'electricBoxNumber' : 'storeName'
  const found = myStores(c, labels, { [field]: searchKey })
  // `reverse` works in place, which is harmless here because `filter` made a fresh array;
  // `world.stores` keeps its order.
  return ok(
    awkward(orderType === 'CREATE_TIME_DESC' ? found.reverse() : found, [
      'companyId',
      'positionId',
      'electricBoxNumber',
    ]),
  )
})

store.get('/app/storeuser/getAllLabelByCompany', ownCompany, c => {
  // `type` is compared with the label's `level`; without it, level 1 is meant.
  const { companyId, type = '1' } = c.req.query()
  const list = c
    .get('world')
    .labels.filter(label => same(label.companyId, companyId) && same(label.level, type))
    .map(({ id, labelName }) => ({ id, labelName }))
  return c.json({ code: 0, msg: 'success', list: awkward(list) })
})

// Also finds the stores that the user may not enter.
store.get('/app/storeuser/list-store-by-gateway-number', ownCompany, c => {
  const { companyId, currentPage, gatewayDeviceName = '', pageSize } = c.req.query()
  // Makes one line for each gateway number: a store with two numbers gives two lines, a store with
  // none gives none. The search then filters lines and not stores, so a store may show up with
  // only some of its numbers.
  const lines = c
    .get('world')
    .stores.filter(store => same(store.companyId, companyId))
    .flatMap(({ storeId, storeName, gateWayNumbers }) =>
      gateWayNumbers.map(gatewayNumber => ({ gatewayNumber, storeId, storeName })),
    )
    .filter(({ gatewayNumber }) => gatewayNumber.includes(gatewayDeviceName))
  return ok(pageOf(awkward(lines), { current: currentPage, size: pageSize }))
})

// The double negation answers with true or false instead of the store itself.
store.get('/app/storeuser/have-access-store-permission', c => ok(!!myStore(c, c.req.query('storeId'))))

store.get('/app/storeuser/get-store-detail', c => {
  const found = myStore(c, c.req.query('storeId'))
  return found ? ok(found) : refuse(NO_STORE)
})

store.post('/app/storeuser/updateStore', needs('app:mine:store:manage'), async c => {
  const body = await c.req.json()
  const found = myStore(c, body.storeId)
  if (!found) return refuse(NO_STORE)
  // `indexOf` compares by identity and so relies on `myStore` giving the very object in the list.
  // The company is taken from the old entry, so an edit can't move a store to another company.
  const { stores } = c.get('world')
  // What the app leaves out is lost.
  stores[stores.indexOf(found)] = { ...body, companyId: found.companyId }
  return ok()
})

store.post('/app/storeuser/saveStore-V2', async c => {
  const { companyId, ...form } = await c.req.json()
  const { roleId, companies } = c.get('account')
  // The role alone isn't enough; the company must also be among the user's own. Its id is turned
  // into a number because `includes` doesn't convert.
  if (roleId > 2 || !companies.includes(Number(companyId))) return refuse('无权创建门店')
  return ok(addStore(c, Number(companyId), form).storeId)
})

store.post('/app/company/company-store-administrator', async c => {
  const { administratorName, companyName, mobile, ...form } = await c.req.json()
  const { accounts, companies } = c.get('world')
  const account = c.get('account')
  if (account.roleId !== 1) return refuse('无权创建公司')
  // The number becomes the user name of the new account, so it must be free. Both refusals stand
  // before the first change, so a refused call leaves no half-made company behind.
  if (accounts.some(other => other.mobile === mobile)) return refuse('该手机号已被注册')
  const companyId = nextId(companies.map(({ companyId }) => companyId))
  companies.push({ companyId, companyName, logo: null })
  // The creator gets the company too, beside the administrator made below.
  account.companies = [...account.companies, companyId]
  accounts.push({
    userId: nextId(accounts.map(({ userId }) => userId)),
    roleId: 2,
    mobile,
    nickname: administratorName,
    password: mobile,
    companies: [companyId],
    codes: account.codes,
  })
  // What is left in `form` describes the company's first store.
  const { storeId, storeName } = addStore(c, companyId, form)
  return ok({ companyId, companyName, storeId, storeName, username: mobile })
})
