/*
 * Keeps scheduled jobs for devices, reboots among them, with a log of who changed what. Both sit
 * in one `Timings` object per device, filled from seeds. Adding a job changes the list and then
 * calls `note`; edits, pauses and deletions go through `onJob`, which finds the device by job id,
 * applies the change and logs the code it returns. Timings and reboots share the list and differ
 * only in `identifier`.
 */
import { Hono } from 'hono'
import type { JobRecord, NewJob, TimingLogRecord } from '../../../src/api/devices/timings'
import { findDevice, onDevice } from '../../devices/find'
import { newId, same } from '../../ids'
import { kept } from '../../kept'
import { pageAfter } from '../../paging'
import { awkward, ok, refuse } from '../../reply'
import { needs } from '../../rights'
import type { Device } from '../../seed/devices'
import { seedTimings } from '../../seed/devices/timings'
import type { Call, StandIn } from '../../standIn'
import { daysAgo, timeText } from '../../time'

/** Timings and reboots of devices, and who changed them. */
export const timings = new Hono<StandIn>()

type Author = Pick<TimingLogRecord, 'nickname' | 'phone'>

const [ADDED, CHANGED, DELETED, STARTED] = [0, 1, 2, 3]

/**
 * Copies only the named fields, so anything else in the call is dropped. A new job starts with
 * status 0, which means running.
 */
function newJob({ record }: Device, told: NewJob, createTime = timeText()): JobRecord {
  const { cronExpression, iotId, param, identifier } = told
  const given = { jobId: newId(), beanName: 'deviceTask', pk: record.productkey, createTime }
  return { ...given, status: 0, cronExpression, iotId, param, identifier }
}

/**
 * Keeps `param` as text, so a later edit of the job doesn't alter older entries.
 */
const entryOf = ({ cronExpression, param }: JobRecord, code: number, author: Author) => ({
  id: newId(),
  createTime: timeText(),
  code,
  corn: cronExpression,
  msg: JSON.stringify(param),
  ...author,
})

interface Timings {
  jobs: JobRecord[]
  /** The newest first. */
  log: (TimingLogRecord & { id: number })[]
}

const timingsOf = kept((device: Device) => {
  const own: Timings = { jobs: [], log: [] }
  // Only a device whose record says it has scheduled tasks gets the seeds of its kind.
  const seeds = device.record.haveScheduleTask ? (seedTimings[device.kind] ?? []) : []
  const author = { nickname: '王芳', phone: '13800000001' }
  seeds.forEach(([cronExpression, param, paused], i) => {
    const told = {
      cronExpression,
      param,
      iotId: device.iotId,
      identifier: param.Rest ? 'ManagerSet' : 'APPSet',
    }
    // Spreads the seeds over days: three of them date from 2 days ago, 1 day ago and today.
    const job = newJob(device, told, daysAgo(seeds.length - 1 - i))
    own.jobs.push({ ...job, status: paused ? 1 : 0 })
    // Goes to the front to keep the newest first, and takes the job's creation time in place of
    // the current one.
    own.log.unshift({ ...entryOf(job, ADDED, author), createTime: `${job.createTime}` })
  })
  return own
})

function note(c: Call, device: Device, job: JobRecord, code: number) {
  const { jobs, log } = timingsOf(device)
  const { nickname, mobile: phone } = c.get('account')
  log.unshift(entryOf(job, code, { nickname, phone }))
  // Counts the jobs that are left, so `note` must run after the list has changed; deleting the
  // last job then clears the flag.
  device.record.haveScheduleTask = Number(jobs.length > 0)
}

/** Answers a call about a job; `act` changes it and tells the log's code for that. */
function onJob(c: Call, jobId: unknown, act: (job: JobRecord, jobs: JobRecord[]) => number) {
  const isMeant = (job: JobRecord) => same(job.jobId, jobId)
  const device = findDevice(c, device => timingsOf(device).jobs.some(isMeant))
  if (!device) return refuse('定时任务不存在')
  const { jobs } = timingsOf(device)
  const [job] = jobs.filter(isMeant)
  // `act` is an argument here, so it has finished before `note` starts, and the log shows the job
  // as changed.
  note(c, device, job, act(job, jobs))
  return ok()
}

/**
 * Expects seconds of 0, then minute and hour with two digits each: '0 30 08 * * ?' passes, '0 30 8
 * * * ?' doesn't.
 */
const isCron = (text: string) => /^0 \d\d \d\d( \S+){3,4}$/.test(text)
const BAD_CRON = 'cron表达式不正确'
const right = (deed: string) => needs(`app:device:scheduleManage:${deed}`)

const list = (identifier: string) =>
  onDevice<{ index?: string; type?: string }>((device, { index, type }) => {
    // With an index, the job's `index`, `airIndex` or `Channel` is compared, in that order, so a
    // job with only `Channel` 2 is listed under '2'. Without one, only jobs that have no `index`
    // of their own are listed. A missing type matches only jobs without a type.
    const isListed = ({ param }: JobRecord) =>
      (index === undefined ? !param.index : `${param.index ?? param.airIndex ?? param.Channel}` === index) &&
      `${param.type ?? ''}`.toLowerCase() === (type ?? '').toLowerCase()
    const jobs = timingsOf(device).jobs.filter(job => job.identifier === identifier && isListed(job))
    return awkward(jobs, ['beanName', 'createTime'])
  })

timings.get('/app/job/getDeviceJob/:iotId/:index?/:type?', right('view'), list('APPSet'))
timings.get('/app/job/get-device-auto-reboot-job/:iotId', right('view'), list('ManagerSet'))

timings.on(
  'POST',
  ['/app/job/setSwitchJob', '/app/job/set-device-auto-reboot-job'],
  right('add'),
  onDevice<NewJob>((device, told, c) => {
    if (!isCron(told.cronExpression)) return refuse(BAD_CRON)
    const job = newJob(device, told)
    timingsOf(device).jobs.push(job)
    note(c, device, job, ADDED)
  }),
)

async function update(c: Call) {
  const { jobId, cronExpression, param } = await c.req.json<JobRecord>()
  if (!isCron(cronExpression)) return refuse(BAD_CRON)
  return onJob(c, jobId, job => {
    // The id, creation time and status stay as they were, so editing a paused job doesn't start
    // it.
    Object.assign(job, { cronExpression, param })
    return CHANGED
  })
}
timings.post('/app/job/updateJob', right('edit'), update)
timings.put('/app/job/update-device-auto-reboot-job', right('edit'), update)

timings.post('/app/job/updateJobStatus', right('startStop'), c =>
  onJob(c, c.req.query('id'), job => {
    job.status = c.req.query('status') === '1' ? 1 : 0
    // The code follows from the status: 3 for a job that runs again, 4 for a paused one.
    return STARTED + job.status
  }),
)

timings.delete('/app/job/deleteJob/:jobId', right('delete'), c =>
  onJob(c, c.req.param('jobId'), (job, jobs) => {
    // Only the list loses the job; `onJob` still holds the object and logs it afterwards.
    jobs.splice(jobs.indexOf(job), 1)
    return DELETED
  }),
)

timings.get(
  '/app/log/deviceJobLog',
  onDevice<{ logId: string; time: string }>((device, { logId, time }) => {
    // `time` is matched as the beginning of the creation time, so a shorter text covers a longer
    // period.
    const ofDay = timingsOf(device).log.filter(({ createTime }) => createTime.startsWith(time))
    return awkward(pageAfter(ofDay, logId), ['phone'])
  }),
)
