/*
 * Sets warning limits for temperature, humidity and power, both one at a time on the device page
 * and together in the settings, and reads back what the service keeps. The same degree has several
 * stored forms: the weather sensor keeps hundredths, the probes keep the plain number. Besides the
 * scale, the tests guard the difference between a limit of 0 and no limit at all, and what is sent
 * when the limits could not be read.
 */
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { getTempWarnInfo, postUpdateTempWarn } from '@/api/devices/limits'
import { setFiveTempChannelDetail } from '@/api/devices/sensors'
import { type LimitScale, limitsOf } from '@/devices/alarms/limits'
import { openDetail } from '@/devices/detailPage'
import { edit } from '@/devices/settings/editors'
import { stored } from '@/platform/storage'
import { findDevice, openApp, openDevice, toldBy, users } from '../app'
import { answer, button, dialog, sees, setAnyway, told } from '../screen'
import { misbehave, REFUSAL, watchCalls } from '../service'

beforeEach(() => openApp(users.manager))

/**
 * Returns an expectation that asks the service again until it holds, so callers must await the
 * matcher. The key is the device's id, with the channel number added for a probe.
 */
const kept = (key: string) => expect.poll(async () => (await getTempWarnInfo(key)).data)
const field = () => dialog().getByRole('textbox')

test('limits are kept in hundredths: confirmed, typed, turned and cleared', async () => {
  const item = await openDevice('nbWeather')
  // Confirmed without typing: the limit must come back as the same 2550, which shows that
  // converting for display and back loses nothing.
  await button(/^温度上限/).click()
  await answer()

  await button(/^温度下限/).click()
  await field().fill('冷')
  await button('确定').click()
  await sees('请输入-60~60内的整数')
  await field().fill('-5')
  // Refused once, after the text has passed the check. The dialog keeps the -5, so confirming
  // again is enough to store -500.
  await misbehave({ path: '/app/temp/updateth', answer: 'refuse', times: 1 })
  await button('确定').click()
  await sees(REFUSAL)
  await answer()

  await button(/^湿度上限/).click()
  await button('81%').click()
  await answer()
  await kept(item.iotId).toMatchObject({ tempHigh: '2550', tempLow: '-500', humHigh: '8100', humLow: 0 })

  // Clearing stores null. The humLow of 0 checked just before was a real limit, so the two must
  // not be mixed up.
  await button(/^湿度下限/).click()
  await answer('清空')
  await kept(item.iotId).toMatchObject({ tempHigh: '2550', humLow: null })
})

test('a template sets all four limits; without one, nothing changes', async () => {
  const item = await openDevice('nbWeather')
  await expect.element(button(/^温度上限/)).toBeEnabled()
  await button(/当前温湿度模版/).click()
  await screen.getByText(/^卖场及常温仓库/).click()
  await answer()
  await kept(item.iotId).toMatchObject({ tempLow: '1800', tempHigh: '2800', humLow: '3000', humHigh: '7000' })

  // Waits until the limits can be used again after the first template, before choosing the next.
  await expect.element(button(/^温度上限/)).toBeEnabled()
  await button(/当前温湿度模版/).click()
  await screen.getByText('冷冻库').click()
  await answer()
  // This template has no humidity, and it clears the 3000 and 7000 left by the one before instead
  // of keeping them.
  const frozen = { tempLow: '-2500', tempHigh: '-1500', humLow: null, humHigh: null }
  await kept(item.iotId).toMatchObject(frozen)

  // A company without templates: confirming the empty list must leave the limits as they were.
  stored.companyId = 2
  await button(/当前温湿度模版/).click()
  await sees('暂无模版')
  await answer()
  await kept(item.iotId).toMatchObject(frozen)
})

// Scale 1 keeps the fraction. The other two drop it first, so at scale 100 the 2.5 becomes 2 and
// then 200, not 250. The lower limit comes from greaterThenTemp, and both numbers and texts are
// accepted.
test.each<[LimitScale, string, string]>([
  [1, '2.5', '7.5'],
  ['whole', '2', '7'],
  [100, '200', '700'],
])('a template of 2.5 to 7.5 ℃ gives limits of scale %s: %s and %s', (scale, tempLow, tempHigh) => {
  const normal = { greaterThenTemp: 2.5, lowerThenTemp: '7.5' }
  expect(limitsOf({ thermometerStrategyVo: normal }, scale)).toMatchObject({ tempLow, tempHigh })
})

