/*
 * Drives the choosers of conditions, actions and timing actions in a real browser and compares the
 * item each one hands back with a stored or expected one. A test starts a chooser and keeps its
 * promise, taps through the pages, and awaits the promise only afterwards, because nothing would
 * tap while the test waited. Every test starts from a freshly opened app on the users tab, and the
 * items that are reopened or expected come from `storedItems`, read after the app is open.
 */
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { depth, openPage, switchTab } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import {
  askAction,
  askCondition,
  askTimingAction,
  reopenAction,
  reopenCondition,
  reopenTimingAction,
} from '@/scenes/asking'
import { openApp, users } from '../app'
import { standAt } from '../phone'
import { button, dialog, press, sees, tab, tap, top, turnTo } from '../screen'
import { misbehave } from '../service'
import { tapDevice } from './hand'
import { storedItems } from './items'

beforeEach(async () => {
  await openApp(users.manager)
  await switchTab('pages/users/users')
})

/**
 * Text of the marked entry on the page that is not inert, or undefined while there is none, so it
 * can be polled until the stored choice shows up.
 */
const marked = () => document.querySelector('.page:not([inert]) [aria-current]')?.textContent

test('a condition begun in the search arrives, with its delay checked', async () => {
  const answer = askCondition()
  // The device is found by the Latin spelling of its Chinese name, in capitals. Its name holds a
  // blank, %, & and #, which have a meaning in URLs, and must still be shown intact to be tapped.
  await tapDevice('LENGLIAN', '冷链五路 100% & #1')
  await tap('冷冻库')
  await tap('触发方式')
  await turnTo('延时触发')
  // With a delay chosen but no minutes given, the tap has to end in the message instead of the
  // wheel; the same tap passes once 5 is filled in. 5 minutes become 5 × 60 × 1000 = 300000.
  await tap('低于指定温度')
  await sees('分钟数应为1到9999的整数')
  await screen.getByLabelText('持续时间设置').fill('5')
  await tap('低于指定温度')
  // The two columns are joined as text: -18 and .5 make -18.5, so the fraction leads away from
  // zero.
  await turnTo('-18', '.5 ℃')

  expect((await answer)?.porpertyValue).toMatchObject([
    { name: '冷冻库低于指定温度-18.5°C', value: '-18.5', temperatureDuration: 300_000 },
  ])
  expect(depth.value).toBe(0)
})

test('another threshold keeps the delay; another choice keeps nothing of the former', async () => {
  const { warm, power } = storedItems().conditions
  const warmer = reopenCondition(warm)
  await expect.poll(marked).toBe('高于指定温度28.3℃')
  await tap('高于指定温度')
  // Only the whole degrees are turned, from 28 to 30, and the .3 stays. The resulting 30.3 is
  // expected as '3030', a hundred times the degrees.
  await turnTo('30')
  expect((await warmer)?.porpertyValue).toMatchObject([{ value: '3030', temperatureDuration: 300_000 }])

  const switched = reopenCondition(power)
  await tap('关闭')
  // Equality with the stored item shows that no field of the former power limit is left over.
  expect(await switched).toEqual(storedItems().conditions.breakerOff)
})

test('an item keeps its names when the record of its device comes without them', async () => {
  // Set before the condition is reopened, so that the thin record is the one the chooser gets. The
  // names must then come from the item itself.
  await misbehave({ path: '/app/device/getDeviceById', answer: 'sparse' })
  const { power, breakerOff } = storedItems().conditions
  const switched = reopenCondition(power)
  await tap('关闭')
  expect(await switched).toEqual(breakerOff)
})

test('a limit of power needs a number, and is reopened as it was', async () => {
  const { power } = storedItems().conditions
  const answer = reopenCondition(power)
  await tap('功率高于指定值')
  await sees('3小时')
  // An emptied field must stop the save and leave the chooser open. Filling in 500 then restores
  // the stored limit, and the duration seen above comes back untouched.
  await screen.getByLabelText('用电功率数值').fill('')
  await tap('保存')
  await sees('请输入用电功率数值')
  await screen.getByLabelText('用电功率数值').fill('500')
  await tap('保存')
  expect(await answer).toEqual(power)
})

