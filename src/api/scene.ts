import type { AirMode, AirWindDirection, AirWindSpeed } from './device/air'
import type { LogRecord } from './logs'
import type { Loose } from './loose'
import { del, get, type Id, path, post, put } from './request'
import type { StoreUser } from './staff'

export interface SceneClassRecord {
  /** 0 is the service's fixed class. */
  id: Id
  typeName: string
  isOpen: 'true' | 'false'
  /** How many scenes it has. */
  num: number
}

export interface BatchTimingClassRecord {
  id: Id
  name: string
  /** 1 when switched on. */
  flag: number
}

type CloudType = 'ali' | 'hefeng'

/** What an item tests or sets. */
export interface SceneProperty {
  iotId: string
  cloudType: CloudType
  identifier?: string
  virtualIdentifier?: string
  /** The item's text on the screen. */
  name?: string
  value?: string | number
  operator?: 'greatthan' | 'lowerthan' | 'equals' | 'between'
  unit?: string
  /** The air conditioner or channel of the device. */
  remoteIndex?: number | string
  /** Milliseconds without a movement. */
  continueTime?: number
  /** Milliseconds; empty acts at once. */
  temperatureDuration?: number | ''
  /** Hours. */
  powerDuration?: number
  timeType?: 'day' | 'week' | 'month'
}

interface SceneDevice {
  iotId: string
  cloudType: CloudType
  pk: string
  bindProductKey?: string | null
  onlineSmartUrl?: string | null
  offlineSmartUrl?: string | null
  /** First line of the item. */
  deviceName: string
  /** Second line of the item. */
  desc: string
}

/** A weather condition has no device; its `iotId` is the city's `cid`. */
export interface SceneCondition extends Partial<SceneDevice> {
  iotId: string
  cloudType: CloudType
  /** Milliseconds from sunrise or sunset. */
  advanceTime?: string
  porpertyValue: SceneProperty[]
}

export interface SceneAirCommand {
  infrared_id: Id
  remote_id?: Id | null
  remote_index?: Id | null
  power: '1' | '0'
  mode?: AirMode
  temp?: string
  wind?: AirWindSpeed
  windDirection?: AirWindDirection
}

export interface SceneMistCommand {
  iotId: string
  channel: Id
  powerSwitch: '1' | '0'
  setRate?: string
}

export interface SceneAudio {
  /** Its `identity`; for the oldest players its address. */
  musicUrl: string
  name: string
}

interface SceneNotices {
  /** Mobile numbers. */
  msgReceivers?: string[] | null
  /** Mobile numbers. */
  wechatOfficialAccountReceivers?: string[] | null
  /** Milliseconds. */
  delayTime?: string | null
  warnMsg?: boolean | null
}

/** One action: either something a device does, or one of the notices. */
export interface SceneResult extends Partial<SceneDevice>, SceneNotices {
  porpertyValue?: SceneProperty[] | null
  tuyaAirControlSendKeysVo?: SceneAirCommand | null
  atomizerVo?: SceneMistCommand | null
  musicUrl?: SceneAudio | null
}

export type WeekDay = 'monday' | 'tuesday' | 'wednesday' | 'thursday' | 'friday' | 'saturday' | 'sunday'

export interface EffectiveTime {
  /** `HH:mm:00` */
  beginTime: string
  /** `HH:mm:59` */
  endTime: string
  repeatTimeDesc: WeekDay[]
  repeatMonthDesc: number[]
}

/** The notices and the `immediacy` fields are worked out from the two lists at every save. */
export interface NewScene extends SceneNotices {
  typeId: Id
  smartModeName: string
  /** Whether all conditions must hold, or any. */
  condition: 'and' | 'or'
  effective: boolean | 'true' | 'false'
  effectiveTimeVo: EffectiveTime
  storeId: Id
  conditionsVoList: SceneCondition[]
  resultVoList: SceneResult[]
  isImmediacy?: boolean
  isImmediacyCloudType?: CloudType
  immediacyIotId?: string
}

