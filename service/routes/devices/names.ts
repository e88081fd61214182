/*
 * Stores nicknames, descriptions and channel names of devices, and suggests names for them. A new
 * nickname can also move the device to another class through `matchingClass`, which the pairing
 * routes use too. Numbered names are never stored as a list: `onlyNames` rebuilds them from a type
 * id, both for listing and for binding one to a device.
 */
import { Hono } from 'hono'
import type { DevicePropertyEntity } from '../../../src/api/devices'
import { devicesOf, myDevice, NO_DEVICE, onDevice, onStore } from '../../devices/find'
import { same } from '../../ids'
import { awkward, ok, refuse } from '../../reply'
import { CONTROL, needs, SET_INFO } from '../../rights'
import type { Device } from '../../seed/devices'
import { commonNames, onlyNameTypes } from '../../seed/devices/names'
import type { StandIn } from '../../standIn'
import type { World } from '../../world'

/** What devices and their channels are called. */
export const deviceNames = new Hono<StandIn>()

const mayName = needs(SET_INFO, CONTROL)

/** The class that shares two letters with a name. */
export function matchingClass(world: World, { record }: Device, name: string) {
  // Cuts the name into overlapping pairs: '冷藏柜' gives '冷藏' and '藏柜'. A name of one letter has no
  // pairs and so matches no class. If several classes match, the first in the store's order wins.
  const pairs = [...name].slice(1).map((_, i) => name.slice(i, i + 2))
  return devicesOf(world, record.storeId).classes.find(({ classificationName }) =>
    pairs.some(pair => classificationName.includes(pair)),
  )
}

deviceNames.put(
  '/app/device/updateDeviceNickName',
  mayName,
  onDevice<{ nickName: string; autoChangeClassification?: string }>(
    (device, { nickName, autoChangeClassification }, c) => {
      if (!nickName.trim()) return refuse('名称不能为空')
      device.record.nickName = nickName
      // Only 'Y' asks for reclassification, and without a matching class the device keeps the one
      // it has.
      const found = autoChangeClassification === 'Y' && matchingClass(c.get('world'), device, nickName)
      if (found) device.record.classificationId = found.id
    },
  ),
)

deviceNames.put(
  '/app/device/updateDeviceDes',
  needs(SET_INFO),
  onDevice<{ des: string }>(({ record }, { des }) => {
    record.description = des
  }),
)

deviceNames.post('/app/device/updatedevciedesc', mayName, async c => {
  const names: Required<DevicePropertyEntity>[] = await c.req.json()
  const device = myDevice(c, names[0]?.iotId)
  if (!device) return refuse(NO_DEVICE)
  // The first entry picks the device, and the list sent replaces the stored one whole, so a
  // channel left out loses its entry.
  device.record.devicePropertyEntities = names
  return ok()
})

deviceNames.get('/app/device-common-use-name/get-all/:companyId', () =>
  ok(awkward(commonNames, ['deviceCommonUseCategoryName'])),
)

/** The names that a company's devices of one product have, or their channels. */
function namesInUse(world: World, { companyId, productKey }: Record<string, string>, ofChannels: boolean) {
  // Gathers names across the stores of the company; a store without device data adds nothing.
  const names = world.stores
    .filter(store => same(store.companyId, companyId))
    .flatMap(({ storeId }) => world.devices.get(Number(storeId))?.devices ?? [])
    .filter(({ record }) => record.productkey === productKey)
    .flatMap(({ record }) =>
      ofChannels ? record.devicePropertyEntities.map(({ verProperty }) => verProperty) : record.nickName,
    )
  // The Set keeps the order of first appearance, which the `recent-` and `newest-` routes below
  // depend on. Devices without a nickname drop out here.
  return [...new Set(names)].filter(name => name)
}

// Both routes read the same ordered list. Of 20 distinct names, `recent-` gives the 1st to the
// 12th, and `newest-` the 20th down to the 15th.
for (const [path, ofChannels] of [
  ['names', false],
  ['property-names', true],
] as const) {
  deviceNames.get(`/app/product/recent-${path}`, c =>
    ok(namesInUse(c.get('world'), c.req.query(), ofChannels).slice(0, 12)),
  )
  deviceNames.get(`/app/product/newest-${path}`, c =>
    ok(namesInUse(c.get('world'), c.req.query(), ofChannels).reverse().slice(0, 6)),
  )
}

deviceNames.get('/app/device/getOnlyNameTypeList', c => ok(onlyNameTypes(c.get('world').name)))

/** Ten numbered names for each type; `flag` marks those in use. */
const onlyNames = (typeId: unknown) => {
  const type = onlyNameTypes('')
    .flatMap(({ two }) => two)
    .find(({ id }) => same(id, typeId))
  // The id carries its type: type 3 gives 301 to 310. Binding divides by 100 to get back to the
  // type, so a type can't have 100 names or more.
  return type
    ? Array.from({ length: 10 }, (_, i) => ({
        id: Number(type.id) * 100 + i + 1,
        name: `${type.name}${i + 1}`,
      }))
    : []
}

deviceNames.get(
  '/app/device/getOnlyNameList',
  onStore<{ id: string }>(({ devices }, { id }) =>
    awkward(
      onlyNames(id).map(entry => ({
        ...entry,
        flag: devices.some(({ record }) => record.onlyName === entry.name),
      })),
      ['flag'],
    ),
  ),
)

deviceNames.post(
  '/app/device/bindDeviceOnlyName',
  needs(SET_INFO),
  onDevice<{ onlyNameId: string }>((device, { onlyNameId }, c) => {
    // Undoes the numbering of `onlyNames`: 1203 leads to type 12, and there to its third name.
    const name = onlyNames(Math.floor(Number(onlyNameId) / 100)).find(({ id }) => same(id, onlyNameId))?.name
    const { devices } = devicesOf(c.get('world'), device.record.storeId)
    // The device itself is left out, so binding the name it already has succeeds. Names need to be
    // unique only within the store.
    if (devices.some(other => other !== device && other.record.onlyName === name))
      return refuse('该名称已被其他设备使用')
    device.record.onlyName = name
  }),
)
