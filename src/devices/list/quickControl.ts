import { shallowReactive } from 'vue'
import { type DeviceRecord, isOnline } from '@/api/device'
import { sleep } from '@/platform/async'
import { control } from '../control'
import { isKind } from '../kinds'
import { quickSwitch } from './card'

/** The switch on a device's card; true when it was turned. */
export async function openSwitch(device: DeviceRecord) {
  const param = quickSwitch(device)
  if (!param) return false
  // A door knows only one command: to open.
  const isDoor = isKind(device, 'nbDoorAccessControl', 'entranceGuard')
  const state = device.switchStatus === 'ON' && !isDoor ? 'OFF' : 'ON'
  const turned = await control(
    device,
    { [param]: state },
    { question: '确认操作开关', done: '操作成功', byCode: true, refusal: { icon: 'fail', duration: 1000 } },
  )
  if (!turned) return false
  device.switchStatus = state
  return true
}

const BLINKS = 10_000
const blinking = shallowReactive(new Set<string>())

export const isBlink = ({ iotId }: DeviceRecord) => blinking.has(iotId)

export const canBlink = (device: DeviceRecord) => isOnline(device) && isKind(device, 'YongDianPelmora')

/** Lets a breaker blink, so that it is found in its box. */
export async function blinkNolkAction(device: DeviceRecord) {
  if (!canBlink(device) || isBlink(device)) return
  blinking.add(device.iotId)
  try {
    const done = '设备已开始闪烁，10秒后可再次点击～'
    if (await control(device, { Locate: 1 }, { right: '', done })) await sleep(BLINKS)
  } finally {
    blinking.delete(device.iotId)
  }
}
