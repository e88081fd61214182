import type { DeviceRecord } from '@/api/devices'
import {
  type DeviceIdentity,
  getDevicePKByDeviceName,
  getMatchNetGetDeviceInfo,
  getProductConnectType,
  postGetVirtualDeviceInfo,
  postMatchNetGetDeviceInfo,
} from '@/api/devices/pairing'
import type { Loose, With } from '@/api/loose'
import { refused, type ServiceReply, type Shown } from '@/api/request'
import { Settled } from '@/platform/async'
import { confirm, tell, toast } from '@/platform/dialogs'
import { openPage, whileLoading } from '@/platform/pageStack'
import { scanCode } from '@/platform/phone/scanner'
import { stored } from '@/platform/storage'
import { roleUpTo } from '@/session'
import { offerWays } from './boundElsewhere'
import { type DeviceCode, readCode } from './code'
import { connectionOf, kindOfProduct, type Product } from './connectTypes'

const brief = { icon: 'fail', duration: 1000 } as const

/** What a call tells, with the fields `needed`. The road ends where there is nothing, or the user has left. */
async function lookUp<T, Field extends keyof Loose<T> = never>(
  call: Promise<ServiceReply<T>>,
  shown?: Shown,
  ...needed: Field[]
) {
  const reply = await whileLoading(() => call)
  if (refused(reply, shown)) throw new Settled('not looked up')
  const { data } = reply
  if (data && needed.every(field => data[field])) return data as With<Loose<T>, Field>
  toast('未找到该设备')
  throw new Settled('not found')
}

async function matched(
  call: Promise<ServiceReply<DeviceIdentity>>,
  asked: Partial<DeviceCode>,
  shown?: Shown,
) {
  const { IotId, ProductKey, DeviceName, ProductName } = await lookUp(call, shown, 'IotId')
  return {
    iotId: IotId,
    productkey: ProductKey ?? asked.productKey ?? '',
    deviceName: DeviceName ?? asked.deviceName,
    productName: ProductName,
  }
}

const name = (item: DeviceRecord) =>
  openPage('pages/devicePublicGroup/deviceSetting/deviceSubChangeName', { item, isBind: true })

const chooseGateway = (matchNetWorkDeviceModel: Product) =>
  openPage('pages/devicesPagesGroup/addDevice/chooseGatewayV', { matchNetWorkDeviceModel })

const cannotAdd = () => tell('该产品无法在此添加')

interface Road {
  /** The product picked from the catalogue; without it, the service is asked for the code's. */
  picked?: Product
  /** Also a device that needs no pairing is awaited online before it is named. */
  awaited?: boolean
  /** The user may follow a bound device to its store, or take it out. */
  mayClaim?: boolean
  /** How the refusal of an unknown device is shown. */
  unknown?: Shown
}

/** Finds the device of a code, and opens the first page of its way into the store. */
async function resolve(
  code: DeviceCode,
  { picked, awaited, mayClaim, unknown }: Road = {},
): Promise<unknown> {
  const { productKey, deviceName } = code
  const product = picked ?? {
    productKey,
    type: (await lookUp(getProductConnectType(productKey), brief)).type,
  }
  const connection = connectionOf(product)
  if (!connection) return cannotAdd()
  if (connection.gateways) return chooseGateway(product)

  const device = await matched(
    postMatchNetGetDeviceInfo(productKey, deviceName, stored.storeId),
    code,
    unknown,
  )
  const pk = kindOfProduct(code) === 'nbWeather' ? productKey : undefined
  const state = await lookUp(getMatchNetGetDeviceInfo(device.iotId, stored.storeId, pk))
  if (state.isBind === 'bind')
    return mayClaim ? offerWays(device, state) : toast('设备已绑定在其他门店，请解绑后重试')

  if (!connection.wifi && !awaited) return name(device)
  return openPage('pages/devicesPagesGroup/addDevice/networkAccessV', {
    baseModel: device,
    matchNetWorkDeviceModel: product,
  })
}

/** Typing is offered also to a user who has closed the scanner: it is the way in for a code that won't scan. */
async function scanAndResolve(road: Road, scanner?: { qrOnly: boolean }): Promise<unknown> {
  const code = readCode((await scanCode(scanner)) ?? '')
  if (code) return resolve(code, road)
  const types = await confirm('', { title: '扫描失败是否需要手动填写?', confirmText: '好的' })
  return types && openPage('pages/deviceList/manualDiscernV')
}

export const addByScan = () => scanAndResolve({ mayClaim: roleUpTo(1) }, { qrOnly: true })

export async function addProduct(picked: With<Product, 'productKey'>): Promise<unknown> {
  const kind = kindOfProduct(picked)
  if (kind === 'waterPurifier') return openPage('pages/devicesPagesGroup/addDevice/addDevice')
  if (kind === 'VirtualButton')
    return name(await matched(postGetVirtualDeviceInfo(picked.productKey), picked))
  const connection = connectionOf(picked)
  // Breakers and meters are found by the gateway that they are wired to.
  if (!connection || kind === 'switch' || kind === 'energy') return cannotAdd()
  return connection.gateways ? chooseGateway(picked) : scanAndResolve({ picked, awaited: true })
}

export async function addBySerial(deviceName: string): Promise<unknown> {
  const { productKey, productName } = await lookUp(getDevicePKByDeviceName(deviceName), brief, 'productKey')
  const right = await confirm('', {
    title: `识别出产品为${productName ?? productKey}?`,
    confirmText: '去绑定',
    cancelText: '重新填写',
  })
  return right && resolve({ productKey, deviceName })
}

/** Adds the device that takes the place of a broken one. */
export async function addReplacement(): Promise<unknown> {
  const text = await scanCode()
  if (text === undefined) return
  const code = readCode(text)
  return code
    ? resolve(code, { awaited: true, unknown: 'dialog' })
    : tell('不符合的二维码,请扫描设备上的二维码')
}
