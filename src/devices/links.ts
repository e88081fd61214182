import type { DeviceRecord } from '@/api/devices'
import { afterChanges, changesUnderWay, type Id } from '@/api/request'
import { openPage } from '@/platform/pageStack'
import type { FilledSlot } from './air/slots'
import { type Channel, channelName } from './channels'
import type { ChartType } from './charts/types'
import { readRecord, recordOf } from './settings/record'
import type { Topic } from './thermostats/models'
import type { Timed } from './timings/types'

// The ways from a device's page to what is kept about the device.

/** Takes what an editor has changed, also when the user has left it while that was being saved. */
async function take(device: DeviceRecord, answer: Promise<Partial<DeviceRecord> | undefined>) {
  const changed = await answer
  if (changed) Object.assign(device, changed)
  else afterChanges(async () => Object.assign(device, await readRecord(device)))
}

export async function openSettings(device: DeviceRecord): Promise<void> {
  const settings = 'pages/devicePublicGroup/deviceSetting/deviceSetting'
  const answer = await openPage(settings, {
    item: { ...device },
    // Live values are left out: the page below may show them in other units.
    changed: values => Object.assign(device, recordOf(device, { ...device, ...values })),
  })
  Object.assign(device, answer)
  await changesUnderWay()
  Object.assign(device, await readRecord(device))
}

/** Lets the user name channels; `label` stands in place of their numbers. */
export async function openChannelNames(
  device: DeviceRecord,
  identifiers: string[],
  label?: string,
): Promise<void> {
  const editor = 'pages/devicesPagesGroup/deviceInfo/waterMistRemarkV/waterMistRemarkV'
  const channels = identifiers.map(realProperty => ({
    realProperty,
    verProperty: channelName(device, realProperty),
    ...(label && { name: label }),
  }))
  await take(device, openPage(editor, { item: { ...device }, channels }))
}

/** Lets the user name one of a device's channels. */
export async function openChannelName(
  device: DeviceRecord,
  { number, identifier }: Channel,
  fellows: string[],
): Promise<void> {
  const editor = 'pages/devicePublicGroup/deviceSetting/deviceSubChangeName'
  const titleStr = `修改${number}路名称`
  await take(device, openPage(editor, { item: { ...device }, channel: identifier, fellows, titleStr }))
}

type Charted = Pick<DeviceRecord, 'iotId'> & Partial<DeviceRecord>

/** The history of one value; `ways` is its phase or channel. */
export const openChart = ({ iotId, productkey }: Charted, type: ChartType, ways?: string) =>
  openPage('pages/devicesPagesGroup/deviceInfo/powerDetailV/powerDetailV', { iotId, productkey, type, ways })

/** The transformer ratio of a meter. */
export const openRatio = (device: DeviceRecord) =>
  openPage('pages/devicePublicGroup/deviceSetting/deviceMeterChange', { item: { ...device } })

export const openTimings = (device: DeviceRecord, timed: Timed) =>
  openPage('pages/devicesPagesGroup/timingInfo/timingList/deviceTimingList', { item: { ...device }, timed })

/** All of a device's scenes, or those of one air conditioner or channel. */
export const openScenes = (
  { iotId }: Pick<DeviceRecord, 'iotId'>,
  part: { airIndex?: Id; relayInfo?: { realProperty: string } } = {},
) => openPage('pages/devicesPagesGroup/smart/deviceSmartList', { iotId, ...part })

interface WhichLog {
  pageTitle?: string
  /** One property of a cellular thermostat, or one kind of its faults. */
  thermostatType?: string
  /** One air conditioner of a controller. */
  airIndex?: Id
}

export const openLog = (device: DeviceRecord, { airIndex = '', ...which }: WhichLog = {}) =>
  openPage('pages/devicesPagesGroup/logList/logList', {
    logType: 'device',
    item: { ...device, iotId: `${device.iotId}${airIndex}` },
    ...which,
  })

/** What a button, a motion sensor or a leak sensor has reported. */
export const openSensorLog = (device: DeviceRecord) =>
  openPage('pages/devicesPagesGroup/logList/sensorLog', { item: { ...device } })

/** One group of a thermostat's parameters; one on a bus has no channels. */
export const openCabinetSettings = (device: DeviceRecord, topic: Topic, channel?: number) =>
  openPage('pages/devicesPagesGroup/deviceInfo/doubleThermostatInfo/doubleThermostatSet', {
    item: { ...device },
    topic,
    channel,
  })

const air = 'pages/deviceModelGroup/device/airConditionDeviceInfo'

/** One air conditioner of a controller; true when it was removed. */
export const openSlot = (device: DeviceRecord, airInfo: FilledSlot) =>
  openPage(`${air}/airConditionModelInfo/airConditionModelNewInfo`, { item: { ...device }, airInfo })

/** Brand, code and name for the slot of this number. `saved` hears of them, also when the user has left by then. */
export const openMatching = (device: DeviceRecord, airIndex: Id, saved: (matched: FilledSlot) => void) =>
  openPage(`${air}/airConditionBrandList/airConditionBrandList`, { item: { ...device }, airIndex, saved })
