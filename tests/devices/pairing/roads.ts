/*
 * Holds the steps that the pairing tests share, from opening the device tab to naming the new
 * device. They act on whatever page is on top, so a test has to call them in the order of the real
 * walk.
 */
import { expect } from 'vitest'
import { page as screen } from 'vitest/browser'
import { getDeviceByClass } from '@/api/devices'
import { type ProductKind, productKeys } from '@/devices/kinds'
import { switchTab } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { openApp, users } from '../../app'
import { button, press, sees } from '../../screen'

export const codeOf = (kind: ProductKind, serial: string) =>
  `productKey=${productKeys()[kind]}&deviceName=${serial}`

export async function openDevices(account = users.manager) {
  await openApp(account)
  await switchTab('pages/deviceList/deviceList')
}

export async function add(road: '扫码接入' | '直接选择设备接入') {
  await button('添加设备').click()
  await button(road).click()
}

export async function prepare(instruction: string | RegExp) {
  await sees(instruction)
  // The button must be shut until the instruction is ticked as done.
  await expect.element(button('下一步')).toBeDisabled()
  await screen.getByText('我已完成此操作').click()
  await button('下一步').click()
}

export async function giveName(name: string) {
  await sees('修改设备名称')
  // Other text boxes may be on the screen, and the last one belongs to the naming dialog.
  await screen.getByRole('textbox').last().fill(name)
  await press('确定')
}

export const inStore = async (serial: string) =>
  (await getDeviceByClass(-1, stored.storeId)).data?.devices?.find(({ deviceName }) => deviceName === serial)
