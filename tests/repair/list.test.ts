/*
 * Checks the list of repair orders as the different roles see it: what it asks the service for,
 * what its cards say and when it must be read again before an order opens. The tests sign a user
 * in, open the list for a role and compare the screen with the recorded calls. Some hold back,
 * refuse or lose replies, so that a step and a reading of the list overlap in an order that the
 * test decides.
 */
import { expect, test } from 'vitest'
import { page as screen, userEvent } from 'vitest/browser'
import { allotRepairApi } from '@/api/repair/steps'
import { stored } from '@/platform/storage'
import { deadlineToSend, newDeadline } from '@/repair/deadline'
import { openApp, users } from '../app'
import { whileAway } from '../phone'
import { button, press, sees, tab, told, turnTo } from '../screen'
import { holdBack, loseReply, misbehave, REFUSAL, watchCalls } from '../service'
import { openList } from './orders'

const cards = () => button(/报修单号/).elements()

/**
 * Allots order 21 straight through the API, without its page, so the open list has to find out by
 * other means that its copy is old.
 */
const allotAnew = () =>
  allotRepairApi({
    repairOrderId: 21,
    repairCompanyId: 71,
    repairCompanyName: '迅捷维修',
    contactName: '',
    contactPhone: '',
    ...deadlineToSend(newDeadline()),
  })

test('the list asks nothing for a role that the user does not have', async () => {
  await openApp(users.reporter)
  const calls = watchCalls()
  await openList('Approve')
  await sees('无权访问')
  expect(calls('/app/repair')).toEqual([])
})

test('a dispatcher has other filters on each tab, and sees how many orders pass', async () => {
  await openApp(users.dispatcher)
  const calls = watchCalls()
  // The search number is empty, so what follows it in the address is just the filters of the tab,
  // such as `&status=2`.
  const asked = () => calls('transfer-man-list').at(-1)?.url.split('repairOrderNumber=')[1]
  await openList('Transfer')
  await button('全部（1)').click()
  expect(asked()).toBe('&unTransferOrder=Y')
  expect(calls('need-deal-quantity/4')).toHaveLength(1)
  await turnTo('一般单列表')
  await sees('暂无数据')
  expect(asked()).toBe('&status=2')
  await tab('已派单').click()
  for (const [i, filter] of ['待维修', '维修中', '已完成', '已取消', '待计费', '已计费'].entries()) {
    // The filter's button ends in its count, like "（1)", with a wide opening bracket and a plain
    // closing one. The pattern finds it whichever filter is on.
    await press(/（\d+\)$/)
    await turnTo(filter)
    // The status follows the order of the names: 待维修 is 1 and 已计费 is 6.
    expect(asked()).toBe(`&status=3&repairStatus=${i + 1}`)
    if (filter === '维修中') await expect.poll(cards).toHaveLength(2)
  }
})

test('labels, store and search narrow the list; a new order needs a store', async () => {
  await openApp(users.manager)
  const calls = watchCalls()
  // Set before the list opens, as if this label had been chosen earlier; it has no orders.
  Object.assign(stored, { repairLabelOneId: 111, repairLabelOneName: '浦东片区' })
  await openList('Report')
  await sees('暂无数据')
  await button('新建报修单').click()
  await told('请点击页面顶部的【全部】字样，选择要报修的门店！')
  await button('浦东片区').click()
  await button('市中心片区').click()
  await button('豫园福佑路店').click()
  await button('豫园福佑路店').first().click()
  await press('全部')
  await expect.element(screen.getByRole('heading', { name: '市中心片区' })).toBeVisible()
  await expect.poll(cards).toHaveLength(7)
  expect(calls('repair-report-list').at(-1)?.url).toContain('current=1&size=10&')
  await screen.getByPlaceholder('请搜索单号/门店名').fill('打浦桥')
  await userEvent.keyboard('{Enter}')
  await expect.poll(cards).toHaveLength(3)
})

test('a status reads as the role needs it, and a finished order opens the page for its status', async () => {
  await openApp(users.reporter)
  await openList('Report')
  await tab('已完成').click()
  await expect.element(button(/0016\s*计费中/)).toBeVisible()
  await button(/0014\s*手动关单/).click()
  await sees('关单人：王芳')
  await expect.element(button('请点击此处签名')).toBeEnabled()
})

test('an order opens as the step under way leaves it, never as it was listed before', async () => {
  await openApp(users.allocator)
  await openList('Allot')
  await tab('已分配').click()
  const card = button(/0021\s*待派单/)
  await expect.element(card).toBeVisible()
  // Spoils just the next reading of the list, which is the one that the first tap on the card
  // needs.
  await misbehave({ path: '/app/repair-order/repair-allocate-list', answer: 'refuse', times: 1 })
  const step = holdBack('/allocate', { slowLine: true })
  // Not awaited, since its reply is held back until `release`.
  allotAnew()
  await step.asked
  // Tapped while the step is under way: the card still shows the state before it, which must not
  // be opened.
  await card.click()
  await step.release()
  await sees(`未能更新：${REFUSAL}`)
  // The refusal was for one time only, so this tap reads the list and opens the order with its new
  // company.
  await card.click()
  await expect.element(button('迅捷维修')).toBeVisible()

  // Since then nothing has been changed here, so it needs no signal.
  await misbehave({ path: '/app/repair-order/repair-allocate-list', answer: 500 })
  await press('返回')
  await sees(/^未能更新/)
  // The reading on return has failed, yet the copy at hand is still right and the order opens from
  // it.
  await card.click()
  await expect.element(button('迅捷维修')).toBeVisible()
})

test('a list that came too late to be shown does not count as read', async () => {
  await openApp(users.allocator)
  await openList('Allot')
  await tab('已分配').click()
  const card = button(/0021\s*待派单/)
  await expect.element(card).toBeVisible()
  await allotAnew()
  const older = holdBack('/app/repair-order/repair-allocate-list')
  // Coming back to the app is enough to make the list read again; nothing needs to happen
  // meanwhile.
  await whileAway(() => {})
  await older.asked
  loseReply('/app/repair-order/repair-allocate-list')
  await whileAway(() => {})
  await sees('请求错误')
  // The older reply arrives after the newer reading has failed. It is not shown, so it must not
  // pass for a fresh list either, and the tap below has to read once more.
  await older.release()
  await card.click()
  await expect.element(button('迅捷维修')).toBeVisible()
})

test('who does not follow the official account is invited once', async () => {
  await openApp(users.reporter)
  await openList('Report')
  await button('去关注').click()
  await sees('未设置公众号二维码')
  await press('返回')
  await expect.element(screen.getByText('操作步骤')).not.toBeInTheDocument()
  // Having opened the invitation is enough to end it, even though there was no code to follow.
  await expect.element(button('去关注')).not.toBeInTheDocument()
})
