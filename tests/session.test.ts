import { SecureStorage } from '@aparajita/capacitor-secure-storage'
import { Preferences } from '@capacitor/preferences'
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { getVerificationCode, postForgetPsdByHome } from '@/api/user'
import { painted } from '@/platform/async'
import { asking } from '@/platform/dialogs'
import { back, openPage, relaunch, switchTab, tabOf } from '@/platform/pageStack'
import { readStorage, storageWritten, stored } from '@/platform/storage'
import { followLink } from '@/repair/links'
import { can, enterStore, renew, signIn, signOut } from '@/session'
import { changeStore } from '@/session/storeRecord'
import { openApp, users } from './app'
import { button, onTop, press, sees, told } from './screen'
import { answerNext, holdBack, misbehave, quiet, REFUSAL, watchCalls } from './service'

const field = (name: string) => screen.getByPlaceholder(name)
/**
 * Polled, since the change of tab comes only after the replies to a sign-in.
 */
const home = () => expect.poll(() => tabOf.value).toBe('pages/home/home')

/**
 * Neither ticks the consent nor waits for a reply. Callers tick the box first, unless the question
 * about it is what they test.
 */
async function logIn({ mobile, password }: { mobile: string; password: string }) {
  await field('请输入用户名').fill(mobile)
  await field('请输入密码').fill(password)
  await button('登录').click()
}

async function typeNewPassword(password: string) {
  await field('请输入新密码').fill(password)
  await field('确保与上面保持一致').fill(password)
}

/** With a code that was sent before. */
async function saveNewPassword() {
  await field('请输入短信验证码').fill('123456')
  await typeNewPassword('newpassword')
  // Returns right after the click, so that a caller can hold back the reply and act while it is
  // missing.
  await button('确定').click()
}

async function restart() {
  // Writes that are still under way must end first, or the read that follows would bring back
  // older values.
  await storageWritten()
  await readStorage()
  await relaunch('pages/start/start')
}

/**
 * Belongs to another company than store 101, into which the manager comes by default, so the two
 * can't be confused.
 */
const second = { companyId: 2, companyName: '百汇超市', storeId: 202, storeName: '百汇柳林路店' }

test('signing in needs consent and the right password, and keeps what was typed', async () => {
  await openApp()
  await logIn({ ...users.manager, password: 'wrong' })
  await sees('请先同意勾选隐私政策')
  // Confirming gives the consent as well: the next click on the button gets as far as the check of
  // the password.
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
  // Kept to show further down that it is worthless once the password has changed.
  const old = stored.token
  openPage('pages/myPagesGroup/accountAndPsd/updatePsd')
  await typeNewPassword('short')
  await field('请输入短信验证码').fill('123456')
  await button('确定').click()
  await sees('密码长度不能小于 8 位')
  // Exactly 8 characters, the shortest length allowed, with signs that have a meaning in
  // addresses. If one of them were lost on the way, the sign-in below would fail.
  await typeNewPassword('a%&b #12')
  await button('确定').click()
  // The code has the right shape, but none was sent yet. Only after the button for sending is the
  // same code accepted.
  await sees('验证码已失效，请重新获取')
  await button('发送').click()
  await sees(/^\d+S$/)
  await button('确定').click()
  await sees('修改成功')
  await press('确定')
  await expect.element(field('请输入用户名')).toBeVisible()

  stored.token = old
  // With the old token put back, a renewal must not succeed.
  expect(await renew()).toBeUndefined()
  await logIn({ ...users.manager, password: 'a%&b #12' })
  await home()
  expect(stored).toMatchObject(second)
  // The store of the manager is still remembered here, and the clerk must not land in it.
  stored.token = ''
  await signIn(users.clerk.mobile, users.clerk.password)
  expect(stored).toMatchObject({ companyId: 1, storeId: 101 })
})

test('someone who forgot the password comes back to the form with the number filled in, whatever was renewed', async () => {
  await openApp(users.manager)
  // Set up before the start page opens, because that page begins the renewal by itself.
  const renewal = holdBack('/app/flushToken')
  await relaunch('pages/start/start')
  await button('忘记密码').click()
  await sees('请先输入手机号')
  await field('请输入用户名').fill(users.clerk.mobile)
  await button('忘记密码').click()
  await button('发送').click()
  // The manager's renewal is answered while the form for the clerk is open. It must neither close
  // the form nor sign the manager in again, which the empty token below confirms.
  await renewal.release()
  await field('请输入短信验证码').fill('123456')
  await typeNewPassword('newpassword')
  await sees(/^\d+S$/)
  await button('确定').click()
  await press('确定')
  await expect.element(field('请输入用户名')).toHaveValue(users.clerk.mobile)
  expect(stored.token).toBe('')
  await onTop().toBe('start')
  expect(await signIn(users.clerk.mobile, 'newpassword')).toBe('entered')
})

