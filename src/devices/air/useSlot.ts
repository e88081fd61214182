import { computed, reactive, shallowReactive } from 'vue'
import type { DeviceRecord } from '@/api/devices'
import type { AirState } from '@/api/devices/air'
import { sameData } from '@/api/loose'
import { refused } from '@/api/request'
import { queue } from '@/platform/async'
import { toast } from '@/platform/dialogs'
import { libraryOf, waitFor } from './library'
import { commandFor, type FilledSlot, show } from './slots'

/** The state of an air conditioner, and its commands. Its pages share the `record`: what one changes shows on all. */
export function useSlot(device: DeviceRecord, record: FilledSlot) {
  const known = reactive(record)
  const waiting = shallowReactive<Partial<AirState>[]>([])
  const inTurn = queue()

  async function command(change: Partial<AirState>) {
    const { send, sent } = libraryOf(device)
    const whole = { ...commandFor(known, device.iotId), windDirection: known.windDirection, ...change }
    if (refused(await send(whole))) return false
    show(device.iotId, known, change)
    if (!waitFor(device) && sent) toast(sent)
    return true
  }

  /** Shows the change at once and sends it after those before it, so that a refused one travels with none. */
  async function send(change: Partial<AirState>) {
    if (sameData(change, waiting.at(-1))) return true
    waiting.push(change)
    return inTurn(() => command(change).finally(() => waiting.shift()))
  }

  const slot = computed<FilledSlot>(() => Object.assign({}, known, ...waiting))
  return { slot, send }
}
