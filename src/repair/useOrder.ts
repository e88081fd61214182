import { reactive, ref, shallowRef } from 'vue'
import type { getRepairOrderDetail, RepairOrder } from '@/api/repair'
import { changesUnderWay } from '@/api/request'
import { latest } from '@/platform/async'
import { viewOf } from './view'

/** The order of a page, for `CurrentOrder` to draw. Without an `item` it is read at once. */
export function useOrder(read: () => ReturnType<typeof getRepairOrderDetail>, item?: RepairOrder) {
  const order = shallowRef(item && viewOf(item))
  const refusal = ref('')
  const newest = latest()

  /** As the changes that are under way will leave it: a save may outlive its page. */
  async function ask() {
    await changesUnderWay()
    return read()
  }

  /** After a step. What was known goes at once: it would offer that step again. */
  async function reread() {
    order.value = undefined
    refusal.value = ''
    const { code, data, msg } = await newest(ask())
    if (code === 0 && data) order.value = viewOf(data)
    else refusal.value = msg ?? ''
  }
  if (!item) reread()

  return reactive({
    order,
    refusal,
    ask,
    reread,
    get busy() {
      return newest.busy
    },
  })
}
