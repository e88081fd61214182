import { refuse, reply } from '../reply'
import { myStore, NO_STORE } from '../rights'
import { type Device, type StoreDevices, seedDevices } from '../seed/devices'
import { type Call, toldBy } from '../standIn'
import type { World } from '../world'

/** The classes and devices of a store, in their order. */
export function devicesOf({ devices, keys }: World, storeId: unknown) {
  const id = Number(storeId)
  const found = devices.get(id) ?? seedDevices(keys, id)
  devices.set(id, found)
  return found
}

/** The first device that fits, in the stores that the user may enter. */
export function findDevice(c: Call, fits: (device: Device) => unknown) {
  for (const [storeId, { devices }] of c.get('world').devices) {
    const found = myStore(c, storeId) && devices.find(fits)
    if (found) return found
  }
}

export const myDevice = (c: Call, iotId: unknown) => findDevice(c, device => device.iotId === iotId)

/** A key is a device's id, or that and the digit of a channel. */
export function myChannel(c: Call, key = '') {
  const device = myDevice(c, key) ?? myDevice(c, key.slice(0, -1))
  return device && { device, channel: key.slice(device.iotId.length) }
}

export const NO_DEVICE = '设备不存在或已解绑'
export const OFFLINE = '设备不在线，请检查设备后重试'

/** Answers a call about the device that it names. */
export const onDevice =
  <Told extends object>(act: (device: Device, told: Told, c: Call) => unknown) =>
  async (c: Call) => {
    const told = await toldBy(c)
    const device = myDevice(c, told.iotId)
    return device ? reply(act(device, told, c)) : refuse(NO_DEVICE)
  }

/** Answers a call about the devices of the store that it names. */
export const onStore =
  <Told extends object>(act: (store: StoreDevices, told: Told, c: Call) => unknown) =>
  async (c: Call) => {
    const told = await toldBy(c)
    if (!myStore(c, told.storeId)) return refuse(NO_STORE)
    return reply(await act(devicesOf(c.get('world'), told.storeId), told, c))
  }
