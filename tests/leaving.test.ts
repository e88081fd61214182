/*
 * Checks what becomes of a call when the user goes back, covers the page or signs out before the
 * answer is in. The tests share one order: `holdBack` catches the call, an action sends it,
 * `late.asked` confirms that it is out, the user leaves, and `late.release` lets the answer
 * through. Leaving before `asked` would test a call that was never sent. Some answers must then
 * stay without effect, while others, such as saved changes and refusals, must still reach the
 * user.
 */
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { postUpdateSort, readClasses } from '@/api/devices/classes'
import { uploadAudio } from '@/api/upload'
import { searchWholeBus } from '@/devices/controllers/busSearch'
import { openDetail } from '@/devices/detailPage'
import { openSettings } from '@/devices/links'
import { here as player } from '@/pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerDoubleGeneration/path'
import { Settled, sleep } from '@/platform/async'
import { asking } from '@/platform/dialogs'
import { back, depth, goBack, openPage, switchTab } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { askCondition } from '@/scenes/asking'
import { signIn, signOut } from '@/session'
import { changeStore } from '@/session/storeRecord'
import { findDevice, openApp, openDevice, setValues, users } from './app'
import { button, dialog, press, sees, tab, tap } from './screen'
import { answerNext, holdBack, misbehave, quiet, REFUSAL, watchCalls } from './service'
import { paramsOf } from './whole/params'
import { playList } from './whole/records'

// Starts on a tab with no page above it, which is why a `depth` of 0 later means that the user is
// back where the test began.
beforeEach(async () => {
  await openApp(users.manager)
  await switchTab('pages/users/users')
})

/**
 * Each entry ends in something that would appear by itself: a wheel, another page or a word.
 * `path` names the call to hold, and `start` goes as far as the press that sends it.
 */
const roads: Record<string, { path: string; start(): Promise<unknown> }> = {
  'a wheel that is read first': {
    path: '/app/map/getAllLocation',
    async start() {
      openPage('pages/myPagesGroup/storeDetail/storeDetail')
      await screen.getByText('场所地址').click()
    },
  },
  'the page after a save': {
    path: '/app/storeuser/saveStore-V2',
    async start() {
      openPage('pages/homePagesGroup/StoreListPage/AddNewStoreV')
      await screen.getByPlaceholder('请为新门店命名').fill('新店')
      await button('创建').click()
    },
  },
  'the word after a command': {
    path: '/app/topic',
    async start() {
      // Hands the page a limit that is already filled in, so it can be confirmed without typing.
      const item = { ...(await findDevice('switch')), MaxElectric: '10' }
      openPage('pages/devicesPagesGroup/deviceInfo/smartSwitch/smartSwitchMaxElec', { item })
      await button('确定').click()
    },
  },
}

test.each(Object.entries(roads))('%s does not follow a user who has left', async (_, { path, start }) => {
  const late = holdBack(path)
  await start()
  await late.asked
  back()
  // Longer than an indicator takes to come
  await sleep(500)
  // Vant puts this class on the body while a toast blocks clicks; left behind, it would lock the
  // page that the user went back to.
  expect(document.body).not.toHaveClass('van-toast--unclickable')
  await late.release()
  // Neither a page nor a dialogue may have been opened by the late answer.
  expect([depth.value, asking.value.length]).toEqual([0, 0])
})

test('a search that starts while its page is covered is known to run, without a word', async () => {
  // Not awaited, because the search first asks a question that is answered two lines below.
  const searching = searchWholeBus(await findDevice('superElectricityBoxLora'))
  const late = holdBack('/app/topic')
  await button('确定').click()
  await late.asked
  openPage('pages/myPagesGroup/feedback/feedback')
  await expect.poll(() => depth.value).toBe(1)
  await late.release()
  expect(asking.value).toEqual([])
  // The covered page shows no word, yet the caller still has to learn that the search runs.
  expect(await searching).toBe(true)
})

