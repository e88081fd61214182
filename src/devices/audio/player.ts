/*
 * Describes the settings of the players that keep play lists, and reads their state from the
 * service. `readHome` files the values under the identifiers that the settings below name as their
 * `field`, so the two must stay in step: a field that is missing there has no value from this
 * read.
 */
import type { DeviceRecord, PropertyReadReply } from '@/api/devices'
import { getAudioHomeInfo, type PlayListType } from '@/api/devices/audio'
import type { ServiceReply } from '@/api/request'
import { range } from '@/platform/numbers'
import { stored } from '@/platform/storage'
import { isKind } from '../kinds'
import type { Setting } from '../settings/setting'

// The players that keep play lists.

/** Its state as the service keeps it, in the form of a live read: by the identifiers of the commands. */
export async function readHome(player: DeviceRecord): Promise<ServiceReply<PropertyReadReply>> {
  const { iotId } = player
  // `verdict` is the reply without its data, and goes back unchanged when there is no state.
  const { data: home, ...verdict } = await getAudioHomeInfo(iotId, stored.storeId)
  if (!home) return verdict
  const values = {
    RSRP: home.rsrp,
    AdvertSwitch: home.advertSwitch,
    BackSwitch: home.backSwitch,
    Volume: home.currentVolume,
    NoTriggerTime: home.noTriggerTime,
    RedSpace: home.inductionDistance,
    RedTrigger: home.numberOfPassersByToday,
    DownloadState: home.downloadState,
    ...(tellsModes(player) && { AdvertMode: home.adMode, BackMode: home.backMode }),
  }
  // The reply takes the shape of a property read: a list with one device, whose values are pairs
  // of identifier and value.
  const propertyVos = Object.entries(values).map(([identifier, value]) => ({ identifier, value }))
  return { ...verdict, data: [{ iotId, status: home.status, propertyVo: { propertyVos } }] }
}

/**
 * For the kind that fails this test, `readHome` leaves both modes out rather than reporting them
 * as undefined.
 */
export const tellsModes = (player: DeviceRecord) => !isKind(player, 'smartAudio4GOC')

const onOff = (title: string, field: string): Setting => ({ title, field, toggle: ['OFF', 'ON'] })

export const switches = [onOff('来人触发音频', 'AdvertSwitch'), onOff('背景音乐播放', 'BackSwitch')]

export const levels: Setting[] = [
  { title: '当前音量', field: 'Volume', choices: range(0, 9) },
  { title: '红外触发时间', field: 'NoTriggerTime', unit: '秒', choices: range(1, 10) },
  { title: '来人感应距离', field: 'RedSpace', unit: '米', choices: range(1, 4), asText: true },
]

const modes = [
  { value: 'Single', text: '单曲循环' },
  { value: 'Order', text: '顺序播放' },
  { value: 'Random', text: '随机播放' },
]

/** Each tap goes on to the next mode; from an unknown one, to playing in order. */
const mode = (field: string): Setting => ({
  title: '播放模式',
  field,
  choices: modes,
  async ask(device) {
    const current = modes.findIndex(({ value }) => value === device[field])
    // From 'Random', index 2, (2 + 1) % 3 leads back to 'Single'. An unknown mode has index -1,
    // which is raised to 0 and so leads to 'Order', just as 'Single' does.
    return { [field]: modes[(Math.max(current, 0) + 1) % modes.length].value }
  },
})

/**
 * The power settings use the same fields as `switches`, only under other titles.
 */
export const listTypes: Record<PlayListType, { title: string; power: Setting; mode: Setting }> = {
  ad: { title: '触发播放音乐', power: onOff('触发播放', 'AdvertSwitch'), mode: mode('AdvertMode') },
  back: { title: '背景音乐', power: onOff('背景播放', 'BackSwitch'), mode: mode('BackMode') },
}
