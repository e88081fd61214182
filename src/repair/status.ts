/** Where an order stands. The service decides every next status. */
export const Status = {
  toApprove: 1,
  rejected: 2,
  cancelled: 3,
  toApproveAtAllocation: 4,
  rejectedAtAllocation: 5,
  toAllocate: 6,
  toApproveAfterAllocation: 7,
  rejectedAfterAllocation: 8,
  toDispatch: 9,
  toRepair: 10,
  onSite: 11,
  paused: 12,
  // Work without fees
  toConfirm: 13,
  closed: 14,
  confirmed: 15,
  // Work with fees
  toBill: 16,
  billed: 17,
  signedOff: 18,
} as const

export type StatusName = keyof typeof Status

const texts: Record<StatusName, string> = {
  toApprove: '分配前待审批',
  rejected: '分配前审批驳回',
  cancelled: '门店取消',
  toApproveAtAllocation: '分配时待审批',
  rejectedAtAllocation: '分配时审批驳回',
  toAllocate: '待分配',
  toApproveAfterAllocation: '分配后待审批',
  rejectedAfterAllocation: '分配后审批驳回',
  toDispatch: '待派单',
  toRepair: '待维修',
  onSite: '门店签到',
  paused: '临时签退',
  toConfirm: '待确认',
  closed: '手动关单',
  confirmed: '已完成',
  toBill: '计费中',
  billed: '已计费',
  signedOff: '已完成',
}

/** A role has words of its own for a status at which the next step is its own. */
export type StatusTexts = Partial<typeof texts>

export function statusText(status: number, own: StatusTexts = {}) {
  const name = (Object.keys(Status) as StatusName[]).find(name => Status[name] === status)
  return name ? (own[name] ?? texts[name]) : ''
}
