/*
 * Offers firmware versions and plays through a switch to one of them. An upgrade request opens a
 * job and returns its id at once; the job gets its end state later, and the client learns it by
 * asking for the job's status. How a switch ends is fixed per version in the table, so success,
 * failure and a job that never finishes can each be brought about by choosing a version. A
 * successful switch updates the device's version and its log.
 */
import dayjs from 'dayjs'
import { Hono } from 'hono'
import type { Firmware, FirmwareChange, FirmwareUpgrade } from '../../../src/api/devices/firmware'
import { onDevice } from '../../devices/find'
import { kept } from '../../kept'
import { listPageOf, pageOf } from '../../paging'
import { awkward, ok, refuse } from '../../reply'
import { needs, SET_PRODUCT } from '../../rights'
import type { Device } from '../../seed/devices'
import type { StandIn } from '../../standIn'
import { later, timeText } from '../../time'

/** The versions that a device can run, and switching between them. */
export const firmware = new Hono<StandIn>()

/**
 * The delay handed to later before a job gets its end state.
 */
const SWITCHING = 4000

/** The newest first, each with how a switch to it ends. */
const versions = [
  ['V2.4.0', '优化弱信号下的重连，降低待机功耗。', 'SUCCEEDED'],
  ['V2.4.0-rc2', '调试版本：切换一直不会完成。', 'IN_PROGRESS'],
  ['V2.4.0-rc1', '调试版本：切换会失败。', 'FAILED'],
  ['V2.3.1', '修复断电后定时丢失的问题。', 'SUCCEEDED'],
  ['V2.3.0', '支持定时重启；上报周期可以设置；信号值可以手动刷新。', 'SUCCEEDED'],
  ['V2.2.4', '提高计量精度。', 'SUCCEEDED'],
  ['V2.2.0', '首个量产版本。', 'SUCCEEDED'],
]

/**
 * Counts back from a fixed date, not from today: 0 gives 2025-09-12 and 2 gives 2025-07-12.
 */
const monthsAgo = (months: number) => timeText(dayjs('2025-09-12 15:30').subtract(months, 'month'))

/**
 * The id is the place in the table plus one, and the upgrade below turns it back into a place.
 * Reordering the table therefore changes what an id means.
 */
const offered = versions.map(
  ([destVersion, firmwareDesc], i): Firmware => ({
    firmwareId: i + 1,
    destVersion,
    firmwareDesc,
    versionTime: monthsAgo(i),
  }),
)

/** The newest first. */
const changesOf = kept((_: Device): FirmwareChange[] =>
  [3, 4, 5].map(i => ({
    deviceOtaLogId: 6 - i,
    createDateTime: monthsAgo(i),
    currentVersion: versions[i + 1][0],
    destVersion: versions[i][0],
    label: 2,
  })),
)

/** The state of each job, by its id less one. */
const jobs: string[] = []

firmware.get(
  '/app/device/ota/check/:iotId',
  onDevice(device => {
    const [newest] = versions[0]
    // A device that doesn't tell its version is taken to run the target of its latest logged
    // change, which is V2.3.1 before any upgrade.
    const currentVersion = device.values.BasicsVersion ?? changesOf(device)[0].destVersion
    // Devices with an odd number are offered the newest version unless they run it already; the
    // others get null.
    return { currentVersion, destVersion: device.number % 2 && currentVersion !== newest ? newest : null }
  }),
)

firmware.get('/app/device/ota/list/:productKey/:current/:size', c =>
  ok(listPageOf(awkward(offered, ['firmwareDesc']), c.req.param())),
)

firmware.get(
  '/app/device/ota/log/:iotId/:current/:size',
  onDevice((device, asked) => pageOf(awkward(changesOf(device)), asked)),
)

firmware.post(
  '/app/device/ota/upgrade',
  needs(SET_PRODUCT),
  onDevice<FirmwareUpgrade>((device, { firmwareId, currentVersion, label }) => {
    // An id of 3 picks the third row, V2.4.0-rc1, which ends in FAILED. An id outside the table
    // leaves destVersion undefined and is refused.
    const [destVersion, , end] = versions[Number(firmwareId) - 1] ?? []
    if (!destVersion) return refuse('固件不存在')
    if (!device.record.status) return refuse('设备不在线，无法升级')
    // push returns the new length, so the first job gets id 1 and lies at place 0.
    const id = jobs.push('IN_PROGRESS')
    later(SWITCHING, () => {
      jobs[id - 1] = end
      // After a failure or an endless switch the device keeps its version and the log gets no
      // entry.
      if (end !== 'SUCCEEDED') return
      device.values.BasicsVersion = destVersion
      const changes = changesOf(device)
      const createDateTime = timeText()
      // Put in front to keep the newest first. The id is worked out before the entry goes in, so
      // it is 4 after the three seeded ones.
      changes.unshift({
        deviceOtaLogId: changes.length + 1,
        createDateTime,
        currentVersion,
        destVersion,
        label,
      })
    })
    return `${id}`
  }),
)

firmware.get('/app/device/ota/job-status/:id', c => {
  // An id that is no number or was never given out finds nothing and is refused.
  const taskStatus = jobs[Number(c.req.param('id')) - 1]
  return taskStatus ? ok({ taskStatus }) : refuse('升级任务不存在')
})
