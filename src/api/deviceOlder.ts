import { type ConnectTypeRecord, type DeviceRecord, postControlDevice } from './device'
import { get, type Id, path, post, Request } from './request'
import type { LogRecord } from './user'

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

interface PictureCallback {
  callbackHost: string
  callbackBodyType: 'application/json'
  callbackBody: string
}

export const modeEditZh = postControlDevice

export const getProductConnectType = (productKey: string) =>
  get<ConnectTypeRecord | null>(path`/app/product/connect-type/${productKey}`)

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

export const getGatewaySubDevice = (storeId: Id, iotId: string, type?: 'zigbee' | null) =>
  get<DeviceRecord[]>(path`/app/device/queryGatewaySonDevice/${storeId}/${iotId}?type=${type ?? undefined}`)

/** Makes the service ask the gateway for its devices again. */
export const updateSubset = (iotId: string) => post(path`/app/device/checkGatewaySonDevice?iotId=${iotId}`)

/** The entries of a day after the entry `logId`, 0 at first. */
export const faultLogTwoApi = (iotId: string, time: string, logId: Id, storeId: Id) =>
  get<LogRecord[]>(path`/app/power/getHgsDataLog/${iotId}/${time}/${logId}?storeId=${storeId}`)

/** Reports a finished upload: a picture as an object, audio as a form-encoded text. `Status` "OK" is success. */
export const callbackOss = (body: PictureCallback | string) =>
  Request<{ Status: string }>({ path: path`/app/oss/callback`, data: body })
