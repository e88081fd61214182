import type { AssetOrder, AssetOrderState, AssetOrderType } from '@/api/assets'
import { type Loose, listOf, sameId } from '@/api/loose'

export type Order = Loose<AssetOrder>

/** What the inbox calls each type, and the list that holds its lines. */
export const orderTypes = {
  Entry: { label: '入库审批', lines: 'ordStocks' },
  Withdrawal: { label: '领用审批', lines: 'ordMoves' },
  Return: { label: '退库审批', lines: 'ordMoves' },
  Transfer: { label: '调拨审批', lines: 'ordMoves' },
  Disposal: { label: '处置审批', lines: 'ordDisposals' },
  Inventory: { label: '资产盘点', lines: 'ordInventories' },
} as const satisfies Record<AssetOrderType, { label: string; lines: keyof AssetOrder }>

/** An order doesn't tell its state: it has the one that it was asked for by. */
export const orderStates: Record<AssetOrderState, { title: string; badge?: string; tone: string }> = {
  unapprove: { title: '待审批', badge: '审批', tone: 'var(--warn)' },
  approving: { title: '审批中', tone: 'var(--link)' },
  passed: { title: '已通过', tone: 'var(--good)' },
  reject: { title: '已驳回', tone: 'var(--bad)' },
}

export const linesOf = (order: Order | null | undefined, type: AssetOrderType) =>
  listOf(order?.[orderTypes[type].lines])

export const awaitsDecision = (order: Order) => sameId(order.status, 1)

/** Who applied, and where. An entry is applied for by the side that receives. */
export const applicantOf = (order: Order) =>
  order.orderType === 'Entry'
    ? { name: order.toUserName, place: order.toStoreName }
    : { name: order.fromUserName, place: order.fromStoreName }
