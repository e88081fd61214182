/*
 * Reads the alarm and message lists from the home tab and checks what marking, clearing and
 * filtering do to them. `watchCalls` keeps the calls made, and a count taken before an action
 * serves as the index of the first call after it. Refusing the page reads shows which changes the
 * lists must make by themselves.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { switchTab } from '@/platform/pageStack'
import { openApp, users } from './app'
import { button, press, sees, text, turnTo } from './screen'
import { misbehave, quiet, watchCalls } from './service'

const query = (url = '') => Object.fromEntries(new URLSearchParams(url.split('?')[1]))

async function openFromHome(name: string | RegExp) {
  await openApp(users.manager)
  await switchTab('pages/home/home')
  await button(name).click()
}

/**
 * Each try scrolls down by more than a screen and looks for the closing line, so pages load one
 * after another until none is left.
 */
const scrollToEnd = () =>
  expect
    .poll(() => {
      document.querySelector('.paged .scroller')?.scrollBy(0, 10_000)
      return text('没有更多了').query()
    })
    .toBeTruthy()

test('alarms are read page by page, and settled one by one or all at once', async () => {
  const calls = watchCalls()
  await openFromHome(/冷冻库温度过高/)
  const alarms = screen.getByRole('article')
  // Only the first press is refused, which is why '忽略' is pressed twice: the button must still
  // work after a refusal.
  await misbehave({ path: '/app/logpush/updateLog', answer: 'refuse', times: 1 })
  const ignore = alarms.first().getByRole('button', { name: '忽略' })
  await ignore.click()
  await ignore.click()
  await expect.element(alarms.first().getByText('已忽略')).toBeVisible()
  await scrollToEnd()
  expect(alarms.all()).toHaveLength(47)

  const read = calls('getMsgPage').length
  // With the lists unreadable, '已解决' can only come from the app marking the alarms it already
  // holds.
  await misbehave({ path: '/app/logpush/getMsgPage', answer: 'refuse' })
  await button('管理全部').click()
  await turnTo('全部已解决')
  await expect.element(button('忽略').first()).not.toBeInTheDocument()
  await expect.element(alarms.nth(1).getByText('已解决')).toBeVisible()
  expect(query(calls('getMsgPage')[read].url).id).toBe('')
})

test('alarms are cleared only after a question, whose refusal leads back to the wheel', async () => {
  await openFromHome(/冷冻库温度过高/)
  await button('管理全部').click()
  await turnTo('全部清空（不可恢复）')
  await sees('清空后不可恢复，确定全部清空？')
  await press('取消')
  // Cancelling the question leads back to the wheel with the choice still on it, so one press asks
  // again.
  await button('确定').click()
  // The list has to turn empty without the help of a new reading.
  await misbehave({ path: '/app/logpush/getMsgPage', answer: 'refuse' })
  await button('确认').click()
  await quiet()
  await sees('暂无预警记录')
})

test('messages are marked read, and another kind starts at the first page', async () => {
  const calls = watchCalls()
  await openFromHome('消息列表，有未读消息')
  // Returns the poll itself, so each use adds its own count: 4 at first, 3 after one is opened, 0
  // after all are marked.
  const unread = () => expect.poll(() => screen.getByRole('img', { name: '未读' }).all().length)
  await unread().toBe(4)
  await text('详情').first().click()
  await button('确定').click()
  await unread().toBe(3)
  await scrollToEnd()
  await button('全部已读').click()
  await unread().toBe(0)

  const read = calls('PushLogList').length
  await button('全部消息').click()
  await turnTo('设备告警')
  // `?.` covers the tries made before the call is out.
  await expect.poll(() => query(calls('PushLogList')[read]?.url)).toMatchObject({ id: '0', type: '1' })
  await button('返回').click()
  await expect.element(button('消息列表')).toBeVisible()
})
