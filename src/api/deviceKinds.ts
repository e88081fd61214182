import type { PropertyValueRemark } from './device'
import { del, get, type Id, path, post, put } from './request'
import type { TimeType } from './store'
import type { LogRecord } from './user'

// Water purifiers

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
  get(path`/app/water-purifier/active?imei=${imei}&days=${days}&soldStatus=${soldStatus}`)
export const lockPurifier = (imei: string) => get(path`/app/water-purifier/unbind?imei=${imei}`)
export const resetPurifier = (body: { filterType: 'PP' | 'UDF' | 'RO' | 'T33'; imei: string }) =>
  post(path`/app/water-purifier/reset-filter-life`, body)

// Air conditioners

/** Cool, heat, fan, dry. */
export type AirMode = 'C' | 'H' | 'W' | 'D'
/** Automatic, low, middle, high. */
export type AirWindSpeed = 'A' | 'L' | 'M' | 'H'
/** Swing, up, middle, down. */
export type AirWindDirection = 'A' | 'U' | 'M' | 'D'

interface AirSetting {
  mode: AirMode
  power: '1' | '0'
  /** Whole degrees, 16 to 30. */
  temp: string
  windSpeed: AirWindSpeed
  windDirection?: AirWindDirection
}

/** One air conditioner of a controller. */
export interface AirConditionerSlot extends AirSetting {
  id: Id
  /** Slot number, from 1. */
  airIndex: Id
  airDesc: string
  /** Brand and code, joined by '-'. */
  airBrandType: string
  /** The matched code; commands carry it as `code`. */
  row: Id
  /** The controller's `iotId`. */
  pid: string
  hsdCode?: string
  storeId: Id
}

export interface AirConditionerCommand extends AirSetting {
  code: Id
  /** Slot number; the code's `airBrandId` while matching a Zigbee code. */
  index: Id
  iotId: string
}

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
export const postControllerHXDAir = (body: AirConditionerCommand) => post(path`/app/hxd/sendOrderToAir`, body)
export const postControllerAir = (body: AirConditionerCommand) => post(path`/app/zigbee/controlAir`, body)
export const postSaveHXDAirInfo = (body: Omit<AirConditionerSlot, 'id' | 'windDirection' | 'hsdCode'>) =>
  post(path`/app/hxd/save`, body)
export const putUpdateHXDAirDesc = (body: [Omit<AirConditionerSlot, 'windDirection'>]) =>
  put(path`/app/hxd/updateAirDesc`, body)
export const deleteHXDAirInfo = (id: Id) => del(path`/app/hxd/deleteVirDevice?id=${id}`)

export const getAirModelBindThermometer = (iotId: string, channel: Id) =>
  get<ThermometerBinding | null>(path`/app/device-rel/get-bind-thermometer?iotId=${iotId}&channel=${channel}`)
export const getAirModelBindElectric = (iotId: string, channel: Id) =>
  get<MeterBinding | null>(path`/app/device-rel/get-bind-electricity?iotId=${iotId}&channel=${channel}`)
export const postBindAirStrategyTemp = (body: NewBinding) =>
  post(path`/app/device-rel/bind-thermometer`, body)
export const postBindAirStrategyElec = (body: NewBinding) =>
  post(path`/app/device-rel/bind-electricity`, body)
export const deleteAirStrategyTemp = (iotId: string, channel: Id) =>
  del(path`/app/device-rel/unbind-thermometer?iotId=${iotId}&channel=${channel}`)
export const deleteAirStrategyElec = (iotId: string, channel: Id) =>
  del(path`/app/device-rel/unbind-electricity?iotId=${iotId}&channel=${channel}`)

// Energy-saving strategies of air conditioners. Times are HH:mm, unset texts are empty.

