/*
 * Walks the ways of adding a device through the real pages against the simulated service: a
 * scanned code, a typed serial, the catalogue and a replacement. Most walks begin with openDevices
 * and add, then end in the class list or in the message that stops them. Changes to stored rights
 * and roles, and answers set by misbehave, must come before the step that they are to affect.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { getDevicePro } from '@/api/devices'
import { openPage } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { findDevice, openApp, users } from '../../app'
import { scan } from '../../phone'
import { button, dialog, press, sees } from '../../screen'
import { misbehave, REFUSAL } from '../../service'
import { add, codeOf, giveName, inStore, openDevices, prepare } from './roads'

const meters = { here: '7C3E10650808', elsewhere: '7C3E10660202', closed: '7C3E10670101' }

async function scanOnTab(code: string) {
  await add('扫码接入')
  await scan(code)
}

test('a code that is none leads to typing; binding needs no right to rename', async () => {
  await openDevices()
  // Takes away the right to manage device information, so the naming further down has to succeed
  // without it.
  stored.roleBtn = stored.roleBtn.filter(right => !right.endsWith('manageDeviceInfo'))
  await scanOnTab('productKey=only')
  await button('好的').click()
  await button('确定').click()
  await sees('输入值不能为空')
  await screen.getByPlaceholder('输入设备序号').fill('NB0001')
  await button('确定').click()
  await sees('识别出产品为NB温湿度传感器?')
  await button('去绑定').click()
  // One classification is refused. The refusal therefore appears after naming, and the next press
  // still brings the device into the sensor class.
  await misbehave({ path: '/app/device-auto-classification', answer: 'refuse', times: 1 })
  await giveName('库房传感器')
  await sees(REFUSAL)
  await press('确定')
  await sees('此设备在传感器分类下')
})

test.each([
  ['DianBiao4G', 'NOBODY', '未找到该设备'],
  ['tempJC', 'HX0001', '该产品无法在此添加'],
  ['DianBiao4G', meters.here, /已绑定在 当前门店/],
] as const)('scanning %s %s says %s', async (kind, serial, text) => {
  await openDevices()
  await scanOnTab(codeOf(kind, serial))
  await sees(text)
})

test("the first role follows a device to its store, if it may enter, or takes it out; others can't", async () => {
  await openDevices()
  await scanOnTab(codeOf('DianBiao4G', meters.closed))
  await button('前往设备所在门店查看').click()
  await sees('无法前往目标门店！')
  await button('好的').click()
  // The store must be unchanged after the refused move, because the scans that follow start from
  // it.
  expect(`${stored.storeId}`).toBe('101')

  await scanOnTab(codeOf('DianBiao4G', meters.elsewhere))
  await sees(/已绑定在 鲜橙便利-南京东路步行街店/)
  await button('前往设备所在门店查看').click()
  await sees('步行街店电表')

  await scanOnTab(codeOf('DianBiao4G', meters.elsewhere))
  await button('直接解绑').click()
  await button('确认解绑').click()
  await expect.element(screen.getByText('步行街店电表')).not.toBeInTheDocument()

  // The same kind of scan now ends in a plain message. The role is changed after the earlier
  // steps, which needed the first role to offer the move and the unbinding.
  stored.roleId = 2
  await scanOnTab(codeOf('DianBiao4G', meters.here))
  await sees('设备已绑定在其他门店，请解绑后重试')
})

test('the catalogue registers a purifier, names a virtual button and keeps offline gateways shut', async () => {
  await openDevices()
  await add('直接选择设备接入')
  await screen.getByPlaceholder('搜索设备').fill('净水')
  await button('智能净水器').click()
  await button('确定').click()
  // Confirming with both fields empty is refused before serial and name are filled in.
  await sees('序列号或名称不能为空!')
  await dialog().getByText('确定').click()
  await screen.getByPlaceholder('请输入设备序列号/激活码').fill('PURE0001')
  // The ampersand and percent sign have a meaning in URLs and forms, so reading the name back
  // shows that it arrived unaltered.
  await screen.getByPlaceholder('请输入设备名称').fill('前台 & 100%')
  await button('确定').first().click()
  await sees('添加成功')
  expect(await inStore('PURE0001')).toMatchObject({ nickName: '前台 & 100%' })

  // The catalogue still holds the search for 净水, which the virtual button does not match, so the
  // search is emptied first.
  await screen.getByPlaceholder('搜索设备').fill('')
  await button('虚拟按键').click()
  await giveName('照明总控')
  await sees('此设备在照明分类下')

  await add('直接选择设备接入')
  await button('ZigBee温湿度传感器').click()
  await button(/后仓ZigBee网关 7C/).click()
  await sees('此网关离线')
})

test('a replacement goes the way of its product', async () => {
  await openDevices()
  openPage('pages/devicePublicGroup/deviceSetting/deviceSetting', { item: await findDevice('DianBiao4G') })
  await screen.getByText('更换设备').click()
  // A text without product key and device name is rejected, and the replacement has to be started
  // again from the settings row.
  await scan('12345')
  await sees('不符合的二维码,请扫描设备上的二维码')
  await button('确定').click()
  await screen.getByText('更换设备').click()
  await scan(codeOf('DianBiao4G', 'CELL0001'))
  await prepare('请给设备上电')
  await giveName('空调新电表')
  await sees('此设备在空调分类下')
})

test('a new device is placed though the classes of its store are refused', async () => {
  await openApp(users.manager)
  const baseModel = await findDevice('switch')
  // Set after findDevice and before the page opens, so that the page meets the refusal when it
  // asks for the classes.
  await misbehave({ path: '/app/classification/getClassification', answer: 'refuse' })
  openPage('pages/devicesPagesGroup/addDevice/networkChooseSortV', { baseModel })
  await press('下一步')
  // Number lets 0 and '0' both pass, while an answer without data gives NaN and keeps the poll
  // going.
  await expect.poll(async () => Number((await getDevicePro(baseModel.iotId)).data?.classificationId)).toBe(0)
})
