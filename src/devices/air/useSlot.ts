import { computed, shallowReactive, shallowRef } from 'vue'
import type { DeviceRecord } from '@/api/devices'
import type { AirState } from '@/api/devices/air'
import { sameData, sameId } from '@/api/loose'
import { refused } from '@/api/request'
import { latest, queue } from '@/platform/async'
import { toast } from '@/platform/dialogs'
import { unlessLeft } from '@/platform/pageStack'
import { libraryOf, waitFor } from './library'
import { commandFor, type FilledSlot, readSlots } from './slots'

/** One air conditioner as its pages know it. Nothing is sent with a code set that may be out of date. */
export function useSlot(device: DeviceRecord, given: FilledSlot) {
  const known = shallowRef(given)
  const newest = latest()
  let outdated = false
  let reading: Promise<void> | undefined

  async function read() {
    const slots = await newest(readSlots(device.iotId))
    if (!slots) return
    const found = slots.find(({ airIndex }) => sameId(airIndex, given.airIndex))
    if (!found) return void toast('空调不存在')
    // Its list may lag behind the commands sent from here.
    const { mode, power, temp, windSpeed, windDirection } = known.value
    known.value = { ...found, mode, power, temp, windSpeed, windDirection }
    outdated = false
  }

  /** Shows what was saved at once: the next read may fail. */
  function take(saved: Partial<FilledSlot>) {
    known.value = { ...known.value, ...saved }
  }

  /** For when it may have been renamed or matched anew. */
  function reread() {
    outdated = true
    reading = read()
    return reading
  }

  /** The record to build a request from; nothing when it could not be read. */
  async function fresh() {
    if (outdated) await (newest.busy ? reading : reread())
    return outdated ? undefined : known.value
  }

  /** The same for the next page. */
  const current = () => unlessLeft(fresh())

  const waiting = shallowReactive<Partial<AirState>[]>([])
  const inTurn = queue()

  async function command(change: Partial<AirState>) {
    const slot = await fresh()
    if (!slot) return false
    const { send, sent } = libraryOf(device)
    const whole = { ...commandFor(slot, device.iotId), windDirection: slot.windDirection, ...change }
    if (refused(await send(whole))) return false
    take(change)
    if (!waitFor(device) && sent) toast(sent)
    return true
  }

  /** Shows the change at once and sends it after those before it, so that a refused one travels with none. */
  async function send(change: Partial<AirState>) {
    if (sameData(change, waiting.at(-1))) return true
    waiting.push(change)
    return inTurn(() => command(change).finally(() => waiting.shift()))
  }

  const slot = computed<FilledSlot>(() => Object.assign({}, known.value, ...waiting))
  return { slot, take, reread, current, send }
}
