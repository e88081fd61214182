import type { Loose, With } from '../loose'
import { get, type Id, path, post, query } from '../request'
import type { DeviceRecord } from './index'

export type ConnectType =
  | 'aliDirectConnection'
  | 'aliNBDirectConnection'
  | 'corvaneOtherDirectConnection'
  | 'qzZigbeeSon'
  | 'aliLoRaSon'
  | 'ezvizDirectConnection'
  | 'hxDirectConnection'

/** How the devices of a product are paired. */
export interface ConnectTypeRecord {
  productKey: string
  type: ConnectType
}

export interface ProductConnectRecord extends ConnectTypeRecord {
  pkName: string
  onlineDetailsUrl: string
}

/** A product as the catalogue gives it. */
export type Product = With<Loose<ProductConnectRecord>, 'productKey'>

export interface ProductGroup {
  id: Id
  name: string
  productkeyNameEntities: ProductConnectRecord[]
}

/** A device as the pairing calls name it. */
export interface DeviceIdentity {
  IotId: string
  ProductKey: string
  DeviceName: string
  ProductName: string
}

export interface DeviceBindState {
  /** "bind" when a store holds the device: the one named here. */
  isBind: string
  /** Whether that is the store asked for. */
  isSelf: boolean
  companyId: Id
  companyName: string
  storeId: Id
  storeName: string
  /** "ONLINE" once the device is connected. */
  status: string
}

export const getDevicePKByDeviceName = (deviceName: string) =>
  get<{ productKey: string; productName: string }>(
    path`/app/device/device-product-info?deviceName=${deviceName}`,
  )

export const unbindDevice = (iotId: string) => post(path`/app/device/unBindDevice?iotId=${iotId}`)

/** Moves the device to the store and class given. */
export const updateDeviceStore = (body: { classificationId: Id; iotId: string; storeId: Id }) =>
  post(path`/app/device/replace-device-store`, body)

/** The catalogue is the `list` of the first entry. */
export const getAddDeviceClassList = () =>
  get<{ list: ProductGroup[] }[]>(path`/app/product/getProductImgList`)

/** The first entry holds the commonly used products. */
export const getCommonUseClassDevice = () => get<ProductGroup[]>(path`/app/product/getCommonTypeList`)

export const getProductConnectType = (productKey: string) =>
  get<ConnectTypeRecord>(path`/app/product/connect-type/${productKey}`)

export const postMatchNetGetDeviceInfo = (productKey: string, deviceName: string, storeId: Id) =>
  post<DeviceIdentity>(
    path`/app/device/getDeviceInfo?productKey=${productKey}&deviceName=${deviceName}&storeId=${storeId}`,
  )

export const getMatchNetGetDeviceInfo = (iotId: string, newStoreId: Id, pk?: string) =>
  get<DeviceBindState>(
    path`/app/device/deviceStatus?iotId=${iotId}&newStoreId=${newStoreId}&pk=${pk || undefined}`,
  )

export const postGetVirtualDeviceInfo = (productKey: string) =>
  post<DeviceIdentity>(path`/app/device/get-virtual-device?productKey=${productKey}`)

/** `pk` is one product key, or several joined by ",". */
export const getZigbeeGatewayListByStore = (storeId: Id, pk: string) =>
  get<DeviceRecord[]>(path`/app/zigbee/gateway/${storeId}?pk=${pk}`)

/** Lets new devices join the gateway. `sonDevicePk` may be empty. */
export const postOpenZigbeeGatewayAddSon = (iotId: string, sonDevicePk: string) =>
  post(path`/app/zigbee/openGatewayaddSon?iotId=${iotId}&sonDevicePk=${sonDevicePk}`)

/** Makes the service read the gateway's devices again, and nothing else. */
export const updateSubset = (iotId: string) => query(path`/app/device/checkGatewaySonDevice?iotId=${iotId}`)
