import { expect, test, vi } from 'vitest'
import { render } from 'vitest-browser-vue'
import { pickBranch, pickDate, pickDateTime, pickTime } from '@/platform/dialogs'
import DialogHost from '@/platform/dialogs/DialogHost.vue'
import { button } from '../screen'

const tree = [
  { text: '照明', value: 1, children: [{ text: '灯管', value: 11 }] },
  { text: '制冷', value: 2, children: [{ text: '冰柜', value: 21, children: [{ text: '漏水', value: 5 }] }] },
  { text: '其他', value: 3 },
]

// Dates reach two years ahead.
vi.setSystemTime('2022-05-07 12:00')

test.each<[() => Promise<unknown>, string[], unknown]>([
  [() => pickTime('8:05'), ['06分'], '08:06'],
  [() => pickTime('00:01:30'), ['01时'], '01:01:30'],
  [() => pickDate('2024-03-31'), ['02月'], '2024-02-29'],
  [() => pickDate('2023-06-20'), ['2024年'], '2024-05-07'],
  [() => pickDate('2023-06'), [], '2023-06'],
  [() => pickDateTime('2024-02-29 09:05:07'), ['2023年'], '2023-02-28 09:05'],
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
