import type { DeviceRecord } from '@/api/devices'
import {
  type AirConditionerCommand,
  getAirBrandList,
  getAirCodeList,
  getHXDAirBrandList,
  getHXDAirCodeList,
  type NewSlot,
  postControllerAir,
  postControllerHXDAir,
  postSaveAirInfo,
  postSaveHXDAirInfo,
} from '@/api/devices/air'
import { type Loose, listOf } from '@/api/loose'
import { dataOf, type Id, refused, type ServiceReply, unsuccessful } from '@/api/request'
import { holdOn } from '@/platform/dialogs'
import { isKind, traitsOf } from '../kinds'

export interface Brand {
  name: string
  key: Id
}

export interface CodeSet {
  code: Id
  /** What its tests name in place of the slot. */
  index?: Id | null
}

/** Where a controller's codes come from, and where its commands go. */
interface Library {
  brands(): Promise<Brand[]>
  codes(brand: Brand): Promise<CodeSet[]>
  send(command: Loose<AirConditionerCommand>): Promise<ServiceReply>
  save(slot: NewSlot): Promise<ServiceReply>
  /** Judges a test or a save. */
  failed: typeof refused
  /** Said when a command has passed. */
  sent?: string
}

const infrared: Library = {
  brands: async () =>
    listOf(dataOf(await getHXDAirBrandList()), 'name', 'index').map(({ name, index }) => ({
      name,
      key: index,
    })),
  codes: async ({ key }) => listOf(dataOf(await getHXDAirCodeList(key))).map(code => ({ code })),
  send: postControllerHXDAir,
  save: postSaveHXDAirInfo,
  failed: unsuccessful,
  sent: '指令已下发',
}

const zigBee: Library = {
  brands: async () =>
    listOf(dataOf(await getAirBrandList()), 'airName').map(({ airName, id }) => ({ name: airName, key: id })),
  codes: async ({ key }) =>
    listOf(dataOf(await getAirCodeList(key)), 'code').map(({ code, airBrandId }) => ({
      code,
      index: airBrandId ?? key,
    })),
  send: postControllerAir,
  save: postSaveAirInfo,
  failed: refused,
}

export const libraryOf = (device: DeviceRecord) => (traitsOf(device).codeLibrary ? infrared : zigBee)

/** A LoRa controller takes its time over a command; true when the user has been made to wait. */
export function waitFor(device: DeviceRecord) {
  const slow = isKind(device, 'loraAirControl')
  if (slow) holdOn('指令已下发，请稍后', 7)
  return slow
}
