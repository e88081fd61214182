import { test } from 'vitest'
import { misbehave } from '../service'
import { everyKind, everyPage } from './targets'
import { visit } from './visit'

test.for([...everyPage, ...everyKind])('%s opens while every call is refused', async ([, find]) => {
  await visit(find, () => misbehave({ answer: 'refuse' }))
})
