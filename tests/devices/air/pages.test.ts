/*
 * Walks through matching, commands, strategies and bindings of air conditioners as a user does,
 * and compares the screen with what the service holds. The usual path starts with enter, which
 * signs in, opens a controller and its slot, and hands back functions that read the stored slot
 * and strategy. misbehave makes answers fail, and holdBack keeps a request open until release,
 * which fixes the order in which late answers meet newer actions. A failure has to be set up
 * before the step that sends the request.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { getAirModelBindElectric, getAirModelBindThermometer } from '@/api/devices/air'
import { getAirStrategyInfo } from '@/api/devices/airStrategies'
import { readSlots } from '@/devices/air/slots'
import type { ProductKind } from '@/devices/kinds'
import { depth, goBack, openPages } from '@/platform/pageStack'
import { signIn } from '@/session'
import { openApp, openDevice, users } from '../../app'
import { answer, button, press, sees, setAnyway, slide, tab, told } from '../../screen'
import { holdBack, misbehave, quiet, REFUSAL, watchCalls } from '../../service'
import { match, passTests } from './matching'

/**
 * Exact titles keep one box from matching another whose title merely contains the text.
 */
const box = (title: string, nth = 0) => screen.getByTitle(title, { exact: true }).nth(nth)
const mainSwitch = screen.getByRole('switch', { name: '是否打开节能模型' })

/**
 * The slot is opened by its number in the label of its button. stored and strategy are functions
 * rather than values, so each call reads anew and can be polled after a change.
 */
async function enter(kind: ProductKind, slot: number, user = users.manager) {
  await openApp(user)
  const device = await openDevice(kind)
  await press(new RegExp(`线${slot}孔`))
  return {
    iotId: device.iotId,
    // airIndex can come as a string such as '2', so it is made a number before it is compared with
    // the slot.
    stored: async () => (await readSlots(device.iotId))?.find(({ airIndex }) => Number(airIndex) === slot),
    strategy: async () => (await getAirStrategyInfo(device.iotId, slot)).data,
  }
}

test('an empty slot of a Zigbee controller is matched; a refused save keeps the name', async () => {
  const { stored } = await enter('airCondition', 2)
  await screen.getByRole('searchbox').fill('北川商')
  await screen.getByRole('searchbox').fill('北')
  await press(/^北川\s*\S?$/)
  await press('发送测试指令')
  await answer('空调状态不对')
  await sees(/第2\/8个/)
  await passTests()
  await press('保存')
  await expect.poll(() => screen.getByText('请输入空调名称').elements().length).toBe(2)
  await screen.getByRole('textbox').fill('茶水间 100%')
  // Refused once, so the second save goes through with the name still in the field: it is not
  // typed again.
  await misbehave({ path: '/app/zigbee/save', answer: 'refuse', times: 1 })
  await press('保存')
  await sees(REFUSAL)
  await answer('保存')
  await sees('型号：北川-302')
  expect(await stored()).toMatchObject({ airIndex: '2', airDesc: '茶水间 100%', row: 302 })
})

test('after a new match, a rename and the commands use the new code; a refused list blocks no command', async () => {
  const { stored } = await enter('hxdAirControl', 1)
  await press('子设置')
  await press(/空调型号设置/)
  await press(/海岚/)
  await sees('海岚暂无可匹配的空调码')
  await press('返回')
  await match('东侧')
  await press('返回')
  await misbehave({ path: '/app/hxd/getAirList', answer: 'refuse', times: 1 })
  await press('定时')
  await sees(REFUSAL)
  await press('制热')
  await press('子设置')
  await press(/修改空调名称/)
  await screen.getByPlaceholder('请输入名称').fill('东门')
  await press('确定')
  await sees('东门')
  // Row 601 comes from the new match, mode H from the command sent after the list was refused, and
  // the name from the later rename.
  await expect.poll(stored).toMatchObject({ airDesc: '东门', row: 601, mode: 'H' })

  await press('解除绑定')
  await answer('确定')
  await expect.element(button(/有线1孔.*添加控制的空调/)).toBeVisible()
})

test('a refused value goes back, and travels with no later command', async () => {
  const { stored } = await enter('hxdAirControl', 1)
  await misbehave({ path: '/app/hxd/sendOrderToAir', answer: 'refuse', times: 1 })
  await press('除湿')
  await sees(REFUSAL)
  await sees('模式 | 制冷')
  slide('温度调节', -50)
  // Mode C shows that the refused dehumidifying was not sent along with the new temperature.
  await expect.poll(stored).toMatchObject({ mode: 'C', temp: '19' })
  await press('开')
  await answer('确定')
  await expect.poll(stored).toMatchObject({ power: '0', temp: '19' })
})

