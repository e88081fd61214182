import { get, path, put } from '../request'
import type { DeviceRecord, PropertyItem } from './index'

/** The item "WIFI" begins with the network's name, up to a ":". */
export const getWiFiDeviceInfo = (iotId: string) =>
  get<{ propertyStatusInfo?: PropertyItem[] | null }>(path`/app/device/getWifi?iotId=${iotId}`)

/** The service may tell a missing number as the text "null". */
export const simNumberOf = ({ nbPhone }: Pick<DeviceRecord, 'nbPhone'>) =>
  (nbPhone !== 'null' && nbPhone) || ''

export const updateSIM = (
  simCard: string,
  iotId: string,
  beginTime: string,
  endTime: string,
  flow: string | number,
) =>
  put(
    path`/app/device/updateNbFlow?simCard=${simCard}&iotId=${iotId}&bTime=${beginTime}&eTime=${endTime}&flow=${flow}`,
  )
