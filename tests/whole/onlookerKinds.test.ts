import { expect, test } from 'vitest'
import { tryToWrite } from './onlooker'
import { everyKind } from './targets'

test.for(everyKind)('who may only look sends no write from the page of %s', async ([, find]) => {
  expect(await tryToWrite(find)).toEqual([])
})
