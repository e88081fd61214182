/*
 * Walks through the detail pages of doors and a key panel by their visible labels, as a signed-in
 * user would, and compares what the page says with what was sent or recorded. Each test opens the
 * app first and then a device; it waits for the first reading before it changes or breaks the
 * service, so the page already holds a state that may turn out old. The check at the end is either
 * a text on the page, the list of commands sent, or the state read back from the service.
 */
import { expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { getDeviceInductionLog } from '@/api/logs'
import { today } from '@/platform/dates'
import { stored } from '@/platform/storage'
import { openApp, openDevice, setValues, toldBy, users } from '../app'
import { button, dialog, sees, told, top } from '../screen'
import { answerNext, misbehave, REFUSAL, watchCommands } from '../service'

test('a rolling door can be paused as soon as it was told to move', async () => {
  await openApp(users.manager)
  // The list is compared whole at the end, so it also proves that the first pause, answered with
  // 卷帘门已开启 on a standing door, sent no command.
  const commands = watchCommands()
  await openDevice('rollingDoor')
  await sees('已打开')
  await button('暂停').click()
  await sees('卷帘门已开启')
  await button('关闭').click()
  await told('确定关闭卷帘门?')
  await sees('关闭中')
  await button('暂停').click()
  await told('卷帘门正在运行中，确定暂停?')
  await sees('已暂停')
  await button('打开').click()
  await told('确定打开卷帘门?')
  await sees('打开中')
  expect(commands()).toEqual(['Down', 'Stop', 'Up'].map(Operation => ({ Operation })))
})

test('a rolling door that someone else has started can be paused', async () => {
  await openApp(users.manager)
  const door = await openDevice('rollingDoor')
  await sees('已打开')
  // Changes the state without a click on this page. Had pause gone by the 已打开 seen before, it
  // would answer 卷帘门已开启 as in the test above, not ask.
  await setValues(door, { OperationState: 'Downing' })
  await button('暂停').click()
  await sees('卷帘门正在运行中，确定暂停?')
})

test('a rolling door that can no longer be read is not said to be open already', async () => {
  await openApp(users.manager)
  await openDevice('rollingDoor')
  await sees('已打开')
  // Set only after 已打开 was seen, so the page holds an old reading. Opening must still be asked
  // about rather than turned down because of that reading.
  await misbehave({ path: '/app/device/getDevicePro', answer: 'refuse' })
  await button('打开').click()
  await sees('确定打开卷帘门?')
})

test('a rolling door that tells nothing is not said to move for ever', async () => {
  await openApp(users.manager)
  await openDevice('rollingDoor')
  await sees('已打开')
  await misbehave({ path: '/app/device/getDevicePro', answer: 'sparse', fields: ['propertyVos'] })
  answerNext('/app/topic', { code: 0, msg: 'success' })
  await button('关闭').click()
  await told('确定关闭卷帘门?')
  await sees('关闭中')
  // Moves the clock a minute on instead of waiting for it. With no reading to confirm the move,
  // 关闭中 must by then have given way to a dash.
  vi.setSystemTime(Date.now() + 60_000)
  await expect.element(top().getByRole('status')).toHaveTextContent('—')
})

test('a door is held open, unless that is refused', async () => {
  await openApp(users.manager)
  const door = await openDevice('entranceGuard')
  const held = screen.getByRole('switch', { name: '门禁常开' })
  // Refused once only: the first click fails, and the second goes through.
  await misbehave({ path: '/app/topic', answer: 'refuse', times: 1 })
  await held.click()
  await sees(REFUSAL)
  // The switch has to fall back to off here, or the second click would ask for OFF instead of ON.
  await expect.element(held).not.toBeChecked()
  await held.click()
  await expect.poll(() => toldBy(door)).toMatchObject({ NormalOpen: 'ON' })
})

test('a key is named, and its press reaches the log', async () => {
  await openApp(users.manager)
  const { iotId } = await openDevice('ZhiNengAnJianTriple')
  // Counting starts at 0, so this is the second of the buttons with this label, the one the log
  // later calls BUTTON2.
  await button('按两下').nth(1).click()
  await dialog().getByRole('textbox').fill('关店')
  await told('给按键2动作命名')
  await sees('关店')
  await button('按键2按两下').click()
  // Asked again until the press is the first entry; an empty log gives undefined, which does not
  // match yet.
  await expect
    .poll(async () => (await getDeviceInductionLog(today(), iotId, 0, stored.storeId, 'DI')).data?.[0])
    .toMatchObject({ id: '25', attr: 'BUTTON2', value: 'PressAgain' })
})

test('who may only look is offered no way to move a door', async () => {
  await openApp(users.clerk)
  await openDevice('rollingDoor')
  // Before the page has its reading there might be no pause button for anyone, so its absence
  // counts only after this line.
  await sees('已打开')
  await expect.element(button('暂停')).not.toBeInTheDocument()
})
