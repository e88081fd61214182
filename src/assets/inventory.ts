/*
 * Keeps the lines of a stocktaking and checks its form. Lines start in `uncounted`, and
 * `countLabel` raises them through `setCount`, which changes the line in place and renews its
 * result.
 */
import type { Asset, InventoryLine } from '@/api/assets'
import { type Loose, numberOf, sameId } from '@/api/loose'

export type Line = Loose<InventoryLine>

/**
 * One piece is expected and none found yet, so the result starts at 0 - 1 = -1.
 */
export const uncounted = (asset: Asset): Line => ({
  ...asset,
  theoryCount: 1,
  actualCount: 0,
  inventoryResult: -1,
})

export function setCount(line: Line, count: number) {
  const expected = numberOf(line.theoryCount)
  line.actualCount = count
  line.inventoryResult = expected === undefined ? null : count - expected
}

/** Counts the lines that have this label; gives the first of them, or why there is none. */
export function countLabel(lines: Line[], code: string): Line | string {
  const labelled = lines.filter(line => sameId(line.sysNumber, code))
  // Lines already at 1 are passed over, so reading a label twice reports a duplicate instead of
  // counting 2.
  const open = labelled.filter(line => numberOf(line.actualCount) !== 1)
  for (const line of open) setCount(line, (numberOf(line.actualCount) ?? 0) + 1)
  return open[0] ?? (labelled.length ? '资产重复' : '该资产不在此次盘点中')
}

export function faultOfInventory(form: { assetOrderName: string; startDate: string; endDate: string }) {
  const needed = { 盘点名称: form.assetOrderName.trim(), 开始日期: form.startDate, 结束日期: form.endDate }
  const missing = Object.entries(needed).flatMap(([name, value]) => (value ? [] : name))
  if (missing.length) return `请完善信息：${missing.join('、')}`
  // Compares the dates as texts, which is right only for year-first, zero-padded dates such as
  // 2024-01-31.
  return form.endDate < form.startDate ? '结束日期不能早于开始日期' : undefined
}
