import { isNothing, type Measure } from '@/api/loose'

/** What a strategy does so many minutes from sunset and sunrise. */
export const sunEvents = [
  { field: 'sunsetAdvanceMinutes', label: '日落前开启', remark: '设定日落前多少分钟开启' },
  { field: 'sunriseDelayMinutes', label: '日出后关闭', remark: '设定日出后多少分钟关闭' },
] as const

export type SunEvent = (typeof sunEvents)[number]

export function faultOfMinutes({ label }: SunEvent, minutes: Measure, required: boolean) {
  if (isNothing(minutes)) return required ? `${label}值不能为空` : undefined
  return /^\d+$/.test(`${minutes}`) ? undefined : `${label}值必须是不小于0的整数`
}

/** One minute more or less, or the text that says why not. */
export function stepped(event: SunEvent, minutes: Measure, by: 1 | -1, required: boolean): number | string {
  const whole = Number.parseInt(`${minutes}`, 10)
  if (Number.isNaN(whole)) return faultOfMinutes(event, minutes, required) ?? Math.max(by, 0)
  return whole + by < 0 ? `${event.label}值不能小于0` : whole + by
}
