import { sameId } from '@/api/loose'
import type { RepairOrder } from '@/api/repair'
import {
  getRepairApproveNewList,
  getRepairNewAllotList,
  getRepairNewSecList,
  getRepairTransferList,
  getTransferClassNum,
  getWeiXiuNewList,
  type OrderFilter,
} from '@/api/repair/lists'
import { refused } from '@/api/request'
import { openPage } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import type { RoleName } from './rights'
import { Status, type StatusTexts } from './status'
import { dashed } from './view'

/** Filters by their text, of which one is chosen. Tabs that share them share the choice. */
type Filters = Record<string, OrderFilter>

export interface Tab {
  title: string
  orders: OrderFilter
  filters?: Filters
}

export interface Role {
  tabs: Tab[]
  list: typeof getRepairNewSecList
  /** What else is asked as the list opens. */
  onOpen?: () => Promise<unknown>
  /** Opens an order of a tab. */
  open: (item: RepairOrder, tab: number) => unknown
  statusTexts?: StatusTexts
  /** What the search field says, where it finds more than numbers. */
  placeholder?: string
  /** The list follows the store labels. */
  labelled?: boolean
  /** The filter shows how many orders it lets through. */
  counts?: boolean
  /** May file orders. */
  reports?: boolean
}

const byUrgency: Filters = { 全部: {}, 紧急单列表: { urgent: 'Y' }, 一般单列表: { urgent: 'N' } }

const tabs = (titles: string[], filters?: Filters): Tab[] =>
  titles.map((title, i) => ({ title, orders: { status: i + 1 }, filters }))

function openReported(item: RepairOrder, tab: number) {
  if (tab !== 2) return openPage('pages/reportRepairNewGroup/repairOrder/repairOrderInfo', { item })
  return sameId(item.orderStatus, Status.signedOff)
    ? openPage('pages/reportRepairNewGroup/addRepairOrder/addRepairOrder', { item })
    : openPage('pages/reportRepairNewGroup/repairFinishInfo/repairFinishInfo', { item })
}

export const roles: Record<RoleName, Role> = {
  Report: {
    tabs: tabs(['报修中', '维修中', '已完成', '已取消'], byUrgency),
    list: getRepairNewSecList,
    open: openReported,
    statusTexts: { billed: '待确认' },
    placeholder: '请搜索单号/门店名',
    labelled: true,
    reports: true,
  },
  Approve: {
    tabs: tabs(['待审批', '审批通过', '审批驳回'], byUrgency),
    list: getRepairApproveNewList,
    open: (item, statusType) =>
      openPage('pages/reportRepairNewGroup/repairApprove/repairApproveInfo', { item, statusType }),
    labelled: true,
  },
  Allot: {
    tabs: tabs(['待分配', '已分配', '已驳回'], byUrgency),
    list: getRepairNewAllotList,
    open: item => openPage('pages/reportRepairNewGroup/repairDistribute/repairDistributeInfo', { item }),
    labelled: true,
  },
  Transfer: {
    tabs: [
      {
        title: '待派单',
        orders: {},
        filters: { 全部: { unTransferOrder: 'Y' }, 紧急单列表: { status: 1 }, 一般单列表: { status: 2 } },
      },
      {
        title: '已派单',
        orders: { status: 3 },
        filters: {
          全部: {},
          待维修: { repairStatus: 1 },
          维修中: { repairStatus: 2 },
          已完成: { repairStatus: 3 },
          已取消: { repairStatus: 4 },
          待计费: { repairStatus: 5 },
          已计费: { repairStatus: 6 },
        },
      },
    ],
    list: getRepairTransferList,
    // The counts have no place on the page; only a refusal shows.
    onOpen: async () => refused(await getTransferClassNum(stored.companyId)),
    open: item => openPage('pages/reportRepairNewGroup/repairTransfer/repairTransferInfo', { item }),
    statusTexts: { toBill: '待计费' },
    counts: true,
  },
  Repair: {
    tabs: tabs(['待维修', '维修中', '已完成', '被取消']),
    list: getWeiXiuNewList,
    open: item => openPage('pages/reportRepairNewGroup/repairMaintain/repairMaintainNewInfo', { item }),
  },
}

/** The store or the labels that a role's lists are narrowed to. */
export function scopeTitle({ labelled }: Role) {
  if (stored.roleRepairStoreId) return stored.roleRepairStoreName
  const labels = dashed(
    stored.repairLabelOneId ? stored.repairLabelOneName : '',
    stored.repairLabelTwoId ? stored.repairLabelTwoName : '',
  )
  return (labelled && labels) || '全部'
}
