/*
 * Covers the water devices: misting valves, a two-channel misting unit, water purifiers and water
 * meters. The first tests call the pure functions that turn stored temperatures into modes and
 * gears and wheel choices into commands. The rest work as a manager in the browser, set the
 * device's values first and then compare what the page shows with the commands that were sent.
 * Several hold a request back to look at the page while a command is on its way.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import type { DeviceRecord } from '@/api/devices'
import { sendAction } from '@/api/devices/water'
import { pulseValues } from '@/devices/water/mist'
import { mistOf, mistWheels } from '@/devices/water/twoChannelMist'
import { back } from '@/platform/pageStack'
import { findDevice, openApp, openDevice, setValues, users } from '../app'
import { answer, button, press, sees, tab, tap, told, turnTo } from '../screen'
import { holdBack, misbehave, watchCalls, watchCommands } from '../service'

/**
 * Builds the state of channel 1 from its two temperatures alone, given here in whole degrees; an
 * empty text stands for a value never reported.
 */
const mist = (StartTemp1: number | '', StopTemp1: number | '') =>
  mistOf({ iotId: '', productkey: '', StartTemp1, StopTemp1, ControlType1: 'Local' } as DeviceRecord, 1)

// The pair decides the mode: 35 and 30 are the second summer gear, 35 and 28 match no gear and
// count as automatic. Values such as 61 and 19.9 are replaced by 30 and 25, whereas missing ones
// stay undefined.
test.each([
  [35, 30, { mode: '夏季', gear: '二档' }],
  [35, 28, { mode: '自动' }],
  [61, 19.9, { start: 30, stop: 25 }],
  ['', '', { start: undefined, stop: undefined, water: '--' }],
] as const)('a channel that starts at %s and stops at %s is %o', (start, stop, told) => {
  expect(mist(start, stop)).toMatchObject(told)
})

// The columns are the wheel, the choice, the present start and stop in degrees, and the pair sent
// in hundredths. Undefined means that nothing is to be sent, as when a start of 30 would equal the
// stop of 30. A present start of 30.5 goes out as 3000.
test.each([
  ['mode', '自动', 60, 59, [3200, 2800]],
  ['mode', '自动', 40, 35, [3300, 3000]],
  ['mode', '自动', 25, 30, undefined],
  ['gear', '三档', 32, 28, [3800, 3300]],
  ['stop', 26, 30.5, 25, [3000, 2600]],
  ['start', 30, 33, 30, undefined],
] as const)('%s %s on %d and %d sends %o', (wheel, choice, start, stop, sent) => {
  expect(mistWheels[wheel].values(choice, mist(start, stop))).toEqual(
    sent && { ControlType: 'Local', StartTemp: sent[0], StopTemp: sent[1] },
  )
})

test('the wheels offer no pair that would be taken for a summer gear', () => {
  expect(mistWheels.start.options(mist(40, 28))).not.toContain(32)
  // With a start of 38 a stop of 33 would make 38 and 33, the very pair that 三档 sends above, so
  // the choice would come back as a gear.
  expect(mistWheels.stop.options(mist(38, 25))).not.toContain(33)
})

test('the text of a channel is read pair by pair', () => {
  // A piece without a colon is dropped, only the first value after a key counts, and the trailing
  // comma adds no entry.
  expect(pulseValues('PowerSwitch:1,odd,FlowRate:2:3,')).toEqual({ PowerSwitch: '1', FlowRate: '2' })
})

