/*
 * Covers the energy pages as a manager sees them from home: use by type, the total meter, the
 * daily target and the recharge of prepaid electricity. Each browser test starts at home and acts
 * on the pages, then checks the requests sent or reads the figures from the service itself.
 * Refusals are set just before the step they concern, to show that input survives them and that
 * nothing is booked twice.
 */
import dayjs from 'dayjs'
import { expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import {
  getEleByModePersent,
  getElectricityCharts,
  getStoreEleForecast,
  postVirtualDevice,
} from '@/api/energy'
import { listOf } from '@/api/loose'
import { faultOfAmount } from '@/energy/amounts'
import { today } from '@/platform/dates'
import { openPage, switchTab } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { openApp, users } from '../app'
import { button, onTop, press, sees, setAnyway, swipeAway, text, top } from '../screen'
import { misbehave, quiet, REFUSAL, watchCalls } from '../service'

async function openHome() {
  await openApp(users.manager)
  await switchTab('pages/home/home')
}

// Blanks around a number, a bare fraction and zero are fine. Forms that `Number` would accept,
// such as 1e3 and 0x10, are not, and neither are 400 nines, which would overflow to Infinity.
test.each([
  ['12', ''],
  [' .5 ', ''],
  ['0', ''],
  ['', '请输入度数'],
  ['-3', '度数不能小于0'],
  ...['abc', '1e3', '0x10', '1,5', '.', '9'.repeat(400)].map(typed => [typed, '度数必须是数字']),
])('an amount typed as %j', (typed, fault) => expect(faultOfAmount('度数', typed)).toBe(fault))

test("a type's energy is asked for by day, hour and month, and a device leads to its history", async () => {
  // Only `Date` is replaced, so real timers keep polling alive. The fixed morning makes the
  // expected month, day and hour 9 predictable.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2025-06-05T09:20'), shouldAdvanceTime: true })

  await openHome()
  const [, item] = listOf((await getEleByModePersent(stored.storeId, today())).data)
  const calls = watchCalls()
  // Pairs the latest time asked of each call: the chart wants the whole period, the devices one
  // step finer within it. By day that is 2025-06 and 2025-06-05, by hour the day and its hour 9.
  const asked = () =>
    expect.poll(() =>
      ['countEleByType', 'getDevicesPersent'].map(call =>
        new URLSearchParams(calls(call).at(-1)?.url).get('time'),
      ),
    )
  openPage('pages/homePagesGroup/yongDianQuXiang/yongDianQuXiang', { item })
  await sees('能耗分布（2025年06月）')
  await asked().toEqual(['2025-06', '2025-06-05'])
  await top().getByText('按时显示').click()
  await asked().toEqual(['2025-06-05', '2025-06-05 9'])
  await top().getByText('按月显示').click()
  await button('2024').click()
  // Choosing 2024 keeps the current month, so the devices are asked for 2024-06.
  await asked().toEqual(['2024', '2024-06'])
  await top().getByText('100.00%').first().click()
  await onTop().toBe('powerDetailV')
})

const counted = async () => listOf((await postVirtualDevice(stored.storeId)).data)

test('the devices of the total meter are removed and added, and the total follows', async () => {
  await openHome()
  // Yesterday is complete, so its noon figure can change only through the choice of devices and
  // may be compared exactly at the end.
  const time = dayjs().subtract(1, 'day').format('YYYY-MM-DD')
  const atNoon = async () =>
    (await getElectricityCharts({ storeId: stored.storeId, time, timeType: 'hour' })).data?.[12]
  const [total, [first, ...others]] = [await atNoon(), await counted()]
  const name = `${first.nickName}`
  await button('设置').click()
  await swipeAway(name)
  await expect.element(top().getByText(name, { exact: true })).not.toBeInTheDocument()
  expect(Number(await atNoon())).toBeLessThan(Number(total))

  await button('添加').click()
  await screen.getByPlaceholder('输入设备名称').fill(name)
  await top().getByRole('button', { name, pressed: false }).first().click()
  // The first save is refused and the second goes through without choosing again, so the selection
  // must have been kept.
  await misbehave({ path: '/app/electricity/saveVirtualDevice', answer: 'refuse', times: 1 })
  await button('保存').click()
  await sees(REFUSAL)
  await button('保存').click()
  await onTop().toBe('homeEquipmentStatisticsSet')
  // A device that was removed and added again moves to the end of the list.
  expect((await counted()).map(({ iotId }) => iotId)).toEqual([...others, first].map(({ iotId }) => iotId))
  expect(await atNoon()).toBe(total)
})

test('a total meter that is refused for good is set after a question, and an empty choice saves nothing', async () => {
  await openHome()
  const calls = watchCalls()
  // Without a limit on the times, every read is refused, so a retry cannot help and only the
  // explicit decision to set it anyway offers the 添加 button.
  await misbehave({ path: '/app/electricity/findVirtualDevice', answer: 'refuse' })
  await button('设置').click()
  await expect.element(button('重试')).toBeVisible()
  await expect.element(button('添加')).not.toBeInTheDocument()
  await setAnyway()
  await press('添加')
  await press('保存')
  for (const name of ['总电表', '空调专用电表']) {
    await press('添加')
    await top().getByRole('button', { name, pressed: false }).click()
    await press('保存')
    await onTop().toBe('homeEquipmentStatisticsSet')
  }
  await swipeAway('总电表')
  await expect.element(top().getByText('总电表')).not.toBeInTheDocument()
  await sees('空调专用电表')
  // The sizes follow the three real changes: one device added, then a second, then one removed.
  // Saving the empty choice adds no entry.
  expect(calls('saveVirtualDevice').map(({ body }) => body.devices.length)).toEqual([1, 2, 1])
})

test('the daily target takes only a number above 0, and keeps its decimals', async () => {
  await openHome()
  await button('目标用电量').click()
  const field = screen.getByLabelText('设置目标用电量')
  // An integer-like key comes first in `Object.entries`, so 0 is tried before 十二. Keys are texts,
  // which suits both the typing and the comparison with the field.
  for (const [typed, fault] of Object.entries({ 十二: '目标用电量必须是数字', 0: '目标用电量必须大于0' })) {
    await field.fill(typed)
    await button('确定').click()
    await sees(fault)
    await expect.element(field).toHaveValue(typed)
  }
  await field.fill('12.5')
  await button('确定').click()
  await onTop().toBe('home')
  expect((await getStoreEleForecast(stored.storeId)).data?.forecast).toBe(12.5)
  openPage('pages/homePagesGroup/homeOverloadCurrent/homeOverloadCurrent', { forecast: 12.5 })
  await expect.element(field).toHaveValue('12.5')
})

test('a recharge is booked once whatever the message, and becomes the balance', async () => {
  await openHome()
  await text('剩余电费度数:').click()
  await text('添加充值记录').click()
  const calls = watchCalls()
  // What is left on the meter is typed here and the recharge further down; 0.1 and 4000.2 must add
  // up to exactly 4000.3.
  await screen.getByPlaceholder('请手动填写').fill('0.1')
  await button('确定').click()
  await sees('请输入本次充值度数')
  await screen.getByPlaceholder('请输入本次充值度数').fill('4000.2')
  // The reply lacks its message but still counts as a success; taking it for a failure would
  // invite a second booking.
  await misbehave({ path: '/app/vr/save', answer: 'sparse', fields: ['msg'] })
  // The list cannot be read right after saving, so the new balance has to show without it.
  // Pressing the retry button only reads again, as the single save below proves.
  await misbehave({ path: '/app/vr/list', answer: 'refuse', times: 1 })
  await button('确定').click()
  await expect.element(button('未能更新，点击重试')).toBeVisible()
  await expect.element(top().getByText('4000.3度')).toBeVisible()
  await press('未能更新，点击重试')
  await quiet()
  await expect.element(top().getByText('4000.3度')).toBeVisible()
  expect(calls('/vr/save').map(({ body }) => body)).toMatchObject([
    { eleSurplus: 4000.3, virtualElectricity: '4000.2' },
  ])
  await button('返回').first().click()
  await expect
    .poll(() => text('剩余电费度数:').element().nextElementSibling?.textContent)
    .toMatch(/^(3999|4000)/)
})
