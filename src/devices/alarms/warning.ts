import type { TempWarnThresholds } from '@/api/devices/limits'
import { type Loose, listOf, measured, type Nothing, numberOf, scaled } from '@/api/loose'
import { HOUR } from '@/platform/dates'
import { faultOf } from '../settings/asking'
import { setLimits, shownLimit } from './limits'

// A sensor's limits as its settings edit them: together with the reports to superiors.

export const limitFields = [
  { name: 'tempHigh', label: '高于指定温度：', unit: '°C', signed: true },
  { name: 'tempLow', label: '低于指定温度：', unit: '°C', signed: true },
  { name: 'humHigh', label: '高于指定湿度：', unit: '%', signed: false },
  { name: 'humLow', label: '低于指定湿度：', unit: '%', signed: false },
] as const

export const levels = [
  { name: 'smsReveivesL1', label: '一级通报人员' },
  { name: 'smsReveivesL2', label: '二级通报人员' },
  { name: 'smsReveivesL3', label: '三级通报人员' },
] as const

const each = <Name extends string, T>(rows: readonly { name: Name }[], value: (name: Name) => T) =>
  Object.fromEntries(rows.map(({ name }) => [name, value(name)])) as Record<Name, T>

export function formOf(record: Loose<TempWarnThresholds> | Nothing) {
  const interval = numberOf(record?.intervals)
  return {
    ...each(limitFields, name => measured(shownLimit(record?.[name], 100), '', { none: '' })),
    ...each(levels, name => listOf(record?.[name])),
    reportTime: interval === undefined ? '' : `${interval / HOUR}`,
    tag: record?.tag === true,
  }
}

export type WarningForm = ReturnType<typeof formOf>

export const isIncomplete = (form: WarningForm) =>
  form.tag && [form.reportTime, ...limitFields.map(({ name }) => form[name])].some(text => !text.trim())

const faultIn = (text: string) => (text.trim() ? faultOf({}, text) : undefined)

/** What is wrong with each field; an empty one is not. */
export const faultsOf = (form: WarningForm) => ({
  ...each(limitFields, name => faultIn(form[name])),
  reportTime: form.tag ? faultOf({ range: [0, Infinity] }, form.reportTime) : undefined,
})

/** An empty limit is left out: 0 would be a limit, and as the upper one of humidity it alarms for ever. */
export const recordOf = (form: WarningForm) => ({
  ...setLimits(each(limitFields, name => scaled(form[name], 100))),
  ...each(levels, name => form[name]),
  intervals: scaled(form.reportTime, HOUR) ?? 0,
  tag: form.tag,
})
