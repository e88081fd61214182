/*
 * Covers the lists of scene classes, scenes and batch timings: making, renaming, sorting, pinning,
 * switching, moving and deleting, along with rights and older page paths. Several tests hold back
 * or spoil an answer at a chosen moment and then check that the list, the editor and the service
 * still agree. Each test opens the app itself, because the user differs, and `names` and `submit`
 * serve the lists and dialogs of both kinds.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { openScenes } from '@/devices/links'
import { back, depth, openPage, switchTab } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { openApp, users } from '../app'
import { button, closed, dialog, drag, longPress, press, sees, swipeAway, tap, toggle, top } from '../screen'
import { answerNext, holdBack, misbehave, quiet, REFUSAL, watchCalls } from '../service'
import { rows } from './hand'
import { storedItems } from './items'

async function openTab(user = users.manager) {
  await openApp(user)
  await switchTab('pages/scenePages/scenePages')
}

/**
 * The first three characters are enough to tell the entries apart: '冷链与' stands for a longer name.
 */
const names = () => rows('.name').map(name => name?.slice(0, 3))

async function submit(text?: string) {
  // Without a text the dialog is only confirmed. A single blank is truthy, so it is typed and can
  // be refused.
  if (text) await dialog().getByRole('textbox').fill(text)
  await dialog().getByText('确定').click()
}

async function hold(name: string, entry: string) {
  await longPress(top().getByText(name))
  await dialog().getByText(entry).click()
}

// Each row gives the tab, a class that exists already and so serves as the duplicate, and the
// names left at the end in their order.
test.each([
  ['场景', '照明', ['新&名', '照明', '冷链与']],
  ['批量定时', '开店与闭店', ['新&名', '开店与']],
])('classes of %s are made, renamed, sorted and deleted', async (tab, first, left) => {
  await openTab()
  await tap(tab)
  await tap('新建分类')
  await submit(' ')
  await sees('请输入分类名称')
  await submit(first)
  await sees('分类名称已存在')
  // A refused name stays in the field, so it can be corrected.
  await expect.element(screen.getByRole('textbox')).toHaveValue(first)
  await submit('夜间')
  await sees('夜间')
  await closed()

  await tap('管理分类')
  await sees('创建新分类')
  await tap('夜间')
  // The next query is answered without a list, and the new name has to appear all the same.
  answerNext('/query', { code: 1 })
  await submit('新&名')
  await closed()
  await expect.poll(names).toContain('新&名')
  // Deletes the second class. The one made above stands last, so four scene classes become three
  // and the new one gets the index `left.length - 1`.
  await top().getByRole('button', { name: /^删除/ }).nth(1).click()
  await submit()
  await closed()
  await expect.poll(names).toHaveLength(left.length)
  const calls = watchCalls()
  await drag(left.length - 1, 0)
  // One drag sends the order once. The page is then left and opened again to see that the order
  // holds.
  await expect.poll(() => calls('ids=')).toHaveLength(1)
  back()
  await tap('管理分类')
  await expect.poll(names).toEqual(left)
})

test('a class that is being named while the store changes goes to the store where it was begun', async () => {
  await openTab()
  await tap('新建分类')
  // Keeps the store in which the dialog was opened, before the next line changes it.
  const { storeId } = stored
  stored.storeId = 102
  const calls = watchCalls()
  await submit('夜间')
  await expect
    .poll(() =>
      calls('/insertType')
        .map(({ url }) => url)
        .join(),
    )
    .toMatch(`storeId=${storeId}`)
})

