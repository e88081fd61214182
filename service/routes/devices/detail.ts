import { Hono } from 'hono'
import type { DeviceDetail, DevicePropertyEntity } from '../../../src/api/devices'
import { devicesOf, myDevice, onDevice, onStore } from '../../devices/find'
import { toRecord } from '../../devices/live'
import { ok, refuse } from '../../reply'
import { needs } from '../../rights'
import type { Device } from '../../seed/devices'
import { commonNames, onlyNameTypes } from '../../seed/devices/names'
import type { StandIn } from '../../standIn'
import type { World } from '../../world'

/** What is stored about a device: names, remarks, its SIM card, and settings that it doesn't know itself. */
export const deviceDetail = new Hono<StandIn>()

const mayName = needs('app:device:setting:manageDeviceInfo', 'app:device:manage:control')
const mayDescribe = needs('app:device:setting:manageDeviceInfo')
const maySet = needs('app:device:setting:manageDeviceParam')
const maySetProduct = needs('app:device:setting:manageProductInfo')

deviceDetail.get(
  '/app/device/getDeviceById',
  onDevice(
    (device, _, c): DeviceDetail => ({
      ...toRecord(c.get('world').name, device),
      devicePropertyValues: device.remarks,
    }),
  ),
)

// Names

/** The class that shares two letters with a name. */
export function matchingClass(world: World, { record }: Device, name: string) {
  const pairs = [...name].slice(1).map((_, i) => name.slice(i, i + 2))
  return devicesOf(world, record.storeId).classes.find(({ classificationName }) =>
    pairs.some(pair => classificationName.includes(pair)),
  )
}

deviceDetail.on(
  ['POST', 'PUT'],
  '/app/device/updateDeviceNickName',
  mayName,
  onDevice<{ nickName: string; autoChangeClassification?: string }>(
    (device, { nickName, autoChangeClassification }, c) => {
      if (!nickName.trim()) return refuse('名称不能为空')
      device.record.nickName = nickName
      const found = autoChangeClassification === 'Y' && matchingClass(c.get('world'), device, nickName)
      if (found) device.record.classificationId = found.id
    },
  ),
)

deviceDetail.put(
  '/app/device/updateDeviceDes',
  mayDescribe,
  onDevice<{ des: string }>(({ record }, { des }) => {
    record.description = des
  }),
)

deviceDetail.post('/app/device/updatedevciedesc', mayName, async c => {
  const names: Required<DevicePropertyEntity>[] = await c.req.json()
  const device = myDevice(c, names[0]?.iotId)
  if (!device) return refuse('设备不存在或已解绑')
  device.record.devicePropertyEntities = names
  return ok()
})

deviceDetail.get('/app/device-common-use-name/get-all/:companyId', () => ok(commonNames))

/** The names that a company's devices of one product have, or their channels. */
function namesInUse(world: World, { companyId, productKey }: Record<string, string>, ofChannels: boolean) {
  const names = world.stores
    .filter(store => `${store.companyId}` === companyId)
    .flatMap(({ storeId }) => world.devices.get(Number(storeId))?.devices ?? [])
    .filter(({ record }) => record.productkey === productKey)
    .flatMap(({ record }) =>
      ofChannels ? record.devicePropertyEntities.map(({ verProperty }) => verProperty) : record.nickName,
    )
  return [...new Set(names)].filter(name => name)
}

for (const [path, ofChannels] of [
  ['names', false],
  ['property-names', true],
] as const) {
  deviceDetail.get(`/app/product/recent-${path}`, c =>
    ok(namesInUse(c.get('world'), c.req.query(), ofChannels).slice(0, 12)),
  )
  deviceDetail.get(`/app/product/newest-${path}`, c =>
    ok(namesInUse(c.get('world'), c.req.query(), ofChannels).reverse().slice(0, 6)),
  )
}

deviceDetail.get('/app/device/getOnlyNameTypeList', c => ok(onlyNameTypes(c.get('world').name)))

/** Ten numbered names for each type; `flag` marks those in use. */
const onlyNames = (typeId: unknown) => {
  const type = onlyNameTypes('')
    .flatMap(({ two }) => two)
    .find(({ id }) => `${id}` === `${typeId}`)
  return type
    ? Array.from({ length: 10 }, (_, i) => ({
        id: Number(type.id) * 100 + i + 1,
        name: `${type.name}${i + 1}`,
      }))
    : []
}

deviceDetail.get(
  '/app/device/getOnlyNameList',
  onStore<{ id: string }>(({ devices }, { id }) =>
    onlyNames(id).map(entry => ({
      ...entry,
      flag: devices.some(({ record }) => record.onlyName === entry.name),
    })),
  ),
)

deviceDetail.post(
  '/app/device/bindDeviceOnlyName',
  mayDescribe,
  onDevice<{ onlyNameId: string }>((device, { onlyNameId }, c) => {
    const name = onlyNames(Math.floor(Number(onlyNameId) / 100)).find(
      ({ id }) => `${id}` === onlyNameId,
    )?.name
    const { devices } = devicesOf(c.get('world'), device.record.storeId)
    if (devices.some(other => other !== device && other.record.onlyName === name))
      return refuse('该名称已被其他设备使用')
    device.record.onlyName = name
  }),
)

// Product and SIM card

deviceDetail.get(
  '/app/device/getWifi',
  onDevice(({ values }) => ({
    propertyStatusInfo: 'WIFI' in values ? [{ identifier: 'WIFI', value: values.WIFI }] : [],
  })),
)

deviceDetail.get('/app/device/query-sim-on-off-status/:sim', () => ok('正常'))

deviceDetail.put(
  '/app/device/updateNbFlow',
  maySetProduct,
  onDevice<Record<'simCard' | 'bTime' | 'eTime' | 'flow', string>>(
    ({ record }, { simCard, bTime, eTime, flow }) => {
      Object.assign(record, {
        nbPhone: simCard,
        simActivationTime: bTime,
        simExpirationTime: eTime,
        nbFlow: flow,
      })
    },
  ),
)

// Settings

deviceDetail.get(
  '/app/device/checkAddEleTag',
  onDevice(({ uncounted }) => !uncounted),
)
deviceDetail.put(
  '/app/device/updateAddDeviceEle',
  maySet,
  onDevice<{ tag: string }>((device, { tag }) => {
    device.uncounted = tag !== 'true'
  }),
)

deviceDetail.get(
  '/app/device/get-temperature-device-hide-channel/:iotId',
  onDevice(({ hiddenChannels }) => hiddenChannels),
)
deviceDetail.post(
  '/app/device/set-temperature-device-hide-channel',
  maySet,
  onDevice<{ channel: string; hidden: boolean }>((device, { channel, hidden }) => {
    const others = device.hiddenChannels.filter(other => other !== Number(channel))
    device.hiddenChannels = hidden ? [...others, Number(channel)] : others
  }),
)

deviceDetail.get(
  '/app/device-default-channel/:companyId/:iotId',
  onDevice(({ defaultChannel }) => defaultChannel),
)
deviceDetail.post(
  '/app/device-default-channel',
  maySet,
  onDevice<{ channel: number }>((device, { channel }) => {
    device.defaultChannel = channel
  }),
)

deviceDetail.get(
  '/app/device/checkHideHxdWeather',
  onDevice(({ climateHidden }) => ({ tag: !climateHidden })),
)
deviceDetail.post(
  '/app/device/hideHxdWeather',
  maySet,
  onDevice<{ tag: string }>((device, { tag }) => {
    device.climateHidden = tag !== 'true'
  }),
)