test('a setting that is held up says so, also to a user who has left', async () => {
  const device = await findDevice('SuperKongZhiPelmora2')
  // Marks the device as searching, which is the reason the setting is held up.
  await setValues(device, { SearchFlag: 1 })
  openSettings(device)
  await screen.getByText('电表协议').click()
  // Lets earlier readings finish, so that the call held next is the one sent by '确定'.
  await quiet()
  const late = holdBack('/app/device/getDevicePro')
  await button('确定').click()
  await late.asked
  back()
  await late.release()
  // Unlike the roads above, this word must follow the user, who would otherwise take the setting
  // for done.
  await sees('设备正在搜索中，请稍后操作')
})

const air =
  'pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionModelInfo/airConditionModelNewInfo'

/** What is saved when the user goes back at once, on a line so slow that the page below, or the same `again`, is read first. */
const saves: [
  string,
  { path: string; start(): Promise<unknown>; again?(): unknown; shows: string | RegExp },
][] = [
  [
    'a timing',
    {
      path: '/app/job/updateJob',
      async start() {
        const item = await findDevice('switch')
        openPage('pages/devicesPagesGroup/timingInfo/timingList/deviceTimingList', {
          item,
          timed: { type: 'switch' },
        })
        await tap('08:30')
        await press('关闭')
        await press('保存')
      },
      shows: /08:30.关闭/,
    },
  ],
  [
    'the state of a breaker',
    {
      path: '/app/topic',
      async start() {
        await openDevice('switch')
        await press('已打开')
        await press('确定')
      },
      // The state is looked for on the device's page, opened anew while the command is still held.
      again: () => openDevice('switch'),
      shows: '已关闭',
    },
  ],
  [
    'the name of a relay',
    {
      path: '/app/device/updatedevciedesc',
      async start() {
        openDetail(await findDevice('SuperKongZhiPelmora2'))
        await press('6路开关')
        await quiet()
        // Fields count from zero, so place 1 is the second relay. The wait before it keeps the
        // names being read from landing on top of the typed one.
        await screen.getByRole('textbox').nth(1).fill('新二路')
        await press('保存')
      },
      shows: '新二路',
    },
  ],
  [
    'the rest of a rent',
    {
      path: '/app/water-purifier/active',
      async start() {
        // With `sold` at 0 the page offers '激活设备', the step that this save depends on.
        openDetail({ ...(await findDevice('waterPurifier')), sold: 0 })
        await press('设置')
        await tap('激活设备')
        await screen.getByLabelText('激活天数').fill('99')
        await press('激活')
        // One step back is taken here and another by `goBack` in the test, both before the answer
        // is let through.
        back()
      },
      shows: '99',
    },
  ],
  [
    'a new play list',
    {
      path: '/app/audio/insertClassificationInfo',
      async start() {
        openPage(`${player}/musicPlayList`, { item: await findDevice('smartAudio4GOC'), type: 'back' })
        await press('新建列表')
        await screen.getByPlaceholder('请输入信息').fill('早间')
        await press('确定')
      },
      shows: '早间',
    },
  ],
  [
    'the name of a play list',
    {
      path: '/app/audio/updateSongListDesc',
      async start() {
        openPage(`${player}/musicSet`, await playList())
        await tap('编辑分类名称')
        await screen.getByPlaceholder('请输入分类名称').fill('早间')
        await press('确定')
      },
      shows: '早间',
    },
  ],
  [
    'the name of an air conditioner',
    {
      path: '/app/hxd/updateAirDesc',
      async start() {
        openPage(air, await paramsOf[air]())
        await press('子设置')
        await press(/修改空调名称/)
        await screen.getByPlaceholder('请输入名称').fill('东门')
        await press('确定')
      },
      shows: '东门',
    },
  ],
  [
    'the model of an air conditioner',
    {
      path: '/app/acStrategy/change-device-strategy',
      async start() {
        openPage(air, await paramsOf[air]())
        await tap('空调模型')
        await tap('全年分时模型')
        await press('保存')
      },
      shows: '全年分时模型',
    },
  ],
  [
    "the store's total meter",
    {
      path: '/app/electricity/saveVirtualDevice',
      async start() {
        // Has the next list of chosen devices come back empty, so '卖场温湿度' is added as a new one
        // and its name at the end stems from the save.
        answerNext('findVirtualDevice', { code: 0, data: [] })
        openPage('pages/homePagesGroup/homeEquipmentStatisticsList/homeEquipmentStatisticsSet')
        await press('添加')
        await screen.getByPlaceholder('输入设备名称').fill('卖场温湿度')
        await press(/卖场温湿度/)
        await press('保存')
      },
      shows: '卖场温湿度',
    },
  ],
  [
    'a class of devices',
    {
      path: '/app/classification/insertClassification',
      async start() {
        await switchTab('pages/deviceList/deviceList')
        await press('分类')
        await press('管理分类')
        await press('创建新分类')
        await dialog().getByRole('textbox').fill('烘焙设备')
        await press('确定')
      },
      shows: '烘焙设备',
    },
  ],
]

