/*
 * Works the thermostat pages in a browser as a user would, and checks what they show and which
 * commands they send. `open` brings up a device and hands back a poll over the commands, so a test
 * can press through rows and dialogs and compare the whole list at the end. Faults and made-up
 * answers are set on the service between steps, so their place in a test decides which reads they
 * hit. Temperatures travel as whole numbers: hundredths of a degree for the nbControlWeather kinds
 * and the GX024G, tenths for tempJC.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { openDetail } from '@/devices/detailPage'
import type { ProductKind } from '@/devices/kinds'
import type { Values } from '@/devices/reader'
import { back } from '@/platform/pageStack'
import { findDevice, openApp, openDevice, setValues, toldBy, users } from '../../app'
import { answer, button, dialog, press, sees, tab, toggle, told, turnTo } from '../../screen'
import { answerNext, misbehave, quiet, watchCommands } from '../../service'

const row = (title: string) => screen.getByRole('button').filter({ hasText: title }).last()

/** Opens the page of a thermostat, at its last cabinet; `sent` follows the commands from then on. */
async function open(kind: ProductKind, values?: Values, user = users.manager) {
  await openApp(user)
  const item = await findDevice(kind)
  if (values) await setValues(item, values)
  // Watching starts after the values are set and before the page opens, so the set-up cannot get
  // into a test's list while whatever the page sends does.
  const commands = watchCommands()
  openDetail(item)
  if (kind === 'WenKongQiGX024G') await tab('右柜').click()
  return { item, sent: () => expect.poll(commands) }
}

/**
 * Replaces the text in the row's dialog and leaves the dialog open; the caller still has to
 * confirm, also when the input is expected to be turned down.
 */
async function type(title: string, text: string) {
  await row(title).click()
  await dialog().getByRole('textbox').fill(text)
}

// The last column is the untouched starting value in the device's own scale: -1900 is -19°C for
// nbControlWeather, while -160 is -16℃ for tempJC.
test.each([
  ['nbControlWeather', '库内状态', '标准温度', { SetTemp: -1900 }],
  ['nbControlWeather', '库内状态', '高温报警设置', { HighTemp: 500 }],
  ['nbControlWeather02', '基础参数调节', '库温探头故障压缩机工作时间', { CompressorWork_Error: 30 }],
  ['nbControlWeather02', '报警参数', '库温探头高温报警温度', { HighTemp: 1000 }],
  ['WenKongQiGX024G', '温度参数', '温度设定值', { SetTemp_N2: 300 }],
  ['tempJC', '温度参数', '制冷开机温度', { ColdOpenTemp: -160 }],
  ['tempJC', '温度参数', '制热停机温度', { HotStopTemp: 50 }],
  ['tempJC', '除霜参数', '化霜停止温度', { FrostStopTemp: 80 }],
] as const)(
  'an editor of %s that can read nothing starts on what its opener knew',
  async (kind, group, title, param) => {
    const { sent } = await open(kind)
    // A temperature must be on screen before the reads start to fail; otherwise the opening page
    // would have nothing to pass on to the editor.
    await sees(/\d(°C|℃)/)
    await misbehave({ path: '/app/device/getDevicePro', answer: 500 })
    await row(group).click()
    await sees('请求错误')
    await row(title).click()
    // Confirming without a change makes the editor send what it started on, which is how its
    // starting value is observed.
    await answer()
    await sent().toEqual([param])
  },
)

test('an editor that can read nothing starts on the last reading, whichever page made it', async () => {
  const { item } = await open('nbControlWeather')
  await sees(/\d°C/)
  const propertyVos = [{ identifier: 'SetTemp', value: -2200 }]
  answerNext('/getDevicePro', { code: 0, data: [{ iotId: item.iotId, propertyVo: { propertyVos } }] })
  await row('库内状态').click()
  await sees('-22°C')
  await misbehave({ path: '/app/device/getDevicePro', answer: 'refuse' })
  back()
  await quiet()
  await row('库内状态').click()
  await expect.element(row('标准温度')).toHaveTextContent('-22°C')
  // The last reading held SetTemp alone, so this row shows a dash instead of an older figure or a
  // 0.
  await expect.element(row('当前库温度')).toHaveTextContent('—')
})

test.each(['refuse', 'sparse', 500] as const)(
  'a thermostat is switched and set though every read gets %s',
  async fault => {
    await openApp(users.manager)
    await misbehave({ path: '/app/device/getDevicePro', answer: fault, fields: ['data'] })
    const sent = watchCommands()
    await openDevice('nbControlWeather02')
    await row('当前状态').click()
    await button('温控器开关').click()
    await answer('关闭')
    await told('是否关闭开关?')
    await expect.element(toggle('温控器开关')).not.toBeChecked()
    back()
    await row('基础参数调节').click()
    await row('标准库温').click()
    await turnTo('2°C')
    await expect.poll(sent).toEqual([{ PowerSwitch: 'OFF' }, { SetTemp: 200 }])
  },
)

test('a warning goes when it has ended', async () => {
  // The store stands at -18.5°C, so a lower limit of 0 raises the alarm, and one of -3000, that is
  // -30°C, ends it.
  const { item } = await open('nbControlWeather', { LowTemp: 0 })
  await sees('库内低温报警')
  await row('压缩机相关').click()
  await setValues(item, { LowTemp: -3000 })
  back()
  // Waits until the first page is back; the check for absence could otherwise pass before anything
  // was drawn.
  await sees('蒸发器相关')
  await expect.element(screen.getByText('库内低温报警')).not.toBeInTheDocument()
})

