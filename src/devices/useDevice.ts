import { computed, onScopeDispose, reactive, ref, shallowReactive } from 'vue'
import {
  type ControlCommand,
  type DeviceRecord,
  isOnline,
  type PropertyReadReply,
  postDeviceInfo,
  storeOf,
} from '@/api/devices'
import { getEleToDay } from '@/api/devices/charts'
import { settings } from '@/api/environment'
import { listOf, sameData } from '@/api/loose'
import { afterChanges, type Id, refusedOnce, type ServiceReply, watchChanges } from '@/api/request'
import { joined, latest } from '@/platform/async'
import { everyWhileShown, type Interval, onPageShow, usePageShown } from '@/platform/pageStack'
import { type ControlOptions, control } from './control'
import { type ReadBy, type Reader, type Values, valuesOf } from './reader'
import { expectValues, REPORTING, unconfirmed } from './sent'

type Command = ControlCommand['param']

export interface ReadOptions {
  /** Milliseconds between reads while the page is shown; without it each show reads once. */
  every?: Interval
  position?: () => Id
  /** Tells its state in place of the live read, where a kind has a road of its own. */
  source?: (item: DeviceRecord) => Promise<ServiceReply<PropertyReadReply>>
}

interface SendOptions extends ControlOptions {
  /** What the device will tell after the command, where that is not what is sent. */
  shows?: Values
}

/** The `send` of a page's device, for its sections. */
export type Send = (param: Command, options?: SendOptions) => Promise<boolean>

const readLive = (device: DeviceRecord, position: Id) =>
  postDeviceInfo({ list: [device.iotId] }, position, storeOf(device), device.classificationId)

/** A device as its page shows it: read live, and commanded. A value is undefined until the first read has ended, and empty when untold. */
export function useDevice<R extends Reader<never>>(
  item: DeviceRecord,
  read: R,
  {
    every,
    position = () => settings.positionId,
    source = () => readLive(item, position()),
  }: ReadOptions = {},
) {
  const device = reactive({ ...read.shown(valuesOf(item.extraPropertyVos)), ...item }) as ReadBy<R>
  // Not a copy: what one page of the device has read or sent, the next starts on.
  const unscaled = item.unscaled ?? {}
  device.unscaled = unscaled
  const online = computed(() => isOnline(device))
  /** Once `read` it stays so. */
  const state = ref<'loading' | 'failed' | 'read'>('loading')
  const newest = latest()
  let reads = 0
  let missedChange = () => false
  const shown = usePageShown()
  let again: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(again))

  const isRefused = refusedOnce()

  function show(values: Values) {
    Object.assign(device, read.shown(values))
    Object.assign(unscaled, values)
  }

  /** However it ends, what is known stays and the rest is untold: its switches can be set. */
  function endFirstRead() {
    if (state.value !== 'loading' || newest.busy) return
    state.value = 'failed'
    for (const [field, value] of Object.entries(read.empty ?? {})) (device as Values)[field] ??= value
  }

  /** Answers what the device tells, in its own units; where the service has no word from it, it is offline. */
  const refresh = joined(async (): Promise<Values | undefined> => {
    clearTimeout(again)
    const mine = ++reads
    missedChange = watchChanges()
    // As in `useReading`: a command may outlive the page that sent it.
    afterChanges(() => mine === reads && shown.value && refresh())
    // What another page has sent shows even if this read brings nothing.
    show(unconfirmed(item, {}))
    const reply = await newest(source(item)).finally(endFirstRead)
    const own = listOf(reply.data).find(({ iotId }) => iotId === item.iotId)
    if (isRefused(reply) && !own) return undefined
    device.status = Number(own?.status ?? 0)
    if (!own) return undefined
    state.value = 'read'
    read([own], device)
    const told = valuesOf(own.propertyVo?.propertyVos)
    const awaited = unconfirmed(item, told)
    // An entry without any value is no news.
    if (Object.keys(told).length) for (const identifier in unscaled) delete unscaled[identifier]
    Object.assign(unscaled, told)
    show(awaited)
    if (Object.keys(awaited).some(identifier => identifier in told))
      again = setTimeout(() => shown.value && refresh(), REPORTING)
    return told
  })

  if (every) everyWhileShown(refresh, every)
  else onPageShow(refresh)

  /** The latest for the same identifiers. */
  const underWay = shallowReactive(new Map<string, Command>())
  let sends = 0
  /** By identifier, the latest command that has passed: an older reply may come after it. */
  const passed = new Map<string, number>()

  /** Whether a command is under way: any, or one with this identifier. */
  const sending = (identifier?: string) =>
    [...underWay.values()].some(param => !identifier || identifier in param)

  /** Sends new values in the device's units, and shows them when they have passed. A second tap sends nothing. */
  async function send(
    param: Command,
    { shows = param as Values, ...options }: SendOptions = {},
  ): Promise<boolean> {
    const key = Object.keys(param).join()
    if (sameData(underWay.get(key), param)) return false
    underWay.set(key, param)
    const mine = ++sends
    const end = () => underWay.get(key) === param && underWay.delete(key)
    if (!(await control(item, param, options).finally(end))) return false
    const fresh = Object.fromEntries(
      Object.entries(shows).filter(([identifier]) => (passed.get(identifier) ?? 0) < mine),
    )
    for (const identifier in fresh) passed.set(identifier, mine)
    expectValues(item, fresh)
    show(fresh)
    // What was asked for before the command is out of date.
    if (newest.busy && missedChange()) refresh()
    return true
  }

  /** Lets the device measure its signal anew; true when it was asked to. */
  async function renewSignal(GetRSSI: 1 | true = 1) {
    const passed = await send({ GetRSSI }, { question: '是否刷新获取信号值?', shows: {} })
    if (passed) await refresh()
    return passed
  }

  return { device, online, state, send, sending, refresh, renewSignal }
}

/** Reads the device's energy of today at each show of its page. */
export function useTodayEnergy(device: DeviceRecord) {
  onPageShow(async () => {
    const { code, data } = await getEleToDay(device.iotId, storeOf(device))
    if (code === 0) device.eleValue = data?.eleValue ?? ''
  })
}
