/*
 * Builds and changes whole scenes and batch timings through their editors and checks the bodies
 * sent to the service. Each test starts as manager on the scenes tab, begins recording with
 * `watchCalls` before the save, and reads the recorded calls once the pages have moved on.
 * Refusals and held answers are set up just before the step they are meant for. The lines shown in
 * the editor and the body sent are checked separately, since either could be wrong alone.
 */
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { back, depth, openPage, switchTab, topPage } from '@/platform/pageStack'
import { newTiming } from '@/scenes/batchTiming'
import { draftOf } from '@/scenes/record'
import { openApp, users } from '../app'
import { press, sees, swipeAway, tap, top, turnTo } from '../screen'
import { holdBack, misbehave, REFUSAL, watchCalls } from '../service'
import { rows, tapDevice } from './hand'
import { storedItems } from './items'

beforeEach(async () => {
  await openApp(users.manager)
  await switchTab('pages/scenePages/scenePages')
})

/**
 * Titles of the lines that can be swiped away, in page order: conditions or schedules first, then
 * actions.
 */
const lines = () => rows('.van-swipe-cell .van-cell__title > span')
/**
 * The link stands under both lists: 0 adds a condition or schedule, 1 an action.
 */
const addTo = (list: 0 | 1) => top().getByText('继续添加').nth(list).click()

/** Turns a wheel on the page; `place` tells apart those that have the same entries. */
async function turnWheel(entry: string, place = 0) {
  const option = top().getByRole('button', { name: entry, exact: true }).nth(place)
  // Presence is enough, because an entry may lie outside the visible part of its wheel. The click
  // is then made on the element itself, whereas a locator's click would first wait until the entry
  // could be reached.
  await expect.element(option).toBeInTheDocument()
  ;(option.element() as HTMLElement).click()
}

