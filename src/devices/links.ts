import type { DeviceRecord } from '@/api/device'
import { openPage } from '@/platform/pageStack'
import type { ChartType } from './charts/types'
import { readRecord } from './settings/record'

// The ways from a device's page to what is kept about the device.

export async function openSettings(device: DeviceRecord): Promise<void> {
  const settings = 'pages/devicePublicGroup/deviceSetting/deviceSetting'
  Object.assign(device, await openPage(settings, { item: { ...device } }))
  Object.assign(device, await readRecord(device))
}

type Charted = Pick<DeviceRecord, 'iotId'> & Partial<DeviceRecord>

/** The history of one value; `ways` is its phase or channel. */
export const openChart = ({ iotId, productkey }: Charted, type: ChartType, ways?: string) =>
  openPage('pages/devicesPagesGroup/deviceInfo/powerDetailV/powerDetailV', { iotId, productkey, type, ways })

/** The transformer ratio of a meter. */
export const openRatio = (device: DeviceRecord) =>
  openPage('pages/devicePublicGroup/deviceSetting/deviceMeterChange', { item: { ...device } })

/** `type` is the kind of parameter that the device's timings carry. */
export const openTimings = (device: DeviceRecord, type: string) =>
  openPage('pages/devicesPagesGroup/timingInfo/timingList/deviceTimingList', { item: { ...device }, type })

export const openScenes = ({ iotId }: DeviceRecord) =>
  openPage('pages/devicesPagesGroup/smart/deviceSmartList', { iotId })

export const openLog = (device: DeviceRecord, pageTitle: string) =>
  openPage('pages/devicesPagesGroup/logList/logList', { item: { ...device }, logType: 'device', pageTitle })
