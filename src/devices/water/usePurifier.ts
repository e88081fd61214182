import { computed, reactive, ref, watch } from 'vue'
import type { DeviceRecord } from '@/api/devices'
import { getPurifierStatus, sendAction } from '@/api/devices/water'
import { numberOf } from '@/api/loose'
import { useReading } from '@/api/reading'
import { dataOf, Refusal, refused } from '@/api/request'
import { toast } from '@/platform/dialogs'
import { useLater } from '@/platform/pageStack'
import { mayControl, wantedState } from '../control'
import { keyOf } from '../sent'
import { type PurifierFunction, statusIn } from './purifier'

/** How long a purifier takes to report when asked. */
const REPORTING = 30_000
/** It takes no command for this long after one. */
const LOCK_OUT = 9000

interface Commanded {
  /** It takes no command now: one is under way, or was just taken. */
  busy: boolean
  /** What was switched here, by name, until a read tells it. */
  switched: Record<string, { on: boolean; at: number } | undefined>
}
/** By purifier, since it outlives the page. */
const commanded = new Map<string, Commanded>()

/** A purifier as its page shows it. It knows neither live reads nor the commands of other devices. */
export function usePurifier(item: DeviceRecord) {
  const device = reactive<DeviceRecord>({ ...item, strength: '强' })
  const sent = commanded.get(keyOf(item)) ?? reactive<Commanded>({ busy: false, switched: {} })
  commanded.set(keyOf(item), sent)
  const askedAt = ref(0)

  const reading = useReading(async () => {
    const asked = Date.now()
    const status = statusIn(dataOf(await getPurifierStatus(item.iotId)))
    if (!status) throw new Refusal({ code: 1, msg: '未能读取净水器的状态' })
    askedAt.value = Math.max(askedAt.value, asked)
    return status
  })
  const status = computed(() => reading.data ?? {})

  // All that the settings need of the status.
  watch(status, ({ imei, sold }) => Object.assign(device, { imei, sold: sold ?? device.sold }))

  const readAgain = useLater(reading.refresh)

  /** Asks the purifier to report, and reads when it has. */
  async function searchInfo() {
    if (!refused(await sendAction(item.iotId, 'SEARCH', '0'))) await readAgain(REPORTING)
  }
  searchInfo()

  async function updateInfo(command: string, value = '0') {
    if (sent.busy || !mayControl()) return false
    sent.busy = true
    let rest = 0
    try {
      if (refused(await sendAction(item.iotId, command, value))) return false
      rest = LOCK_OUT
    } finally {
      setTimeout(() => (sent.busy = false), rest)
    }
    toast('操作成功，8秒后再操作', { duration: 1000 })
    return true
  }

  /** Nothing when the status should tell it and does not. */
  function isOn({ name, flag }: PurifierFunction) {
    const own = sent.switched[name]
    if (!flag) return own?.on ?? false
    if (own && askedAt.value < own.at + LOCK_OUT) return own.on
    const told = numberOf(status.value[flag[0]])
    return told === undefined ? undefined : told === flag[1]
  }

  async function turn(tile: PurifierFunction) {
    const on = await wantedState(tile.labels?.[1] ?? tile.name, isOn(tile))
    if (on === undefined) return
    if (await updateInfo(tile.commands[Number(on)])) sent.switched[tile.name] = { on, at: Date.now() }
  }

  const locked = computed(() => sent.busy || !mayControl())

  return { device, reading, status, locked, searchInfo, updateInfo, isOn, turn }
}
