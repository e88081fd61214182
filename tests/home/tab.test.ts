/*
 * Checks the home tab in an opened app, then the pure functions behind its charts, figures and
 * version check. The browser tests open the app as a given user, switch to the tab and read blocks
 * by heading and figures by label, while `misbehave` and `holdBack` spoil or delay the service's
 * answers. Readings arrive after the tab is shown, so the first look at a value polls; a plain
 * `expect` follows only once an earlier wait has settled the matter.
 */
import { Capacitor } from '@capacitor/core'
import dayjs from 'dayjs'
import { expect, onTestFinished, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { deviceColumns, energyColumns, untilNow } from '@/energy/columns'
import { balanceFigures, forecastFigures, freshAlarm } from '@/energy/figures'
import { switchTab, topPage } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { enterStore } from '@/session'
import { checkApp, isNewer } from '@/session/version'
import { openApp, users } from '../app'
import { button, sees, tab, text } from '../screen'
import { holdBack, misbehave, quiet, REFUSAL } from '../service'

/**
 * Takes the text of the whole section around a heading, so a legend, an empty note and an error
 * note can all be matched the same way. `element()` throws while the heading is absent, which
 * inside `expect.poll` only means another try.
 */
const block = (title: string) =>
  screen.getByRole('heading', { name: title }).element().closest('section')?.textContent ?? ''
/**
 * Relies on the value being the element right after its label; with no such sibling the result is
 * undefined and a match fails.
 */
const figure = (label: string) => text(label).element().nextElementSibling?.textContent

async function openHome(user: keyof typeof users) {
  await openApp(users[user])
  await switchTab('pages/home/home')
}

/**
 * The tests count on the service having no consumption for this store: '暂无数据' and '-' are expected
 * after entering it.
 */
const emptyStore = { companyId: 1, companyName: '鲜橙便利', storeId: 104, storeName: '静安寺店' }

test('a manager sees the store at a glance and finds every module', async () => {
  await openHome('manager')
  await expect.element(button(stored.storeName)).toBeVisible()
  await sees(/^冷冻库温度过高/)
  await expect.element(button('消息列表，有未读消息')).toBeVisible()
  await expect.poll(() => figure('剩余电费度数:')).toMatch(/^\d+(\.\d+)?度$/)
  await expect.poll(() => block('用电去向')).toMatch(/照明:\s*\d+\.\d\d%/)
  await expect.poll(() => document.querySelectorAll('canvas').length).toBe(2)
  // Stands after the wait for both canvases; asked earlier, it could pass merely because nothing
  // had been read.
  await expect.element(text('暂无数据')).not.toBeInTheDocument()
  // Registered before the window shrinks, so the size is put back for later tests even when an
  // expectation fails.
  onTestFinished(() => screen.viewport(390, 844))
  await screen.viewport(320, 568)
  await expect.poll(() => document.querySelector('canvas')?.clientWidth).toBeLessThan(320)

  await button('资产').click()
  await expect.element(button('调拨')).toBeVisible()
  await button('报修').first().click()
  // Opening '报修' has to close '资产', the group that '调拨' belongs to.
  await expect.element(button('调拨')).not.toBeInTheDocument()
  await button('派单').click()
  await expect.poll(() => topPage.value?.path).toBe('pages/reportRepairNewGroup/repairList/repairList')
  expect(topPage.value?.params).toEqual({ pageDataType: 'Transfer' })
})

test('who has few rights sees neither the energy nor the modules behind them', async () => {
  await openHome('newcomer')
  // Serves as the sign that readings are in. The plain checks below do not wait, and on a page
  // still empty the absence of the headings would prove nothing.
  await expect.poll(() => figure('剩余电费度数:')).toMatch(/度$/)
  expect(block('总能耗情况')).toContain('暂无数据')
  for (const hidden of ['按日显示', '设置', '用电去向', '电器电量分析', '目标用电量'])
    expect(text(hidden).elements()).toEqual([])
  await button('资产').click()
  await expect.element(button('清单')).not.toBeInTheDocument()
  await button('盘点').click()
  await sees('无权访问')
  expect(topPage.value?.path).toBe('pages/home/home')
})

test('a call that fails leaves the other blocks standing', async () => {
  // The faults are set between opening the app and switching to the tab, so that the readings
  // asked for on the switch meet them.
  await openApp(users.manager)
  await misbehave({ path: '/app/vr', answer: 500 })
  await misbehave({ path: '/app/electricity/queryVirtual', answer: 'refuse' })
  await switchTab('pages/home/home')
  await expect.poll(() => figure('今日预计用电:')).toMatch(/度$/)
  await expect.poll(() => block('用电去向')).toContain('照明')
  await expect.poll(() => block('总能耗情况')).toContain('请求错误')
  expect(figure('剩余电费度数:')).toBe('-')
})

test('refused readings say so once, and leave figures, alarm, the mark of new messages and classes as they were', async () => {
  await openHome('manager')
  await sees(/^冷冻库温度过高/)
  await expect.element(tab('照明')).toBeVisible()
  await switchTab('pages/users/users')
  await misbehave({ answer: 'refuse' })
  await switchTab('pages/home/home')
  await sees(`未能更新：${REFUSAL}`)
  await quiet()
  // The first visit filled these figures, so a digit must still stand before '度'; a '-' would mean
  // that the refusal had wiped them.
  for (const label of ['剩余电费度数:', '今日预计用电:']) expect(figure(label)).toMatch(/\d度$/)
  await sees(/^冷冻库温度过高/)
  await expect.element(button('消息列表，有未读消息')).toBeVisible()
  await expect.element(tab('照明')).toBeVisible()
})

test('another store empties what belonged to the former, and late answers for that are dropped', async () => {
  await openHome('manager')
  await expect.poll(() => block('用电去向')).toContain('照明')
  await sees(/^冷冻库温度过高/)
  // Lets the calls of the first visit end, so that the one held next is the call made on the
  // return to the tab, still for the former store.
  await quiet()
  const late = holdBack('/app/vr')
  await switchTab('pages/users/users')
  await switchTab('pages/home/home')
  await late.asked
  await enterStore(emptyStore)
  await expect.element(button('静安寺店')).toBeVisible()
  await expect.poll(() => block('用电去向')).toContain('暂无数据')
  await expect.element(text(/^冷冻库温度过高/)).not.toBeInTheDocument()
  await late.release()
  // Had the late answer been taken over, the former store's balance would stand here.
  expect(figure('剩余电费度数:')).toBe('-')
})

test('a choice that could not be read says so in place of the former chart, and can be read again', async () => {
  await openHome('manager')
  await expect.poll(() => document.querySelectorAll('canvas').length).toBe(2)
  // Fails a single time, so the press on '重试' gets a proper answer and the second canvas can come
  // back.
  await misbehave({ path: '/app/electricity/queryVirtual', answer: 500, times: 1 })
  await button('按月显示').click()
  await expect.poll(() => block('总能耗情况')).toContain('请求错误')
  await button('重试').click()
  await expect.poll(() => document.querySelectorAll('canvas').length).toBe(2)
})

test('a newer version is offered on Android', async () => {
  // Replaced before the app opens, because the offer comes up by itself, without a call to
  // `checkApp` here.
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android')
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  await openHome('manager')
  await sees('检测到更新')
  await button('去更新').click()
  await expect.poll(() => open.mock.calls[0]?.[0]).toMatch(/^https:/)
})

// Columns are the address, the warning, the button to press and how often a window opens. An http
// address is opened after a warning, whereas a `javascript:` one is announced but leaves
// `window.open` uncalled.
test.each([
  ['http://files.example.com/app.apk', /下载地址未加密/, '去更新', 1],
  ['javascript:alert(1)', /没有可用的下载地址/, '确定', 0],
])('a newer version at %s is not kept secret', async (url, warning, answer, opened) => {
  await openApp()
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android')
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  vi.spyOn(window, 'fetch').mockResolvedValue(Response.json({ code: 0, data: { versionName: '99.0', url } }))
  // Kept as a promise, since the dialogue has to be answered before the check can be awaited.
  const checked = checkApp()
  await sees(warning)
  await button(answer).click()
  await checked
  expect(open).toHaveBeenCalledTimes(opened)
})

test.each([
  ['1.3.0', '1.2.10', true],
  ['1.2.10', '1.2.9', true],
  ['1.2.9', '1.2.10', false],
  ['1.3', '1.3.0', false],
  ['1.3.0.1', '1.3', true],
  ['', '1.3', false],
])('%s against an installed %s: newer is %s', (offered, own, newer) => {
  expect(isNewer(offered, own)).toBe(newer)
})

test('charts run from now back and leave out what has not begun', () => {
  // At 09:40 the hours 10 to 23 have not begun, so today's labels run from 9 down to 0, while the
  // day before starts at 23. By the same rule month 7 drops out of 2024.
  vi.setSystemTime('2024-06-04T09:40')
  onTestFinished(() => void vi.useRealTimers())
  const hours = Object.fromEntries(Array.from({ length: 24 }, (_, hour) => [hour, `${hour}.50`]))
  const labels = (...asked: Parameters<typeof untilNow>) => energyColumns(untilNow(...asked)).labels.join()
  expect(labels(hours, 'hour', '2024-06-04')).toBe('9,8,7,6,5,4,3,2,1,0')
  expect(labels(hours, 'hour', '2024-06-03')).toMatch(/^23,22,/)
  expect(labels({ '2024-05-16': 1, '2024-05-17': 2 }, 'day', '2024-05')).toBe('05-17,05-16')
  expect(labels({ 5: 1, 6: 2, 7: 0 }, 'month', '2024')).toBe('6,5')
})

const shown = (figures: ReturnType<typeof balanceFigures>) =>
  figures.map(({ value, unit = '' }) => value + unit).join(' ')

// The third forecast figure is the forecast times the second argument, less the month's cost: 30 ×
// 4 − 100 = 20, and 30 × 4 − 130.456 = −10.456, shown as -10.46. The second is the forecast less
// yesterday's cost, 30 − 34 = −4.00. Zero is a known value and keeps its unit. The column series
// is reshaped to label and value so that `shown` can join it too.
test.each([
  [forecastFigures({ forecast: 30, yesterDaycost: 0, monthCost: 100 }, 4), '0度 30.00度 20度'],
  [forecastFigures({ forecast: 30, yesterDaycost: 34, monthCost: 130.456 }, 4), '34度 -4.00度 -10.46度'],
  [forecastFigures({ forecast: 30, yesterDaycost: '', monthCost: 100 }, 4), '— - 20度'],
  [forecastFigures(), '— - -'],
  [balanceFigures({ re: 0, date: '2024-05-14' }), '0度 2024-05-14 —'],
  [balanceFigures(), '- - -'],
  [
    deviceColumns([{ todayEle: 1, todayForecast: 2, yesterdayMeantime: 3, yesterdayEle: '' }]).series.map(
      ({ name, values }) => ({ label: name, value: `${name}${values[0] ?? '-'}` }),
    ),
    '今日用电量1 今日预计用电量2 昨日同时3 昨日用电量-',
  ],
])('figures keep their sign and show a dash for what is unknown (%#)', (figures, expected) => {
  expect(shown(figures)).toBe(expected)
})

test('an alarm is news for a day', () => {
  const alarm = { id: 1, msg: '离线', createTime: '2024-05-14 08:00:00', status: 0 } as const
  // One minute short of 24 hours the alarm still counts; at exactly 24 hours it is gone.
  expect(freshAlarm([alarm], dayjs('2024-05-15 07:59'))).toBe('离线')
  expect(freshAlarm([alarm], dayjs('2024-05-15 08:00'))).toBeUndefined()
  expect(freshAlarm([])).toBeUndefined()
})
