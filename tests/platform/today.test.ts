/*
 * Checks that views of today's figures move on when the day changes. Each row names a view, the
 * service call behind it and the way to open it, and one test takes them all past midnight: while
 * another page covers the view, while the app is away and, unless a day was chosen, while the view
 * stays open. After each turn there must be exactly one more call, for the right day.
 */
import { expect, test, vi } from 'vitest'
import { MINUTE } from '@/platform/dates'
import { back, openPage, switchTab } from '@/platform/pageStack'
import { findDevice, openApp, users } from '../app'
import { whileAway } from '../phone'
import { onTop, press } from '../screen'
import { quiet, watchCalls } from '../service'

const trend = () =>
  openPage('pages/homePagesGroup/yongDianQuXiang/yongDianQuXiang', { item: { id: 1, typeName: '照明' } })
const chart = async (type: 'energy' | 'power') =>
  openPage('pages/devicesPagesGroup/deviceInfo/powerDetailV/powerDetailV', {
    type,
    iotId: (await findDevice('switch')).iotId,
  })
const offlineTimes = async () =>
  openPage('pages/devicePublicGroup/deviceSetting/deviceSettingInfo', {
    item: await findDevice('switch'),
    setType: 'error',
  })

/**
 * The home tab, where the test starts, already shows these views.
 */
const home = async () => {}

// `tapped` is the day that is tapped in the chart, `kept` the one that must outlast midnight. The
// 3rd is kept; the 5th, being today when it is tapped, gives way to the new day.
test.each<[string, call: string, open: () => Promise<unknown>, tapped?: string, kept?: string]>([
  ["the store's energy", 'queryVirtualElectricityMeter', home],
  ['its energy by type', 'countEleByModePersentV2', home],
  ['the usage trend', 'getDevicesPersent', trend],
  ['the messages', 'PushLogList', () => openPage('pages/homePagesGroup/reportMsgList/reportMsgList')],
  ['a log', 'getAllLog', () => openPage('pages/devicesPagesGroup/logList/logList', { logType: 'store' })],
  ['a chart', 'getpower', () => chart('power')],
  ['the offline times', 'getOffineHistogram', offlineTimes],
  ['a chart of a chosen day', 'queryDeviceElectricity', () => chart('energy'), '03', '03'],
  ['a chart of a tapped today', 'queryDeviceElectricity', () => chart('energy'), '05'],
])('after midnight %s is that of the new day, unless another was chosen', async (...row) => {
  const [, call, open, tapped, kept] = row
  // The clock starts ten minutes before midnight and runs on with real time, so that waiting
  // inside the app still ends.
  vi.useFakeTimers({
    toFake: ['Date', 'setTimeout', 'clearTimeout'],
    now: new Date('2025-06-05T23:50'),
    shouldAdvanceTime: true,
  })
  await openApp(users.manager)
  await switchTab('pages/home/home')
  const calls = watchCalls()
  // The last call is searched as a whole and decoded, so the day is found in its address as well
  // as in its body.
  const asked = () => decodeURIComponent(JSON.stringify(calls(call).at(-1) ?? ''))
  open()
  if (tapped) await press(tapped)
  await expect.poll(asked).toContain(`2025-06-${tapped ?? '05'}`)

  async function expectOneRead(day: string, turn: () => unknown) {
    // Calls still under way would otherwise be counted as caused by the turn. The second wait
    // gives a surplus read the time to show up.
    await quiet()
    const before = calls(call).length
    await turn()
    await quiet()
    await expect.poll(asked).toContain(`2025-06-${kept ?? day}`)
    expect(calls(call)).toHaveLength(before + 1)
  }

  openPage('pages/myPagesGroup/feedback/feedback')
  await onTop().toBe('feedback')
  vi.setSystemTime('2025-06-06T00:10')
  await expectOneRead('06', back)
  await expectOneRead('07', () => whileAway(() => vi.setSystemTime('2025-06-07T00:10')))
  if (kept) return
  // Setting the clock fires no timer, so a minute is played through for the view to notice the new
  // day by itself.
  await expectOneRead('08', () => {
    vi.setSystemTime('2025-06-08T00:10')
    vi.advanceTimersByTime(MINUTE)
  })
})