test('the fan delay is a whole number up to 600, sent when changed; defrost hours are texts', async () => {
  const { sent } = await open('nbControlWeather')
  await row('蒸发器相关').click()
  await type('风机停止延时', '-5')
  await button('确定').click()
  await sees('请输入0~600内的整数')
  // 60 is accepted, yet no command for it appears in the list at the end: confirming the value
  // already in force sends nothing here.
  await dialog().getByRole('textbox').fill('60')
  await answer()
  await type('风机停止延时', '600')
  await answer()

  await row('除霜模式').click()
  await row('第4个除霜时间').click()
  // Without `exact` this would match 10时 and 20时 as well, and a click needs a single match.
  await dialog().getByText('0时', { exact: true }).click()
  await answer()
  await row('当前模式').click()
  await dialog().getByText('周期除霜').click()
  await answer()
  await expect.element(row('两次除霜间隔')).toHaveTextContent('6时')
  await sent().toEqual([{ FanStopDelay: 600 }, { DefrostTime_4: '0' }, { DefrostMode: 0 }])
})

test('the second generation: faults, power, and a correction in hundredths both ways', async () => {
  const { sent } = await open('nbControlWeather02')
  await row('当前状态').click()
  await expect.element(row('柜温探头')).toHaveTextContent('正常')
  await screen.getByRole('switch', { name: '温控器开关' }).click()
  await sees('是否关闭开关?')
  await answer()
  back()
  await row('基础参数调节').click()
  await expect.element(row('库温探头温度校正')).toHaveTextContent('-1°C')
  await row('库温探头温度校正').click()
  await answer()
  await sent().toEqual([{ PowerSwitch: 'OFF' }, { WareCheck: -100 }])
})

test('who may only look reaches the logs, and no editor', async () => {
  await open('nbControlWeather', undefined, users.clerk)
  await row('库内状态').click()
  await sees('-18.5°C')
  await expect.element(row('标准温度')).not.toBeInTheDocument()
  await row('仓门状态').click()
  await sees('执行日志')
})

test('a channel is switched and set by itself', async () => {
  const { item, sent } = await open('WenKongQiGX024G')
  await press('温度参数')
  await type('温度设定值', '-51')
  await button('确定').click()
  await sees('请输入-50~85内的整数')
  await dialog().getByRole('textbox').fill('-18')
  await answer()
  back()
  await sees('-18.00℃')
  await press('已打开')
  await sees('确定关闭开关?')
  await answer()
  await sent().toEqual([{ SetTemp_N2: -1800 }, { ThermostatPower_N2: 'OFF' }])
  // Read back from the service: the first channel still has its 300, so the command changed the
  // second one only.
  await expect.poll(() => toldBy(item)).toMatchObject({ SetTemp_N1: 300, SetTemp_N2: -1800 })
})

test('the ECS thermostat says 0 for on', async () => {
  await open('twoTempControlEcs', { Def_N1: '0' })
  await sees('化霜中')
})

test('JC takes tenths and texts; a refused number is kept for the next try', async () => {
  const { sent } = await open('tempJC')
  await button('除霜参数').click()
  await type('化霜停止温度', '2.')
  await button('确定').click()
  await sees('请输入数字')
  await dialog().getByRole('textbox').fill('2.3')
  await button('正负号').click()
  await misbehave({ path: '/app/topic', answer: 'refuse', times: 1 })
  await answer()
  // After the refusal the row still shows the device's 80 tenths, but the editor opened next holds
  // -2.3. Confirming it unchanged sends -23 again, which is why the list has it twice.
  await expect.element(row('化霜停止温度')).toHaveTextContent('8℃')
  await row('化霜停止温度').click()
  await answer()
  await type('化霜时间', '30')
  await answer()
  await sent().toEqual([{ FrostStopTemp: -23 }, { FrostStopTemp: -23 }, { FrostTime: '30' }])
})

test('a GX13 is only watched; its limits and alarm are its own', async () => {
  await open('WenKongQi485', { Model: '11' })
  await expect.element(button('风机参数')).toBeDisabled()
  await expect.element(button('已打开')).toBeDisabled()
  await expect.element(button('定时')).not.toBeInTheDocument()
  await expect.element(button(/^温度上限/)).toHaveTextContent('8℃')
  await expect.element(button(/^湿度上限/)).not.toBeInTheDocument()
})

test('the fault log is read to its end', async () => {
  await open('tempJC')
  await row('故障日志').click()
  await expect
    .poll(() => {
      // Bringing the last entry into view makes the list fetch more, so the tries of the poll move
      // it on until 48 entries are there. `?.` covers tries made before the first entry is drawn.
      screen.getByRole('time').last().query()?.scrollIntoView()
      return screen.getByRole('time').elements().length
    })
    .toBe(48)
  await sees('没有更多了')
})

test('the companion searches by model, remembers it, and lists what it finds; a GX13 ignores its switch', async () => {
  const { sent } = await open('WenKongQiBanLv')
  await sees('今日人流量')
  await sees('音频3')
  async function search(way: string) {
    await button('搜索子设备').click()
    await button(way).click()
  }
  await search('添加单个温控器')
  await dialog().getByText('温控器EK3030E').click()
  await button('确认').click()
  await answer('好的')
  // No model is picked this time, so the second '4' shows that the first choice was kept. The
  // search for several sends '0' although a model is remembered.
  await search('添加单个温控器')
  await button('确认').click()
  await answer('好的')
  await search('添加多个温控器')
  await answer('好的')
  await sent().toEqual([{ Search: '4' }, { Search: '4' }, { Search: '0' }])

  const found = screen.getByRole('article').filter({ hasText: 'GX13' })
  await expect.element(found.getByRole('switch')).toHaveClass('van-switch--disabled')
  await found.getByRole('button').click()
  await sees('正常柜温模版：')
})
