/*
 * Takes a single order through its whole life, from the report to the sign-off. For each step the
 * test signs in with the account that has the role, finds the order by its fault text, does the
 * step on the screen and, for most steps, waits until the order has left that list. Each step
 * needs the state that the one before left in the service, so their order cannot be changed.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { back } from '@/platform/pageStack'
import type { RoleName } from '@/repair/rights'
import { signIn } from '@/session'
import { openApp, users } from '../app'
import { willPick } from '../phone'
import { button, press, sees, tab, turnTo } from '../screen'
import { holdBack, quiet } from '../service'
import { openList, sign } from './orders'

/**
 * The service gives the order its number, so the card is found by the text that the reporter types
 * below.
 */
const card = () => button(/门关不上/)
const leaves = () => expect.element(card()).not.toBeInTheDocument()

async function become(user: keyof typeof users, role: RoleName) {
  await signIn(users[user].mobile, users[user].password)
  await openList(role)
}

async function backInList() {
  // The card is missing while the page of the step is still on top, too. Waiting for the search
  // field first makes sure that it is the list which no longer has it.
  await expect.element(screen.getByPlaceholder(/请搜索单号/)).toBeVisible()
  await leaves()
}

async function pass() {
  await button('通过').click()
  await button('确定').click()
}

test('an order goes from the report to the sign-off, through the accounts of its roles', async () => {
  await openApp()
  await become('reporter', 'Report')
  await button('全部').first().click()
  await button('南京东路步行街店').click()
  await button('新建报修单').click()
  await button('请选择').click()
  await turnTo('空调')
  await screen.getByPlaceholder(/详细故障描述/).fill('门关不上')
  await willPick()
  // Holding back the upload delays the report, which needs the photo, until the list has been read
  // without it.
  const photo = holdBack('/bucket')
  await button('添加图片').click()
  await photo.asked
  await button('提交报修').click()
  // The list is read before the report is sent.
  back()
  await quiet()
  // Only now can the report be sent, so the card below shows that the list reads again after it.
  await photo.release()
  await expect
    .element(card())
    .toHaveTextContent(/报修单号:[A-Z]{3}\d{14}.*分配前待审批.*空调-柜机-不制冷.*南京东路步行街店/)

  await become('approver', 'Approve')
  await card().click()
  await pass()
  await backInList()

  await become('allocator', 'Allot')
  await card().click()
  // The allocator also has to pass the order before a company can be chosen.
  await pass()
  await button('请选择').click()
  await turnTo('迅捷维修')
  await button('即时分配').click()
  await button('信息无误，确定分配').click()
  await backInList()

  await become('dispatcher', 'Transfer')
  await card().click()
  await button('请选择').click()
  await screen.getByText('13800000015 吴建国').click()
  await button('确认派单').click()
  await button('确定').click()
  await backInList()

  await become('repairman', 'Repair')
  await card().click()
  await button('已到门店，签到').click()
  await button('确定').click()
  await sees('签到成功!')
  // Signing in at the store moves the order to the next tab.
  await tab('维修中').click()
  await card().click()
  await button('完成维修并签退').click()
  // Photos have to be laid ready before the button that picks them is tapped.
  await willPick(2)
  await button('添加图片').click()
  await sign()
  await button('提交凭证').click()
  await sees('签退成功!')
  await backInList()

  await become('dispatcher', 'Transfer')
  await tab('已派单').click()
  await expect.element(card()).toHaveTextContent('待计费')
  await card().click()
  await button('补充费用明细').click()
  await button(/添加/).click()
  await screen.getByText('生料带').click()
  await press('关闭')
  await screen.getByLabelText('生料带的数量').fill('3')
  await screen.getByPlaceholder('请输入其他所有的必要费用').fill('20')
  await button('补充完毕，提交').click()
  await expect.element(button('修改')).toBeVisible()

  await become('reporter', 'Report')
  await tab('已完成').click()
  await expect.element(card()).toHaveTextContent('待确认')
  await card().click()
  // The 20 of other costs and 3.3 for three 生料带, which makes 1.1 for each.
  await sees('费用总计（元）：23.3')
  await sign()
  await expect.element(card()).toHaveTextContent('已完成')
  await card().click()
  await expect.element(button('新建复修单')).toBeVisible()
})
