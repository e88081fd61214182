import { computed, shallowReactive } from 'vue'
import type { DeviceRecord, PropertyReadReply, PropertyValue } from '@/api/device'
import type { ServiceReply } from '@/api/request'
import { latest, once, queue } from '@/platform/async'
import { askText, pick, tell } from '@/platform/dialogs'
import { onPageShow } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { positionId } from '@/session'
import type { ControlOptions } from '../control'
import { type Reader, valuesOf } from '../reader'
import { useDevice } from '../useDevice'
import { settingsOf } from '.'
import { type Group, mayView, rightToManage } from './editors'
import { choicesOf, isKnown, type Known, type Setting, titleOf, type Values } from './setting'

/** Takes every live value as it comes; one that a reply lacks stays. */
const readAll: Reader<never> = Object.assign(
  ([own]: PropertyReadReply, record: DeviceRecord) =>
    Object.assign(record, valuesOf(own?.propertyVo?.propertyVos)),
  { shown: (values: object) => values },
)

/** Only a command tells by its message whether it was passed on. */
const byCode = (reply: ServiceReply) => (reply.code === 0 ? { ...reply, msg: 'success' } : reply)

async function askFor(setting: Setting, device: Known): Promise<Values | undefined> {
  const { field = '', check, unit } = setting
  const title = titleOf(setting, device)
  if (setting.ask) return setting.ask(device, title)
  const known = device[field] as string | number | undefined
  if (check) {
    const question = { value: `${known ?? ''}`, check, inputmode: 'decimal' } as const
    const text = await askText(unit ? `${title}（${unit}）` : title, question)
    return text === undefined ? undefined : { [field]: Number(text) }
  }
  const value = await pick({ title, options: choicesOf(setting, device), selected: known })
  return value === undefined ? undefined : { [field]: value }
}

/** The settings that the user may see. */
const visible = (device: Known) =>
  settingsOf(device)
    .filter(({ group }) => mayView(group))
    .map(({ settings, ...group }) => ({
      ...group,
      settings: settings.filter(({ role = Number.POSITIVE_INFINITY }) => stored.roleId <= role),
    }))

/** A device's settings: what each shows, and how it is changed. */
export function useSettings(item: DeviceRecord) {
  const record = { ...item, storeId: item.storeId ?? stored.storeId, storeName: stored.storeName }
  const { device: live, send, refresh } = useDevice(record, readAll, { position: positionId })
  const device = live as Known

  const all = visible(device)
  const groups = computed(() =>
    all
      .map(group => ({
        ...group,
        settings: group.settings.filter(({ present }) => !present || present(device)),
      }))
      .filter(({ settings }) => settings.length),
  )

  const reads = all.flatMap(({ settings }) => settings.flatMap(({ read }) => read ?? []))
  const newest = new Map(reads.map(read => [read, latest()]))

  async function readOther(read: NonNullable<Setting['read']>) {
    Object.assign(device, await newest.get(read)?.(read(device)))
  }
  onPageShow(() => newest.forEach((_, read) => void readOther(read)))

  const ask = once(askFor)

  /** The settings whose changes are under way. */
  const busy = shallowReactive(new Set<Setting>())
  const inTurn = queue()

  async function start(setting: Setting, run: () => Promise<unknown>) {
    busy.add(setting)
    try {
      await inTurn(run)
    } finally {
      busy.delete(setting)
    }
  }

  const command = (param: Values, options: ControlOptions) =>
    send(param as Record<string, PropertyValue>, { storeId: device.storeId, refusal: 'dialog', ...options })

  /** The device tells some values only when asked. */
  async function query({ query = '' }: Setting, right: string) {
    if (await command({ [query]: '' }, { right })) await refresh()
  }

  async function submit(setting: Setting, right: string, values: Values) {
    const { call, serviceName, hindrance, note, done = note ? '' : '设置成功', read } = setting
    if (hindrance) await refresh()
    const obstacle = hindrance?.(device)
    if (obstacle) return void tell(obstacle)

    const passed = await command(values, {
      right,
      serviceName,
      done,
      call: call && (async () => byCode(await call(device, values))),
    })
    if (!passed) return
    if (read) readOther(read)
    if (setting.query) await query(setting, right)
    if (note) tell(note)
  }

  /** Opens the setting's page, or changes it: until that has passed, the known value stays on the screen. */
  async function change(group: Group, setting: Setting, given?: Values) {
    if (busy.has(setting)) return
    const right = rightToManage(group)
    if (setting.query && !isKnown(setting, device)) return start(setting, () => query(setting, right))
    if (setting.open) return setting.open(device)
    const values = given ?? (await ask(setting, device))
    if (values) await start(setting, () => submit(setting, right, values))
  }

  return { device, groups, change, busy, refresh }
}
