import type { DeviceRecord } from '@/api/devices'
import { isNothing, type Loose } from '@/api/loose'
import type { BatchTimingResult } from '@/api/scenes/batchTimings'
import type { SceneCondition, SceneNotices, SceneResult } from '@/api/scenes/items'
import { isKind } from '@/devices/kinds'
import { captionOf, polesNote } from '@/devices/list/card'
import type { Gist, StoredGist } from './catalogue/option'
import type { Column } from './catalogue/pages'

export interface Items {
  conditions: SceneCondition
  actions: SceneResult
  timings: BatchTimingResult
}

/**
 * How the items of a column hold a device and a choice. An item is always written anew, from those two.
 * Unconfirmed: that the fields of other forms may be absent, in place of null.
 */
interface Form<Item> {
  write(device: DeviceRecord, gist: Gist): Item
  gistOf(item: Loose<Item>): StoredGist
  /** As much as the item tells of its device. */
  deviceOf(item: Loose<Item>): DeviceRecord
}

const identityOf = (device: DeviceRecord, { iotId, deviceName, desc }: Gist) => ({
  iotId: iotId ?? device.iotId,
  pk: device.productkey,
  bindProductKey: device.bindProductKey,
  onlineSmartUrl: device.onlineSmartUrl,
  offlineSmartUrl: device.offlineSmartUrl,
  deviceName: deviceName ?? (device.nickName || device.pkName || device.deviceName || ''),
  desc: desc ?? (device.deviceName ?? '') + polesNote(device),
})

const cloudType = 'ali'

function withProperty(device: DeviceRecord, gist: Gist): SceneCondition {
  const { deviceName: _name, desc: _desc, ...property } = gist
  const identity = identityOf(device, gist)
  return { ...identity, cloudType, porpertyValue: [{ ...property, iotId: identity.iotId, cloudType }] }
}

function writeAction(device: DeviceRecord, gist: Gist): SceneResult {
  const { air, mist, audio, bare, deviceName, desc } = gist
  const { iotId } = device
  if (mist) return { ...identityOf(device, gist), cloudType, atomizerVo: { ...mist, iotId } }
  if (air) return { ...withProperty(device, { deviceName, desc }), tuyaAirControlSendKeysVo: air }
  if (audio) return { ...(bare ? identityOf(device, {}) : withProperty(device, {})), musicUrl: audio }
  return withProperty(device, gist)
}

/**
 * Which of the notices an action is; nothing for what a device does. The fields of other forms may be there too,
 * as null or as empty lists.
 */
export function noticeOf(item: Loose<SceneResult>): keyof SceneNotices | undefined {
  if (item.iotId || item.porpertyValue?.length) return undefined
  if (!isNothing(item.delayTime)) return 'delayTime'
  if (item.warnMsg) return 'warnMsg'
  const receivers = ['msgReceivers', 'wechatOfficialAccountReceivers'] as const
  return receivers.find(field => item[field]?.length) ?? receivers.find(field => item[field])
}

/** Some stored commands have their slot only in the property beside them. */
const airOf = ({ tuyaAirControlSendKeysVo: air, porpertyValue }: Loose<SceneResult>) =>
  air && isNothing(air.infrared_id) ? { ...air, infrared_id: porpertyValue?.[0]?.remoteIndex } : air

const sceneGist = (item: Loose<SceneResult>): StoredGist => ({
  ...item.porpertyValue?.[0],
  iotId: item.iotId,
  deviceName: item.deviceName,
  air: airOf(item),
  mist: item.atomizerVo,
  audio: item.musicUrl,
})

function sceneDevice(item: Loose<SceneResult>): DeviceRecord {
  const { iotId = '', bindProductKey, onlineSmartUrl, offlineSmartUrl } = item
  const [, serial, poles] = /^(.*?)(?: \((\d)P\))?$/.exec(item.desc ?? '') ?? []
  // These may be the names of a part: they count only where the device's record has none at all.
  const names = { pkName: item.deviceName, deviceName: serial }
  const device = {
    iotId,
    productkey: item.pk ?? '',
    ...names,
    extraPropertyVos: poles ? [{ identifier: 'NolkType', value: poles }] : undefined,
    bindProductKey,
    onlineSmartUrl,
    offlineSmartUrl,
  }
  // What these measure stands under the id of the device followed by the digit of the channel.
  const ofChannel =
    isKind(device, 'fiveTempSensor', 'nbTwoWater') && item.porpertyValue?.[0]?.virtualIdentifier !== 'switch'
  return ofChannel ? { ...device, iotId: iotId.slice(0, -1) } : device
}

export const forms: { [C in Column]: Form<Items[C]> } = {
  conditions: { write: withProperty, gistOf: sceneGist, deviceOf: sceneDevice },
  actions: { write: writeAction, gistOf: sceneGist, deviceOf: sceneDevice },
  timings: {
    write: (device, { name = '', map = {} }) => ({
      iotId: device.iotId,
      nickname: device.nickName,
      imgUrl: device.onlineSmartUrl,
      bindPk: device.bindPk,
      deviceName: captionOf(device),
      pk: device.productkey,
      desc: name,
      identifier: 'APPSet',
      map,
    }),
    gistOf: ({ desc, map }) => ({ name: desc, map }),
    deviceOf: ({ iotId, pk, nickname, deviceName, imgUrl, bindPk }) => ({
      iotId,
      nickName: nickname,
      // Where the record read later has no note, the item keeps its caption.
      description: deviceName,
      productkey: pk ?? '',
      onlineSmartUrl: imgUrl,
      bindPk,
    }),
  },
}
