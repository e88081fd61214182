import type { DeviceRecord } from '@/api/devices'
import { getAirConditionDeviceList } from '@/api/devices/air'
import { sameId } from '@/api/loose'
import { mayBuildOn, useReading } from '@/api/reading'
import { dataOf } from '@/api/request'
import { once } from '@/platform/async'
import type { Interval } from '@/platform/pageStack'
import { mayControl } from '../control'
import { openMatching, openSlot } from '../links'
import { type FilledSlot, filledSlots, withSent } from './slots'

/** The air conditioners of a controller. What has passed counts at once, whatever becomes of the next read. */
export function useSlots(device: DeviceRecord, every?: Interval) {
  const { iotId } = device
  const slots = useReading(
    async () =>
      filledSlots(dataOf(await getAirConditionDeviceList(iotId))).map(slot => withSent(iotId, slot)),
    { every, blank: mayControl() && (() => []) },
  )

  const slotAt = (number: number) => slots.data?.find(({ airIndex }) => sameId(airIndex, number))

  function put(number: number, slot?: FilledSlot) {
    const others = slots.data?.filter(({ airIndex }) => !sameId(airIndex, number)) ?? []
    slots.data = slot ? [...others, slot] : others
  }

  /** Leads to the air conditioner, or to the matching of one. */
  const open = once(async (number: number): Promise<void> => {
    // A known one can be looked at, even where the slots can't be read again.
    const known = !slots.busy && slotAt(number)
    if (mayControl() && !known && !(await mayBuildOn(slots))) return
    const slot = slotAt(number)
    if (slot) {
      if (await openSlot(device, slot)) put(number)
    } else if (mayControl()) await openMatching(device, number, matched => put(number, matched))
  })

  return { slots, slotAt, open }
}
