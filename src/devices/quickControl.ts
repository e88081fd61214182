import { shallowReactive } from 'vue'
import { type ControlCommand, type DeviceRecord, postControlDevice } from '@/api/device'
import { refused } from '@/api/request'
import { toast } from '@/platform/dialogs'
import { quickSwitch } from './card'
import { control } from './control'
import { isKind } from './kinds'

/** Sends a command whose success has a message of its own; true when it was passed on. */
export async function command({ iotId }: DeviceRecord, param: ControlCommand['param']) {
  const reply = await postControlDevice({ iotId, param, serviceName: 'APPSet' })
  return !refused(reply) && reply.msg === 'success'
}

/** The switch on a device's card; true when it was turned. */
export async function openSwitch(device: DeviceRecord) {
  const param = quickSwitch(device)
  if (!param) return false
  // A door knows only one command: to open.
  const isDoor = isKind(device, 'nbDoorAccessControl', 'entranceGuard')
  const state = device.switchStatus === 'ON' && !isDoor ? 'OFF' : 'ON'
  if (!(await control(device, { [param]: state }, { question: '确认操作开关' }))) return false
  device.switchStatus = state
  return true
}

const BLINKS = 10_000
const blinking = shallowReactive(new Set<string>())

export const isBlink = ({ iotId }: DeviceRecord) => blinking.has(iotId)

export const canBlink = (device: DeviceRecord) => device.status === 1 && isKind(device, 'YongDianPelmora')

/** Lets a breaker blink, so that it is found in its box. */
export async function blinkNolkAction(device: DeviceRecord) {
  if (!canBlink(device) || isBlink(device)) return
  const { iotId } = device
  blinking.add(iotId)
  let blinks = false
  try {
    blinks = await command(device, { Locate: 1 })
  } finally {
    if (!blinks) blinking.delete(iotId)
  }
  if (!blinks) return
  toast('设备已开始闪烁，10秒后可再次点击～')
  setTimeout(() => blinking.delete(iotId), BLINKS)
}
