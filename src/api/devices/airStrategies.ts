import type { Loose } from '../loose'
import { get, type Id, path, put } from '../request'
import type { AirMode, AirWindDirection, AirWindSpeed } from './air'

// Times are HH:mm, unset texts are empty.

export interface AirStrategySetting {
  powerSwitch: '1' | '0' | ''
  mode: AirMode | ''
  /** Whole degrees, 16 to 30. */
  targetTemp: string
  windSpeed: AirWindSpeed | ''
  windDirection: AirWindDirection | ''
}

/** What to do while the ambient temperature lies in one band, during one window of time. */
export interface AirStrategyBand extends AirStrategySetting {
  /** Version 1: the strategy's id and the band's own, 0 when new. */
  acStrategyId?: number
  acStrategyModeId?: number
  /** Version 2: the block's id and the band's own, 0 when new. */
  acStrategyExecuteTimeId?: number
  acStrategySmartModeId?: number
  /** The window, from 1; its three bands share the times. */
  groupNumber: number
  /** 1 above, 2 between, 3 below; some strategies count from 0. */
  orderNumber: number
  executeStartTime: string
  executeEndTime: string
  greaterThenTemp: string
  lowerThenTemp: string
}

export interface AirStrategyTask extends AirStrategySetting {
  executeTime: string
}

export interface AirStrategyDays {
  /** Months '1' to '12' joined by ','. */
  executeMonth: string
  /** English day names joined by ','. */
  executeWeek: string
}

export interface AirStrategyBlock extends AirStrategyDays {
  /** 2 has bands, 1 has tasks. */
  modelType: number
  acStrategySmartModes?: AirStrategyBand[] | null
  acStrategyScheduledTasks?: AirStrategyTask[] | null
}

export interface AirConditionerStrategy extends AirStrategyDays {
  /** 0 when the slot has no strategy yet. */
  acStrategyId: number
  strategyName: string
  /** 2 keeps its rules in `acStrategyExecuteTimes`, 1 or '' in all the other fields. */
  strategyVersion: number | ''
  active: 0 | 1
  /** 1 waits until someone has switched the air conditioner on. */
  enableAfterOpen: 0 | 1
  /** 1 is locked. */
  lockStatus: number
  turnOnTime: string
  firstTurnOffTime: string
  secondTurnOffTime: string
  acStrategyModes?: AirStrategyBand[] | null
  acStrategyExecuteTimes?: AirStrategyBlock[] | null
}

export const getAirStrategyAllModel = (companyId: Id) =>
  get<Pick<AirConditionerStrategy, 'acStrategyId' | 'strategyName'>[]>(
    path`/app/acStrategy/get-all?companyId=${companyId}`,
  )
export const getAirStrategyInfo = (iotId: string, airIndex: Id) =>
  get<AirConditionerStrategy>(path`/app/acStrategy/get/${iotId}/${airIndex}`)
export const putUpdateAirDeviceStrategyInfo = (
  iotId: string,
  airIndex: Id,
  body: Loose<AirConditionerStrategy>,
) => put(path`/app/acStrategy/update-device-strategy/${iotId}/${airIndex}`, body)
export const putChangeAirDeviceStrategyInfo = (iotId: string, airIndex: Id, acStrategyId: Id) =>
  put(path`/app/acStrategy/change-device-strategy/${iotId}/${airIndex}/${acStrategyId}`)
