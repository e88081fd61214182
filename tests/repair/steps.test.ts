/*
 * Drives the repair pages in a browser, from filing a report to the store's signature, and checks
 * both what the screen shows and what was sent. Before each test the app opens for the manager and
 * the recording of calls starts; tests for another role sign in again. A test usually opens a page
 * with an order, arms a refusal, a lost reply or a held request, and only then makes the tap that
 * meets it. The promise from openPage settles when the page is left, so awaiting it before reading
 * the last body shows that the step went through.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { approvalApi, repairOrderSignIn } from '@/api/repair/steps'
import { askReason } from '@/components/repair/reasons'
import { getFormatDateNoSec, HOUR } from '@/platform/dates'
import { asking } from '@/platform/dialogs'
import { back, depth, openPage } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { signIn } from '@/session'
import { openApp, users } from '../app'
import { willPick } from '../phone'
import { button, closed, press, sees, tab, text, told, top, turnTo } from '../screen'
import { answerNext, holdBack, loseReply, misbehave, quiet, REFUSAL, watchCalls } from '../service'
import { order, scribble, sign } from './orders'

const allocation = 'pages/reportRepairNewGroup/repairDistribute/repairDistributeInfo'
const dispatch = 'pages/reportRepairNewGroup/repairTransfer/repairTransferInfo'

/**
 * Set anew by beforeEach. lastBody looks at it when it is called, so it reads the recorder of the
 * running test.
 */
let calls: ReturnType<typeof watchCalls>
/**
 * Gives undefined when no call matched, so an expectation about a request that was not sent fails
 * there.
 */
const lastBody = (path: string) => calls(path).at(-1)?.body
/**
 * The refusal is used up by one request, so a test can repeat the same tap and see it succeed.
 */
const refuseOnce = (step: string) =>
  misbehave({ path: `/app/repair-order/${step}`, answer: 'refuse', times: 1 })

beforeEach(async () => {
  await openApp(users.manager)
  calls = watchCalls()
})

test('the service refuses a step at the wrong status, and in the wrong role', async () => {
  // Calls the service without a page in between. Code 0 stands for success, as in the answers that
  // the tests below supply themselves.
  expect((await approvalApi({ approveResult: 'Y', repairOrderId: 9 })).code).not.toBe(0)
  expect((await repairOrderSignIn(10)).code).not.toBe(0)
})

test('a report names what it lacks, and is filed under its own store once its photos are there', async () => {
  Object.assign(stored, { roleRepairStoreId: 101, roleRepairStoreName: '人民广场一号店' })
  const left = openPage('pages/reportRepairNewGroup/addRepairOrder/addRepairOrder')
  await button('提交报修').click()
  await told('请补全信息：故障分类')
  await button('请选择').click()
  await expect.element(button('水电')).toBeVisible()
  // Armed once the first list of classes is up, so that the 500 meets the request for the level
  // below 水电. The picker then stands on 制冷设备 again, and a second tap on 水电 asks anew and gets 照明.
  await misbehave({ path: '/app/repair/getRepairsClassDataByType', answer: 500, times: 1 })
  await button('水电').click()
  await sees('请求错误')
  await expect.element(button('制冷设备')).toHaveClass('van-picker-column__item--selected')
  await button('水电').click()
  await expect.element(button('照明')).toBeVisible()
  // The class chosen here ends at its second level. The body must therefore carry an empty
  // faultTypeThreeId, and not the id of 照明, which was on offer a moment ago.
  await turnTo('门店装修')
  await expect.element(button('门店装修-玻璃门')).toBeVisible()
  await button('提交报修').click()
  await told('请添加报修图片')

  // The first upload fails. The picture stays in the form with a button to repeat it, and the
  // report is held up until that has been done.
  await misbehave({ path: '/bucket', answer: 403, times: 1 })
  await willPick()
  await button('添加图片').click()
  await expect.element(button('重新上传')).toBeVisible()
  await screen.getByPlaceholder(/详细故障描述/).fill('关不严')
  await button('提交报修').click()
  await told(/有图片上传失败/)
  // The session moves to another company and store while the report is open and its picture still
  // has to go up. The body must keep company 1 and store 101, and the picture's path company 1 as
  // well.
  Object.assign(stored, { companyId: 2, roleRepairStoreId: 102, roleRepairStoreName: '豫园福佑路店' })
  // An hour passes before sending. The expected feedbackTime is worked out after this jump, so a
  // time taken when the page opened would not match.
  vi.setSystemTime(Date.now() + HOUR)
  await button('重新上传').click()
  await button('提交报修').click()
  await left
  expect(lastBody('/save')).toMatchObject({
    faultTypeThreeId: '',
    companyId: 1,
    storeId: 101,
    storeName: '人民广场一号店',
    belongArea: '市中心片区',
    feedbackTime: getFormatDateNoSec(),
    reportImgUrls: [expect.stringMatching(/image\/repairs_url\/1\/\d{8}\/[A-Z]{3}\d{27}\.jpg$/)],
  })
})

