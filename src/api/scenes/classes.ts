/*
 * Makes the requests for the two kinds of class within a store: scene classes under
 * `/app/smartmode` and batch timing classes under `/app/job`. Either kind can be listed, added,
 * renamed, deleted, reordered and switched as a whole. No state is kept here: each call fills a
 * `path` template and hands it to a request helper. The two reorder calls pass through `withOrder`
 * on the way.
 */
import { del, get, type Id, path, post, put } from '../request'

export interface SceneClassRecord {
  /** 0 is the service's fixed class. */
  id: Id
  typeName: string
  isOpen: 'true' | 'false'
  /** How many scenes it has. */
  num: number
}

export interface BatchTimingClassRecord {
  id: Id
  name: string
  /** 1 when switched on. */
  flag: number
}

/** Adds the classes in their new order: the service reads the key `ids` once for each. */
const withOrder = ({ url, name }: ReturnType<typeof path>, order: Id[]) => ({
  url: url.replace('?', `?${new URLSearchParams(order.map(id => ['ids', String(id)]))}&`),
  name,
})

export const getSmartMoveClassificationList = (storeId: Id) =>
  get<SceneClassRecord[]>(path`/app/smartmode/queryType-v2?storeId=${storeId}`)
export const postAddSmartMoveClassification = (name: string, storeId: Id) =>
  post(path`/app/smartmode/insertType?name=${name}&storeId=${storeId}`)
export const postUpdateSmartMoveClassification = (id: Id, name: string) =>
  post(path`/app/smartmode/updateTypeName?id=${id}&name=${name}`)
export const postDeleteSmartMoveClassification = (id: Id, storeId: Id) =>
  post(path`/app/smartmode/deleteType?id=${id}&storeId=${storeId}`)
/**
 * With the order [3, 1] and store 9 the query becomes `?ids=3&ids=1&storeId=9`, so the sequence
 * alone carries the positions. `withOrder` inserts at the first `?`: the path needs a query
 * already, or the ids would be dropped without an error.
 */
export const postUpdateSmartMoveClassificationSort = (order: Id[], storeId: Id) =>
  post(withOrder(path`/app/smartmode/updateSort?storeId=${storeId}`, order))
/** Switches all scenes of the class. */
export const postChangeSmartMoveSortStatus = (smartModeSwitch: boolean, classId: Id) =>
  post(
    path`/app/smartmode/setSmartmodeTypeSwitchForTypeId?smartModeSwitch=${smartModeSwitch}&classId=${classId}`,
  )

export const getSmartMoveTimingSortList = (storeId: Id) =>
  get<BatchTimingClassRecord[]>(path`/app/job/queryBatchJobClass?storeId=${storeId}`)
export const postAddSmartMoveTimingSort = (body: { name: string; storeId: Id }) =>
  post(path`/app/job/createBatchJobClass`, body)
export const putUpdateSmartMoveTimingSort = (id: Id, name: string) =>
  put(path`/app/job/updateBatchJobClassname?id=${id}&name=${name}`)
/**
 * Takes the store first, whereas `postDeleteSmartMoveClassification` takes it second. Both are
 * `Id`, so swapped arguments would still compile.
 */
export const deleteSmartMoveTimingSort = (storeId: Id, id: Id) =>
  del(path`/app/job/deleteBatchClass?storeId=${storeId}&id=${id}`)
export const postUpdateSmartMoveTimingSort = (order: Id[], storeId: Id) =>
  post(withOrder(path`/app/job/sortBatchClass?storeId=${storeId}`, order))
/** Switches all batch timings of the class. */
export const postChangeSmartMoveTimingSortState = (tag: boolean, classId: Id) =>
  post(path`/app/job/openOrcloseBatchJobClass?classId=${classId}&tag=${tag}`)
