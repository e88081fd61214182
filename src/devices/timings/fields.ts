import type { DeviceRecord } from '@/api/devices'
import { isNothing, type Measure, measured, numberOf, scaled } from '@/api/loose'
import type { Choice } from '@/platform/dialogs'
import { range } from '@/platform/numbers'
import { airDirections, airLabel, airTemperatures, airWord } from '../air/codes'
import { traitsOf } from '../kinds'
import { busModelOf } from '../thermostats/models'

/** A device's record with the live values that its page has read. */
export type LiveDevice = DeviceRecord & { [name: string]: unknown }

/** A value of a timing that is chosen on a wheel. Values are kept as they are sent. */
export interface Field {
  name: string
  title: string
  options: Choice<string | number>[]
  show(value: unknown): string
  /** What the device has now. */
  current?: number
  /** Where the wheel starts while there is no value, unless on its first entry. */
  start?: number
}

export function airFields(device: DeviceRecord): Field[] {
  const coded = (setting: Parameters<typeof airLabel>[0], letters: string[]) => ({
    options: letters.map(letter => ({
      text: airLabel(setting, letter),
      value: traitsOf(device).codeLibrary ? letter : airWord(setting, letter),
    })),
    show: (code: unknown) => airLabel(setting, code),
  })
  const degrees = (value: unknown) => (isNothing(value) ? '' : `${value}℃`)
  return [
    { name: 'Mode', title: '模式', ...coded('mode', ['C', 'H', 'D', 'W']) },
    {
      name: 'SetTemperature',
      title: '温度',
      options: airTemperatures.map(value => ({ text: degrees(value), value })),
      show: degrees,
    },
    { name: 'Speed', title: '速度', ...coded('speed', ['A', 'H', 'M', 'L']) },
    { name: 'WindDirection', title: '风向', ...coded('direction', Object.keys(airDirections)) },
  ]
}

interface Numbers {
  name: string
  title: string
  range: [least: number, most: number]
  unit: string
  sign?: string
  /** How many of the device's units make one. */
  scale?: number
  start?: number
}

function numberField(device: LiveDevice, numbers: Numbers): Field {
  const { name, title, unit, sign = '', scale = 1, start } = numbers
  const show = (value: unknown) => {
    const number = numberOf(value)
    return number === undefined ? '' : sign + measured(number / scale, unit)
  }
  const told = device[name] as Measure
  const whole = numberOf(told) === undefined ? undefined : Math.trunc(Number(told))
  const options = range(...numbers.range).map(step => ({ text: show(step * scale), value: step * scale }))
  return { name, title, options, show, start, current: scale > 1 ? scaled(told, scale) : whole }
}

const hundredths = { unit: '°C', scale: 100 }

const coldStore: Numbers[] = [
  { name: 'SetTemp', title: '库内标准温度', range: [-45, 100], ...hundredths, start: 0 },
  { name: 'TempDeviation', title: '库内温度偏差', range: [1, 10], ...hundredths },
  { name: 'EndDefrostTemp', title: '结束除霜温度', range: [0, 45], ...hundredths },
  { name: 'DripTime', title: '蒸发器滴水时间', range: [0, 30], unit: '分钟' },
  { name: 'DefrostTime', title: '单次除霜时间', range: [1, 30], unit: '分钟' },
  { name: 'DefrostSpace', title: '两次除霜间隔', range: [0, 24], unit: '小时' },
]

const onBus: Numbers[] = [
  { name: 'StopTemp', title: '温度设定值', range: [-50, 85], unit: '℃' },
  { name: 'TempDeviation', title: '控制温差值', range: [1, 10], unit: '℃', sign: '+' },
]

export const coldStoreFields = (device: LiveDevice) => coldStore.map(row => numberField(device, row))

export const busThermostatFields = (device: LiveDevice) =>
  onBus.slice(0, busModelOf(device).startsAt ? 1 : 2).map(row => numberField(device, row))