test('a new phone number is the new sign-in name', async () => {
  await openApp(users.manager)
  openPage('pages/myPagesGroup/accountAndPsd/changeAccount')
  await field('请输入新手机号').fill('12800000009')
  // Has eleven digits like the number that is accepted below, and is refused for how it begins.
  await button('确定').click()
  await sees('手机号格式不对')
  await field('请输入新手机号').fill('13900000009')
  await button('发送').click()
  await field('请输入短信验证码').fill('123456')
  await typeNewPassword('newpassword')
  await sees(/^\d+S$/)
  await button('确定').click()
  // First comes a question that names the new number, then the message of success; each has to be
  // confirmed.
  await told(/^13900000009将成为新的登录账号/)
  await told('修改成功')
  await expect.element(field('请输入用户名')).toBeVisible()
  expect(stored.token).toBe('')
  expect(await signIn('13900000009', 'newpassword')).toBe('entered')
})

test('an account that is written off is gone, the chosen service stays', async () => {
  await openApp(users.manager)
  // Set by hand so that there is a choice which could get lost when the rest of the record is
  // emptied.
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
  // Ticked beforehand, so that the question about consent does not come between.
  await screen.getByRole('checkbox').click()
  await logIn(users.withoutCompany)
  await sees('未授权，禁止访问')
  await button('确定').click()
  await logIn(users.withoutStore)
  await sees('选择门店')
})

test('a refused list of companies is not taken for none', async () => {
  await openApp()
  // Refuses just once: the first attempt fails with the service's own message, and the second gets
  // through without any repair.
  await misbehave({ path: '/app/storeuser/getCompany', answer: 'refuse', times: 1 })
  expect(await signIn(users.manager.mobile, users.manager.password)).toBeUndefined()
  await sees(REFUSAL)
  expect(await signIn(users.manager.mobile, users.manager.password)).toBe('entered')
})

test('nobody waits for the logo or is stopped by the rights, and none of another company count', async () => {
  await openApp()
  // Never let through. If signing in waited for the logo, the next line would hang.
  holdBack('/app/company/logo')
  expect(await signIn(users.manager.mobile, users.manager.password)).toBe('entered')
  // Two failures, one for the renewal and one for the change of store after it. The renewal keeps
  // the rights known from before, but the other store starts with none.
  await misbehave({ path: '/web/Menu', answer: 500, times: 2 })
  expect(await renew()).toBe('entered')
  expect(can('app:device:manage:control')).toBe(true)
  // A copy, because entering a store changes the record in place.
  const first = { ...stored }
  await enterStore(second)
  expect(stored).toMatchObject({ ...second, roleBtn: [] })

  // The store is entered before its rights have come; they are filled in once the reply is let
  // through.
  const late = holdBack('/web/Menu')
  await enterStore(second)
  await late.release()
  await expect.poll(() => stored.roleBtn).not.toEqual([])

  // Catches the rights of the first store only, as a hold is used up by one call. The second
  // store's reply overtakes it, and the late one must be dropped.
  const tooLate = holdBack('/web/Menu')
  await enterStore(first)
  answerNext('/web/Menu', { code: 0, data: { codeList: ['of the second'] } })
  await enterStore(second)
  await tooLate.release()
  expect(stored.roleBtn).toEqual(['of the second'])
})

test('an agreement is shown though its host forbids frames, and runs no script', async () => {
  await openApp()
  await button('隐私政策').click()
  // The frame is given the text itself and no address to load, so the host has no say in whether
  // it may be framed.
  await expect.poll(() => document.querySelector('iframe')?.srcdoc).toContain('退出登录后即从手机中删除')
  expect(document.querySelector('iframe')?.getAttribute('sandbox')).toBe('')
})

test('what the phone can no longer read is forgotten, and the app starts', async () => {
  await openApp()
  // A list that breaks off in the middle can't be parsed. It is written past the app, straight to
  // where the preferences plugin keeps its values in a browser.
  localStorage.setItem('CapacitorStorage.roleBtn', '["app:')
  await restart()
  await expect.element(field('请输入用户名')).toBeVisible()
  expect(stored.roleBtn).toEqual([])
})

test('a token that has outlived the app is dropped', async () => {
  await openApp(users.manager)
  await storageWritten()
  // Empties the preferences but not the secure storage, so the token is left there alone. The wait
  // before it makes sure that the token has really been written.
  await Preferences.clear()
  await restart()
  expect(stored.token).toBe('')
  await expect.poll(() => SecureStorage.getItem('token')).toBeNull()
})