test.each(saves)(
  '%s that passes when the user has left shows all the same',
  async (_, { path, start, again, shows }) => {
    const late = holdBack(path, { slowLine: true })
    await start()
    await late.asked
    goBack()
    again?.()
    // Gives the page that is now open time to finish reading the old state. The save passes only
    // after that, so the new value shows only if the app brings it in later than its own reading.
    await quiet()
    await late.release()
    await sees(shows)
  },
)

/**
 * Limits are typed in plain units and sent as hundredths: '8' goes out as '800', '2' as '200' and
 * '70' as '7000'.
 */
const typeLimit = async (name: RegExp, limit: string) => {
  await press(name)
  await dialog().getByRole('textbox').fill(limit)
  await press('确定')
}

/**
 * Waits for the page to fall silent before typing, since names that are still being read could
 * replace the new one. `place` counts from zero.
 */
const typeName = async (place: number, name: string) => {
  await press('6路开关')
  await quiet()
  await screen.getByRole('textbox').nth(place).fill(name)
  await press('保存')
}

/** Changes in a row of what is sent whole, and the call that carries the last. */
const rows: [string, { open(): unknown; path: string; changes: (() => unknown)[]; sent: object }][] = [
  [
    'a limit',
    {
      // `void` drops what `openDetail` returns, so awaiting `open` waits for the device to be
      // found and not for anything the page may give back later.
      open: async () => void openDetail(await findDevice('nbWeather')),
      path: '/app/temp/updateth',
      changes: [
        () => typeLimit(/温度上限/, '8'),
        () => typeLimit(/温度下限/, '2'),
        () => typeLimit(/湿度上限/, '70'),
      ],
      sent: { body: expect.objectContaining({ tempHigh: '800', tempLow: '200', humHigh: '7000' }) },
    },
  ],
  [
    'a channel of an alarm',
    {
      // The two channels travel as one list, so the second call must hold '2,3'; a '3' alone would
      // have switched off the first choice.
      open: async () => void openDetail(await findDevice('WaterImmersionSensor4G')),
      path: 'notify-type',
      changes: ['短信通知', '电话通知'].map(name => () => screen.getByRole('checkbox', { name }).click()),
      sent: { body: expect.objectContaining({ notificationTypes: '2,3' }) },
    },
  ],
  [
    'the name of a relay',
    {
      // All names go out in one array, and the last call has to hold both new ones although each
      // was typed on a freshly opened page.
      open: async () => void openDetail(await findDevice('SuperKongZhiPelmora2')),
      path: '/app/device/updatedevciedesc',
      changes: [() => typeName(1, '新二路'), () => typeName(2, '新三路')],
      sent: {
        body: expect.arrayContaining(
          ['新二路', '新三路'].map(verProperty => expect.objectContaining({ verProperty })),
        ),
      },
    },
  ],
  [
    'the name of a device',
    {
      open: async () => void openSettings(await findDevice('switch')),
      path: '/app/device/updateDeviceNickName',
      changes: [
        async () => {
          await press(/设备名称/)
          await screen.getByPlaceholder('请输入名称').fill('新风')
          await press('确定')
        },
        async () => {
          // Leaves the name untouched and only ticks the box; the address sent must still carry
          // '新风' next to the '=Y'.
          await press(/设备名称/)
          await screen.getByRole('checkbox').click()
          await press('确定')
        },
      ],
      sent: { url: expect.stringMatching(`${encodeURIComponent('新风')}&.*=Y`) },
    },
  ],
  [
    'the state of an air conditioner',
    {
      // Mode and fan speed are sent together, so the press on '低' must repeat the 'D' chosen
      // before it.
      open: async () => void openPage(air, await paramsOf[air]()),
      path: '/app/hxd/sendOrderToAir',
      changes: [() => press('除湿'), () => press('低')],
      sent: { body: expect.objectContaining({ mode: 'D', windSpeed: 'L' }) },
    },
  ],
]

