/*
 * Opens devices as the manager in the app and works the switch, the search of a box and the limit
 * field as a user would. Answers are refused or delayed through misbehave, and what is then
 * visible on the page decides the test.
 */
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { openDetail } from '@/devices/detailPage'
import { sleep } from '@/platform/async'
import { back, depth, openPage } from '@/platform/pageStack'
import { button, findDevice, misbehave, openApp, users } from '../app'

beforeEach(() => openApp(users.manager))

test('a breaker is switched after a question, and stays as it was after a refusal', async () => {
  openDetail(await findDevice('switch'))
  await button('已打开').click()
  await expect.element(screen.getByText('是否关闭开关?')).toBeVisible()
  await button('确定').click()
  await expect.element(button('已关闭')).toBeVisible()
  await misbehave({ path: '/app/topic', answer: 'refuse' })
  await button('已关闭').click()
  await button('确定').click()
  await expect.element(screen.getByText('服务暂不可用，请稍后再试')).toBeVisible()
  await expect.element(button('已关闭')).toBeVisible()
})

test('a read asked for before a command does not flip the switch back; a new one tells what follows', async () => {
  openDetail(await findDevice('switch'))
  await expect.element(button('已打开')).toBeVisible()
  await button('设置').click()
  await expect.poll(() => depth.value).toBe(2)
  // Set up only once the settings page is on the stack, so that the one late answer is not used up
  // by a read made before that.
  await misbehave({ path: '/app/device/getDevicePro', answer: 'late', times: 1 })
  back()
  await button('已打开').click()
  await button('确定').click()
  await expect.element(button(/^0W/)).toBeVisible()
  // The state is looked at again after 2.1 seconds, so a late answer that had turned the switch
  // back would show.
  await sleep(2100)
  await expect.element(button('已关闭')).toBeVisible()
})

test('a box searches with the protocol that it has, also before the page has read it', async () => {
  await misbehave({ path: '/app/device/getDevicePro', answer: 'late', times: 1 })
  openDetail(await findDevice('zigBeeGateWay'))
  await button('搜索子设备').click()
  await button('确定').click()
  await expect.element(screen.getByText('操作成功,请稍后查看')).toBeVisible()
})

// With a limit of 40, '40.9' is over it although its whole part is not; the field keeps the
// refused text.
test.each(['-5', '0', 'x', '40.9'])('a maximum current of %s is refused and nothing is sent', async text => {
  const device = { ...(await findDevice('switch')), deviceName: 'JALA32_1' }
  openPage('pages/devicesPagesGroup/deviceInfo/smartSwitch/smartSwitchMaxElec', { item: device })
  const field = screen.getByLabelText('最大电流')
  await field.fill(text)
  await button('确定').click()
  await expect.element(screen.getByText('最大电流值是40A')).toBeVisible()
  await expect.element(field).toHaveValue(text)
  await expect.element(screen.getByText('预计一分钟后生效')).not.toBeInTheDocument()
})
