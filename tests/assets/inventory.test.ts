/*
 * Takes an inventory from its form through scanning and saving to its submission, and checks the
 * counting rules on their own. The screen tests start from the home menu and read a line's numbers
 * through `counts`. Replies are spoilt just before the tap that asks for them, to show that a
 * failed save can be repeated.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { countLabel, faultOfInventory } from '@/assets/inventory'
import { back } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { button, closed, dialog, press, sees, tab, told, top, turnTo } from '../screen'
import { answerNext, misbehave, REFUSAL, watchCalls } from '../service'
import { scanWith, startAt } from './pages'

/**
 * Gives the expected count, the actual count and the difference, which follow the first three
 * cells. A missing row gives an empty list, so that a poll can go on.
 */
const counts = (name: string) =>
  [...(top().getByText(name).query()?.closest('tr')?.cells ?? [])]
    .slice(3)
    .map(cell => cell.textContent?.trim())

test('an inventory is opened, counted, saved and submitted', async () => {
  await startAt('盘点')
  const calls = watchCalls()
  await button('添加自主盘点').click()
  await screen.getByPlaceholder('输入盘点名称').fill('月末盘点')
  await button('确定').click()
  await sees('请完善信息：开始日期、结束日期')
  for (const name of ['开始日期', '结束日期']) {
    await screen.getByPlaceholder(`请选择${name}`).click()
    await dialog().getByText('确定').click()
    // The next round looks for a dialogue again and must not find the one that is closing.
    await closed()
  }
  await button('确定').click()
  await tab('自主盘点').click()
  await screen.getByText('月末盘点').click()
  // Readings carry no body, so the first call with one is the creation.
  const { body } = calls('/web/assetOrder').find(({ body }) => body) ?? {}
  expect(body).toMatchObject({ orderSubType: '1', source: '全部盘点', ordInventories: { length: 34 } })
  expect(body).not.toHaveProperty('status')

  await scanWith('扫一扫', 'ZC101020')
  await expect.poll(() => counts('卧式冷冻柜3号')).toEqual(['1', '1', '0'])
  await scanWith('扫一扫', 'ZC101020')
  await told('资产重复')
  await misbehave({ path: '/web/assetOrder', answer: 500, times: 1 })
  await button('暂存').click()
  await told('确认要提交盘点结果吗?')
  await sees('请求错误')
  // The button is still there after the failed save, and the question is asked anew.
  await button('暂存').click()
  await told('确认要提交盘点结果吗?')
  await expect.element(button('暂存')).not.toBeInTheDocument()

  await screen.getByText('月末盘点').click()
  await button('1').click()
  await turnTo('0')
  // The count saved as 1 is turned to 0, so the difference is 0 - 1 = -1.
  expect(counts('卧式冷冻柜3号')).toEqual(['1', '0', '-1'])
  await button('提交盘点结果').click()
  await button('确定').click()
  await sees('提交成功,请在后台查看!')
  // Must be in place before the message is closed. The list has to end up empty in spite of the
  // refusal.
  answerNext('/web/assetOrder/inventory', { code: 1, msg: REFUSAL })
  await press('确定')
  await sees('暂无数据')
})

test('only a store without assets is said to have none', async () => {
  await startAt('盘点')
  await misbehave({ path: '/web/assetInst', answer: 'refuse', times: 1 })
  await button('添加自主盘点').click()
  await expect.element(button('重试')).toBeVisible()
  // A refused reading says nothing about the stock: neither the form's button nor the words for an
  // empty store may appear beside the retry.
  expect([...button('确定').elements(), ...screen.getByText('无可盘点资产').elements()]).toEqual([])
  back()
  stored.storeId = 104
  await button('添加自主盘点').click()
  await told('无可盘点资产请切换门店')
})

test('a label counts every line that has it, and no other', () => {
  const lines = [
    { sysNumber: '7', theoryCount: 1, actualCount: '1' },
    { sysNumber: '7', theoryCount: '2', actualCount: null },
  ]
  // The first line already has its count, so the scan goes to the second: 1 - 2 = -1. The count
  // stays in `lines`, which is why the same label is a duplicate on the next call.
  expect(countLabel(lines, '7')).toMatchObject({ actualCount: 1, inventoryResult: -1 })
  expect(countLabel(lines, '7')).toBe('资产重复')
  expect(countLabel(lines, '8')).toBe('该资产不在此次盘点中')
})

// The end may fall on the day of the start, but not before it. Undefined means that there is no
// fault.
test.each([
  ['2025-03-04', '结束日期不能早于开始日期'],
  ['2025-03-05', undefined],
])('an inventory from 2025-03-05 to %s', (endDate, fault) => {
  expect(faultOfInventory({ assetOrderName: '盘点', startDate: '2025-03-05', endDate })).toBe(fault)
})
