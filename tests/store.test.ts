/*
 * Drives the store picker and the pages that create or edit a store through the screen, signed in
 * as the manager. The picker's promise settles only when a choice is made, so tests keep it in a
 * variable, act, and await it last. What the service has saved is read back through API calls;
 * what the app remembers is in the shared stored record, which several tests also fill beforehand.
 */
import { beforeEach, expect, test } from 'vitest'
import { page as screen, userEvent } from 'vitest/browser'
import { getStoreNewV3List, getUserStoreDetail } from '@/api/store'
import { askText } from '@/platform/dialogs'
import { openPage, switchTab, tabOf } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { openApp, users } from './app'
import { button, press, sees } from './screen'
import { holdBack } from './service'

const picker = 'pages/homePagesGroup/StoreListPage/StoreListPageNewSec'

beforeEach(() => openApp(users.manager))

test('a store is found by its labels and name; it answers with its company and position', async () => {
  const answer = openPage(picker)
  await button('浦东片区').click()
  await button('交通枢纽店').click()
  expect(stored).toMatchObject({ labelOneId: '111', labelTwoId: '121' })
  await expect.element(button('豫园福佑路店')).not.toBeInTheDocument()
  await screen.getByPlaceholder('请输入门店名称').fill('机场')
  await expect.element(button('世纪大道地铁站店')).not.toBeInTheDocument()
  await button(/浦东国际机场/).click()
  expect(await answer).toMatchObject({
    companyId: 1,
    companyName: '鲜橙便利',
    storeId: '113',
    positionId: 'p113',
  })
})

test('a store is found by its box number, whatever the labels', async () => {
  // A number here, while a tapped label is stored as a string such as '111'; finding 110 unchanged
  // at the end shows that the box search left it alone.
  stored.labelOneId = 110
  const answer = openPage(picker)
  await button('按门店名称').click()
  await screen.getByPlaceholder('请输入电箱编号').fill('0791')
  await expect.element(button(/DX-20240707/)).not.toBeInTheDocument()
  await button(/DX-20240791/).click()
  expect(await answer).toMatchObject({ storeId: '113' })
  expect(stored.labelOneId).toBe(110)
})

test('a company is found by pinyin; its labels replace the others once one of its stores is chosen', async () => {
  const own = { labelOneId: 110, labelTwoId: 120 }
  Object.assign(stored, own)
  const answer = openPage(picker)
  await button('鲜橙便利').click()
  await screen.getByPlaceholder('请输入公司名称').fill('BaiHui')
  await expect.element(button('鲜橙便利')).not.toBeInTheDocument()
  await button('百汇超市').click()
  await button('城西').click()
  expect(stored).toMatchObject(own)
  await button('百汇西郊大卖场').click()
  expect(await answer).toMatchObject({ companyId: '2', storeId: '203' })
  // companyId is still 1 although the answer says '2': the picker hands over the choice and
  // replaces the labels, but does not itself enter the store.
  expect(stored).toMatchObject({ labelOneId: '211', labelTwoId: '', companyId: 1 })
})

test('what is opened while another store is being entered ends with the former', async () => {
  await switchTab('pages/home/home')
  await button(stored.storeName).click()
  await button('鲜橙便利').click()
  await button('百汇超市').click()
  // Holding back the menu reply stops the change of store halfway: storeId is already 202, the
  // rights in roleBtn are still empty. A question opened in that gap gets no answer from the test
  // and has to resolve to undefined by itself, or its await would hang.
  const late = holdBack('/web/Menu')
  await button('百汇柳林路店').click()
  await late.asked
  expect(await askText('修改门店名称')).toBeUndefined()
  expect(stored).toMatchObject({ storeId: '202', roleBtn: [] })

  // The rights are asked for again.
  await switchTab('pages/deviceList/deviceList')
  await expect.poll(() => stored.roleBtn).not.toEqual([])
})

test('the repair lists can choose all stores', async () => {
  const answer = openPage(picker, { forRepair: true })
  await expect.element(button('豫园福佑路店')).toBeVisible()
  await press('全部')
  expect(await answer).toMatchObject({ storeId: '', storeName: '全部' })
})

