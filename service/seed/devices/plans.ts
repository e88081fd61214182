/*
 * Lays down which devices a store begins with, grouped by class name. A row gives the kind, a name
 * or null, and optional details such as values, channel names or an offline mark. Some plans are
 * written out, one is derived from the older kinds, and the crowded ones are generated. The
 * exported table maps a store id to a function, so a plan is put together only when that store's
 * entry is called, and the large ones cost nothing until then.
 */
import type { Details } from '.'
import type { KnownKind } from './kinds'
import { older } from './kinds/older'
import { threePhases } from './kinds/power'

/**
 * In the details, under names a kind and not a particular device. Each kind named so has a row of
 * its own in the same plan, sometimes further down: the first switch refers to
 * SuperKongZhiPelmora2, which only comes with the next class. Keep such a row when removing
 * devices, and don't count on the order.
 */
type Plan = Record<string, [KnownKind, string | null, Details?][]>

/**
 * Later keys win, so Type and the two temperatures replace whatever threePhases holds under those
 * names. The cold store's breaker spreads this once more and then sets Type to 4P; written the
 * other way round, it would stay 3P.
 */
const poles3 = { ...threePhases, Type: '3P', B_Temp: 3240, C_Temp: 3090 }
/**
 * Used alone for JALA20_7C3E05 and merged over poles3 for JALA63_7C3E02. Where it is used alone,
 * the row refers to this very object, so changing it in place would reach the constant too.
 */
const guarded = { FunctionType: '1', LeakageProtection: '1' }
/**
 * Built like poles3, but with NolkType in place of Type. Of the three YongDianPelmora rows one
 * uses this, one sets NolkType to 2 without any phases, and one gives no values at all.
 */
const monitored3 = { ...threePhases, NolkType: '3', B_Temp: 3010, C_Temp: 2950 }

