import type { Loose, With } from '../loose'
import { del, get, type Id, path, post, put } from '../request'

export interface NewJob {
  /** Second, minute, hour, day of month, month, day of week, year. */
  cronExpression: string
  iotId: string
  /** The property values that the job writes. */
  param: Record<string, unknown>
  /** 'APPSet' for a timing, 'ManagerSet' for a reboot. */
  identifier: string
}

export interface JobRecord extends NewJob {
  jobId: Id
  /** 0 runs, 1 is paused. Unconfirmed: if it is the other way round, every timing's switch is inverted. */
  status: 0 | 1
  beanName?: string
  pk?: string
  createTime?: string
}

export type StoredJob = With<Loose<JobRecord>, 'jobId'>

/** A device, one of its channels or slots, and for some gateways the channel's type ('PWM' or 'switch'). */
export type JobTarget = [iotId: string, index?: Id, gatewayType?: string]

export interface TimingLogRecord {
  id: Id
  createTime: string
  /** 1 changed, 2 deleted, 3 switched on, 4 switched off, else added. */
  code: number
  /** The job's schedule at that time. */
  corn: string
  /** The job's `param` as text. */
  msg: string
  nickname: string
  phone: string
}

export const getDeviceTimingList = (target: JobTarget) =>
  get<JobRecord[]>(path`/app/job/getDeviceJob/${target[0]}/${target[1]}/${target[2]}`)
export const getDeviceAutoRebootJob = (target: JobTarget) =>
  get<JobRecord[]>(path`/app/job/get-device-auto-reboot-job/${target[0]}/${target[1]}/${target[2]}`)
export const postAddTiming = (body: NewJob) => post(path`/app/job/setSwitchJob`, body)
export const postUpdateTiming = (body: StoredJob) => post(path`/app/job/updateJob`, body)
export const deleteTiming = (jobId: Id, pk?: string) => del(path`/app/job/deleteJob/${jobId}?pk=${pk}`)
export const postUpdateJobStatus = (jobId: Id, status: JobRecord['status']) =>
  post(path`/app/job/updateJobStatus?id=${jobId}&status=${status}`)
export const postDeviceAutoRebootJob = (body: NewJob) => post(path`/app/job/set-device-auto-reboot-job`, body)
export const putDeviceAutoRebootJob = (body: StoredJob) =>
  put(path`/app/job/update-device-auto-reboot-job`, body)
/** The records after `logId`, 0 for the first page; an empty page is the end. */
export const getDeviceTimingJobLog = (iotId: string, logId: Id, storeId: Id, time: string) =>
  get<TimingLogRecord[]>(
    path`/app/log/deviceJobLog?iotId=${iotId}&logId=${logId}&storeId=${storeId}&time=${time}`,
  )
