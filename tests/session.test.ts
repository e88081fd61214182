import { SecureStorage } from '@aparajita/capacitor-secure-storage'
import { Preferences } from '@capacitor/preferences'
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { openPage, relaunch, tabOf } from '@/platform/pageStack'
import { readStorage, storageWritten, stored } from '@/platform/storage'
import { can, enterStore, renew, signIn, signOut } from '@/session'
import { openApp, users } from './app'
import { button, press, sees } from './screen'
import { holdBack, misbehave, REFUSAL } from './service'

const field = (name: string) => screen.getByPlaceholder(name)
const home = () => expect.poll(() => tabOf.value).toBe('pages/home/home')

async function logIn({ mobile, password }: { mobile: string; password: string }) {
  await field('请输入用户名').fill(mobile)
  await field('请输入密码').fill(password)
  await button('登录').click()
}

async function typeNewPassword(password: string) {
  await field('请输入新密码').fill(password)
  await field('确保与上面保持一致').fill(password)
}

async function restart() {
  await storageWritten()
  await readStorage()
  await relaunch('pages/start/start')
}

const second = { companyId: 2, companyName: '百汇超市', storeId: 202, storeName: '百汇柳林路店' }

test('signing in needs consent and the right password, and keeps what was typed', async () => {
  await openApp()
  await logIn({ ...users.manager, password: 'wrong' })
  await sees('请先同意勾选隐私政策')
  await button('确定').click()
  await button('登录').click()
  await sees('用户名或密码错误')
  await expect.element(field('请输入用户名')).toHaveValue(users.manager.mobile)
  await expect.element(field('请输入密码')).toHaveValue('wrong')
  await logIn(users.manager)
  await home()
  expect(stored).toMatchObject({ companyId: 1, storeId: 101 })
})

test('a restart leads back into the store that was picked', async () => {
  await openApp(users.manager)
  await enterStore(second)
  await restart()
  await home()
  expect(stored).toMatchObject(second)
})

test('after a new password the old sign-in ends; the user finds the store, another user does not', async () => {
  await openApp(users.manager)
  await enterStore(second)
  const old = stored.token
  openPage('pages/myPagesGroup/accountAndPsd/updatePsd')
  await typeNewPassword('short')
  await field('请输入短信验证码').fill('123456')
  await button('确定').click()
  await sees('密码长度不能小于 8 位')
  await typeNewPassword('a%&b #12')
  await button('确定').click()
  await sees('验证码已失效，请重新获取')
  await button('发送').click()
  await sees(/^\d+S$/)
  await button('确定').click()
  await sees('修改成功')
  await press('确定')
  await expect.element(field('请输入用户名')).toBeVisible()

  stored.token = old
  expect(await renew()).toBeUndefined()
  await logIn({ ...users.manager, password: 'a%&b #12' })
  await home()
  expect(stored).toMatchObject(second)
  stored.token = ''
  await signIn(users.clerk.mobile, users.clerk.password)
  expect(stored).toMatchObject({ companyId: 1, storeId: 101 })
})

test('someone who forgot the password comes back to the form with the number filled in', async () => {
  await openApp()
  await button('忘记密码').click()
  await sees('请先输入手机号')
  await field('请输入用户名').fill(users.clerk.mobile)
  await button('忘记密码').click()
  await button('发送').click()
  await field('请输入短信验证码').fill('123456')
  await typeNewPassword('newpassword')
  await sees(/^\d+S$/)
  await button('确定').click()
  await press('确定')
  await expect.element(field('请输入用户名')).toHaveValue(users.clerk.mobile)
  expect(await signIn(users.clerk.mobile, 'newpassword')).toBe('entered')
})

