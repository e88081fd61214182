/*
 * Walks through the pages that list, edit and log timings, and checks both the wording on screen
 * and the cron expression or status that reaches the service. Much of it is about order:
 * `misbehave` has calls refused and `holdBack` keeps an answer waiting until `release`, so a test
 * can open or leave a page while a call is under way. What was saved or paused must win over an
 * older list, also when the list cannot be read again.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import {
  getDeviceAutoRebootJob,
  getDeviceTimingList,
  type JobTarget,
  postUpdateJobStatus,
  type StoredJob,
} from '@/api/devices/timings'
import { openTimings } from '@/devices/links'
import { back, depth } from '@/platform/pageStack'
import { findDevice, openApp, users } from '../../app'
import { button, dialog, onTop, press, sees, slide, top } from '../../screen'
import { answerNext, holdBack, misbehave, quiet, REFUSAL, watchCalls } from '../../service'

/**
 * The arguments form the target: the device alone, or with an index as in `jobsOf(device.iotId,
 * 5)`.
 */
const jobsOf = async (...target: JobTarget) => (await getDeviceTimingList(target)).data

async function openBreaker(account = users.manager) {
  await openApp(account)
  const device = await findDevice('switch')
  openTimings(device, { type: 'switch' })
  return device
}

test('a timing is changed, paused and deleted, and the log tells of it', async () => {
  const { iotId } = await openBreaker()
  await button(/^08:30 打开 工作日/).click()
  await button('六').click()
  await button('关闭').click()
  await screen.getByText('月份').click()
  await screen.getByText('夏季月份').click()
  await press('保存')
  await sees('5,6,7,8,9,10月')
  // The month sheet has a 保存 of its own and must be gone before the editor's is pressed.
  await expect.element(screen.getByText('夏季月份')).not.toBeInTheDocument()
  await button('保存').click()
  await expect.element(button(/^08:30 关闭 .*周六/)).toBeVisible()
  // The fields are second, minute, hour, day of month, month, weekday and year, so this is
  // 08:30:00 on Monday to Saturday from May to October.
  expect((await jobsOf(iotId))?.[0].cronExpression).toBe(
    '0 30 08 ? 5,6,7,8,9,10 MON,TUES,WED,THURS,FRI,SAT *',
  )

  const running = screen.getByRole('switch', { name: '08:30' })
  await misbehave({ path: '/app/job/updateJobStatus', answer: 'refuse', times: 1 })
  await running.click()
  await sees(REFUSAL)
  await expect.element(running).toBeChecked()
  await running.click()
  await expect.element(running).not.toBeChecked()

  await button('删除定时').first().click()
  await button('确定').click()
  await expect.element(running).not.toBeInTheDocument()
  await button('操作日志').click()
  await button(/删除 08:30 关闭/).click()
  await expect.element(dialog()).toHaveTextContent('周五,周六 5,6,7,8,9,10月')
})

test('a timing without a status is paused, saved so and shown as saved though its list is not read again', async () => {
  await openApp(users.manager)
  const device = await findDevice('switch')
  const [job] = (await jobsOf(device.iotId)) ?? []
  await misbehave({ path: '/app/job/getDeviceJob', answer: 500 })
  // The list is readable once and leaves the status open; what is shown after that has to come
  // from what the user did.
  answerNext('/app/job/getDeviceJob', { code: 0, data: [{ ...job, status: null }] })
  openTimings(device, { type: 'switch' })
  await button('08:30').click()
  await press('关闭')
  await expect.element(screen.getByRole('switch', { name: '08:30' })).not.toBeChecked()
  await press(/^08:30 打开/)
  await press('六')
  const calls = watchCalls()
  await press('保存')
  // 1 stands for paused, so the status set in the list went into the save although the job was
  // read with null.
  expect(calls('/app/job/updateJob')).toMatchObject([{ body: { status: 1 } }])
  await expect.element(button(/^08:30 打开 .*周六/)).toBeVisible()
})

test('who may only look can neither add, change, switch nor delete', async () => {
  await openBreaker(users.clerk)
  await expect.element(screen.getByRole('switch', { name: '08:30' })).toHaveClass('van-switch--disabled')
  await expect.element(button(/定时$/)).not.toBeInTheDocument()
  const below = depth.value
  await button(/^08:30/).click()
  // Gives a page that should not open the time to do so; the depth would otherwise be compared too
  // early.
  await quiet()
  expect(depth.value).toBe(below)
})

test.each<[string, path: string, pause: (job: StoredJob) => Promise<unknown>]>([
  [
    'it is being paused',
    '/app/job/updateJobStatus',
    () => screen.getByRole('switch', { name: '08:30' }).click(),
  ],
  [
    'its list is read, after a colleague has paused it,',
    '/app/job/getDeviceJob',
    async job => {
      await press('操作日志')
      // The log has to be on top before `back`, which would otherwise leave the list.
      await onTop().toBe('timingLog')
      await postUpdateJobStatus(job.jobId, 1)
      back()
    },
  ],
])('a timing that is opened while %s is saved as paused', async (_, path, pause) => {
  const { iotId } = await openBreaker()
  await sees('08:30')
  const [job] = (await jobsOf(iotId)) as StoredJob[]
  const late = holdBack(path, { slowLine: true })
  await pause(job)
  // From here the call is on its way but unanswered, so the timing is opened on the old status and
  // must take over the new one when the answer arrives.
  await late.asked
  await button(/^08:30/).click()
  await late.release()
  const calls = watchCalls()
  await press('保存')
  await expect.poll(() => calls('/app/job/updateJob')).toMatchObject([{ body: { status: 1 } }])
})