test('a fault class whose lower level is refused can be chosen', async () => {
  Object.assign(stored, { roleRepairStoreId: 101, roleRepairStoreName: '人民广场一号店' })
  openPage('pages/reportRepairNewGroup/addRepairOrder/addRepairOrder')
  await button('请选择').click()
  await expect.element(button('水电')).toBeVisible()
  // With the level below 水电 refused, the class counts as a complete choice and the picker closes.
  // Opening it again asks a second time, and now the lower level appears.
  await misbehave({ path: '/app/repair/getRepairsClassDataByType', answer: 'refuse', times: 1 })
  await turnTo('水电')
  await closed()
  await press('水电')
  await expect.element(button('照明')).toBeVisible()
})

test.each(['addRepairOrder/addRepairOrder', 'repairRestoration/repairRestorationV'] as const)(
  '%s repeats a finished order from what it held',
  async page => {
    const item = await order(18)
    const left = openPage(`pages/reportRepairNewGroup/${page}`, { item })
    await button('新建复修单').click()
    // This text belongs to a dialog that is cancelled. Opened again, the dialog must start from
    // the order's own description, which is what the body is compared with.
    await screen.getByPlaceholder(/详细故障描述/).fill('写错了')
    await button('取消复修单').click()
    await button('新建复修单').click()
    await button('提交复修单').click()
    await left
    const { detailDesc, reportImgUrls } = item.repairsOrderDetail ?? {}
    expect(lastBody('/save-repeat')).toMatchObject({
      historyRepairOrderId: 18,
      storeId: item.storeId,
      detailDesc,
      reportImgUrls,
    })
  },
)

test('a repeat order shows the one before it; a reason for cancelling survives a refusal', async () => {
  const left = openPage('pages/reportRepairNewGroup/repairOrder/repairOrderInfo', { item: await order(24) })
  await button('历史工单信息').click()
  await sees('费用总计（元）：150')
  await button('报修详情').click()
  await button('取消报修').click()
  await screen.getByRole('radio', { name: '其他' }).click()
  // 其他 needs a text, so this tap brings up the demand for one. The refusal is armed later, and is
  // therefore left for the first attempt that has a reason.
  await button('确认取消报修').click()
  await sees('请填写取消原因')
  await screen.getByRole('textbox').fill('搬走了')
  await refuseOnce('cancel')
  await button('确认取消报修').click()
  await sees(REFUSAL)
  // Confirms without filling the box again: the dialog must have stayed open with its text after
  // the refusal.
  await button('确认取消报修').click()
  await left
  expect(await order(24)).toMatchObject({ orderStatus: 3, repairsOrderDetail: { reason: '搬走了' } })
})

test('an approver rejects with a reason', async () => {
  const page = 'pages/reportRepairNewGroup/repairApprove/repairApproveInfo'
  const left = openPage(page, { item: await order(1), statusType: 0 })
  await button('驳回').click()
  await screen.getByPlaceholder('请填写驳回原因').fill('在保')
  await button('确定驳回').click()
  await left
  // The order is read anew, so the reason comes from what the service recorded and not from the
  // page that sent it.
  openPage(page, { item: await order(1), statusType: 2 })
  await sees('已驳回--原因：在保')
})

test('a new allocation sends no notice that the page does not offer', async () => {
  const item = await order(9)
  const left = openPage(allocation, { item })
  await screen.getByText('短信通知').click()
  await button('重新分配').click()
  await button('信息无误，确定分配').click()
  await left
  // The deadline was not touched, so it must go back just as the order held it.
  expect(lastBody('/allocate')).toMatchObject({
    notifyTypes: [1, 2],
    repairCompanyId: 71,
    requireFixedHours: 24,
    requireFixedTime: item.repairsAllocationDetail?.requireFixedTime,
    contactPhone: '13800000014',
  })
})

