import { computed, reactive, shallowReactive, watch } from 'vue'
import type { DeviceRecord } from '@/api/devices'
import type { AirState } from '@/api/devices/air'
import { sameData } from '@/api/loose'
import { refused } from '@/api/request'
import { toast } from '@/platform/dialogs'
import { stored } from '@/platform/storage'
import { keyOf } from '../sent'
import { libraryOf, waitFor } from './library'
import { changeState, type FilledSlot, lastSent } from './slots'

/** By user and air conditioner, the changes that are on their way, also from a page that was left. */
const underWay = new Map<string, Partial<AirState>[]>()

function underWayTo(device: DeviceRecord, { airIndex }: FilledSlot) {
  const key = `${stored.userId} ${keyOf(device)} ${airIndex}`
  const changes = underWay.get(key) ?? shallowReactive([])
  underWay.set(key, changes)
  return changes
}

/** The state of an air conditioner, and its commands. Its pages share the `record`: what one changes shows on all. */
export function useSlot(device: DeviceRecord, record: FilledSlot) {
  const { iotId } = device
  const known = reactive(record)
  const waiting = underWayTo(device, record)
  // One may have passed for a page that was left.
  watch(
    () => waiting.length,
    () => Object.assign(known, lastSent(iotId, known)),
    { flush: 'sync' },
  )

  async function command(change: Partial<AirState>) {
    const { send, sent } = libraryOf(device)
    const reply = await changeState(iotId, known, change, whole =>
      send({ windDirection: known.windDirection, ...whole }),
    )
    if (refused(reply)) return false
    if (!waitFor(device) && sent) toast(sent)
    return true
  }

  /** Shows the change at once and sends it after those before it, so that a refused one travels with none. */
  async function send(change: Partial<AirState>) {
    if (sameData(change, waiting.at(-1))) return true
    waiting.push(change)
    return command(change).finally(() => waiting.splice(waiting.indexOf(change), 1))
  }

  const slot = computed<FilledSlot>(() => Object.assign({}, known, ...waiting))
  return { slot, send }
}
