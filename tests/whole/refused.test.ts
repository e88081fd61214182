import { expect, test } from 'vitest'
import { misbehave } from '../service'
import { emptyStates } from './controls'
import { everyKind, everyPage } from './targets'
import { visit } from './visit'

// Neither is for the service to tell: recordings lie on the phone, and the code is a setting of the app.
const honest = ['暂无录音', '未设置公众号二维码']

test.for([...everyPage, ...everyKind])(
  '%s opens while every call is refused, and takes none for an empty answer',
  async ([, find]) => {
    await visit(find, () => misbehave({ answer: 'refuse' }))
    expect(emptyStates().filter(text => !honest.includes(text))).toEqual([])
  },
)
