/*
 * Decides what a long press on a device in a list leads to. The table of entries is filtered by
 * the device's menu, the user's rights and the chosen class; the user picks from what is left, and
 * the pick runs with the device and the class id. Where all classes are listed together, a device
 * without a menu goes straight to renaming.
 */
import type { DeviceRecord } from '@/api/devices'
import type { DeviceClass } from '@/api/devices/classes'
import { allClasses } from '@/api/devices/classes'
import { chooseAction } from '@/platform/dialogs'
import { openPage } from '@/platform/pageStack'
import { can } from '@/session'
import { rightToControl } from '../control'
import { searchSubDevices } from '../controllers/busSearch'
import { traitsOf } from '../kinds'
import type { Kind } from '../kinds/kind'
import { openRatio } from '../links'
import { openMaxCurrent } from '../power/breakers'
import { edit, mayManage, rightToManage } from '../settings/editors'
import { unbind } from '../unbind'

interface Entry {
  text: string
  /** The kinds that have it, by their `menu`; all, when absent. */
  menus?: Kind['menu'][]
  /**
   * Checked with `can` before the entry is shown; an entry without it is offered whatever rights
   * the user has.
   */
  right?: string
  /** Not offered among all classes. */
  inClass?: boolean
  danger?: boolean
  run: (device: DeviceRecord, classId: DeviceClass['id']) => Promise<unknown>
}

/**
 * The editor works on a copy, and its answer is written into the record itself, so whatever shows
 * that record has the new name without another read. An undefined answer changes nothing, as
 * `Object.assign` skips it. No right is checked here: callers do that first.
 */
async function rename(device: DeviceRecord) {
  const editor = 'pages/devicePublicGroup/deviceSetting/deviceSubChangeName'
  Object.assign(device, await openPage(editor, { item: { ...device }, isChange: true }))
}

const entries: Entry[] = [
  {
    text: '搜索子设备',
    menus: ['controller'],
    right: rightToControl,
    run: device => searchSubDevices(device),
  },
  { text: '修改名称', right: rightToManage('DeviceInfo'), run: rename },
  { text: '设置最大过载电流', menus: ['breaker'], run: device => openMaxCurrent(device) },
  { text: '备注图片', right: rightToManage('DeviceInfo'), run: edit('image') },
  {
    text: '设备排序',
    right: 'app:device:manage:deviceListSort',
    inClass: true,
    run: (_, classId) => openPage('pages/deviceList/deviceSortList', { classId }),
  },
  { text: '调变比', menus: ['meter'], right: rightToManage('DeviceParam'), run: openRatio },
  {
    text: '解绑',
    menus: ['controller', 'meter', 'breaker'],
    right: 'app:device:manage:unbindDevice',
    danger: true,
    run: unbind,
  },
]

/** What a long press on a device offers. Among all classes most kinds are only renamed, without a menu. */
export async function deviceLongpressAction(device: DeviceRecord, classId: DeviceClass['id']) {
  const amongAll = classId === allClasses.id
  const { menu } = traitsOf(device)
  // This way bypasses the filter below, so the right to rename has to be asked for here.
  if (amongAll && !menu) {
    if (mayManage('DeviceInfo')) await rename(device)
    return
  }
  // Among all classes, a meter whose user has every right gets 修改名称, 备注图片, 调变比 and 解绑. In its own
  // class a device without a menu still gets the entries that name no `menus`.
  const offered = entries.filter(
    ({ menus, right, inClass }) =>
      (!menus || menus.includes(menu)) && (!right || can(right)) && !(inClass && amongAll),
  )
  const run = await chooseAction(offered.map(({ text, danger, run }) => ({ text, danger, value: run })))
  // Nothing runs when no entry was chosen.
  await run?.(device, classId)
}
