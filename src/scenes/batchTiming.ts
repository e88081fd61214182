/*
 * Creates, describes, checks and saves the draft of a batch timing. `saveTiming` does no checking
 * of its own, so `faultOfTiming` has to be asked first.
 */
import { mdiClockOutline } from '@mdi/js'
import { isNothing, type Loose } from '@/api/loose'
import type { Id } from '@/api/request'
import {
  type BatchTimingRecord,
  type BatchTimingResult,
  postAddSmartMoveTiming,
  postUpdateSmartMoveTiming,
} from '@/api/scenes/batchTimings'
import { daysInWords, monthsInWords, readCron } from '@/devices/timings/schedule'
import { stored } from '@/platform/storage'
import type { ItemLine } from './words'

/** A batch timing while it is edited; a new one has no `id`. */
export interface TimingDraft extends Partial<Loose<BatchTimingRecord>> {
  /**
   * Required here, though the record's fields are optional, so that the check below can read both
   * lengths directly.
   */
  time: string[]
  devices: Loose<BatchTimingResult>[]
}

/**
 * The store is read at the moment of the call; the draft keeps it even if another store is chosen
 * later.
 */
export const newTiming = (classId: Id, schedule: string): TimingDraft => ({
  classId,
  storeId: stored.storeId,
  tag: true,
  time: [schedule],
  devices: [],
})

export const timingPicture = { icon: mdiClockOutline }

export function scheduleLine(text: string): ItemLine {
  const schedule = readCron(text)
  return {
    title: schedule.time,
    name: daysInWords(schedule),
    note: monthsInWords(schedule),
    picture: timingPicture,
  }
}

/** What keeps it from being saved, or nothing. */
export const faultOfTiming = ({ time, devices }: TimingDraft) =>
  !time.length ? '请添加定时时间' : !devices.length ? '请添加执行动作' : undefined

/**
 * The name comes from the argument, not from the draft. An `id` decides between updating and
 * adding, and is sent only when updating.
 */
export function saveTiming({ id, classId, storeId, tag, time, devices }: TimingDraft, name: string) {
  const record = { classId, storeId, tag, name, time, devices }
  return isNothing(id) ? postAddSmartMoveTiming(record) : postUpdateSmartMoveTiming({ ...record, id })
}
