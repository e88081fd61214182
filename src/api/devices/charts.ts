import type { TimeType } from '../energy'
import { get, type Id, path, query } from '../request'

/** `time` is YYYY-MM-DD HH:mm:ss. */
export interface HistoryPoint {
  time: string
  value: number
}

/** `time` is in milliseconds; refrigeration values have a `date` as YYYY-MM-DD HH:mm:ss instead. */
export interface ClimatePoint {
  time?: number
  date?: string
  value: number
}

/** From the hours, days (YYYY-MM-DD), weeks or months of a period to their totals. */
export type Totals = Record<string, number>

export interface TotalsQuery {
  iotId: string
  storeId: Id
  /** A day by 'hour', a month by 'day', a year by 'week' or 'month'. */
  time: string
  timeType: TimeType | 'week'
}

/** From milliseconds to power. */
export const getDevicePowerTrendchart = (beginTime: string, endTime: string, iotId: string, storeId: Id) =>
  get<Record<string, number>>(path`/app/power/getpower-v1/${iotId}/${storeId}/${beginTime}/${endTime}`)
export const getSmartSwitchWaysChart = (beginTime: string, endTime: string, iotId: string, type: string) =>
  get<HistoryPoint[]>(path`/app/power/getHgsData/${beginTime}/${endTime}?iotId=${iotId}&type=${type}`)
/** One series for each of `types`. */
export const getThreephasecurrentChart = (
  beginTime: string,
  endTime: string,
  iotId: string,
  types: string[],
) =>
  get<Record<string, HistoryPoint[]>>(
    path`/app/power/get-multi-hgs-data/${beginTime}/${endTime}?iotId=${iotId}&types=${types.join()}`,
  )
/** `deviceKey` is the `iotId`, followed directly by the channel if there is one. */
export const getTempandHumTrendchart = (
  deviceKey: string,
  beginTime: string,
  endTime: string,
  identifier: string,
) => get<ClimatePoint[]>(path`/web/ElePower/weatherChart/${deviceKey}/${beginTime}/${endTime}/${identifier}`)

export const getDeviceEnergyTrendchart = (body: TotalsQuery) =>
  query<Totals>(path`/app/electricity/queryDeviceElectricity`, body)
export const getEleToDay = (iotId: string, storeId: Id) =>
  get<{ eleValue?: Id | null }>(path`/app/electricity/getEleToDay/${iotId}/${storeId}`)
export const getEleToMonth = (iotId: string, storeId: Id) =>
  get<{ value?: Id | null }>(path`/app/electricity/getEleToMonth/${iotId}/${storeId}`)

export const getOffLineGraph = (beginTime: string, endTime: string, iotId: string, storeId: Id) =>
  get<{ timeStamp: Id; status: number }[]>(
    path`/app/offline/getOfflineGraph?bTime=${beginTime}&eTime=${endTime}&iotId=${iotId}&storeId=${storeId}`,
  )
export const getOffLineHistogram = (iotId: string, storeId: Id, time: string, timeType: TimeType) =>
  get<Totals>(
    path`/app/offline/getOffineHistogram?iotId=${iotId}&storeId=${storeId}&time=${time}&timeType=${timeType}`,
  )

/** People who passed today. */
export const getFlowDetail = (iotId: string, storeId: Id) =>
  get<number>(path`/app/audio/getKCJRedTrigger?iotId=${iotId}&storeId=${storeId}`)
export const getFlowEcharts = (body: TotalsQuery) => query<Totals>(path`/app/audio/getRedTrigger`, body)
/** Door openings. */
export const getRedTirigger = (body: TotalsQuery) => query<Totals>(path`/app/eg/getRedTrigger`, body)

export const getMeterFlowRate = (iotId: string, storeId: Id, time: string, type: 'day' | 'month') =>
  get<Totals>(path`/app/wm/getData?iotId=${iotId}&storeId=${storeId}&time=${time}&type=${type}`)
/** The path does end in the text {index}; the channel travels in the query. */
export const getWaterMist = (
  index: Id,
  iotId: string,
  storeId: Id,
  time: string,
  timeType: 'day' | 'month',
) =>
  get<Totals>(
    path`/app/count/countWater/%7Bindex%7D?index=${index}&iotId=${iotId}&storeId=${storeId}&time=${time}&timeType=${timeType}`,
  )