test('limits that are never read are set one after another, or in the settings', async () => {
  // Refused for the whole test, so each later write can build only on what the page itself has
  // set.
  await misbehave({ path: '/app/temp/getWarnInfo', answer: 'refuse' })
  const calls = watchCalls()
  const item = await openDevice('nbWeather')
  await setAnyway()
  for (const [limit, value] of [
    [/^温度上限/, '8'],
    [/^温度下限/, '2'],
  ] as const) {
    await button(limit).click()
    await field().fill(value)
    await answer()
  }

  // Not awaited yet: the promise settles when the editor is finished, and the clicks that finish
  // it are still to come.
  const ended = edit('tempWarningSet')(item)
  await told('提示')
  await setAnyway()
  await screen
    .getByRole('textbox', { name: /指定温度/ })
    .first()
    .fill('9')
  await button('保存').click()
  await ended
  // The second write repeats the 800 of the first, so setting one limit does not lose the other.
  // The settings send 900 as a number where the page sends texts.
  expect(calls('updateth').map(({ body }) => body)).toMatchObject([
    { tempHigh: '800' },
    { tempHigh: '800', tempLow: '200' },
    { tempHigh: 900 },
  ])
})

test('each shown probe has limits of its own, unscaled; clearing waits for the next change', async () => {
  const item = await findDevice('fiveTempSensor')
  // Hidden before the page opens, so the third probe must have no card while the others do.
  await setFiveTempChannelDetail({ iotId: item.iotId, channel: '3', hidden: true })
  openDetail(item)
  const card = (name: string) => screen.getByRole('region', { name })
  await expect.element(card('乳品柜')).toHaveTextContent('°C')
  await expect.element(card('第四路')).toHaveTextContent(/—温度—湿度/)
  await expect.element(card('第三路')).not.toBeInTheDocument()

  await card('乳品柜').getByText('报警范围').click()
  await button(/^温度上限/).click()
  await answer('清空')
  // The service still has the 8 after clearing. It becomes null only with the next change, which
  // sends both, and the 3 is stored unscaled.
  await kept(`${item.iotId}1`).toMatchObject({ tempHigh: '8' })
  await button(/^温度下限/).click()
  await field().fill('3')
  await answer()
  await kept(`${item.iotId}1`).toMatchObject({ tempLow: '3', tempHigh: null })
})

test('the settings save a warning only after reading it, and only with numbers', async () => {
  const item = await findDevice('nbWeather')
  // The first read fails, so the form and its save button must not appear until a retry has
  // succeeded.
  await misbehave({ path: '/app/temp', answer: 500, times: 1 })
  const ended = edit('tempWarningSet')(item)
  await expect.element(button('重试')).toBeVisible()
  await expect.element(button('保存')).not.toBeInTheDocument()
  await button('重试').click()

  const tempLow = screen.getByRole('textbox', { name: /指定温度/ }).nth(1)
  await tempLow.fill('')
  await button('保存').click()
  await sees('请填写完整')
  // A comma is not taken as a decimal point, and nothing is saved for it.
  await tempLow.fill('1,1')
  await button('保存').click()
  await sees('请输入数字')
  await tempLow.fill('1.1')

  await button(/二级通报人员/).click()
  await screen.getByText('李强').click()
  await screen.getByText('王芳').click()
  await button('下一步').click()
  await button('保存').click()
  await ended
  // 1.1 times 100 is 110.00000000000001 in floating point, so the exact 110 shows that the result
  // is rounded. The upper limit and the first list of people stay as read, though only the second
  // list was opened.
  await kept(item.iotId).toMatchObject({
    tempLow: 110,
    tempHigh: 2550,
    intervals: 7_200_000,
    smsReveivesL1: ['13800000001'],
    smsReveivesL2: ['13800000001', '13800000002'],
  })
})

test('the settings do not turn a limit that is not set into 0', async () => {
  const item = await findDevice('nbWeather')
  // Stores 0 as the lower temperature and gives no humidity. Saving the untouched form must keep 0
  // as 0 and the missing limits as null.
  await postUpdateTempWarn({ iotId: item.iotId, tempLow: 0, tempHigh: 800, tag: false })
  const ended = edit('tempWarningSet')(item)
  await button('保存').click()
  await ended
  await kept(item.iotId).toMatchObject({ tempLow: 0, tempHigh: 800, humLow: null, humHigh: null })
})

test('the maximum power must be above 0', async () => {
  const item = await findDevice('DianBiao4G')
  const ended = edit('maxPower')(item)
  const power = screen.getByRole('textbox', { name: '最大允许功率' })
  // Zero is turned down before the question that asks for confirmation; 7.5 gets past it and
  // reaches the device as text.
  await power.fill('0')
  await button('保存').click()
  await sees('最大允许功率须为大于0的数字')
  await power.fill('7.5')
  await button('保存').click()
  await button('确定').click()
  await ended
  await expect.poll(() => toldBy(item)).toMatchObject({ MaxPower: '7.5' })
})