test('a class switches its scenes, stays as it was after a refusal, and its tab outlasts the log', async () => {
  await openTab()
  await misbehave({ path: '/app/smartmode/setSmartmodeTypeSwitch', answer: 'refuse', times: 1 })
  await toggle('空调与喷雾').click()
  await sees(REFUSAL)
  // The switch has to fall back after the refusal, and the second click must then turn it on.
  await expect.element(toggle('空调与喷雾')).not.toBeChecked()
  await toggle('空调与喷雾').click()
  await expect.element(toggle('空调与喷雾')).toBeChecked()
  // Scenes without a class are listed too, but as a group that cannot be switched.
  await expect.element(toggle('未分类')).not.toBeInTheDocument()
  await tap('空调与喷雾')
  // Turning the class on has turned on the scene inside it.
  await expect.element(toggle('蔬果保湿')).toBeChecked()
  back()

  await tap('批量定时')
  await tap('执行日志')
  await expect.poll(() => depth.value).toBe(1)
  back()
  // Can be tapped only if the tab of timings is still chosen after the return from the log.
  await tap('开店与闭店')
  await toggle('开店').click()
  await expect.element(toggle('开店')).not.toBeChecked()
  await button('操作日志').first().click()
  await expect.poll(() => rows('.entry').join()).toMatch(/关闭定时.*创建定时/)
  back()
  await swipeAway('闭店')
  await sees('是否删除本条定时')
  await submit()
  await expect.poll(names).toEqual(['开店'])
})

test('scenes are sorted, pinned, deleted and moved under their own name', async () => {
  await openTab()
  await tap('照明')
  await tap('排序')
  // The new order is refused once, so the first '完成' must keep sorting open and the second must
  // send it again.
  await drag(0, 2)
  await misbehave({ path: '/app/smartmode/setSmartmodeSort', answer: 'refuse', times: 1 })
  await tap('完成')
  await sees(REFUSAL)
  await tap('完成')
  await expect.element(button('排序')).toBeVisible()
  // The first pin is held back while the list is left, opened again and a second scene pinned. The
  // later pin has to end on top, with the earlier one right below it.
  const slow = holdBack('setSmartmodeSort', { slowLine: true })
  await hold('天黑开招牌灯', '排序置顶')
  await slow.asked
  back()
  await tap('照明')
  await hold('外摆区灯带', '排序置顶')
  await slow.release()
  await expect.poll(names).toEqual(['外摆区', '天黑开', '无人时'])
  await closed()
  await hold('无人时调暗', '删除')
  await sees('是否删除本条场景')
  await submit()
  await closed()
  await expect.poll(names).toEqual(['外摆区', '天黑开'])

  await hold('天黑开招牌灯', '管理分类')
  await tap('未分类')
  await tap('下一步')
  // The count is that of the class the scene is moved to, seen before that class is opened.
  await sees('场景数量：1个')
  await tap('未分类')
  await sees('天黑开招牌灯')
})

// The last column is the field that must be false in the body: `effective` for a scene, `tag` for
// a timing.
test.each([
  ['场景', '照明', '天黑开招牌灯', '/app/smartmode/querySmartmodeByTypeId', '下一步', { effective: false }],
  ['批量定时', '开店与闭店', '开店', '/app/job/queryBatchJobs', '确定', { tag: false }],
])(
  'of %s, one switched off is saved so, though its list is not read again',
  async (tab, group, name, path, finish, off) => {
    await openTab()
    await tap(tab)
    await tap(group)
    // The list cannot be read again from here on, so the switched state can only come from what
    // the app keeps itself.
    await misbehave({ path, answer: 500 })
    const slow = holdBack('Status')
    await toggle(name).click()
    await slow.asked
    // Clicks the row while the switch is still unanswered; `force` skips the checks that would
    // make the click wait. The former state must not reach the save that way.
    await top().getByText(name, { exact: true }).click({ force: true })
    await slow.release()
    await expect.element(toggle(name)).not.toBeChecked()
    await tap(name)
    await press('保存')
    // Begins after the switch was sent, so only the save itself is counted.
    const calls = watchCalls()
    await press(finish)
    await expect.poll(() => calls('/update')).toMatchObject([{ body: off }])
  },
)

