import { shallowRef } from 'vue'
import { getRepairOrderDetail, type RepairOrder } from '@/api/repair'
import { refused } from '@/api/request'
import { latest } from '@/platform/async'
import { viewOf } from './view'

/** The order that a page was opened with. It changes only by being read again, after a step. */
export function useOrder(item: RepairOrder) {
  const order = shallowRef(viewOf(item))
  const newest = latest()

  async function reread() {
    const reply = await newest(getRepairOrderDetail(item.id))
    if (!refused(reply) && reply.data) order.value = viewOf(reply.data)
  }

  return { order, reread }
}
