import dayjs from 'dayjs'
import type { DeviceEnergyForecast, EnergySeries, TimeType } from '@/api/store'

/** How energy is shown over time: the form of the period it covers, and of its finest label. */
export const timeTypes: Record<TimeType, { text: string; period: string; label: string }> = {
  hour: { text: '按时显示', period: 'YYYY-MM-DD', label: 'H' },
  day: { text: '按日显示', period: 'YYYY-MM', label: 'YYYY-MM-DD' },
  month: { text: '按月显示', period: 'YYYY', label: 'M' },
}

/** The same as choices. */
export const timeTypeChoices = Object.entries(timeTypes).map(([value, { text }]) => ({
  value: value as TimeType,
  text,
}))

export const currentPeriod = (timeType: TimeType) => dayjs().format(timeTypes[timeType].period)

export const toHundredths = (value: number | string) => Math.round(Number(value) * 100) / 100

/** A column for each period, newest first. */
export function energyColumns(energy: EnergySeries) {
  const entries = Object.entries(energy).sort(([a], [b]) => b.localeCompare(a, undefined, { numeric: true }))
  const values = entries.map(([, value]) => toHundredths(value))
  return {
    labels: entries.map(([label]) => label.replace(/^\d{4}-/, '')),
    series: [{ name: '用电量', unit: '度', values, decimals: Math.max(...values) < 1000 ? undefined : 0 }],
  }
}

/** The same without the hours of today, or months of this year, that have not begun. */
export function energyColumnsUntilNow(energy: EnergySeries, timeType: TimeType, period: string) {
  if (period !== currentPeriod(timeType)) return energyColumns(energy)
  const now = Number(dayjs().format(timeTypes[timeType].label))
  return energyColumns(Object.fromEntries(Object.entries(energy).filter(([label]) => !(Number(label) > now))))
}

const forecastSeries = [
  ['今日用电量', 'todayEle'],
  ['今日预计用电量', 'todayForecast'],
  ['昨日同时', 'yesterdayMeantime'],
  ['昨日用电量', 'yesterdayEle'],
] as const

/** Four columns for each device: what it used today and yesterday, and what is expected. */
export const deviceColumns = (devices: DeviceEnergyForecast[]) => ({
  labels: devices.map(({ deviceName }) => deviceName),
  series: forecastSeries.map(([name, key]) => ({
    name,
    unit: '度',
    values: devices.map(device => Number(device[key])),
  })),
})
