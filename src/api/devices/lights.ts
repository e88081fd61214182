import type { Position } from '@/platform/phone/position'
import type { Loose } from '../loose'
import { get, type Id, path, post, put } from '../request'

export interface ReferenceCity {
  adminArea: string
  parentCity: string
  cityId: string
  location: string
}

/** On before sunset, off after sunrise. */
export interface SignboardSmartMode extends ReferenceCity {
  sunsetAdvanceMinutes: Id | null
  sunriseDelayMinutes: Id | null
  /** 1 follows the weather too. */
  rainSunAutoLight: number | null
  /** Today's times, from the service. */
  sunriseFormatDate?: string
  sunsetFormatDate?: string
}

export interface SignboardStrategyModule {
  /** 1 at fixed times, else by the sun. */
  modelType: number
  orderNumber?: number
  executeMonth: Id[]
  /** English day names. */
  executeWeek: string[]
  /** HH:mm */
  turnOnTime: string | null
  turnOffTime: string | null
  signboardSmartModeDto?: SignboardSmartMode | null
  timePeriods?: null
  /** The editor's texts, which travel along. */
  executeMonthStr?: string
  executeWeekStr?: string
  cityName?: string
}

export interface SignboardStrategy {
  commonStrategyId?: Id
  strategyName?: string
  /** 2 has modules of both types, older ones are of one `signboardControlWay`. */
  strategyVersion: number
  active: 0 | 1
  /** The new state when modules are saved; `active` then stays as it was read. */
  activeValue?: 0 | 1
  /** 1 is locked. */
  lockStatus: number
  /** 0 comes from the company, 1 is the device's own. */
  strategyBelongLevel: number
  strategyType?: number
  signboardControlWay?: 'SIGNBOARD_SPECIFY' | 'SIGNBOARD_SUNRISE_SUNSET' | null
  signboardSmartModeDto?: SignboardSmartMode | null
  scheduledTaskReqVos?: SignboardStrategyModule[] | null
  iotId?: string
  /** Relay channel, from 1. */
  channel?: string
  companyId?: Id
}

export interface StrategyTarget {
  deviceName?: string | null
  iotId: string
  /** Of the device, or of its channel. */
  nickName?: string | null
  pkName?: string | null
  storeName: string
  channel?: string
}

export interface SunStrategy extends Omit<StrategyTarget, 'deviceName'> {
  active: 0 | 1
  cityId?: string
  commonStrategyId?: Id
  companyId: Id
  sunriseDelayMinutes: Id | null
  sunsetAdvanceMinutes: Id | null
}

export const getNewDeviceStrategyList = (companyId: Id, strategyTemplateTypeEnum: 'SIGN_BOARD') =>
  get<SignboardStrategy[]>(
    path`/app/common-strategy/get-all?companyId=${companyId}&strategyTemplateTypeEnum=${strategyTemplateTypeEnum}`,
  )
export const getDeviceStrategyModelInfo = (iotId: string, channel?: Id) =>
  get<SignboardStrategy>(path`/app/common-strategy/get-device-rel-model?iotId=${iotId}&channel=${channel}`)
export const postAddDeviceStrategy = (body: Loose<SignboardStrategy>) =>
  post(path`/app/common-strategy/device`, body)
export const putUpdateDeviceStrategy = (body: Loose<SignboardStrategy>) =>
  put(path`/app/common-strategy/device`, body)
export const postAddDeviceLightStrategy = (body: SunStrategy) =>
  post(path`/app/common-strategy/set-turn-on-turn-off-by-sun`, body)
/** Answers whether the company's strategy was applied. */
export const postPushNewStrategyBindDevice = (commonStrategyId: Id, body: [StrategyTarget]) =>
  post<boolean>(path`/app/common-strategy/push-config/${commonStrategyId}`, body)
export const getCityByLatAndLon = ({ longitude, latitude }: Position) =>
  get<ReferenceCity>(path`/app/map/get-city-by-lat-lon?lat=${latitude}&lon=${longitude}`)