export interface SceneRecord extends NewScene {
  id: Id
  resetTag?: unknown
  uuid?: unknown
}

export interface BatchTimingResult {
  iotId: string
  nickname?: string | null
  imgUrl?: string | null
  bindPk?: string | null
  deviceName: string
  pk: string
  desc: string
  identifier: 'APPSet'
  /** The values to set, and the part of the device they are for. */
  map: Record<string, string | number>
}

export interface NewBatchTiming {
  classId: Id
  name: string
  storeId: Id
  tag: boolean | 'true' | 'false'
  /** Schedules of seven fields: second, minute, hour, day, months, days of the week, year. */
  time: string[]
  devices: BatchTimingResult[]
}

export interface BatchTimingRecord extends NewBatchTiming {
  id: Id
}

export interface SceneChange {
  createTime: string
  desc: string
  nickname: string
  phone: string
}

export interface City {
  cid: string
  /** The city or district itself. */
  location: string
  parentCity: string
  /** The province. */
  adminArea: string
}

/** Provinces, their cities, and the districts of each. */
export type LocationTree = Record<string, Record<string, City[]>>

// Classes of scenes and of batch timings

/** Adds the classes in their new order: the service reads the key `ids` once for each. */
const withOrder = ({ url, name }: ReturnType<typeof path>, order: Id[]) => ({
  url: url.replace('?', `?${new URLSearchParams(order.map(id => ['ids', String(id)]))}&`),
  name,
})

export const getSmartMoveClassificationList = (storeId: Id) =>
  get<SceneClassRecord[]>(path`/app/smartmode/queryType-v2?storeId=${storeId}`)
export const postAddSmartMoveClassification = (name: string, storeId: Id) =>
  post(path`/app/smartmode/insertType?name=${name}&storeId=${storeId}`)
export const postUpdateSmartMoveClassification = (id: Id, name: string) =>
  post(path`/app/smartmode/updateTypeName?id=${id}&name=${name}`)
export const postDeleteSmartMoveClassification = (id: Id, storeId: Id) =>
  post(path`/app/smartmode/deleteType?id=${id}&storeId=${storeId}`)
export const postUpdateSmartMoveClassificationSort = (order: Id[], storeId: Id) =>
  post(withOrder(path`/app/smartmode/updateSort?storeId=${storeId}`, order))
/** Switches all scenes of the class. */
export const postChangeSmartMoveSortStatus = (smartModeSwitch: boolean, classId: Id) =>
  post(
    path`/app/smartmode/setSmartmodeTypeSwitchForTypeId?smartModeSwitch=${smartModeSwitch}&classId=${classId}`,
  )

export const getSmartMoveTimingSortList = (storeId: Id) =>
  get<BatchTimingClassRecord[]>(path`/app/job/queryBatchJobClass?storeId=${storeId}`)
export const postAddSmartMoveTimingSort = (body: { name: string; storeId: Id }) =>
  post(path`/app/job/createBatchJobClass`, body)
export const putUpdateSmartMoveTimingSort = (id: Id, name: string) =>
  put(path`/app/job/updateBatchJobClassname?id=${id}&name=${name}`)
export const deleteSmartMoveTimingSort = (storeId: Id, id: Id) =>
  del(path`/app/job/deleteBatchClass?storeId=${storeId}&id=${id}`)
export const postUpdateSmartMoveTimingSort = (order: Id[], storeId: Id) =>
  post(withOrder(path`/app/job/sortBatchClass?storeId=${storeId}`, order))
/** Switches all batch timings of the class. */
export const postChangeSmartMoveTimingSortState = (tag: boolean, classId: Id) =>
  post(path`/app/job/openOrcloseBatchJobClass?classId=${classId}&tag=${tag}`)

// Scenes and batch timings. What the user has left alone goes back as it was read.

export const getSmartModeListByTypeId = (storeId: Id, classId: Id) =>
  get<SceneRecord[]>(path`/app/smartmode/querySmartmodeByTypeId?storeId=${storeId}&id=${classId}`)
