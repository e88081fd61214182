/*
 * Exercises the pages for dimmers, relays and the light strategies they share, from the click down
 * to the body that is written. The page is driven by its labels, while the service is made to
 * refuse, delay or answer with set data. Watching has to start before the action it covers, and a
 * fault has to be set after the reads that should still succeed. Results are checked in up to
 * three places: on the page, in the writes, and in what the service keeps afterwards.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { getDeviceStrategyModelInfo } from '@/api/devices/lights'
import { openDetail } from '@/devices/detailPage'
import { back, openPage } from '@/platform/pageStack'
import { signIn } from '@/session'
import { findDevice, openApp, openDevice, setValues, toldBy, users } from '../../app'
import { standAt } from '../../phone'
import { button, dialog, press, sees, setAnyway, slide } from '../../screen'
import { answerNext, holdBack, misbehave, REFUSAL, watchCalls } from '../../service'

beforeEach(() => openApp(users.manager))

/**
 * A locator is looked up anew at each use, so these can be shared by tests that open different
 * pages.
 */
const mainSwitch = screen.getByRole('switch', { name: '招牌灯策略' })
const minutes = screen.getByRole('textbox', { name: '日落前开启' })
const hangzhou = { latitude: 30.2, longitude: 120.2 }

/**
 * Opens the page of one channel directly, without going through the device. The identifier is
 * built from the number, so 2 gives RelaySwitch2. Returns the device, for later questions to the
 * service.
 */
async function openRelay(number: number) {
  const item = await findDevice('sixRelay')
  const channel = { number, identifier: `RelaySwitch${number}`, name: '' }
  openPage('pages/devicesPagesGroup/deviceInfo/superControlQuorin/superSubElecRelay', { item, channel })
  return item
}

/**
 * Reads the strategy from the service and not from the page, to show what was really stored. A
 * relay keeps one strategy for each channel, so its number must be passed there.
 */
const kept = async ({ iotId }: { iotId: string }, channel?: number) =>
  (await getDeviceStrategyModelInfo(iotId, channel)).data

/** What is written about strategies from now on. */
function watchWrites() {
  const calls = watchCalls()
  // Calls without a body drop out, since an empty list adds nothing when flattened. The function
  // can be called repeatedly and gives all writes so far, refused ones included.
  return () => calls('/common-strategy/').flatMap(({ body }) => body ?? [])
}

/**
 * The button is offered only while there are unsaved edits, so its disappearance marks a save that
 * succeeded. Use it only where success is expected; a refused save leaves the button in place.
 */
async function save() {
  await button('保存设置').click()
  await expect.element(button('保存设置')).not.toBeInTheDocument()
}

describe('a dimmer', () => {
  test('is dimmed and switched', async () => {
    const device = await openDevice('ZhiNengTiaoGuangQiPro')
    await sees('调光 | 70%')
    // The slide is relative: 70 less 30 gives the 40% expected below and in PWM1.
    slide('调光', -30)
    await sees('操作成功,请稍后查看')
    await sees('当前亮度40%')
    await button('已打开').click()
    await sees('确定关闭开关?')
    await button('确定').click()
    await expect.poll(() => toldBy(device)).toMatchObject({ PWM1: 40, PowerSwitch1: 'OFF' })
  })

  test('shows what it was set to last, though the reply to that comes first', async () => {
    await openDevice('ZhiNengTiaoGuangQiPro')
    await sees('调光 | 70%')
    // Keeps back the reply to the change to 40, so that later changes overtake it.
    const first = holdBack('/app/topic')
    slide('调光', -30)
    await first.asked
    // Starting from 40, the slides of -20, +20 and -20 give 20, 40 and 20. The late reply belongs
    // to 40, and the page must still end on 20.
    for (const value of [20, 40, 20]) {
      slide('调光', value === 20 ? -20 : 20)
      await sees(`当前亮度${value}%`)
    }
    await first.release()
    await sees('操作成功,请稍后查看')
    await sees('调光 | 20%')
  })

  test('matches brightness and names by identifier, and shows 0', async () => {
    const item = await findDevice('ZhiNengKongZhiPelmora3')
    await setValues(item, { PWM2: 0 })
    // Reversing the names breaks any match by position, so the right lines can come only from
    // matching identifiers. The spread makes a copy, because reverse would otherwise change the
    // array of the item itself.
    openDetail({ ...item, devicePropertyEntities: [...(item.devicePropertyEntities ?? [])].reverse() })
    for (const line of ['东侧 | 80%', '西侧 | 0%', '3路调光 | 100%']) await sees(line)
  })
})