test('a repeat order is allocated once, with a deadline that lies ahead', async () => {
  const left = openPage(allocation, { item: await order(24) })
  await button('即时分配').click()
  await told('请补全信息：维修单位')
  await button('请选择').click()
  await turnTo('公司工程部')
  await button(/^\d{4}-\d\d-\d\d/).click()
  // The same day a year earlier lies in the past whenever the test runs, which a fixed year would
  // do less plainly.
  await turnTo(`${new Date().getFullYear() - 1}年`)
  await button('即时分配').click()
  await told('要求处理时间须晚于当前时间')
  // Choosing a span of two hours replaces the deadline that was turned down, so the next attempt
  // gets as far as the question.
  await button(/小时$/).click()
  await turnTo('2小时')
  await button('即时分配').click()
  await button('信息无误，确定分配').click()
  await left
  // Opened with a fresh reading of the order: the one allocation is spent, so the button is there
  // but disabled.
  openPage(allocation, { item: await order(24) })
  await expect.element(button('重新分配')).toBeDisabled()
})

test('a first dispatch starts without the repairman of an earlier one', async () => {
  // Order 22 has a repairman already. The copy with status 9 poses as an order awaiting its first
  // dispatch that still carries his name, which must not count as a choice.
  openPage(dispatch, { item: { ...(await order(22)), orderStatus: 9 } })
  await button('确认派单').click()
  await told('请补全信息：维修师傅')
})

test('an untouched dispatch keeps its account; a typed repairman has none', async () => {
  // Sends order 22 again, after an optional edit, and returns the body. The order is read on each
  // run, so the second run starts from what the first one saved.
  async function change(edit?: () => Promise<void>) {
    const left = openPage(dispatch, { item: await order(22) })
    await edit?.()
    await press('修改派单')
    await button('确定').click()
    await left
    return lastBody('/retransfer')
  }
  // Without the list of users the page cannot look 王芳 up, so her account id 1 has to come from the
  // order itself.
  await misbehave({ path: '/app/storeuser/getAllUsers', answer: 'refuse', times: 1 })
  expect(await change()).toMatchObject({ repairUserId: 1, repairUserName: '王芳', notifyTypes: [1, 3] })
  const typed = await change(async () => {
    // The page of the first run may linger for a moment while it closes. Waiting for a single
    // button keeps the next tap from meeting two.
    await expect.poll(() => button('修改派单').elements()).toHaveLength(1)
    await press('王芳')
    // The name is left empty, so the phone number serves as name too. The account id is empty
    // because a typed repairman has none; keeping 1 would send the job to 王芳.
    await screen.getByPlaceholder('联系电话').fill('13912345678')
    await button('添加').click()
  })
  expect(typed).toMatchObject({
    repairUserId: '',
    repairUserName: '13912345678',
    repairUserPhone: '13912345678',
  })
})

test('who was chosen last is sent, though the reply to the first dispatch was lost; whom he replaces is named', async () => {
  await signIn(users.dispatcher.mobile, users.dispatcher.password)
  const left = openPage(dispatch, { item: await order(9) })
  // The service carries out the dispatch to 吴建国, but its answer is lost. The page reports an error
  // while the order has already moved on.
  loseReply('/transfer')
  // While this reading is held back, the page still believes in the old status. The second attempt
  // therefore goes out as a first dispatch again and is told that the status has changed.
  const look = holdBack('/app/repair-order/9')
  const tries = [
    ['请选择', '吴建国', '请求错误'],
    ['吴建国', '刘海', '工单状态已变化，请刷新后重试'],
  ]
  for (const [known, chosen, message] of tries) {
    await press(known)
    await screen.getByRole('radio', { name: chosen }).click()
    await press('确认派单')
    await press('确定')
    await sees(message)
  }
  await press('确认派单')
  // Released between the two taps: the question is already open when the page learns of the
  // dispatch. The confirmation must then go out as a change, with the last choice, 刘海, and name
  // 吴建国 as the one replaced.
  await look.release()
  await press('确定')
  await told('原维修师傅：吴建国')
  await left
  expect(lastBody('/retransfer')).toMatchObject({ repairUserName: '刘海' })
})

