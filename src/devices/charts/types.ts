/*
 * Turns a chart type and a period into the labels, numbers and titles that a chart draws. Each
 * entry of `rows` pairs its title, unit and modes with a `Read`, which asks the service and
 * returns labels with one or three lists of raw values. `readHistory` finds the entry, runs its
 * `read` and divides the values by `parts`; `seriesOf` then adds names, units and the colours of
 * the phases. The readers leave scaling to `readHistory`, so a new one must return the service's
 * own numbers.
 */
import dayjs from 'dayjs'
import {
  getDeviceEnergyTrendchart,
  getDevicePowerTrendchart,
  getFlowEcharts,
  getMeterFlowRate,
  getRedTirigger,
  getSmartSwitchWaysChart,
  getTempandHumTrendchart,
  getThreephasecurrentChart,
  getWaterMist,
  type Totals,
  type TotalsQuery,
} from '@/api/devices/charts'
import { inOrder, listOf, type Measure, type Nothing, numberOf, timeOf } from '@/api/loose'
import { anyDataOf, dataOf, type ServiceReply } from '@/api/request'
import { untilNow } from '@/energy/columns'
import { stored } from '@/platform/storage'
import { traitsOf } from '../kinds'
import type { Mode, Period } from './periods'

/** What is charted, and of which device. */
export interface ChartSource {
  type: ChartType
  iotId: string
  /** The channel '1' to '5' or the phase 'A' to 'C', where the device has several. */
  ways?: string
  /** Tells how a thermostat counts its temperatures. */
  productkey?: string
}

export interface History {
  labels: string[]
  /** One list, or one for each of the phases A, B and C. */
  values: (number | null)[][]
}

/**
 * Labels and each inner list run in parallel: the same index in both is one point. The values are
 * still in the service's units.
 */
type Answer = { labels: string[]; values: Measure[][] }
type Read = (source: ChartSource, period: Period) => Promise<Answer>

interface ChartRow {
  title: string | ((ways?: string) => string)
  unit: string
  /** The labels of the modes on offer, the first one first; a single one without a label can't be chosen. */
  modes: Partial<Record<Mode, string>>
  read: Read
  /** Amounts are drawn as columns, measured values as areas. */
  columns?: boolean
  /** Decimals written above the columns. */
  decimals?: number
  /** How many of the service's units make one. */
  parts?: number | ((source: ChartSource) => number)
}

type Range = [beginTime: string, endTime: string]

/**
 * Both end days are included: 2025-06-05 alone runs from "2025-06-05 00:00:0000" to "2025-06-05
 * 23:59:5999".
 */
const range = ({ first, last }: Period): Range => [`${first} 00:00:0000`, `${last} 23:59:5999`]

/** Some calls want the times of a single day longer. */
const longRange = (period: Period): Range => {
  const [begin, end] = range(period)
  // One more digit at each end: "00:00:00000" and "23:59:59999".
  return period.mode === 'hour' ? [`${begin}0`, `${end}9`] : [begin, end]
}

/**
 * A missing time gives an empty label, so the label still holds its place beside the value.
 */
const clock = (time: Measure, format = 'HH:mm') => (time ? dayjs(timeOf(time)).format(format) : '')

const readPower: Read = async ({ iotId }, period) => {
  const reply = await getDevicePowerTrendchart(...range(period), iotId, stored.storeId)
  const points = inOrder(anyDataOf(reply))
  return { labels: points.map(([time]) => clock(time)), values: [points.map(([, value]) => value)] }
}

/** 09:05 or 03-07 of 2025-03-07 09:05: cut out, since a month has thousands of them. */
const clockOrDate = (times: (string | Nothing)[], { mode }: Period) =>
  times.map(time => (mode === 'hour' ? time?.slice(11, 16) : time?.slice(5, 10)) ?? '')

const readValue =
  (identifier: (ways?: string) => string, rangeOf = longRange, heldBy: typeof dataOf = dataOf): Read =>
  async ({ iotId, ways }, period) => {
    // Without `ways` phase A is read, so `current` asks for "A_Current". Identifiers that ignore
    // the argument, such as "PowerFactor", are not affected.
    const reply = await getSmartSwitchWaysChart(...rangeOf(period), iotId, identifier(ways || 'A'))
    const points = listOf(heldBy(reply))
    return {
      labels: clockOrDate(
        points.map(({ time }) => time),
        period,
      ),
      values: [points.map(({ value }) => value)],
    }
  }