describe('a strategy', () => {
  test('is made for a breaker, with a city from the map', async () => {
    standAt(hangzhou)
    const writes = watchWrites()
    const device = await openDevice('switch')
    await mainSwitch.click()
    await button(/添加日出日落/).click()
    await sees('向下添加日出日落模块成功～')
    await expect.element(screen.getByText('向下添加日出日落模块成功～')).not.toBeInTheDocument()
    await button(/添加指定时间/).click()
    // Both modules are still incomplete here, yet the message is about the sun module, although it
    // was added first. The empty list of writes shows that the check comes before sending.
    await button('保存设置').click()
    await sees('日出日落不能同时为空')
    expect(writes()).toEqual([])

    // Stepping down from an empty field gives 0, not -1. That 0 counts as a value, so the module
    // is no longer empty.
    await button('减少日落前开启').click()
    await screen.getByText('选择城市').click()
    await button('确定').click()
    await sees('浙江省-杭州市')
    await screen.getByText('智能晴雨模式').click()
    // The picker is confirmed without being turned, which sets 00:00; the time to switch off stays
    // empty and is accepted.
    await button('选择定时开的时间').click()
    await button('确定').click()
    await screen.getByText('选择星期').click()
    // All days are chosen at first, so this click takes Tuesday out and leaves the other six.
    await dialog().getByText('二').click()
    await button('确定').click()
    await sees('周一,三,四,五,六,日')
    await save()

    // The timed module is sent first although it was added second, because modules by the sun go
    // last. The list has one entry, so the save wrote once.
    expect(writes()).toMatchObject([
      {
        iotId: device.iotId,
        active: 1,
        strategyVersion: 2,
        scheduledTaskReqVos: [
          { turnOnTime: '00:00', turnOffTime: '', executeWeek: expect.not.arrayContaining(['Tuesday']) },
          { signboardSmartModeDto: { cityId: 'CN101210101', sunsetAdvanceMinutes: 0, rainSunAutoLight: 1 } },
        ],
      },
    ])
    await press('删除')
    await sees('是否确定删除此日出日落模块')
  })

  test('is switched off as last read when its edits are incomplete', async () => {
    const device = await openDevice('ZhiNengTiaoGuangQiPro')
    const writes = watchWrites()
    // Leaves two unsaved edits: a changed number, and a new timed module without times that could
    // not be saved.
    await minutes.fill('99')
    await button(/添加指定时间/).click()
    await mainSwitch.click()
    await expect.element(mainSwitch).not.toBeChecked()
    await expect.element(minutes).toHaveValue('99')
    expect((await kept(device))?.active).toBe(0)
    // Switching off must not depend on those edits. It sends the stored 20 minutes and 07:05,
    // while the field goes on showing 99 for the user to finish.
    expect(writes()).toMatchObject([
      {
        scheduledTaskReqVos: [
          { signboardSmartModeDto: { sunsetAdvanceMinutes: 20 } },
          { turnOnTime: '07:05' },
        ],
      },
    ])
  })

  test("stays the company's after a refused switch, and becomes its own by an edit", async () => {
    const device = await openDevice('ZhiNengKongZhiPelmora3')
    await misbehave({ path: '/app/common-strategy/device', answer: 'refuse', times: 1 })
    const writes = watchWrites()
    await mainSwitch.click()
    // The switch was on before the click too, so checking it at once would prove nothing. Waiting
    // for the write first makes sure that the refused attempt has taken place.
    await expect.poll(writes).toHaveLength(1)
    await expect.element(mainSwitch).toBeChecked()
    await mainSwitch.click()
    await expect.element(mainSwitch).not.toBeChecked()
    // Level 0 is the company's strategy. Switching alone, even after a refusal, leaves it at that
    // level.
    expect(await kept(device)).toMatchObject({ active: 0, strategyBelongLevel: 0 })

    await mainSwitch.click()
    // Confirming a time is enough to count as an edit, so the next switch writes level 1. This
    // write carries active 1 and puts the off in activeValue 0.
    await button(/18:00/).click()
    await button('确定').click()
    await mainSwitch.click()
    await expect.element(mainSwitch).not.toBeChecked()
    expect(writes().at(-1)).toMatchObject({ active: 1, activeValue: 0, strategyBelongLevel: 1 })
  })

  test('keeps its edits when the save is refused, and leaves the map to who refuses the position', async () => {
    // Without a place the phone gives no position, so the map has to open with a request to choose
    // one.
    standAt()
    await openDevice('ZhiNengTiaoGuangQiPro')
    await button(/参考城市/).click()
    await sees('未能定位，请在地图上选择位置')
    back()
    // Waits for the strategy page to be back before looking for the save button. Leaving the map
    // without a choice must not count as an edit.
    await expect.element(minutes).toBeVisible()
    await expect.element(button('保存设置')).not.toBeInTheDocument()

    await button(/参考城市/).click()
    await screen.getByRole('application').click()
    await button('确定').click()
    await sees('四川省-成都市')
    await misbehave({ path: '/app/common-strategy/device', answer: 'refuse', times: 1 })
    // This save is refused. The helper then clicks the same button again, which works only if the
    // edits and the button have survived the refusal.
    await button('保存设置').click()
    await save()
    await sees('四川省-成都市')
  })

  test("can't be edited while it could not be read", async () => {
    // Only the first read fails, so 重试 gets the real strategy. Until then the switch is absent,
    // and nothing can be written over a strategy the user has not seen.
    await misbehave({ path: '/app/common-strategy/get-device-rel-model', answer: 'refuse', times: 1 })
    await openDevice('ZhiNengTiaoGuangQiPro')
    await expect.element(button('重试')).toBeVisible()
    await expect.element(mainSwitch).not.toBeInTheDocument()
    await button('重试').click()
    await sees('一,日')
  })

  test('is made although it is never read, and stays as it was saved', async () => {
    // No number of times is given here, so reading goes on failing and 重试 would not help. What the
    // page shows after the save can therefore come only from what was saved.
    await misbehave({ path: '/app/common-strategy/get-device-rel-model', answer: 'refuse' })
    const writes = watchWrites()
    await openDevice('switch')
    await setAnyway()
    await mainSwitch.click()
    await button(/添加指定时间/).click()
    await button('选择定时开的时间').click()
    await button('确定').click()
    await save()
    await expect.element(mainSwitch).toBeChecked()
    await sees('00:00')
    expect(writes()).toMatchObject([{ active: 1, scheduledTaskReqVos: [{ turnOnTime: '00:00' }] }])
  })

  // A negative number, which the check on saving turns down. Switching on has to send the stored
  // rules all the same.
  const sun = { cityId: 'CN101210101', sunsetAdvanceMinutes: -5, sunriseDelayMinutes: null }
  // The same sun settings in the two stored shapes: version 2 keeps them in a list of modules,
  // version 1 directly on the strategy.
  test.each([
    [2, { scheduledTaskReqVos: [{ modelType: 2, signboardSmartModeDto: sun }] }],
    [1, { signboardControlWay: 'SIGNBOARD_SUNRISE_SUNSET', signboardSmartModeDto: sun }],
  ])(
    'of version %i is switched on as stored; refused, it stays off and can be mended',
    async (strategyVersion, rules) => {
      const data = { commonStrategyId: 31, strategyBelongLevel: 1, active: 0, strategyVersion, ...rules }
      // Must come before the page opens, since it replaces the answer to the read made on opening.
      answerNext('get-device-rel-model', { code: 0, data })
      await openRelay(1)
      await expect.element(mainSwitch).toBeVisible()
      await misbehave({ path: '/app/common-strategy', answer: 'refuse', times: 1 })
      const writes = watchWrites()
      await mainSwitch.click()
      await sees(REFUSAL)
      // One write was tried with active 1. After its refusal the switch is off and the field holds
      // -5, open to correction.
      expect(writes()).toMatchObject([{ active: 1 }])
      await expect.element(minutes).toHaveValue('-5')
      await expect.element(mainSwitch).not.toBeChecked()
    },
  )

  test('is only shown to who may not control', async () => {
    // Replaces the manager signed in before each test. The clerk may read the strategy and open
    // the list of models, but each control is disabled or absent.
    await signIn(users.clerk.mobile, users.clerk.password)
    await openDevice('ZhiNengTiaoGuangQiPro')
    for (const control of [minutes, button(/07:05/)]) await expect.element(control).toBeDisabled()
    await expect.element(mainSwitch).toHaveClass('van-switch--disabled')
    await expect.element(button(/添加|删除/)).not.toBeInTheDocument()
    await screen.getByText('选择模型').click()
    await expect
      .element(screen.getByRole('checkbox', { name: /通宵门店/ }))
      .toHaveClass('van-checkbox--disabled')
  })
})