test('an order on which work has begun shows its own repairman, also after a choice that was still open', async () => {
  // Read before the sign-in, so the page opens with an order that is older than what the service
  // holds.
  const item = await order(22)
  await repairOrderSignIn(22)
  openPage(dispatch, { item })
  const look = holdBack('/app/repair-order/22')
  await press('修改派单')
  await press('确定')
  // The list of repairmen has to open while the old order is still shown, so the request must be
  // on its way but unanswered at this point.
  await look.asked
  await press('王芳')
  await look.release()
  // Picked after the page has learned that work has begun. The choice must be dropped: 王芳 stays,
  // and both buttons are disabled.
  await screen.getByRole('radio', { name: '李强' }).click()
  await expect.element(button('已派单')).toBeDisabled()
  await expect.element(button('王芳')).toBeDisabled()
})

test('a repairman who is chosen before the question is sent whole', async () => {
  // Uses up the reading of the list when the page opens, so that the tap on 修改派单 has to ask for it
  // again.
  await misbehave({ path: '/app/storeuser/getAllUsers', answer: 'refuse', times: 1 })
  const left = openPage(dispatch, { item: await order(22) })
  await sees(REFUSAL)
  // Within this test the name hides the imported accounts; it is the held request for the list.
  const users = holdBack('/app/storeuser/getAllUsers')
  await button('修改派单').click()
  await users.asked
  await button('王芳').click()
  await screen.getByPlaceholder('姓名').fill('李师傅')
  await screen.getByPlaceholder('联系电话').fill('13912345678')
  await button('添加').click()
  // The list arrives after the repairman was typed in. It must neither give him an account id nor
  // lose his name or phone.
  await users.release()
  await button('确定').click()
  await left
  expect(lastBody('/retransfer')).toMatchObject({
    repairUserId: '',
    repairUserName: '李师傅',
    repairUserPhone: '13912345678',
  })
})

// A row gives the user, the page, the order's id, the tap that opens the step, the tap that sends
// it, and a text that shows once the order has been read again.
test.each([
  ['allocator', allocation, 4, '通过', '确定', '即时分配'],
  [
    'reporter',
    'pages/reportRepairNewGroup/repairFinishInfo/repairFinishInfo',
    17,
    '驳回',
    '确定驳回',
    '驳回记录',
  ],
  ['dispatcher', dispatch, 17, '修改', '修改完毕，提交新费用', '费用总计（元）：145'],
] as const)('the %s is not offered a step that has passed', async (user, page, id, step, last, then) => {
  await signIn(users[user].mobile, users[user].password)
  const item = await order(id)
  openPage(page, { item })
  await press(step)
  const field = screen.getByPlaceholder(/请填写驳回原因|请输入其他所有/)
  // Allocation's 通过 has no field to fill. In the other rows 10 serves as a reason or as the other
  // fee.
  if (step !== '通过') await field.fill('10')
  // The step itself goes through; it is the reading of the order afterwards that is held and then
  // refused.
  await misbehave({ path: `/app/repair-order/${id}`, answer: 'refuse', times: 1 })
  const read = holdBack(`/app/repair-order/${id}`)
  await press(last)
  await read.asked
  // Until then the old order keeps its place, and takes no tap.
  await expect
    .poll(() => top().element().querySelector('[inert]')?.textContent)
    .toContain(item.repairOrderNumber)
  await read.release()
  await expect.element(button('重试')).toBeVisible()
  // After the refused reading the page no longer knows the status, so it offers 重试 in place of the
  // step. Offering the step would invite sending it twice.
  expect(button(step).elements()).toEqual([])
  await press('重试')
  await sees(then)
})

test('fees that arrive when their page has been left are shown', async () => {
  await signIn(users.dispatcher.mobile, users.dispatcher.password)
  openPage(dispatch, { item: await order(17) })
  await press('修改')
  // The other fee becomes 10, which brings the total of order 17 from 150 to 145.
  await screen.getByPlaceholder(/请输入其他所有/).fill('10')
  const save = holdBack('/fee-registration', { slowLine: true })
  await button('修改完毕，提交新费用').click()
  await save.asked
  // Leaves while the save is still held, so its answer finds the fees page gone. The new total
  // must reach the order shown beneath it all the same.
  back()
  await quiet()
  await save.release()
  await sees('费用总计（元）：145')
})

