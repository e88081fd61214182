import type { DeviceRecord } from '@/api/devices'
import { type AirConditionerSlot, getAirConditionDeviceList } from '@/api/devices/air'
import { type Loose, listOf } from '@/api/loose'
import { type Id, refused } from '@/api/request'
import { upTo } from '@/platform/numbers'
import { traitsOf } from '../kinds'

const WIRELESS = 5

export const slotNumbers = (device: DeviceRecord) => upTo(traitsOf(device).slots ?? WIRELESS)

export const isWireless = (airIndex: Id) => Number(airIndex) === WIRELESS

export const slotLabel = (airIndex: Id) => `${isWireless(airIndex) ? '无线' : '有线'}${airIndex}孔`

/** The slots that hold an air conditioner, by rising number; of two with one number the later counts. */
export function filledSlots(slots?: Loose<AirConditionerSlot>[] | null) {
  const bySlot = new Map(listOf(slots, 'id', 'airIndex').map(slot => [Number(slot.airIndex), slot]))
  return [...bySlot].sort(([a], [b]) => a - b).map(([, slot]) => slot)
}

export type FilledSlot = ReturnType<typeof filledSlots>[number]

/** Those of a controller; nothing when refused. */
export async function readSlots(iotId: string) {
  const reply = await getAirConditionDeviceList(iotId)
  return refused(reply) ? undefined : filledSlots(reply.data)
}

/** A command carries the whole state; what the slot has never held stays missing. */
export function commandFor({ row, airIndex, pid, mode, power, temp, windSpeed }: FilledSlot, iotId: string) {
  return { code: row, index: `${airIndex}`, iotId: pid ?? iotId, mode, power, temp, windSpeed }
}
