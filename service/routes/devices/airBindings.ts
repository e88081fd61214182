/*
 * Ties a thermometer and an electricity meter to the channels of an air conditioner and reports
 * what the tied device measures. Both sorts share one set of handlers: the loop registers a read,
 * a bind and an unbind route per sort, with the sort's name in the path. Binding writes an entry
 * under sort and channel in the device's bindings, and reading follows that entry to the other
 * device and adds its figures.
 */
import dayjs from 'dayjs'
import { Hono } from 'hono'
import type { NewBinding } from '../../../src/api/devices/air'
import { devicesOf, myDevice, NO_DEVICE, onDevice } from '../../devices/find'
import { liveValues } from '../../devices/live'
import { used } from '../../devices/meters'
import { kept } from '../../kept'
import { refuse } from '../../reply'
import { CONTROL, needs } from '../../rights'
import type { Device } from '../../seed/devices'
import { seedBindings } from '../../seed/devices/air'
import type { StandIn } from '../../standIn'
import type { World } from '../../world'

/** The thermometer and the meter of an air conditioner. */
export const airBindings = new Hono<StandIn>().basePath('/app/device-rel')

/**
 * The bind and unbind handlers change the returned object in place, so they count on getting the
 * same object for the same device on later calls.
 */
const bindingsOf = kept((device: Device, world: World) =>
  seedBindings(device, devicesOf(world, device.record.storeId).devices),
)

/** What a bound device tells, in its own units. */
const figures = {
  // Without a probe the plain T and H are read; probe 2 reads T2 and H2.
  thermometer(device: Device, probe?: number) {
    const values = liveValues(device)
    return { temp: values[`T${probe ?? ''}`], humidity: values[`H${probe ?? ''}`] }
  },
  electricity(device: Device) {
    const now = dayjs()
    // Hours worked so far today, counted from 8 o'clock and held between 0 and 13: 0 at 7:00, 2 at
    // 10:30, 13 from 21:00 on. Earlier days of the month count 13 each, so on the 3rd at 10:30 the
    // month has 13 * 2 + 2 = 28.
    const today = Math.min(13, Math.max(0, now.hour() - 8))
    return {
      todayEle: used([device], now.startOf('day')),
      thisMonthEle: used([device], now.startOf('month')),
      currentPower: liveValues(device).Power,
      todayWorkHour: today,
      yesterdayWorkHour: 13,
      thisMonthWorkHour: 13 * (now.date() - 1) + today,
    }
  },
}

for (const sort of ['thermometer', 'electricity'] as const) {
  airBindings.get(
    `/get-bind-${sort}`,
    onDevice<NewBinding>((device, { channel }, c) => {
      const binding = bindingsOf(device, c.get('world'))[sort][channel]
      // No binding, and a binding to a device that myDevice doesn't find for this caller, give the
      // same answer: a null relIotId.
      const bound = binding && myDevice(c, binding.relIotId)
      if (!bound) return { relIotId: null }
      const { classificationId: relClassificationId, productkey: relProductKey } = bound.record
      return { ...binding, relClassificationId, relProductKey, ...figures[sort](bound, binding.relChannel) }
    }),
  )
  airBindings.post(
    `/bind-${sort}`,
    needs(CONTROL),
    onDevice<NewBinding>((device, { channel, relIotId, relChannel }, c) => {
      // The device to be tied must be found for the caller too, not just the air conditioner.
      if (!myDevice(c, relIotId)) return refuse(NO_DEVICE)
      // One channel holds one device per sort, so this replaces an earlier binding.
      bindingsOf(device, c.get('world'))[sort][channel] = { relIotId, relChannel }
    }),
  )
  airBindings.delete(
    `/unbind-${sort}`,
    needs(CONTROL),
    onDevice<NewBinding>((device, { channel }, c) => {
      // Unbinding a channel that has no binding changes nothing and is no error.
      delete bindingsOf(device, c.get('world'))[sort][channel]
    }),
  )
}
