import { reactive, ref, shallowRef } from 'vue'
import type { getRepairOrderDetail, RepairOrder } from '@/api/repair'
import { changesUnderWay } from '@/api/request'
import { latest, nothingIfSettled } from '@/platform/async'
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

  /** After a step. What was known goes whatever the answer is: it would offer that step again. */
  async function reread() {
    refusal.value = ''
    const reply = await newest(ask().catch(nothingIfSettled))
    order.value = undefined
    if (reply?.code === 0 && reply.data) order.value = viewOf(reply.data)
    else refusal.value = reply?.msg ?? ''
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
