import { reactive, ref, shallowRef } from 'vue'
import { sameId } from '@/api/loose'
import type { getRepairOrderDetail, RepairOrder } from '@/api/repair'
import { changesUnderWay, refused, type ServiceReply } from '@/api/request'
import { latest, nothingIfSettled } from '@/platform/async'
import { onLateStep } from './lateSteps'
import { type OrderView, viewOf } from './view'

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

  async function take(kept?: OrderView) {
    refusal.value = ''
    const reply = await newest(ask().catch(nothingIfSettled))
    order.value = reply?.code === 0 && reply.data ? viewOf(reply.data) : kept
    refusal.value = reply?.msg ?? ''
  }

  /** After a step. What was known goes whatever the answer is: it would offer that step again. */
  const reread = () => take()
  if (!item) reread()
  onLateStep(id => sameId(id, order.value?.id) && reread(), 'post')

  /** Whether a step was refused. Then the order is read again, too: an earlier try may have passed, and its reply been lost. */
  async function isRefused(reply: ServiceReply) {
    if (!refused(reply)) return false
    await take(order.value)
    return true
  }

  return reactive({
    order,
    refusal,
    ask,
    reread,
    isRefused,
    get busy() {
      return newest.busy
    },
  })
}

export type OrderReading = ReturnType<typeof useOrder>
