/*
 * Checks the addresses that the `path` tag builds: inserted values are encoded, while the text
 * around them stays as written.
 */
import { expect, test } from 'vitest'
import { path } from '@/api/request'

const none = undefined

// Undefined takes its pair and the separator away: with `one` undefined, `?one=…&two=2` becomes
// `?two=2`. Null and an empty text keep the pair, as `two=`.
test.each([
  [
    'every inserted value',
    path`/a/${'50%/2'}?name=${'A&B=#1 冷柜'}`,
    '/a/50%25%2F2?name=A%26B%3D%231%20%E5%86%B7%E6%9F%9C',
  ],
  [
    'numbers, truth values and two values in one segment',
    path`/city/${-0.5},${31.2}?on=${false}&id=${0}`,
    '/city/-0.5,31.2?on=false&id=0',
  ],
  [
    'an empty text and null as an empty value',
    path`/a?one=${''}&two=${null}&three=3`,
    '/a?one=&two=&three=3',
  ],
  ['no pair for undefined', path`/a?one=${1}&two=${none}&three=${3}`, '/a?one=1&three=3'],
  ['a next pair in the place of the first', path`/a?one=${none}&two=${2}&three=${3}`, '/a?two=2&three=3'],
  ['no query when every pair is undefined', path`/a?one=${none}&two=${none}`, '/a'],
  ['no segment for undefined', path`/a/${1}/${none}?two=${2}`, '/a/1?two=2'],
])('an address has %s', (_, { url }, expected) => {
  expect(url).toBe(expected)
})