/** By class, one device of every kind that is sold, and a few more. */
const everything: Plan = {
  配电: [
    ['superElectricityBoxLora', '一楼总配电箱', { channels: { IndepTemp1: '箱内温度' } }],
    [
      'switch',
      '收银台空开',
      { deviceName: 'JALA40_7C3E01', haveScheduleTask: 1, under: 'SuperKongZhiPelmora2' },
    ],
    [
      'switch',
      '厨房总开关',
      { deviceName: 'JALA63_7C3E02', values: { ...poles3, ...guarded, MaxElectric: 63 } },
    ],
    [
      'switch',
      '冷库机组空开',
      { deviceName: 'JL100_7C3E03', values: { ...poles3, Type: '4P' }, under: 'mainboardLora4G' },
    ],
    ['switch', '后仓照明空开', { deviceName: 'GW01_JALA32_7C3E04', values: { Type: '2P' }, offline: true }],
    ['switch', null, { deviceName: 'JALA20_7C3E05', values: guarded, under: 'superElectricityBoxLora' }],
    ['energy', '总电表', { under: 'superElectricityBoxLora', onlyName: '总表01' }],
    ['DianBiao4G', '空调专用电表', { description: '二楼弱电间' }],
    ['nbGatewayEle', '三相计量箱'],
    ['YongDianPelmora', '烤箱用电监测', { values: monitored3, under: 'SuperGsteWayTen' }],
    ['YongDianPelmora', '关东煮用电监测', { under: 'SuperGsteWayTen' }],
    ['YongDianPelmora', '备用回路', { values: { NolkType: '2' }, offline: true, under: 'SuperGsteWayTen' }],
    ['gateway', '收银台网关'],
    ['gateway4G', '4G网关'],
    ['zigbee4Gateway', '后仓ZigBee网关', { offline: true }],
    ['zigBeeGateWay', '二楼电箱网关'],
    ['eleBoxGateWayLoRa', '地下室LoRa电箱'],
    ['loraGateWay', 'LoRa网关'],
    ['CAT1GateWay', '外立面电箱网关'],
    ['nbSmartEleBox', '门头智能电箱'],
    ['ZCWiFiDianXiang', '仓库电箱'],
    ['SuperGsteWayTen', '超级网关'],
  ],
  照明: [
    [
      'SuperKongZhiPelmora2',
      '门店一体化超级控制箱（二楼设备间靠近消防通道一侧）',
      {
        channels: { PowerSwitch1: '门头招牌', PowerSwitch2: '店内主灯', PowerSwitch3: '橱窗射灯' },
        haveScheduleTask: 1,
      },
    ],
    ['SuperKongZhiPelmora', '休息区控制箱'],
    ['mainboardLora4G', '灯光主板', { channels: { RelaySwitch1: '收银灯', IndepTemp: '设备间温度' } }],
    ['mainboardLora4GTwo', null],
    ['multifunctionalCtrlBoxThree', '卖场控制箱', { offline: true }],
    [
      'sixRelay',
      '六路灯控',
      { channels: { RelaySwitch1: '招牌灯', RelaySwitch2: '灯箱', RelaySwitch3: '货架灯带' } },
    ],
    ['ZhiNengTiaoGuangQiPro', '橱窗调光', { haveScheduleTask: 1 }],
    ['ZhiNengKongZhiPelmora3', '卖场三路调光', { channels: { PWM1: '东侧', PWM2: '西侧', PWM3: '' } }],
  ],
  空调: [
    ['hxdAirControl', '卖场空调', { under: 'zigBeeGateWay', haveScheduleTask: 1 }],
    ['airCondition', '收银区空调', { under: 'zigBeeGateWay' }],
    ['infraredContro', '办公室空调', { under: 'zigBeeGateWay', offline: true }],
    ['loraAirControl', '仓库空调', { under: 'eleBoxGateWayLoRa' }],
    ['nbInfraredRemoteControl', '休息区空调'],
    ['airControl4GOC', '用餐区空调'],
  ],
  冷柜冷库: [
    ['nbControlWeather', '冷冻库'],
    ['nbControlWeather02', '饮料冷柜', { onlyName: '立式冷柜1' }],
    ['WenKongQiGX024G', '乳品柜', { channels: { ThermostatPower_N1: '左柜', ThermostatPower_N2: '右柜' } }],
    ['WenKongQiECS164G', '鲜食柜'],
    ['WenKongQiHK1834G', '冰淇淋柜', { offline: true }],
    ['WenKongQiDB105C4G', '水果柜'],
    ['twoTempControlGx01', '便当柜'],
    ['twoTempControlEcs', '寿司柜'],
    ['tempJC', '后仓冷库'],
    ['WenKongQiBanLv', '冷柜伴侣'],
    ['WenKongQi485', '风幕柜一号', { under: 'WenKongQiBanLv' }],
    ['WenKongQi485', '风幕柜二号', { values: { Model: '4', FreezerTemp: '2.6' }, under: 'WenKongQiBanLv' }],
    [
      'WenKongQi485',
      '岛柜',
      { values: { Model: '10', FreezerTemp: '-18.9' }, under: 'WenKongQiBanLv', offline: true },
    ],
  ],
  插座: [
    ['ZhiNengChaPai', '咖啡机插排', { channels: { PowerSwitch1: '咖啡机' } }],
    ['zigBeeSocket', '微波炉插座', { under: 'zigBeeGateWay' }],
    ['TongDuanQi', '广告屏通断器', { haveScheduleTask: 1, under: 'gateway' }],
    ['socketLoRa', '热饮柜插座', { under: 'eleBoxGateWayLoRa' }],
    ['nbSocket', '自动售货机插座'],
    ['loRa10AChaZuo', '充电宝柜插座', { under: 'eleBoxGateWayLoRa' }],
    ['loRa16AChaZuo', '蒸包机插座', { under: 'eleBoxGateWayLoRa', offline: true }],
  ],
  传感器: [
    [
      'fiveTempSensor',
      '冷链五路 100% & #1',
      { channels: { T1: '乳品柜', T2: '冷冻库', T3: '', T4: '', T5: '' } },
    ],
    ['fourTempSensor', '四路温度'],
    ['weather', '卖场温湿度', { under: 'zigBeeGateWay' }],
    ['nbWeather', '仓库温湿度', { description: '货架C-12顶部' }],
    ['loraWeather', '地下室温湿度', { under: 'eleBoxGateWayLoRa' }],
    ['WaterImmersionSensor4G', '冷库水浸'],
    ['personLoRa', '入口人体感应', { under: 'superElectricityBoxLora' }],
    ['sosLoRa', '收银台紧急按钮', { under: 'superElectricityBoxLora' }],
    ['ZhiNengAnJianTriple', '开关店按键', { under: 'superElectricityBoxLora' }],
  ],
  广播: [
    ['HuaShuJi3', '入口迎宾机'],
    ['smartAudio4GOC', '卖场广播'],
    ['smartAudio', null, { offline: true }],
  ],
  用水与门禁: [
    ['NBYuXiangWaterMeter', '总水表'],
    ['NBYuXiangSwitchWaterMeter', '厨房水表'],
    ['waterPurifier', '员工区净水器', { sold: 0 }],
    ['nbTwoWater', '外摆区水雾', { channels: { PowerSwitch1: '东侧外摆', PowerSwitch2: '西侧外摆' } }],
    [
      'fourpulseSpray',
      '水果架喷雾',
      {
        channels: { 1: '叶菜', 2: '根茎', 3: '水果', 4: '' },
        values: { Property_C1: '', Property_C3: 'PowerSwitch:1,FlowRate:0.35,' },
      },
    ],
    ['entranceGuard', '后门门禁'],
    ['nbDoorAccessControl', '仓库门禁', { under: 'SuperGsteWayTen' }],
    ['rollingDoor', '正门卷帘门'],
  ],
  '': [
    [
      'SuperKongZhiPelmora2',
      '外摆区控制箱',
      { channels: { PowerSwitch4: '遮阳棚灯', PowerSwitch1: '', PWM2: '灯带' } },
    ],
    ['WenKongQi485', '蛋糕柜', { values: { Model: '7' } }],
    ['VirtualButton', '一键关店'],
  ],
}

