/*
 * Gives the repair tests their common moves: reading an order, opening the list in a role and
 * signing on the screen.
 */
import { expect } from 'vitest'
import { page as screen, userEvent } from 'vitest/browser'
import { getRepairOrderDetail, type RepairOrder } from '@/api/repair'
import { openPage, relaunch } from '@/platform/pageStack'
import type { RoleName } from '@/repair/rights'
import { button } from '../screen'

/** The stand-in's first eighteen orders have their status as id. */
export const order = async (id: number) => (await getRepairOrderDetail(id)).data as RepairOrder

export async function openList(pageDataType: RoleName) {
  // Starts from a plain page, so that the list lies on a fresh stack whatever was open before.
  await relaunch('pages/start/privice', { text: 'userAgreement' })
  // Not awaited, as the promise lasts until the list is left.
  openPage('pages/reportRepairNewGroup/repairList/repairList', { pageDataType })
}

export async function scribble() {
  const sheet = screen.getByRole('img', { name: '签名区域' })
  await userEvent.dragAndDrop(sheet, sheet, {
    sourcePosition: { x: 40, y: 40 },
    targetPosition: { x: 200, y: 150 },
  })
}

export async function sign() {
  await button('请点击此处签名').click()
  await scribble()
  await button('保存').click()
  // The sheet has to be gone before a test goes on to the page below it.
  await expect.element(button('清除')).not.toBeInTheDocument()
}
