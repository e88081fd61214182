import { getAirConditionDeviceList } from '@/api/device/air'
import { listOf } from '@/api/loose'
import { type Id, refused } from '@/api/request'

const WIRELESS = 5

export const slotLabel = (airIndex: Id) => `${Number(airIndex) === WIRELESS ? '无线' : '有线'}${airIndex}孔`

/** The slots of a controller that hold an air conditioner, by rising number; nothing when refused. */
export async function readSlots(iotId: string) {
  const reply = await getAirConditionDeviceList(iotId)
  if (refused(reply)) return undefined
  const bySlot = new Map(listOf(reply.data, 'id', 'airIndex').map(slot => [Number(slot.airIndex), slot]))
  return [...bySlot].sort(([a], [b]) => a - b).map(([, slot]) => slot)
}

export type FilledSlot = NonNullable<Awaited<ReturnType<typeof readSlots>>>[number]

/** A command carries the whole state; what the slot has never held stays missing. */
export function commandFor({ row, airIndex, pid, mode, power, temp, windSpeed }: FilledSlot, iotId: string) {
  return { code: row, index: `${airIndex}`, iotId: pid ?? iotId, mode, power, temp, windSpeed }
}
