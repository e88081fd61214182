import { expect, test } from 'vitest'
import { tryToWrite } from './onlooker'
import { everyPage } from './targets'

// Among them are forms to which this account is shown no way: what they send is for the service to refuse.
test.for(everyPage)(
  'who may only look gets no write through on %s',
  { timeout: 60_000 },
  async ([, find]) => {
    expect((await tryToWrite(find)).filter(({ code }) => code === 0)).toEqual([])
  },
)
