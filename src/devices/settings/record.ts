/*
 * Gives the rows for what is kept about a device beside its live values, such as names, note,
 * class and Wi-Fi, with the calls that read them. A reader answers a partial object, which
 * `useSettings` assigns to the device, and the rows take their texts from there. An empty object
 * thus leaves what is known as it was. Reads are kept by function, so the rows that name
 * `readRecord` share one call.
 */
import { type DeviceRecord, getDevicePro } from '@/api/devices'
import { getDeviceClassList, noClass } from '@/api/devices/classes'
import { getWiFiDeviceInfo } from '@/api/devices/network'
import { listOf, sameId } from '@/api/loose'
import { upTo } from '@/platform/numbers'
import { openPage } from '@/platform/pageStack'
import { channelName, channelNamesIn } from '../channels'
import { isKind } from '../kinds'
import { valuesOf } from '../reader'
import { edit } from './editors'
import type { Known, Setting } from './setting'

// What the store calls a device and where it keeps it.

/** What users have set, from the device's stored record; what that leaves out is as the `device` has it. */
export function recordOf(device: DeviceRecord, told: DeviceRecord): Partial<DeviceRecord> {
  // These four have no fallback: one that `told` lacks is still a key here, with undefined, and
  // clears the device's value once assigned.
  const { nickName, onlyName, description, imgDesc } = told
  return {
    nickName,
    onlyName,
    description,
    imgDesc,
    pkName: told.pkName ?? device.pkName,
    classificationId: told.classificationId ?? device.classificationId,
    devicePropertyEntities: channelNamesIn(told, device),
    nbPhone: told.nbPhone ?? device.nbPhone,
    simActivationTime: told.simActivationTime ?? device.simActivationTime,
    simExpirationTime: told.simExpirationTime ?? device.simExpirationTime,
    nbFlow: told.nbFlow ?? device.nbFlow,
  }
}

/** The same as the service has it now. */
export async function readRecord(device: DeviceRecord): Promise<Partial<DeviceRecord>> {
  const { code, data } = await getDevicePro(device.iotId)
  return code || !data ? {} : recordOf(device, data)
}

async function readClasses({ storeId }: Known) {
  const { code, data } = await getDeviceClassList(storeId)
  // `noClass` goes last so that `className` finds a text for a device without a class. After a
  // failure `classes` stays unset and the name is empty.
  return code ? {} : { classes: [...listOf(data?.classLists, 'classificationName'), noClass] }
}

const className = ({ classes, classificationId }: Known) =>
  classes?.find(({ id }) => sameId(id, classificationId ?? noClass.id))?.classificationName ?? ''

async function readWifi({ iotId }: Known) {
  const { data } = await getWiFiDeviceInfo(iotId)
  // The name is what stands before the first colon: "office:-52" gives "office". Without a colon,
  // or without the value, it is an empty text.
  const [, wifi = ''] = `${valuesOf(data?.propertyStatusInfo).WIFI ?? ''}`.match(/(.*?):/) ?? []
  return { wifi }
}

/** The identifiers under which a device's branches are named. */
function branchesOf(device: Known) {
  if (isKind(device, 'nbTwoWater')) return ['PowerSwitch1', 'PowerSwitch2']
  const listed = listOf(device.devicePropertyEntities, 'realProperty').map(({ realProperty }) => realProperty)
  // Without listed branches they are counted. A `Channel_Num` that is missing or no number counts
  // as 0, not NaN.
  if (isKind(device, 'fourpulseSpray'))
    return listed.length ? listed : upTo(Number(device.Channel_Num) || 0).map(String)
  // The list may name other channels too, so only the thermostats' own switches stay.
  const thermostats = listed.filter(identifier => identifier.includes('ThermostatPower'))
  return thermostats.length ? thermostats : ['ThermostatPower_N1', 'ThermostatPower_N2']
}

export const recordSettings: Setting[] = [
  {
    title: '设备名称',
    field: 'nickName',
    read: readRecord,
    open: device =>
      openPage('pages/devicePublicGroup/deviceSetting/deviceSubChangeName', { item: { ...device } }),
  },
  { title: '设备唯一名称', field: 'onlyName', read: readRecord, open: edit('onlyName') },
  {
    title: '设备分支名称',
    empty: '设置',
    trait: 'branches',
    ends: true,
    open: device =>
      openPage('pages/devicesPagesGroup/deviceInfo/waterMistRemarkV/waterMistRemarkV', {
        item: { ...device },
        channels: branchesOf(device).map(realProperty => ({
          realProperty,
          verProperty: channelName(device, realProperty),
        })),
      }),
  },
  { title: '备注信息', field: 'description', read: readRecord, open: edit('noteName') },
  { title: '所属分类', show: (_, device) => className(device), read: readClasses, open: edit('class') },
  { title: '备注图片', empty: '查看', open: edit('image') },
  { title: '所属场地', field: 'storeName' },
  {
    title: '所属WIFI',
    field: 'wifi',
    trait: 'wifi',
    // Only an empty text hides the row. While `wifi` is undefined, before the read has answered,
    // the row is there.
    present: ({ wifi }) => wifi !== '',
    read: readWifi,
  },
]