test('the newest rejection leads to the fees, which survive a refusal', async () => {
  const item = await order(19)
  // The newest time stands in the middle, so taking either the first or the last record would not
  // show 10:00:00.
  item.reportRejectFeeRecords = ['08:00', '10:00', '09:00'].map(time => ({
    rejectTime: `2024-05-06 ${time}:00`,
  }))
  // Three characters 70 times make 210, and the body must carry them uncut.
  const remark = '停车费'.repeat(70)
  openPage(dispatch, { item })
  await sees(/10:00:00 驳回\s*去修改/)
  // The fees have changed since the order was listed.
  answerNext('/app/repair-order/19', { code: 0, data: { ...item, otherFee: { price: 15, remark } } })
  await button('去修改').click()
  await button(/添加/).click()
  await screen.getByRole('checkbox', { name: /门封条/ }).click()
  await screen.getByRole('checkbox', { name: /φ22/ }).click()
  await screen.getByRole('checkbox', { name: /启动电容 20/ }).click()
  await press('关闭')
  await refuseOnce('fee-registration')
  await button('修改完毕，提交新费用').click()
  await sees(REFUSAL)
  // The total still counts the items ticked before the refusal, so the form was not reset to the
  // order's fees.
  await sees('费用总计（元）：113')
  // Even the newest request for items asks for page 1, with 20 to 90 rows; a request for page 2
  // would fail here.
  expect(calls('feeItemType=1').at(-1)?.url).toMatch(/currentPage=1&pageSize=[2-9]0$/)
  // Lists must agree in length too, so exactly three fee items are sent.
  expect(lastBody('/fee-registration')).toMatchObject({
    feeItems: [
      { feeItemName: '市区上门', feeItemId: 2000 },
      { feeItemPrice: 33, quantity: 1, feeItemId: '1009' },
      { feeItemPrice: 15 },
    ],
    otherFee: { price: 15, remark },
  })
})

test('the store keeps its signature through a refusal, and may reject the fees instead', async () => {
  openPage('pages/reportRepairNewGroup/repairFinishInfo/repairFinishInfo', { item: await order(17) })
  await button('请点击此处签名').click()
  await button('保存').click()
  await sees('签名不能为空')
  await scribble()
  // Without a count the refusal lasts for both attempts below. The scribble is made once, before
  // them, so the second save can only send the signature that was kept.
  await misbehave({ path: '/app/repair-order/confirm-repair', answer: 'refuse' })
  for (const times of [1, 2]) {
    await button('保存').click()
    await expect.poll(() => calls('/confirm-repair')).toHaveLength(times)
    await expect.element(button('保存')).toBeVisible()
  }
  await button('关闭弹窗').click()

  await button('驳回').click()
  // A lone % is not valid percent-encoding and & separates parameters, so this reason shows
  // whether the text comes back as it was typed.
  await screen.getByPlaceholder('请填写驳回原因').fill('多算了 5% & 运费')
  await button('确定驳回').click()
  await expect.element(screen.getByText('维修商补充费用明细中').first()).toBeVisible()
  await tab('驳回记录').click()
  await sees(/原因：多算了 5% & 运费/)
})

test('the store signs only for fees that it has seen, also when they are read behind its signature', async () => {
  // The copy lacks the fee items, so the store has not seen the total of 150 that the service
  // holds.
  openPage('pages/reportRepairNewGroup/repairFinishInfo/repairFinishInfo', {
    item: { ...(await order(17)), feeItems: [] },
  })
  await press('请点击此处签名')
  await scribble()
  // The first save learns nothing about the fees, as their reading fails, and the confirmation is
  // refused too. The second save does get the fees, finds them changed and asks for a new
  // signature.
  answerNext('/app/repair-order/17', { code: 1 })
  await refuseOnce('confirm-repair')
  await press('保存')
  await sees(REFUSAL)
  await press('保存')
  await told('费用已变更，请核对后重新签字')
  // Still one: the second save stopped at the changed fees and sent no confirmation.
  expect(calls('/confirm-repair')).toHaveLength(1)
  await sees('费用总计（元）：150')
  await sign()
  await expect.poll(() => calls('/confirm-repair')).toHaveLength(2)
})

test.each(['refuse', 'sparse', 500] as const)(
  'the store signs without a word where the fees are answered with %s',
  async answer => {
    const left = openPage('pages/reportRepairNewGroup/repairFinishInfo/repairFinishInfo', {
      item: await order(17),
    })
    await misbehave({ path: '/app/repair-order/17', answer })
    await sign()
    await left
    // The message may remain in the document while hidden, so only the visible ones count.
    expect(
      text('请求错误')
        .elements()
        .filter(error => error.checkVisibility()),
    ).toEqual([])
  },
)

