/*
 * Checks in a real browser that picker wheels answer what they show. The first table taps entries
 * and confirms; the second stops a wheel in the middle of its glide and wants the entry that
 * stands in its frame. Both render only the dialogue host, start the question, work the wheels and
 * then await the answer. The clock is set when the file loads, which fixes the dates on offer.
 */
import { expect, test, vi } from 'vitest'
import { cdp } from 'vitest/browser'
import { render } from 'vitest-browser-vue'
import TempAndHumDataPop from '@/components/devices/alarms/TempAndHumDataPop.vue'
import TimesDialog from '@/pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionModelInfo/TimesDialog.vue'
import { openDialog, pick, pickBranch, pickDate, pickDateTime, pickTime } from '@/platform/dialogs'
import DialogHost from '@/platform/dialogs/DialogHost.vue'
import { button } from '../screen'

/**
 * The branches are two, three and one level deep, so changing the first wheel also changes how
 * many wheels there are.
 */
const tree = [
  { text: '照明', value: 1, children: [{ text: '灯管', value: 11 }] },
  { text: '制冷', value: 2, children: [{ text: '冰柜', value: 21, children: [{ text: '漏水', value: 5 }] }] },
  { text: '其他', value: 3 },
]

// Dates reach two years ahead.
vi.setSystemTime('2022-05-07 12:00')

// A tap can make the other wheels impossible. From 2024-03-31, February leads to the 29th. From
// 2023-06-20, the year 2024 leads to 2024-05-07, the last day on offer, two years after the set
// date. A selected 65 that is not offered becomes 60.
test.each<[() => Promise<unknown>, string[], unknown]>([
  [() => pickTime('8:05'), ['06分'], '08:06'],
  [() => pickTime('00:01:30'), ['01时'], '01:01:30'],
  [() => pickDate('2024-03-31'), ['02月'], '2024-02-29'],
  [() => pickDate('2023-06-20'), ['2024年'], '2024-05-07'],
  [() => pickDate('2023-06'), [], '2023-06'],
  [() => pickDateTime('2024-02-29 09:05:07'), ['2023年'], '2023-02-28 09:05'],
  [() => pick({ options: [0, 30, 60], selected: 65 }), [], 60],
  [() => pickBranch(tree, [1, 11]), ['制冷'], [2, 21, 5]],
  [() => pickBranch(tree, [2, 21, 5]), ['其他'], [3]],
])('wheels answer only what exists (%#)', async (ask, taps, expected) => {
  render(DialogHost)
  const answer = ask()
  for (const text of taps) await button(text).click()
  await button('确定').click()
  expect(await answer).toEqual(expected)
  await expect.element(button('确定')).not.toBeInTheDocument()
})

const middleOf = (element: Element) => {
  const { x, y, width, height } = element.getBoundingClientRect()
  return { x: x + width / 2, y: y + height / 2 }
}

/** Flicks the first wheel, on or back, and holds its glide halfway; answers what stands in the frame. */
async function flick(way: 1 | -1 = 1) {
  // The list moves while its parent stands still, so the middle of the parent is where the chosen
  // entry has to be.
  const wheel = document.querySelector('.van-picker-column ul') as HTMLElement
  const { x, y } = middleOf(wheel.parentElement as Element)
  // The test runs in a frame, which may be drawn smaller.
  const frame = (window.frameElement as Element).getBoundingClientRect()
  const scale = frame.width / innerWidth
  // Touches are sent in coordinates of the whole browser page, but measured inside the frame. In a
  // frame at 100 that is drawn at half size, an x of 60 becomes 130.
  const finger = (up: number) => [{ x: frame.x + x * scale, y: frame.y + (y - way * up) * scale }]
  // The listener is set before the touches, since the glide begins with the last of them. Pausing
  // it at 40 ms keeps the wheel between start and goal.
  const held = new Promise<void>(resolve =>
    wheel.addEventListener('transitionrun', () => {
      const [glide] = wheel.getAnimations()
      glide.pause()
      glide.currentTime = 40
      resolve()
    }),
  )
  // No finger is left at the end, hence the empty list.
  const touches = { touchStart: [finger(0)], touchMove: [40, 70, 100].map(finger), touchEnd: [[]] }
  for (const [type, moves] of Object.entries(touches))
    for (const touchPoints of moves)
      await cdp().send('Input.dispatchTouchEvent', { type: type as 'touchEnd', touchPoints })
  await held
  // An entry is 44 px high by default, so the one within 22 px of the middle fills the frame.
  const framed = [...wheel.children].find(entry => Math.abs(middleOf(entry).y - y) <= 22)
  // Drops a unit or leading zero. If no entry was found this is NaN, which fails the comparison in
  // the test.
  return Number.parseInt(`${framed?.textContent}`, 10)
}

test.each<[string, () => Promise<unknown>, back?: boolean]>([
  ['a limit', () => openDialog(TempAndHumDataPop, { range: [-60, 60], unit: '℃', value: 3 })],
  ['a time in a form', () => openDialog(TimesDialog, { title: '时间', times: ['03:00'] })],
  ['a time that is asked for', () => pickTime('03:00')],
  ['a time that is flicked away and back', () => pickTime('00:00'), true],
])('a wheel that glides gives what stands in its frame: %s', async (_, ask, back) => {
  render(DialogHost)
  const answer = ask()
  await button('确定').hover()
  const once = await flick()
  const framed = back ? await flick(-1) : once
  // The wheels start at 3, or at 0 in the row that flicks back, so a greater number proves that
  // the wheel was caught on its way.
  expect(framed).toBeGreaterThan(back ? 0 : 3)
  await button('确定').click()
  // A time is compared by its hour: "07:00" gives 7.
  expect(Number.parseInt(`${await answer}`, 10)).toBe(framed)
  await expect.element(button('确定')).not.toBeInTheDocument()
})
