import type { DeviceRecord } from '@/api/devices'
import { postSaveVirtualDevice, postVirtualDevice } from '@/api/energy'
import { listOf } from '@/api/loose'
import { changesUnderWay, dataOf, refused } from '@/api/request'
import { stored } from '@/platform/storage'

/** The devices whose use makes up the store's total. They are saved whole: not before a save under way has ended. */
export async function readTotalMeter(): Promise<DeviceRecord[]> {
  const { storeId } = stored
  await changesUnderWay()
  return listOf(dataOf(await postVirtualDevice(storeId)), 'iotId')
}

/** Replaces them all; true when that has passed. */
export const saveTotalMeter = async (devices: DeviceRecord[]) =>
  !refused(
    await postSaveVirtualDevice({ devices: devices.map(({ iotId }) => iotId), storeId: stored.storeId }),
  )
