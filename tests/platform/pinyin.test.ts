/*
 * Checks that names are found by their characters or by an unbroken run of their pinyin, and
 * listed under its first letter.
 */
import { expect, test } from 'vitest'
import { indexLetter, nameSearch } from '@/platform/pinyin'

test.each([
  ['mendian', '新门店'],
  ['ndi', '新门店'],
  ['门', '新门店'],
  ['ABC', 'abc冷柜'],
  ['zhineng', '智能柜'],
  ['Xiamen', '厦门店'],
  ['zhalan', '栅栏灯'],
  ['nvlue', '女 略'],
  ['md', undefined],
  ['men dian', undefined],
])('searching %s finds %s', (text, found) => {
  // `ndi` runs across the syllables of men-dian, while initials alone, as in `md`, find nothing.
  const find = nameSearch(['新门店', 'abc冷柜', '智能柜', '厦门店', '栅栏灯', '女 略'], name => name)
  expect(find(text)[0]).toBe(found)
})

test('names are listed under the letter of their pinyin', () => {
  // The digit before 上海 is skipped.
  expect(['北京', '3上海', '长沙', '重庆', 'abc', ''].map(indexLetter)).toEqual(['B', 'S', 'C', 'Z', '', ''])
})