test('a scene is built from nothing, saved, and changed', async () => {
  const calls = watchCalls()
  const { motion } = storedItems().conditions
  const { signOn, warning } = storedItems().actions
  await press('添加场景')
  // Each part is asked for in turn: first a condition is missing, then, at the next save, an
  // action.
  await tap('保存')
  await sees('请添加触发条件')
  await tap('第一步 添加触发条件')
  await tapDevice(motion.deviceName, motion.deviceName)
  await tap('有人移动')
  await tap('保存')
  await sees('请添加执行动作')
  await tap('第二步 添加执行动作')
  await tapDevice(signOn.deviceName, signOn.deviceName)
  await tap('招牌灯')
  await turnTo('打开')
  await addTo(1)
  await tap('预警通知')
  await tap('全部满足')
  await turnTo('满足任意一个')

  await tap('执行时间段')
  await turnWheel('22时')
  // Hours of the begin and of the end have the same entries, and 1 picks the second wheel. The
  // minutes of the end stay at 59, so the span runs from 22:00:00 over midnight to 06:59:59.
  await turnWheel('06时', 1)
  // All days are ticked at first, so this unticks the whole week and the save has to be refused.
  for (const day of '日一二三四五六') await press(day)
  await tap('保存')
  await sees('请选择星期')
  // Ticked Saturday first, yet both the line and the body put Sunday first.
  for (const day of '六日') await press(day)
  await tap('月份')
  await tap('夏季月份')
  // The first save closes the months, the second the span of time.
  await tap('保存')
  await tap('保存')
  await sees('22:00-06:59,周日,周六')

  await tap('保存')
  const name = screen.getByPlaceholder('请输入名称')
  // The name is proposed from the condition and the first action; the warning, which comes second,
  // is not in it.
  await expect.element(name).toHaveValue(`当${motion.deviceName}有人移动  则${signOn.deviceName}招牌灯打开`)
  // A blank counts as no name.
  await name.fill(' ')
  await tap('下一步')
  await sees('请输入名称')
  await name.fill('迎客 & 100%')
  await tap('照明')
  // One refusal must leave the name and class in place, so that the same button can send the scene
  // again. That makes two calls, and the last is the one checked.
  await misbehave({ path: '/app/smartmode/insert', answer: 'refuse', times: 1 })
  await tap('下一步')
  await sees(REFUSAL)
  await tap('下一步')
  await sees('场景数量：4个')
  // Shared by the insert and the later update. The immediacy fields are derived from the motion
  // condition, not entered by the user.
  const scene = {
    typeId: '1010001',
    smartModeName: '迎客 & 100%',
    condition: 'or',
    effective: true,
    storeId: expect.anything(),
    effectiveTimeVo: {
      beginTime: '22:00:00',
      endTime: '06:59:59',
      repeatTimeDesc: ['sunday', 'saturday'],
      repeatMonthDesc: [5, 6, 7, 8, 9, 10],
    },
    conditionsVoList: [motion],
    resultVoList: [signOn, warning],
    isImmediacy: true,
    isImmediacyCloudType: 'ali',
    immediacyIotId: motion.iotId,
  }
  // `warnMsg` stands apart because it follows from the warning among the actions and must be gone
  // from the update, where that action is removed.
  expect(calls('/insert').at(-1)?.body).toEqual({ ...scene, warnMsg: true })

  await tap('照明')
  await tap('迎客 & 100%')
  await tap('满足任意一个')
  // Confirms the wheel without turning it: the update must still say 'or'.
  await turnTo()
  await tap('招牌灯打开')
  await tap('招牌灯')
  await turnTo('关闭')
  await expect.poll(lines).toEqual(['有人移动', '招牌灯关闭', '预警通知'])
  await swipeAway('预警通知')
  // It stays in its class.
  await misbehave({ path: '/app/smartmode/queryType', answer: 'refuse', times: 1 })
  // A scene that already has a class can be saved although the classes cannot be read.
  await tap('保存')
  await tap('下一步')
  await expect.poll(() => depth.value).toBe(0)
  expect(calls('/updateSmartMode')[0].body).toEqual({
    ...scene,
    id: expect.any(String),
    uuid: expect.any(String),
    resetTag: null,
    resultVoList: [{ ...signOn, porpertyValue: [expect.objectContaining({ value: 'OFF' })] }],
  })

  await tap('照明')
  await press('操作日志')
  // The newest entry comes first, so the change has to stand before the creation.
  await expect.poll(() => rows('.entry').join()).toMatch(/修改执行动作王芳13800000001操作.*创建场景/)
})

test('a batch timing is led from schedule to editor, saved, and changed', async () => {
  const calls = watchCalls()
  const { outletOff } = storedItems().timingActions
  await tap('批量定时')
  await tap('开店与闭店')
  // The first addition leads on by itself through schedule, device and action; the editor appears
  // only at the end.
  await press('添加定时')
  await turnWheel('08时')
  // Unticks Sunday and Saturday, which leaves MON to FRI in the first schedule.
  for (const day of '日六') await press(day)
  await tap('保存')
  await tapDevice('咖啡机', '咖啡机插排')
  await tap('16A插孔打开')
  await expect.poll(lines).toEqual(['08:00', '16A插孔打开'])

  // Each step back loses only itself.
  back()
  // Going back from the editor reaches the choice of action with the last choice marked; one step
  // further, the search still holds its text.
  expect(topPage.value?.path).toMatch(/batchTimingChooseResultDevice$/)
  await expect.poll(() => rows('[aria-current]')).toEqual(['16A插孔打开'])
  back()
  await expect.element(top().getByPlaceholder('输入设备名称')).toHaveValue('咖啡机')
  await tap('咖啡机插排')
  await tap('16A插孔关闭')
  // The second choice replaces the first instead of being added to it.
  await expect.poll(lines).toEqual(['08:00', '16A插孔关闭'])

  await addTo(0)
  // The days are left alone, so this schedule names all seven.
  await turnWheel('00时')
  await tap('保存')
  await expect.poll(lines).toHaveLength(3)
  await tap('保存')
  await tap('确定')
  await sees('请输入定时名称')
  await screen.getByPlaceholder('请输入定时名称').fill('断电')
  await tap('确定')
  await expect.poll(() => depth.value).toBe(0)
  const [{ body: timing }] = calls('/insertBatchJob')
  // A schedule is written as second, minute, hour: 08:00 becomes '0 00 08'.
  expect(timing).toEqual({
    classId: '1010004',
    storeId: expect.anything(),
    name: '断电',
    tag: true,
    time: ['0 00 08 ? * MON,TUES,WED,THURS,FRI *', '0 00 00 ? * SUN,MON,TUES,WED,THURS,FRI,SAT *'],
    devices: [outletOff],
  })

  await tap('开店与闭店')
  await tap('断电')
  // Removes the first schedule and changes the minute of the other, so 00:00 becomes 00:02 and '0
  // 02 00' is the only time left.
  await swipeAway('08:00')
  await tap('00:00')
  await turnWheel('02分')
  await tap('保存')
  await expect.poll(lines).toEqual(['00:02', '16A插孔关闭'])
  await tap('保存')
  await tap('确定')
  await expect.poll(() => depth.value).toBe(0)
  // The body of the insert is the base, so anything that changed besides these three fields would
  // show.
  expect(calls('/updateBatchJob')[0].body).toEqual({
    ...timing,
    id: expect.any(String),
    storeId: '101',
    time: ['0 02 00 ? * SUN,MON,TUES,WED,THURS,FRI,SAT *'],
  })
})

