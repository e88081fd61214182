import { get, type Id, path, post, put } from '../request'
import type { DevicePropertyEntity } from './index'

export interface DeviceCommonNames {
  deviceCommonUseCategoryName: string
  deviceCommonUseNames: string[]
}

export interface OnlyNameType {
  one: { name: string }
  two: { id: Id; name: string; onUrl: string; offUrl: string }[]
}

export interface OnlyName {
  id: Id
  name: string
  flag: boolean
}

/** "Y" also moves the device to the class that its new name matches. */
export const updateDeviceNickName = (iotId: string, nickName: string, autoChangeClassification?: 'Y' | 'N') =>
  put(
    path`/app/device/updateDeviceNickName?iotId=${iotId}&nickName=${nickName}&autoChangeClassification=${autoChangeClassification}`,
  )

/** Binds the device to the store. Answers the class that matched the name, if any did. */
export const postMatchDeviceNickNameClass = (body: {
  companyId: Id
  iotId: string
  nickName: string
  storeId: Id
}) => post<string>(path`/app/device-auto-classification/set-match-classification`, body)

export const updateDeviceDes = (iotId: string, des: string) =>
  put(path`/app/device/updateDeviceDes?iotId=${iotId}&des=${des}`)

/** Saves the names of all the device's channels. */
export const postUpdateDeviceDesc = (body: Required<DevicePropertyEntity>[]) =>
  post(path`/app/device/updatedevciedesc`, body)

export const getDeviceCommonNameList = (companyId: Id) =>
  get<DeviceCommonNames[]>(path`/app/device-common-use-name/get-all/${companyId}`)

export const getDeviceRecentNameList = (companyId: Id, productKey: string) =>
  get<string[]>(path`/app/product/recent-names?companyId=${companyId}&productKey=${productKey}`)

export const getDeviceNewestNameList = (companyId: Id, productKey: string) =>
  get<string[]>(path`/app/product/newest-names?companyId=${companyId}&productKey=${productKey}`)

export const getDeviceRecentSubNameList = (companyId: Id, productKey: string) =>
  get<string[]>(path`/app/product/recent-property-names?companyId=${companyId}&productKey=${productKey}`)

export const getDeviceNewestSubNameList = (companyId: Id, productKey: string) =>
  get<string[]>(path`/app/product/newest-property-names?companyId=${companyId}&productKey=${productKey}`)

export const getDeviceOnlyNameList = () => get<OnlyNameType[]>(path`/app/device/getOnlyNameTypeList`)

export const getDeviceOnlyName = (classId: Id, storeId: Id) =>
  get<OnlyName[]>(path`/app/device/getOnlyNameList?id=${classId}&storeId=${storeId}`)

export const updateDeviceOnlyName = (iotId: string, onlyNameId: Id, storeId: Id) =>
  post(path`/app/device/bindDeviceOnlyName?iotId=${iotId}&onlyNameId=${onlyNameId}&storeId=${storeId}`)
