/*
 * Prepares, checks and sends a transfer of assets between two stores. `newTransfer` starts it from
 * the signed-in user's store, `assetForRow` finds what a scan adds, and `faultOfTransfer` names
 * the first obstacle. `applyFor` does no checking itself, so the caller has to run that check
 * first.
 */
import { type Asset, addAssetOrder } from '@/api/assets'
import { sameId } from '@/api/loose'
import { newOrderNumber } from '@/api/orderNumber'
import type { Id } from '@/api/request'
import { stored } from '@/platform/storage'

/** An application while it is being written. */
interface Transfer {
  applyTime: string
  companyId: Id
  fromUserName: string
  fromStoreId: Id
  fromStoreName: string
  toStoreId: Id
  toStoreName: string
  ordMoves: Asset[]
}

export const newTransfer = (): Omit<Transfer, 'applyTime'> => ({
  companyId: stored.companyId,
  fromUserName: stored.nickname,
  fromStoreId: stored.storeId,
  fromStoreName: stored.storeName,
  toStoreId: '',
  toStoreName: '',
  ordMoves: [],
})

/** The asset of `stock` that a scanned label puts into a row, or why there is none. */
export function assetForRow(
  { ordMoves }: Transfer,
  row: number,
  stock: Asset[],
  code: string,
): Asset | string {
  const isScanned = (asset: Asset) => sameId(asset.sysNumber, code)
  // The row being filled is exempt, so scanning its own asset again is no duplicate.
  if (ordMoves.some((asset, i) => i !== row && isScanned(asset))) return '该资产已存在'
  return stock.find(isScanned) ?? '调出场所没有该资产'
}

/**
 * Gives the text to show, or `undefined` when the transfer can be sent.
 */
export function faultOfTransfer({ fromStoreId, toStoreId, ordMoves }: Transfer) {
  if (!toStoreId) return '请选择调入场所'
  if (sameId(fromStoreId, toStoreId)) return '调入与调出的门店不能相同'
  return ordMoves.length ? undefined : '请选择资产'
}

/**
 * The order number is drawn at each call, so sending again uses a new one.
 */
export const applyFor = (transfer: Transfer) =>
  addAssetOrder({
    ...transfer,
    assetOrderNumber: newOrderNumber(),
    orderType: 'Transfer',
    source: '平行调拨',
    status: 1,
  })
