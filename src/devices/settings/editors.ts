import type { DeviceRecord } from '@/api/devices'
import { storeOf } from '@/api/devices'
import { openPage } from '@/platform/pageStack'
import { can } from '@/session'
import type { ControlOptions } from '../control'

/** The groups of settings, by the name that their rights have. */
export type Group = 'DeviceInfo' | 'DeviceParam' | 'ProductInfo'

export const mayView = (group: Group) => can(`app:device:setting:view${group}`)
export const rightToManage = (group: Group) => `app:device:setting:manage${group}`
export const mayManage = (group: Group) => can(rightToManage(group))

/** How the settings pages send their commands. */
export const asSetting = (device: DeviceRecord) =>
  ({ storeId: storeOf(device), refusal: 'dialog', byCode: true }) satisfies ControlOptions

export const asParameter = (device: DeviceRecord) => ({
  ...asSetting(device),
  right: rightToManage('DeviceParam'),
})

/** What `deviceSettingInfo` can edit. */
export const editors = {
  onlyName: { title: '选择设备唯一名称', group: 'DeviceInfo' },
  noteName: { title: '修改备注信息', group: 'DeviceInfo' },
  class: { title: '设置分类', group: 'DeviceInfo' },
  image: { title: '图片', group: 'DeviceInfo' },
  /** Moves the device into the store that its record names, and into one of the classes there. */
  store: { title: '设置分类', group: 'ProductInfo' },
  SIM: { title: 'SIM卡信息', group: 'ProductInfo' },
  error: { title: '异常查询', group: 'ProductInfo' },
  OTA: { title: '固件版本列表', group: 'ProductInfo' },
  maxPower: { title: '设置最大允许功率', group: 'DeviceParam' },
  tempWarningSet: { title: '报警温湿度', group: 'DeviceParam' },
  ActivatingWaterPurifier: { title: '激活设备', group: 'DeviceParam' },
} satisfies Record<string, { title: string; group: Group }>

export type Editor = keyof typeof editors

export const edit =
  (setType: Editor) =>
  (device: DeviceRecord): Promise<Partial<DeviceRecord> | undefined> =>
    openPage('pages/devicePublicGroup/deviceSetting/deviceSettingInfo', { item: { ...device }, setType })
