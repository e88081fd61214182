/*
 * Opens each kind of dialogue and checks that it bears its title as accessible name and that
 * `unclear` finds nothing on the page.
 */
import { expect, test } from 'vitest'
import { askText, chooseAction, chooseSeveral, confirm, pick } from '@/platform/dialogs'
import { openApp } from '../app'
import { dialog } from '../screen'
import { unclear } from '../whole/unclear'

const title = '卖场空调'
/**
 * The index becomes the value, so `selected: [1]` ticks '制热'.
 */
const options = ['制冷', '制热'].map((text, value) => ({ text, value }))

test.for<[string, () => Promise<unknown>]>([
  ['a question', () => confirm('确定删除？', { title })],
  ['a field', () => askText(title)],
  ['a wheel', () => pick({ title, options })],
  ['actions', () => chooseAction(options, title)],
  ['check boxes', () => chooseSeveral({ title, options, selected: [1] })],
])('%s: the dialogue and its controls have a name', async ([, ask]) => {
  await openApp()
  // Not awaited, because nobody answers the dialogue.
  ask()
  await expect.element(dialog()).toHaveAccessibleName(title)
  expect(await unclear(document.body)).toEqual([])
})
