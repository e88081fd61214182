import { expect } from 'vitest'
import { page as screen, userEvent } from 'vitest/browser'
import { getRepairOrderDetail, type RepairOrder } from '@/api/repair'
import { openPage, relaunch } from '@/platform/pageStack'
import type { RoleName } from '@/repair/roles'
import { button } from '../app'

export const text = (text: string | RegExp) => screen.getByText(text)
export const sees = (what: string | RegExp) => expect.element(text(what).last()).toBeVisible()
export const tab = (name: string) => screen.getByRole('tab', { name })

/** The stand-in's first eighteen orders have their status as id. */
export const order = async (id: number) => (await getRepairOrderDetail(id)).data as RepairOrder

export async function openList(pageDataType: RoleName) {
  await relaunch('pages/start/privice', { text: 'userAgreement' })
  openPage('pages/reportRepairNewGroup/repairList/repairList', { pageDataType })
}

/** Turns the open wheel to an entry near the chosen one, and confirms. */
export async function turnTo(entry: string) {
  const option = screen.getByRole('dialog').getByRole('button', { name: entry, exact: true }).last()
  await option.click()
  await button('确定').click()
  await expect.element(button('确定')).not.toBeInTheDocument()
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
  await expect.element(button('清除')).not.toBeInTheDocument()
}

/** Reads a message and closes it. */
export async function told(message: string) {
  await sees(message)
  await button('确定').click()
  await expect.element(button('确定')).not.toBeInTheDocument()
}
