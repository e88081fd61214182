// Pieces that no page offers yet.
import { expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { type Component, h } from 'vue'
import DroupDownNew from '@/components/common/fields/DroupDownNew.vue'
import { askRevoke } from '@/components/repair/reasons'
import ReportProgressPopV from '@/pages/reportRepairNewGroup/repairList/ReportProgressPopV.vue'
import { openDialog } from '@/platform/dialogs'
import { openPage } from '@/platform/pageStack'
import { draw, openApp, users } from '../app'
import { button, sees } from '../screen'
import { order } from './orders'

test('the progress tells who has acted, and offers to call the first two who may act next', async () => {
  await openApp(users.manager)
  openDialog(ReportProgressPopV, { item: await order(6) })
  // Finds a step through the heading inside its list item, so a title that merely occurs in
  // another step's text does not match.
  const step = (title: string) =>
    screen.getByRole('listitem').filter({ has: screen.getByRole('heading', { name: title }) })
  await expect.element(step('审批')).toHaveTextContent(/（2h）.*操作人：\s*郑华/)
  await expect.poll(() => step('分配').getByRole('button').elements()).toHaveLength(2)
  await button('郑华').click()
  await sees('13800000012')
})

test('revoking for now asks why', async () => {
  await openApp()
  // The promise is kept without awaiting it: it settles once the dialog is answered, which the
  // taps below do.
  const answer = askRevoke()
  await button('仅撤单，稍后派发').click()
  await screen.getByPlaceholder('其他原因').fill('下雨')
  await button('确定撤单').click()
  expect(await answer).toEqual({ forAnother: false, reason: '下雨' })
})

test('the page of recipients shows samples', async () => {
  await openApp()
  openPage('pages/reportRepairNewGroup/repairSmsNotice/repairSmsNoticeUser')
  await expect.poll(() => screen.getByText('示例用户').elements()).toHaveLength(4)
})

test('a drop-down list tells what was chosen, in order, and what was unticked', async () => {
  const [a, b, c] = ['甲', '乙', '丙'].map(name => ({ name }))
  const onResultBack = vi.fn()
  // 甲 starts out ticked as a copy, so the list cannot find it in dataList by object identity;
  // identifier names the field to compare.
  const list = {
    mode: 'multiple',
    showKey: 'name',
    identifier: 'name',
    dataList: [a, b, c],
    checkedDataList: [{ ...a }],
  }
  const anchor = ({ open }: { open: () => void }) => h('button', { onClick: open }, '选择')
  draw(() => h(DroupDownNew as Component, { ...list, onResultBack }, { default: anchor }))
  // Tapping 甲 unticks the one choice there was, so confirming asks for at least one.
  for (const name of ['选择', '甲', '确定']) await button(name).click()
  await sees('请选择至少一项')
  for (const name of ['丙', '乙', '确定']) await button(name).click()
  // One call in all, so the confirmation without a choice reported nothing. The first list keeps
  // the order of the taps, 丙 before 乙, although dataList has them the other way round; the second
  // holds what was ticked at the start and no longer is.
  expect(onResultBack.mock.calls).toEqual([[[c, b], [a]]])
})
