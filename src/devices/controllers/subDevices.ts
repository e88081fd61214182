/*
 * Reads the devices on a controller's bus as a reading that the caller can refresh, and for some
 * kinds ties a further refresh to the page being shown.
 */
import { type DeviceRecord, storeOf } from '@/api/devices'
import { getGatewaySonDeviceList } from '@/api/devices/controllers'
import { updateSubset } from '@/api/devices/pairing'
import { listOf } from '@/api/loose'
import { useReading } from '@/api/reading'
import { dataOf, refused } from '@/api/request'
import { type Interval, onPageShow } from '@/platform/pageStack'
import { traitsOf } from '../kinds'
import { asSwitched } from '../list/quickControl'

/** The devices on a controller's bus. Some kinds have them checked at each show, and may list others then. */
export function useSubDevices(controller: DeviceRecord, every?: Interval) {
  const subDevices = useReading(
    async () => {
      const reply = await getGatewaySonDeviceList(storeOf(controller), controller.iotId)
      return listOf(dataOf(reply), 'iotId').map(asSwitched)
    },
    { every, blank: () => [], atOnce: true },
  )
  // The check comes first, since it may change the list; when it is refused, `||` skips the
  // refresh and the list stays as last read.
  if (traitsOf(controller).rechecks)
    onPageShow(async () => refused(await updateSubset(controller.iotId)) || subDevices.refresh())
  return subDevices
}
