import type { DeviceRecord } from '@/api/devices'
import { postSaveVirtualDevice, postVirtualDevice } from '@/api/energy'
import { listOf } from '@/api/loose'
import { dataOf, refused } from '@/api/request'
import { stored } from '@/platform/storage'

/** The devices whose use makes up the store's total. */
export const readTotalMeter = async (): Promise<DeviceRecord[]> =>
  listOf(dataOf(await postVirtualDevice(stored.storeId)), 'iotId')

/** Replaces them all; true when that has passed. */
export const saveTotalMeter = async (devices: DeviceRecord[]) =>
  !refused(
    await postSaveVirtualDevice({ devices: devices.map(({ iotId }) => iotId), storeId: stored.storeId }),
  )