test('a batch timing without an action or a schedule is not saved', async () => {
  await tap('批量定时')
  await tap('冬季供暖（十一月至次年三月）')
  await tap('提前供暖')
  await swipeAway(storedItems().timingActions.heat.desc)
  await tap('保存')
  await sees('请添加执行动作')
  await swipeAway('06:45')
  await tap('保存')
  // Now both parts are missing and the schedule is named, so it is checked before the action.
  await sees('请添加定时时间')
})

test('a proposed name follows the parts of its scene', async () => {
  const { conditions, actions } = storedItems()
  const smartInfo = {
    ...draftOf(),
    id: '1',
    smartModeName: '当雨天  则预警通知',
    conditionsVoList: [conditions.rain],
    resultVoList: [actions.warning, actions.message],
  }
  openPage('pages/scenePagesGroup/sceneGroup/sceneInfo/sceneInfo', { smartInfo, pageType: 'SmartMove' })
  await swipeAway('预警通知')
  await press('保存')
  await expect.element(screen.getByPlaceholder('请输入名称')).toHaveValue('当雨天  则发短信')
})

/**
 * What differs between the two editors: the request that saves, the button that sends it, and how
 * an unsaved draft is opened.
 */
const editors = {
  scene: {
    path: '/app/smartmode/insert',
    finish: '下一步',
    open() {
      const { conditions, actions } = storedItems()
      const smartInfo = {
        ...draftOf(),
        conditionsVoList: [conditions.motion],
        resultVoList: [actions.signOn],
      }
      openPage('pages/scenePagesGroup/sceneGroup/sceneInfo/sceneInfo', {
        smartInfo: { ...smartInfo, id: '' },
        pageType: 'SmartMove',
      })
    },
  },
  'batch timing': {
    path: '/app/job/insertBatchJob',
    finish: '确定',
    open() {
      const devices = [storedItems().timingActions.outletOff]
      openPage('pages/scenePagesGroup/timingGroup/batchTimingInfo/batchTimingInfo', {
        batchTimingInfo: { ...newTiming('1010004', '0 00 08 ? * MON *'), name: '断电', devices },
      })
    },
  },
}

test.each(Object.entries(editors))(
  'a new %s is saved once, and its editor ends, when the user goes back to it during the save',
  async (_, { path, finish, open }) => {
    const calls = watchCalls()
    const saving = holdBack(path)
    open()
    await press('保存')
    await press(finish)
    // Goes back only once the request is out and still unanswered. The answer then has to close
    // the editor by itself, without a second request.
    await saving.asked
    back()
    await saving.release()
    await expect.poll(() => depth.value).toBe(0)
    expect(calls(path)).toHaveLength(1)
  },
)
