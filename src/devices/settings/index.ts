/*
 * Assembles the settings page of a device from the rows that the neighbouring modules declare.
 * `settingsOf` finds the kind, looks up its list in `parameters` and puts that between the rows
 * about the record and those about the product. `visibleSettings` then drops the groups that the
 * user may not view and the rows whose `role` the user does not reach, and gives each remaining
 * row the managing right of its group. It does so on copies, because rows such as `meterProtocol`
 * are shared by many kinds and must not be changed in place.
 */
import { roleUpTo } from '@/session'
import { kindOf, type ProductKind, traitsOf } from '../kinds'
import { toggle } from './asking'
import { correction, fiveProbes, localStrategy, ownClimate, reportTime, temperatureWarning } from './climate'
import { baudrate, fourChannels, gatewayReboot, memories, reversals, sixChannels } from './controllers'
import { type Group, mayView, rightToManage } from './editors'
import { breaker, cellularMeter, meter, meterProtocol } from './power'
import { productSettings } from './product'
import { recordSettings } from './record'
import type { Known, Setting } from './setting'
import { meterReport, purifier } from './water'

/** What a device of each kind can be set to. */
const parameters: Partial<Record<ProductKind, Setting[]>> = {
  switch: breaker,
  energy: meter,
  DianBiao4G: cellularMeter,

  gateway: [meterProtocol],
  zigBeeGateWay: [meterProtocol],
  CAT1GateWay: [meterProtocol],
  eleBoxGateWayLoRa: [meterProtocol],
  ZCWiFiDianXiang: [meterProtocol],
  nbSmartEleBox: [meterProtocol],
  superElectricityBoxLora: [meterProtocol],
  SuperGsteWayTen: [meterProtocol, gatewayReboot],
  SuperKongZhiPelmora: fourChannels,
  SuperKongZhiPelmora2: sixChannels,
  multifunctionalCtrlBoxThree: memories(6),
  ZhiNengTiaoGuangQiPro: [toggle('调光反转', 'Reversal')],
  ZhiNengKongZhiPelmora3: reversals,

  airCondition: [ownClimate],
  hxdAirControl: [ownClimate],
  nbInfraredRemoteControl: [ownClimate],
  airControl4GOC: [ownClimate, correction, reportTime],
  loraAirControl: [...localStrategy, ownClimate],
  weather: [temperatureWarning],
  loraWeather: [temperatureWarning],
  nbWeather: [temperatureWarning, { ...reportTime, field: 'RT' }],
  fourTempSensor: [reportTime],
  fiveTempSensor: fiveProbes,
  WenKongQiBanLv: [baudrate],

  waterPurifier: purifier,
  NBYuXiangWaterMeter: [meterReport],
  entranceGuard: [
    {
      title: '门禁类型',
      field: 'Type',
      choices: [
        { text: '反馈式', value: 'Feedback' },
        { text: '无反馈式', value: 'None' },
      ],
    },
  ],
}

/**
 * `group` decides both rights: one to view the group, another to manage its rows.
 */
interface SettingGroup {
  group: Group
  title: string
  settings: Setting[]
}

/** All settings of a device, in the order in which its page shows them. */
export function settingsOf(device: Pick<Known, 'productkey'>): SettingGroup[] {
  // A device may have no known kind, or a kind without an entry in `parameters`; its middle group
  // is then empty, but still returned.
  const kind = kindOf(device)
  return [
    {
      group: 'DeviceInfo',
      title: '设备信息',
      settings: recordSettings.filter(({ trait }) => !trait || traitsOf(device)[trait]),
    },
    { group: 'DeviceParam', title: '参数设置', settings: (kind && parameters[kind]) ?? [] },
    { group: 'ProductInfo', title: '智能产品信息', settings: productSettings(device) },
  ]
}

/** Those that the user may see, each with the right of its group. */
export const visibleSettings = (device: Pick<Known, 'productkey'>) =>
  settingsOf(device)
    .filter(({ group }) => mayView(group))
    .map(({ group, title, settings }) => ({
      title,
      settings: settings
        .filter(({ role }) => !role || roleUpTo(role))
        .map((setting): Setting => ({ ...setting, right: rightToManage(group) })),
    }))
