/*
 * Walks through pages that belong to the users tab: offline notices, gateway search, device and
 * store pictures, manuals, the about page and feedback. A test opens its page, works it by the
 * visible labels and checks the screen, the service's record or the outgoing call. Faults are
 * arranged before the action that meets them, by misbehave for a refusal, answerNext for a
 * prepared reply and holdBack for a late one.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { getOffLineUserByStoreId } from '@/api/messages'
import { openPage, switchTab } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { openApp, users } from '../app'
import { scan, willPick } from '../phone'
import { button, longPress, onTop, press, sees, setAnyway, text, told, top, turnTo } from '../screen'
import { answerNext, holdBack, misbehave, watchCalls } from '../service'

/**
 * Without a label it stops at the users tab, so that a test can arrange a refusal before the page
 * loads, or open a page by its path.
 */
async function openRow(label?: string) {
  await openApp(users.manager)
  await switchTab('pages/users/users')
  if (label) await text(label).click()
}

test('the offline notice is saved, but not without a contact', async () => {
  await openRow('设备离线通知')
  await sees('15 分')
  // Unticks the contact that is chosen, which leaves the list empty and brings the warning on
  // saving.
  await screen.getByRole('checkbox', { checked: true }).click()
  await button('保存').click()
  await told('请选择联系人')
  await text(users.clerk.mobile).click()
  await button('保存').click()
  await onTop().toBe('users')
  const { data } = await getOffLineUserByStoreId(stored.storeId)
  expect(data).toEqual({ id: 1, tag: true, offlineTime: 15, list: [users.clerk.mobile] })
})

test('an offline notice that is refused can be set all the same', async () => {
  await openRow()
  // Refused once only: the form fails to load, while the read at the end of the test gets the true
  // answer. No time is entered here, so the 10 found there is what the form began with.
  await misbehave({ path: '/app/push/getOfflineNotification', answer: 'refuse', times: 1 })
  await text('设备离线通知').click()
  await setAnyway()
  await text('通知').click()
  await turnTo('打开')
  await text(users.clerk.mobile).click()
  await button('保存').click()
  await onTop().toBe('users')
  const { data } = await getOffLineUserByStoreId(stored.storeId)
  expect(data).toMatchObject({ tag: true, offlineTime: 10, list: [users.clerk.mobile] })
})

test('a store is found by the code of its gateway, and entered', async () => {
  await openRow('根据网关编号查询所在门店')
  const lines = () => expect.poll(() => top().getByText(/^GW/).all().length)
  await lines().toBe(20)
  await button('查看更多').click()
  await lines().toBe(25)

  const field = screen.getByRole('searchbox')
  await field.fill('GW1')
  await button('扫码').click()
  // A code without a device name must leave the typed GW1 in place; from the next one GW10201 is
  // taken, which narrows the list to one line.
  await scan('productKey')
  await sees('识别失败,请手动填写')
  await expect.element(field).toHaveValue('GW1')
  await button('扫码').click()
  await scan('ProductKey=a1&DeviceName=GW10201')
  await lines().toBe(1)
  await misbehave({ path: '/app/storeuser/have-access', answer: 'refuse', times: 1 })
  await text('南京东路步行街店').click()
  await told('服务暂不可用，请稍后再试')
  await text('南京东路步行街店').click()
  await onTop().toBe('deviceList')
  expect(`${stored.storeId}`).toBe('102')
})

test("a device's pictures open from its class", async () => {
  await openRow('设备备注图片')
  await onTop().toBe('deviceImage')
  await top().getByRole('button').first().click()
  await sees('1 / 2')
})

test('store pictures are put into a new class, and deleted; a renamed class is the one shown', async () => {
  await openRow()
  openPage('pages/myPagesGroup/deviceImage/deviceNewImage')
  await expect.element(screen.getByRole('tab', { selected: true })).toHaveTextContent('门头')
  await button('自定义').click()
  await screen.getByPlaceholder('请输入信息').fill('后厨 & 仓库')
  // A class without pictures may be refused.
  answerNext('/app/store-image-manage/', { code: 1, msg: '暂无图片' })
  await button('确定').click()
  await expect.element(screen.getByRole('tab', { selected: true })).toHaveTextContent('后厨 & 仓库')
  await willPick(3)
  await button('添加图片').click()
  await button('删除图片3').click()
  await press('确定')
  await expect.element(button('图片3')).not.toBeInTheDocument()
  await expect.element(button('图片2')).toBeVisible()
  // Queued for the deletion and for the read after it. That read is refused with the words that
  // there are no pictures, which has to count as an empty class and not as a failed deletion.
  answerNext('/app/store-image-manage/', { code: 0, msg: 'success' })
  answerNext('/app/store-image-manage/', { code: 1, msg: '暂无图片' })
  await button('删除图片2').click()
  await press('确定')
  await expect.element(button('图片2')).not.toBeInTheDocument()
  await longPress(screen.getByRole('tab', { name: '门头' }))
  await screen.getByPlaceholder('请输入信息').fill('正门')
  await press('确定')
  await expect.element(screen.getByRole('tab', { selected: true })).toHaveTextContent('正门')
})

test('a product opens its manual, or says that it has none', async () => {
  await openRow('产品说明书')
  await screen.getByPlaceholder('搜索设备').fill('净水')
  await button(/净水/).click()
  await sees('暂无说明书')
  await press('返回')
  await screen.getByPlaceholder('搜索设备').fill('电表')
  await button(/电表/).first().click()
  await expect.element(screen.getByRole('img', { name: '第3页' })).toBeInTheDocument()
})

// The width is polled because naturalWidth stays 0 for an image that failed to load; finding the
// element alone would not show that.
test('the about page shows the banner of the host in use', async () => {
  await openRow('关于Corvane')
  await sees(/^地址：/)
  await expect
    .poll(() => document.querySelector<HTMLImageElement>('.banner')?.naturalWidth)
    .toBeGreaterThan(0)
})

test('feedback needs both texts, and waits for its photo', async () => {
  await openRow()
  openPage('pages/myPagesGroup/feedback/feedback')
  const calls = watchCalls()
  await screen.getByPlaceholder('请描述问题或建议').fill('图表太小')
  await button('提交').click()
  await button('确定').click()
  await sees('请填写联系方式')
  await screen.getByPlaceholder('请输入联系电话').fill('分机 12')
  // Keeps the photo's upload open while 提交 is clicked; the single setQuestion call has to wait for
  // the release, since it must carry the address of the uploaded picture.
  const upload = holdBack('/bucket')
  await willPick()
  await button('添加图片').click()
  await sees('上传中')
  await button('提交').click()
  await upload.release()
  await sees('反馈成功')
  expect(calls('setQuestion').map(({ body }) => body)).toMatchObject([
    {
      question: '图表太小',
      contactWag: '分机 12',
      imgList: [expect.stringMatching(/feedback_url\/1\/\d{8}\/\d+\.jpg$/)],
    },
  ])
})