/** Adds Saturday to a timing on a slow line, and goes back to the list at once. */
async function leaveWhileSaving() {
  await openBreaker()
  await press(/^08:30/)
  await press('六')
  const saving = holdBack('/app/job/updateJob', { slowLine: true })
  await press('保存')
  await saving.asked
  back()
  // The save is still unanswered; the caller has to release it.
  return saving
}

test('a timing that is opened again while it is being saved starts from what was saved', async () => {
  const saving = await leaveWhileSaving()
  await press(/^08:30/)
  await saving.release()
  await press('关闭')
  const calls = watchCalls()
  await press('保存')
  await expect
    .poll(() => calls('/app/job/updateJob'))
    .toMatchObject([{ body: { cronExpression: expect.stringContaining('FRI,SAT') } }])
})

test('a timing that was saved and could not be read since is not opened on its old state', async () => {
  const saving = await leaveWhileSaving()
  await misbehave({ path: '/app/job/getDeviceJob', answer: 'refuse', times: 2 })
  await saving.release()
  // The read after the save is the first refusal, and the one started by the first press is the
  // second. The second press then reads well and opens the editor with Saturday chosen.
  for (let refusals = 2; refusals; refusals--) {
    await sees(`未能更新：${REFUSAL}`)
    await press(/^08:30/)
  }
  await expect.element(button('六')).toHaveAttribute('aria-pressed', 'true')
})

test('a first timing that is not read back is not denied; the last one deleted leaves none', async () => {
  await openApp(users.manager)
  openTimings(await findDevice('loRa10AChaZuo'), { type: 'switch' })
  await sees('暂无定时')
  await press('添加定时')
  await misbehave({ path: '/app/job/getDeviceJob', answer: 'refuse', times: 1 })
  await press('保存')
  await press('未能更新，点击重试')
  // With no number of times the refusals go on, so the list has to know that it is empty without
  // another read.
  await misbehave({ path: '/app/job/getDeviceJob', answer: 'refuse' })
  await press('删除定时')
  await press('确定')
  await sees('暂无定时')
  await press('添加定时')
  await press('返回')
  await quiet()
  await expect.element(top()).toHaveTextContent('暂无定时')
})

test('an air timing needs its settings and a day; words go to a controller without the code library', async () => {
  await openApp(users.manager)
  const device = await findDevice('airCondition')
  openTimings(device, { type: 'air', slot: { pid: device.iotId, airIndex: '5', row: '105' } })
  await button('添加定时').click()
  await button('打开').click()
  await button('保存').click()
  await sees('空调参数待设置')
  for (const title of ['模式', '温度', '速度', '风向']) {
    await button(new RegExp(`^${title}`)).click()
    await button('确定').click()
    // The next picker has the same button, so it may be opened only when this one has gone.
    await expect.element(button('确定')).not.toBeInTheDocument()
  }
  // All seven days are chosen at the start; one press on each clears them and leads to the
  // message.
  for (const day of '日一二三四五六') await button(day).click()
  await button('保存').click()
  await sees('请选择星期')
  await button('三').click()
  await button('保存').click()
  await expect.element(button(/^00:00 打开 自动 制冷 16度 风向上 周三/)).toBeVisible()
  expect(await jobsOf(device.iotId, 5)).toMatchObject([
    { param: { code: '105', Mode: 'Cold', Speed: 'Auto', WindDirection: 'U', SetTemperature: '16' } },
  ])
})

test('the slider gives the stop under its thumb, and ends with its track', async () => {
  await openApp(users.manager)
  openTimings(await findDevice('ZhiNengTiaoGuangQiPro'), { type: 'dimmer' })
  await button(/^18:00/).click()
  await screen.getByRole('slider', { name: '调光' }).click()
  await sees('调光 | 80%')
  // 70 is further than the track goes on from 80%, so the thumb stops at its end, 100%.
  slide('调光', 70)
  await sees('调光 | 100%')
  slide('调光', -33)
  await button('保存').click()
  await expect.element(button(/^18:00 打开并调光至70%/)).toBeVisible()
})

test('a reboot on chosen days needs one', async () => {
  await openApp(users.manager)
  const device = await findDevice('gateway')
  openTimings(device, { type: 'reboot' })
  await button('添加定时').click()
  await screen.getByText('执行一次').click()
  await screen.getByText('自定义').click()
  await button('确定').click()
  await sees('自定义至少选择一天!')
  await press('确定')
  // Sunday is pressed first but listed last: the week runs from Monday, both in the text and in
  // the cron expression.
  for (const day of ['周日', '周三']) await screen.getByText(day).click()
  await button('确定').first().click()
  await sees('周三,周日')
  await button('保存').click()
  await expect.element(button(/^00:00 重启 周三,周日/)).toBeVisible()
  expect((await getDeviceAutoRebootJob([device.iotId])).data).toMatchObject([
    { cronExpression: '0 00 00 ? * WED,SUN', param: { Restart: '1' } },
  ])
})
