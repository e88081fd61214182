import { type Loose, listOf, numberOf } from '@/api/loose'
import type { RepairDeadline } from '@/api/repair'
import { faultOfDueTime, hoursFromNow, hoursUntil, minuteOf } from './times'

/** By when a repair is required, and how whoever gets the order is told. An order may hold no hours. */
export type Deadline = Omit<RepairDeadline, 'requireFixedHours'> & { requireFixedHours?: number }

export const notices = [
  { text: 'APP通知', value: 1 },
  { text: '短信通知', value: 2 },
  { text: '电话通知', value: 3 },
]
/** How a repair company can be told of an allocation. */
export const companyNotices = notices.slice(0, 2)

// The hours and the time follow each other.
export const within = (hours: number) => ({ requireFixedHours: hours, requireFixedTime: hoursFromNow(hours) })
export const until = (time: string) => ({ requireFixedHours: hoursUntil(time), requireFixedTime: time })

export const newDeadline = (): Deadline => ({ notifyTypes: [1], ...within(1) })

/** Without notices that aren't `offered`: whoever sends them again would not see them. */
export const storedDeadline = (stored?: Loose<RepairDeadline> | null, offered = notices): Deadline => ({
  notifyTypes: listOf(stored?.notifyTypes)
    .map(Number)
    .filter(type => offered.some(({ value }) => value === type)),
  requireFixedHours: numberOf(stored?.requireFixedHours),
  requireFixedTime: minuteOf(stored?.requireFixedTime),
})

export const faultOfDeadline = ({ requireFixedTime }: Deadline) =>
  faultOfDueTime('要求处理时间', requireFixedTime)

export const deadlineToSend = ({
  notifyTypes,
  requireFixedHours,
  requireFixedTime,
}: Deadline): RepairDeadline => ({
  notifyTypes: [...notifyTypes].sort(),
  requireFixedHours: requireFixedHours ?? hoursUntil(requireFixedTime),
  requireFixedTime,
})
