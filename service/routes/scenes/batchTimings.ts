/*
 * Keeps the batch timings of a store: lists those of a class, creates, edits, switches and deletes
 * them. Creating goes through `onScenes`, which starts from the store the call names, while the
 * other routes use `onEntry`, which looks up the class or timing itself. `faultOf` guards both
 * creating and editing, and `note` logs creating, editing and switching.
 */
import { Hono } from 'hono'
import type { BatchTimingRecord, NewBatchTiming } from '../../../src/api/scenes/batchTimings'
import { same } from '../../ids'
import { awkward, refuse } from '../../reply'
import { needs } from '../../rights'
import type { StoreScenes } from '../../seed/scenes'
import type { StandIn } from '../../standIn'
import { isOn, note, onEntry, onScenes, remove } from './find'

export const batchTimings = new Hono<StandIn>()

const may = (deed: string) => needs(`app:smartMode:batchSchedule:${deed}`)

/**
 * Minutes and hours need two digits: `0 30 08 ? * MON,FRI *` fits, `0 30 8 ? * MON *` doesn't.
 */
const schedule = /^0 \d\d \d\d \? (\*|[\d,]+) [A-Z,]+ \*$/

function faultOf({ timingClasses }: StoreScenes, { classId, name, time, devices }: NewBatchTiming) {
  if (!timingClasses.some(({ id }) => same(id, classId))) return '分类不存在'
  if (!name?.trim()) return '定时名称不能为空'
  if (!time?.length || !time.every(text => schedule.test(text))) return '定时表达式不正确'
  if (!devices?.length) return '执行动作不能为空'
}

batchTimings.get(
  '/app/job/queryBatchJobs',
  onEntry('timingClasses', ({ id }, { timings }) =>
    awkward(timings.filter(({ classId }) => same(classId, id))),
  ),
)

batchTimings.post(
  '/app/job/insertBatchJob',
  may('add'),
  onScenes<NewBatchTiming>((store, told, c) => {
    const fault = faultOf(store, told)
    if (fault) return refuse(fault)
    // The id stands after the spread, so the store's counter wins over an id sent along.
    const timing = { ...told, id: ++store.ids }
    store.timings.push(timing)
    note(c, store, timing, '创建定时')
  }),
)

batchTimings.post(
  '/app/job/updateBatchJob',
  may('edit'),
  onEntry('timings', async (old, store, _, c) => {
    const timing = await c.req.json<BatchTimingRecord>()
    const fault = faultOf(store, timing)
    if (fault) return refuse(fault)
    // The new record takes the old one's place in the list whole; nothing is merged from the old
    // one.
    store.timings[store.timings.indexOf(old)] = timing
    note(c, store, timing, '修改定时')
  }),
)

batchTimings.post(
  '/app/job/changeBatchJobStatus',
  may('startStop'),
  onEntry('timings', (timing, store, { tag }, c) => {
    timing.tag = isOn(tag)
    note(c, store, timing, timing.tag ? '开启定时' : '关闭定时')
  }),
)

batchTimings.post(
  '/app/job/deleteBatchJob',
  may('delete'),
  onEntry('timings', (timing, { timings }) => remove(timings, other => other === timing)),
)