// The fourth column is the part removed before the save: a condition of the scene, a schedule of
// the timing.
test.each([
  ['场景', '照明', '天黑开招牌灯', '雨天', '下一步'],
  ['批量定时', '开店与闭店', '开店', '09:00', '确定'],
])('of %s, one that is opened again while it is being saved shows what was saved', async (...texts) => {
  const [tab, group, name, part, finish] = texts
  await openTab()
  await tap(tab)
  await tap(group)
  await tap(name)
  await swipeAway(part)
  await press('保存')
  const saving = holdBack('/update', { slowLine: true })
  await press(finish)
  await saving.asked
  // Leaves both the last step of the save and the editor, so that the entry is opened again from
  // the list before the answer has come.
  back(2)
  await tap(name)
  await saving.release()
  // Steps forward and back once more: the editor must show the saved state, without the removed
  // part.
  await press('保存')
  back()
  await expect.element(top().getByText(part)).not.toBeInTheDocument()
})

test('the scenes of a device, of its air conditioner and of a channel', async () => {
  await openTab()
  const { conditions, actions } = storedItems()
  // Each row holds the arguments of `openScenes` and the names it has to find. The first cuts the
  // last character off the id of a condition and must still find its scene; the others narrow the
  // device to a channel or an air conditioner.
  const roads: [Parameters<typeof openScenes>, string[]][] = [
    [[{ iotId: conditions.channelWarm.iotId.slice(0, -1) }], ['冷库温']],
    [[actions.closingCall, { relayInfo: { realProperty: 'PWM2' } }], ['外摆区']],
    [
      [actions.cool, { airIndex: '3' }],
      ['一键关', '高温开', '潮湿时'],
    ],
  ]
  for (const [road, found] of roads) {
    openScenes(...road)
    await expect.poll(names).toEqual(found)
  }
  await swipeAway('高温开空调')
  await expect.poll(names).toEqual(['一键关', '潮湿时'])
})

test('who may only look changes nothing, and without the right no class is read', async () => {
  await openTab(users.clerk)
  await expect.element(toggle('照明')).toHaveClass('van-switch--disabled')
  // The buttons are missing altogether, whereas the switch above is shown but disabled.
  expect(button(/添加场景|新建分类/).elements()).toEqual([])
  await tap('照明')
  await tap('天黑开招牌灯')
  await tap('雨天')
  await tap('执行时间段')
  await quiet()
  // The two taps before opened nothing: the depth is still 2, the list and the scene.
  expect([depth.value, button(/保存|继续添加/).elements()]).toEqual([2, []])

  const calls = watchCalls()
  // Takes the rights away while the app is open; the tab must notice on the return and not ask for
  // the classes.
  stored.roleBtn = []
  back(2)
  await sees('暂无权限')
  expect(calls('/queryType')).toEqual([])
})

test('the older pages of classes, scenes and months open', async () => {
  await openTab()
  openPage('pages/scenePagesGroup/sceneClassGroup/sceneClassList', { kind: 'timings' })
  await expect.poll(names).toEqual(['开店与', '冬季供'])
  openPage('pages/scenePagesGroup/sceneGroup/sceneInfoList/sceneInfoList', {
    kind: 'scenes',
    classificationInfo: { id: '1010001', name: '照明' },
  })
  await sees('天黑开招牌灯')
  const months = openPage('pages/devicesPagesGroup/timingInfo/timingChooseMonth/timingChooseMonth', {
    monthList: [6],
  })
  // Unticks the only month, so the save is refused.
  await tap('6月')
  await tap('保存')
  await sees('请选择月份')
  for (const month of ['11月', '2月']) await tap(month)
  await tap('保存')
  // Ticked as 11 and 2, but returned in the order of the year.
  expect(await months).toEqual([2, 11])
})

test('a scene is not saved into classes that could not be read', async () => {
  await openTab()
  // Waits until the tab has read its classes, so that the single failure below meets the reading
  // of the page under test.
  await sees('照明')
  await misbehave({ path: '/app/smartmode/queryType', answer: 500, times: 1 })
  const { conditions, actions } = storedItems()
  openPage('pages/scenePagesGroup/sceneGroup/sceneClassification/sceneClassification', {
    sceneLinkageBaseModel: { conditionsVoList: [conditions.rain], resultVoList: [actions.delay] },
  })
  await expect.element(button('重试')).toBeVisible()
  // Going on stays barred until the classes are there, since a new scene needs one.
  await expect.element(button('下一步')).toBeDisabled()
  await tap('重试')
  await expect.element(button('下一步')).toBeEnabled()
})
