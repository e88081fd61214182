import { computed, ref, shallowReactive, shallowRef, watch } from 'vue'
import { type DeviceRecord, getDeviceByClass } from '@/api/devices'
import { allClasses, type DeviceClass, getDeviceClassList, noClass } from '@/api/devices/classes'
import { listOf, sameId } from '@/api/loose'
import { useReading } from '@/api/reading'
import { dataOf, refusedOnce } from '@/api/request'
import { latest } from '@/platform/async'
import { everyWhileShown, useLater } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { REPORTING } from '../sent'
import { mergeDevices } from './mergeDevices'
import { asSwitched } from './quickControl'

const EVERY = 10_000

/** The devices of the current store by class. The chosen class is read again while the page is shown. */
export function useDeviceList() {
  const classList = shallowRef([allClasses])
  const topBarIndex = ref(0)
  const searchName = ref('')
  /** What was last read of each class. */
  const classDeviceList = shallowReactive(new Map<DeviceClass['id'], DeviceRecord[]>())
  const classId = computed(() => classList.value[topBarIndex.value].id)

  const newest = latest()
  /** The chosen class, while nothing is known of it after a read. */
  const failedClass = computed(() =>
    newest.busy || classDeviceList.has(classId.value) ? undefined : classId.value,
  )
  const devicesRefused = refusedOnce()
  let listedKey = ''

  /** Then they are read again every so often. */
  const classesFailed = ref(false)
  const classes = useReading(async () => dataOf(await getDeviceClassList(stored.storeId))?.classLists, {
    every: () => (classesFailed.value ? EVERY : undefined),
  })
  watch(
    () => classes.failed,
    failed => {
      classesFailed.value = failed
    },
  )
  watch(
    () => classes.data,
    stored => {
      if (!stored) return
      const id = classId.value
      classList.value = [allClasses, ...listOf(stored, 'classificationName'), noClass]
      topBarIndex.value = Math.max(
        0,
        classList.value.findIndex(entry => sameId(entry.id, id)),
      )
    },
  )

  async function loadDeviceList() {
    const id = classId.value
    const key = searchName.value.replace(/[^a-z\d\u4e00-\u9fa5]/gi, '')
    const reply = await newest(getDeviceByClass(id, stored.storeId, key))
    if (devicesRefused(reply)) return
    const shown = classDeviceList.get(id)
    if (key !== listedKey) classDeviceList.clear()
    listedKey = key
    classDeviceList.set(id, mergeDevices(shown, listOf(reply.data?.devices).map(asSwitched)))
  }

  watch([classId, searchName], loadDeviceList)
  everyWhileShown(loadDeviceList, EVERY)

  const readAgain = useLater(loadDeviceList)
  /** A device was switched: what was asked before that is out of date. */
  async function switched() {
    newest.drop()
    await readAgain(REPORTING)
  }

  return { classList, topBarIndex, searchName, classDeviceList, failedClass, loadDeviceList, switched }
}