test.each(rows)(
  '%s that was changed as the user left is kept by the next changes',
  async (_, { open, path, changes, sent }) => {
    const calls = watchCalls()
    const late = holdBack(path, { slowLine: true })
    for (const change of changes) {
      // Leaves all pages, so each change starts on a page opened anew while the first call is
      // still held. Nothing typed can survive in the page itself.
      back(depth.value)
      await open()
      await change()
      await late.asked
    }
    await late.release()
    // One call per change is expected: none is merged or lost, and the last carries the sum of
    // them.
    await expect.poll(() => calls(path).length).toBe(changes.length)
    expect(calls(path).at(-1)).toMatchObject(sent)
  },
)

test('who only chooses waits for no change, and keeps tab and choice as it passes', async () => {
  const [first] = await readClasses(stored.storeId)
  const late = holdBack('/updateClassification', { slowLine: true })
  // Not awaited: the new name stays under way while the user goes on choosing.
  postUpdateSort(first.id, '新分类')
  askCondition()
  await tab('照明').click()
  // The promise settles with the choice once the page is saved, so it is kept here and awaited
  // after '保存'.
  const times = openPage('pages/scenePagesGroup/sceneGroup/sceneExecutionTime/sceneExecutionTime', {})
  await press('六')
  await late.release()
  await press('保存')
  // The held answer came between the press on '六' and the save, and must not have undone that
  // press.
  expect((await times)?.repeatTimeDesc).not.toContain('SAT')
  await expect.element(tab('新分类')).toBeVisible()
  // The class list has changed under the open page, yet the selected tab must remain the user's.
  await expect.element(tab('照明')).toHaveAttribute('aria-selected', 'true')
})

test('a change that could not start from the one before says so on whatever page', async () => {
  const late = holdBack('notify-type', { slowLine: true })
  for (const name of ['短信通知', '电话通知']) {
    openDetail(await findDevice('WaterImmersionSensor4G'))
    await screen.getByRole('checkbox', { name }).click()
    await late.asked
    back(depth.value)
  }
  // Set only after both changes were made, so it meets the reading that the second change needs
  // once the first has passed.
  await misbehave({ path: '/app/device-warn-event-reminder/config', answer: 'refuse' })
  await late.release()
  // No page of the device is open any more, so the refusal has to show on the tab.
  await sees(REFUSAL)
})

const sound = { key: 'music/trial/1', iotId: 'a1', desc: '促销', filePath: '/a.mp3' }

/** What is under way as the user signs out, and what it would send next. */
test.each([
  ['a change of the store', () => changeStore({ storeName: '新名' }), 'get-store-detail', 'updateStore'],
  ['an upload', () => uploadAudio(new Blob(['abc']), sound), '/bucket', '/callback'],
])('%s ends with the sign-in under which it was begun', async (_, start, slow, sent) => {
  const late = holdBack(slow)
  // Turns a rejection into a value at once; otherwise it could count as unhandled before the test
  // gets to look at it.
  const ended = start().catch(error => error)
  await late.asked
  await signOut()
  // Someone else is signed in before the answer comes, so a next step sent now would run under the
  // wrong user.
  await signIn(users.reporter.mobile, users.reporter.password)
  // Watching starts after the new sign-in, so its calls are not counted.
  const calls = watchCalls()
  await late.release()
  expect(await ended).toBeInstanceOf(Settled)
  expect(calls(sent)).toEqual([])
})
