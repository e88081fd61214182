/*
 * Follows asset transfers between two stores: the application, the approval or rejection, and the
 * inbox of those who decide. Screen steps are checked against the request bodies and against the
 * stock that `getAssetInstList` reads, since a transfer may move assets only once it is approved.
 * `numbers` finds the orders listed on the top page, and `chooseStore` fills either side of the
 * form. Failures are arranged for single calls, to show that the form or dialogue survives them.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { getAssetInstList } from '@/api/assets'
import { today } from '@/platform/dates'
import { scan } from '../phone'
import { button, dialog, sees, swipeAway, tab, text, told, top } from '../screen'
import { answerNext, misbehave, quiet, REFUSAL, watchCalls } from '../service'
import { goTo, scanWith, search, startAt } from './pages'

const numbers = () =>
  top()
    .getByText(/申请单号/)
    .elements()

async function chooseStore(side: string, name: string) {
  await screen.getByText(`${side}场所/门店`).click()
  await button(name).click()
  // The steps that follow search the whole screen, so the picker must have gone first.
  await expect.element(screen.getByText('按门店名称')).not.toBeInTheDocument()
}

test('a transfer goes from application to approval, and its assets to the other store', async () => {
  await startAt('申请')
  const calls = watchCalls()
  await button('新建申请').click()
  await button('完成').click()
  await told('请选择调入场所')
  // An application has no field for the giving store: it is the current one, 101 in the body
  // below.
  await expect.element(screen.getByText('调出场所/门店')).not.toBeInTheDocument()
  await chooseStore('调入', '南京东路步行街店')
  await scanWith('商品扫描', 'ZC101001')
  await button('商品').click()
  await sees('资产编码：ZC101002')
  // What has been scanned is no longer offered among the goods.
  await expect.element(screen.getByText('资产编码：ZC101001')).not.toBeInTheDocument()
  await screen.getByText('卧式冷冻柜1号').click()

  await misbehave({ path: '/web/assetOrder', answer: 500, times: 1 })
  // The failed attempt must leave the form filled in, because the next tap sends it again without
  // new entries.
  await button('完成').click()
  await sees('请求错误')
  await button('完成').click()
  await sees('新建成功!')
  const { body } = calls('/web/assetOrder')[1]
  const { data: stock } = await getAssetInstList(101, 1)
  expect(body).toEqual({
    applyTime: today(),
    assetOrderNumber: expect.stringMatching(/^[A-Z]{3}\d{14}$/),
    companyId: 1,
    fromStoreId: 101,
    fromStoreName: '人民广场一号店',
    fromUserName: '王芳',
    ordMoves: stock?.slice(0, 2),
    orderType: 'Transfer',
    source: '平行调拨',
    status: 1,
    toStoreId: '102',
    toStoreName: '南京东路步行街店',
  })
  await sees(RegExp(body.assetOrderNumber))

  await goTo('审批')
  await button('调拨审批').first().click()
  await search(body.assetOrderNumber)
  await expect.poll(numbers).toHaveLength(1)
  await screen.getByText(body.assetOrderNumber).click()
  await sees('卧式冷冻柜1号')
  await dialog().getByRole('button').click()
  // Without `exact` the name would also match 调拨审批, which contains it.
  await top().getByRole('button', { name: '审批', exact: true }).click()
  await misbehave({ path: '/web/asset-order-approve/', answer: 500, times: 1 })
  await button('通过').click()
  await sees('请求错误')
  await button('通过').click()
  await sees('通过成功!')
  // The search for this number still holds, so an empty list means that the order is no longer
  // waiting.
  await expect.poll(numbers).toHaveLength(0)

  await goTo('申请')
  await tab('已通过').click()
  await sees(RegExp(body.assetOrderNumber))
  expect((await getAssetInstList(102, 1)).data?.map(asset => asset.sysNumber)).toContain('ZC101002')
})

test('a rejected transfer goes even if the list is not read again, and its assets stay', async () => {
  await startAt('审批')
  const stock = async () => (await getAssetInstList(101, 1)).data?.length
  const before = await stock()
  const calls = watchCalls()
  await button('调拨审批').first().click()
  await sees(/申请单号：TRA/)
  // The text is kept now, as the line itself goes with the rejection.
  const heading = `${numbers()[0].textContent?.trim()}`
  await top().getByRole('button', { name: '审批', exact: true }).first().click()
  // Refuses the reading of the waiting orders that follows the rejection. The order has to leave
  // the list all the same.
  answerNext('statusType=unapprove', { code: 1, msg: REFUSAL })
  await dialog().getByText('驳回').click()
  await expect.element(screen.getByText(heading)).not.toBeInTheDocument()
  await quiet()
  // Looked at only after all calls have ended, so that the refused reading had its chance to
  // replace the message of success.
  await expect.element(screen.getByText('驳回成功!')).toBeVisible()
  expect(calls('pass=N')).toHaveLength(1)
  await tab('已驳回').click()
  await sees(heading)
  expect(await stock()).toBe(before)
})

test('an application takes each asset once, and only from its giving store', async () => {
  await startAt('调拨')
  await button('新建申请').click()
  await scanWith('商品扫描', 'ZC102001')
  // The code belongs to store 102, while the giving store is still 101.
  await told('调出场所没有该资产')
  await scanWith('商品扫描', 'ZC101001')
  await sees('立式冷藏柜1号')
  await scanWith('商品扫描', 'ZC101002')
  await sees('卧式冷冻柜1号')
  await button('商品扫描').first().click()
  await scan('ZC101002')
  await told('该资产已存在')
  await swipeAway('卧式冷冻柜1号')
  await expect.element(screen.getByText('卧式冷冻柜1号')).not.toBeInTheDocument()

  await chooseStore('调出', '人民广场一号店')
  // Choosing the same giving store again keeps the lines. Another one drops them below, since they
  // are not in its stock.
  await sees('立式冷藏柜1号')
  await chooseStore('调出', '南京东路步行街店')
  await chooseStore('调入', '南京东路步行街店')
  await expect.element(screen.getByText('立式冷藏柜1号')).not.toBeInTheDocument()
  await button('完成').click()
  await told('调入与调出的门店不能相同')

  // The goods now come from store 102, as the code that is found shows.
  await button('商品').click()
  await search('扫码枪2')
  await sees('资产编码：ZC102015')
  expect(text(/资产编码/).elements()).toHaveLength(1)
})

test('the inbox finds an order on a later page, and shows no lines that it could not read', async () => {
  await startAt('审批')
  await text(/人：赵敏/).click()
  await sees('卧式冷冻柜1号')
  await dialog().getByRole('button').click()

  await button('调拨审批').first().click()
  await tab('已通过').click()
  await search(`TRA${dayjs().subtract(32, 'day').format('YYYYMMDD')}`)
  await expect.poll(numbers).toHaveLength(1)
  await misbehave({ path: '/web/assetOrder/', answer: 'refuse' })
  await text(/申请单号：TRA/).click()
  await expect.element(button('重试')).toBeVisible()
  // The one row left is the heading of the table.
  expect(screen.getByRole('row').elements()).toHaveLength(1)
})
