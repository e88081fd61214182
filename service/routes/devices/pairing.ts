/*
 * Brings devices into stores and takes them out again. A device sits either in `world.unbound` or
 * in the list of one store, and `moveTo` carries it between them. Looking a device up by serial
 * puts it in `world.inHand`; the broadcast answered by `airwaves` then turns that device online,
 * and the classification call binds it to a store. Joining a network or a gateway finishes later,
 * after the call has been answered.
 */
import { Hono } from 'hono'
import type { DeviceBindState, DeviceIdentity } from '../../../src/api/devices/pairing'
import { devicesOf, NO_DEVICE, onDevice, onStore } from '../../devices/find'
import { decode } from '../../devices/listening'
import { toRecord } from '../../devices/live'
import { pictureUrl } from '../../devices/pictures'
import { same } from '../../ids'
import { awkward, ok, refuse } from '../../reply'
import { myStore, needs, SET_PRODUCT } from '../../rights'
import type { Device } from '../../seed/devices'
import { type KnownKind, kinds } from '../../seed/devices/kinds'
import {
  allDevices,
  catalogue,
  commonProducts,
  connectTypeOf,
  networks,
  unboundDevice,
} from '../../seed/devices/pairing'
import type { StandIn } from '../../standIn'
import { later } from '../../time'
import type { World } from '../../world'
import { matchingClass } from './names'

/** How devices come into a store, and leave it. */
export const pairing = new Hono<StandIn>()

/** How long a device takes to join a network or a gateway. */
const JOINING = 1500
const UNKNOWN = '未找到该设备'
const mayBind = needs('app:device:manage:bindDevice', SET_PRODUCT)

/**
 * Product keys differ by world, so the kind is found by searching the world's `keys` backwards. An
 * unknown key gives undefined.
 */
const kindOf = ({ keys }: World, productKey?: string) =>
  (Object.keys(kinds) as KnownKind[]).find(kind => keys[kind] === productKey)

const byId = (world: World, iotId?: string) => allDevices(world).find(device => device.iotId === iotId)

const bySerial = (world: World, serial?: string) =>
  allDevices(world).find(({ record }) => record.deviceName === serial)

const identity = ({ iotId, record }: Device): DeviceIdentity => ({
  IotId: iotId,
  ProductKey: record.productkey,
  DeviceName: `${record.deviceName}`,
  ProductName: `${record.pkName}`,
})

/** Store 0 stands for none. */
function moveTo(world: World, device: Device, storeId: number) {
  // Picks the lists themselves, not copies, so that the changes below reach the world.
  const [from, to] = [device.record.storeId, storeId].map(id =>
    id ? devicesOf(world, id).devices : world.unbound,
  )
  // A device that is already there keeps its place and its class.
  if (from === to) return
  // The record's `storeId` must agree with the list that holds the device: `indexOf` would
  // otherwise give -1, and `splice` would remove the last device instead.
  from.splice(from.indexOf(device), 1)
  to.push(device)
  // The class is cleared with the move, so a caller that wants one has to set it afterwards.
  Object.assign(device.record, { storeId, classificationId: 0 })
}

const group = (world: World, id: number, name: string, products: KnownKind[]) => ({
  id,
  name,
  productkeyNameEntities: products.map(kind => ({
    productKey: world.keys[kind],
    type: connectTypeOf(kind),
    pkName: kinds[kind].name,
    onlineDetailsUrl: pictureUrl(world.name, kinds[kind].picture, 'on'),
  })),
})

pairing.get('/app/product/getCommonTypeList', c => ok([group(c.get('world'), 0, '常用', commonProducts)]))

// Each catalogue entry is a pair of name and kinds, spread into the last two parameters of
// `group`. Ids start at 1, as the common group has 0.
pairing.get('/app/product/getProductImgList', c =>
  ok([
    { list: awkward(Object.entries(catalogue).map((entry, i) => group(c.get('world'), i + 1, ...entry))) },
  ]),
)

pairing.get('/app/product/connect-type/:productKey', c => {
  const { productKey } = c.req.param()
  const kind = kindOf(c.get('world'), productKey)
  return kind ? ok({ productKey, type: connectTypeOf(kind) }) : refuse('产品不存在')
})

pairing.get('/app/device/device-product-info', c => {
  const record = bySerial(c.get('world'), c.req.query('deviceName'))?.record
  return record ? ok({ productKey: record.productkey, productName: record.pkName }) : refuse(UNKNOWN)
})

pairing.post(
  '/app/device/getDeviceInfo',
  mayBind,
  onStore<{ productKey: string; deviceName: string }>((_, { productKey, deviceName }, c) => {
    const device = bySerial(c.get('world'), deviceName)
    // A serial that belongs to another product is refused just like an unknown one.
    if (device?.record.productkey !== productKey) return refuse(UNKNOWN)
    // `airwaves` takes no device id from its call, so the device looked up last in this world is
    // the one that joins. A second lookup replaces the first.
    c.get('world').inHand = device
    return identity(device)
  }),
)

pairing.post('/app/device/get-virtual-device', mayBind, c => {
  const world = c.get('world')
  if (kindOf(world, c.req.query('productKey')) !== 'VirtualButton') return refuse('该产品不是虚拟设备')
  // A virtual device has no serial to look up: each call makes a new one, which waits among the
  // unbound until it is given a store.
  const device = unboundDevice(world.keys, 'VirtualButton')
  world.unbound.push(device)
  return ok(identity(device))
})

