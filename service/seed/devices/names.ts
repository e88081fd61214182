/*
 * Supplies the names offered when devices are named: a fixed list of common names by category, and
 * typed names that carry pictures. The typed ones are built per call, because the picture
 * addresses depend on the given world.
 */
import type { DeviceCommonNames, OnlyNameType } from '../../../src/api/devices/names'
import { type Picture, pictureUrl } from '../../devices/pictures'

/** Names that companies propose for their devices. */
export const commonNames: DeviceCommonNames[] = [
  {
    deviceCommonUseCategoryName: '照明',
    deviceCommonUseNames: ['门头招牌', '店内主灯', '橱窗射灯', '货架灯带', '灯箱', '应急照明'],
  },
  {
    deviceCommonUseCategoryName: '冷柜',
    deviceCommonUseNames: ['乳品柜', '饮料柜', '冰淇淋柜', '便当柜', '风幕柜', '冷冻库'],
  },
  {
    deviceCommonUseCategoryName: '电器',
    deviceCommonUseNames: ['咖啡机', '微波炉', '蒸包机', '关东煮', '烤箱', '广告屏', '收银台', '热饮柜'],
  },
]

/**
 * Order decides the ids that onlyNameTypes computes: the second type starts at 20, so its two
 * names get 20 and 21. Inserting a type earlier renumbers the later ones, and more than ten names
 * in a type would run into the next type's ids.
 */
const types: Record<string, [name: string, picture: Picture][]> = {
  制冷设备: [
    ['立式冷柜', 'thermostat'],
    ['卧式冷柜', 'thermostat'],
    ['空调', 'airConditioner'],
  ],
  配电设备: [
    ['空开', 'breaker'],
    ['电表', 'meter'],
  ],
  传感设备: [['温湿度计', 'climate']],
}

/** The types of names that a store gives only once. */
export const onlyNameTypes = (world: string): OnlyNameType[] =>
  Object.entries(types).map(([name, two], i) => ({
    one: { name },
    two: two.map(([name, picture], j) => ({
      id: (i + 1) * 10 + j,
      name,
      onUrl: pictureUrl(world, picture, 'on'),
      offUrl: pictureUrl(world, picture, 'off'),
    })),
  }))
