import { shallowReactive, toRaw } from 'vue'
import type { DeviceRecord } from '@/api/devices'
import { sameData } from '@/api/loose'

function update(device: DeviceRecord, read: DeviceRecord) {
  const old = toRaw(device)
  for (const name in { ...old, ...read }) {
    const field = name as keyof DeviceRecord
    if (!sameData(old[field], read[field])) Object.assign(device, { [field]: read[field] })
  }
  return device
}

/**
 * Carries a new reply into the records that are shown, so that only what has changed is drawn again. The same
 * devices in the same order stay the same list.
 */
export function mergeDevices(shown: DeviceRecord[] = [], read: DeviceRecord[]): DeviceRecord[] {
  const known = new Map(shown.map(device => [device.iotId, device]))
  const merged = read.map(device => {
    const old = known.get(device.iotId)
    return old ? update(old, device) : shallowReactive(device)
  })
  return merged.length === shown.length && merged.every((device, i) => device === shown[i]) ? shown : merged
}
