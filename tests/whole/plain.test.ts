/*
 * Opens every page and each device kind, expecting no code but 0 and nothing unclear to assistive
 * tools.
 */
import { expect, test } from 'vitest'
import { everyKind, everyPage } from './targets'
import { unclear } from './unclear'
import { visit } from './visit'

test.for([...everyPage, ...everyKind])('%s opens, for eyes and ears', async ([, find]) => {
  const { calls } = await visit(find)
  expect(calls.filter(({ code }) => code)).toEqual([])
  expect(await unclear()).toEqual([])
})
