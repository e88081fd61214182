/*
 * Answers calls about assets: their categories, the stock of a store, a lookup by number, the
 * binding of a code and the trace of past actions. The routes depend on `ownsAssets`, mostly by
 * way of `stockOf`, so a user outside company 1 finds no stock. Those that work on a store's
 * assets also ask `myStore`.
 */
import { Hono } from 'hono'
import { same } from '../../ids'
import { pageOf } from '../../paging'
import { awkward, ok, refuse } from '../../reply'
import { isMyCompany, myStore, NO_STORE, needs } from '../../rights'
import { assetsOf, categories, storeNameOf } from '../../seed/assets'
import type { Call, StandIn } from '../../standIn'
import { timeText } from '../../time'

/** Only the first company has assets. */
export const ownsAssets = (c: Call, companyId: unknown = 1) => Number(companyId) === 1 && isMyCompany(c, 1)

/**
 * Without a `companyId` the default in `ownsAssets` applies, and company 1 is meant.
 */
const stockOf = (c: Call, companyId?: string) =>
  ownsAssets(c, companyId) ? assetsOf(c.get('world')).stock : []

function inStore(c: Call) {
  const { companyId, storeId } = c.req.query()
  // Undefined means that the user may not enter the store. A store without assets gives an empty
  // array, which is truthy, so the callers answer with an empty list and not with a refusal.
  return myStore(c, storeId) && stockOf(c, companyId).filter(asset => same(asset.storeId, storeId))
}

export const assets = new Hono<StandIn>()

assets.get('/web/assetCategory/get-asset-category/:companyId', needs('app:asset:view'), c =>
  ok(ownsAssets(c, c.req.param('companyId')) ? awkward(categories) : []),
)

assets.get('/web/assetInst', needs('app:asset:view'), c => {
  const { assetName = '', assetSubCategoryId, ...asked } = c.req.query()
  const found = inStore(c)
    ?.filter(({ categoryId }) => !assetSubCategoryId || same(categoryId, assetSubCategoryId))
    .map(({ record }) => record)
    .filter(record => record.assetName.includes(assetName))
  // The filters ran before the paging, so `total` and `pages` count the matches only.
  return found ? ok(pageOf(awkward(found, ['brandName', 'updateTime', 'imageUrl']), asked)) : refuse(NO_STORE)
})

assets.get('/web/assetInst/get-all-asset-inst', c => {
  const found = inStore(c)?.map(({ record }) => record)
  return found ? ok(awkward(found, ['brandName', 'customNumber'])) : refuse(NO_STORE)
})

assets.get('/web/assetInst/asset-inst-info-by-scan-code', c => {
  const { companyId, sysNumber } = c.req.query()
  const asset = stockOf(c, companyId).find(({ record }) => record.sysNumber === sysNumber)
  // An unknown number is no error: undefined reaches `ok`, whose default turns it into null.
  return ok(asset && { ...asset.record, storeName: storeNameOf(c.get('world'), asset.storeId) })
})

assets.put('/web/assetInst/bind/:sysNumber', needs('app:asset:view'), c => {
  const asset = stockOf(c).find(({ record }) => record.sysNumber === c.req.param('sysNumber'))
  if (!asset || !myStore(c, asset.storeId)) return refuse('资产不存在')
  asset.record.bindToThing = 1
  // The newest entry goes first.
  asset.trace.unshift({ traceTime: timeText(), action: '绑定条码', nickName: c.get('account').nickname })
  return ok()
})

assets.get('/web/asset-inst-trace/:id', needs('app:asset:view'), c => {
  const asset = stockOf(c).find(({ record }) => same(record.assetInstId, c.req.param('id')))
  return asset ? ok({ details: asset.trace }) : refuse('资产不存在')
})
