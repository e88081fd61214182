/*
 * Checks the functions that turn repair orders, fees, times, links and phone numbers into what the
 * pages show, without opening a page. viewOf makes a view of a raw order, and blockOf picks the
 * rows of one block from it; feesOf adds up and money turns the sum into text. The inputs mix
 * numbers, numeric texts, nulls and gaps. Times that must lie before or after the present are
 * built with hoursFromNow, so the cases do not age.
 */
import { expect, test } from 'vitest'
import type { RepairOrder } from '@/api/repair'
import { diallable } from '@/platform/phone'
import { type BlockName, blockOf } from '@/repair/blocks'
import { faultOfFees, feesOf, money } from '@/repair/fees'
import { linkedPage } from '@/repair/links'
import { handlerProgressData } from '@/repair/progress'
import { faultOfDueTime, hoursFromNow } from '@/repair/times'
import { safeDecodeURIComponent, viewOf } from '@/repair/view'

test('a sparse order shows what it has', () => {
  const order = viewOf({
    id: 1,
    orderStatus: '5',
    repairsOrderDetail: {
      faultTypeOneName: 'A',
      faultTypeTwoName: null,
      faultTypeThreeName: 'C',
      detailDesc: 'a%2Fb',
    },
    repairsApproveDetail: { approveUserName: '甲' },
    repairsAllocationDetail: {
      approveUserName: '乙',
      approveTime: '2024-03-05T09:08:07',
      reason: '太贵',
      requireFixedTime: '2024-03-06T10:00:00',
    },
    repairsTransferDetail: {
      repairUserName: '丙',
      repairUserPhone: '139',
      requireFixedTime: '2024-03-07 11:00',
    },
    repairsCompletedDetail: { costTime: '100' },
  })
  expect(order.report.faultClass).toBe('A-C')
  // Two approvers are named, but only the allocation has a reason, so the rejection is 乙's. The
  // seconds are cut off, not rounded.
  expect(order.rejection).toEqual({ by: '乙', time: '2024-03-05 09:08', reason: '太贵' })
  // The cost is in minutes: 100 / 60 = 1.666…, shown as 1.67. Without a cost there is a dash, not
  // a zero.
  expect(order.work.hours).toBe('1.67小时')
  expect(viewOf({ id: 1 }).work.hours).toBe('—')
  const texts = (name: BlockName) => blockOf(name, order).rows.map(({ text }) => text)
  expect(texts('allocation')).toEqual(['', '', '2024-03-06 10:00'])
  expect(texts('dispatch')).toEqual(['', '', '丙-139', '2024-03-07 11:00'])
  expect(order.report.description).toBe('a/b')
  // Plain decoding throws on a lone %, so such a text has to come back unchanged.
  expect(safeDecodeURIComponent('50% 坏了?')).toBe('50% 坏了?')
})

test('money is rounded once, at the end', () => {
  const line = (feeItemPrice: string, quantity: number) => ({ feeItemPrice, quantity })
  expect(money(feesOf([line('1.1', 3)], null).main)).toBe('3.3')
  // 0.004 + 0.004 = 0.008, which rounds to 0.01; rounding each line first would give 0.
  expect(money(feesOf([line('0.004', 1), line('0.004', 1)], null).total)).toBe('0.01')
  // The quantity 2.9 counts as 2: 10.25 × 2 + 4 + 3.5 = 28.
  expect(money(feesOf([line('10.25', 2.9), line('4', 1)], { price: '3.5' }).total)).toBe('28')
})

test.each([
  [['0'], '', '数量不能为空或0'],
  [['1.5'], '', '数量须为正整数'],
  [['-1'], '', '数量须为正整数'],
  [['2'], '12.5', '其他费用须为整数'],
  [['2'], '99.5', undefined],
  [[], '0', '请添加费用'],
  [[], '20', undefined],
])('fees with the quantities %j and the other fee "%s": %s', (quantities, price, wrong) => {
  // The last argument, 99.5, is an amount that may stand although it is not whole: 12.5 is turned
  // down, 99.5 passes.
  expect(
    faultOfFees(
      quantities.map(quantity => ({ quantity, feeItemPrice: 5 })),
      { price, remark: '' },
      99.5,
    ),
  ).toBe(wrong)
})

// June has 30 days, so the second row has the right form and lies ahead, yet names no day. The
// rows are built when the file loads, so the present moment is already reached when it is checked.
test.each([
  ['', '请补全信息：时间'],
  ['2999-06-31 10:00', '时间不是有效的日期'],
  [hoursFromNow(0), '时间须晚于当前时间'],
  [hoursFromNow(1), undefined],
])('the deadline "%s": %s', (time, wrong) => {
  expect(faultOfDueTime('时间', time)).toBe(wrong)
})

/**
 * Two and a half hours apart, which the steps report as 3. One time has a space and the other a T,
 * so both forms must be read.
 */
const times = { orderStatusTime: '2024-03-01 08:00:00', approveStatusTime: '2024-03-01T10:30:00' }

test.each<[Partial<RepairOrder>, string]>([
  [{}, '报修 done'],
  [{ approveStatus: 1, orderStatusTime: hoursFromNow(-4) }, '报修 done, 审批 current 4'],
  [{ approveStatus: '3', ...times }, '报修 done, 审批 rejected 3'],
  [{ approveStatus: 2, reportPersonStatus: 4, ...times }, '报修 done, 审批 done 3, 分配 cancelled 0'],
  [{ transferStatus: 2, relaCompanyCanSee: 'N' }, '报修 done'],
  [{ transferStatus: 2, relaCompanyCanSee: 'Y' }, '报修 done, 维修商派单 current 0'],
  [{ feeStatus: 2, orderStatus: 17 }, '报修 done, 计费 done 0, 门店签字 current 0'],
  [{ feeStatus: 2, orderStatus: 18 }, '报修 done, 计费 done 0, 门店签字 done 0'],
])('the progress of %j', (order, begun) => {
  // Steps without a state have not begun and are left out. A missing duration joins as an empty
  // text, hence the trim.
  const steps = handlerProgressData({ ...order, id: 1 }).filter(({ state }) => state)
  expect(steps.map(step => [step.title, step.state, step.consumTime].join(' ').trim()).join(', ')).toBe(begun)
})

test('a link of slashes is passed over at once', () => {
  const start = performance.now()
  // A pattern that backtracks over the slashes would need time that grows with the square of their
  // number; the limit of a second would catch that.
  expect(linkedPage(`velarin:${'/'.repeat(100_000)}!`)).toBeUndefined()
  expect(performance.now() - start).toBeLessThan(1000)
})

const page = 'pages/reportRepairNewGroup/repairMaintain/repairMaintainInfo'

// A plus sign in the token stays a plus and does not become a space. Other parameters are dropped,
// a missing token becomes an empty text, and the page's bare path is no link.
test.each([
  [`velarin://${page}SecDetail?token=a+b%2F%3D&item=%7B%7D`, { token: 'a+b/=' }],
  [`https://example.com/app/#/${page}SecNewDetail?token=1`, { token: '1' }],
  [`velarin://${page}SecDetail`, { token: '' }],
  [`velarin://${page}?token=1`, undefined],
  ['velarin://pages/users/users', undefined],
  ['https://example.com/', undefined],
])('the link %s', (link, params) => {
  expect(linkedPage(link)?.params).toEqual(params)
})

test('only digits and a leading plus sign reach the dialler', () => {
  // The plus in the second number is dropped because it does not lead.
  expect([' +86 021-5555', '*#06#,1+2'].map(diallable)).toEqual(['+860215555', '0612'])
})
