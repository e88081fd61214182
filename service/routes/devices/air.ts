/*
 * Lists, controls, saves, renames and removes the air conditioners kept in a device's `slots`, and
 * serves the brands and codes to choose from. Two families of addresses share the same data, and
 * for commands and saving also the same handlers. Calls that name a device find it directly, while
 * those that name only an air conditioner go through `findSlot`.
 */
import { Hono } from 'hono'
import type { AirConditionerCommand, AirConditionerSlot, NewSlot } from '../../../src/api/devices/air'
import { findDevice, myDevice, NO_DEVICE, onDevice } from '../../devices/find'
import { writeLog } from '../../devices/log'
import { same } from '../../ids'
import { awkward, ok, refuse } from '../../reply'
import { CONTROL, needs } from '../../rights'
import { brands, slotId } from '../../seed/devices/air'
import type { Call, StandIn } from '../../standIn'
import { later } from '../../time'

/** The air conditioners of controllers and boards, and the two libraries of their codes. */
export const air = new Hono<StandIn>()

// Copied first, because `reverse` works in place and would turn the stored order round at each
// call.
air.get(
  '/app/hxd/getAirList',
  onDevice(({ slots }) => awkward([...slots].reverse())),
)

/** Above every slot number, in whose place a Zigbee test names its brand. */
const FIRST_BRAND = 11
const brandList = Object.keys(brands).map((name, i) => ({ name, index: FIRST_BRAND + i }))
/**
 * Undoes the offset of `brandList`: 11 gives the first brand's codes and 12 the second's. This
 * relies on `Object.keys` and `Object.values` sharing one order. A number without a brand gives an
 * empty list.
 */
const codesOf = (key: string) => Object.values(brands)[Number(key) - FIRST_BRAND] ?? []

air.get('/app/hxd/getBrand', () => ok(brandList))
air.get('/app/hxd/getRow/:index', c => ok(codesOf(c.req.param('index'))))
air.get('/app/zigbee/airBrand', () =>
  ok(awkward(brandList.map(({ name, index }) => ({ airName: name, id: index })))),
)
air.get('/app/zigbee/airCode/:id', c =>
  ok(codesOf(c.req.param('id')).map(code => ({ code, airBrandId: Number(c.req.param('id')) }))),
)

/** How long a command takes to show in the list. */
const LAG = 2000

air.on(
  'POST',
  ['/app/hxd/sendOrderToAir', '/app/zigbee/controlAir'],
  needs(CONTROL),
  onDevice<AirConditionerCommand>((device, { code, index, iotId, ...state }, c) => {
    if (!device.record.status) return refuse('设备离线')
    if (!code) return refuse('缺少空调码')
    // Under another code it is a test, of which nothing is kept.
    const slot = device.slots.find(({ airIndex, row }) => `${airIndex} ${row}` === `${index} ${code}`)
    if (!slot) return
    // Only the change of the slot is put off; the log entry below is written at once.
    later(LAG, () => Object.assign(slot, state))
    writeLog(c, device, state.power === '1' ? `打开空调，${state.temp}℃` : '关闭空调', {
      iotId: iotId + index,
    })
  }),
)

air.on('POST', ['/app/hxd/save', '/app/zigbee/save'], needs(CONTROL), async c => {
  const slot = await c.req.json<NewSlot>()
  const device = myDevice(c, slot.pid)
  if (!device) return refuse(NO_DEVICE)
  // Saving to a taken index replaces what was there. With slots 1, 2 and 3, saving 2 leaves 1, 3,
  // 2, and the reversed list then shows the saved one first.
  const others = device.slots.filter(({ airIndex }) => !same(airIndex, slot.airIndex))
  device.slots = [...others, { ...slot, id: slotId(device, slot.airIndex) }]
  return ok()
})

/**
 * The id comes without its device, so the devices are searched for one that holds it. The same
 * test then picks the slot, which is why index 0 exists whenever a device was found.
 */
function findSlot(c: Call, id: unknown) {
  const isMeant = (slot: AirConditionerSlot) => same(slot.id, id)
  const device = findDevice(c, ({ slots }) => slots.some(isMeant))
  return device && { device, slot: device.slots.filter(isMeant)[0] }
}

// The whole record is written, not only its name.
air.put('/app/hxd/updateAirDesc', needs(CONTROL), async c => {
  // Only the first entry of the array counts. Its id serves to find the slot and isn't written
  // back.
  const [{ id, ...record }] = await c.req.json<AirConditionerSlot[]>()
  const found = findSlot(c, id)
  if (!found) return refuse('空调不存在')
  Object.assign(found.slot, record)
  return ok()
})

air.delete('/app/hxd/deleteVirDevice', needs(CONTROL), c => {
  const found = findSlot(c, c.req.query('id'))
  if (!found) return refuse('空调不存在')
  // Compares by identity, so `findSlot` has to return the stored object itself and not a copy.
  found.device.slots = found.device.slots.filter(slot => slot !== found.slot)
  return ok()
})
