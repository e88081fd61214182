import type { DeviceRecord } from './devices'
import { get, type Id, path, post, put, query } from './request'

export type TimeType = 'hour' | 'day' | 'month'

// All energy is in kWh.

/** Energy by period: hours, dates or months. */
export type EnergySeries = Record<string, number>

export interface EnergyTypeShare {
  /** -1 is the whole store. */
  id: number
  typeName: string
  nowEle: number
  /** Change against the day before. */
  yesterDayEle: number
  /** Change against the month before. */
  lastMonthEle: number
}

export interface DeviceEnergyShare {
  iotId: string
  name: string
  value: number
}

export interface DeviceEnergyForecast {
  deviceName: string
  todayEle: number
  todayForecast: number
  /** Yesterday up to this time of day. */
  yesterdayMeantime: number
  yesterdayEle: number
}

export interface StoreEnergyForecast {
  /** The daily target. */
  forecast: number
  /** Expected for today. */
  yesterDaycost: number
  monthCost: number
}

export interface PrepaidBalance {
  /** Energy left. */
  re?: number
  /** Latest recharge. */
  date?: string
  /** Expected to run out. */
  rd?: string
}

export interface RechargeRecord {
  createTime?: string
  virtualElectricity: number
  /** Balance after the recharge. */
  eleSurplus: number
  warningElectricity: number
}

interface NewRecharge {
  storeId: Id
  storeName: string
  eleSurplus: number
  virtualElectricity: string
}

/** Whether the device counts in the store's energy analysis. */
export const getDeviceCheckAddEleTag = (storeId: Id, iotId: string) =>
  get<boolean>(path`/app/device/checkAddEleTag?storeId=${storeId}&iotId=${iotId}`)

export const updateAddDeviceEle = (storeId: Id, iotId: string, tag: boolean) =>
  put(path`/app/device/updateAddDeviceEle?storeId=${storeId}&iotId=${iotId}&tag=${tag}`)

// `time` is the day, month or year that the series covers: 2025-06-05, 2025-06 or 2025.
export const getElectricityCharts = (body: { storeId: Id; time: string; timeType: TimeType }) =>
  query<EnergySeries>(path`/app/electricity/queryVirtualElectricityMeter`, body)
export const countEleByType = (storeId: Id, time: string, timeType: TimeType, typeId: Id) =>
  get<EnergySeries>(
    path`/app/electricity/countEleByType?storeId=${storeId}&time=${time}&timeType=${timeType}&typeId=${typeId}`,
  )
/** Largest first. `time` is one step finer than for the series: 2025-06-05 14, 2025-06-05 or 2025-06. */
export const yongDianQuXiang = (storeId: Id, time: string, timeType: TimeType, typeId: Id) =>
  get<DeviceEnergyShare[]>(
    path`/app/electricity/getDevicesPersent?storeId=${storeId}&time=${time}&timeType=${timeType}&typeId=${typeId}`,
  )
export const getEleByModePersent = (storeId: Id, time: string) =>
  get<EnergyTypeShare[]>(path`/app/electricity/countEleByModePersentV2/${storeId}/${time}`)
export const getForecastEle = (storeId: Id, classId: Id) =>
  get<DeviceEnergyForecast[]>(path`/app/electricity/getForecastEle/${storeId}/${classId}`)
export const getStoreEleForecast = (storeId: Id) =>
  get<StoreEnergyForecast>(path`/web/ElePower/getStoreEleForecastApp/${storeId}`)
/** Sets the daily target. */
export const postForecast = (storeId: Id, value: number | string) =>
  post(path`/web/ElePower/ForecastEnergyConsumption?storeId=${storeId}&value=${value}`)
export const getEleSurplus = (storeId: Id) =>
  get<PrepaidBalance>(path`/app/vr/geteleSurplus?storeId=${storeId}`)
export const getEleVRList = (storeId: Id) => get<RechargeRecord[]>(path`/app/vr/list?storeId=${storeId}`)
export const postEleRecharge = (body: NewRecharge) => post(path`/app/vr/save`, body)
/** The devices counted into the store's total. */
export const postVirtualDevice = (storeId: Id) =>
  query<DeviceRecord[]>(path`/app/electricity/findVirtualDevice/${storeId}`)
export const postSaveVirtualDevice = (body: { devices: string[]; storeId: Id }) =>
  post(path`/app/electricity/saveVirtualDevice`, body)
