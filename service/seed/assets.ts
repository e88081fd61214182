/*
 * Builds the stock, the orders and the category tree for a world's assets. The catalogue feeds
 * both the tree and the flat list of models, and the two have to number categories alike.
 * seedAsset goes round the models to fill two stores; seedOrder then takes its lines from that
 * stock, so the stock has to be built first. assetsOf joins the two, and assetCodes turns the
 * stock into bar codes.
 */
import type {
  AssetCategory,
  AssetOrder,
  AssetOrderState,
  AssetOrderType,
  AssetTraceEntry,
  ScannedAsset,
} from '../../src/api/assets'
import type { Code } from '../codes'
import { type Picture, pictureUrl } from '../devices/pictures'
import { kept } from '../kept'
import { daysAgo } from '../time'
import type { World } from '../world'

interface Stocked {
  record: ScannedAsset
  storeId: number
  /**
   * The id of a subcategory, such as 10 or 30, not of a top category.
   */
  categoryId: number
  /** The newest first. */
  trace: AssetTraceEntry[]
}

export interface FiledOrder {
  record: AssetOrder
  /** None until it is submitted. */
  state?: AssetOrderState
}

/** What the first company owns, and its orders, the newest first. */
interface Assets {
  stock: Stocked[]
  orders: FiledOrder[]
}

type Model = [name: string, specification: string, brand: string, picture?: Picture]

/**
 * Position gives the category ids, so an entry put before others renumbers those after it.
 */
const catalogue: Record<string, Record<string, Model[]>> = {
  制冷设备: {
    冷柜: [
      ['立式冷藏柜', 'LC-680', '北辰', 'thermostat'],
      ['卧式冷冻柜', 'WD-520', '北辰', 'thermostat'],
      ['风幕式低温乳制品展示柜（含夜帘）', 'FM-2500-LED-II', '雪岭商用冷链', 'thermostat'],
    ],
    空调: [['吸顶空调', 'KF-120', '清岚', 'airConditioner']],
  },
  电子设备: {
    收银设备: [
      ['收银台套装', 'POS-15', '易收'],
      ['扫码枪', 'S-20', '易收'],
    ],
    音响: [['吸顶音箱', 'YX-6', '和声', 'speaker']],
  },
  店面家具: {
    货架: [
      ['双面货架', '1200×900', '恒固'],
      ['端头货架', '900×450', '恒固'],
    ],
    桌椅: [],
  },
}

/**
 * Top categories count from 1 and their children from ten times that: 冷柜 is 10, 空调 11 and 收银设备 20.
 * An eleventh child would run into the next parent's ids.
 */
export const categories = Object.entries(catalogue).map(
  ([assetCategoryName, subs], i): AssetCategory => ({
    assetCategoryId: i + 1,
    assetCategoryName,
    parentAssetCategoryId: 0,
    subCategoryVos: Object.keys(subs).map((name, place) => ({
      assetCategoryId: (i + 1) * 10 + place,
      assetCategoryName: name,
      parentAssetCategoryId: i + 1,
    })),
  }),
)

/**
 * The same formula as in the tree, so a model points at an id that exists there. 桌椅 has no models
 * and adds nothing, which leaves nine.
 */
const models = Object.values(catalogue).flatMap((subs, i) =>
  Object.values(subs).flatMap((list, place) =>
    list.map(model => ({ model, categoryId: (i + 1) * 10 + place })),
  ),
)

const tillParts = [
  { assetName: '收银主机', quantity: 1 },
  { assetName: '顾客显示屏', quantity: 2 },
  { assetName: '小票打印机', quantity: 0 },
  {},
]

/**
 * `place` counts from 0 within a store and goes round the nine models: place 9 is the first model
 * again, now named 2号. In store 101 its id is 101010.
 */