test('a condition that has no slot asks for the air conditioner, and a misting channel keeps one digit', async () => {
  const { humid, airOn, mistWarm } = storedItems().conditions
  const switched = reopenCondition(humid)
  // The list of air conditioners has to come first, with the present one marked; only after one is
  // picked can its state be chosen.
  await expect.poll(marked).toContain('卖场西侧')
  await tap('卖场西侧')
  await tap('打开')
  expect(await switched).toEqual(airOn)

  const same = reopenCondition(mistWarm)
  await tap('二路')
  await tap('高于指定温度')
  // No entry is named, so the result can equal the stored item only if the wheel opened on the
  // stored threshold.
  await turnTo()
  expect(await same).toEqual(mistWarm)
})

test('channels go by their identifiers, and stay usable when the air conditioners cannot be read', async () => {
  await misbehave({ path: '/app/hxd/getAirList', answer: 500 })
  const answer = askAction([])
  await tapDevice('外摆区控', '外摆区控制箱')
  // The failed reading is reported, but the channels that were read can still be tapped. The
  // result is checked by identifier as well as by name.
  await sees('部分模块读取失败，请返回重试')
  await tap('遮阳棚灯')
  await tap('打开')
  expect((await answer)?.porpertyValue).toMatchObject([{ identifier: 'PowerSwitch4', name: '遮阳棚灯打开' }])
})

test('a switch of a board becomes an audio', async () => {
  const answer = reopenAction(storedItems().actions.relayOn)
  await expect.poll(marked).toBe('开关8')
  await tap('选择音频')
  await tap('欢迎光临')
  // The fallback lets a missing answer fail in the comparison below instead of throwing here. As
  // `iotId` is taken from the answer, the check is that the property value repeats the item's own
  // id.
  const { musicUrl, porpertyValue, iotId } = (await answer) ?? {}
  expect([musicUrl, porpertyValue]).toEqual([
    { musicUrl: '1', name: '欢迎光临' },
    [{ iotId, cloudType: 'ali' }],
  ])
})

test('a timing sets an air conditioner, and is reopened on that state', async () => {
  const { heat } = storedItems().timingActions
  const answer = askTimingAction()
  await tab('空调').click()
  // Waits until the content of the tab has moved into view before clicking. The pattern is tied to
  // the start only, since the button's name may go on after these words.
  await expect.element(top().getByRole('button', { name: /^卖场空调/ })).toBeInViewport()
  await top()
    .getByRole('button', { name: /^卖场空调/ })
    .click()
  await tap('卖场西侧')
  await tap('空调调整到指定状态')
  // The order of the keys matters: the save is tried after the third row, when only the wind
  // direction is still open, and must be refused without losing the three entries made.
  for (const [row, entry] of Object.entries({ 模式: '制热', 温度: '22°C', 风速: '低速', 风向: '下' })) {
    await tap(row)
    await turnTo(entry)
    if (row !== '风速') continue
    await tap('保存')
    await sees('请选择风向')
  }
  await tap('保存')
  expect(await answer).toEqual(heat)

  const again = reopenTimingAction(heat)
  await tap('空调调整到指定状态')
  await tap('保存')
  expect(await again).toEqual(heat)
})

test('a span of brightness must rise', async () => {
  const answer = reopenCondition(storedItems().conditions.levelSpan)
  await tap('设置亮度区间')
  await button(/^最小值/).click()
  // 80% as the minimum is not below the stored maximum, so confirming is refused. The minimum
  // stays chosen, and raising the maximum to 100% gives '80-100'.
  await turnTo('80%')
  await tap('确定')
  await sees('最小值不能大于等于最大值')
  await button(/^最大值/).click()
  await turnTo('100%')
  await tap('确定')
  expect((await answer)?.porpertyValue[0].value).toBe('80-100')
})

