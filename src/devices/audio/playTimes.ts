/*
 * Converts between a `Span` and the two ways in which playing times are stored. A play list keeps
 * one cron expression for its begin and one for its end, while an audio keeps plain times with its
 * months and weekdays joined by commas.
 */
import {
  type AudioSlot,
  getAudioJobTiming,
  type PlayListRecord,
  postAudioJobTimingList,
  postAudioJobTimingThree,
} from '@/api/devices/audio'
import type { Loose } from '@/api/loose'
import { dataOf } from '@/api/request'
import { stored } from '@/platform/storage'
import { readCron, writeCron, writeDays } from '../timings/schedule'
import { always, type Span } from '../timings/span'

/** When a play list plays; nothing while it has no times. */
export async function readListTimes(iotId: string, list: Loose<PlayListRecord>): Promise<Span | undefined> {
  const { bt, et } = dataOf(await getAudioJobTiming(iotId, list.id)) ?? {}
  // Days and months are taken from the begin alone, as `saveListTimes` writes the same ones into
  // both expressions.
  const { time, days, months } = readCron(bt)
  // Without a begin there is no span at all; a missing end becomes that of `always()`.
  return time ? { begin: time, end: readCron(et).time || always().end, days, months } : undefined
}

export function saveListTimes(iotId: string, list: Loose<PlayListRecord>, { begin, end, ...repeat }: Span) {
  // `repeat` holds the days and months, so begin and end differ only in their time.
  const at = (time: string) => writeCron({ time, ...repeat }, { spelledOut: true })
  return postAudioJobTimingList({
    categoryId: list.id,
    beginCorn: at(begin),
    endCorn: at(end),
    iotId,
    storeId: stored.storeId,
    type: list.type ?? undefined,
  })
}

/** When an audio plays, as it keeps it. */
export const audioTimes = ({ begin, end, days, months }: Span) => ({
  beginTime: begin,
  endTime: end,
  months: months.join(),
  weeks: writeDays(days, 'cron').join(),
})

export const saveAudioTimes = (iotId: string, audio: Loose<AudioSlot>, span: Span) =>
  postAudioJobTimingThree({ audioId: audio.id, iotId, ...audioTimes(span) })
