/*
 * Checks that the app stands replies with missing values, ids given as texts and keys in no useful
 * order. The first tests call the helpers of `@/api/loose` directly. The others start the app on
 * data of its own, and most of them spoil chosen replies through `sparse`, `misbehave` or
 * `answerNext` before they look at a result, at `stored` or at the screen. What serves as the
 * expected value is read before the reply is spoilt.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { getDevicePro, postDeviceInfo } from '@/api/devices'
import { inOrder, listOf, measured, sameData, scaled } from '@/api/loose'
import { getUserStoreDetail } from '@/api/store'
import { periodOf } from '@/devices/charts/periods'
import { readHistory } from '@/devices/charts/types'
import { cardOf } from '@/devices/list/card'
import { readRecord } from '@/devices/settings/record'
import { today } from '@/platform/dates'
import { openPage, switchTab } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { enterStore, renew, signIn } from '@/session'
import { changeStore } from '@/session/storeRecord'
import { findDevice, openApp, users } from '../app'
import { button, sees } from '../screen'
import { answerNext, misbehave } from '../service'

/**
 * Without named fields it hands on undefined, not an empty list. No `times` is given either, so
 * the spoilt answer is not limited to one call.
 */
const sparse = (path: string, ...fields: string[]) =>
  misbehave({ path, answer: 'sparse', fields: fields.length ? fields : undefined })
/**
 * What a missing value looks like once it has been put into a text.
 */
const garbage = /null|undefined|NaN|Invalid/

// Rounding goes by the decimal digits: 1.005 gives 1.01, though its binary value lies just below
// and `toFixed(2)` would give 1.00. A text keeps its own zeros, as 12.50 does, and a value that
// rounds to zero loses its minus sign.
test.each<[Parameters<typeof measured>, string]>([
  [[0, '度'], '0度'],
  [['12.50', '度'], '12.50度'],
  [['1.005', '', { decimals: 2 }], '1.01'],
  [[-0.001, '', { decimals: 2 }], '0.00'],
  [[2.1 * 3, '吨', { most: 2 }], '6.3吨'],
  [[345.59999999999997, '度'], '345.6度'],
  [[0.3 - 0.2 - 0.1, '度'], '0度'],
  [[Math.fround(125.63), 'A'], '125.63A'],
  [[100 / 3, '度'], '33.333度'],
  [[0.00035, 'A'], '0.00035A'],
  [[860123456789012], '860123456789012'],
  [[null, '度'], '—'],
  [[' ', '度'], '—'],
  [['abc', '度', { none: '-' }], '-'],
])('%j is shown as %s', (asked, shown) => expect(measured(...asked)).toBe(shown))

test('scaling rounds, and leaves nothing as nothing', () => {
  // 0.29 * 100 is 28.999999999999996 in floating point and must become 29. Halves go away from
  // zero: -12.5 becomes -13, where `Math.round` would give -12.
  expect([1.1, '0.29', -0.125, '', null].map(value => scaled(value, 100))).toEqual([
    110,
    29,
    -13,
    undefined,
    undefined,
  ])
})

test('the order of keys means nothing', () => {
  // The parts of a date count as numbers. Compared as texts, 2025-12-1 would come first and
  // 2025-6-10 before 2025-6-9.
  expect(inOrder({ '2025-6-10': 2, '2025-12-1': 3, '2025-6-9': 1 }).map(([, value]) => value)).toEqual([
    1, 2, 3,
  ])
  expect(sameData([{ a: 1, b: { c: null } }], [{ b: { c: null }, a: 1 }])).toBe(true)
  expect(sameData([{ a: 1 }], [{ a: 1, b: 2 }])).toBe(false)
})

