import { computed } from 'vue'
import type { DeviceRecord, PropertyItem, PropertyValue } from '@/api/device'
import type { ServiceReply } from '@/api/request'
import { latest, once } from '@/platform/async'
import { askText, pick, tell } from '@/platform/dialogs'
import { onPageShow } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { positionId } from '@/session'
import type { Reader } from '../reader'
import { useDevice } from '../useDevice'
import { settingsOf } from '.'
import { type Group, mayView, rightToManage } from './editors'
import { choicesOf, isKnown, type Known, type Setting, titleOf, type Values } from './setting'

/** Takes every live value as it comes; one that a reply lacks stays. */
const readAll: Reader<never> = Object.assign(
  ([own]: Parameters<Reader<never>>[0], record: DeviceRecord) => {
    const items: PropertyItem[] = own?.propertyVo?.propertyVos ?? []
    return Object.assign(
      record,
      Object.fromEntries(items.map(({ identifier, value }) => [identifier, value])),
    )
  },
  { shown: (values: object) => values },
)

/** Only a command tells by its message whether it was passed on. */
const byCode = (reply: ServiceReply) => (reply.code === 0 ? { ...reply, msg: 'success' } : reply)

async function ask(setting: Setting, device: Known): Promise<Values | undefined> {
  const { field = '', check } = setting
  const title = titleOf(setting, device)
  if (setting.ask) return setting.ask(device, title)
  const known = device[field] as string | number | undefined
  if (check) {
    const text = await askText(title, { value: `${known ?? ''}`, check, inputmode: 'decimal' })
    return text === undefined ? undefined : { [field]: Number(text) }
  }
  const value = await pick({ title, options: choicesOf(setting, device), selected: known })
  return value === undefined ? undefined : { [field]: value }
}

/** A device's settings: what each shows, and how it is changed. */
export function useSettings(item: DeviceRecord) {
  const record = { ...item, storeId: item.storeId ?? stored.storeId, storeName: stored.storeName }
  const { device: live, send, refresh } = useDevice(record, readAll, { position: positionId })
  const device = live as Known

  const allowed = settingsOf(device)
    .filter(({ group }) => mayView(group))
    .map(({ settings, ...group }) => ({
      ...group,
      settings: settings.filter(({ role = Number.POSITIVE_INFINITY }) => stored.roleId <= role),
    }))
  const groups = computed(() =>
    allowed
      .map(group => ({
        ...group,
        settings: group.settings.filter(({ present }) => !present || present(device)),
      }))
      .filter(({ settings }) => settings.length),
  )

  const reads = new Set(allowed.flatMap(({ settings }) => settings.flatMap(({ read }) => read ?? [])))
  const newest = new Map([...reads].map(read => [read, latest()]))

  async function readOther(read: NonNullable<Setting['read']>) {
    Object.assign(device, await newest.get(read)?.(read(device)))
  }
  onPageShow(() => reads.forEach(readOther))

  /** The device tells some values only when asked. */
  async function query({ query = '' }: Setting, right: string) {
    if (await send({ [query]: '' }, { right, storeId: device.storeId, done: '' })) await refresh()
  }

  /** Opens the setting's page, or changes it: until that has passed, the known value stays on the screen. */
  const change = once(async (group: Group, setting: Setting, given?: Values) => {
    const { call, serviceName, hindrance, note, done = note ? '' : '设置成功', read } = setting
    const right = rightToManage(group)
    if (setting.query && !isKnown(setting, device)) return query(setting, right)
    if (setting.open) return setting.open(device)

    const values = given ?? (await ask(setting, device))
    if (!values) return
    if (hindrance) await refresh()
    const obstacle = hindrance?.(device)
    if (obstacle) return tell(obstacle)

    const passed = await send(values as Record<string, PropertyValue>, {
      right,
      storeId: device.storeId,
      serviceName,
      done,
      call: call && (async () => byCode(await call(device, values))),
    })
    if (!passed) return
    if (read) readOther(read)
    if (setting.query) await query(setting, right)
    if (note) await tell(note)
  })

  return { device, groups, change, refresh }
}
