import type { Loose } from '../loose'
import { get, type Id, path, post } from '../request'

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

export const getSmartMoveTimingList = (classId: Id) =>
  get<BatchTimingRecord[]>(path`/app/job/queryBatchJobs?id=${classId}`)
export const postAddSmartMoveTiming = (timing: Loose<NewBatchTiming>) =>
  post(path`/app/job/insertBatchJob`, timing)
export const postUpdateSmartMoveTiming = (timing: Loose<BatchTimingRecord>) =>
  post(path`/app/job/updateBatchJob`, timing)
export const postChangeSmartMoveTimingStatus = (tag: boolean, id: Id) =>
  post(path`/app/job/changeBatchJobStatus?id=${id}&tag=${tag}`)
export const postDeleteSmartMoveTiming = (id: Id) => post(path`/app/job/deleteBatchJob?id=${id}`)
