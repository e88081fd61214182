import type { AirMode, AirWindDirection, AirWindSpeed } from '@/api/devices/air'
import type { Id } from '../request'

export type CloudType = 'ali' | 'hefeng'

/** What an item tests or sets. */
export interface SceneProperty {
  iotId: string
  cloudType: CloudType
  identifier?: string
  virtualIdentifier?: string
  /** The item's text on the screen. */
  name?: string
  value?: string | number
  operator?: 'greatthan' | 'lowerthan' | 'equals' | 'between'
  unit?: string
  /** The air conditioner or channel of the device. */
  remoteIndex?: number | string
  /** Milliseconds without a movement. */
  continueTime?: number
  /** Milliseconds; empty acts at once. */
  temperatureDuration?: number | ''
  /** Hours. */
  powerDuration?: number
  timeType?: 'day' | 'week' | 'month'
}

interface SceneDevice {
  iotId: string
  cloudType: CloudType
  pk: string
  bindProductKey?: string | null
  onlineSmartUrl?: string | null
  offlineSmartUrl?: string | null
  /** First line of the item. */
  deviceName: string
  /** Second line of the item. */
  desc: string
}

/** A weather condition has no device; its `iotId` is the city's `cid`. */
export interface SceneCondition extends Partial<SceneDevice> {
  iotId: string
  cloudType: CloudType
  /** Milliseconds from sunrise or sunset. */
  advanceTime?: string
  porpertyValue: SceneProperty[]
}

export interface SceneAirCommand {
  infrared_id: Id
  remote_id?: Id | null
  remote_index?: Id | null
  power: '1' | '0'
  mode?: AirMode
  temp?: string
  wind?: AirWindSpeed
  windDirection?: AirWindDirection
}

export interface SceneMistCommand {
  iotId: string
  channel: Id
  powerSwitch: '1' | '0'
  setRate?: string
}

export interface SceneAudio {
  /** Its `identity`; for the oldest players its address. */
  musicUrl: string
  name: string
}

export interface SceneNotices {
  /** Mobile numbers. */
  msgReceivers?: string[] | null
  /** Mobile numbers. */
  wechatOfficialAccountReceivers?: string[] | null
  /** Milliseconds. */
  delayTime?: string | null
  warnMsg?: boolean | null
}

/** One action: either something a device does, or one of the notices. */
export interface SceneResult extends Partial<SceneDevice>, SceneNotices {
  porpertyValue?: SceneProperty[] | null
  tuyaAirControlSendKeysVo?: SceneAirCommand | null
  atomizerVo?: SceneMistCommand | null
  musicUrl?: SceneAudio | null
}
