import { expect, test } from 'vitest'
import { everyKind, everyPage } from './targets'
import { visit } from './visit'

test.for([...everyPage, ...everyKind])('%s opens', async ([, find]) => {
  const { calls } = await visit(find)
  expect(calls.filter(({ code }) => code)).toEqual([])
})
