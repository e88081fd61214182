import dayjs from 'dayjs'
import type { PrepaidBalance, StoreEnergyForecast } from '@/api/energy'
import type { AlarmMessage } from '@/api/messages'
import { toHundredths } from './columns'

export interface Figure {
  label: string
  value: string | number
  unit?: string
}

const isEmpty = (value: unknown) => value === undefined || value === null || value === ''
const toNumber = (value: unknown) => (isEmpty(value) ? Number.NaN : Number(value))

const energy = (label: string, value: number, none: string, text: string | number = value): Figure =>
  Number.isNaN(value) ? { label, value: none } : { label, value: text, unit: '度' }

export function balanceFigures(balance: PrepaidBalance = {}): Figure[] {
  const none = Object.values(balance).every(isEmpty) ? '-' : '—'
  return [
    energy('剩余电费度数:', balance.re || Number.NaN, none),
    { label: '最新充值日期:', value: balance.date || none },
    { label: '预计耗尽日期:', value: balance.rd || none },
  ]
}

/** What the store is expected to use and save; a minus tells how far it is above its target. */
export function forecastFigures(store?: StoreEnergyForecast, day = dayjs().date()): Figure[] {
  const target = toNumber(store?.forecast)
  const expected = toNumber(store?.yesterDaycost)
  const saved = target - expected
  return [
    energy('今日预计用电:', expected, '—'),
    energy('今日预计省电:', saved, '-', saved.toFixed(2)),
    energy('本月累计省电:', toHundredths(target * day - toNumber(store?.monthCost)), '-'),
  ]
}

/** A change against an earlier time. */
export const signed = (value: number) => `${value > 0 ? '+' : ''}${Math.round(value)}度`

export const share = (part: number, whole = 0) => (whole ? `${((part / whole) * 100).toFixed(2)}%` : '0%')

/** The newest alarm, while it is younger than a day. */
export const freshAlarm = ([newest]: AlarmMessage[] = [], now = dayjs()) =>
  newest && now.diff(newest.createTime, 'hour') < 24 ? newest.msg : undefined
