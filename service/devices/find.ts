import type { Context } from 'hono'
import { ok, refuse } from '../reply'
import { myStore } from '../routes/store'
import { type Device, type StoreDevices, seedDevices } from '../seed/devices'
import type { StandIn } from '../standIn'
import type { World } from '../world'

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
export const reply = (answer: unknown) =>
  // The server brings a Response class of its own, so there is no instance to test for.
  answer && typeof answer === 'object' && 'headers' in answer ? (answer as Response) : ok(answer)

/** What a call tells, in its address and its body together. */
export async function toldBy(c: Call) {
  const text = c.req.method === 'GET' ? '' : await c.req.text()
  return { ...(text && JSON.parse(text)), ...c.req.query(), ...c.req.param() }
}

/** Answers a call about the device that it names. */
export const onDevice =
  <Told extends object>(act: (device: Device, told: Told, c: Call) => unknown) =>
  async (c: Call) => {
    const told = await toldBy(c)
    const device = myDevice(c, told.iotId)
    return device ? reply(act(device, told, c)) : refuse('设备不存在或已解绑')
  }

/** Answers a call about the devices of the store that it names. */
export const onStore =
  <Told extends object>(act: (store: StoreDevices, told: Told, c: Call) => unknown) =>
  async (c: Call) => {
    const told = await toldBy(c)
    if (!myStore(c, told.storeId)) return refuse('无权访问该门店')
    return reply(await act(devicesOf(c.get('world'), told.storeId), told, c))
  }
