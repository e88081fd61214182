import type { MiddlewareHandler } from 'hono'
import { refuse, thinOut } from './reply'
import type { StandIn } from './standIn'
import { sleep } from './time'

export interface Fault {
  /** How the path of the calls begins, after the service root, or "/bucket" or "/speech"; empty for all. */
  path: string
  /**
   * What they get: a refusal, a status, the answer of that moment some seconds late or with gaps, or none.
   * Slow ones reach the service itself late: what is read meanwhile doesn't know what they change.
   */
  answer: 'refuse' | 'slow' | 'late' | 'sparse' | 'never' | number
  /** What a sparse answer lacks; all but its ids, when absent. */
  fields?: string[]
  /** How many calls; all, when absent. */
  times?: number
}

const LATE = 2000

export const badly: MiddlewareHandler<StandIn> = async (c, next) => {
  const path = c.req.path.replace(/^\/[^/]+(\/qz-iot)?/, '')
  const fault = c
    .get('world')
    .faults.find(({ times, ...fault }) => times !== 0 && path.startsWith(fault.path))
  if (!fault) return next()
  if (fault.times) fault.times--
  if (fault.answer === 'refuse') return refuse('服务暂不可用，请稍后再试')
  if (typeof fault.answer === 'number') return c.body(null, fault.answer as 500)
  if (fault.answer === 'never') return new Promise(() => {})
  if (fault.answer === 'slow') await sleep(LATE)
  await next()
  if (fault.answer === 'sparse') await thinOut(c, fault.fields)
  if (fault.answer === 'late') await sleep(LATE)
}
