/*
 * Follows a device from its scanned code onto the network, and a sub-device onto its gateway. The
 * phone's Wi-Fi is simulated by joinWifi, and sending shows as requests to /airwaves, which the
 * tests count through a spy on fetch. Failures are set up before the step that meets them, and a
 * retry then continues on the same page. The last test drives the link object directly, without
 * pages, to check how a new sub-device is told from those already there.
 */
import { expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { settings } from '@/api/environment'
import { linkFor } from '@/devices/pairing/link'
import { provision } from '@/devices/pairing/provisioning'
import { sleep } from '@/platform/async'
import { back, depth } from '@/platform/pageStack'
import { findDevice } from '../../app'
import { joinWifi, scan } from '../../phone'
import { button, press, sees } from '../../screen'
import { answerNext, misbehave, watchCalls } from '../../service'
import { add, codeOf, giveName, inStore, openDevices, prepare } from './roads'

const network = screen.getByPlaceholder('请输入Wi-Fi名称')
const password = screen.getByPlaceholder('请输入Wi-Fi密码')
const next = () => press('下一步')

async function reachWifi() {
  await openDevices()
  await add('扫码接入')
  await scan(codeOf('ZCWiFiDianXiang', 'WIFI0001'))
  await prepare('请上电后长按配网按键5s，至灯闪烁')
}

test('a device joins the typed network, is named, and stands in the class of its name', async () => {
  // The phone's network has to be set before the page opens, since the page shows the warning
  // about 5G from what it finds.
  joinWifi({ ssid: 'Shop-5G', bssid: '02:00:5e:10:00:02' })
  await reachWifi()
  await sees(/检测到当前WIFI频段为5G/)
  await network.fill('鲜橙便利-办公')
  await next()
  await sees('密码未输入')
  await password.fill('88888888')
  await next()
  await giveName('后厨配电箱')
  await sees('此设备在配电分类下')
  expect(depth.value).toBe(0)
  expect(await inStore('WIFI0001')).toMatchObject({ nickName: '后厨配电箱', status: 1 })
  // The typed password must be left neither in local storage nor in the history state once pairing
  // is over.
  expect(JSON.stringify([{ ...localStorage }, history.state])).not.toContain('88888888')
})

test('a wrong password times out, a failed sending is shown, and leaving ends the sending', async () => {
  const requests = vi.spyOn(window, 'fetch')
  const clock = vi.spyOn(Date, 'now')

  // Counts requests by the end of their URL, because the spy sees the app's other traffic too.
  const sent = () => requests.mock.calls.filter(([url]) => `${url}`.endsWith('/airwaves')).length
  await reachWifi()
  await expect.element(network).toHaveValue('Velarin-Demo')
  await password.fill('wrong')
  await next()
  await expect.poll(sent).toBeGreaterThan(0)
  // Moves the clock 46 seconds ahead while it keeps running, which brings the timeout without the
  // wait. The time comes from performance, as calling Date.now here would call this replacement
  // again.
  clock.mockImplementation(() => performance.timeOrigin + performance.now() + 46_000)
  await sees(/SmartConfig配网超时/)

  requests.mockImplementation(() => Promise.reject(new Error('unreachable')))
  await button('重试').click()
  // The s flag lets the dot cross line breaks between the message and its cause.
  await sees(/SmartConfig配网失败.*unreachable/s)

  // Resetting also empties the recorded calls, so sent() starts again from zero and the poll below
  // proves new sending.
  requests.mockReset()
  await button('重试').click()
  await expect.poll(sent).toBeGreaterThan(0)
  back()
  // Counted right after leaving; a loop that outlived its page would raise the number during the
  // sleep.
  const before = sent()
  // Longer than a round of sending
  await sleep(1500)
  expect(sent()).toBe(before)
  await expect.element(password).toHaveValue('wrong')
})

test('a browser tells the password to no real service', async () => {
  const requests = vi.spyOn(window, 'fetch')
  // Replaces the getter of the host, so provision believes that it faces a real service; it must
  // answer with advice to use the phone app and send nothing.
  vi.spyOn(settings, 'productionHost', 'get').mockReturnValue('https://service.example')

  const wifi = { ssid: 'Shop', bssid: '', password: 'secret' }
  expect(await provision(wifi, new AbortController().signal)).toContain('请使用手机App')
  expect(requests.mock.calls.filter(([url]) => `${url}`.endsWith('/airwaves'))).toEqual([])
})

test('without a Wi-Fi the page says so, and goes no further', async () => {
  joinWifi()
  await reachWifi()
  await sees('请打开WIFI')
  await next()
  await sees('未获取到网络')
})

test('a sub-device that joins at once is found; the gateway stays shut while its list has no answer', async () => {
  await openDevices()
  await add('扫码接入')
  await scan(codeOf('loraWeather', 'LORA0001'))
  await button(/一楼总配电箱 7C/).click()
  // The list of sub-devices fails once. Without it a new device could not be told from an old one,
  // so the gateway must not be opened until the retry has its answer.
  await misbehave({ path: '/app/device/queryGatewaySonDevice', answer: 500, times: 1 })
  await prepare(/打开子设备（蓝灯常亮）/)
  await sees('请求错误')
  // Time enough for a device to join
  await sleep(2000)
  expect(await inStore('LORA0001')).toBeUndefined()
  await button('重试').click()
  await giveName('酒窖')
  await press('冷柜冷库')
  await next()
  await expect.poll(() => depth.value).toBe(0)
  expect(await inStore('LORA0001')).toMatchObject({ nickName: '酒窖', classificationId: '10104' })
})

test.each([
  ['its first sub-device', [['a']], 'a'],
  [
    'none of several that it had',
    [
      ['a', 'b'],
      ['a', 'b', 'c'],
    ],
    'c',
  ],
])('a gateway whose list is refused is opened, and %s is the new one', async (_, lists, found) => {
  await openDevices()
  const calls = watchCalls()
  const link = linkFor({
    baseModel: await findDevice('gateway4G'),
    matchNetWorkDeviceModel: { type: 'aliLoRaSon' },
  })
  // Queued before link.call, which reads the list first. With code 1 there is no list of earlier
  // devices to compare with.
  answerNext('/queryGatewaySonDevice', { code: 1, msg: '暂无子设备' })
  await link.call?.(new AbortController().signal)
  expect(calls('/app/zigbee/openGatewayaddSon')).toHaveLength(1)
  const seen = []
  // Each find gets the next list. A lone 'a' is taken as new at once; 'a' and 'b' together yield
  // nothing and serve as the known ones, so the later 'c' is the new one.
  for (const list of lists) {
    answerNext('/queryGatewaySonDevice', { code: 0, data: list.map(iotId => ({ iotId })) })
    seen.push(await link.find(0))
  }
  expect(seen.filter(Boolean)).toEqual([{ iotId: found }])
})
