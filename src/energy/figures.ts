import dayjs from 'dayjs'
import type { PrepaidBalance, StoreEnergyForecast } from '@/api/energy'
import { isNothing, type Loose, type Measure, measured, numberOf, rounded, timeOf } from '@/api/loose'
import type { AlarmMessage } from '@/api/messages'

export interface Figure {
  label: string
  value: string
  unit?: string
}

const energy = (label: string, value: Measure, format?: Parameters<typeof measured>[2]): Figure => ({
  label,
  value: measured(value, '', format),
  unit: numberOf(value) === undefined ? undefined : '度',
})

export function balanceFigures(balance: Loose<PrepaidBalance> = {}): Figure[] {
  const none = Object.values(balance).every(isNothing) ? '-' : '—'
  return [
    energy('剩余电费度数:', balance.re, { none }),
    { label: '最新充值日期:', value: balance.date || none },
    { label: '预计耗尽日期:', value: balance.rd || none },
  ]
}

/** What the store is expected to use and save; a minus tells how far it is above its target. */
export function forecastFigures(store: Loose<StoreEnergyForecast> = {}, day = dayjs().date()): Figure[] {
  // What is worked out from a missing value is no number either.
  const [target, expected, used] = [store.forecast, store.yesterDaycost, store.monthCost].map(
    value => numberOf(value) ?? Number.NaN,
  )
  return [
    energy('今日预计用电:', expected),
    energy('今日预计省电:', target - expected, { decimals: 2, none: '-' }),
    energy('本月累计省电:', target * day - used, { most: 2, none: '-' }),
  ]
}

/** A change against an earlier time. */
export function signed(value: Measure) {
  const change = rounded(value)
  return `${change && change > 0 ? '+' : ''}${measured(change, '度')}`
}

/** In percent. */
export function share(part: Measure, whole: Measure) {
  const [some, all] = [numberOf(part), numberOf(whole)]
  if (some === undefined) return '—'
  return all ? measured((some / all) * 100, '%', { decimals: 2 }) : '0%'
}

/** The newest alarm, while it is younger than a day. */
export const freshAlarm = ([newest]: Loose<AlarmMessage>[] = [], now = dayjs()) =>
  newest?.createTime && now.diff(timeOf(newest.createTime), 'hour') < 24 ? newest.msg : undefined