describe('a manager', () => {
  beforeEach(() => openApp(users.manager))

  test('switches the fourth valve though the first is missing', async () => {
    const commands = watchCommands()
    await openDevice('fourpulseSpray')
    await screen.getByText('4路').click()
    await sees('4路水雾')
    await button('已关闭').click()
    await told('确定打开开关?')
    await sees('已打开')
    expect(commands()).toEqual([{ PowerSwitch: '1', Channel: 4 }])
  })

  test('wakes the second misting channel, and is refused a start below the stop', async () => {
    const unit = await findDevice('nbTwoWater')
    // The start of 25℃ lies below the stop of 30℃ from the beginning, so confirming the wheel as
    // it stands is enough to be refused. The one command expected at the end shows that this pair
    // was never sent.
    await setValues(unit, { PowerSwitch2: 'Rest', ControlType2: 'Local', StartTemp2: 2500, StopTemp2: 3000 })
    const commands = watchCommands()
    await openDevice('nbTwoWater')
    await tab('西侧外摆').click()
    await button(/^启动水雾温度.*25℃/).click()
    await button('确定').click()
    await sees('启动水雾温度须高于关闭水雾温度')
    await button('休息中').click()
    await told('确定打开开关?')
    await expect.poll(commands).toEqual([{ PowerSwitch2: 'ON' }])
  })

  test('keeps a temperature of a misting channel that is on its way as the other is changed', async () => {
    await setValues(await findDevice('nbTwoWater'), {
      ControlType1: 'Local',
      StartTemp1: 3300,
      StopTemp1: 3000,
    })
    const commands = watchCommands()
    // Commands stay on their way while the page is left and opened again. The second change thus
    // meets a device that still reports a start of 33℃, and has to send the 40℃ chosen before it,
    // not the reported value.
    const late = holdBack('/app/topic', { slowLine: true })
    for (const [end, degrees] of Object.entries({ 启动: '40℃', 关闭: '25℃' })) {
      await openDevice('nbTwoWater')
      await button(new RegExp(`^${end}水雾温度`)).click()
      await turnTo(degrees)
      // Going back before the command has left could lose the change, so its arrival is awaited
      // first.
      await late.asked
      back()
    }
    await late.release()
    await expect.poll(() => commands().at(-1)).toMatchObject({ StartTemp1: 4000, StopTemp1: 2500 })
  })

  test('names a misting channel in the settings, and finds the name on its tab', async () => {
    await openDevice('nbTwoWater')
    await button('设置').click()
    await screen.getByText('设备分支名称').click()
    await screen.getByPlaceholder('请输入名称').last().fill('露台')
    await button('保存').click()
    for (const name of ['东侧外摆', '露台'])
      await expect.element(screen.getByRole('tab', { name })).toBeVisible()
  })

  test('reads a purifier again after a failure, and renews the filters', async () => {
    const left = { ppLeftPercent: 35, udfLeftPercent: 62, roLeftPercent: 0, tthreeLeftPercent: 80 }
    await setValues(await findDevice('waterPurifier'), left)
    // A single failure brings up the retry button; the next read gets the values set above.
    await misbehave({ path: '/app/water-purifier/get-status', answer: 500, times: 1 })
    await openDevice('waterPurifier')
    await button('重试').click()
    const filters = screen.getByRole('region', { name: '滤芯信息' })
    await expect.element(filters).toHaveTextContent('PP棉35%UDF活性炭62%RO膜0%T33活性炭80%')
    // The renewals add up: PP goes from 35 to 100 first and must still be 100 after RO goes from 0
    // to 100. The other two filters keep 62 and 80 throughout.
    for (const [name, renewed] of Object.entries({
      PP棉: /棉100.*62.*膜0.*80/,
      RO膜: /棉100.*62.*膜100.*80/,
    })) {
      await press('设置')
      await tap('重置滤芯')
      await turnTo(name)
      await told(`确认要重置${name}的寿命吗?`)
      await sees('执行成功')
      back()
      await expect.element(filters).toHaveTextContent(renewed)
    }
  })

  test('turns the valve of one water meter, and times the reports of the other', async () => {
    const calls = watchCalls()
    await openDevice('NBYuXiangSwitchWaterMeter')
    await press('已打开')
    await answer()
    await sees('操作成功,24小时内生效')
    // The meter was open, so pressing it asks for 0. The message promises the effect within 24
    // hours, not at once.
    expect(calls('/controlMater')[0].url).toMatch(/value=0$/)
    back()
    await openDevice('NBYuXiangWaterMeter')
    await press('设置')
    await tap('上报间隔时间')
    await turnTo('3天', '5时')
    await sees('修改成功')
    expect(calls('upload-period')[0].body).toMatchObject({ day: 3, time: 5 })
  })

  test('turns off the heating of a purifier that tells nothing; it takes no other command meanwhile, also when its page is left', async () => {
    // The status is refused every time, so the heating is unknown and shown as a dash; its button
    // offers a choice instead of simply reversing a state.
    await misbehave({ path: '/app/water-purifier/get-status', answer: 'refuse' })
    await openDevice('waterPurifier')
    await button('加热 —').click()
    const command = holdBack('command=NJR')
    await button('关闭').click()
    await command.asked
    back()
    await openDevice('waterPurifier')
    // The wait for the command outlives the page that sent it: the newly opened page keeps the
    // tile disabled too.
    await expect.element(button('加热 —')).toBeDisabled()
    await command.release()
    // No status ever arrived, so this label can come only from the command itself. The tile stays
    // disabled for a while even after the reply.
    await expect.element(button('关闭加热')).toBeDisabled()
  })

  test('finds the tiles of a purifier following its status, and its commands spaced', async () => {
    const calls = watchCalls()
    const { iotId } = await openDevice('waterPurifier')
    await sees('打开加热')
    // This goes to the service past the page, so the tile can turn to 关闭加热 later only by reading
    // the status again.
    await sendAction(iotId, 'NJR', '0')
    await button('设置').click()
    await screen.getByText('锁定设备').click()
    await misbehave({ path: '/app/water-purifier/unbind', answer: 'refuse' })
    await button('确定').click()
    await expect.poll(() => calls('/unbind')[0]?.url).toMatch(/imei=\d{15}$/)
    await told('提示')
    back()
    await sees('关闭加热')
    await button('关闭童锁').click()
    // The label already shows the new state, but the next command has to wait.
    await expect.element(button('打开童锁')).toBeDisabled()
    expect(calls('send-command').at(-1)?.url).toMatch(/command=NTS&commandValue=0$/)
  })
})
