import { shallowReactive } from 'vue'
import type { DeviceRecord } from '@/api/devices'
import { type FirmwareUpgrade, getDeviceOTASTatus, upgradeDevice } from '@/api/devices/firmware'
import { globalData } from '@/api/environment'
import { type Id, refused } from '@/api/request'

/** A switch of firmware that the service has taken on. It goes on whether or not a page follows it. */
export interface Upgrade extends FirmwareUpgrade {
  jobId: Id
  cloudPlatformType: string
  started: number
}

export const POLLING = 5000
/** Five times what a switch usually takes. */
const PATIENCE = 300_000

const unfinished = shallowReactive(new Map<string, Upgrade>())
const keyOf = ({ iotId }: { iotId: string }) => `${globalData.baseURL} ${iotId}`

export const isOverdue = ({ started }: Upgrade, now: number) => now - started > PATIENCE

/** The service tells no progress: this is a guess by the clock, and never 100. */
export const percentOf = ({ started }: Upgrade, now: number) =>
  Math.min(99, 6 * Math.floor((now - started) / POLLING))

/** The switch that may still be running on a device: no other is to start meanwhile. */
export function runningUpgrade(device: DeviceRecord, now: number) {
  const upgrade = unfinished.get(keyOf(device))
  return upgrade && !isOverdue(upgrade, now) ? upgrade : undefined
}

/** Nothing when the service refuses; the user has been told why. */
export async function startUpgrade(device: DeviceRecord, wanted: Omit<FirmwareUpgrade, 'iotId' | 'label'>) {
  const order: FirmwareUpgrade = { ...wanted, iotId: device.iotId, label: 1 }
  const reply = await upgradeDevice(order)
  if (refused(reply, 'dialog')) return undefined
  const cloudPlatformType = device.cloudPlatformType ?? ''
  const upgrade = { ...order, jobId: reply.data ?? '', cloudPlatformType, started: Date.now() }
  unfinished.set(keyOf(device), upgrade)
  return upgrade
}

/** Nothing while the job runs, or its state is not told. */
export async function outcomeOf(upgrade: Upgrade) {
  const { code, data } = await getDeviceOTASTatus(upgrade.jobId, upgrade.cloudPlatformType)
  const state = (code === 0 && data?.taskStatus) || ''
  // Unconfirmed: the words for a failure.
  const outcome = state === 'SUCCEEDED' ? 'succeeded' : /FAIL|CANCEL/.test(state) ? 'failed' : undefined
  if (outcome && unfinished.get(keyOf(upgrade))?.jobId === upgrade.jobId) unfinished.delete(keyOf(upgrade))
  return outcome
}
