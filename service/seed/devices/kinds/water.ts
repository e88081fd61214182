/*
 * Describes the misting machines, water meters and the purifier. The misting machines report per
 * channel, one as separate numbered identifiers and the other as packed text, while the two meters
 * carry little but radio values and an hourly use in tonnes.
 */
import type { ProductKind } from '../../../../src/devices/kinds'
import type { Kind } from '.'
import { byNb, series } from './values'

/**
 * PowerSwitch1, ControlType1 and Property_C1 must come after the series that fill their channels,
 * or the defaults would overwrite them. In nbTwoWater, T is 3340, which the card's 100 turns into
 * 33.4 ℃, above the StartTemp of 3200. Each Property_C text packs switch and flow as name:value
 * pairs, each ended by a comma. An hourly 0.11 makes 2.64 tonnes a day.
 */
export const water = {
  nbTwoWater: {
    name: '双路水雾机',
    picture: 'mist',
    values: {
      ...byNb,
      ...series('PowerSwitch', 2, 'OFF'),
      PowerSwitch1: 'ON',
      ...series('WorkTime', 2, 10),
      ...series('RestTime', 2, 5),
      ...series('ControlType', 2, 'Cloud'),
      ControlType1: 'Local',
      ...series('StartTemp', 2, 3200),
      ...series('StopTemp', 2, 2800),
      ...series('T', 2, 3340),
      ...series('WaterState', 2, 'Normal'),
      ...series('FlowRate', 2, 0.42),
    },
    card: { T1: ['一路', '℃', 100], T2: ['二路', '℃', 100] },
  },
  fourpulseSpray: {
    name: '四路脉冲水雾机',
    picture: 'mist',
    values: {
      CardID: '',
      Channel_Num: '4',
      ...series('Property_C', 4, 'PowerSwitch:0,FlowRate:0,'),
      Property_C1: 'PowerSwitch:1,FlowRate:0.35,',
      temperature_value: 2980,
      humidity_value: 62,
    },
  },
  NBYuXiangWaterMeter: {
    name: 'NB智能水表',
    picture: 'water',
    values: { ...byNb, p: '' },
    hourly: 0.06,
  },
  NBYuXiangSwitchWaterMeter: {
    name: 'NB阀控水表',
    picture: 'water',
    values: { ...byNb, p: '1' },
    hourly: 0.11,
  },
  waterPurifier: {
    name: '智能净水器',
    picture: 'purifier',
    values: {
      package: 212,
      liuliang: 1860,
      water_tds: '186',
      clear_tds: 9,
      ppLeftPercent: 35,
      udfLeftPercent: 62,
      roLeftPercent: 88,
      tthreeLeftPercent: 0,
      is_hot: 1,
      is_ts: 0,
      is_col: 0,
      is_sleep: 0,
      is_mode: 1,
      is_uv: 1,
      is_lock: 0,
    },
  },
} satisfies Partial<Record<ProductKind, Kind>>