/**
 * A small store with two classes. Its DianBiao4G is the meter whose code deviceCodes prints for
 * store 102, so without that row the code would be gone.
 */
const few: Plan = {
  日常: [
    ['switch', '步行街店总开关', { deviceName: 'JALA63_7C4A01', values: poles3 }],
    ['DianBiao4G', '步行街店电表'],
    ['airControl4GOC', '大厅空调'],
    ['WenKongQiGX024G', '双门冷柜'],
  ],
  橱窗: [
    ['ZhiNengTiaoGuangQiPro', '橱窗灯'],
    ['fourTempSensor', '橱窗温度', { offline: true }],
  ],
}

/**
 * The const assertion keeps the two words as literal types instead of widening them to string.
 * Both objects are shared by many rows of the plan below, so they must not be changed in place.
 */
const [noValues, noEntry] = [{ untold: 'noValues' }, { untold: 'noEntry' }] as const

/** Just installed: no device has told anything. */
const installed: Plan = {
  '': [
    ['DianBiao4G', '新店电表', noValues],
    ['switch', '新店空开', noEntry],
    ['zigBeeGateWay', '新店网关', noValues],
    ['mainboardLora4G', '新店主板', noValues],
    ['SuperKongZhiPelmora', '新店控制箱', noEntry],
    ['superElectricityBoxLora', '新店配电箱', noValues],
    ['nbInfraredRemoteControl', '新店空调', noValues],
    ['nbControlWeather02', '新店冷柜', noEntry],
    ['fiveTempSensor', '新店五路温度', noValues],
    ['nbWeather', '新店温湿度', noEntry],
    ['WaterImmersionSensor4G', '新店水浸', noValues],
    ['HuaShuJi3', '新店迎宾机', noEntry],
    ['smartAudio4GOC', '新店广播', noValues],
  ],
}

/** The store in which nothing is stored yet. */
export const FIRST_DAY = 108

/**
 * Five kinds, taken in turn. Five has no factor in common with the 17 that spaces out the offline
 * devices, so these fall on every kind: indexes 0, 17, 34, 51 and 68 meet all five.
 */
const crowd: [KnownKind, string][] = [
  ['TongDuanQi', '货架灯'],
  ['switch', '空开'],
  ['weather', '温湿度'],
  ['zigBeeSocket', '冷柜插座'],
  ['hxdAirControl', '空调'],
]

/** Hypermarkets, for measuring. */
const many = (length: number): Plan => ({
  全店设备: Array.from({ length }, (_, i) => {
    // The remainder starts the list again after its last entry: index 7 gives 7 % 5 = 2, a weather
    // device.
    const [kind, name] = crowd[i % crowd.length]
    // The running number keeps names distinct although letters and kinds repeat: index 7 becomes
    // H区温湿度8. Index 0 is offline and so is every seventeenth after it, which makes 6 of 100
    // devices and 118 of 2000.
    return [kind, `${'ABCDEFGH'[i % 8]}区${name}${i + 1}`, { offline: i % 17 === 0 }]
  }),
})

/** By store; the others have neither classes nor devices. */
export const plans: Record<number, () => Plan> = {
  // The same store is the one that seedScenes fills with scenes and timings.
  101: () => everything,
  102: () => few,
  // A single meter, which is also the one whose code deviceCodes prints for this store.
  103: () => ({ '': [['DianBiao4G', '施工临时电表']] }),
  // One unnamed device for each key of older, so a kind added there turns up here by itself. The
  // cast is needed because Object.keys is typed as returning plain strings.
  105: () => ({ 旧设备: (Object.keys(older) as KnownKind[]).map(kind => [kind, null]) }),
  [FIRST_DAY]: () => installed,
  // Each call builds a new array of 2000 rows; nothing is kept between calls.
  201: () => many(2000),
  203: () => many(100),
}
