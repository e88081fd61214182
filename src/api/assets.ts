import type { Loose } from './loose'
import { get, type Id, path, post, put } from './request'

export interface AssetInst {
  assetInstId: Id
  /** Tells assets apart within one order. */
  assetId: Id
  assetName: string
  /** The code on the asset's label. */
  sysNumber: string
  /** The company's own code. */
  customNumber?: string
  specification?: string
  brandName?: string
  imageUrl?: string
  /** 1 when the label is bound. */
  bindToThing?: number
  createTime?: string
  updateTime?: string
}

/** An asset as it was read; orders carry it back unchanged. */
export type Asset = Loose<AssetInst>

export interface ScannedAsset extends AssetInst {
  storeName?: string
  /** "组合" is an asset made of others. */
  accessoryType?: string
  relAssetInstInfoRsps?: { assetName?: string; quantity?: number }[]
}

export interface AssetCategory {
  assetCategoryId: number
  assetCategoryName: string
  parentAssetCategoryId: number
  subCategoryVos?: AssetCategory[]
}

export interface AssetTraceEntry {
  traceTime: string
  action: string
  nickName: string
}

export type AssetOrderType = 'Entry' | 'Withdrawal' | 'Return' | 'Transfer' | 'Disposal' | 'Inventory'
export type AssetOrderState = 'unapprove' | 'approving' | 'passed' | 'reject'

export interface InventoryLine extends AssetInst {
  theoryCount: number
  actualCount: number
  /** `actualCount` less `theoryCount`. */
  inventoryResult: number
}

interface NewAssetOrder {
  assetOrderNumber: string
  assetOrderName?: string
  orderType: AssetOrderType
  /** "1" is an inventory that a user began. */
  orderSubType?: string
  /** 0 saved, 1 submitted. */
  status?: 0 | 1
  source: string
  applyTime: string
  companyId: Id
  fromStoreId: Id
  fromStoreName?: string
  fromUserName: string
  toStoreId?: Id
  toStoreName?: string
  startDate?: string
  endDate?: string
  remark?: string
  ordMoves?: Asset[]
  ordInventories?: Loose<InventoryLine>[]
}

export interface AssetOrder extends NewAssetOrder {
  assetOrderId: Id
  createTime: string
  toUserName?: string
  ordStocks?: Asset[]
  ordDisposals?: Asset[]
}

interface AssetPage<T> {
  records: T[]
  pages: number
}

export const getAssetInstList = (storeId: Id, companyId: Id) =>
  get<AssetInst[]>(path`/web/assetInst/get-all-asset-inst?storeId=${storeId}&companyId=${companyId}`)

/** A search goes by name through all categories; `categoryId` 0 stands for all of them too. */
export const getQueryAssetInstList = (
  isSearch: boolean,
  companyId: Id,
  storeId: Id,
  categoryId: Id,
  parentCategoryId: Id,
  current: number,
  size: number,
  assetName: string,
) => {
  const everywhere = isSearch || categoryId === 0
  return get<AssetPage<AssetInst>>(
    path`/web/assetInst?companyId=${companyId}&storeId=${storeId}&assetName=${isSearch ? assetName : undefined}&assetCategoryId=${everywhere ? undefined : parentCategoryId}&assetSubCategoryId=${everywhere ? undefined : categoryId}&current=${current}&size=${size}`,
  )
}

export const getQueryAssetCategory = (companyId: Id) =>
  get<AssetCategory[]>(path`/web/assetCategory/get-asset-category/${companyId}`)
export const getAssetScanInfo = (companyId: Id, sysNumber: string) =>
  get<ScannedAsset>(
    path`/web/assetInst/asset-inst-info-by-scan-code?companyId=${companyId}&sysNumber=${sysNumber}`,
  )
/** Binds the label to its asset. */
export const assetBind = (sysNumber: string) => put(path`/web/assetInst/bind/${sysNumber}`)
export const assetInto = (assetInstId: Id) =>
  get<{ details: AssetTraceEntry[] }>(path`/web/asset-inst-trace/${assetInstId}`)

export const saveAssetOrder = (order: NewAssetOrder) => post(path`/web/assetOrder`, order)
/** Takes a new transfer, or an inventory with its counts. */
export const addAssetOrder = (order: NewAssetOrder | Loose<AssetOrder>) => put(path`/web/assetOrder`, order)
/** The store's inventories; an empty `orderSubType` asks for all. */
export const getAssetOrderList = (
  fromStoreId: Id,
  status: number,
  orderSubType: Id,
  current: number,
  size: number,
) =>
  get<AssetPage<AssetOrder>>(
    path`/web/assetOrder/inventory?fromStoreId=${fromStoreId}&status=${status}&orderSubType=${orderSubType}&current=${current}&size=${size}`,
  )
export const getAssetOrderInfo = (assetOrderId: Id) => get<AssetOrder>(path`/web/assetOrder/${assetOrderId}`)

const ordersByState =
  (list?: 'apply-list') =>
  (companyId: Id, orderType: AssetOrderType, statusType: AssetOrderState, current: number, size: number) =>
    get<AssetPage<AssetOrder>>(
      path`/web/asset-order-approve/${list}?companyId=${companyId}&orderType=${orderType}&statusType=${statusType}&current=${current}&size=${size}`,
    )
/** The orders that the user approves. */
export const getQueryApproveOrderList = ordersByState()
/** The user's own applications. */
export const getQueryAssetOrderApproveList = ordersByState('apply-list')
export const approveOrderAction = (assetOrderId: Id, pass: 'Y' | 'N') =>
  put(path`/web/asset-order-approve/${assetOrderId}?pass=${pass}`)
