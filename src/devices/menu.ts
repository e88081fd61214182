/*
 * Offers the actions behind a long press on a device and runs the chosen one. Each entry states
 * the product kinds and the right it needs, and one function filters them for the device at hand.
 * Most entries open a page with a copy of the device, so the page cannot replace fields of the
 * caller's record.
 */
import { type DeviceClass, type DeviceRecord, unbindDevice } from '@/api/device'
import { refused } from '@/api/request'
import { chooseAction, confirm } from '@/platform/dialogs'
import { openPage } from '@/platform/pageStack'
import { can } from '@/session'
import { openMaxCurrent } from './breakers'
import { searchSubDevices } from './busSearch'
import { isKind, type ProductKind } from './kinds'

interface Entry {
  text: string
  /** All kinds, when absent. */
  kinds?: ProductKind[]
  right?: string
  danger?: boolean
  /**
   * Gets the class id second; only the entry for sorting uses it.
   */
  run: (device: DeviceRecord, classId: DeviceClass['id']) => Promise<unknown>
}

const controllers: ProductKind[] = ['SuperKongZhiPelmora', 'SuperKongZhiPelmora2', 'SuperGsteWayTen']
const meters: ProductKind[] = ['energy', 'DianBiao4G']
/**
 * Serves twice: these kinds keep their menu among all classes, and only they can be unbound. A
 * kind added here gets both.
 */
const ownMenu = [...controllers, ...meters, 'switch'] as const

const rename = (item: DeviceRecord) =>
  openPage('pages/devicePublicGroup/deviceSetting/deviceSubChangeName', { item: { ...item }, isChange: true })

/**
 * Asks first, as unbinding deletes the device. A refusal by the service is shown in a dialog, and
 * the caller is not told how it ended.
 */
async function unbind({ iotId }: DeviceRecord) {
  const sure = await confirm('请谨慎进行操作,解除绑定后将删除此设备', {
    title: '是否解绑?',
    confirmText: '是',
    cancelText: '否',
  })
  if (sure) refused(await unbindDevice(iotId), 'dialog')
}

/**
 * Stands apart from the table because the filter recognises it by identity; a copy in the table
 * would also be offered among all classes.
 */
const sortEntry: Entry = {
  text: '设备排序',
  right: 'app:device:manage:deviceListSort',
  run: (_, classId) => openPage('pages/deviceList/deviceSortList', { classId }),
}

const entries: Entry[] = [
  {
    text: '搜索子设备',
    kinds: controllers,
    right: 'app:device:manage:control',
    // Wrapped so that the class id is not handed on as a second argument.
    run: d => searchSubDevices(d),
  },
  { text: '修改名称', right: 'app:device:setting:manageDeviceInfo', run: rename },
  { text: '设置最大过载电流', kinds: ['switch'], run: openMaxCurrent },
  {
    text: '备注图片',
    right: 'app:device:setting:manageDeviceInfo',
    run: item =>
      openPage('pages/devicePublicGroup/deviceSetting/deviceSettingInfo', {
        item: { ...item },
        setType: 'image',
      }),
  },
  sortEntry,
  {
    text: '调变比',
    kinds: meters,
    right: 'app:device:setting:manageDeviceParam',
    run: item => openPage('pages/devicePublicGroup/deviceSetting/deviceMeterChange', { item: { ...item } }),
  },
  {
    text: '解绑',
    kinds: [...ownMenu],
    right: 'app:device:manage:unbindDevice',
    danger: true,
    run: unbind,
  },
]

/** What a long press on a device offers. Among all classes there is no order, and most kinds are only renamed. */
export async function deviceLongpressAction(device: DeviceRecord, classId: DeviceClass['id']) {
  const amongAll = classId === -1
  // With every right, a `switch` in its own class gets 修改名称, 设置最大过载电流, 备注图片, 设备排序 and 解绑; among
  // all classes, the same without 设备排序.
  const offered = entries.filter(
    entry =>
      (!entry.kinds || isKind(device, ...entry.kinds)) &&
      (!entry.right || can(entry.right)) &&
      !(amongAll && entry === sortEntry),
  )
  // Does not use the filtered entries, so the right is checked again: `rename` itself checks none.
  // Without it the long press does nothing.
  if (amongAll && !isKind(device, ...ownMenu)) {
    if (can('app:device:setting:manageDeviceInfo')) await rename(device)
    return
  }
  const run = await chooseAction(offered.map(({ text, danger, run }) => ({ text, danger, value: run })))
  // Awaited, so a failure of the action reaches the caller; with no choice made, nothing runs.
  await run?.(device, classId)
}
