import { shallowRef, watch } from 'vue'
import type { Id } from '@/api/request'

// A step whose pictures are uploaded first may be sent long after its page was left and those below were read.

const passed = shallowRef<{ orderId?: Id }>({})

/** After such a step, before its page closes. A new order has no id yet. */
export function tellStep(orderId?: Id) {
  passed.value = { orderId }
}

export const onLateStep = (run: (orderId?: Id) => unknown) =>
  watch(passed, ({ orderId }) => run(orderId), { flush: 'sync' })
