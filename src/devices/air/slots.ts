import type { DeviceRecord } from '@/api/devices'
import { type AirConditionerSlot, type AirState, getAirConditionDeviceList } from '@/api/devices/air'
import { type Loose, listOf, sameId } from '@/api/loose'
import { type Id, inTurn, refused, type ServiceReply } from '@/api/request'
import { toast } from '@/platform/dialogs'
import { upTo } from '@/platform/numbers'
import { traitsOf } from '../kinds'
import { expectValues, SLOW, unconfirmed } from '../sent'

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

// Unconfirmed: that the list may lag behind the commands, and by less than a minute.

/** Stands for one air conditioner among devices. */
const partOf = (iotId: string, airIndex: Id) => ({ iotId: `${iotId} ${airIndex}` })

/** It has been told to take this state. */
export function show(iotId: string, slot: FilledSlot, state: Partial<AirState>) {
  Object.assign(slot, state)
  expectValues(partOf(iotId, slot.airIndex), state, SLOW)
}

/** What the list may not know yet. */
export const lastSent = (iotId: string, { airIndex }: FilledSlot): Partial<AirState> =>
  unconfirmed(partOf(iotId, airIndex), {})

/** A slot as it was read, in the state that it was sent. */
export const withSent = (iotId: string, slot: FilledSlot): FilledSlot => ({
  ...slot,
  ...unconfirmed(partOf(iotId, slot.airIndex), { ...slot }),
})

/** Whether the list knows this one. Of one that was just matched, only the list tells the id. */
export async function isListed(iotId: string, slot: FilledSlot) {
  if (slot.id !== '') return true
  const slots = await readSlots(iotId)
  const found = slots?.find(({ airIndex }) => sameId(airIndex, slot.airIndex))
  if (found) Object.assign(slot, withSent(iotId, found))
  else if (slots) toast('空调不存在')
  return !!found
}

/** A command carries the whole state; what the slot has never held stays missing. */
const commandFor = ({ row, airIndex, pid, mode, power, temp, windSpeed }: FilledSlot, iotId: string) => ({
  code: row,
  index: `${airIndex}`,
  iotId: pid ?? iotId,
  mode,
  power,
  temp,
  windSpeed,
})

/** Changes the state, or what is stored with it. The call starts from what those before it have sent. */
export const changeState = (
  iotId: string,
  slot: FilledSlot,
  change: Partial<AirState>,
  send: (whole: ReturnType<typeof commandFor>) => Promise<ServiceReply>,
) =>
  inTurn(`air ${iotId} ${slot.airIndex}`, async () => {
    Object.assign(slot, lastSent(iotId, slot))
    const { row } = slot
    const reply = await send({ ...commandFor(slot, iotId), ...change })
    // Of one that was matched anew meanwhile it tells nothing.
    if (reply.code === 0 && slot.row === row) show(iotId, slot, change)
    return reply
  })