/** `Current` of the phases given, or of the page's own. Each has times of its own: they are joined to the minute. */
const readPhases =
  (name: string, phases?: string[]): Read =>
  async ({ iotId, ways = 'A' }, period) => {
    // "Current" with all phases asks for "A_Current", "B_Current" and "C_Current" in one call.
    const types = (phases ?? [ways]).map(phase => `${phase}_${name}`)
    const data = dataOf(await getThreephasecurrentChart(...longRange(period), iotId, types))
    // Sixteen characters reach to the minute: 2025-03-07 09:05:12 and 09:05:48 both become
    // 2025-03-07 09:05, and the later row of the same phase replaces the earlier one.
    const series = types.map(
      type => new Map(listOf(data?.[type], 'time').map(({ time, value }) => [time.slice(0, 16), value])),
    )
    // The minutes of all phases together, without duplicates; sorted as text, they are in order of
    // time because year, month and day come first. A phase without a value at some minute yields
    // undefined there, which keeps its list as long as the labels.
    const minutes = [...new Set(series.flatMap(points => [...points.keys()]))].sort()
    return {
      labels: clockOrDate(minutes, period),
      values: series.map(points => minutes.map(minute => points.get(minute))),
    }
  }

/** Thermostats have their own identifiers: the type's name. */
const readClimate =
  (identifier?: string): Read =>
  async ({ type, iotId, ways = '' }, period) => {
    // The channel is appended to the device's id, so channel "2" is asked for as the id followed
    // by 2. Without an identifier the chart type itself, such as "FreezerTemp", goes to the
    // service.
    const reply = await getTempandHumTrendchart(iotId + ways, ...range(period), identifier ?? type)
    const points = listOf(dataOf(reply))
    // A single day needs only the time. Longer periods put the day of the month first: "7日09:05"
    // with an identifier, "07日09:05" for thermostats.
    const day = period.mode === 'hour' ? '' : identifier ? 'D日' : 'DD日'
    return {
      labels: points.map(point => clock(point.date ?? point.time, `${day}HH:mm`)),
      values: [points.map(({ value }) => value)],
    }
  }

type AskTotals = (query: TotalsQuery, ways?: string) => Promise<ServiceReply<Totals>>

/** The newest period comes first, and none that is still to come. */
const readTotals =
  (ask: AskTotals, { oldestFirst = false, heldBy = dataOf as typeof dataOf } = {}): Read =>
  async ({ iotId, ways }, { mode, text }) => {
    const timeType = mode as TotalsQuery['timeType']
    const data = heldBy(await ask({ iotId, storeId: stored.storeId, time: text, timeType }, ways))
    const periods = untilNow(data, timeType, text)
    if (!oldestFirst) periods.reverse()
    // The year is cut only where a month and a day follow: 2025-03-07 becomes 03-07, while 2025-03
    // stays whole.
    return {
      labels: periods.map(([key]) => key.replace(/^\d{4}-(?=\d\d-)/, '')),
      values: [periods.map(([, value]) => value)],
    }
  }

/**
 * The same mode reads differently in these tables. Here the words name the step between points, so
 * `day` is "按日显示"; in the next two they name the length of the period, so `day`, a month by day,
 * is "按月显示".
 */
const byHourToMonth = { hour: '按时显示', day: '按日显示', week: '按周显示', month: '按月显示' }
const byDayOrMonth = { hour: '按日显示', day: '按月显示' }
const byDayToMonth = { hour: '按日显示', weeks: '按周显示', day: '按月显示' }
const aDay = { hour: '' }

/**
 * Kinds without `toADegree` keep the service's values, as the divisor is then 1.
 */
const partsOfThermostat = ({ productkey = '' }: ChartSource) => traitsOf({ productkey }).toADegree ?? 1

const power: ChartRow = { title: '功率', unit: 'W', modes: aDay, read: readPower }

const energy: ChartRow = {
  title: '用电',
  unit: '度',
  modes: byHourToMonth,
  read: readTotals(getDeviceEnergyTrendchart, { heldBy: anyDataOf }),
  columns: true,
  decimals: 2,
}

/** Channels of a sensor tell whole units, single sensors hundredths. */
const climate = (title: string, unit: string, identifier: string): ChartRow => ({
  title: ways => (ways ? `${ways}路${title}` : title),
  unit,
  modes: byDayOrMonth,
  read: readClimate(identifier),
  // A single sensor's 2350 becomes 23.5, while a channel's 23.5 stays as it is.
  parts: ({ ways }) => (ways ? 1 : 100),
})

/**
 * `readClimate` gets no identifier here, so the key of such an entry in `rows` is also the
 * property asked for. Renaming the key would change the request.
 */
const thermostat = (title: string): ChartRow => ({
  title,
  unit: '°C',
  modes: byDayOrMonth,
  read: readClimate(),
  parts: partsOfThermostat,
})

const phaseValue = (title: string, unit: string, read: Read, parts?: number): ChartRow => ({
  title,
  unit,
  modes: byDayToMonth,
  read,
  parts,
})

/**
 * `seriesOf` pairs lists with names and colours by position, so this order must match that of
 * `phases`.
 */
const all = ['A', 'B', 'C']

/**
 * `satisfies` checks the entries but keeps their exact keys, from which `ChartType` is made; a new
 * entry extends that type by itself.
 */
