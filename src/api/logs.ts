import { get, type Id, path } from './request'

export interface LogRecord {
  id: Id
  date?: string
  /** The time where `date` is empty. */
  update?: string
  desc?: string
  equipmentname?: string
  /** Who or what operated. */
  type: number
  nickname?: string
  phone?: string
  deviceName?: string
  modelName?: string
  modelExecuteReason?: string
  smartModeName?: string
  smartModeDesc?: string
  value?: string
}

export interface SensorEvent {
  id: Id
  date: string
  /** The property that reported. */
  attr: string
  value: string
  equipmentname?: string
}

// `time` is a day, 2025-06-05; `id` the last entry received, 0 at first.
export const getAllLog = (storeId: Id, time: string, id: Id, iotId?: string) =>
  get<LogRecord[]>(path`/app/log/getAllLog/${storeId}/${time}/${id}?iotId=${iotId}`)
export const getNewDeviceLogByDate = (iotId: string, time: string, pk: string, storeId: Id) =>
  get<LogRecord[]>(path`/app/log/v1/get-device-log-for-app/${iotId}/${time}?pk=${pk}&storeId=${storeId}`)
export const getDeviceInductionLog = (
  time: string,
  iotId: string,
  id: Id,
  storeId: Id,
  type: 'WaterLeakEvt' | 'DI',
) => get<SensorEvent[]>(path`/app/log/getLogDown/${iotId}/${type}/${storeId}/${time}/${id}`)