test('a list that lags brings no older state back, nor does a new match one from before it', async () => {
  const { stored } = await enter('hxdAirControl', 1)
  await press('制热')
  await press('返回')
  await press(/有线1孔/)
  await sees('模式 | 制热')
  slide('温度调节', -50)
  await expect.poll(stored).toMatchObject({ mode: 'H', temp: '19' })
  // This command stays unanswered while the slot gets a new match, so its late result meets a slot
  // that has moved on.
  const late = holdBack('/app/hxd/sendOrderToAir', { slowLine: true })
  await press('除湿')
  await press('子设置')
  await press(/空调型号设置/)
  await match('东侧')
  await late.release()
  await press('返回')
  await press('返回')
  await press(/有线1孔.*东侧/)
  // Neither the earlier heating nor the released dehumidifying may appear on the newly matched
  // slot.
  await sees('模式 | 制冷')
})

test('a command that hangs does not show to the next user', async () => {
  await enter('hxdAirControl', 1)
  const late = holdBack('/app/hxd/sendOrderToAir', { slowLine: true })
  await press('除湿')
  // Signing in before the request has gone out could leave nothing pending for the first user, and
  // the test would then prove nothing.
  await late.asked
  await sees('模式 | 除湿')
  await signIn(users.clerk.mobile, users.clerk.password)
  await openDevice('hxdAirControl')
  await press(/有线1孔/)
  await sees('模式 | 制冷')
})

test('a new name keeps the match that was being saved', async () => {
  const { stored } = await enter('hxdAirControl', 1)
  await press('子设置')
  await press(/空调型号设置/)
  await press(/雪岭/)
  await passTests()
  await screen.getByRole('textbox').fill('东侧')
  const late = holdBack('/app/hxd/save')
  await press('保存')
  // The save must be under way before the pages are left; it is released only when the rename has
  // been opened.
  await late.asked
  goBack(3)
  await press(/修改空调名称/)
  await late.release()
  await screen.getByPlaceholder('请输入名称').fill('东门')
  await press('确定')
  // The rename changes the name alone: row 601 from the held save survives.
  await expect.poll(stored).toMatchObject({ airDesc: '东门', row: 601 })
})

test('a refused switch keeps the edits, and the next one saves them', async () => {
  const { strategy } = await enter('hxdAirControl', 1)
  await expect.element(button('场景联动')).toBeDisabled()
  await press('编辑')
  await box('定时开').click()
  await answer('清空')
  await box('环境温度高于时').click()
  await answer('保存')
  await misbehave({ path: '/app/acStrategy/update', answer: 'refuse', times: 1 })
  await mainSwitch.click()
  await sees(REFUSAL)
  await expect.element(mainSwitch).toBeChecked()
  // The edits are not entered again, so this other switch must carry the cleared time and the new
  // mode along with its own change.
  await screen.getByRole('switch', { name: /手工开启/ }).click()
  await expect.element(button('编辑')).toBeVisible()
  const saved = await strategy()
  expect(saved).toMatchObject({ active: 1, enableAfterOpen: 1, turnOnTime: '' })
  expect(saved?.acStrategyModes?.[0]).toMatchObject({ mode: 'C', targetTemp: '25', windSpeed: 'A' })
})

test('a new window of version 2 needs its times, and is there after the save', async () => {
  await enter('hxdAirControl', 3)
  await press('编辑')
  await press('未设置时间')
  await box('环境温度低于时').click()
  await answer('保存')
  await press('保存')
  await sees('请选择执行时间点')
  await press('未设置时间')
  // Confirmed untouched, the window begins and ends at the same time, which is refused; moving the
  // end to 01 gives 00:00-01:00.
  await press('确定')
  await sees('结束时间必须晚于开始时间')
  await screen.getByText('01时').last().click()
  await answer('确定')
  await press('保存')
  await expect.element(button('编辑')).toBeVisible()
  await press('00:00-01:00')
  await expect.element(box('环境温度低于时')).toHaveTextContent('制冷16℃高上')
})

test('a new window that lacks its times keeps no strategy on', async () => {
  await enter('hxdAirControl', 3)
  await press('编辑')
  await press('未设置时间')
  await box('环境温度低于时').click()
  await answer('保存')
  await mainSwitch.click()
  await expect.element(mainSwitch).not.toBeChecked()
})

test('the switch of a slot without strategy leads to the models; a failed list assigns none', async () => {
  const { strategy } = await enter('airControl4GOC', 1)
  await misbehave({ path: '/app/acStrategy/get-all', answer: 'refuse', times: 1 })
  await mainSwitch.click()
  await sees(REFUSAL)
  await press('保存')
  await press('重试')
  await screen.getByRole('radio', { name: /总部统一/ }).click()
  // Choosing a model assigns nothing yet: the strategy still has id 0 until the save that follows.
  expect(await strategy()).toMatchObject({ acStrategyId: 0 })
  await press('保存')
  await press('编辑')
  await expect.element(box('定时开')).toBeDisabled()
})

test('a look at another class keeps a binding; removing it is asked for', async () => {
  const { iotId } = await enter('hxdAirControl', 3)
  const bound = async () => (await getAirModelBindThermometer(iotId, 3)).data
  await press('绑定温湿度')
  await press(/^乳品柜/)
  // After this change of class the save leaves the binding alone; without it, as further down, the
  // same press on the sensor leads to the question.
  await tab('空调').click()
  await press('保存')
  await expect.element(button(/^3\.\d℃/)).toBeVisible()
  expect(await bound()).toMatchObject({ relChannel: 1 })
  await press('绑定温湿度')
  await press(/^乳品柜/)
  await press('保存')
  await answer('确定')
  await sees('选择对应温湿度传感器')
})

