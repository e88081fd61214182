/*
 * Lists the JC thermostat's settings in groups by topic and puts its work status into words. Three
 * small makers fix how a sort of value is shown and sent, so a row needs little more than its
 * title and identifier. Typed temperatures are multiplied by 10 on the way out and divided on the
 * way in: -18.5 travels as -185.
 */
import type { PropertyValue } from '@/api/devices'
import { numberOf } from '@/api/loose'
import { flag, type Group, oneOf, row } from './rows'

// The parameters of the JC thermostat are typed. Temperatures travel in tenths, times as texts.

const degrees = (title: string, field: string) => row(title, field, { unit: '℃', scale: 10, typed: {} })

/**
 * Typing 5 sends the text "5". The range has a least value, 0, but no upper end.
 */
const time = (title: string, field: string, unit: string) =>
  row(title, field, { unit, asText: true, typed: { range: [0, Infinity] } })

const yesOrNo = (title: string, field: string) => flag(title, field, ['否', '是'])

/**
 * `satisfies` checks the groups yet keeps their exact keys in the type, which an annotation as a
 * record would widen to any string.
 */
export const jcGroups = {
  temperature: {
    title: '温度参数',
    settings: [
      degrees('制冷开机温度', 'ColdOpenTemp'),
      degrees('制冷停机温度', 'ColdStopTemp'),
      degrees('制热开机温度', 'HotOpenTemp'),
      degrees('制热停机温度', 'HotStopTemp'),
      degrees('库温传感器温度校正', 'WareTempSensorCorrect'),
    ],
  },
  compressor: { title: '压缩机参数', settings: [time('压缩机启动延时', 'CompressorStartDelay', 'min')] },
  defrost: {
    title: '化霜状态',
    settings: [
      yesOrNo('蒸发器探头', 'IfUseEvaporatorProbe'),
      oneOf('化霜类型', 'FrostType', ['电热化霜', '热气化霜', '风除霜']),
      time('化霜时间', 'FrostTime', 'min'),
      time('化霜周期', 'FrostPeriod', 'h'),
      time('化霜后滴水时间', 'DefrostDrippingTime', 'min'),
      degrees('化霜停止温度', 'FrostStopTemp'),
      degrees('化霜传感器温度校正', 'DefrostSensorTempCorrect'),
      time('化霜滴水后首次风机开启延时时间', 'FrostFanStartDelayTime', 's'),
    ],
  },
  fan: {
    title: '风机参数',
    settings: [
      degrees('风机开启温度', 'FanOpenTemp'),
      degrees('风机停止温度', 'FanCloseTemp'),
      degrees('风机开启温差值', 'FanOpenTempDiff'),
    ],
  },
  alarm: {
    title: '报警设置',
    settings: [
      yesOrNo('是否启用报警音', 'IfUseAlarmSound'),
      time('仪表通电超温报警延时', 'MeterPowerOverTempAlarmDelay', 'h'),
      degrees('超温报警值', 'OverTempAlarmValue'),
      time('超温报警延时', 'OverTempAlarmDelay', 'min'),
      degrees('库温超上限报警值', 'WareTempExceedUpperAlarmValue'),
      degrees('库温超下限报警值', 'WareTempExceedLowerAlarmValue'),
      time('普通外部报警延迟', 'NormalOutAlarmDelay', 's'),
      time('紧急外部报警延时', 'UrgencyOutAlarmDelay', 's'),
      time('门开关报警延时', 'DoorOnOffAlarmDelay', 's'),
    ],
  },
} satisfies Record<string, Group>

/**
 * The order here is the order of the words in the text.
 */
const bits = { 风机开启: 4, 制冷开启: 2, 化霜开启: 1 }

/** What runs, by the bits of `DeviceWorkStatus`; nothing when it doesn't say. */
export function workInWords(value?: PropertyValue) {
  const status = numberOf(value)
  // Three bits reach from 0 to 7; a number outside that has no meaning here.
  if (status === undefined || status < 0 || status > 7) return undefined
  // 6 is 4 and 2, so it gives "风机开启/制冷开启". 0 gives an empty text, which differs from undefined:
  // nothing runs, but the status is known.
  return Object.entries(bits)
    .flatMap(([words, bit]) => (status & bit ? words : []))
    .join('/')
}
