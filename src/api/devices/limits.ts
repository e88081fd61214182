import { get, type Id, path, post } from '../request'

/** A number or its text; empty or null when unset. */
type Limit = number | string | null

export interface TempWarnThresholds {
  /** For one channel of a multi-channel sensor, followed directly by the channel. */
  iotId: string
  storeId?: Id
  /** Hundredths of a degree, as `tempLow`. */
  tempHigh?: Limit
  tempLow?: Limit
  /** Hundredths of a percent, as `humLow`. */
  humHigh?: Limit
  humLow?: Limit
  /** Milliseconds between reports to superiors. */
  intervals?: number
  /** Whether superiors are told. */
  tag?: boolean
  /** Mobile numbers of the people told, level by level. */
  smsReveivesL1?: string[]
  smsReveivesL2?: string[]
  smsReveivesL3?: string[]
}

export interface ThresholdTemplate {
  strategyName: string
  /** Whole degrees and percent. */
  thermometerStrategyVo: {
    greaterThenTemp: Limit
    lowerThenTemp: Limit
    greaterThenHumidity: Limit
    lowerThenHumidity: Limit
  } | null
}

export const getTempWarnInfo = (iotId: string) =>
  get<TempWarnThresholds>(path`/app/temp/getWarnInfo?iotId=${iotId}`)
export const postUpdateTempWarn = (body: TempWarnThresholds) => post(path`/app/temp/updateth`, body)
export const getTempWarnStrategyModelInfo = (companyId: Id, strategyTemplateTypeEnum: 'THERMOMETER') =>
  get<ThresholdTemplate[]>(
    path`/app/common-strategy/get-all-detail?companyId=${companyId}&strategyTemplateTypeEnum=${strategyTemplateTypeEnum}`,
  )
