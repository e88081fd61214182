import { type DeviceRecord, getDevicePro, postDeviceInfo } from '@/api/devices'
import { settings } from '@/api/environment'
import { isNothing, type Loose, listOf } from '@/api/loose'
import { refused } from '@/api/request'
import { readSlots } from '@/devices/air/slots'
import { cardOf } from '@/devices/list/card'
import { valuesOf } from '@/devices/reader'
import { latest, nothingIfSettled, sleep } from '@/platform/async'
import { toast } from '@/platform/dialogs'
import { openPage, whileLoading } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { menuOf } from './catalogue'
import type { Facts, Menu } from './catalogue/menu'
import {
  complete,
  type Entry,
  type Gist,
  type Group,
  isGroup,
  matches,
  type StoredGist,
} from './catalogue/option'
import { type Column, columnPages } from './catalogue/pages'
import { forms, type Items } from './items'

/** The page of entries is opened with these. */
export interface Choosing {
  column: Column
  /** The device, and the part of it. */
  heading: string
  title?: string
  entries: Entry[]
  /** Some parts could not be read. */
  incomplete?: boolean
  /** The item that is being changed. */
  current?: StoredGist
  /** Takes the choice in place of an answer, and the pages stay open. */
  onward?: (gist: Gist) => void
}

type Start = Pick<Choosing, 'current' | 'onward'>

export const openGroup = (
  { text, title, page, entries }: Group,
  { column, heading, current, onward }: Choosing,
): Promise<Gist | undefined> =>
  openPage(page ?? columnPages[column].options, {
    choosing: { column, heading: `${heading} · ${text}`, title, entries, current, onward },
  })

async function readValues({ iotId, classificationId }: DeviceRecord) {
  const reply = await postDeviceInfo({ list: [iotId] }, settings.positionId, stored.storeId, classificationId)
  if (refused(reply)) return undefined
  return valuesOf(listOf(reply.data).find(entry => entry.iotId === iotId)?.propertyVo?.propertyVos)
}

/** How long the parts of a board wait for its live values, which only add the probes. */
const PATIENCE = 5000

export async function readEntries(device: DeviceRecord, { entries, reads, parts }: Menu) {
  const live = reads?.includes('values') ? readValues(device).catch(nothingIfSettled) : {}
  const [slots, values] = await Promise.all([
    reads?.includes('slots') ? readSlots(device.iotId).catch(nothingIfSettled) : [],
    parts === 'mixed' ? Promise.race([live, sleep(PATIENCE)]) : live,
  ])
  const facts: Facts = { slots: slots ?? [], values: values ?? {} }
  return { entries: entries(device, facts), incomplete: !slots || !values }
}

const newest = latest()

/** Reads before a page opens; nothing follows when the user has meanwhile tapped something else, or left. */
const beforeOpening = <T>(read: () => Promise<T>) => whileLoading(() => newest(read()))

async function choose(device: DeviceRecord, column: Column, menu: Menu, { current, onward }: Start) {
  const { entries, incomplete } = await beforeOpening(() => readEntries(device, menu))
  if (incomplete && !entries.length) return undefined
  const choosing: Choosing = { column, heading: cardOf(device).name, entries, incomplete, current, onward }

  const own = entries.filter(isGroup).filter(part => matches(part.entries, current).length)
  if (menu.parts === 'alike' && own.length === 1) return openGroup(own[0], choosing)

  const [first] = entries
  if (!menu.parts && entries.length === 1 && !isGroup(first) && first.input)
    return complete(first, matches(entries, current)[0])

  return openPage(menu.page ?? columnPages[column][menu.parts ? 'parts' : 'options'], { choosing })
}

/** Leads from a device, through its parts and what they offer, to an item. */
export async function chooseItem<C extends Column>(
  device: DeviceRecord,
  column: C,
  start: Start = {},
): Promise<Items[C] | undefined> {
  const menu = menuOf(device, column)
  const gist = menu && (await choose(device, column, menu, start))
  return gist && forms[column].write(device, gist)
}

/** The device of an item as it is now, with the names of its channels. */
export async function readDevice(told: DeviceRecord): Promise<DeviceRecord | undefined> {
  const reply = await getDevicePro(told.iotId)
  if (refused(reply)) return undefined
  if (!reply.data) toast('设备不存在或已解绑')
  const given = Object.entries(reply.data ?? {}).filter(([, value]) => !isNothing(value))
  return given.length ? { ...told, ...Object.fromEntries(given) } : undefined
}

export async function changeItem<C extends Column>(
  column: C,
  item: Loose<Items[C]>,
): Promise<Items[C] | undefined> {
  const { deviceOf, gistOf } = forms[column]
  const told = deviceOf(item)
  if (!menuOf(told, column)) return undefined
  const device = await beforeOpening(() => readDevice(told))
  return device && chooseItem(device, column, { current: gistOf(item) })
}
