import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { openApp, users } from './app'
import { button, press, sees } from './screen'

const { mobile, password } = users.manager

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
  await expect.element(card.getByRole('switch')).not.toBeChecked()

  await button('我的').click()
  await button('退出登录').click()
  await button('确定').click()
  await expect.element(button('登录')).toBeVisible()
  expect(screen.getByText('登录已失效').elements()).toEqual([])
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
