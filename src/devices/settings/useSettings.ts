import { shallowReactive } from 'vue'
import type { DeviceRecord, PropertyReadReply } from '@/api/devices'
import { storeOf } from '@/api/devices'
import { confirmUnread } from '@/api/reading'
import { afterChanges, changesUnderWay } from '@/api/request'
import { joined, latest, nothingIfSettled, once, queue } from '@/platform/async'
import { tell } from '@/platform/dialogs'
import { onPageShow, unlessLeft, useLater, usePageShown } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import type { ControlOptions } from '../control'
import { type Reader, valuesOf } from '../reader'
import { REPORTING } from '../sent'
import { type ReadOptions, useDevice } from '../useDevice'
import { askFor, type Begun } from './asking'
import { fieldOf, isKnown, isOn, type Known, type Setting, titleOf, type Values } from './setting'

/** Takes every live value as it comes, in the device's units; one that a reply lacks stays. */
function readerOf(settings: Setting[]): Reader<never> {
  function read([own]: PropertyReadReply, record: DeviceRecord) {
    const device = Object.assign(record, valuesOf(own?.propertyVo?.propertyVos)) as Known
    for (const setting of settings) {
      if ('untold' in setting && !isKnown(setting, device)) device[fieldOf(setting, device)] = setting.untold
    }
    return device
  }
  return Object.assign(read, { shown: (values: object) => values })
}

/** The opener's record; what its reader may have divided, renamed or filled in is as the device told it. */
function startOf(item: DeviceRecord, settings: Setting[]) {
  const record: Known = { ...item, storeId: storeOf(item), storeName: stored.storeName }
  for (const setting of settings) if (setting.scale || setting.toggle) delete record[fieldOf(setting, record)]
  return Object.assign(record, item.unscaled)
}

/** What holds for the whole list. */
export interface ListOptions
  extends ReadOptions,
    Pick<ControlOptions, 'storeId' | 'refusal' | 'byCode' | 'done'> {
  /** Milliseconds after a change at which the device is read again. */
  readAfter?: number
}

/** Reads and changes a list of settings of one device; `SettingRows` shows them. */
export function useSettings(
  item: DeviceRecord,
  settings: Setting[],
  { every, position, source, readAfter, ...control }: ListOptions = {},
) {
  const {
    device: live,
    state,
    send,
    refresh,
  } = useDevice(startOf(item, settings), readerOf(settings), { every, position, source })
  const device = live as Known

  type Read = NonNullable<Setting['read']>

  function other(read: Read) {
    const newest = latest()
    const take = joined(async () => void Object.assign(device, await newest(read(device))))
    return { newest, take }
  }
  /** What the live values lack, by the call that reads it. */
  const others = new Map(settings.flatMap(({ read }) => (read ? [[read, other(read)]] : [])))
  const readOther = async (read: Read) => others.get(read)?.take()
  const readOthers = () => others.forEach(({ take }) => void take())
  const shown = usePageShown()
  onPageShow(() => {
    readOthers()
    afterChanges(() => shown.value && readOthers())
  })

  /** A read that fails keeps nobody from setting a value. */
  const tryReading = (read?: Setting['read']): Promise<unknown> =>
    (read ? readOther(read) : refresh()).catch(nothingIfSettled)
  const readAgain = useLater(() => tryReading())

  const ask = once(async (setting: Setting, begun: Begun) => {
    const isUnread = setting.whole && state.value !== 'read' && !isKnown(setting, device)
    return isUnread && !(await confirmUnread()) ? undefined : askFor(setting, device, begun)
  })
  /** What was refused, until it is asked for again. */
  const unsent = new Map<Setting, Values>()

  /** The settings whose changes are under way. */
  const busy = shallowReactive(new Set<Setting>())
  const inTurn = queue()

  async function start<T>(setting: Setting, run: () => Promise<T>) {
    busy.add(setting)
    try {
      return await inTurn(run)
    } finally {
      busy.delete(setting)
    }
  }

  const command = (param: Values, options: ControlOptions) => send(param, { ...control, ...options })

  /** The device tells some values only when asked; true when it was asked in vain. */
  async function query(setting: Setting) {
    const { query = '', right } = setting
    if (!(await command({ [query]: '' }, { right, done: '' }))) return false
    await tryReading()
    for (let tries = 0; tries < 3 && !isKnown(setting, device); tries++) await readAgain(REPORTING)
    return !isKnown(setting, device)
  }

  /** Answers the setting's note, when the change has passed. */
  async function submit(setting: Setting, values: Values) {
    const { right, call, serviceName, hindrance, note, done = note ? '' : control.done, read } = setting
    const obstacle = hindrance?.((await refresh()) ?? {})
    if (obstacle) return void tell(obstacle)

    unsent.set(setting, values)
    const passed = await command(values, {
      right,
      serviceName,
      done,
      call: call && (() => call(device, values)),
    })
    if (!passed) return
    unsent.delete(setting)
    if (read) readOther(read)
    if (readAfter !== undefined) readAgain(readAfter)
    if (setting.query) await query(setting)
    return note
  }

  /** Opens the setting's page, or changes it: until that has passed, the known value stays on the screen. */
  async function change(setting: Setting, on?: boolean) {
    if (busy.has(setting)) return
    if (setting.query && !isKnown(setting, device)) {
      const inVain = await unlessLeft(start(setting, () => query(setting)))
      if (!inVain || !(await confirmUnread())) return
    }
    if (setting.open) {
      const changed = await setting.open(device)
      // It shows at once: the read that follows may fail.
      Object.assign(device, changed)
      return changed
    }
    // The question starts on the device's value, which may still be on its way.
    const startsOnValue = setting.field && !setting.toggle
    // Several values go back together, also those that the user leaves alone.
    const changed = setting.ask && changesUnderWay()
    if (startsOnValue && (changed || !isKnown(setting, device)))
      await unlessLeft(
        start(setting, async () => {
          await changed
          await tryReading(setting.read)
        }),
      )
    const values = await ask(setting, { on, unsent: unsent.get(setting) })
    unsent.delete(setting)
    const note = values && (await unlessLeft(start(setting, () => submit(setting, values))))
    if (note) tell(note)
  }

  const isOnItsWay = ({ read }: Setting) => (read ? others.get(read)?.newest.busy : state.value === 'loading')

  /** A setting with a `toggle`, as `LiveSwitch` takes it. */
  const switchOf = (setting: Setting) => ({
    label: titleOf(setting, device),
    on: isKnown(setting, device) ? isOn(setting, device) : isOnItsWay(setting) ? undefined : null,
    right: setting.right,
    turn: (on: boolean) => change(setting, on),
  })

  return { device, change, switchOf, busy, refresh }
}

export type SettingsEditor = ReturnType<typeof useSettings>
