/*
 * Checks how readings of data pass through loading, refusal, retry and paging, with some answers
 * released by hand. The read functions are local to the tests, so a flag such as refusing or a
 * replaced read decides what the next attempt gets. Small components made by show put the result
 * through Loaded or PagedList, and the checks look either at the screen or at the reading itself.
 */
import { expect, test } from 'vitest'
import { defineComponent, h, nextTick, ref, type VNodeChild } from 'vue'
import { type Paged, useCursorPaging, useNumberPaging } from '@/api/paging'
import { type Reading, useReading } from '@/api/reading'
import { beginReading, dataOf, path, post } from '@/api/request'
import Loaded from '@/components/common/Loaded.vue'
import DayTimeline from '@/components/common/lists/DayTimeline.vue'
import PagedList from '@/components/common/lists/PagedList.vue'
import { painted, Settled } from '@/platform/async'
import DialogHost from '@/platform/dialogs/DialogHost.vue'
import { listPageOf, pageAfter, pageOf } from '../../service/paging'
import { draw } from '../app'
import { answer, button, sees, told } from '../screen'

/**
 * Ids fall from count to 1, and the first 25 entries share a day: entries(30) gives ids 30 to 6 on
 * 5 June and 5 to 1 on 4 June.
 */
const entries = (count: number) =>
  Array.from({ length: count }, (_, i) => ({ id: count - i, date: `2025-06-0${i < 25 ? 5 : 4} 10:00:00` }))
type Entry = ReturnType<typeof entries>[number]

const show = (setup: () => () => VNodeChild) => draw(defineComponent(setup))
const refusal = () => dataOf<never>({ code: 1, msg: '没有权限' })

test('a reading says that it failed, tries again, and drops the answer to an older question', async () => {
  const day = ref('refused')
  const answers = new Map<string, (names: string[]) => void>()
  let refusing = true
  // The resolver is kept under the day at the moment of the call, so both questions can be
  // answered later in an order of the test's choosing.
  const read = async () =>
    refusing ? refusal() : new Promise<string[]>(answer => answers.set(day.value, answer))
  show(() => {
    const from = useReading(read, { by: () => day.value })
    return () => h(Loaded<string[]>, { from }, { default: ({ data }: { data: string[] }) => data.join() })
  })
  await sees('没有权限')
  refusing = false
  await button('重试').click()
  await sees('加载中')
  day.value = 'newer'
  // The changed day needs this tick to start its reading; without it there may be no 'newer'
  // resolver yet, and the optional call below would do nothing.
  await nextTick()
  answers.get('newer')?.([])
  // The older question is answered last and must not replace the empty list, or 'old' would stand
  // on the screen.
  answers.get('refused')?.(['old'])
  await sees('暂无数据')
})

test('whoever waits for an older reading gets what the newest brings', async () => {
  const answers: ((name: string) => void)[] = []
  let from: Reading<string> | undefined
  show(() => {
    from = useReading(() => new Promise<string>(answer => answers.push(answer)))
    return () => ''
  })
  // One reading at setup and two refreshes give answers '0', '1' and '2'; the first refresh may
  // resolve only once the newest has arrived, so its follow-up sees '2'.
  const awaited = from?.refresh().then(() => from?.data)
  from?.refresh()
  for (const [i, answer] of answers.entries()) {
    answer(`${i}`)
    await painted()
  }
  expect(await awaited).toBe('2')
})

test('a call that changes something is no reading', () => {
  const read = () => post(path`/app/push`)
  expect(() => beginReading(read)).toThrow('/app/push is called to read: make it a query')
})

test('after a refusal the user may go on from nothing, but not after a failed connection', async () => {
  let read: () => string | null | undefined = () => {
    throw new Settled('no connection')
  }
  draw(DialogHost)
  show(() => {
    const from = useReading(async () => read(), { blank: () => 'blank' })
    const slot = ({ data }: { data: string }) => h('button', { onClick: from.refresh }, data)
    return () => h(Loaded<string>, { from, fresh: true }, { default: slot })
  })
  await sees('重试')
  expect(button('仍要设置').elements()).toEqual([])
  read = refusal
  await button('重试').click()
  await button('仍要设置').click()
  await answer('取消')
  await button('仍要设置').click()
  await told('未能读取已有设置，保存可能会覆盖它，是否继续?')
  // A further refusal doesn't ask again, and what is read at last takes its place.
  await button('blank').click()
  read = () => 'stored'
  await button('blank').click()
  await sees('stored')
})

test('a list fills the screen, keeps its entries when a page fails, and says its end', async () => {
  let refusing = true
  show(() => {
    const from = useCursorPaging(async (last = 0) =>
      last === 10 && refusing ? refusal() : pageAfter(entries(30), last, 7),
    )
    const timeline = ({ items }: { items: Entry[] }) =>
      h(DayTimeline<Entry>, { records: items, timeOf: ({ date }) => date }, () => 'entry')
    return () => h(PagedList<Entry>, { from, style: 'height: 2000px' }, { default: timeline })
  })
  await sees('请求错误，点击重试')
  // Pages of 7 bring ids 30 to 24, 23 to 17 and 16 to 10; the fourth page, asked for after id 10,
  // is refused, which leaves 21.
  expect(document.querySelectorAll('.entry')).toHaveLength(21)
  refusing = false
  await button('请求错误，点击重试').click()
  await sees('没有更多了')
  expect(document.querySelectorAll('.entry')).toHaveLength(30)
  expect([...document.querySelectorAll('h3')].map(day => day.textContent)).toEqual([
    '2025年06月05日',
    '2025年06月04日',
  ])
})

const all = entries(25)
// In the fourth case page 3 holds all 25 entries and page 4 brings no more, so paging must stop
// there: page 5 would be refused.
test.each<[string, () => Paged<Entry>]>([
  ['by number', () => useNumberPaging(async current => pageOf(all, { current }))],
  ['without counts', () => useNumberPaging(async current => ({ list: pageOf(all, { current }).records }))],
  ['growing', () => useNumberPaging(async page => listPageOf(all, { size: page * 10 }), { growing: true })],
  [
    'growing no further than to the end',
    () =>
      useNumberPaging(async page => ({ list: page > 4 ? refusal() : all.slice(0, page * 10) }), {
        growing: true,
      }),
  ],
  ['by a cursor that is ignored', () => useCursorPaging(async () => all)],
])('paging %s brings each entry once, and a refresh keeps the pages', async (_, start) => {
  let list!: Paged<Entry>
  show(() => {
    list = start()
    return () => null
  })
  await expect.poll(() => list.state).toBe('read')
  // Two calls at once must not add a page twice.
  for (let i = 0; i < 4; i++) await Promise.all([list.more(), list.more()])
  expect([list.items, list.ended]).toEqual([all, true])
  await list.refresh()
  await list.more()
  expect(list.items).toEqual(all)
})
