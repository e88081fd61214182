import { get, type Id, path } from '../request'
import type { DeviceRecord } from './index'

export const getGatewaySonDeviceList = (storeId: Id, iotId: string, type?: 'zigbee') =>
  get<DeviceRecord[]>(path`/app/device/queryGatewaySonDevice/${storeId}/${iotId}?type=${type}`)