pairing.get('/app/device/deviceStatus', c => {
  const world = c.get('world')
  const record = byId(world, c.req.query('iotId'))?.record
  if (!record) return refuse(UNKNOWN)
  // An unbound device has no store, so the empty object leaves the store fields undefined and
  // `isBind` becomes 'unbind'.
  const { storeId, storeName, companyId } = world.stores.find(store => store.storeId === record.storeId) ?? {}
  return ok({
    isBind: storeId ? 'bind' : 'unbind',
    isSelf: same(storeId, c.req.query('newStoreId')),
    status: record.status ? 'ONLINE' : 'OFFLINE',
    companyId,
    companyName: world.companies.find(company => company.companyId === companyId)?.companyName,
    storeId,
    storeName,
  } satisfies Partial<DeviceBindState>)
})

// `pk` may hold several product keys, separated by commas; a device with one of them is listed.
pairing.get(
  '/app/zigbee/gateway/:storeId',
  onStore<{ pk: string }>(({ devices }, { pk }, c) =>
    awkward(
      devices
        .filter(({ record }) => pk.split(',').includes(record.productkey))
        .map(device => toRecord(c.get('world').name, device)),
    ),
  ),
)

pairing.post(
  '/app/zigbee/openGatewayaddSon',
  mayBind,
  onDevice((gateway, _, c) => {
    if (!gateway.record.status) return refuse('网关不在线')
    const world = c.get('world')
    const kind = gateway.kind === 'zigbee4Gateway' ? 'weather' : 'loraWeather'
    // The call is answered before the new device exists in the store, so the caller has to look
    // for it again later.
    later(JOINING, () => {
      // Reuses a waiting device of this kind and makes one only if there is none, so the next line
      // is sure to find a `son`.
      if (!world.unbound.some(device => device.kind === kind))
        world.unbound.push(unboundDevice(world.keys, kind))
      const [son] = world.unbound.filter(device => device.kind === kind)
      son.gateway = gateway.iotId
      // Reads the gateway's store when the wait is over, so the new device follows a gateway that
      // has moved meanwhile.
      moveTo(world, son, Number(gateway.record.storeId))
    })
  }),
)

pairing.post(
  '/app/device-auto-classification/set-match-classification',
  mayBind,
  onStore<Record<'iotId' | 'nickName' | 'storeId', string>>((_, { iotId, nickName, storeId }, c) => {
    const world = c.get('world')
    const device = byId(world, iotId)
    if (!device) return refuse(UNKNOWN)
    // Accepts a device that is unbound or already in this store. Repeating the call for the same
    // store therefore only renames and reclassifies it.
    if (![0, Number(storeId)].includes(Number(device.record.storeId))) return refuse('设备已绑定在其他门店')
    if (!nickName.trim()) return refuse('名称不能为空')
    moveTo(world, device, Number(storeId))
    // Has to follow `moveTo`: `matchingClass` searches the store in the device's record, and the
    // move would clear a class set earlier.
    const found = matchingClass(world, device, nickName)
    Object.assign(device.record, { nickName, classificationId: found?.id ?? 0 })
    return found?.classificationName
  }),
)

pairing.post(
  '/app/device/registerPurifier',
  mayBind,
  onStore<Record<'storeId' | 'classificationId' | 'name' | 'code', string>>((_, told, c) => {
    const device = bySerial(c.get('world'), told.code)
    // This also covers an unknown code, as there is no device then and so no kind.
    if (device?.kind !== 'waterPurifier') return refuse('序列号或激活码无效')
    if (device.record.storeId) return refuse('该净水器已被添加')
    moveTo(c.get('world'), device, Number(told.storeId))
    Object.assign(device.record, { nickName: told.name, classificationId: Number(told.classificationId) })
  }),
)

/** The first role may take a device out of any store. */
pairing.post('/app/device/unBindDevice', needs('app:device:manage:unbindDevice'), c => {
  const device = byId(c.get('world'), c.req.query('iotId'))
  const storeId = device?.record.storeId
  // An unknown device and an unbound one get the same refusal as one in a store the caller can't
  // reach.
  if (!storeId || !(c.get('account').roleId === 1 || myStore(c, storeId))) return refuse(NO_DEVICE)
  moveTo(c.get('world'), device, 0)
  // The gateway and nickname belong to the old store, so the device leaves without them.
  device.gateway = undefined
  device.record.nickName = null
  // A directly connected device goes offline too; `airwaves` sets its status back to 1 when it
  // joins again.
  if (connectTypeOf(device.kind) === 'aliDirectConnection') device.record.status = 0
  return ok()
})

/** Takes the lengths that a browser can't broadcast, and answers the datagrams that come back. */
export const airwaves = new Hono<StandIn>().post('/:world/airwaves', async c => {
  const { port, lengths } = await c.req.json()
  const device = c.get('world').inHand
  const told = port === 7001 && decode(lengths)
  // A wrong password gets no datagram at all, not an error, so the caller only sees silence.
  if (!device || !told || networks.get(told.ssid) !== told.password) return c.json([])
  // The reply below goes out first; `deviceStatus` reports ONLINE only once JOINING has passed.
  later(JOINING, () => (device.record.status = 1))
  return c.json([[told.total, 0x7c, 0x3e, 0x10, 0x00, 0x0a, 0xff, 192, 168, 0, 57]])
})
