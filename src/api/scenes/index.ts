/*
 * Describes a scene and makes the requests that list, save, switch, sort, delete and trace scenes.
 * A scene joins conditions and results, typed in `./items`, with its effective times, its store
 * and its class. `NewScene` is what gets added, and `SceneRecord` extends it with the `id` that
 * switching and deleting refer to. Scenes can be looked up by class, by device, by air conditioner
 * or by switch, and each lookup gives the same record type.
 */
import type { LogRecord } from '../logs'
import type { Loose } from '../loose'
import { del, get, type Id, path, post } from '../request'
import type { CloudType, SceneCondition, SceneNotices, SceneResult } from './items'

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
  /**
   * May be the text 'false', which is truthy, so a plain truth test would take a scene that is off
   * for one that is on.
   */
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

export interface SceneChange {
  createTime: string
  desc: string
  nickname: string
  phone: string
}

export const getSmartModeListByTypeId = (storeId: Id, classId: Id) =>
  get<SceneRecord[]>(path`/app/smartmode/querySmartmodeByTypeId?storeId=${storeId}&id=${classId}`)
export const postAddSmartMode = (scene: Loose<NewScene>) => post(path`/app/smartmode/insert`, scene)
/** What the user has left alone goes back as it was read. */
export const postUpdateSmartMode = (scene: Loose<SceneRecord>) =>
  post(path`/app/smartmode/updateSmartMode`, scene)
export const postUpdateSmartModeStatus = (status: boolean, id: Id) =>
  post(path`/app/smartmode/updateSmartModeStatus?id=${id}&status=${status}`)
/**
 * The new order travels as one list in the body, whereas the class reorder calls in `classes.ts`
 * repeat a query key for each id.
 */
export const postSortSmartMode = (body: { smartIdList: Id[]; storeId: Id; smartmodeTypeId: Id }) =>
  post(path`/app/smartmode/setSmartmodeSortByTypeId`, body)
export const deleteSmartMode = (id: Id) => del(path`/app/smartmode/delete/${id}`)

export const getSmartModeListByIotId = (iotId: string, storeId: Id) =>
  get<SceneRecord[]>(path`/app/smartmode/getSmartVoByIotId?iotId=${iotId}&storeId=${storeId}`)
export const getAirConditionSmartModeListByIotId = (iotId: string, storeId: Id, airIndex: Id) =>
  get<SceneRecord[]>(
    path`/app/smartmode/getAirSmartVoByIotId?iotId=${iotId}&storeId=${storeId}&airIndex=${airIndex}`,
  )
/**
 * Starts with `identifier`, while the two lookups before it start with `iotId`. Both are strings,
 * so swapped arguments would compile and ask for the wrong thing.
 */
export const getSwitchSmartModeListByIotId = (identifier: string, iotId: string, storeId: Id) =>
  get<SceneRecord[]>(
    path`/app/smartmode/get-switch-smartMode?identifier=${identifier}&iotId=${iotId}&storeId=${storeId}`,
  )

export const sceneUpdateLog = (id: Id) => get<SceneChange[]>(path`/app/smartmode/smartModeChangeLog?id=${id}`)
/** What follows the entry `id` on the day `time`; 0 asks for the first entries. */
export const getSceneLog = (storeId: Id, time: string, id: Id) =>
  get<LogRecord[]>(path`/app/log/getSmartModeLog/${storeId}/${time}/${id}`)