test('the late reply to an earlier search is dropped', async () => {
  openPage(picker)
  await expect.element(button('豫园福佑路店')).toBeVisible()
  // Set only after the first list is visible, so that the hold catches the search for 机场 and not
  // the loading of the page.
  const late = holdBack('/app/storeuser/app-store')
  const search = screen.getByPlaceholder('请输入门店名称')
  await search.fill('机场')
  await late.asked
  await search.fill('老街')
  await expect.element(button('七宝老街店')).toBeVisible()
  await late.release()
  // Checked again after the release: the held reply would now replace the newer list if replies
  // were simply taken as they arrive.
  await expect.element(button('七宝老街店')).toBeVisible()
  await expect.element(button(/机场/)).not.toBeInTheDocument()
})

test('a double tap creates one store; a prefix goes in front and comes off there only', async () => {
  openPage('pages/homePagesGroup/StoreListPage/AddNewStoreV')
  const name = screen.getByPlaceholder('请为新门店命名')
  await name.fill('旧电箱站')
  await button('待装店').click()
  await button('电箱').click()
  await expect.element(name).toHaveValue('电箱旧电箱站')
  // The name itself contains 电箱, so taking the word out wherever it occurs would leave 旧站 instead
  // of 旧电箱站.
  await button('电箱').click()
  await expect.element(name).toHaveValue('旧电箱站')
  const create = button('创建').element() as HTMLElement
  // Two DOM clicks with no await between them, so the second comes before any reply to the first;
  // awaiting a locator's click would leave time in between.
  create.click()
  create.click()
  await sees('新门店创建成功！')
  const made = await getStoreNewV3List(1, '', '', 'CREATE_TIME_ASC', '旧电箱站', 'STORE')
  expect(made.data).toHaveLength(1)
  await button('去新门店绑设备').click()
  await expect.poll(() => tabOf.value).toBe('pages/deviceList/deviceList')
  expect(stored.storeName).toBe('旧电箱站')
})

test('a new company needs its administrator; a refusal keeps the form', async () => {
  stored.labelOneId = 110
  openPage('pages/homePagesGroup/StoreListPage/AddNewStoreV')
  await button('创建新公司').click()
  await screen.getByPlaceholder('请为新公司命名').fill('海风 & 茶')
  await screen.getByPlaceholder('请为新门店命名').fill('一号店')
  await userEvent.keyboard('{Enter}')
  expect(screen.getByText('缺少管理员姓名').elements()).toEqual([])
  await button('创建').click()
  await sees('缺少管理员姓名')
  await screen.getByPlaceholder('管理员姓名').fill('周敏')
  const mobile = screen.getByPlaceholder('管理员手机号/登录名')
  // The clerk's number belongs to an account already, which brings the refusal. Only this field is
  // filled anew afterwards, so the second attempt succeeds only if the other entries were kept.
  await mobile.fill(users.clerk.mobile)
  await button('创建').click()
  await sees('该手机号已被注册')
  await mobile.fill('13912345678')
  await button('创建').click()
  await sees('海风 & 茶')
  await expect.element(screen.getByText('13912345678').first()).toBeVisible()
  await button('去新门店绑设备').click()
  await expect.poll(() => stored).toMatchObject({ companyName: '海风 & 茶', labelOneId: '' })
})

test('a new store that is still closed says so; the page with the first password stays until left', async () => {
  const store = { companyId: 1, companyName: '鲜橙便利', storeId: 103, storeName: '待装店' }
  openPage('pages/homePagesGroup/StoreListPage/AddNewStoreSuccessV', { store, newUserMobile: '13912345678' })
  const notice = screen.getByText('无法前往目标门店！')
  await button('去新门店绑设备').click()
  await expect.element(notice).toBeVisible()
  history.back()
  await expect.element(notice).not.toBeInTheDocument()
  await expect.element(screen.getByText('13912345678').first()).toBeVisible()
  await button('去新门店绑设备').click()
  await button('好的').click()
  await expect.element(screen.getByText('13912345678').first()).not.toBeInTheDocument()
})

test('a label is saved with the rest of the store as it is', async () => {
  const before = (await getUserStoreDetail(stored.storeId)).data
  openPage('pages/myPagesGroup/changeVenue/changeVenue', { type: 2, labelId: before?.labelTwoId })
  // A trial click waits until the button could be clicked but does not press it, so the current
  // label is known to be shown before another is chosen.
  await button(/商圈店 当前标签/).click({ trial: true })
  await button(/校园店/).click()
  await screen.getByRole('button', { name: '确定' }).click()
  const after = (await getUserStoreDetail(stored.storeId)).data
  expect(after).toEqual({ ...before, labelTwoId: '122', labelTwoName: '校园店' })
})
