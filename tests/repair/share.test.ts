/*
 * Checks the pages that a repairer without an account opens from a link, and that such a link does
 * not disturb a user who is signed in. The link comes either in the address with which the app
 * starts or through `followLink` while it runs. The tests then work the page like a guest and look
 * at the screen and the recorded calls.
 */
import { expect, onTestFinished, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { sleep } from '@/platform/async'
import { relaunch } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { followLink } from '@/repair/links'
import { openApp, users } from '../app'
import { willPick } from '../phone'
import { button, press, sees, told } from '../screen'
import { loseReply, misbehave, quiet, REFUSAL, watchCalls } from '../service'
import { sign } from './orders'

const link = (page: string, token: string) =>
  `pages/reportRepairNewGroup/repairMaintain/repairMaintainInfo${page}?token=${token}`

async function signIn() {
  await button('已到门店，签到').click()
  await button('确定').click()
  await sees('签到成功!')
}

test.each(['SecDetail', 'SecNewDetail'])('a guest does his part from the link to %s', async page => {
  const { href } = location
  // The app reads its address when it starts, so the link must be there before `openApp`. The old
  // address is put back afterwards, because later tests run in the same document.
  history.replaceState(history.state, '', `#/${link(page, 'trial')}`)
  onTestFinished(() => history.replaceState(history.state, '', href))
  await openApp()
  const calls = watchCalls()
  await signIn()
  await button(/暂时无法维修/).click()
  await screen.getByPlaceholder('请填写暂时无法维修的原因').fill('缺"配件"')
  await button('提交原因').click()
  await sees(/（临时签退）缺"配件"/)
  // Leaving for the time being makes the order wait for a new sign-in.
  await signIn()

  await button('完成维修并签退').click()
  // Photos are asked for before the signature, so the two are left out one after the other.
  await button('提交凭证').click()
  await told('请添加图片')
  await willPick(2)
  await button('添加图片').click()
  await expect.element(button('删除图片2')).toBeVisible()
  await button('提交凭证').click()
  await told('请签名')
  await sign()
  // The refusal comes once and must cost nothing: the second try sends the same photos and
  // signature without entering them again.
  await misbehave({ path: '/share-visit', answer: 'refuse', times: 1 })
  await button('提交凭证').click()
  await sees(REFUSAL)
  await button('提交凭证').click()
  await sees('维修人：马师傅')
  // Every JPEG begins with these characters in Base64; the pattern also shows that no `data:`
  // header is sent.
  const jpeg = expect.stringMatching(/^\/9j\//)
  // Index 1 is the repeated call, after the refused one. The tries without photos or signature
  // sent nothing.
  expect(calls('/complete-repair/trial')[1].body).toEqual({
    completedImgDataList: [jpeg, jpeg],
    remark: '',
    signImageData: jpeg,
  })
  // A guest's work touches no address that is meant for accounts.
  expect(calls('/app/')).toEqual([])
})

test('a guest whose sign-in was stored, though its reply was lost, can go on', async () => {
  await openApp()
  followLink(`velarin://${link('SecDetail', 'trial')}`)
  loseReply('/sign-in/trial')
  // The first try is stored but looks failed. The second is refused, because the order has moved
  // on, and after that the page offers the next step.
  for (const message of ['请求错误', '工单状态已变化，请刷新后重试']) {
    await press('已到门店，签到')
    await press('确定')
    await sees(message)
  }
  await expect.element(button('完成维修并签退')).toBeVisible()
})

test('a link in the running app leaves the session alone', async () => {
  await openApp(users.manager)
  // A copy, so that later changes to `stored` would show; the logo only has to be present.
  const session = { ...stored, logo: expect.anything() }
  const calls = watchCalls()
  followLink(`velarin://${link('SecDetail', 'trial')}`)
  await signIn()
  await expect.element(screen.getByText('报修人信息')).not.toBeInTheDocument()
  expect(calls('/share-visit').map(({ token }) => token)).toEqual(['', '', ''])
  expect({ ...stored }).toEqual(session)
})

test('a link that comes while the sign-in is renewed keeps its page until the user leaves it', async () => {
  await openApp(users.manager)
  await relaunch('pages/start/start')
  followLink(`velarin://${link('SecDetail', 'trial')}`)
  // Longer than the logo is shown
  await quiet()
  await sleep(1500)
  await signIn()
  await sees('总能耗情况')
})

test.each([
  ['expired', '链接已过期，请联系派单人', 1],
  ['..%2F..%2Fapp', '链接无效', 1],
  ['..', '链接无效', 0],
])('the token %s shows no order', async (token, message, reads) => {
  await openApp()
  const calls = watchCalls()
  // The order in the link claims a status of its own, which the page must not show in place of
  // what the service says.
  followLink(`velarin://${link('SecDetail', token)}&item={"orderStatus":10}`)
  await sees(message)
  // `..` is turned down before any request. The other two are asked for once, with the token
  // encoded just as it was in the link.
  expect(calls(`order-info?token=${token}`)).toHaveLength(reads)
  await expect.element(button('已到门店，签到')).not.toBeInTheDocument()
})