test('a sign-in that could not be renewed without a connection is renewed later', async () => {
  await openApp(users.manager)
  await misbehave({ path: '/app/flushToken', answer: 500, times: 1 })
  await restart()
  // The user sees the failure, yet reaches the home page without doing anything more.
  await sees('请求错误')
  await home()
})

test('a renewal without an answer does not keep a user waiting who leaves and comes back', async () => {
  await openApp(users.manager)
  const late = holdBack('/app/flushToken')
  await relaunch('pages/start/start')
  await late.asked
  openPage('pages/start/privice', { text: 'privacyPolicy' })
  await onTop().toBe('privice')
  // Counts from here, so the renewal that is still held back is left out. Coming back must start
  // exactly one new renewal rather than wait for the old one.
  const calls = watchCalls()
  back()
  await painted()
  expect(calls('/app/flushToken')).toHaveLength(1)
  await home()
})

const link = 'velarin://pages/reportRepairNewGroup/repairMaintain/repairMaintainInfoSecDetail?token=trial'

/**
 * Each key is the last word of the path where the user should end up once the link's page is
 * closed. Each function starts work that leads there and returns the hold on its reply.
 */
const endings = {
  async home() {
    await openApp()
    await screen.getByRole('checkbox').click()
    const late = holdBack('/login-for-username-password')
    await logIn(users.manager)
    return late
  },
  async start() {
    await openApp(users.manager)
    await switchTab('pages/users/users')
    openPage('pages/myPagesGroup/accountAndPsd/updatePsd')
    // Has a code sent without the button on the form, since the service accepts no password
    // without one.
    await getVerificationCode(1)
    const late = holdBack('/app/updatepd')
    await saveNewPassword()
    return late
  },
  async users() {
    await openApp(users.manager)
    await switchTab('pages/users/users')
    openPage('pages/homePagesGroup/homeOverloadCurrent/homeOverloadCurrent')
    await field('请输入').fill('100')
    const late = holdBack('/ForecastEnergyConsumption')
    await button('确定').click()
    return late
  },
}

test.each(Object.entries(endings))(
  'work that leads to %s leaves the page of a link open',
  async (page, begin) => {
    const late = await begin()
    // The link must be followed while the work is under way, and not before its call has gone out.
    await late.asked
    followLink(link)
    await onTop().toBe('repairMaintainInfoSecDetail')
    await late.release()
    // Only the change of password reports its success in a dialogue; the other two have nothing to
    // confirm.
    if (asking.value.length) await told('修改成功')
    await quiet()
    await onTop().toBe('repairMaintainInfoSecDetail')
    back()
    // The work did take effect, but beneath the page of the link, and shows once that is closed.
    await onTop().toBe(page)
  },
)

test('a forgotten password that is replaced late leaves the next sign-in alone', async () => {
  const { mobile } = users.manager
  await openApp()
  openPage('pages/myPagesGroup/accountAndPsd/updatePsd', { mobile })
  await postForgetPsdByHome(mobile)
  // The question mark keeps this from matching the call for a signed-in user, whose path begins
  // with the same letters.
  const late = holdBack('/app/upd?')
  await saveNewPassword()
  await late.asked
  await signIn(users.clerk.mobile, users.clerk.password)
  await switchTab('pages/home/home')
  const { token } = stored
  await late.release()
  expect(stored.token).toBe(token)
})

test('changes of a store end with the sign-in under which they were begun', async () => {
  await openApp(users.manager)
  const calls = watchCalls()
  const late = holdBack('/updateStore')
  // The second change waits for the first, so it has not been sent when the user signs out.
  // Settled and not merely awaited, as either may fail.
  const changes = Promise.allSettled([changeStore({ storeName: '新名' }), changeStore({ phone: '' })])
  await late.asked
  await signOut()
  await signIn(users.newcomer.mobile, users.newcomer.password)
  await late.release()
  await changes
  // Only the first went out. Sent later, the second would have run under the newcomer's sign-in.
  expect(calls('/updateStore')).toHaveLength(1)
})

test('signing in by hand ends a renewal that is under way', async () => {
  await openApp(users.manager)
  const late = holdBack('/app/flushToken')
  // Both outcomes are turned into words at once, so that a rejection during the next sign-in does
  // not go unhandled.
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
  // The consent and the chosen service outlive the sign-in, while the token and the store go with
  // it.
  expect(stored).toMatchObject({ token: '', storeId: '', Environment: 'Prod', isChoosePrivacy: true })
})
