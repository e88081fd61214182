import type { LogRecord } from '../logs'
import { get, type Id, path } from '../request'

// Thermostats. Logs are read from the last `logId` on; an empty page is the end.

export interface FaultLogRecord {
  id: Id
  update: string
  desc: string
}

/** Warnings of the storage room and the evaporator. */
export const getThermostatWarning = (iotId: string, storeId: Id) =>
  get<{ ware?: string; evaporator?: string }>(
    path`/app/temp/temperaturecontroller/info?iotId=${iotId}&storeId=${storeId}`,
  )
/** Faults of the temperature in the cabinet (`kw`), the defrost probe (`zt`) and the cabinet probe (`kt`). */
export const getThermostatGX02Error = (iotId: string) =>
  get<{ kw?: string; zt?: string; kt?: string }>(path`/app/temp/queryGx02Errlog/${iotId}`)
/** The first page has the `logId` null. */
export const getDoubleTempControlLog = (logId: Id | null, iotId: string, storeId: Id) =>
  get<FaultLogRecord[]>(
    path`/app/temp/getMalfunctionLog?id=${String(logId)}&iotId=${iotId}&storeId=${storeId}`,
  )
/** The first page has the `logId` 0. */
export const getThermostatDeviceLog = (iotId: string, time: string, thermostatType: string, logId: Id) =>
  get<LogRecord[]>(path`/app/log/gethardware/${iotId}/${time}/${thermostatType}/${logId}`)
/** The first page has the `logId` null. */
export const getThermostatGX02DeviceLog = (
  logId: Id | null,
  storeId: Id,
  type: 'kw' | 'kt' | 'zt',
  iotId: string,
) =>
  get<LogRecord[]>(
    path`/app/temp/getMalfunctionGX02Log?id=${String(logId)}&storeId=${storeId}&type=${type}&iotId=${iotId}`,
  )

/** The entries of a day after the entry `logId`, 0 at first. */
export const faultLogTwoApi = (iotId: string, time: string, logId: Id, storeId: Id) =>
  get<LogRecord[]>(path`/app/power/getHgsDataLog/${iotId}/${time}/${logId}?storeId=${storeId}`)
