/*
 * Converts a scene's effective time to an editable span and back.
 */
import type { Loose, Nothing } from '@/api/loose'
import type { EffectiveTime, WeekDay } from '@/api/scenes'
import { writeDays } from '@/devices/timings/schedule'
import { readSpan, type Span } from '@/devices/timings/span'

export const spanOf = (time: Loose<EffectiveTime> | Nothing) =>
  readSpan({ ...time, weeks: time?.repeatTimeDesc, months: time?.repeatMonthDesc })

/**
 * The closing minute counts in full: 08:00 to 18:30 is sent as 08:00:00 to 18:30:59.
 */
export const effectiveTimeOf = ({ begin, end, days, months }: Span): EffectiveTime => ({
  beginTime: `${begin}:00`,
  endTime: `${end}:59`,
  repeatTimeDesc: writeDays(days, 'scene') as WeekDay[],
  repeatMonthDesc: [...months],
})
