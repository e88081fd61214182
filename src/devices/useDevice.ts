import { computed, reactive } from 'vue'
import { type DeviceRecord, type PropertyValue, postDeviceInfo } from '@/api/device'
import { getEleToDay } from '@/api/deviceKinds'
import { settings } from '@/api/environment'
import type { Id } from '@/api/request'
import { latest, once } from '@/platform/async'
import { everyWhileShown, onPageShow } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { type ControlOptions, control } from './control'
import type { Live, Reader } from './reader'

interface ReadOptions {
  /** Milliseconds between reads while the page is shown; without it each show reads once. */
  every?: number
  position?: () => Id
}

/** Reads the device's energy of today at each show of its page. */
export function useTodayEnergy(device: DeviceRecord) {
  onPageShow(async () => {
    const { data } = await getEleToDay(device.iotId, device.storeId ?? stored.storeId)
    device.eleValue = data?.eleValue
  })
}

/** A device as its page shows it: read live, and switched. */
export function useDevice<Name extends string>(
  item: DeviceRecord,
  read: Reader<Name>,
  { every, position = () => settings.positionId }: ReadOptions = {},
) {
  const device = reactive({ ...item }) as Live<Name>
  const newest = latest()

  async function refresh() {
    const { data } = await newest(
      postDeviceInfo(
        { list: [item.iotId] },
        position(),
        item.storeId ?? stored.storeId,
        item.classificationId ?? undefined,
      ),
    )
    const own = data?.find(entry => entry.iotId === item.iotId)
    if (!own) return
    device.status = Number(own.status)
    read([own], device)
  }

  const readNow = every ? everyWhileShown(refresh, every) : refresh
  if (!every) onPageShow(refresh)

  /** Sends new values in the device's units and shows them. Reads asked for before that are out of date. */
  const send = once(async (param: Record<string, PropertyValue>, options?: ControlOptions) => {
    if (!(await control(item, param, options))) return false
    newest.drop()
    Object.assign(device, read.shown(param))
    return true
  })

  return { device, online: computed(() => device.status === 1), send, refresh: readNow }
}
