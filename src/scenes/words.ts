/*
 * Turns conditions and actions of scenes and batch timings into the title, name, note and picture
 * of a row. `conditionLine` and `actionLine` first sort out the items that belong to no device,
 * which get an icon and no name; the others take name, note and picture from the device, and a
 * title that depends on the kind of command. Absent fields end as empty texts, so the callers can
 * join them freely.
 */
import {
  mdiAlertOutline,
  mdiBullhornOutline,
  mdiMessageTextOutline,
  mdiTimerSand,
  mdiWeatherPartlyCloudy,
} from '@mdi/js'
import { type Loose, sameId } from '@/api/loose'
import type { BatchTimingResult } from '@/api/scenes/batchTimings'
import type { SceneAirCommand, SceneCondition, SceneMistCommand, SceneResult } from '@/api/scenes/items'
import { airDirections, airModes, shortSpeeds } from '@/devices/air/codes'
import { slotLabel } from '@/devices/air/slots'
import { way } from '@/devices/channels'
import { noticeOf } from './items'

export type ItemPicture = { url?: string | null } | { icon: string }

/** A condition or an action as a row shows it. */
export interface ItemLine {
  title: string
  /** Of the device. */
  name: string
  note: string
  picture: ItemPicture
}

/** Of the items that are about no device. */
export const itemIcons = {
  weather: mdiWeatherPartlyCloudy,
  message: mdiMessageTextOutline,
  officialAccount: mdiBullhornOutline,
  warning: mdiAlertOutline,
  delay: mdiTimerSand,
}

/** Hours, minutes and seconds. */
export function delayParts(milliseconds: number) {
  // What isn't a number gives 0 here, so a delay without a readable time shows as zero.
  const seconds = Math.floor(milliseconds / 1000) || 0
  return [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60]
}

function delayText(milliseconds: number) {
  // 3725000 milliseconds are 3725 seconds, hence 1, 2 and 5: 延时1时2分5秒执行.
  const [hours, minutes, seconds] = delayParts(milliseconds)
  return `延时${hours}时${minutes}分${seconds}秒执行`
}

function airText({ power, mode, temp, wind, windDirection }: Loose<SceneAirCommand>) {
  // Only an explicit 0 reads as off; a power that is neither 1 nor 0 leaves the title empty.
  if (!sameId(power, 1)) return sameId(power, 0) ? '关闭' : ''
  // Without a known mode the other settings aren't shown, even if they are filled in.
  if (!mode || !airModes[mode]) return '打开'
  const speed = wind && shortSpeeds[wind]
  const direction = windDirection && airDirections[windDirection]
  return [airModes[mode], temp && `${temp}℃`, speed, direction && `风向${direction}`].filter(Boolean).join()
}

/**
 * Channel 2 without a rate and with the switch at 1 gives 2路打开; any other switch value reads as
 * 关闭.
 */
const mistText = ({ channel, setRate, powerSwitch }: Loose<SceneMistCommand>) =>
  `${channel ? `${channel}路` : ''}${setRate ?? ''}${sameId(powerSwitch, 1) ? '打开' : '关闭'}`

const notice = (title: string, icon: string): ItemLine => ({ title, name: '', note: '', picture: { icon } })

const ofDevice = (
  { deviceName, desc, onlineSmartUrl }: Loose<SceneResult>,
  title?: string | null,
): ItemLine => ({
  title: title ?? '',
  name: deviceName ?? '',
  note: desc ?? '',
  picture: { url: onlineSmartUrl },
})

/**
 * Such a name says what happens but not to which channel, so callers put the channel or slot
 * before it.
 */
const isBare = (name?: string | null) => name === '打开' || name === '关闭'

/** The items of some channels are named only "打开" or "关闭". */
function titleOf({ porpertyValue }: Loose<SceneResult>) {
  const { name, identifier } = porpertyValue?.[0] ?? {}
  // `RelaySwitch2` splits into the kind and the number 2, so 打开 becomes 开关2打开. The pattern takes
  // exactly one digit at the end; other identifiers keep their name as it is.
  const [, channel, number] = /^(RelaySwitch|ThermostatPower_N)(\d)$/.exec(identifier ?? '') ?? []
  if (!channel || !isBare(name)) return name
  return (channel === 'RelaySwitch' ? `开关${number}` : way(Number(number))) + name
}

export function conditionLine(item: Loose<SceneCondition>): ItemLine {
  const title = titleOf(item)
  return item.cloudType === 'hefeng' ? notice(title ?? '', itemIcons.weather) : ofDevice(item, title)
}

export function actionLine(item: Loose<SceneResult>): ItemLine {
  // Notices are decided first and return at once; whatever isn't one of these four falls through
  // to the device commands below.
  switch (noticeOf(item)) {
    case 'msgReceivers':
      return notice('发短信', itemIcons.message)
    case 'wechatOfficialAccountReceivers':
      return notice('公众号', itemIcons.officialAccount)
    case 'warnMsg':
      return notice('预警通知', itemIcons.warning)
    case 'delayTime':
      return notice(delayText(Number(item.delayTime)), itemIcons.delay)
  }
  // The order decides when several are present: air command, then music, then mist, and the
  // property's own name last.
  const { tuyaAirControlSendKeysVo: air, musicUrl, atomizerVo } = item
  if (air) return ofDevice(item, airText(air))
  if (musicUrl) return ofDevice(item, musicUrl.name)
  return ofDevice(item, atomizerVo ? mistText(atomizerVo) : titleOf(item))
}

/**
 * The slot label is added only to a bare 打开 or 关闭; a fuller description stands as it is.
 */
export const timingActionLine = ({
  desc,
  nickname,
  deviceName,
  imgUrl,
  map,
}: Loose<BatchTimingResult>): ItemLine => ({
  title: (isBare(desc) && map?.airIndex ? slotLabel(map.airIndex) : '') + (desc ?? ''),
  name: nickname ?? '',
  note: deviceName ?? '',
  picture: { url: imgUrl },
})
