/*
 * Walks through the setting up of a newly opened store, where many devices and settings have
 * nothing stored yet. Each step opens one device or page, gets past reads that are refused or
 * empty, saves something and usually opens it anew to find it stored. All steps run one after
 * another in a single session, each followed by a return to the bottom of the page stack.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { back, depth, openPage } from '@/platform/pageStack'
import { users } from './app'
import { match } from './devices/air/matching'
import { openDevices } from './devices/pairing/roads'
import {
  answer,
  button,
  dialog,
  onTop,
  press,
  sees,
  setAnyway,
  swipeAway,
  tap,
  toggle,
  told,
  top,
  turnTo,
} from './screen'
import { quiet } from './service'

const section = (name: string) => top().getByRole('region', { name, exact: true })

/**
 * The first wait lets pending saves finish before their page goes; then every page above the
 * bottom one is closed at once. The second wait lets the page underneath settle before the next
 * step presses anything.
 */
async function leave() {
  await quiet()
  back(depth.value)
  await quiet()
}

/** Sets something up in a device, and opens the device anew: what it shows then was stored. */
async function setUp(name: string, work: () => Promise<unknown>) {
  await button(name).click()
  await work()
  await leave()
  await button(name).click()
}

/** Goes on from the first of several refused reads. */
async function setFirstAnyway() {
  // Waiting first lets all the refused parts appear, so that the first button is really the
  // topmost and not merely the earliest to load.
  await quiet()
  await button('仍要设置').first().click()
  await answer()
}

async function breaker() {
  await setUp('新店空开', async () => {
    // The breaker has not told its state, so its button shows a dash and opens a choice instead of
    // reversing a known state.
    await press('—')
    await press('打开')
    await told('是否打开开关?')
    await setAnyway()
    await toggle('招牌灯策略').click()
    await press(/添加指定时间/)
    await press('选择定时开的时间')
    await answer()
    await press('保存设置')
  })
  await expect.element(button('已打开')).toBeVisible()
  await expect.element(toggle('招牌灯策略')).toBeChecked()
}

async function sensor() {
  await setUp('新店温湿度', async () => {
    await setFirstAnyway()
    await press(/^温度上限/)
    await dialog().getByRole('textbox').fill('28')
    await answer()
    await setAnyway()
    await press(/告警人1/)
    await screen.getByPlaceholder('输入手机号').fill('13912345678')
    await press('保存')
  })
  await expect.element(button(/^温度上限/)).toHaveTextContent('28')
  // Only the last four digits are compared, so the check holds however the page shows the rest of
  // the number.
  await expect.element(button(/告警人1/)).toHaveTextContent('5678')
}

async function probes() {
  await setUp('新店五路温度', async () => {
    await press('设置')
    await toggle('显示第三路数据').click()
  })
  // The fourth probe is awaited first; without that, a page that has not loaded yet would pass as
  // one where the third is hidden.
  await sees('第四路')
  await expect.element(top().getByText('第三路')).not.toBeInTheDocument()
}

async function airConditioner() {
  await setUp('新店空调', async () => {
    await setAnyway()
    await press(/有线1孔/)
    await match('大厅')
    await press(/有线1孔.*大厅/)
    // The search for the button is limited to this section, since other parts of the page may
    // offer the same one.
    await setAnyway(section('绑定温湿度'))
    await press(/选择对应温湿度传感器/)
    await press(/^新店温湿度/)
    await press('保存')
    // Saving asks once more here, and the question has to be confirmed before the model can be
    // chosen.
    await press('仍要设置')
    await answer()
    await press(/空调模型/)
    await press('保存')
  })
  await press(/有线1孔.*大厅/)
  await expect.element(section('绑定温湿度')).toHaveTextContent('实时温度')
  await expect.element(button(/空调模型.*夏季营业模型/)).toBeVisible()
}

async function gateway() {
  await button('新店网关').click()
  // A new gateway has no records, and must say so instead of showing an error.
  await expect.element(top().getByText('未查询到相关记录')).toBeVisible()
}

async function board() {
  await setUp('新店主板', async () => {
    await sees('0人')
    await expect.element(section('子设备')).toHaveTextContent('未查询到相关记录')
    // Past the refusal, the section must offer a first air conditioner, numbered 1.
    await setAnyway(section('空调控制'))
    await sees('添加1路空调')
    await press('添加音频')
    await press('企业曲库')
    await screen.getByRole('checkbox', { name: '会员日' }).click()
    await press('下发到当前设备')
  })
  await expect.element(section('语音播报')).toHaveTextContent('会员日')
}

async function greeter() {
  await setUp('新店迎宾机', async () => {
    await setAnyway()
    await press('新增音频')
    await screen.getByPlaceholder('输入需要配音的文字').fill('新店开业')
    await press('合成')
    await press('上传')
    // The upload is over once the player page is back on top; leaving earlier could cut it short.
    await onTop().toBe('musicPlayerThirdGeneration')
  })
  await expect.element(section('语音10')).toHaveTextContent('新店开业')
}

async function player() {
  await setUp('新店广播', async () => {
    await tap('无人背景音乐')
    await press('新建列表')
    await screen.getByPlaceholder('请输入信息').fill('开业')
    await answer()
    await tap('开业')
    await press('音乐设置')
    await setAnyway()
    await tap('是否开启定时')
    await press('打开')
  })
  await tap('无人背景音乐')
  await tap('开业')
  await press('音乐设置')
  // The switches carry no name here, so the timer is found by position as the second one.
  await expect.element(top().getByRole('switch').nth(1)).toBeChecked()
}

async function totalMeter() {
  await press('首页')
  // The page must be quiet before an absence is checked, or an error that comes late would be
  // missed.
  await quiet()
  await expect.element(top().getByText('请求错误')).not.toBeInTheDocument()
  await press('设置')
  await setAnyway()
  await press('添加')
  await press(/^新店电表/)
  await press('保存')
  await leave()
  // The page is opened anew, so the meter that is swiped away next is one that was really stored,
  // and its removal leaves the list empty.
  await press('设置')
  await swipeAway('新店电表')
  await sees('暂无统计设备')
}

async function offlineNotice() {
  await press('我的')
  await tap('设备离线通知')
  await setAnyway()
  await tap('通知')
  await turnTo('打开')
  await tap(users.clerk.mobile)
  await press('保存')
  await onTop().toBe('users')
  // The setting is opened again after saving, so 打开 comes from what was stored and not from the
  // wheel just turned.
  await tap('设备离线通知')
  await sees('打开')
}

async function classes() {
  openPage('pages/devicesPagesGroup/deviceClass/deviceClassNewList')
  await expect.element(top().getByText('未查询到相关记录')).toBeVisible()
  await press('创建新分类')
  await screen.getByPlaceholder('请输入信息').fill('收银')
  await answer()
  await sees('收银')
}

test('a store is set up on its first day', async () => {
  await openDevices()
  await press('人民广场一号店')
  await press(/开业首日/)
  for (const step of [
    breaker,
    sensor,
    probes,
    airConditioner,
    gateway,
    board,
    greeter,
    player,
    totalMeter,
    offlineNotice,
    classes,
  ]) {
    // A step may end with its device still open, as `setUp` does; the following return closes it,
    // so the next step finds the list again.
    await step()
    await leave()
  }
})