const rows = {
  power,
  ControlDroskPower: power,
  powerFactor: {
    title: '功率因素',
    unit: '',
    modes: aDay,
    read: readValue(() => 'PowerFactor', range, anyDataOf),
  },

  energy,
  ControlDroskCurrent: energy,
  peopleFlow: {
    title: '客流统计',
    unit: '人',
    modes: byHourToMonth,
    read: readTotals(getFlowEcharts, { heldBy: anyDataOf }),
    columns: true,
  },
  openDoorTimes: {
    title: '开门次数',
    unit: '次',
    modes: { day: '按日显示', month: '按月显示' },
    read: readTotals(getRedTirigger),
    columns: true,
  },
  atomizerFlow: {
    title: '流量',
    unit: 'L',
    modes: { day: '按日显示', month: '按年显示' },
    read: readTotals(({ iotId, storeId, time, timeType }, ways = '') =>
      getWaterMist(ways, iotId, storeId, time, timeType as 'day' | 'month'),
    ),
    columns: true,
    decimals: 2,
  },
  waterMeter: {
    title: '用水量',
    unit: '吨',
    modes: { day: '按日显示', month: '按月显示' },
    read: readTotals(
      ({ iotId, storeId, time, timeType }) =>
        getMeterFlowRate(iotId, storeId, time, timeType as 'day' | 'month'),
      { oldestFirst: true },
    ),
    columns: true,
    decimals: 2,
  },

  tem: climate('温度', '°C', 'temperature_value'),
  hum: climate('湿度', '%', 'humidity_value'),
  atomizerTem: { ...climate('温度', '°C', 'temperature_value'), title: '温度', parts: 100 },

  FreezerTemp: thermostat('柜内温度'),
  WareTemp: thermostat('柜内温度'),
  EvapTemp: thermostat('蒸发器温度'),
  DeFrostTemp: thermostat('蒸发器温度'),
  EvaporatorTemp: thermostat('蒸发器温度'),
  RoomTemp_N1: thermostat('一路柜内温度'),
  WareTemp_N1: thermostat('一路柜内温度'),
  RoomTemp_N2: thermostat('二路柜内温度'),
  WareTemp_N2: thermostat('二路柜内温度'),
  DefTemp_N1: thermostat('一路蒸发器温度'),
  EvaporatorTemp_N1: thermostat('一路蒸发器温度'),
  DefTemp_N2: thermostat('二路蒸发器温度'),
  EvaporatorTemp_N2: thermostat('二路蒸发器温度'),

  threePhaseCurrent: phaseValue('电流走势', 'A', readPhases('Current', all)),
  threePhaseVoltage: phaseValue('电压走势', 'V', readPhases('Voltage', all)),
  threePhaseTemp: phaseValue('温度走势', '°C', readPhases('Temp', all), 100),
  current: phaseValue(
    '电流',
    'A',
    readValue(phase => `${phase}_Current`),
  ),
  voltage: phaseValue(
    '电压',
    'V',
    readValue(phase => `${phase}_Voltage`),
  ),
  switchTemp: phaseValue(
    '温度',
    '°C',
    readValue(phase => `${phase}_Temp`),
    100,
  ),
  meterCurrent: { ...phaseValue('', 'A', readPhases('Current')), title: phase => `${phase}相电流` },
  meterVoltage: { ...phaseValue('', 'V', readPhases('Voltage')), title: phase => `${phase}相电压` },
  LeakCur: { title: '漏电流值', unit: 'mA', modes: { hour: '按日显示' }, read: readValue(() => 'LeakCur') },
} satisfies Record<string, ChartRow>

export type ChartType = keyof typeof rows

/**
 * The wider type lets optional members such as `parts` and `decimals` be read from any entry,
 * including those written without them.
 */
export const chartTypes: Record<ChartType, ChartRow> = rows

/** The three phases have colours of their own. */
const phases = [
  { name: 'A', color: '#E5DB68' },
  { name: 'B', color: '#287F6C' },
  { name: 'C', color: '#A53A42' },
]

export const titleOf = ({ type, ways }: ChartSource) => {
  const { title } = chartTypes[type]
  return typeof title === 'string' ? title : title(ways)
}

/** A history as a chart draws it. */
export function seriesOf(source: ChartSource, { values }: History) {
  const { unit, decimals } = chartTypes[source.type]
  // Three lists are taken for the phases A, B and C, whatever the chart type. Otherwise there is
  // one series, named by the chart's title, and only the first list is drawn.
  const names = values.length === 3 ? phases : [{ name: titleOf(source) }]
  return names.map((name, i) => ({ ...name, unit, values: values[i] ?? [], decimals }))
}

export async function readHistory(source: ChartSource, period: Period): Promise<History> {
  const { read, parts = 1 } = chartTypes[source.type]
  // For `tem` this gives 100 without `ways` and 1 with it; entries without `parts` divide by 1.
  const divisor = typeof parts === 'number' ? parts : parts(source)
  const inUnits = (value: Measure) => {
    const number = numberOf(value)
    // Null rather than 0, so that a gap can't pass for a measured zero, and rather than leaving
    // the point out, which would shift later values against their labels.
    return number === undefined ? null : number / divisor
  }
  const { labels, values } = await read(source, period)
  return { labels, values: values.map(list => list.map(inUnits)) }
}
