import dayjs from 'dayjs'
import { type Context, Hono } from 'hono'
import type { JobRecord, NewJob, TimingLogRecord } from '../../../src/api/devices/timings'
import { myDevice, onDevice } from '../../devices/find'
import { pageAfter } from '../../paging'
import { awkward, ok, refuse } from '../../reply'
import { needs } from '../../rights'
import type { Device } from '../../seed/devices'
import { seedTimings } from '../../seed/devices/timings'
import { TIME } from '../../seed/logs'
import type { StandIn } from '../../standIn'

/** Timings and reboots of devices, and who changed them. */
export const timings = new Hono<StandIn>()

type Call = Context<StandIn>
type Author = Pick<TimingLogRecord, 'nickname' | 'phone'>

const [ADDED, CHANGED, DELETED, STARTED] = [0, 1, 2, 3]
const kept = new WeakMap<Device, { jobs: JobRecord[]; log: (TimingLogRecord & { id: number })[] }>()
let ids = 0

const caller = (c: Call): Author => ({ nickname: c.get('account').nickname, phone: c.get('account').mobile })

function keptFor(device: Device) {
  const found = kept.get(device) ?? { jobs: [], log: [] }
  if (kept.has(device)) return found
  kept.set(device, found)
  const seeds = device.record.haveScheduleTask ? (seedTimings[device.kind] ?? []) : []
  seeds.forEach(([cronExpression, param, paused], i) => {
    const job = {
      cronExpression,
      param,
      iotId: device.iotId,
      identifier: param.Rest ? 'ManagerSet' : 'APPSet',
    }
    const author = { nickname: '王芳', phone: '13800000001' }
    add(device, job, author, dayjs().subtract(seeds.length - 1 - i, 'day')).status = paused ? 1 : 0
  })
  return found
}

function note(
  device: Device,
  { cronExpression, param }: JobRecord,
  code: number,
  author: Author,
  at = dayjs(),
) {
  const { jobs, log } = keptFor(device)
  const createTime = at.format(TIME)
  log.unshift({ id: ++ids, createTime, code, corn: cronExpression, msg: JSON.stringify(param), ...author })
  device.record.haveScheduleTask = Number(jobs.length > 0)
}

function add(device: Device, told: NewJob, author: Author, at = dayjs()) {
  const { cronExpression, iotId, param, identifier } = told
  const given = { beanName: 'deviceTask', pk: device.record.productkey, createTime: at.format(TIME) }
  const job: JobRecord = { jobId: ++ids, status: 0, cronExpression, iotId, param, identifier, ...given }
  keptFor(device).jobs.push(job)
  note(device, job, ADDED, author, at)
  return job
}

/** Answers a call about a job; `act` changes it and tells the log's code for that. */
function onJob(c: Call, jobId: unknown, act: (job: JobRecord, jobs: JobRecord[]) => number) {
  for (const device of [...c.get('world').devices.values()].flatMap(({ devices }) => devices)) {
    const jobs = kept.get(device)?.jobs ?? []
    const job = jobs.find(job => job.jobId === Number(jobId))
    if (!job || !myDevice(c, device.iotId)) continue
    note(device, job, act(job, jobs), caller(c))
    return ok()
  }
  return refuse('定时任务不存在')
}

const isCron = (text: string) => /^0 \d\d \d\d( \S+){3,4}$/.test(text)
const BAD_CRON = 'cron表达式不正确'
const right = (deed: string) => needs(`app:device:scheduleManage:${deed}`)

const list = (identifier: string) =>
  onDevice<{ index?: string; type?: string }>((device, { index, type }) => {
    const isListed = ({ param }: JobRecord) =>
      (index === undefined ? !param.index : `${param.index ?? param.airIndex ?? param.Channel}` === index) &&
      `${param.type ?? ''}`.toLowerCase() === (type ?? '').toLowerCase()
    const jobs = keptFor(device).jobs.filter(job => job.identifier === identifier && isListed(job))
    return awkward(jobs, ['beanName', 'createTime'])
  })

timings.get('/app/job/getDeviceJob/:iotId/:index?/:type?', right('view'), list('APPSet'))
timings.get('/app/job/get-device-auto-reboot-job/:iotId', right('view'), list('ManagerSet'))

timings.on(
  'POST',
  ['/app/job/setSwitchJob', '/app/job/set-device-auto-reboot-job'],
  right('add'),
  onDevice<NewJob>((device, job, c) => {
    if (!isCron(job.cronExpression)) return refuse(BAD_CRON)
    add(device, job, caller(c))
  }),
)

async function update(c: Call) {
  const { jobId, cronExpression, param } = await c.req.json<JobRecord>()
  if (!isCron(cronExpression)) return refuse(BAD_CRON)
  return onJob(c, jobId, job => {
    Object.assign(job, { cronExpression, param })
    return CHANGED
  })
}
timings.post('/app/job/updateJob', right('edit'), update)
timings.put('/app/job/update-device-auto-reboot-job', right('edit'), update)

timings.post('/app/job/updateJobStatus', right('startStop'), c =>
  onJob(c, c.req.query('id'), job => {
    job.status = c.req.query('status') === '1' ? 1 : 0
    return STARTED + job.status
  }),
)

timings.delete('/app/job/deleteJob/:jobId', right('delete'), c =>
  onJob(c, c.req.param('jobId'), (job, jobs) => {
    jobs.splice(jobs.indexOf(job), 1)
    return DELETED
  }),
)

timings.get(
  '/app/log/deviceJobLog',
  onDevice<{ logId: string; time: string }>((device, { logId, time }) => {
    const ofDay = keptFor(device).log.filter(({ createTime }) => createTime.startsWith(time))
    return awkward(pageAfter(ofDay, logId), ['phone'])
  }),
)
