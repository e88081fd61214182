/*
 * Tests the device log from two sides: `foldLog` and `eventInWords` are called directly, and the
 * log pages are read in the browser. The app is opened as the manager before each test; a test
 * then sends its commands or sets its faults before it opens the log, so that the first read
 * already meets them.
 */
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { postControlDevice } from '@/api/devices'
import { openLog, openSensorLog } from '@/devices/links'
import { eventInWords, foldLog } from '@/devices/logs'
import { findDevice, openApp, users } from '../../app'
import { button, dialog, sees } from '../../screen'
import { misbehave } from '../../service'

beforeEach(() => openApp(users.manager))

test('only neighbours that tell the same fold', () => {
  const at = (id: number, value: string) => ({ id, update: '2025-06-05 09:00:00', desc: '', value })
  // Entry 3 tells nothing and drops out, 5 and 4 become one run, and the ON of 1 stays apart
  // because the OFF of 2 lies between. The times given are equal, so they play no part.
  const runs = foldLog([at(5, 'ON'), at(4, 'ON'), { id: 3 }, at(2, 'OFF'), at(1, 'ON')], true)
  expect(runs.map(run => run.map(({ desc }) => desc))).toEqual([['打开', '打开'], ['关闭'], ['打开']])
})

test('commands are logged, fold, and tell who gave them; the log is read to its end', async () => {
  const device = await findDevice('switch')
  const command = { iotId: device.iotId, param: { MaxElectric: 20 }, serviceName: 'APPSet' } as const
  await Promise.all([postControlDevice(command), postControlDevice(command)])
  openLog(device)
  const lines = button(/MaxElectric设为20/)
  await button('展开').first().click()
  // Three lines match: the folded line and the two commands under it.
  await expect.poll(() => lines.all().length).toBe(3)
  await lines.last().click()
  await expect.element(dialog()).toHaveTextContent(/软件控制.*王芳.*13800000001/)
  await expect
    .poll(() => {
      document.querySelector('.scroller footer')?.scrollIntoView()
      return screen.getByText('没有更多了').query()
    })
    .not.toBeNull()
})

test('a log without a cursor is shown once', async () => {
  openLog(await findDevice('fourpulseSpray'))
  await sees('没有更多了')
  expect(button(/水果架喷雾/).all()).toHaveLength(1)
})

test('a sensor log that could not be read is no day without a leak', async () => {
  // Only the first read is refused, so the page has to offer a retry, and the second read brings
  // the leak.
  await misbehave({ path: '/app/log', answer: 'refuse', times: 1 })
  openSensorLog(await findDevice('WaterImmersionSensor4G'))
  await button('重试').click()
  await expect.element(screen.getByText('监测到漏水').first()).toBeVisible()
})

test('events in words', () => {
  // The 2 in the words comes out of BUTTON2; X has no words of its own and falls back to the
  // equipment's name.
  const said = [
    { attr: 'BUTTON2', value: 'PressAgain' },
    { attr: 'DI1' },
    { attr: 'X', equipmentname: '门磁' },
  ]
  expect(said.map(event => eventInWords({ id: 1, ...event }))).toEqual(['按键2被双击按下', '被按下', '门磁'])
})
