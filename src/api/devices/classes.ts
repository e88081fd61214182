import { listOf } from '../loose'
import { dataOf, del, get, type Id, path, post } from '../request'

export interface DeviceClass {
  /** -1 stands for all classes, 0 for the devices without class. */
  id: Id
  classificationName: string
}

export const allClasses: DeviceClass = { id: -1, classificationName: '全部分类' }
export const noClass: DeviceClass = { id: 0, classificationName: '未分类' }

export const getDeviceClassList = (storeId: Id) =>
  get<{ classLists?: DeviceClass[] | null }>(path`/app/classification/getClassification/${storeId}`)

/** The store's own classes, inside a reading. */
export const readClasses = async (storeId: Id) =>
  listOf(dataOf(await getDeviceClassList(storeId))?.classLists, 'classificationName')

export const postAddNewSort = (body: { classificationName: string; storeId: Id }) =>
  post(path`/app/classification/insertClassification`, body)

export const postUpdateSort = (classId: Id, newName: string) =>
  post(path`/app/classification/updateClassification/${classId}?newName=${newName}`)

export const deleteSort = (classId: Id, storeId: Id) =>
  del(path`/app/classification/deleteClassification/${classId}/${storeId}`)

/** `list` holds the class ids in their new order. */
export const postUpdateDeviceSort = (storeId: Id, body: { list: Id[] }) =>
  post(path`/app/classification/updateDeviceSort/${storeId}`, body)

/** The body is each device's `iotId`, in the new order. */
export const postSortDeviceList = (storeId: Id, classId: Id, body: string[]) =>
  post(path`/app/device/sortDeviceList/${storeId}/${classId}`, body)

export const updateDeviceClass = (storeId: Id, classId: Id, iotId: string) =>
  post(path`/app/device/bindDevice?storeId=${storeId}&classId=${classId}&iotId=${iotId}`)
