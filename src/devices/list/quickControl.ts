import { shallowReactive } from 'vue'
import { type DeviceRecord, isOnline } from '@/api/devices'
import { sleep } from '@/platform/async'
import { control } from '../control'
import { isKind, traitsOf } from '../kinds'
import { expectValues, unconfirmed } from '../sent'
import { quickSwitch } from './card'

/** The switch on a device's card; true when it was turned. */
export async function openSwitch(device: DeviceRecord) {
  const param = quickSwitch(device)
  if (!param) return false
  const { onlyOpens } = traitsOf(device)
  const state = device.switchStatus === 'ON' && !onlyOpens ? 'OFF' : 'ON'
  const turned = await control(
    device,
    { [param]: state },
    { question: '确认操作开关', done: '操作成功', byCode: true, refusal: { icon: 'fail', duration: 1000 } },
  )
  if (!turned) return false
  if (!onlyOpens) expectValues(device, { [param]: state })
  device.switchStatus = state
  return true
}

/** A device as a list has read it, its switch as it was turned a moment ago. */
export function asSwitched(device: DeviceRecord): DeviceRecord {
  const param = quickSwitch(device)
  const state = param && unconfirmed(device, { [param]: device.switchStatus ?? null })[param]
  return state === 'ON' || state === 'OFF' ? { ...device, switchStatus: state } : device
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
