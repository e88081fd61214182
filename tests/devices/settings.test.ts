/*
 * Checks the settings of devices in two layers: first the tables that describe a setting, with
 * their texts and limits, then the pages built on them. In the pages a value passes from the
 * device's record to a row, from the row to a switch, wheel or text field, and back as a command.
 * Many tests refuse or delay one of these steps, because a row must not claim what was not read
 * nor lose what was sent. Pages are opened without awaiting openPage, whose promise settles when
 * the page is left and carries its result.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { render } from 'vitest-browser-vue'
import { h } from 'vue'
import { getDevicePro } from '@/api/devices'
import SettingRows from '@/components/devices/SettingRows.vue'
import { rightToControl } from '@/devices/control'
import { type ProductKind, productKeys } from '@/devices/kinds'
import { openRatio } from '@/devices/links'
import { nameChannels } from '@/devices/names'
import { settingsOf } from '@/devices/settings'
import { faultOf } from '@/devices/settings/asking'
import { readRecord } from '@/devices/settings/record'
import { type Known, type Setting, type Typed, textOf, titleOf } from '@/devices/settings/setting'
import { useSettings } from '@/devices/settings/useSettings'
import { range } from '@/platform/numbers'
import { back, openPage, tabOf } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { findDevice, openApp, openDevice, setValues, users } from '../app'
import { answer, button, dialog, press, sees, toggle, told, top, turnTo } from '../screen'
import { answerNext, holdBack, misbehave, quiet, REFUSAL, watchCalls, watchCommands } from '../service'

/**
 * Finds a setting by its title across the groups of a device and gives the text of its row. A
 * title may depend on the device, hence titleOf. A setting without a present check counts as
 * present; one that is missing or not present gives undefined.
 */
const setting = (kind: ProductKind, title: string, values: object = {}) => {
  const device = { iotId: 'a', storeId: 1, productkey: productKeys()[kind], ...values } as Known
  const found = settingsOf(device)
    .flatMap(({ settings }) => settings)
    .find(setting => titleOf(setting, device) === title)
  return found && (found.present?.(device) ?? true) ? textOf(found, device) : undefined
}

// TD 250 is in hundredths and reads 2.5°C. Where two fields could serve, one wins: RT 60 over
// ReportTime 10, and ICCID over nbPhone. Of the lamps [1,2,5] the 5 is left out. The baud rate is
// there for version 3.0.1 and not for 2.1.9.
test.each([
  ['loraAirControl', '空调本地策略温度差', { TD: '250' }, '2.5°C'],
  ['loraAirControl', '空调本地策略温度差', {}, '-'],
  ['fourTempSensor', '定时上报时间', { ReportTime: 30 }, '30分钟'],
  ['nbWeather', '定时上报时间', { RT: '60', ReportTime: 10 }, '60分钟'],
  ['fiveTempSensor', '前四路温湿度校准', { Offset1: -0.5, Offset2: 0 }, '-0.5°C,0%'],
  ['SuperKongZhiPelmora', '人体感应灯亮灯路数', { InfraredNumList: '[1,2,5]' }, '1,2路'],
  ['SuperKongZhiPelmora2', '电表协议', { MeterProtocol: 'MODBUS2' }, '正泰-DTSU666-MODBUS'],
  ['switch', '漏电流值', { LeakCur: 3, MaxLeakCur: 30 }, '3mA'],
  ['switch', '电能数据计入分析', { inAnalysis: 1 }, '需要分析'],
  ['DianBiao4G', '最大允许功率', { MaxPower: null }, '点击查看'],
  ['DianBiao4G', '电表数据上报周期', { UploadPeriod: 45 }, '45min'],
  ['WenKongQiBanLv', '波特率', { BasicsVersion: 'A_B_C_V2.1.9', Baudrate: '9600' }, undefined],
  ['WenKongQiBanLv', '波特率', { BasicsVersion: 'A_B_C_V3.0.1', Baudrate: '9600' }, '9600'],
  ['twoTempControlGx01', 'SIM卡信息', { nbPhone: '144', ICCID: '8986' }, '8986'],
  ['weather', '更换门店', {}, ''],
  ['weather', '手动重启', {}, undefined],
] as const)('%s shows %s of %o as %s', (kind, title, values, text) => {
  expect(setting(kind, title, values)).toBe(text)
})

