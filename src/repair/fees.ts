import { isNothing, type Loose, listOf, type Measure, measured, numberOf } from '@/api/loose'
import type { RepairFeeItem, RepairFees, RepairOrder } from '@/api/repair'

/** A main fee, as an order holds it or as it is being typed. */
export type FeeLine = Loose<RepairFeeItem>

/** Sums are rounded here and nowhere before. */
export const money = (yuan: Measure, cents = false) =>
  measured(yuan, '', cents ? { decimals: 2 } : { most: 2 })

export const subtotal = ({ feeItemPrice, quantity }: FeeLine) =>
  (numberOf(feeItemPrice) ?? 0) * Math.trunc(numberOf(quantity) ?? 0)

export function feesOf(items: RepairOrder['feeItems'], otherFee: RepairOrder['otherFee']) {
  const lines = listOf(items)
  const main = lines.reduce((sum, line) => sum + subtotal(line), 0)
  const other = otherFee && { price: numberOf(otherFee.price) ?? 0, remark: otherFee.remark ?? '' }
  return { lines, main, other, total: main + (other?.price ?? 0) }
}

/** The other fee as it is typed. */
interface OtherFee {
  price: string
  remark: string
}

const isWhole = (typed: Measure) => /^\s*\d{1,9}\s*$/.test(`${typed}`)

/** What is wrong with the typed fees, or nothing. The `stored` other fee may stay as it is. */
export function faultOfFees(lines: FeeLine[], { price }: OtherFee, stored?: number) {
  if (lines.some(({ quantity }) => Number(quantity ?? 0) === 0)) return '数量不能为空或0'
  if (!lines.every(({ quantity }) => isWhole(quantity))) return '数量须为正整数'
  const unpriced = lines.find(({ feeItemPrice }) => numberOf(feeItemPrice) === undefined)
  if (unpriced) return `${unpriced.feeItemName ?? '费用'}没有单价`
  if (price.trim() && Number(price) !== stored && !isWhole(price)) return '其他费用须为整数'
  return lines.length || Number(price) ? undefined : '请添加费用'
}

const itemToSend = ({ feeItemName, feeItemPrice, quantity, feeItemId }: FeeLine): RepairFeeItem => ({
  feeItemName: feeItemName ?? '',
  feeItemPrice: feeItemPrice ?? 0,
  quantity: Number(quantity),
  feeItemId: isNothing(feeItemId) ? undefined : feeItemId,
})

export const feesToSend = (lines: FeeLine[], { price, remark }: OtherFee): RepairFees => ({
  feeItems: lines.length ? lines.map(itemToSend) : undefined,
  otherFee: Number(price) ? { price: Number(price), remark } : undefined,
})
