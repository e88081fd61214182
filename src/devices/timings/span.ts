import type { Nothing } from '@/api/loose'
import { allMonths, type Repeat, readDays, readMonths, sundayFirst } from './schedule'

/** From one time of day to another, also past midnight. */
export interface Span extends Repeat {
  /** Hour and minute: 08:30. */
  begin: string
  end: string
}

export const always = (): Span => ({
  begin: '00:00',
  end: '23:59',
  days: [...sundayFirst],
  months: [...allMonths],
})

interface CodedSpan {
  beginTime?: string | Nothing
  endTime?: string | Nothing
  weeks?: Parameters<typeof readDays>[0]
  months?: Parameters<typeof readMonths>[0]
}

/** Without a begin it is always; without months, in every month. */
export function readSpan({ beginTime, endTime, weeks, months }: CodedSpan): Span {
  const whole = always()
  const chosen = readMonths(months)
  if (chosen.length) whole.months = chosen
  if (!beginTime) return whole
  return {
    ...whole,
    begin: beginTime.slice(0, 5),
    end: endTime?.slice(0, 5) || whole.end,
    days: readDays(weeks),
  }
}
