import { reactive, ref, shallowRef } from 'vue'
import { sameId } from '@/api/loose'
import type { getRepairOrderDetail, RepairOrder } from '@/api/repair'
import { changesUnderWay, refused, type ServiceReply } from '@/api/request'
import { latest, nothingIfSettled } from '@/platform/async'
import { onLateStep } from './lateSteps'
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
  onLateStep(id => sameId(id, order.value?.id) && reread(), 'post')

  /** Behind the page, which stays usable as it is. */
  async function look() {
    const known = order.value
    const { code, data } = await ask()
    if (code === 0 && data && order.value === known) order.value = viewOf(data)
  }

  /** Whether a step was refused. Then the order is looked at: an earlier try may have passed, and its reply been lost. */
  function isRefused(reply: ServiceReply) {
    const isSo = refused(reply)
    if (isSo) look()
    return isSo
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
