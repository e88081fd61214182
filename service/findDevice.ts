import type { Context } from 'hono'
import { ok, refuse } from './reply'
import { type Device, seedDevices } from './seed/devices'
import type { StandIn } from './standIn'
import { myStore } from './store'
import type { World } from './world'

type Call = Context<StandIn>

/** The classes and devices of a store, in their order. */
export function devicesOf({ devices, keys }: World, storeId: unknown) {
  const id = Number(storeId)
  const found = devices.get(id) ?? seedDevices(keys, id)
  devices.set(id, found)
  return found
}

/** The device with an id, if it stands in a store that the user may enter. */
export function myDevice(c: Call, iotId: unknown) {
  for (const { devices } of c.get('world').devices.values()) {
    const found = devices.find(device => device.iotId === iotId)
    if (found) return myStore(c, found.record.storeId) && found
  }
}

/** What a call's handler answers: a reply of its own, or the data of a success. */
const reply = (answer: unknown) =>
  // The server brings a Response class of its own, so there is no instance to test for.
  answer && typeof answer === 'object' && 'headers' in answer ? (answer as Response) : ok(answer)

/** Answers a call about the device that its address or its body names. */
export const onDevice =
  <Body extends object>(act: (device: Device, body: Body, c: Call) => unknown) =>
  async (c: Call) => {
    const text = c.req.method === 'GET' ? '' : await c.req.text()
    const body = { ...(text && JSON.parse(text)), ...c.req.query(), ...c.req.param() }
    const device = myDevice(c, body.iotId)
    if (!device) return refuse('设备不存在或已解绑')
    return reply(act(device, body, c))
  }

/** Answers a call about the devices of the store in its address. */
export const onStore =
  (act: (store: ReturnType<typeof devicesOf>, c: Call) => unknown) => async (c: Call) => {
    const storeId = c.req.param('storeId') ?? c.req.query('storeId')
    if (!myStore(c, storeId)) return refuse('无权访问该门店')
    return reply(await act(devicesOf(c.get('world'), storeId), c))
  }
