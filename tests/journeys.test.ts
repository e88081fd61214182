/*
 * Walks through the app by its buttons and texts as a user would, each test crossing several
 * pages. The steps build on one another: what is switched off, chosen or created on one page is
 * looked for on another, so their order cannot be changed freely.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { depth } from '@/platform/pageStack'
import { openApp, users } from './app'
import { add, codeOf, giveName, openDevices } from './devices/pairing/roads'
import { scan } from './phone'
import { tapDevice } from './scenes/hand'
import { button, press, sees, tab, tap, top } from './screen'

const { mobile, password } = users.manager

/**
 * Expects the sign-in page to be open. The check box is left to the caller, because it is ticked
 * before the first sign-in only.
 */
async function signIn() {
  await screen.getByPlaceholder('请输入用户名').fill(mobile)
  await screen.getByPlaceholder('请输入密码').fill(password)
  await button('登录').click()
}

test('from the sign-in to a breaker that is off, and out again', async () => {
  await openApp()
  await screen.getByRole('checkbox').click()
  await signIn()
  await sees('总能耗情况')

  await button('设备').click()
  await button('收银台空开').click()
  await button('已打开').click()
  await button('确定').click()
  await expect.element(button('已关闭')).toBeVisible()
  await button('返回').click()
  const card = screen.getByRole('article').filter({ hasText: '收银台空开' })
  // The change was made on the device's own page; the card in the list has to follow it.
  await expect.element(card.getByRole('switch')).not.toBeChecked()

  await button('我的').click()
  await button('退出登录').click()
  await button('确定').click()
  await expect.element(button('登录')).toBeVisible()
  // Leaving on purpose must not be reported as a sign-in that ran out.
  expect(screen.getByText('登录已失效').elements()).toEqual([])
  // Works without a new tick, so the check box has to outlast the sign-out.
  await signIn()
  await sees('总能耗情况')
})

test('another store of another company brings its own devices and rights', async () => {
  await openApp()
  await screen.getByRole('checkbox').click()
  await signIn()
  await button('设备').click()
  await expect.element(button('收银台空开')).toBeVisible()
  await press('人民广场一号店')
  await button('鲜橙便利').click()
  await button('百汇超市').click()
  await button('百汇西郊大卖场').click()
  await expect.element(button('A区货架灯1')).toBeVisible()
  await button('首页').click()
  await expect.element(button('百汇西郊大卖场').first()).toBeVisible()
})

test('a new device is added, timed and put into a scene', { timeout: 60_000 }, async () => {
  await openDevices()
  await add('扫码接入')
  await scan(codeOf('ZhiNengTiaoGuangQiPro', 'CELL0003'))
  await giveName('新橱窗照明')
  await tab('照明').click()
  await button('新橱窗照明').first().click()

  await press('定时')
  await press('添加定时')
  await press('保存')
  // A timing that was just added is expected to be switched on.
  await expect.element(top().getByRole('switch')).toBeChecked()
  await press('返回')
  await press('返回')

  await press('智能')
  await press('添加场景')
  await tap('第一步 添加触发条件')
  await tapDevice('入口人体感应', '入口人体感应')
  await tap('有人移动')
  await tap('第二步 添加执行动作')
  await tapDevice('新橱窗照明', '新橱窗照明')
  await tap('打开')
  await tap('保存')
  await screen.getByPlaceholder('请输入名称').fill('有人就亮')
  await tap('照明')
  await tap('下一步')
  // Saving has to close every page opened for the scene, down to the tab, before another tab is
  // pressed.
  await expect.poll(() => depth.value).toBe(0)

  await press('设备')
  await button('新橱窗照明').first().click()
  await press('场景联动')
  await sees('有人就亮')
})
