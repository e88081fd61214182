/*
 * Works out how far an order has come, as a list of steps from the report to the store's
 * signature. `stagesOf` gives each step the conditions for its states, its end and its person;
 * `handlerProgressData` then picks the state and counts the hours. The sequence of the list
 * matters, since from allocation on a step is taken to begin when the one before it ended. A
 * running step is measured up to the moment of the call.
 */
import { isNothing, sameId } from '@/api/loose'
import type { RepairOrder } from '@/api/repair'
import { Status } from './status'
import { calculateHoursDifference } from './times'

type State = 'current' | 'rejected' | 'cancelled' | 'done'
type Text = string | null | undefined

export interface ProgressStep {
  title: string
  /** None before the step begins. */
  state?: State
  /** The hours that the step took, or has been waiting. */
  consumTime?: number
  operateTime: string
  operateUser: string
  operateTel: string
}

interface Stage {
  title: string
  /** The first that holds counts. */
  states: Partial<Record<State, boolean>>
  /**
   * From the approval on, this is also where the hours of the next stage begin.
   */
  ended: Text
  by: [name: Text, phone: Text]
}

function stagesOf(order: RepairOrder): Stage[] {
  const { approveStatus, allocateStatus, transferStatus, repairStatus, feeStatus } = order
  const { repairsOrderDetail: report, repairsApproveDetail: approval, repairsConfirmDetail: signOff } = order
  const { repairsAllocationDetail: allocation, repairsTransferDetail: dispatch } = order
  // Shared by three steps: dispatch, repair and billing all name this person.
  const dispatcher: Stage['by'] = [dispatch?.transferUserName, dispatch?.transferUserPhone]
  // For a step that had no status yet when the order was cancelled. Later steps also ask that the
  // one before was done, so that one cancellation marks one step: with `approveStatus` 2 and no
  // `allocateStatus`, allocation is marked and dispatch is not.
  const cancelledBefore = (status: unknown) => isNothing(status) && sameId(order.reportPersonStatus, 4)
  return [
    {
      title: '报修',
      states: { done: true },
      ended: report?.feedbackTime,
      by: [report?.contactName, report?.contactPhone],
    },
    {
      title: '审批',
      states: {
        current: sameId(approveStatus, 1),
        rejected: sameId(approveStatus, 3),
        cancelled: cancelledBefore(approveStatus),
        done: sameId(approveStatus, 2),
      },
      ended: order.approveStatusTime,
      by: [approval?.approveUserName, approval?.approveUserPhone],
    },
    {
      title: '分配',
      states: {
        current: sameId(allocateStatus, 1),
        rejected: sameId(allocateStatus, 3),
        cancelled: sameId(approveStatus, 2) && cancelledBefore(allocateStatus),
        done: sameId(allocateStatus, 2),
      },
      ended: order.allocateStatusTime,
      by: [allocation?.allocateUserName, allocation?.allocateUserPhone],
    },
    {
      title: '维修商派单',
      states: {
        current: sameId(transferStatus, 1) || (sameId(transferStatus, 2) && order.relaCompanyCanSee === 'Y'),
        cancelled: sameId(allocateStatus, 2) && cancelledBefore(transferStatus),
        done: sameId(transferStatus, 3),
      },
      ended: order.transferStatusTime,
      by: dispatcher,
    },
    {
      title: '维修',
      states: {
        current: sameId(repairStatus, 1) || sameId(repairStatus, 2),
        cancelled: sameId(repairStatus, 4),
        done: sameId(repairStatus, 3),
      },
      ended: order.repairStatusTime,
      by: dispatcher,
    },
    {
      title: '计费',
      states: { current: sameId(feeStatus, 1), done: sameId(feeStatus, 2) },
      ended: order.feeStatusTime,
      by: dispatcher,
    },
    {
      title: '门店签字',
      states: {
        current: sameId(feeStatus, 2) && !sameId(order.orderStatus, Status.signedOff),
        done: sameId(feeStatus, 2),
      },
      ended: signOff?.signDateTime,
      by: [signOff?.signUserName, signOff?.signUserPhone],
    },
  ]
}

/** The seven steps of an order, each judged by its own fields. */
export function handlerProgressData(order: RepairOrder): ProgressStep[] {
  const stages = stagesOf(order)
  return stages.map(({ title, states, ended, by }, i) => {
    // Keys come in the order they are written, so `current` must stay before `done`: with
    // `feeStatus` 2 and the order not yet signed off, both hold for the signature, and it has to
    // count as current.
    const state = (Object.keys(states) as State[]).find(state => states[state])
    // For allocation this is the approval's end: from 08:00 to 10:40 is 2.67 hours, given as 3.
    const began = i > 1 ? stages[i - 1].ended : order.orderStatusTime
    const end = state === 'current' ? new Date().toISOString() : ended
    return {
      title,
      state,
      consumTime: i && state ? calculateHoursDifference(began, end) : undefined,
      operateTime: ended?.replace('T', ' ') ?? '',
      operateUser: by[0] ?? '',
      operateTel: by[1] ?? '',
    }
  })
}