function seedAsset(world: World, storeId: number, place: number): Stocked {
  const { model, categoryId } = models[place % models.length]
  const [name, specification, brandName, picture] = model
  const id = storeId * 1000 + place + 1
  const [createTime, updateTime] = [daysAgo(400 + place), daysAgo(30 + place)]
  // Places 1, 5, 9 and so on are not bound, and these get an empty trace below.
  const bound = place % 4 !== 1
  const record: ScannedAsset = {
    assetInstId: id,
    assetId: 500_000 + id,
    assetName: `${name}${Math.floor(place / models.length) + 1}号`,
    sysNumber: `ZC${id}`,
    customNumber: place % 3 === 2 ? '' : `XC-${storeId}-${place + 1}`,
    specification,
    brandName,
    imageUrl: picture && pictureUrl(world.name, picture, 'on'),
    bindToThing: Number(bound),
    createTime,
    updateTime,
    ...(name.endsWith('套装') && { accessoryType: '组合', relAssetInstInfoRsps: tillParts }),
  }
  const trace = [
    { traceTime: updateTime, action: '绑定条码', nickName: '王芳' },
    { traceTime: updateTime, action: '门店领用', nickName: '李强' },
    { traceTime: createTime, action: '采购入库', nickName: '赵敏' },
  ]
  return { record, storeId, categoryId, trace: bound ? trace : [] }
}

type Seed = [type: AssetOrderType, lines: keyof AssetOrder, state?: AssetOrderState]

/**
 * The first seed has no state and so counts as not submitted. With 32 seeds the ids run from 32
 * down to 1.
 */
const orderSeeds: Seed[] = [
  ['Inventory', 'ordInventories'],
  ['Entry', 'ordStocks', 'unapprove'],
  ['Withdrawal', 'ordMoves', 'unapprove'],
  ['Return', 'ordMoves', 'unapprove'],
  ['Transfer', 'ordMoves', 'unapprove'],
  ['Disposal', 'ordDisposals', 'unapprove'],
  ['Inventory', 'ordInventories', 'unapprove'],
  ['Entry', 'ordStocks', 'approving'],
  ['Transfer', 'ordMoves', 'reject'],
  ...Array<Seed>(23).fill(['Transfer', 'ordMoves', 'passed']),
]

function seedOrder(
  { stores }: World,
  stock: Stocked[],
  [orderType, list, state]: Seed,
  i: number,
): FiledOrder {
  const createTime = daysAgo(i + 1)
  const isInventory = orderType === 'Inventory'
  // False for other order types, and spreading false adds no fields.
  const counts = isInventory && {
    theoryCount: 1,
    actualCount: state ? 1 : 0,
    inventoryResult: state ? 0 : -1,
  }
  // The lines are copies, so a new value set on a stock record does not reach them. Index 21 takes
  // stock places 1 to 3, as the start returns to 0 after twenty.
  const record: AssetOrder = {
    assetOrderId: orderSeeds.length - i,
    assetOrderNumber: orderType.slice(0, 3).toUpperCase() + createTime.replace(/\D/g, ''),
    assetOrderName: isInventory ? '总部季度抽盘' : undefined,
    orderType,
    status: state ? 1 : 0,
    source: isInventory ? '全部盘点' : '平行调拨',
    applyTime: createTime.slice(0, 10),
    createTime,
    companyId: 1,
    fromStoreId: stores[0].storeId,
    fromStoreName: stores[0].storeName,
    fromUserName: i % 2 ? '李强' : '阿依古丽·买买提',
    toStoreId: stores[1].storeId,
    toStoreName: stores[1].storeName,
    toUserName: '赵敏',
    [list]: stock.slice(i % 20, (i % 20) + 3).map(({ record }) => ({ ...record, ...counts })),
  }
  return { record, state }
}

export const assetsOf = kept((world: World): Assets => {
  const stock = Object.entries({ 101: 34, 102: 23 }).flatMap(([storeId, count]) =>
    Array.from({ length: count }, (_, place) => seedAsset(world, Number(storeId), place)),
  )
  return { stock, orders: orderSeeds.map((seed, i) => seedOrder(world, stock, seed, i)) }
})

/**
 * The id may be text, since '102' is turned into a number; an unknown one gives undefined.
 */
export const storeNameOf = ({ stores }: World, id: unknown) =>
  stores.find(({ storeId }) => storeId === Number(id))?.storeName

export const assetCodes = (world: World) =>
  assetsOf(world).stock.map(
    ({ record, storeId }): Code => ({
      title: record.assetName,
      text: record.sysNumber,
      form: 'bars',
      note: `${storeNameOf(world, storeId)}${record.bindToThing ? '' : ', not bound'}`,
    }),
  )