test('removing the meter leaves the thermometer bound', async () => {
  const { iotId } = await enter('hxdAirControl', 1)
  await press('新增/修改对应电能监测设备')
  await press(/^收银台空开/)
  await press('保存')
  await answer('确定')
  await quiet()
  expect((await getAirModelBindElectric(iotId, 1)).data?.relIotId).toBeFalsy()
  expect((await getAirModelBindThermometer(iotId, 1)).data?.relIotId).toBeTruthy()
})

test('a page that waits for a slow read opens once, and not after the user has left', async () => {
  await enter('hxdAirControl', 1)
  await press('子设置')
  await press(/空调型号设置/)
  await match('东侧')
  await quiet()
  // Three list requests are held in turn, for the page of timings, for the list of slots and for
  // the slot that is opened. The first is released after the user has gone back and must open
  // nothing; the other two then let the double click open its page once.
  const forTimings = holdBack('/app/hxd/getAirList')
  await press('返回')
  await press('定时')
  const forList = holdBack('/app/hxd/getAirList')
  await press('返回')
  await forList.asked
  await forTimings.release()
  const forSlot = holdBack('/app/hxd/getAirList')
  await button(/有线3孔/).dblClick()
  await forList.release()
  await forSlot.release()
  await sees('全年分时模型')
  // The open pages are the last depth entries; a second copy of the slot's page or the page of
  // timings would lengthen this list.
  expect(openPages.value.slice(-depth.value).map(({ path }) => path.split('/').at(-1))).toEqual([
    'airConditionDeviceList',
    'airConditionModelNewInfo',
  ])
})

test('while the slots are refused, one is matched, shown and switched', async () => {
  await openApp(users.manager)
  await misbehave({ path: '/app/hxd/getAirList', answer: 'refuse' })
  await openDevice('hxdAirControl')
  await setAnyway()
  await press(/有线2孔/)
  await match('东侧')
  await press(/有线2孔.*东侧/)
  await press('开')
  await answer()
  await sees('指令已下发')
})

test('the last air conditioner stays removed when the empty list is refused', async () => {
  await enter('nbInfraredRemoteControl', 1)
  await press('子设置')
  await press('解除绑定')
  // The refusal is set between the question and its answer, so the list read before is intact and
  // the one after the removal fails.
  await misbehave({ path: '/app/hxd/getAirList', answer: 'refuse' })
  await answer()
  await sees('未能更新，点击重试')
  await expect.element(button(/有线1孔.*添加控制的空调/)).toBeVisible()
})

test('an air conditioner that tells no power can be switched off', async () => {
  await openApp(users.manager)
  await misbehave({ path: '/app/hxd/getAirList', answer: 'sparse', fields: ['power'] })
  await openDevice('hxdAirControl')
  await press(/有线1孔/)
  await box('电源').click()
  await press('关闭')
  await told('是否关闭空调?')
  await sees(/状态 \| 关闭/)
})

test('a strategy that is refused offers only the choice of a model', async () => {
  await openApp(users.manager)
  // Two refusals cover the opening and the read after the first save, so only the second save
  // brings a strategy whose switch can be shown.
  await misbehave({ path: '/app/acStrategy/get/', answer: 'refuse', times: 2 })
  await openDevice('airControl4GOC')
  await press(/有线1孔/)
  await setAnyway()
  await press(/空调模型/)
  await press('保存')
  await expect.element(button(/空调模型.*夏季营业模型/)).toBeVisible()
  await expect.element(mainSwitch).not.toBeInTheDocument()
  await press(/空调模型/)
  await press('保存')
  await expect.element(mainSwitch).toBeChecked()
})

test('while a binding is refused, an empty choice unbinds nothing, and a saved one is shown', async () => {
  await openApp(users.manager)
  await misbehave({ path: '/app/device-rel/get-bind-thermometer', answer: 'refuse' })
  const calls = watchCalls()
  await openDevice('hxdAirControl')
  await press(/有线1孔/)
  await setAnyway()
  await press(/选择对应温湿度传感器/)
  await press('保存')
  await press(/选择对应温湿度传感器/)
  await press(/^卖场空调/)
  await press('保存')
  await expect.element(screen.getByRole('region', { name: '绑定温湿度' })).toHaveTextContent('实时温度')
  // The empty save sent no unbind call, and the chosen sensor was bound once, though the binding
  // itself could not be read.
  expect([calls('/unbind-').length, calls('/bind-').length]).toEqual([0, 1])
})

test('who may only look can change nothing', async () => {
  await enter('hxdAirControl', 1, users.clerk)
  await press('制热')
  await sees('模式 | 制冷')
  await expect.element(mainSwitch).toHaveClass('van-switch--disabled')
  expect(button(/编辑|绑定温湿度|电能监测/).elements()).toEqual([])
})
