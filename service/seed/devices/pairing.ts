/*
 * Supplies what adding a device to a store needs: boxed devices, networks within reach, and codes
 * to scan or type. seedUnbound turns every boxed serial into a device through unboundDevice, which
 * takes its number from the shared counter made. deviceCodes later walks the world's unbound
 * devices, finds their notes again by serial, and adds a bound meter from the holder stores. How a
 * device connects follows from its kind alone, and that also settles whether it starts offline.
 */
import type { ConnectType } from '../../../src/api/devices/pairing'
import type { Code } from '../../codes'
import { devicesOf } from '../../devices/find'
import type { World } from '../../world'
import { type Device, newDevice, type ProductKeys } from '.'
import type { KnownKind } from './kinds'

/** The products that can be bought, by group. */
export const catalogue: Record<string, KnownKind[]> = {
  配电计量: ['ZCWiFiDianXiang', 'DianBiao4G', 'nbGatewayEle', 'switch', 'energy'],
  网关: ['gateway', 'zigbee4Gateway', 'loraGateWay', 'SuperGsteWayTen'],
  照明插座: ['SuperKongZhiPelmora2', 'ZhiNengTiaoGuangQiPro', 'ZhiNengChaPai', 'zigBeeSocket', 'socketLoRa'],
  空调冷柜: ['airControl4GOC', 'hxdAirControl', 'WenKongQiGX024G', 'tempJC'],
  传感器: ['nbWeather', 'weather', 'loraWeather', 'fiveTempSensor', 'ZhiNengAnJianTriple', 'VirtualButton'],
  广播门禁: ['smartAudio', 'HuaShuJi3', 'entranceGuard', 'rollingDoor'],
  用水: ['waterPurifier', 'NBYuXiangWaterMeter'],
}
export const commonProducts: KnownKind[] = ['ZCWiFiDianXiang', 'nbWeather', 'loraWeather', 'DianBiao4G']

/**
 * Tried from the top, so the first match wins. The anchors matter: gateway matches the first row,
 * but gateway4G does not. The i flag lets /^nb/i take NBYuXiangWaterMeter as well as nbWeather.
 */
const connectTypes: [ConnectType, RegExp][] = [
  ['aliDirectConnection', /^(gateway|smartAudio|ZCWiFiDianXiang|ZhiNengChaPai)$/],
  ['aliNBDirectConnection', /^nb/i],
  ['qzZigbeeSon', /^(weather|zigBeeSocket|hxdAirControl|airCondition|infraredContro)$/],
  ['aliLoRaSon', /^(lora(Weather|AirControl|1)|(socket|person|sos)LoRa|ZhiNengAnJianTriple)/i],
  ['hxDirectConnection', /^tempJC$/],
  ['ezvizDirectConnection', /^entranceGuard$/],
]

/**
 * A kind that no pattern matches falls to the last value, as DianBiao4G and loraGateWay do.
 */
export const connectTypeOf = (kind: KnownKind): ConnectType =>
  connectTypes.find(([, kinds]) => kinds.test(kind))?.[0] ?? 'corvaneOtherDirectConnection'

/** Devices that no store holds yet, by serial. */
const boxed: Record<string, [KnownKind, note: string]> = {
  WIFI0001: ['ZCWiFiDianXiang', 'joins the Wi-Fi'],
  WIFI0002: ['smartAudio', 'joins the Wi-Fi, and is given 40 s to start'],
  NB0001: ['nbWeather', 'cellular'],
  CELL0001: ['DianBiao4G', 'cellular'],
  CELL0002: ['zigbee4Gateway', 'cellular; add it before a ZigBee device'],
  CELL0003: ['ZhiNengTiaoGuangQiPro', 'cellular; can be timed and put into scenes'],
  ZIGBEE01: ['weather', 'joins a ZigBee gateway'],
  LORA0001: ['loraWeather', 'joins a LoRa gateway'],
  PURE0001: ['waterPurifier', 'registered from the catalogue'],
  HX0001: ['tempJC', 'cannot be added'],
  DOOR0001: ['entranceGuard', 'cannot be added'],
}

/** Above the numbers of the devices that the stores begin with. */
let made = 9000

/**
 * The counter is raised before use, so the first device gets 9001. A missing or empty deviceName
 * leaves the key out of the details altogether.
 */
export const unboundDevice = (keys: ProductKeys, kind: KnownKind, deviceName?: string) =>
  newDevice(keys, 0, ++made, kind, null, {
    offline: connectTypeOf(kind) === 'aliDirectConnection',
    ...(deviceName && { deviceName }),
  })

/**
 * Only the kind is used here; the serial goes on as deviceName, the key under which deviceCodes
 * looks for the note.
 */
export const seedUnbound = (keys: ProductKeys) =>
  Object.entries(boxed).map(([serial, [kind]]) => unboundDevice(keys, kind, serial))

/** The passwords of the networks within reach. */
export const networks = new Map([
  ['Velarin-Demo', 'velarin-wifi'],
  ['鲜橙便利-办公', '88888888'],
])

const holders = { 101: 'the first store', 102: 'another store', 103: 'a store that refuses 13800000001' }

/** In the stores, in the box, and those whose codes are printed. */
export function allDevices(world: World) {
  // The results are dropped: the calls count only for what they do to the world, so they come
  // before world.devices is read.
  for (const storeId of Object.keys(holders)) devicesOf(world, storeId)
  return [...world.unbound, ...[...world.devices.values()].flatMap(({ devices }) => devices)]
}

/**
 * A water purifier is known by its bare deviceName, to be typed; other kinds carry the product key
 * and name in query-string form.
 */
const codeOf = ({ kind, record }: Device, note: string): Code => ({
  title: `${record.pkName} ${record.deviceName}`,
  note,
  ...(kind === 'waterPurifier'
    ? { text: `${record.deviceName}`, form: 'typed' }
    : { text: `productKey=${record.productkey}&deviceName=${record.deviceName}` }),
})

/**
 * A serial without an entry in boxed is noted as unbound. Each holder adds at most one DianBiao4G,
 * and none if it has no such meter.
 */
export const deviceCodes = (world: World) => [
  ...world.unbound.map(device => codeOf(device, boxed[`${device.record.deviceName}`]?.[1] ?? 'unbound')),
  ...Object.entries(holders).flatMap(([storeId, holder]) =>
    devicesOf(world, storeId)
      .devices.filter(({ kind }) => kind === 'DianBiao4G')
      .slice(0, 1)
      .map(device => codeOf(device, `bound in ${holder}`)),
  ),
]

export const networkCodes = () => [...networks].map(([title, text]): Code => ({ title, text, form: 'typed' }))
