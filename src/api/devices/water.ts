import { get, type Id, order, path, post } from '../request'

/** Switches are 1 when on. */
export interface PurifierStatus {
  imei: string
  iccid: string
  model: string
  /** 0 is rented. */
  sold?: number
  /** Remaining days. */
  package: number
  /** Purified water in all. */
  liuliang: number
  water_tds: Id
  clear_tds: Id
  /** Remaining life of the filters, in percent. */
  ppLeftPercent?: number
  udfLeftPercent?: number
  roLeftPercent?: number
  tthreeLeftPercent?: number
  is_hot: number
  /** Child lock. */
  is_ts: number
  is_col: number
  is_sleep: number
  /** 0 dispenses at a tap. */
  is_mode: number
  is_uv: number
}

export const linkWaterPurifier = (storeId: Id, classificationId: Id, name: string, code: string) =>
  post(
    path`/app/device/registerPurifier?storeId=${storeId}&classificationId=${classificationId}&name=${name}&code=${code}`,
  )
/** `imei` is the record's `iotId` here, for commands and for filters. Answers a `PurifierStatus` as JSON text. */
export const getPurifierStatus = (imei: string) =>
  get<string>(path`/app/water-purifier/get-status?imei=${imei}`)
export const sendAction = (imei: string, command: string, commandValue: string) =>
  get(path`/app/water-purifier/send-command?imei=${imei}&command=${command}&commandValue=${commandValue}`)
export const activationPurifier = (imei: string, days: number, soldStatus: 'RENT' | 'SOLD') =>
  order(path`/app/water-purifier/active?imei=${imei}&days=${days}&soldStatus=${soldStatus}`)
export const lockPurifier = (imei: string) => order(path`/app/water-purifier/unbind?imei=${imei}`)
export const resetPurifier = (body: { filterType: 'PP' | 'UDF' | 'RO' | 'T33'; imei: string }) =>
  post(path`/app/water-purifier/reset-filter-life`, body)

/** Tonnes. */
export const getWaterMeterInfo = (iotId: string, storeId: Id) =>
  get<{ currentNumber?: Id; todayDose?: Id }>(path`/app/wm/getNowData?iotId=${iotId}&storeId=${storeId}`)
export const postControlWaterMeter = (iotId: string, value: 0 | 1) =>
  post(path`/app/topic/controlMater?iotId=${iotId}&value=${value}`)
/** `time` is the hour. */
export const setWaterMeterReportTime = (body: { iotId: string; day: number; time: number; value: '1' }) =>
  post(path`/app/wm/set-water-meter-upload-period`, body)