test('a new phone number is the new sign-in name', async () => {
  await openApp(users.manager)
  openPage('pages/myPagesGroup/accountAndPsd/changeAccount')
  await field('请输入新手机号').fill('12800000009')
  await button('确定').click()
  await sees('手机号格式不对')
  await field('请输入新手机号').fill('13900000009')
  await button('发送').click()
  await field('请输入短信验证码').fill('123456')
  await typeNewPassword('newpassword')
  await sees(/^\d+S$/)
  await button('确定').click()
  await press('确定')
  await expect.element(field('请输入用户名')).toBeVisible()
  expect(stored.token).toBe('')
  expect(await signIn('13900000009', 'newpassword')).toBe('entered')
})

test('an account that is written off is gone, the chosen service stays', async () => {
  await openApp(users.manager)
  stored.Environment = 'Prod'
  openPage('pages/myPagesGroup/accountAndPsd/logoutAccount')
  await button('发送').click()
  await field('请输入短信验证码').fill('123456')
  await sees(/^\d+S$/)
  await button('确定注销此账号').click()
  await button('确定').click()
  await sees('注销成功')
  await press('确定')
  await expect.element(field('请输入用户名')).toBeVisible()
  expect(stored).toMatchObject({ Environment: 'Prod', token: '', userId: '', storeId: '' })
  expect(await signIn(users.manager.mobile, users.manager.password)).toBeUndefined()
})

test('who has no company is told so; who has no store chooses one', async () => {
  await openApp()
  await screen.getByRole('checkbox').click()
  await logIn(users.withoutCompany)
  await sees('未授权，禁止访问')
  await button('确定').click()
  await logIn(users.withoutStore)
  await sees('选择门店')
})

test('a refused list of companies is not taken for none', async () => {
  await openApp()
  await misbehave({ path: '/app/storeuser/getCompany', answer: 'refuse', times: 1 })
  expect(await signIn(users.manager.mobile, users.manager.password)).toBeUndefined()
  await sees(REFUSAL)
  expect(await signIn(users.manager.mobile, users.manager.password)).toBe('entered')
})

test('nobody waits for the logo or is stopped by the rights, and none of another company count', async () => {
  await openApp()
  holdBack('/app/company/logo')
  expect(await signIn(users.manager.mobile, users.manager.password)).toBe('entered')
  await misbehave({ path: '/web/Menu', answer: 500, times: 2 })
  expect(await renew()).toBe('entered')
  expect(can('app:device:manage:control')).toBe(true)
  await enterStore(second)
  expect(stored).toMatchObject({ ...second, roleBtn: [] })

  const late = holdBack('/web/Menu')
  await enterStore(second)
  await late.release()
  await expect.poll(() => stored.roleBtn).not.toEqual([])
})

test('an agreement is shown though its host forbids frames, and runs no script', async () => {
  await openApp()
  await button('隐私政策').click()
  await expect.poll(() => document.querySelector('iframe')?.srcdoc).toContain('退出登录后即从手机中删除')
  expect(document.querySelector('iframe')?.getAttribute('sandbox')).toBe('')
})

test('what the phone can no longer read is forgotten, and the app starts', async () => {
  await openApp()
  localStorage.setItem('CapacitorStorage.roleBtn', '["app:')
  await restart()
  await expect.element(field('请输入用户名')).toBeVisible()
  expect(stored.roleBtn).toEqual([])
})

test('a token that has outlived the app is dropped', async () => {
  await openApp(users.manager)
  await storageWritten()
  await Preferences.clear()
  await restart()
  expect(stored.token).toBe('')
  await expect.poll(() => SecureStorage.getItem('token')).toBeNull()
})

test('signing in by hand ends a renewal that is under way', async () => {
  await openApp(users.manager)
  const late = holdBack('/app/flushToken')
  const renewal = renew().then(
    () => 'renewed',
    () => 'ended',
  )
  await signIn(users.clerk.mobile, users.clerk.password)
  await late.release()
  expect(await renewal).toBe('ended')
  expect(stored.mobile).toBe(users.clerk.mobile)
})

test('signing out keeps only what the next sign-in needs', async () => {
  await openApp(users.manager)
  stored.Environment = 'Prod'
  await signOut()
  expect(stored).toMatchObject({ token: '', storeId: '', Environment: 'Prod', isChoosePrivacy: true })
})
