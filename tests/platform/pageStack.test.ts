/*
 * Drives the page stack and the dialogues in a real browser, through the rendered app and its
 * history. Before each test a small table of pages takes the place of the real ones, the app is
 * rendered and launched at the tab `list`, and the log of events is emptied. The tests then open,
 * cover and leave pages by button, browser history or swipe, and judge by the DOM, by `depth` and
 * by what `List` wrote to the log. The history is tied to the stack once for the whole file, so it
 * runs on from one test to the next.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { cleanup, render } from 'vitest-browser-vue'
import { defineAsyncComponent, defineComponent, h, ref, watch } from 'vue'
import App from '@/App.vue'
import '@/style.css'
import { sleep } from '@/platform/async'
import { askText, chooseSeveral, confirm, dismissDialogs, openDialog, pick } from '@/platform/dialogs'
import { followHistory } from '@/platform/history'
import * as stack from '@/platform/pageStack'
import {
  back,
  depth,
  everyWhileShown,
  onPageHide,
  onPageShow,
  type Page,
  type Path,
  page,
  usePages,
} from '@/platform/pageStack'
import { button, sees } from '../screen'

/**
 * Only `List` writes here. It is emptied in place, because the hooks of `List` push to this very
 * array.
 */
const events: string[] = []
const open = stack.openPage as (path: string, params?: object) => Promise<unknown>
const tab = (path: string) => stack.switchTab(path as Path)

const List = defineComponent(() => {
  const chosen = ref('')
  onPageShow(() => events.push('list shown'))
  onPageHide(() => events.push('list hidden'))
  everyWhileShown(async () => events.push('read'), 50)
  const choose = async () => {
    // The promise settles when the detail page answers or is left. The name holds `%`, `&` and
    // `#`, which would be mangled if it went through an address unescaped.
    chosen.value = `得到 ${await open('detail', { name: '100% & #1' })}`
  }
  // The first gap puts the button 500 px down, and the last block makes the page taller than the
  // screen, so that it can be scrolled to 300 at all.
  return () => [
    h('input', { placeholder: '搜索' }),
    h('div', { style: 'height: 500px' }),
    h('button', { onClick: choose }, '选择'),
    h('p', chosen.value),
    h('div', { style: 'height: 3000px' }),
  ]
})
const Detail = defineComponent({
  props: ['name'],
  emits: ['answer'],
  // Emitting `answer` is how a page hands its result to its opener: the promise from `open`
  // resolves with it, here with the `name` that was passed in.
  setup:
    (props, { emit }) =>
    () =>
      h('button', { onClick: () => emit('answer', props.name) }, '就这个'),
})

followHistory(stack.levels, stack.goBack)

beforeEach(async () => {
  // The loader of `endless` never settles, as if the code of that page did not arrive.
  const pages: Record<string, Page> = {
    list: page(async () => ({ default: List }), { tab: true, title: '列表' }),
    other: page(async () => ({ default: Detail }), { tab: true }),
    detail: page(async () => ({ default: Detail }), { title: '详情' }),
    endless: page(() => new Promise(() => {})),
  }
  usePages(path => pages[path])
  render(App)
  await stack.relaunch('list' as Path)
  // The launch shows the list and so writes to the log itself; a test should see only what it
  // causes.
  events.length = 0
})

function swipe(from: number, to: number) {
  const target = document.querySelector('.pages') as HTMLElement
  for (const [type, clientX] of [
    ['touchstart', from],
    ['touchmove', to],
    ['touchend', to],
  ] as const) {
    const touches = [new Touch({ identifier: 1, target, clientX, clientY: 300 })]
    // Without `cancelable` a call of `preventDefault` would have no effect, and `defaultPrevented`
    // below would stay false for the move, too.
    const event = new TouchEvent(type, { touches, changedTouches: touches, cancelable: true })
    target.dispatchEvent(event)
    // A move that is left to the browser makes it go back, too.
    expect(event.defaultPrevented).toBe(type === 'touchmove')
  }
}

test('a page answers its opener, which kept its text and scroll position', async () => {
  await screen.getByPlaceholder('搜索').fill('冰柜')
  const main = document.querySelector('main') as HTMLElement
  main.scrollTop = 300
  await button('选择').click()
  await button('就这个').click()
  await sees('得到 100% & #1')
  // A list that was built anew on return would have an empty field and stand at 0.
  await expect.element(screen.getByPlaceholder('搜索')).toHaveValue('冰柜')
  expect(main.scrollTop).toBe(300)
})

// The swipe starts 4 px from the left edge and ends at 250. Each way has to close exactly one
// level.
test.each([
  ['the arrow', () => button('返回').click()],
  ['the browser', () => history.back()],
  ['a swipe from the edge', () => swipe(4, 250)],
])('%s goes back without an answer', async (_, goBack) => {
  await button('选择').click()
  await expect.element(button('就这个')).toBeVisible()
  await goBack()
  // The text shows that the opener's promise was resolved, with nothing, and not left hanging.
  await sees('得到 undefined')
  expect(depth.value).toBe(0)
})

test('a covered page does nothing', async () => {
  await button('选择').click()
  await expect.element(button('就这个')).toBeVisible()
  expect(events.at(-1)).toBe('list hidden')
  events.length = 0
  // Long enough for three rounds of the 50 ms reading, if it still ran.
  await sleep(150)
  expect(events).toEqual([])
  back()
  // Showing and reading may be logged in either order, and further reads may follow.
  await expect.poll(() => events).toEqual(expect.arrayContaining(['list shown', 'read']))
})

