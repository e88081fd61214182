/*
 * Builds the rows of one topic for a cabinet's thermostat. A channel number leads to
 * `channelRows`, where the kind of device decides which rows there are; without one, `busRows`
 * goes by the model on the bus. Both make the rows of all topics, with false for a missing one,
 * and `cabinetSettings` picks the topic and drops the false ones.
 */
import type { DeviceRecord, PropertyValue } from '@/api/devices'
import { isKind } from '../kinds'
import type { Setting } from '../settings/setting'
import { busModelOf, fanModes, type Power, type Topic } from './models'
import { flag, oneOf, state, stateInWords, wheelOf } from './rows'

// The parameters of a cabinet's thermostat: one channel of two, or one on a companion's bus.

export const topics: Record<Topic, string> = {
  temperature: '温度参数',
  compressor: '压缩机参数',
  defrost: '除霜参数',
  fan: '风机参数',
  alarm: '报警参数',
  other: '其他参数',
}

/**
 * There are words for cooling and defrosting only, so standing idle can't be told from this.
 */
export const runState = (defrosting?: PropertyValue) => stateInWords(defrosting, ['制冷中', '化霜中'])

/** A row that a device lacks is false. */
type Rows = Record<Topic, (Setting | false)[]>

const minutes = wheelOf('min')
const hours = wheelOf('hour')

/** A state that can be set to these values. */
const settable = (title: string, field: string, values?: Power[]): Setting => ({
  ...state(title, field),
  choices: values?.map(value => ({ text: stateInWords(value), value })),
})

/**
 * `textOf` uses `show` before it looks at the choices and adds the unit after it: 2 becomes "±2℃".
 * The sign is only shown, never sent.
 */
const signed = (sign: string, setting: Setting): Setting => ({ ...setting, show: value => sign + value })

function channelRows(device: DeviceRecord, channel: number): Rows {
  // Both channels live in one device, told apart by the ending: `SetTemp` of channel 2 is
  // `SetTemp_N2`.
  const own = (name: string) => `${name}_N${channel}`
  const degrees = wheelOf('℃', 100)
  const fanIsPlain = isKind(device, 'WenKongQiHK1834G', 'WenKongQiDB105C4G')
  // The name is the key by which the value is read and sent, so its spelling has to stay. Channel
  // 1 of a `WenKongQiDB105C4G` uses `TempAlarmDelay_N1`.
  const alarmDelay = fanIsPlain || isKind(device, 'WenKongQiGX024G') ? 'TempAlarmDelay' : 'FistErrorDleay'
  return {
    temperature: [
      degrees('温度设定值', own('SetTemp'), -50, 85, 0),
      signed('±', degrees('控制温差值', own('TempDeviation'), 1, 10)),
    ],
    compressor: [
      state('压缩机供电状态', own('CompressorPower')),
      minutes('上电后压缩机启动延时', own('CompressorDelay'), 0, 10),
    ],
    defrost: [
      settable('除霜状态', own('DefrostStatus'), ['ON', 'OFF']),
      hours('除霜周期', own('DefrostSpace'), 0, 24),
      minutes('除霜最长时间', own('DefrostTime'), 1, 30),
      !isKind(device, 'WenKongQiECS164G') && degrees('除霜终止温度', own('EndDefrostTemp'), 0, 45),
    ],
    fan: [
      oneOf('风机运行模式', own('FanMode'), fanModes),
      !fanIsPlain && wheelOf('秒')('风机停止延时', own('FanStopDelay'), 0, 600),
    ],
    alarm: [
      degrees('超温报警值', own('HighTemp'), -49, 45, 0),
      minutes('柜温超温报警延时', own(alarmDelay), 0, 180),
    ],
    other: [settable('照明模式', own('LightStatus'), ['ON', 'OFF'])],
  }
}

function busRows(device: DeviceRecord): Rows {
  // An unknown model is an empty object. It keeps the rows that a `fixed` flag would remove and
  // gets none that need `endsDefrostAt` or `fanModes`. The `!!` below matters: the filter drops
  // false alone, so a bare undefined would stay in the list. `lacks` is not applied here.
  const model = busModelOf(device)
  // No scale here, unlike the channels' hundredths: a bus takes the degrees as they are.
  const degrees = wheelOf('℃')
  return {
    temperature: [
      degrees('温度设定值', 'StopTemp', -50, 85, 0),
      model.startsAt
        ? degrees('开机温度', 'StartTemp', -40, 85, 0)
        : signed('+', degrees('控制温差值', 'TempDeviation', 1, 10)),
    ],
    compressor: [state('压缩机供电状态', 'CompressorPower')],
    defrost: [
      settable('除霜状态', 'DefrostStatus', model.defrost),
      !model.fixedProbe && flag('蒸发器探头状态', 'DefrostSensorState'),
      !model.fixedCycle && hours('除霜周期', 'DefrostPeriod', 0, 24),
      !model.fixedCycle && minutes('除霜最长时间', 'DefrostTime', 1, 30),
      !!model.endsDefrostAt && degrees('除霜终止温度', 'DefrostEndTemp', 0, 45),
    ],
    fan: [
      !!model.fanModes && oneOf('风机运行模式', 'FanMode', model.fanModes),
      state('风机状态', 'FanStatus'),
    ],
    alarm: [degrees('超温报警值', 'HighTempValue', -20, 45, 0)],
    other: [settable('照明模式', 'LightStatus', model.light)],
  }
}

/** Without a channel, those of a thermostat on a bus. */
export const cabinetSettings = (device: DeviceRecord, topic: Topic, channel?: number) =>
  (channel ? channelRows(device, channel) : busRows(device))[topic].filter(setting => setting !== false)