// A row gives the button of the step, the page, the order's id, the path whose reply is lost, and
// the tap that sends the step.
test.each([
  ['通过', 'pages/reportRepairNewGroup/repairApprove/repairApproveInfo', 1, '/approve', '确定'],
  ['取消报修', 'pages/reportRepairNewGroup/repairOrder/repairOrderInfo', 1, '/cancel', '确认取消报修'],
  ['通过', allocation, 4, '/allocate-approve', '确定'],
  [
    '请点击此处签名',
    'pages/reportRepairNewGroup/repairFinishInfo/repairFinishInfo',
    17,
    '/confirm-repair',
    '保存',
  ],
] as const)(
  '"%s" is not offered again once it has passed, though the reply was lost',
  async (step, page, id, path, last) => {
    const params = { item: await order(id), statusType: 0 }
    openPage(page, params)
    loseReply(path)
    // The first attempt is carried out but seems to fail. The second meets an order that has moved
    // on, and that answer must make the page withdraw the button.
    for (const message of ['请求错误', '工单状态已变化，请刷新后重试']) {
      await press(step)
      if (last === '保存') await scribble()
      await press(last)
      await sees(message)
      // The dialogs for a reason or a signature stay open after a failure and cover the step; the
      // plain question does not.
      if (last !== '确定') await press('关闭弹窗')
    }
    await expect.poll(() => button(step).elements()).toEqual([])
  },
)

test('an order that is opened again while its signature goes up shows that it is signed', async () => {
  const page = 'pages/reportRepairNewGroup/repairFinishInfo/repairFinishInfo'
  // Both openings use this one reading, so the second page starts out unaware of the signature.
  const item = await order(17)
  openPage(page, { item })
  await press('请点击此处签名')
  await scribble()
  const picture = holdBack('/bucket')
  await press('保存')
  await picture.asked
  back()
  back()
  openPage(page, { item })
  // The button has to be seen before the upload is released; otherwise its absence below could
  // merely mean that the page had not been drawn.
  await expect.element(button('请点击此处签名')).toBeVisible()
  await picture.release()
  await expect.element(button('请点击此处签名')).not.toBeInTheDocument()
})

test('a sign-in that is answered after the repairman has left closes nothing elsewhere', async () => {
  openPage('pages/reportRepairNewGroup/repairMaintain/repairMaintainInfo', { item: await order(22) })
  const late = holdBack('/app/repair-order/sign-in')
  await button('已到门店，签到').click()
  await button('确定').click()
  await late.asked
  back()
  // Opens an unrelated dialog after the page was left. The late answer may close what belongs to
  // the sign-in, but this dialog must remain the one entry in asking.
  askReason('reject')
  await late.release()
  await sees('驳回原因')
  expect(asking.value).toHaveLength(1)
})

test('a sign-in that is answered while its page is covered is not offered again', async () => {
  openPage('pages/reportRepairNewGroup/repairMaintain/repairMaintainInfo', { item: await order(22) })
  const late = holdBack('/app/repair-order/sign-in')
  await button('已到门店，签到').click()
  await button('确定').click()
  await late.asked
  const below = depth.value
  openPage('pages/myPagesGroup/feedback/feedback')
  // Makes sure that the other page lies on top before the answer comes, so the page beneath has to
  // take in the new status while covered.
  await expect.poll(() => depth.value).toBe(below + 1)
  await late.release()
  back()
  await expect.element(button('完成维修并签退')).toBeVisible()
})

test.each([
  [4, 4],
  [null, 1],
])('the pictures of an order given to company %s go to %i; the session stays', async (given, company) => {
  const item = await order(22)
  // A copy, since stored is changed in place and would otherwise be compared with itself.
  const before = { ...stored }
  openPage('pages/reportRepairNewGroup/repairMaintain/repairMaintainInfo', { item })
  await button('已到门店，签到').click()
  // This answer puts the order in the hands of the given company. With null the pictures go to
  // company 1, the one that the manager's report above is filed under.
  const data = { ...item, orderStatus: 11, relaCompanyId: given }
  answerNext('/app/repair-order/22', { code: 0, data })
  await button('确定').click()
  await sees('签到成功!')
  await closed()

  openPage('pages/reportRepairNewGroup/repairMaintain/repairMaintainInfo', { item: data })
  await button('完成维修并签退').click()
  await willPick()
  await button('添加图片').click()
  await sign()
  await button('提交凭证').click()
  await sees('签退成功!')
  // The picture of the work and that of the signature must both lie under the company's path.
  const address = expect.stringContaining(`/repairs_url/${company}/`)
  expect(lastBody('/complete-repair')).toMatchObject({ completedImgUrls: [address], signImageUrl: address })
  expect({ ...stored }).toEqual(before)
})
