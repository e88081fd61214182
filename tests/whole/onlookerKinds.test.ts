/*
 * Expects tryToWrite to come back empty for the page of every device kind.
 */
import { expect, test } from 'vitest'
import { tryToWrite } from './onlooker'
import { everyKind } from './targets'

test.for(everyKind)(
  'who may only look sends no write from the page of %s',
  { timeout: 60_000 },
  async ([, find]) => {
    expect(await tryToWrite(find)).toEqual([])
  },
)