export const postAddSmartMode = (scene: Loose<NewScene>) => post(path`/app/smartmode/insert`, scene)
export const postUpdateSmartMode = (scene: Loose<SceneRecord>) =>
  post(path`/app/smartmode/updateSmartMode`, scene)
export const postUpdateSmartModeStatus = (status: boolean, id: Id) =>
  post(path`/app/smartmode/updateSmartModeStatus?id=${id}&status=${status}`)
export const postSortSmartMode = (body: { smartIdList: Id[]; storeId: Id; smartmodeTypeId: Id }) =>
  post(path`/app/smartmode/setSmartmodeSortByTypeId`, body)
export const deleteSmartMode = (id: Id) => del(path`/app/smartmode/delete/${id}`)

export const getSmartMoveTimingList = (classId: Id) =>
  get<BatchTimingRecord[]>(path`/app/job/queryBatchJobs?id=${classId}`)
export const postAddSmartMoveTiming = (timing: Loose<NewBatchTiming>) =>
  post(path`/app/job/insertBatchJob`, timing)
export const postUpdateSmartMoveTiming = (timing: Loose<BatchTimingRecord>) =>
  post(path`/app/job/updateBatchJob`, timing)
export const postChangeSmartMoveTimingStatus = (tag: boolean, id: Id) =>
  post(path`/app/job/changeBatchJobStatus?id=${id}&tag=${tag}`)
export const postDeleteSmartMoveTiming = (id: Id) => post(path`/app/job/deleteBatchJob?id=${id}`)

// The scenes of one device, of one of its air conditioners, of one of its channels

export const getSmartModeListByIotId = (iotId: string, storeId: Id) =>
  get<SceneRecord[]>(path`/app/smartmode/getSmartVoByIotId?iotId=${iotId}&storeId=${storeId}`)
export const getAirConditionSmartModeListByIotId = (iotId: string, storeId: Id, airIndex: Id) =>
  get<SceneRecord[]>(
    path`/app/smartmode/getAirSmartVoByIotId?iotId=${iotId}&storeId=${storeId}&airIndex=${airIndex}`,
  )
export const getSwitchSmartModeListByIotId = (identifier: string, iotId: string, storeId: Id) =>
  get<SceneRecord[]>(
    path`/app/smartmode/get-switch-smartMode?identifier=${identifier}&iotId=${iotId}&storeId=${storeId}`,
  )

// Logs, receivers, songs

export const sceneUpdateLog = (id: Id) => get<SceneChange[]>(path`/app/smartmode/smartModeChangeLog?id=${id}`)
/** What follows the entry `id` on the day `time`; 0 asks for the first entries. */
export const getSceneLog = (storeId: Id, time: string, id: Id) =>
  get<LogRecord[]>(path`/app/log/getSmartModeLog/${storeId}/${time}/${id}`)
/** Whether the user of that number follows the official account. */
export const getCheckTelAuthenticate = (phoneNumber: string) =>
  get<boolean>(path`/app/smartmode/check-phone-number-authentication?phoneNumber=${phoneNumber}`)
export const getFollowOfficialAccountUser = (storeId: Id) =>
  get<Record<'subscribeOfficialUsers' | 'notSubscribeOfficialUsers', StoreUser[]>>(
    path`/app/user/get-subscribe-official-account-user/${storeId}`,
  )

// Cities

export const getAllLocationList = () => get<LocationTree>(path`/app/map/getAllLocation`)
export const getCityByLatAndLon = (longitude: number, latitude: number) =>
  get<{ cid: string; location: string; parent_city: string; admin_area: string }>(
    path`/app/city/getcity/${longitude},${latitude}`,
  )
export const getCityInfoByCid = (cid: string) => get<City>(path`/app/map/getProvincesCityByCid/${cid}`)
export const getCityInfoByCityName = (name: string) =>
  get<City[]>(path`/app/map/get-city-by-name?name=${name}`)
/** Makes it the weather city. */
export const postSaveCity = (cityId: string, cityname: string) =>
  post(path`/app/city/saveCity?cityId=${cityId}&cityname=${cityname}`)
