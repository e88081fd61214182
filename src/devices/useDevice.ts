import { reactive } from 'vue'
import { type DeviceRecord, type PropertyValue, postDeviceInfo } from '@/api/device'
import { getEleToDay } from '@/api/device/charts'
import { settings } from '@/api/environment'
import type { Id } from '@/api/request'
import { latest } from '@/platform/async'
import { everyWhileShown, onPageShow } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { type ControlOptions, control } from './control'
import { type ReadBy, type Reader, valuesOf } from './reader'

interface ReadOptions {
  /** Milliseconds between reads while the page is shown; without it each show reads once. */
  every?: number
  position?: () => Id
}

/** A device as its page shows it: read live, and commanded. What was not read yet is undefined. */
export function useDevice<R extends Reader<never>>(
  item: DeviceRecord,
  read: R,
  { every, position = () => settings.positionId }: ReadOptions = {},
) {
  const device = reactive({ ...read.shown(valuesOf(item.extraPropertyVos)), ...item }) as ReadBy<R>
  const newest = latest()

  async function refresh() {
    const { data } = await newest(
      postDeviceInfo(
        { list: [item.iotId] },
        position(),
        item.storeId ?? stored.storeId,
        item.classificationId,
      ),
    )
    const own = data?.find(entry => entry.iotId === item.iotId)
    if (!own) return
    device.status = Number(own.status)
    read([own], device)
  }

  const readNow = every ? everyWhileShown(refresh, every) : refresh
  if (!every) onPageShow(refresh)

  /** Sends new values in the device's units, and shows them when they have passed. */
  async function send(param: Record<string, PropertyValue>, options?: ControlOptions): Promise<boolean> {
    if (!(await control(item, param, options))) return false
    const reading = newest.busy
    newest.drop()
    Object.assign(device, read.shown(param))
    // What was asked for before the command is out of date.
    if (reading) refresh()
    return true
  }

  return { device, send, refresh: readNow }
}

/** Reads the device's energy of today at each show of its page. */
export function useTodayEnergy(device: DeviceRecord) {
  onPageShow(async () => {
    const { code, data } = await getEleToDay(device.iotId, device.storeId ?? stored.storeId)
    if (code === 0) device.eleValue = data?.eleValue ?? ''
  })
}
