import { Hono, type MiddlewareHandler } from 'hono'
import { pageOf } from '../../paging'
import { awkward, ok, refuse } from '../../reply'
import { catalogueFees, faultClasses, repairCompanies } from '../../seed/repair/catalogues'
import { placeOf } from '../../seed/repair/orders'
import type { StandIn } from '../../standIn'
import { userOf } from '../staff'
import { myStore } from '../store'

/** What the steps of an order choose from. */
export const repairCatalogues = new Hono<StandIn>()

const ownCompany: MiddlewareHandler<StandIn> = async (c, next) =>
  c.get('account').companies.includes(Number(c.req.query('companyId'))) ? next() : refuse('无权查看该公司')

repairCatalogues.get('/app/store/getStoreByStoreId/:companyId', c => {
  const store = myStore(c, c.req.query('storeId'))
  return store ? ok(placeOf(store)) : refuse('无权访问该门店')
})

repairCatalogues.get('/app/repair/getRepairsClassDataByType', ownCompany, c => {
  const { type, pId } = c.req.query()
  const found = faultClasses.filter(one => `${one.level}` === type && `${one.pId}` === pId)
  return ok(found.length ? awkward(found.map(({ id, name }) => ({ id, name }))) : null)
})

repairCatalogues.get('/app/repair/getRepairsTypeData', ownCompany, c => {
  const { type, feeItemType, currentPage, pageSize } = c.req.query()
  if (type === '3')
    return ok(
      awkward(
        repairCompanies.map(({ relaCompanyId, ...company }) => company),
        ['contactName'],
      ),
    )
  const fees = catalogueFees[Number(feeItemType) - 1] ?? []
  return ok({ data: awkward(pageOf(fees, { current: currentPage, size: pageSize }).records) })
})

repairCatalogues.get('/app/storeuser/getAllUsersByCompanyId', ownCompany, c => {
  const companyId = Number(c.req.query('companyId'))
  return ok(
    c
      .get('world')
      .accounts.filter(({ companies }) => companies.includes(companyId))
      .map(userOf),
  )
})