// 1e2 would be 100 and lie within 5 to 300, but the notation itself is refused. The limits belong
// to the range, so 0 passes for 0 to 24, and undefined means no fault.
test.each<[Typed, string, string | undefined]>([
  [{ range: [5, 300] }, '', '取值范围在5~300之间'],
  [{ range: [5, 300] }, '1e2', '取值范围在5~300之间'],
  [{ range: [0, 24], whole: true }, '2.5', '请输入0~24内的整数'],
  [{ range: [0, 24], whole: true }, '-1', '请输入0~24内的整数'],
  [{ range: [0, 24], whole: true }, '0', undefined],
  [{}, '-', '请输入数字'],
])('as %o, "%s" is wrong by %s', (typed, text, fault) => {
  expect(faultOf(typed, text)).toBe(fault)
})

const settings = 'pages/devicePublicGroup/deviceSetting/deviceSetting'
/**
 * Looks among buttons, so a row that cannot be pressed is not found even when its title is on the
 * page. The text matches in part, and the first hit is taken.
 */
const row = (title: string) => screen.getByRole('button').filter({ hasText: title }).first()

describe('a user who holds the rights', () => {
  beforeEach(() => openApp(users.manager))

  test('changes a setting by switch, wheel and typed value; a refusal shows the known one', async () => {
    openPage(settings, { item: await findDevice('switch') })
    const guard = toggle('漏电保护')
    await guard.click()
    await expect.element(guard).toBeChecked()

    await row('漏电流保护定值').click()
    const typed = dialog().getByRole('textbox')
    // One above the limit of 300 is refused and stays in the field; 300 itself is accepted.
    await typed.fill('301')
    await button('确定').click()
    await sees('取值范围在5~300之间')
    await expect.element(typed).toHaveValue('301')
    await typed.fill('300')
    await button('确定').click()
    await expect.element(row('漏电流保护定值')).toHaveTextContent('300mA')

    // Switch and wheel send to different paths, so both are refused, and each must fall back to
    // the value known before.
    await misbehave({ path: '/app/topic', answer: 'refuse' })
    await misbehave({ path: '/app/device/updateAddDeviceEle', answer: 'refuse' })
    await guard.click()
    await sees(REFUSAL)
    await button('确定').click()
    await expect.element(guard).toBeChecked()
    await row('电能数据计入分析').click()
    await screen.getByText('不需要分析').click()
    await button('确定').click()
    // 不需要分析 contains 需要分析, so the pattern asks for a character other than 不 in front of it.
    await expect.element(row('电能数据计入分析')).toHaveTextContent(/[^不]需要分析/)
  })

  test('loses no tap, no page and no text while the service is slow', async () => {
    openPage(settings, { item: await findDevice('SuperKongZhiPelmora2') })
    await row('备注信息').click()
    const remark = holdBack('/app/device/updateDeviceDes', { slowLine: true })
    const command = holdBack('/app/topic')
    const typed = screen.getByPlaceholder('请输入备注信息')
    await typed.fill('二楼')
    await button('确定').click()
    // Makes sure that the remark is on its way before the page is left; its answer then arrives
    // while other things are open.
    await remark.asked
    back()
    // Both switches are tapped while the commands are held, and the second tap must not be
    // swallowed by the first one's waiting.
    const [first, second] = [toggle('断电记忆-1路'), toggle('断电记忆-2路')]
    await first.click()
    await second.click()
    // The remark page is opened a second time. The late answer to the first saving must neither
    // close this page nor empty its field.
    await row('备注信息').click()
    await quiet()
    await remark.release()
    await command.release()
    await expect.element(typed).toHaveValue('二楼')
    back()
    await expect.element(second).not.toBeChecked()
    await expect.element(first).not.toBeChecked()
  })

  test('sends no untouched name before it has read the stored one', async () => {
    openPage('pages/devicePublicGroup/deviceSetting/deviceSubChangeName', {
      item: await findDevice('switch'),
    })
    // The refusal meets the page's reading of the stored name. Confirming at once must show it and
    // send nothing, as the name in the field might be outdated.
    await misbehave({ path: '/app/device/getDeviceById', answer: 'refuse', times: 1 })
    const calls = watchCalls()
    await press('确定')
    await told(REFUSAL)
    expect(calls('updateDeviceNickName')).toEqual([])
  })

  // The whole part of −0.5 is zero, where a sign is easily lost. Confirming the wheel without
  // turning it must send back the same value.
  test('finds a correction of −0.5 as it is', async () => {
    const item = await findDevice('airControl4GOC')
    await setValues(item, { Offset: -0.5 })
    openPage(settings, { item })
    await expect.element(row('温度传感器校准值')).toHaveTextContent('-0.5°C')
    await row('温度传感器校准值').click()
    await button('确定').click()
    await sees('设置成功')
    await expect.element(row('温度传感器校准值')).toHaveTextContent('-0.5°C')
  })

  test('loses neither of two corrections that were not read before the tap, or are on their way', async () => {
    const item = await findDevice('fiveTempSensor')
    await setValues(item, { Offset1: 1.5, Offset2: -3 })
    // The first refusal meets the opening page and the second the tap on the row. A further tap
    // then reads the values, and confirming them must change neither.
    await misbehave({ path: '/app/device/getDevicePro', answer: 'refuse', times: 2 })
    openPage(settings, { item })
    await sees(REFUSAL)
    await row('前四路温湿度校准').click()
    await sees(/^未能读取已有设置/)
    await button('取消').click()
    await row('前四路温湿度校准').click()
    await button('确定').click()
    await sees('修改成功')
    await expect.element(row('前四路温湿度校准')).toHaveTextContent('1.5°C,-3%')

    // Both corrections travel in one setting. While the new temperature is held back, the page is
    // left and opened again, so the humidity is turned before any answer has confirmed the
    // temperature; the result must hold both, 3°C and 7%.
    const late = holdBack('/app/topic', { slowLine: true })
    await row('前四路温湿度校准').click()
    await turnTo('3.0°C')
    await late.asked
    back()
    openPage(settings, { item })
    await row('前四路温湿度校准').click()
    await late.release()
    await turnTo('7.0%')
    await expect.element(row('前四路温湿度校准')).toHaveTextContent('3°C,7%')
  })

  test('is not asked about a correction that the sensor has never had', async () => {
    const item = await findDevice('fiveTempSensor')
    // Empty text means that the sensor has no correction. That counts as known, so the wheel opens
    // despite refused reads and the untouched humidity is taken as 0%.
    await setValues(item, { Offset3: '', Offset4: '' })
    openPage(settings, { item })
    await misbehave({ path: '/app/device/getDevicePro', answer: 'refuse' })
    await row('第五路温湿度校准').click()
    await turnTo('-0.5°C')
    await expect.element(row('第五路温湿度校准')).toHaveTextContent('-0.5°C,0%')
  })

  test('opens a wheel on a value that has a read of its own', async () => {
    // The row has a read of its own, which fails the first time. The second answer, false, is for
    // the tap, so the wheel opens on 不需要分析 and confirming sends that value.
    answerNext('checkAddEleTag', { code: 1 })
    answerNext('checkAddEleTag', { code: 0, data: false })
    openPage(settings, { item: await findDevice('switch') })
    await quiet()
    const calls = watchCalls()
    await row('电能数据计入分析').click()
    await answer()
    await sees('设置成功')
    await expect.element(row('电能数据计入分析')).toHaveTextContent('不需要分析')
    await row('电能数据计入分析').click()
    await turnTo('需要分析')
    // Takes the tag out of each URL: first the unturned wheel's false, then the true that was
    // turned to.
    await expect
      .poll(() => calls('/updateAddDeviceEle').map(({ url }) => url.split('tag=')[1]))
      .toEqual(['false', 'true'])
  })

  test('is shown no switch that was not read; a wheel opens on what its row shows', async () => {
    const item = await findDevice('loraAirControl')
    await setValues(item, { LocalPowerKey: '' })
    await misbehave({ path: '/app/device/getDevicePro', answer: 'refuse', times: 1 })
    const left = openPage(settings, { item: await findDevice('SuperKongZhiPelmora2') })
    await sees('断电记忆-1路')
    // An unread switch is not drawn at all, because drawing it as off would claim a state.
    expect(screen.getByRole('switch').elements()).toEqual([])
    back()
    // Waits until the first page is really gone, so that its rows are not taken for those of the
    // next.
    await left

    openPage(settings, { item })
    // Here an empty value reads as off, and the wheel has to open on the same choice, so that
    // confirming it changes nothing.
    await expect.element(row('空调本地策略开关')).toHaveTextContent('关闭')
    await row('空调本地策略开关').click()
    await button('确定').click()
    await sees('设置成功，20分钟内生效！')
    await expect.element(row('空调本地策略开关')).toHaveTextContent('关闭')
  })

  test('sets the highest current by the right to the settings alone, whatever the message, and finds it in its row', async () => {
    // Without the right to control, the right to the settings must suffice for the current and for
    // the switch below.
    stored.roleBtn = stored.roleBtn.filter(right => right !== rightToControl)
    openPage(settings, { item: await findDevice('switch') })
    await row('过载电流').click()
    await screen.getByLabelText('最大电流').fill('20')
    // Success is judged by the code 0, so a message other than the usual one must not look like a
    // failure.
    answerNext('/app/topic', { code: 0, msg: '已下发' })
    await button('保存').click()
    await button('确定').click()
    await expect.element(screen.getByLabelText('最大电流')).not.toBeInTheDocument()
    await quiet()
    await expect.element(row('过载电流')).toHaveTextContent('20')
    await toggle('漏电保护').click()
    await expect.element(toggle('漏电保护')).toBeChecked()
  })

  test('sets the highest power of a meter that does not tell it, and finds it in its row', async () => {
    await misbehave({ path: '/app/device/getDevicePro', answer: 'refuse' })
    openPage(settings, { item: await findDevice('DianBiao4G') })
    await row('最大允许功率').click()
    await told(/未能读取已有设置/)
    await screen.getByRole('textbox', { name: '最大允许功率' }).fill('7')
    // Two commands get prepared answers: the first succeeds and the second says busy. The page
    // must report success, and the row must show the 7 although no read ever tells it.
    answerNext('/app/topic', { code: 0, msg: 'success' })
    answerNext('/app/topic', { code: 1, msg: '设备忙' })
    await button('保存').click()
    await told('设置成功')
    await expect.element(row('最大允许功率')).toHaveTextContent('7')
  })

  test('hides a probe though the hidden ones are never told', async () => {
    await misbehave({ path: '/app/device/get-temperature-device-hide-channel', answer: 'refuse' })
    openPage(settings, { item: await findDevice('fiveTempSensor') })
    await toggle('显示第三路数据').click()
    await sees('设置成功')
    // Waits for late reads, since one that failed or came back old could turn the switch on again.
    await quiet()
    await expect.element(toggle('显示第三路数据')).not.toBeChecked()
  })

  test('finds the ratio that the meter tells, not the one that the opener knew', async () => {
    const item = await findDevice('energy')
    await setValues(item, { SetRatio: '550:5' })
    // The opener hands over 1:1 while the device holds 550:5; the field has to show the latter.
    openRatio({ ...item, SetRatio: '1:1' } as Known)
    await expect.element(screen.getByPlaceholder('一次侧')).toHaveValue('550')
  })

  test('edits any list in the units of the device, below zero too', async () => {
    // A made-up list shows that rows and dialogs need nothing from a particular product. The first
    // setting picks from whole degrees, the second is typed, takes its field from a function and
    // asks before sending.
    const list: Setting[] = [
      { title: '库温', field: 'SetTemp', scale: 100, unit: '℃', choices: range(-45, 45) },
      { title: '校正', field: () => 'Correct', scale: 100, typed: { range: [-9, 9] }, question: '确定修改?' },
    ]
    const found = await findDevice('switch')
    // The device keeps hundredths, −1870, while the page's item carries the scaled −18.7.
    await setValues(found, { SetTemp: -1870 })
    const item = { ...found, SetTemp: -18.7, Correct: 2 }
    render({
      setup() {
        const editor = useSettings(item, list)
        // The rows are laid over the app that beforeEach has opened, as its own pages would
        // otherwise cover them or take the clicks.
        return () =>
          h(
            'div',
            { style: 'position: fixed; inset: 0; z-index: 99' },
            h(SettingRows, { editor, settings: list }),
          )
      },
    })
    await expect.element(row('库温')).toHaveTextContent('-18.7℃')
    await expect.element(row('校正')).toHaveTextContent(/^校正$/)
    const sent = watchCommands()

    await row('库温').click()
    await button('确定').click()
    // −18.7 is not among the whole degrees, so the wheel opens on the nearest, −19, and confirming
    // sends −1900.
    await expect.element(row('库温')).toHaveTextContent('-19℃')
    await row('校正').click()
    await dialog().getByRole('textbox').fill('1.1')
    await button('正负号').click()
    await press('确定')
    await dialog().filter({ hasText: '确定修改?' }).getByText('确定', { exact: true }).click()
    // The typed 1.1 becomes −1.1 by the sign button. In floating point 1.1 × 100 is slightly more
    // than 110, so the exact −110 requires rounding before sending.
    await expect.poll(sent).toEqual([{ SetTemp: -1900 }, { Correct: -110 }])
  })

  test('finds a new remark in its own row', async () => {
    openPage(settings, { item: await findDevice('WenKongQiGX024G') })
    await row('备注信息').click()
    await screen.getByPlaceholder('请输入备注信息').fill('长'.repeat(201))
    await sees('不能超过200个字')
    // These characters would be cut or misread in a URL if they were not encoded.
    await screen.getByPlaceholder('请输入备注信息').fill('100% 靠窗 & #2')
    await quiet()
    // The record cannot be read after saving, so the row must take the remark from what was sent.
    // The branch name must not pick it up.
    answerNext('getDeviceById', { code: 1 })
    await button('确定').click()
    await expect.element(row('备注信息')).toHaveTextContent('100% 靠窗 & #2')
    await expect.element(row('设备分支名称')).toHaveTextContent('设置')
  })

  test('finds a new name on the page below, though the record can not be read again', async () => {
    await openDevice('switch')
    await press('设置')
    await press(/^设备名称/)
    await screen.getByPlaceholder('请输入名称').fill('东门总闸')
    // Set after the name page is open and before confirming, so that reading the record again
    // fails. The new name must then travel back through both pages by itself.
    await misbehave({ path: '/app/device/getDeviceById', answer: 'refuse' })
    await press('确定')
    await expect.element(row('设备名称')).toHaveTextContent('东门总闸')
    back()
    await expect.element(top()).toHaveTextContent('东门总闸')
  })

  test('names one family of channels and keeps the names of the others', async () => {
    const item = await findDevice('SuperKongZhiPelmora2')
    const path = 'pages/devicesPagesGroup/deviceInfo/waterMistRemarkV/waterMistRemarkV'
    // The page is handed no existing names and a single channel to name. Saving a list built from
    // that alone would erase the others, so the result must contain the stored names as well.
    const named = openPage(path, {
      item: { ...item, devicePropertyEntities: null },
      channels: [{ realProperty: 'PWM1', verProperty: '' }],
    })
    await screen.getByPlaceholder('请输入名称').fill('射灯')
    await button('保存').click()
    const names = [...(item.devicePropertyEntities ?? []), { realProperty: 'PWM1', verProperty: '射灯' }]
    // Guards the test itself: without other names in the sample device, nothing would show that
    // they are kept.
    expect(names.length).toBeGreaterThan(1)
    expect(await named).toMatchObject({ devicePropertyEntities: names })
    expect((await getDevicePro(item.iotId)).data?.devicePropertyEntities).toMatchObject(names)
  })

  test('keeps the names that the page holds when the service lists none', async () => {
    const item = await findDevice('SuperKongZhiPelmora2')
    const listNone = () => answerNext('getDeviceById', { code: 0, data: { devicePropertyEntities: [] } })
    const named = { realProperty: 'PWM1', verProperty: '射灯' }
    // The empty list is queued twice, once for reading the record here and once for the naming
    // below. Neither may wipe out the names that the item already holds.
    listNone()
    const held = { ...item, ...(await readRecord(item)) }
    listNone()
    expect(await nameChannels(held, [named])).toMatchObject({
      devicePropertyEntities: [...(item.devicePropertyEntities ?? []), named],
    })
  })

  test('is told no ratio that the meter did not tell, and can not set an impossible one', async () => {
    const item = await findDevice('energy')
    await misbehave({ path: '/app/device/getDevicePro', answer: 'refuse' })
    openPage('pages/devicePublicGroup/deviceSetting/deviceMeterChange', { item })
    await sees('（当前电表变比为--倍）')
    await screen.getByText('自定义变比').click()
    // 3 to 5 gives 0.6 and is below the lowest ratio of 1, while 10 to 3 is allowed although it
    // does not divide evenly. The last text is the success message, checked in the same way as the
    // faults.
    for (const [first, second, fault] of [
      ['100', '', '请填写完整'],
      ['100', '0', '电表变比只能是1~99999的整数'],
      ['9'.repeat(25), '5', '电表变比只能是1~99999的整数'],
      ['3', '5', '电表变比倍数不可小于1，请重新输入'],
      ['10', '3', '设置成功'],
    ]) {
      await screen.getByPlaceholder('一次侧').fill(first)
      await screen.getByPlaceholder('二次侧').fill(second)
      await button('保存').click()
      await expect.element(dialog().getByText(fault)).toBeVisible()
      // Closes the message, which would otherwise cover the fields in the next round.
      await button('确定').click()
    }
  })

  test('moves a device to another store, into a class there', async () => {
    const item = await findDevice('switch')
    openPage(settings, { item })
    await row('更换门店').click()
    await row('南京东路步行街店').click()
    await sees('设备绑定门店')
    await button('未分类').click()
    await button('下一步').click()
    // The walk ends on the device tab; by then the move is done and the store can be read back.
    await expect.poll(() => tabOf.value).toBe('pages/deviceList/deviceList')
    expect((await getDevicePro(item.iotId)).data?.storeId).not.toBe(item.storeId)
  })
})

test('a user who may only look can change nothing', async () => {
  await openApp(users.clerk)
  openPage(settings, { item: await findDevice('switch') })
  await expect.element(toggle('漏电保护')).toHaveClass('van-switch--disabled')
  // The title is still readable, but the row is no button, which is why the lookup by role finds
  // nothing.
  await sees('漏电流保护定值')
  await expect.element(row('漏电流保护定值')).not.toBeInTheDocument()
  await expect.element(button('解除绑定')).not.toBeInTheDocument()
})