interface AirStrategySetting {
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

interface AirStrategyDays {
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
export const putUpdateAirDeviceStrategyInfo = (iotId: string, airIndex: Id, body: AirConditionerStrategy) =>
  put(path`/app/acStrategy/update-device-strategy/${iotId}/${airIndex}`, body)
export const putChangeAirDeviceStrategyInfo = (iotId: string, airIndex: Id, acStrategyId: Id) =>
  put(path`/app/acStrategy/change-device-strategy/${iotId}/${airIndex}/${acStrategyId}`)

// Strategies of lights and relay channels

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
  deviceName: string
  iotId: string
  nickName: string
  pkName: string
  storeName: string
  channel?: string
}

export interface SunStrategy extends Omit<StrategyTarget, 'deviceName'> {
  active: 0 | 1
  cityId: string
  commonStrategyId?: Id
  companyId: Id
  sunriseDelayMinutes: Id | null
  sunsetAdvanceMinutes: Id | null
}

export const getNewDeviceStrategyList = (companyId: Id, strategyTemplateTypeEnum: 'SIGN_BOARD') =>
  get<SignboardStrategy[]>(
    path`/app/common-strategy/get-all?companyId=${companyId}&strategyTemplateTypeEnum=${strategyTemplateTypeEnum}`,
  )
export const getDeviceStrategyModelInfo = (iotId: string) =>
  get<SignboardStrategy | null>(path`/app/common-strategy/get-device-rel-model?iotId=${iotId}`)
export const getDeviceStrategyModelInfoByChannel = (iotId: string, channel: Id) =>
  get<SignboardStrategy | null>(
    path`/app/common-strategy/get-device-rel-model?iotId=${iotId}&channel=${channel}`,
  )
export const postAddDeviceStrategy = (body: SignboardStrategy) =>
  post(path`/app/common-strategy/device`, body)
export const putUpdateDeviceStrategy = (body: SignboardStrategy) =>
  put(path`/app/common-strategy/device`, body)
export const postAddDeviceLightStrategy = (body: SunStrategy) =>
  post(path`/app/common-strategy/set-turn-on-turn-off-by-sun`, body)
/** Answers whether the company's strategy was applied. */
export const postPushNewStrategyBindDevice = (commonStrategyId: Id, body: [StrategyTarget]) =>
  post<boolean>(path`/app/common-strategy/push-config/${commonStrategyId}`, body)
export const getCityByLatAndLon = (lat: number, lon: number) =>
  get<ReferenceCity | null>(path`/app/map/get-city-by-lat-lon?lat=${lat}&lon=${lon}`)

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
  get<{ kw?: string; zt?: string; kt?: string } | null>(path`/app/temp/queryGx02Errlog/${iotId}`)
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

// Water meters, door access and the smart button

/** Tonnes. */
export const getWaterMeterInfo = (iotId: string, storeId: Id) =>
  get<{ currentNumber?: Id; todayDose?: Id } | null>(
    path`/app/wm/getNowData?iotId=${iotId}&storeId=${storeId}`,
  )
export const postControlWaterMeter = (iotId: string, value: 0 | 1) =>
  post(path`/app/topic/controlMater?iotId=${iotId}&value=${value}`)
/** `time` is the hour. */
export const setWaterMeterReportTime = (body: { iotId: string; day: number; time: number; value: '1' }) =>
  post(path`/app/wm/set-water-meter-upload-period`, body)
export const getDoorAccessCtrlTodayNum = (storeId: Id, iotId: string) =>
  get<number>(path`/app/eg/todayNum/${storeId}/${iotId}`)
/** Answers 1 when the name was stored. */
export const postUpdateSmartButtonRemark = (body: PropertyValueRemark) =>
  post<number>(path`/app/device-property-value-remark`, body)

// History and statistics

/** `time` is YYYY-MM-DD HH:mm:ss. */
export interface HistoryPoint {
  time: string
  value: number
}

/** `time` is in milliseconds; refrigeration values have a `date` as YYYY-MM-DD HH:mm:ss instead. */
export type ClimatePoint = { time: number; value: number } | { date: string; value: Id }

/** From the hours, days (YYYY-MM-DD), weeks or months of a period to their totals. */
export type Totals = Record<string, Id | null>

export interface TotalsQuery {
  iotId: string
  storeId: Id
  /** A day by 'hour', a month by 'day', a year by 'week' or 'month'. */
  time: string
  timeType: TimeType | 'week'
}

/** From milliseconds to power. */
export const getDevicePowerTrendchart = (beginTime: string, endTime: string, iotId: string, storeId: Id) =>
  get<Record<string, number> | null>(path`/app/power/getpower-v1/${iotId}/${storeId}/${beginTime}/${endTime}`)
export const getSmartSwitchWaysChart = (beginTime: string, endTime: string, iotId: string, type: string) =>
  get<HistoryPoint[] | null>(path`/app/power/getHgsData/${beginTime}/${endTime}?iotId=${iotId}&type=${type}`)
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
  post<Totals | null>(path`/app/electricity/queryDeviceElectricity`, body)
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
export const getFlowEcharts = (body: TotalsQuery) => post<Totals | null>(path`/app/audio/getRedTrigger`, body)
/** Door openings. */
export const getRedTirigger = (body: TotalsQuery) => post<Totals | null>(path`/app/eg/getRedTrigger`, body)

export const getMeterFlowRate = (iotId: string, storeId: Id, time: string, type: 'day' | 'month') =>
  get<Totals | null>(path`/app/wm/getData?iotId=${iotId}&storeId=${storeId}&time=${time}&type=${type}`)
/** The path does end in the text {index}; the channel travels in the query. */
export const getWaterMist = (
  index: Id,
  iotId: string,
  storeId: Id,
  time: string,
  timeType: 'day' | 'month',
) =>
  get<Totals | null>(
    path`/app/count/countWater/%7Bindex%7D?index=${index}&iotId=${iotId}&storeId=${storeId}&time=${time}&timeType=${timeType}`,
  )
