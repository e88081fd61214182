import { shallowRef, watch } from 'vue'
import type { Id } from '@/api/request'

// A step whose pictures are uploaded first may be sent long after its page was left and those below were read.

const passed = shallowRef<{ orderId?: Id }>({})

/** After such a step, before its page closes, and when it came too late. A new order has no id yet. */
export function tellStep(orderId?: Id) {
  passed.value = { orderId }
}

/** `post` spares a page that closes with the step. */
export const onLateStep = (run: (orderId?: Id) => unknown, flush: 'sync' | 'post' = 'sync') =>
  watch(passed, ({ orderId }) => run(orderId), { flush })