test('a tab closes what lies above it and is found as it was left', async () => {
  await screen.getByPlaceholder('搜索').fill('冰柜')
  // Not awaited, since the promise waits for an answer that this test never gives.
  open('detail')
  await tab('other')
  expect(depth.value).toBe(0)
  await tab('list')
  await expect.element(screen.getByPlaceholder('搜索')).toHaveValue('冰柜')
})

test('a page that never comes keeps no other from opening on the next tab', async () => {
  open('endless')
  await tab('other')
  open('detail')
  // If openings waited for one another, the endless one would hold this at 0.
  await expect.poll(() => depth.value).toBe(1)
})

test('a question is answered by its buttons', async () => {
  const yes = confirm('是否关闭开关?')
  await button('确定').click()
  expect(await yes).toBe(true)
})

test.each([0, 1])('going back closes a question and not what lies below it, %i pages deep', async pages => {
  if (pages) open('detail')
  // The page has to be in place first, so that the question surely lies above it.
  await expect.poll(() => depth.value).toBe(pages)
  const no = confirm('是否打开开关?')
  await sees('是否打开开关?')
  history.back()
  expect(await no).toBe(false)
  expect(depth.value).toBe(pages)
})

test('a second tap does not reach the page while a dialogue is on its way', async () => {
  // Asks what a finger at this point would hit: anything laid over the page is not inside `main`.
  const onPage = () => !!document.elementFromPoint(100, 100)?.closest('main')
  await expect.poll(onPage).toBe(true)
  // The component never loads, so the dialogue stays on its way for as long as the test looks.
  openDialog(
    defineAsyncComponent<typeof App>(() => new Promise(() => {})),
    {},
  )
  await expect.poll(onPage).toBe(false)
  dismissDialogs()
  await expect.poll(onPage).toBe(true)
})

test('a second tap neither answers nor closes the dialogue that the first one opens, nor opens another', async () => {
  cleanup()
  // The test library replaces transitions by stubs unless told otherwise; here the real ones have
  // to run, as the taps fall into their time.
  render(App, { global: { stubs: { transition: false } } })
  // Finds fault with every answer, so the first tap on "确认" opens a message above the dialogue. A
  // second tap that got through would call it again.
  const check = vi.fn(() => '请至少选择一项')
  chooseSeveral({ title: '', options: [], selected: [], check })
  const tapped = new Promise<void>(resolve => {
    const tapAll = () => {
      const answer = document.querySelector('.van-dialog__confirm')
      if (!answer) return
      // Stops watching before the taps, as these may change the DOM and would start the whole
      // round again.
      watching.disconnect()
      // Taps where the message's button, the dialogue's button and the corner of the page are. The
      // click goes to whatever lies on top at that point, as with a finger, and not to the target
      // itself.
      for (const target of [answer, button('确认').element(), document.body]) {
        const { x, y } = target.getBoundingClientRect()
        ;(document.elementFromPoint(x + 9, y + 9) as HTMLElement).click()
      }
      resolve()
    }
    const watching = new MutationObserver(tapAll)
    // An observer is called right after the change to the DOM, before the browser paints, which is
    // the earliest moment for a second tap.
    watching.observe(document.body, { childList: true, subtree: true })
  })
  await button('确认').click()
  await tapped
  // The message must still be there to be confirmed, which shows that the early taps did not close
  // it.
  await button('确定').click()
  expect(check).toHaveBeenCalledOnce()
})

test('in a web view without `inert` the top page takes touches, and the one below none', async () => {
  // The descriptor is kept to put the property back as it was, since later tests share the
  // prototype.
  const inert = Object.getOwnPropertyDescriptor(HTMLElement.prototype, 'inert') ?? {}
  Reflect.deleteProperty(HTMLElement.prototype, 'inert')
  onTestFinished(() => void Object.defineProperty(HTMLElement.prototype, 'inert', inert))
  open('detail')
  await expect
    .poll(() => [...document.querySelectorAll('main')].map(main => getComputedStyle(main).pointerEvents))
    .toEqual(['none', 'auto'])
})

test.for([
  ['a page', () => open('detail')],
  ['a dialogue', () => confirm('确定吗')],
] as const)('a field loses the focus as %s covers it', async ([, cover]) => {
  const field = screen.getByPlaceholder('搜索').element()
  field.focus()
  // Before the next frame, in which this browser would see to a page by itself.
  const covered = new Promise(done => watch(stack.levels, done, { flush: 'post', once: true }))
  // The watcher above has to stand before this call; with `post` it fires once the DOM has
  // followed the change.
  cover()
  await covered
  expect(document.activeElement).not.toBe(field)
})

test('each question for a text takes the keys, also right after another', async () => {
  for (const label of ['名称', '编号']) {
    askText('修改', { label })
    await expect.element(screen.getByLabelText(label)).toHaveFocus()
    // The next round asks at once, without waiting for the first question to be gone.
    dismissDialogs()
  }
})

test('a wheel starts on the value in use and changes nothing before "确定"', async () => {
  const options = [10, 20, 30]
  const kept = pick({ options, selected: 20, unit: '°C' })
  await button('确定').click()
  expect(await kept).toBe(20)
  // 25 is not among the options, yet cancelling gives neither it nor a neighbour, but nothing.
  const left = pick({ options, selected: 25 })
  await button('取消').click()
  expect(await left).toBeUndefined()
})

test.each(['other', 'list'])('late work opens nothing after a turn to the tab "%s"', async path => {
  // `unlessLeft` rejects if the tab is turned while the 50 ms run, so `open` is not reached.
  // Turning to `list`, which is already shown, counts as leaving as well.
  const late = stack.unlessLeft(sleep(50)).then(() => open('detail'))
  // The same tab may show another store now.
  await tab(path)
  await expect(late).rejects.toThrow('left')
})
