/*
 * Checks the asset list, the scan that looks up a single asset, and the rights that the asset
 * pages ask for. The first two tests enter through the home menu, while the last two open a page
 * by its path.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { relaunch } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { openApp, users } from '../app'
import { button, closed, dialog, sees, text, told, top } from '../screen'
import { watchCalls } from '../service'
import { scanWith, search, startAt } from './pages'

/**
 * The last three characters of each code are enough to tell the assets of one store apart.
 */
const codes = () =>
  text(/资产编码/)
    .elements()
    .map(line => line.textContent?.slice(-3))

test('assets are listed by category, searched beyond the first page, bound and followed', async () => {
  await startAt('清单')
  const calls = watchCalls()
  await button('制冷设备').click()
  await button('空调').click()
  await expect.poll(codes).toEqual(['004', '013', '022', '031'])
  // The latest call counts, since each choice of a category can read the list again.
  expect(calls('/web/assetInst?').at(-1)?.url).toContain('assetCategoryId=1&assetSubCategoryId=11')
  await search('音箱4')
  await expect.poll(codes).toEqual(['034'])

  await screen.getByText('吸顶音箱4号').click()
  await sees('暂无数据')
  await dialog().getByRole('button').click()
  await scanWith('绑定', 'ZC101001')
  // A code of another asset is refused, and the asset stays open to be bound with its own.
  await told('资产与条码不匹配')
  await scanWith('绑定', 'ZC101034')
  await sees('绑定成功')
  await expect.element(button('绑定')).not.toBeInTheDocument()
  await screen.getByText('吸顶音箱4号').click()
  await sees(/绑定条码/)
})

test('a scan shows its asset, and an unknown code none', async () => {
  await startAt('清单')
  await scanWith('扫一扫', 'ZC102005')
  await sees('ZC102005(XC-102-5)')
  await sees(/^\d{4}年\d\d月\d\d日$/)
  const parts = screen.getByRole('listitem').elements()
  expect(parts.slice(2).map(part => part.textContent?.trim())).toEqual(['小票打印机0', '---'])
  await dialog().getByRole('button').click()
  // The & would end the value if the code went into the address unencoded.
  await scanWith('扫一扫', 'a&b')
  await sees('未找到该资产')
  await closed()
})

test.each([
  ['assetList', {}, 'apply'],
  ['assetList', { storeId: 101 }, 'view'],
  ['assetOrder', {}, 'view'],
  ['addAssetOrder', {}, 'view'],
  ['assetInstList', { assetOrder: {} }, 'approve'],
  ['assetApplyList', { type: 2 }, 'apply'],
  ['addApplicationOrder', { type: 1 }, 'transfer'],
  ['assetApprovalList', {}, 'apply'],
])('%s %j asks nothing for who may only %s', async (name, params, right) => {
  await openApp(users.manager)
  // Replaces the rights that the sign-in stored, before the page is opened and looks at them.
  stored.roleBtn = [`app:asset:${right}`]
  const calls = watchCalls()
  // The name is only known as a text, so the path is cast to that of one known page.
  await relaunch(
    `pages/assetsPagesGroup/${name}/${name}` as 'pages/assetsPagesGroup/assetList/assetList',
    params as object,
  )
  await sees('无权访问')
  // This part of the address also covers the assetInst, assetOrder and asset-order-approve calls.
  expect(calls('/web/asset')).toEqual([])
})

test('the page for choosing goods is empty', async () => {
  await openApp(users.manager)
  await relaunch('pages/assetsPagesGroup/chooseBand/chooseBand')
  await sees('选择商品')
  // The title seen above lies outside the page itself, which must hold no text at all.
  expect(top().element().textContent).toBe('')
})