test.each([
  ['power', 'hour', 1],
  ['energy', 'day', -1],
] as const)('the %s chart is in the order of time', async (type, mode, direction) => {
  await openApp(users.manager)
  const { iotId } = await findDevice('switch')
  const period = periodOf(mode, dayjs().subtract(1, 'month').format('YYYY-MM-DD'), today())
  const labels = period ? (await readHistory({ type, iotId }, period)).labels : []
  // An empty list would pass the check of the order below, so a missing period or an empty history
  // has to fail here.
  expect(labels.length).toBeGreaterThan(20)
  // Sorts a copy, because `sort` works in place and the labels would otherwise be compared with
  // themselves.
  expect(labels).toEqual([...labels].sort((a, b) => direction * a.localeCompare(b)))
})

test('a renewal that gives ids as texts keeps the store and the role', async () => {
  await openApp(users.manager)
  await enterStore({ companyId: 2, companyName: '百汇超市', storeId: 202, storeName: '百汇柳林路店' })
  expect(await renew()).toBe('entered')
  // The match is strict about types: a text '202' in `stored` would fail.
  expect(stored).toMatchObject({ storeId: 202, roleId: 1 })
})

test('a sign-in goes on without a menu, and says so when it has no token', async () => {
  await openApp()
  const { mobile, password } = users.manager
  await sparse('/web/Menu', 'data')
  expect(await signIn(mobile, password)).toBe('entered')
  await sparse('/wechat/login', 'token')
  expect(await signIn(mobile, password)).toBeUndefined()
  await sees('登录失败')
})

test('the home page stands replies without values', async () => {
  await openApp(users.manager)
  await sparse('/app/electricity')
  await sparse('/web/ElePower')
  await switchTab('pages/home/home')
  // Waiting for the dash comes first: the check below looks only once and would pass on a page
  // that is not drawn yet.
  await sees('总用电:—度')
  expect(document.body.textContent).not.toMatch(garbage)
})

test('an empty text in place of a list is an empty list', async () => {
  await openApp(users.manager)
  const meter = await findDevice('energy')
  answerNext('/app/device/getDevicePro', { code: 0, data: '' })
  expect((await postDeviceInfo({ list: [meter.iotId] }, 0, stored.storeId)).data).toBeNull()
  // The cast lets a text stand where the types ask for a list.
  const none = '' as never
  expect(listOf(none)).toEqual([])
  expect(cardOf({ ...meter, propertyVos: none }).lines).toEqual(['在线'])
})

test('a store that names no company belongs to the one that was chosen', async () => {
  await openApp(users.manager)
  await sparse('/app/storeuser/app-store', 'companyId')
  // Not awaited here: the promise gives the store that is picked, and the tap that picks it comes
  // next.
  const picked = openPage('pages/homePagesGroup/StoreListPage/StoreListPageNewSec', {})
  await button('陆家嘴环路店').click()
  expect(await picked).toMatchObject({ companyId: 1, companyName: '鲜橙便利' })
})

test('nothing is saved over a store that came empty', async () => {
  await openApp(users.manager)
  const before = await getUserStoreDetail(stored.storeId)
  // Only one reading comes back empty, so the last one in this test can show what the service
  // really holds.
  await misbehave({ path: '/app/storeuser/get-store-detail', answer: 'sparse', fields: ['data'], times: 1 })
  expect(await changeStore({ phone: '' })).toBe(false)
  await sees('门店信息读取失败')
  expect(await getUserStoreDetail(stored.storeId)).toEqual(before)
})

test('a device keeps its class and channel names, and its card has no gaps in words', async () => {
  await openApp(users.manager)
  const device = await findDevice('switch')
  // Kept from the full record, as the reply that is read next lacks both fields.
  const { classificationId, devicePropertyEntities } = device
  await sparse('/app/device/getDeviceById', 'classificationId', 'devicePropertyEntities', 'desc')
  expect(await readRecord(device)).toMatchObject({ classificationId, devicePropertyEntities })
  const { data } = await getDevicePro(device.iotId)
  expect(data && cardOf(data).lines.join()).not.toMatch(garbage)
})
