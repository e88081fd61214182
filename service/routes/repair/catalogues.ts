/*
 * Gives the forms of a repair order their choices: the store's place, fault classes, repair
 * companies, fees and users. Nothing is changed here. The company routes run behind ownCompany,
 * while the store route makes its own check with myStore.
 */
import { Hono } from 'hono'
import { same } from '../../ids'
import { pageOf } from '../../paging'
import { awkward, ok, refuse } from '../../reply'
import { myStore, NO_STORE, ownCompany } from '../../rights'
import { catalogueFees, faultClasses, repairCompanies } from '../../seed/repair/catalogues'
import { placeOf } from '../../seed/repair/orders'
import type { StandIn } from '../../standIn'
import { userOf } from '../staff'

/** What the steps of an order choose from. */
export const repairCatalogues = new Hono<StandIn>()

repairCatalogues.get('/app/store/getStoreByStoreId/:companyId', c => {
  const store = myStore(c, c.req.query('storeId'))
  return store ? ok(placeOf(store)) : refuse(NO_STORE)
})

repairCatalogues.get('/app/repair/getRepairsClassDataByType', ownCompany, c => {
  const { type, pId } = c.req.query()
  // Level and parent must both fit, so a deeper level is asked for with the id chosen above it. No
  // match gives null, not an empty list.
  const found = faultClasses.filter(one => same(one.level, type) && same(one.pId, pId))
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
  // Fee types count from 1, so feeItemType 1 reads the first list. A missing or unknown type
  // yields an empty page.
  const fees = catalogueFees[Number(feeItemType) - 1] ?? []
  return ok({ data: awkward(pageOf(fees, { current: currentPage, size: pageSize }).records) })
})

repairCatalogues.get('/app/storeuser/getAllUsersByCompanyId', ownCompany, c => {
  // The ids in companies are numbers, so the query text must be converted before includes() can
  // match.
  const companyId = Number(c.req.query('companyId'))
  return ok(
    c
      .get('world')
      .accounts.filter(({ companies }) => companies.includes(companyId))
      .map(userOf),
  )
})
