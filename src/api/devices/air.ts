import type { Loose } from '../loose'
import { del, get, type Id, path, post, put } from '../request'

/** Cool, heat, fan, dry. */
export type AirMode = 'C' | 'H' | 'W' | 'D'

/** Automatic, low, middle, high. */
export type AirWindSpeed = 'A' | 'L' | 'M' | 'H'

/** Swing, up, middle, down. */
export type AirWindDirection = 'A' | 'U' | 'M' | 'D'

export interface AirState {
  mode: AirMode
  power: '1' | '0'
  /** Whole degrees, 16 to 30. */
  temp: string
  windSpeed: AirWindSpeed
  windDirection?: AirWindDirection
}

/** One air conditioner of a controller. */
export interface AirConditionerSlot extends AirState {
  id: Id
  /** Slot number, from 1. */
  airIndex: Id
  airDesc: string
  /** Brand and code, joined by '-'. */
  airBrandType: string
  /** The matched code; commands carry it as `code`. */
  row: Id
  /** Where there is one, it holds over `row`. */
  code?: Id
  /** The controller's `iotId`. */
  pid: string
  hsdCode?: string
  storeId: Id
}

export interface AirConditionerCommand extends AirState {
  code: Id
  /** Slot number; the code's `airBrandId` while matching a Zigbee code. */
  index: Id
  iotId: string
}

export type NewSlot = Omit<AirConditionerSlot, 'id' | 'windDirection' | 'hsdCode'>

/** The device bound to a slot; without `relIotId` there is none. */
export interface AirConditionerBinding {
  relIotId?: string
  /** Probe 1 to 5 of a multi-channel thermometer. */
  relChannel?: Id
  relClassificationId?: Id
  relProductKey?: string
}

/** Hundredths, but plain values from a multi-channel thermometer. */
export interface ThermometerBinding extends AirConditionerBinding {
  temp?: Id
  humidity?: Id
}

export interface MeterBinding extends AirConditionerBinding {
  todayEle?: Id
  thisMonthEle?: Id
  currentPower?: Id
  todayWorkHour?: Id
  yesterdayWorkHour?: Id
  thisMonthWorkHour?: Id
}

export interface NewBinding {
  iotId: string
  relIotId: string
  channel: Id
  relChannel?: number
}

export const getAirConditionDeviceList = (iotId: string) =>
  get<AirConditionerSlot[]>(path`/app/hxd/getAirList?iotId=${iotId}`)
export const getHXDAirBrandList = () => get<{ name: string; index: Id }[]>(path`/app/hxd/getBrand`)
export const getHXDAirCodeList = (index: Id) => get<Id[]>(path`/app/hxd/getRow/${index}`)
export const getAirBrandList = () => get<{ airName: string; id: Id }[]>(path`/app/zigbee/airBrand`)
export const getAirCodeList = (id: Id) => get<{ code: Id; airBrandId: Id }[]>(path`/app/zigbee/airCode/${id}`)
export const postControllerHXDAir = (body: Loose<AirConditionerCommand>) =>
  post(path`/app/hxd/sendOrderToAir`, body)
export const postControllerAir = (body: Loose<AirConditionerCommand>) =>
  post(path`/app/zigbee/controlAir`, body)
export const postSaveHXDAirInfo = (body: NewSlot) => post(path`/app/hxd/save`, body)
// Unconfirmed: that it takes the same body as the call above.
export const postSaveAirInfo = (body: NewSlot) => post(path`/app/zigbee/save`, body)
export const putUpdateHXDAirDesc = (body: [Loose<AirConditionerSlot>]) =>
  put(path`/app/hxd/updateAirDesc`, body)
export const deleteHXDAirInfo = (id: Id) => del(path`/app/hxd/deleteVirDevice?id=${id}`)

export const getAirModelBindThermometer = (iotId: string, channel: Id) =>
  get<ThermometerBinding>(path`/app/device-rel/get-bind-thermometer?iotId=${iotId}&channel=${channel}`)
export const getAirModelBindElectric = (iotId: string, channel: Id) =>
  get<MeterBinding>(path`/app/device-rel/get-bind-electricity?iotId=${iotId}&channel=${channel}`)
export const postBindAirStrategyTemp = (body: NewBinding) =>
  post(path`/app/device-rel/bind-thermometer`, body)
export const postBindAirStrategyElec = (body: NewBinding) =>
  post(path`/app/device-rel/bind-electricity`, body)
export const deleteAirStrategyTemp = (iotId: string, channel: Id) =>
  del(path`/app/device-rel/unbind-thermometer?iotId=${iotId}&channel=${channel}`)
export const deleteAirStrategyElec = (iotId: string, channel: Id) =>
  del(path`/app/device-rel/unbind-electricity?iotId=${iotId}&channel=${channel}`)