describe('a relay', () => {
  test('is switched, and saves its older strategy under its channel', async () => {
    const writes = watchWrites()
    const device = await openRelay(1)
    await button('已关闭').click()
    await sees('是否打开开关？')
    await button('确定').click()
    await sees('已打开')

    await minutes.fill('')
    // An emptied field stops the save. The single write expected below shows that nothing was sent
    // for it.
    await button('保存设置').click()
    await sees('日落前开启值不能为空')
    await minutes.fill('45')
    await save()
    // The older strategy keeps its minutes at the top level, not in modules. They go out as the
    // typed text '45', and the channel number 1 goes out as text too.
    expect(writes()).toMatchObject([
      { channel: '1', nickName: '招牌灯', commonStrategyId: 31, active: 1, sunsetAdvanceMinutes: '45' },
    ])
    await expect.poll(() => toldBy(device)).toMatchObject({ RelaySwitch1: 'ON' })
  })

  // An older strategy without a city needs one before it can be switched on. The first place gives
  // a city and one write; the second has no reference city, so the empty list demands that nothing
  // is written and the switch stays off.
  test.each([
    ['at home', hangzhou, [{ active: 1, cityId: 'CN101210101', sunriseDelayMinutes: 30 }]],
    ['abroad', { latitude: 48, longitude: 2 }, []],
  ])('first switches an older strategy on only with a city: %s', async (_, place, sent) => {
    standAt(place)
    const writes = watchWrites()
    await openRelay(3)
    await mainSwitch.click()
    await sees(sent.length ? '浙江省-杭州市' : '该位置没有参考城市')
    expect(writes()).toMatchObject(sent)
    await expect.element(mainSwitch).toHaveAttribute('aria-checked', `${sent.length > 0}`)
  })

  test('leaves the map to who first switches an older strategy on and refuses the position', async () => {
    standAt()
    const device = await openRelay(3)
    await mainSwitch.click()
    await button('确定').click()
    await screen.getByRole('application').click()
    await sees(/拖动地图/)
    await button('确定').click()
    await expect.element(mainSwitch).toBeChecked()
    // Read back for channel 3: the city picked on the map was stored together with the switching
    // on.
    expect(await kept(device, 3)).toMatchObject({ active: 1, signboardSmartModeDto: { parentCity: '成都' } })
  })

  test('holds a lock against all but a model of the company', async () => {
    const writes = watchWrites()
    await openRelay(2)
    await expect.element(minutes).toBeDisabled()
    // Clicking the locked switch must have no effect. The only write at the end is the one from
    // choosing a model, which the lock lets through.
    await mainSwitch.click()
    await screen.getByText('选择模型').click()
    await screen.getByText('通宵门店').click()
    await screen.getByText('查看模型').click()
    await expect.element(screen.getByRole('checkbox', { checked: true })).toHaveTextContent('通宵门店')
    expect(writes()).toMatchObject([{ channel: '2', nickName: '灯箱' }])
  })

  test('shows the older models of the company', async () => {
    await openRelay(4)
    await sees('定时开：日落前20分钟（今日日落：17:48）')
    await openRelay(5)
    await sees('选择星期：星期一,三,日')
    await screen.getByText('查看更多').click()
    await sees('定时开：19时00分')
  })
})
