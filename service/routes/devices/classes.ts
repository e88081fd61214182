/*
 * Manages the classes into which a store sorts its devices, the order of classes and devices, and
 * moves of a device to another class or store. Classes and devices lie in the same store entry,
 * and a device points to its class by the classificationId in its record, where 0 means none.
 * Handlers that remove a class or move a device must therefore keep the list and the records in
 * step. They check first and change afterwards, so a refusal leaves both as they were.
 */
import { Hono } from 'hono'
import type { DeviceClass } from '../../../src/api/devices/classes'
import { nameFault, sort } from '../../classes'
import { devicesOf, onDevice, onStore } from '../../devices/find'
import { same } from '../../ids'
import { awkward, ok, refuse } from '../../reply'
import { myStore, NO_STORE, needs, SET_INFO, SET_PRODUCT } from '../../rights'
import type { StoreDevices } from '../../seed/devices'
import type { StandIn } from '../../standIn'

/** The classes of a store's devices, and the order of both. */
export const deviceClass = new Hono<StandIn>()

deviceClass.get(
  '/app/classification/getClassification/:storeId',
  onStore(({ classes }) => ({ classLists: awkward(classes) })),
)

const names = (classes: DeviceClass[]) => classes.map(({ classificationName }) => classificationName)

deviceClass.post(
  '/app/classification/insertClassification',
  needs('app:device:classManage:add'),
  onStore<{ classificationName: string; storeId: string }>(({ classes }, { classificationName, storeId }) => {
    // The existing names are handed over with the new one, and whatever fault comes back is the
    // reason for the refusal.
    const fault = nameFault(names(classes), classificationName)
    if (fault) return refuse(fault)
    // Ids start from the store's number times 100, then go one past the highest: store 7 gives its
    // first class 701, and after 705 comes 706.
    const id = Math.max(Number(storeId) * 100, ...classes.map(({ id }) => id)) + 1
    classes.push({ id, classificationName })
  }),
)

deviceClass.post(
  '/app/classification/updateClassification/:classId',
  needs('app:device:classManage:edit'),
  c => {
    // The path has no store, so the class is sought through the stores of the world. A match in a
    // store that isn't the caller's is passed over like no match.
    for (const [storeId, { classes }] of c.get('world').devices) {
      const found = classes.find(({ id }) => same(id, c.req.param('classId')))
      if (!found || !myStore(c, storeId)) continue
      const name = c.req.query('newName') ?? ''
      // The class itself is left out, so keeping its present name doesn't count as a clash.
      const others = classes.filter(other => other !== found)
      const fault = nameFault(names(others), name)
      if (fault) return refuse(fault)
      found.classificationName = name
      return ok()
    }
    return refuse('分类不存在')
  },
)

deviceClass.delete(
  '/app/classification/deleteClassification/:classId/:storeId',
  needs('app:device:classManage:delete'),
  onStore<{ classId: string }>(({ classes, devices }, { classId }) => {
    const place = classes.findIndex(({ id }) => same(id, classId))
    if (place < 0) return refuse('分类不存在')
    const [{ id }] = classes.splice(place, 1)
    // Devices of the removed class fall back to no class; otherwise they would point to an id that
    // no longer exists.
    for (const { record } of devices) if (record.classificationId === id) record.classificationId = 0
  }),
)

deviceClass.post(
  '/app/classification/updateDeviceSort/:storeId',
  needs('app:device:classManage:count'),
  onStore<{ list: unknown[] }>(({ classes }, { list }) => sort(classes, list, ({ id }) => id)),
)

// Here the body as a whole is the list of iotIds, whereas the classes come under a list field.
deviceClass.post(
  '/app/device/sortDeviceList/:storeId/:classId',
  needs('app:device:manage:deviceListSort'),
  onStore(async ({ devices }, _, c) => sort(devices, await c.req.json(), ({ iotId }) => iotId)),
)

/**
 * A class id of 0 or an empty one means no class, which needs no match in the store.
 */
const isClass = ({ classes }: StoreDevices, classId: unknown) =>
  !Number(classId) || classes.some(({ id }) => same(id, classId))

deviceClass.post(
  '/app/device/bindDevice',
  needs(SET_INFO, 'app:device:manage:bindDevice'),
  onDevice<{ classId: string }>(({ record }, { classId }, c) => {
    if (!isClass(devicesOf(c.get('world'), record.storeId), classId)) return refuse('分类不存在')
    record.classificationId = Number(classId)
  }),
)

deviceClass.post(
  '/app/device/replace-device-store',
  needs(SET_PRODUCT),
  onDevice<{ storeId: string; classificationId: string }>((device, { storeId, classificationId }, c) => {
    // The target must be one of the caller's stores before its devices are looked up.
    const target = myStore(c, storeId) && devicesOf(c.get('world'), storeId)
    if (!target) return refuse(NO_STORE)
    if (!isClass(target, classificationId)) return refuse('分类不存在')
    // The old list is found through the record's storeId, so this has to come before the record is
    // changed below.
    const { devices } = devicesOf(c.get('world'), device.record.storeId)
    // Taken out before it is added, so a move within the same store puts the device last instead
    // of listing it twice.
    devices.splice(devices.indexOf(device), 1)
    target.devices.push(device)
    Object.assign(device.record, { storeId: Number(storeId), classificationId: Number(classificationId) })
    // A gateway's sub-devices are found by this field, so the moved device no longer shows under
    // its former gateway.
    device.gateway = undefined
  }),
)