test('receivers are never wiped, and keep the order of the list', async () => {
  await misbehave({ path: '/app/storeuser/getUser', answer: 'refuse', times: 1 })
  // The receivers of a message already in the list are ticked beforehand. The second number
  // belongs to nobody in the list of users.
  const answer = askAction([{ msgReceivers: ['13800000002', '13900000000'] }])
  await tap('短信通知')
  await expect.element(button('重试')).toBeVisible()
  // While the users are unread there must be no way on, or the receivers could be replaced by an
  // empty choice.
  await expect.element(button('下一步')).not.toBeInTheDocument()
  await tap('重试')
  await tap('李强')
  await tap('下一步')
  // The tap before unticked the one known receiver. The unknown number does not count as a choice,
  // so the step is refused.
  await sees('请选择接收用户')
  await tap('李强')
  await tap('王芳')
  await tap('下一步')
  // The users were ticked in the opposite order; the result follows the list of users, and the
  // unknown number is gone.
  expect(await answer).toEqual({ msgReceivers: ['13800000001', '13800000002'] })
})

test('ticked followers stay ticked over a look at the guide', async () => {
  const answer = reopenAction(storedItems().actions.officialAccount)
  await tap('郑华')
  await tap('关注｜分享公众号')
  await sees('长按上方二维码')
  // Leaves the guide, not the chooser: the receiver ticked before it has to be in the answer.
  await press('返回')
  await tap('下一步')
  expect(await answer).toEqual({ wechatOfficialAccountReceivers: ['13800000001', '13800000012'] })
})

test('a delay is reopened as it was', async () => {
  const { delay } = storedItems().actions
  // An empty list of receivers must not make the delay pass for a message, and must not come back
  // with it.
  const answer = reopenAction({ ...delay, msgReceivers: [] })
  await tap('下一步')
  expect(await answer).toEqual(delay)
})

test('without a position the city is chosen by hand, and holds for later conditions', async () => {
  // Called without coordinates, before the chooser opens, so that no position can be found.
  standAt()
  const answer = askCondition()
  await tap('室外天气变化时')
  await tap('室外天气')
  await sees('无法获取位置，请选择城市')
  await tap('雨天')
  await sees('城市选择不能为空')
  await tap('当前城市')
  await tap('江苏省')
  await tap('苏州市')
  await tap('保存')
  // Province and city alone are not enough; the district is needed before the choice can be saved.
  await sees('请选择省市区')
  await tap('昆山市')
  await tap('保存')
  await tap('雨天')
  // The id of the chosen city is also the `iotId` of the weather condition, so both must agree.
  expect(stored.SelectedCountryModel).toMatchObject({ location: '昆山市', cid: (await answer)?.iotId })
})

test('a new weather condition is where the phone is; a stored one keeps its city', async () => {
  standAt({ longitude: 116.4, latitude: 39.9 })
  const fresh = openPage('pages/scenePagesGroup/sceneGroup/addScene/sunriseAndSunsetConditionV')
  await sees('东城区')
  await tap('日落前')
  await top().getByRole('textbox').click()
  await top().getByRole('textbox').fill('45')
  await tap('下一步')
  // 45 minutes are 45 × 60 × 1000 = 2700000, held as text.
  expect(await fresh).toMatchObject({ iotId: 'CN101010100', advanceTime: '2700000' })

  const { heat } = storedItems().conditions
  const kept = reopenCondition(heat)
  // The phone still stands in the other district, so seeing this one shows that the stored city
  // wins over the position.
  await sees('黄浦区')
  await tap('高于指定温度')
  await turnTo()
  expect(await kept).toEqual(heat)
})

// Pages opened by their older paths must still offer the search and settle their promise with the
// choice.
test('the older search pages are the living choosers', async () => {
  const city = openPage('pages/scenePagesGroup/sceneGroup/addScene/weatherCitySearchV')
  await top().getByPlaceholder('搜索城市').fill('西湖')
  await tap('浙江省-杭州市-西湖区')
  expect((await city)?.location).toBe('西湖区')

  const condition = openPage('pages/scenePagesGroup/sceneGroup/addScene/sceneDeviceSearchV')
  await tapDevice('renti', '入口人体感应')
  await tap('无人移动')
  await dialog().getByRole('textbox').fill('10')
  await button('确定').click()
  expect(await condition).toEqual(storedItems().conditions.nobody)
})
