import { get, type Id, path, post } from '../request'

export interface Firmware {
  firmwareId: Id
  destVersion: string
  versionTime: string
  firmwareDesc: string
}

export interface FirmwareChange {
  deviceOtaLogId: Id
  createDateTime: string
  currentVersion: string
  destVersion: string
  /** 1 was started by hand. */
  label: number
}

export interface FirmwareUpgrade {
  iotId: string
  currentVersion: string
  destVersion: string
  firmwareId: Id
  label: 1
}

/** `destVersion` is set when a newer firmware exists. */
export const getOTAReminders = (iotId: string) =>
  get<{ currentVersion: string; destVersion?: string | null }>(path`/app/device/ota/check/${iotId}`)
export const getDeviceOTAList = (
  productKey: string,
  current: number,
  size: number,
  cloudPlatformType: Id = '',
) =>
  get<{ list: Firmware[]; totalCount: number }>(
    path`/app/device/ota/list/${productKey}/${current}/${size}?cloudPlatForm=${cloudPlatformType}`,
  )
export const getDeviceOTALogs = (iotId: string, current: number, pageSize: number) =>
  get<{ records: FirmwareChange[]; current: number; size: number; total: number }>(
    path`/app/device/ota/log/${iotId}/${current}/${pageSize}`,
  )
/** Answers the id of the upgrade job. */
export const upgradeDevice = (body: FirmwareUpgrade) => post<Id>(path`/app/device/ota/upgrade`, body)
/** `taskStatus` is 'SUCCEEDED' when the device runs the new version. */
export const getDeviceOTASTatus = (jobId: Id, cloudPlatformType: Id = '') =>
  get<{ taskStatus: string }>(path`/app/device/ota/job-status/${jobId}?cloudPlatForm=${cloudPlatformType}`)
