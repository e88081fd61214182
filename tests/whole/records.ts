// What pages are opened with, found in the current store of the stand-in.
import { type DeviceRecord, getDeviceByClass } from '@/api/devices'
import { getClassificationMusicList } from '@/api/devices/audio'
import { getDeviceOTAList } from '@/api/devices/firmware'
import { getProductConnectType } from '@/api/devices/pairing'
import { listOf } from '@/api/loose'
import { getRepairOrderDetail, type RepairOrder } from '@/api/repair'
import { dataOf, type ServiceReply } from '@/api/request'
import { getSmartModeListByTypeId } from '@/api/scenes'
import { getSmartMoveTimingList } from '@/api/scenes/batchTimings'
import { readSlots } from '@/devices/air/slots'
import { startUpgrade } from '@/devices/firmware'
import { isKind, type ProductKind, productKeys } from '@/devices/kinds'
import { nameOf } from '@/devices/names'
import { stored } from '@/platform/storage'
import { menuOf } from '@/scenes/catalogue'
import type { Column } from '@/scenes/catalogue/pages'
import { readEntries } from '@/scenes/choosing'
import { classesHere, type SmartKind } from '@/scenes/classes'

/**
 * Stops only null and undefined; 0, false and an empty string are returned as they are. Throwing
 * here names the missing record before a page is opened with it.
 */
export function sure<T>(value: T) {
  if (value === null || value === undefined) throw new Error('the stand-in has no such record')
  return value
}

export const read = <T>(reply: ServiceReply<T>) => sure(dataOf(reply))
/**
 * For an empty list `at(0)` is undefined, so this throws rather than answer undefined.
 */
export const first = <T>(list?: readonly T[] | null) => sure(listOf(list).at(0))

/** One that is online, if there is one. */
export async function deviceOf(kind: ProductKind): Promise<DeviceRecord> {
  const { devices } = read(await getDeviceByClass(-1, stored.storeId))
  const all = listOf(devices).filter(device => isKind(device, kind))
  // Status 1 is preferred, but any device of the kind will do. With none at all `first` throws.
  return all.find(({ status }) => status === 1) ?? first(all)
}

export const idOf = async (kind: ProductKind) => ({ iotId: (await deviceOf(kind)).iotId })

/**
 * Returns a function, so nothing is asked until a page is opened. `more` is spread last: an `item`
 * in it would replace the record found.
 */
export const device =
  <const More extends object = object>(kind: ProductKind, more = {} as More) =>
  async () => ({ item: await deviceOf(kind), ...more })

export async function playList() {
  const item = await deviceOf('smartAudio4GOC')
  const { id, name, effect } = first(read(await getClassificationMusicList(stored.storeId, item.iotId, 'ad')))
  // The service's `effect` may be of another type or absent; `!!` makes it a plain boolean.
  return { item, list: { id, name: sure(name), effect: !!effect, type: 'ad' as const } }
}

export async function airConditioner() {
  const item = await deviceOf('hxdAirControl')
  return { item, airInfo: first(await readSlots(item.iotId)) }
}

/**
 * Keeps just the two values that point to a slot, taken from the first slot `airConditioner`
 * finds.
 */
export async function slot() {
  const { item, airInfo } = await airConditioner()
  return { iotId: item.iotId, airIndex: airInfo.airIndex }
}

export const productOf = async (kind: ProductKind) => read(await getProductConnectType(productKeys()[kind]))

/** A new device, or a gateway and what is to join it. */
export const pairing =
  (kind: ProductKind, joining = kind) =>
  async () => ({
    baseModel: await deviceOf(kind),
    matchNetWorkDeviceModel: await productOf(joining),
  })

/**
 * Doesn't only read: each call starts an upgrade to the first firmware listed, since the page
 * needs what `startUpgrade` returns. The current version is made up.
 */
export async function upgrade() {
  const item = await deviceOf('SuperKongZhiPelmora2')
  const { firmwareId, destVersion } = first(read(await getDeviceOTAList(item.productkey, 1, 10)).list)
  const wanted = { firmwareId: sure(firmwareId), destVersion: sure(destVersion), currentVersion: '1.0.0' }
  return { upgrade: sure(await startUpgrade(item, wanted)) }
}

/** The first eighteen orders have their status as id. */
export const orderOf = async (status: number) => read(await getRepairOrderDetail(status)) as RepairOrder
export const order = (status: number) => async () => ({ item: await orderOf(status) })

/**
 * Takes the first class with a real id: `Number` gives 0 for '0' and NaN for a word, both skipped,
 * while '12' passes.
 */
export const classOf = async (kind: SmartKind) =>
  sure((await classesHere(kind).read()).find(({ id }) => Number(id)))

export const smartClass = (kind: SmartKind) => async () => ({ kind, classificationInfo: await classOf(kind) })

/**
 * Looks only in the class that `classOf` picks, so that class must hold a scene.
 */
export const scene = async () =>
  first(read(await getSmartModeListByTypeId(stored.storeId, (await classOf('scenes')).id)))

/**
 * Passes `time` and `devices` through `listOf`; the other fields stay as read.
 */
export async function batchTiming() {
  const timing = first(read(await getSmartMoveTimingList((await classOf('timings')).id)))
  return { batchTimingInfo: { ...timing, time: listOf(timing.time), devices: listOf(timing.devices) } }
}

/**
 * Fails early if the kind has no menu in this column, as `menuOf` then gives nothing to read
 * entries from.
 */
export const choosing = (kind: ProductKind, column: Column) => async () => {
  const item = await deviceOf(kind)
  const { entries } = await readEntries(item, sure(menuOf(item, column)))
  return { choosing: { column, heading: nameOf(item), entries } }
}
