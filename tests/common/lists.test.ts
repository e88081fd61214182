/*
 * Checks a list that is put in order by dragging and a list with a side bar, each drawn alone
 * without the app.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { render } from 'vitest-browser-vue'
import { h, ref } from 'vue'
import DragSort from '@/components/common/lists/DragSort.vue'
import SideList from '@/components/common/lists/SideList.vue'
import { drag, sees, tab } from '../screen'

test('a dragged order is saved, and taken back when it is refused', async () => {
  const items = ref<string[] | undefined>(['a', 'b', 'c'])
  const saved: string[] = []
  async function save(order: string[]) {
    // A read that was asked for before is answered meanwhile.
    items.value = ['a', 'b', 'c']
    // The length after `push`, less one, is the code: 0 accepts the first order, and 1 refuses the
    // second.
    return { code: saved.push(order.join('')) - 1, msg: '没有权限' }
  }
  render(() =>
    h(DragSort<string>, {
      modelValue: items.value,
      'onUpdate:modelValue': order => (items.value = order),
      idOf: item => item,
      save,
    }),
  )
  await drag(0, 2)
  await drag(1, 0)
  await sees('没有权限')
  expect(saved).toEqual(['bca', 'cba'])
  // The first drag makes bca, the second cba. The refusal brings back bca, not the abc that was
  // read during the save.
  expect(items.value).toEqual(['b', 'c', 'a'])
})

test('a side list reaches even a short last group, and follows the scrolling', async () => {
  const props = { groups: ['一', '二', '三'], nameOf: (name: string) => name, style: 'height: 400px' }
  render(() => h(SideList<string>, props, () => h('p', { style: 'height: 100px' })))
  const marked = screen.getByRole('tab', { selected: true })
  // The last group is too short to be scrolled up to the top, and must be marked all the same.
  await tab('三').click()
  await expect.element(marked).toHaveTextContent('三')
  screen.getByRole('heading', { name: '二' }).element().scrollIntoView()
  await expect.element(marked).toHaveTextContent('二')
})
