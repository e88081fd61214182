import type { DeviceRecord } from '@/api/devices'
import {
  postAddDeviceLightStrategy,
  postAddDeviceStrategy,
  postPushNewStrategyBindDevice,
  putUpdateDeviceStrategy,
} from '@/api/devices/lights'
import type { Id, Verdict } from '@/api/request'
import { stored } from '@/platform/storage'
import { type Channel, channelName } from '../channels'
import { type Draft, minutesOf, modulesOf } from './strategy'

/** What a strategy switches: a whole device, or one of its relays. */
export interface Light {
  device: DeviceRecord
  channel?: Channel
}

const addressOf = ({ device, channel }: Light) => ({
  iotId: device.iotId,
  ...(channel && { channel: `${channel.number}` }),
})

const targetOf = (light: Light) => ({
  ...addressOf(light),
  nickName: light.channel ? channelName(light.device, light.channel.identifier) : light.device.nickName,
  pkName: light.device.pkName,
  storeName: stored.storeName,
})

/** Stores a draft, running or not. Edits make a company's model the light's own; the switch alone does not. */
export function saveLightStrategy(light: Light, draft: Draft, on: boolean): Promise<Verdict> {
  const { record, sun } = draft
  const commonStrategyId = record.commonStrategyId || undefined
  const { companyId } = stored
  const active = on ? 1 : 0
  if (draft.form !== 'modules')
    return postAddDeviceLightStrategy({
      ...targetOf(light),
      // Unconfirmed: that a stored minute that is empty may go back as null.
      ...minutesOf(sun),
      active,
      cityId: sun.cityId ?? undefined,
      commonStrategyId,
      companyId,
    })

  if (!draft.pending) return putUpdateDeviceStrategy({ ...record, ...addressOf(light), active })
  const own = { ...addressOf(light), scheduledTaskReqVos: modulesOf(draft), strategyBelongLevel: 1 }
  return commonStrategyId
    ? putUpdateDeviceStrategy({ ...record, ...own, activeValue: active })
    : postAddDeviceStrategy({ ...own, active, companyId, lockStatus: 0, strategyVersion: 2, strategyType: 2 })
}

/** Replaces the light's strategy by a model of the company. */
export async function pushModel(light: Light, model: Id): Promise<Verdict> {
  const target = { ...targetOf(light), deviceName: light.device.deviceName }
  const reply = await postPushNewStrategyBindDevice(model, [target])
  return reply.code === 0 && !reply.data ? { code: 1, msg: '模型下发失败' } : reply
}
