import dayjs from 'dayjs'
import type { DeviceEnergyForecast, EnergySeries, TimeType } from '@/api/energy'
import { inOrder, type Loose, type Measure, type Nothing, numberOf, rounded } from '@/api/loose'
import { today } from '@/platform/dates'

/** How energy is shown over time: the form of the period it covers. */
export const timeTypes: Record<TimeType, { text: string; period: string }> = {
  hour: { text: '按时显示', period: 'YYYY-MM-DD' },
  day: { text: '按日显示', period: 'YYYY-MM' },
  month: { text: '按月显示', period: 'YYYY' },
}

/** The same as choices. */
export const timeTypeChoices = Object.entries(timeTypes).map(([value, { text }]) => ({
  value: value as TimeType,
  text,
}))

export const currentPeriod = (timeType: TimeType) => dayjs().format(timeTypes[timeType].period)

type Totals = [period: string, value: Measure][]

/** Totals, oldest first, without the hours of today, or months of this year, that have not begun. */
export function untilNow(
  totals: Loose<EnergySeries> | Nothing,
  timeType: TimeType | 'week',
  period: string,
): Totals {
  const now = dayjs()
  const all = inOrder(totals)
  if (timeType === 'day' || timeType === 'week' || !today().startsWith(period)) return all
  const last = timeType === 'hour' ? now.hour() : now.month() + 1
  return all.filter(([label]) => !(Number(label) > last))
}

/** A column for each period, newest first. */
export function energyColumns(totals: Totals) {
  const entries = [...totals].reverse()
  const values = entries.map(([, value]) => rounded(value, 2) ?? null)
  return {
    labels: entries.map(([label]) => label.replace(/^\d{4}-/, '')),
    series: [{ name: '用电量', unit: '度', values }],
  }
}

const forecastSeries = [
  ['今日用电量', 'todayEle'],
  ['今日预计用电量', 'todayForecast'],
  ['昨日同时', 'yesterdayMeantime'],
  ['昨日用电量', 'yesterdayEle'],
] as const

/** Four columns for each device: what it used today and yesterday, and what is expected. */
export const deviceColumns = (devices: Loose<DeviceEnergyForecast>[]) => ({
  labels: devices.map(({ deviceName }) => deviceName ?? ''),
  series: forecastSeries.map(([name, key]) => ({
    name,
    unit: '度',
    values: devices.map(device => numberOf(device[key]) ?? null),
  })),
})
