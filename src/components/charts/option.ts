import type { EChartsCoreOption } from 'echarts/core'
import { measured, numberOf } from '@/api/loose'

interface ChartSeries {
  name: string
  /** One for each label; where it is null, a line runs on to the next. */
  values: (number | null)[]
  unit?: string
  color?: string
  /** Decimals always shown; without it as many as there are, up to three. */
  decimals?: number
}

export interface ChartData {
  labels: string[]
  series: ChartSeries[]
  /** Areas for measured values, columns for amounts. */
  kind: 'area' | 'columns'
  /** Labels in view at once, the others are reached by panning; all, when absent. */
  inView?: number
}

const colors = ['#578ee0', '#6fbf6a', '#f6ca51', '#fc9539']
const white = '#fff'
const soft = '#c3c9d6'
const line = '#5a6378'

const text = (value: unknown, { decimals, unit = '' }: ChartSeries, most = 3) =>
  measured(numberOf(value), unit, { decimals, most, none: '-' })

/** How many decimals keep a figure apart from those of its neighbours. A digit takes up to 7.5 px, the axis 70. */
function decimalsAbove(value: unknown, width: number, inView: number) {
  const digits = (width - 70) / inView / 7.5
  const whole = `${Math.trunc(Number(value))}`.length
  return Math.min(3, Math.max(0, Math.floor(digits - whole - 1)))
}

/** From 0, or the lowest value below it, to a round number: it stands still while the finger pans. */
function scale(series: ChartSeries[]) {
  let min = 0
  let max = 0
  let whole = true
  for (const { values } of series)
    for (const value of values) {
      if (value === null) continue
      if (!Number.isInteger(value)) whole = false
      if (value < min) min = value
      if (value > max) max = value
    }
  const quarter = (max - min) / 4 || 1
  const power = 10 ** Math.floor(Math.log10(quarter))
  const round = power * ([1, 2, 2.5, 5].find(factor => factor * power >= quarter) ?? 10)
  const interval = whole ? Math.ceil(round) : round
  const [first, last] = [Math.ceil(min / interval), Math.ceil(max / interval)]
  const marks = Array.from({ length: last - first + 1 }, (_, i) =>
    Number(((first + i) * interval).toPrecision(12)),
  )
  return { min, marks }
}

/** A line's points by their labels' places: sampling takes a gap for a value, and loses the line. A single one is marked. */
function placed(values: (number | null)[]) {
  const data = values.flatMap((value, place) => (value === null ? [] : [[place, value]]))
  return { data, showSymbol: data.length === 1 }
}

/** Beside the finger, never under it. */
const beside = ([x]: number[], _: unknown, box: HTMLElement) => [
  x > (box.parentElement?.clientWidth ?? 0) / 2 ? x - box.offsetWidth - 20 : x + 20,
  0,
]

/** The `width` of the chart is asked for at each drawing. */
export function chartOption({ labels, series, kind, inView }: ChartData, width = () => 0): EChartsCoreOption {
  const columns = kind === 'columns'
  const single = columns && series.length === 1
  const { min, marks } = scale(series)
  return {
    animation: false,
    textStyle: { color: white, fontFamily: 'system-ui, sans-serif' },
    grid: { left: 12, right: columns ? 8 : 20, top: 8, bottom: 8, outerBoundsMode: 'same' },
    xAxis: {
      type: 'category',
      data: labels,
      boundaryGap: columns,
      axisLine: { lineStyle: { color: line } },
      axisTick: { show: false },
      axisLabel: {
        color: soft,
        fontSize: 12,
        interval: columns && inView ? 0 : 'auto',
        width: 300 / (inView ?? 4),
        overflow: 'truncate',
      },
    },
    yAxis: {
      type: 'value',
      min,
      max: marks.at(-1),
      name: series[0]?.unit,
      nameTextStyle: { color: soft, fontSize: 12, align: 'left' },
      axisTick: { customValues: marks },
      axisLabel: { color: soft, fontSize: 12, customValues: marks },
      splitLine: { lineStyle: { color: line, type: 'dashed', opacity: 0.6 } },
    },
    dataZoom: {
      type: 'inside',
      zoomLock: columns,
      startValue: 0,
      endValue: (inView ?? labels.length) - 1,
      minValueSpan: columns ? undefined : 3,
      preventDefaultMouseMove: false,
    },
    // On a layer of its own, so that a long line is not drawn again wherever the finger goes.
    axisPointer: { zlevel: 1, triggerEmphasis: columns || labels.length < 1000 },
    tooltip: {
      trigger: 'axis',
      // A single column has its value written above it.
      showContent: !single,
      confine: true,
      position: beside,
      transitionDuration: 0,
      backgroundColor: 'rgb(22 25 40 / 92%)',
      borderWidth: 0,
      textStyle: { color: white, fontSize: 14 },
      axisPointer: columns
        ? { type: 'shadow', shadowStyle: { color: 'rgb(255 255 255 / 12%)' } }
        : { type: 'line', lineStyle: { color: soft } },
    },
    series: series.map((one, i) => ({
      name: one.name,
      color: one.color ?? colors[i % colors.length],
      tooltip: { valueFormatter: (value: unknown) => text(value, one) },
      ...(columns
        ? {
            type: 'bar',
            data: one.values,
            barMaxWidth: 36,
            itemStyle: { borderRadius: [3, 3, 0, 0] },
            label: {
              show: single,
              position: 'top',
              color: white,
              fontSize: Number(marks.at(-1)) > 100_000 ? 10 : 12,
              formatter: ({ value }: { value: unknown }) =>
                text(value, { ...one, unit: '' }, decimalsAbove(value, width(), inView ?? labels.length)),
            },
          }
        : {
            type: 'line',
            ...placed(one.values),
            smooth: 0.3,
            smoothMonotone: 'x',
            sampling: 'lttb',
            lineStyle: { width: 2 },
            areaStyle: { opacity: 0.2 },
          }),
    })),
  }
}
