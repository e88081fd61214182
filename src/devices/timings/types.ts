import type { AirConditionerSlot } from '@/api/devices/air'
import type { JobTarget } from '@/api/devices/timings'
import { isNothing, type Loose } from '@/api/loose'
import { airLabel } from '../air/codes'
import { way } from '../channels'
import { isKind } from '../kinds'
import { busModelOf } from '../thermostats/models'
import { airFields, busThermostatFields, coldStoreFields, type Field, type LiveDevice } from './fields'

/** What a list of timings is about, and so which parameter they carry. Channels count from 1. */
export type Timed =
  | { type: 'switch' | 'plug' | 'thermostat' | 'busThermostat' | 'dimmer' | 'reboot' }
  | { type: 'outlet' | 'mist' | 'thermostatChannel'; channel: number }
  | { type: 'relay' | 'dimmerChannel'; channel: number; identifier: string }
  | { type: 'air'; slot: Pick<Loose<AirConditionerSlot>, 'pid' | 'airIndex' | 'row'> }

/** The property values that a job writes. */
export type Param = Record<string, unknown>

export interface TimingType {
  /** Where the service keeps them, unless under the device. */
  target?: JobTarget
  /** What every parameter carries. */
  fixed?: Param
  /** The identifier that it switches. */
  power?: string
  /** On and off are "1" and "0". */
  digits?: true
  buttons?: [on: string, off: string]
  fields?: Field[]
  /** A timing that switches off doesn't send them, and perhaps doesn't show them either. */
  fieldsWhileOff?: 'unsent' | 'hidden'
  /** Said when one of them is not chosen. */
  unset?: string
  /** The identifier that it dims. */
  brightness?: string
  /** Its action, where that is more than the word for on or off. */
  say?(word: string, param: Param): string
}

function sayAir(word: string, { Speed, Mode, SetTemperature, WindDirection }: Param) {
  if (word !== '打开') return word
  const direction = airLabel('direction', WindDirection)
  return [
    word,
    airLabel('speed', Speed),
    airLabel('mode', Mode),
    !isNothing(SetTemperature) && `${SetTemperature}度`,
    direction.length === 1 ? `风向${direction}` : direction,
  ]
    .filter(Boolean)
    .join(' ')
}

type TimedAs<Type, All = Timed> = All extends { type: infer Own } ? (Type extends Own ? All : never) : never

const types: { [Type in Timed['type']]: (device: LiveDevice, timed: TimedAs<Type>) => TimingType } = {
  reboot: () => ({ say: () => '重启' }),
  switch: () => ({ power: 'PowerSwitch' }),
  plug: ({ iotId }) => ({ fixed: { iotId }, power: 'PowerSwitch', digits: true }),
  outlet: (device, { channel }) => ({
    power: `PowerSwitch${channel}`,
    say: word =>
      `${word} ${isKind(device, 'ZhiNengChaPai') ? ['16A插孔', '10A插孔'][channel - 1] : way(channel)}`,
  }),
  mist: ({ iotId }, { channel }) => ({
    target: [iotId, channel],
    fixed: { iotId, Channel: channel },
    power: 'PowerSwitch',
    digits: true,
  }),
  relay: ({ iotId }, { channel, identifier }) => ({
    target: [iotId, channel, 'switch'],
    fixed: { iotId, type: 'Switch', index: `${channel}` },
    power: identifier,
  }),
  dimmer: device =>
    isKind(device, 'ZhiNengKongZhiPelmora3')
      ? { power: 'PowerSwitch1' }
      : {
          power: 'PowerSwitch1',
          brightness: 'PWM1',
          say: (word, { PWM1 }) => `${word}并调光至${PWM1 ?? '—'}%`,
        },
  dimmerChannel: (device, { channel, identifier }) => ({
    target: [device.iotId, channel, 'PWM'],
    fixed: { type: 'PWM', index: `${channel}` },
    brightness: identifier,
    say: (_, param) =>
      `${way(channel)}${isKind(device, 'ZhiNengKongZhiPelmora3') ? '并' : ''}调光至${param[identifier] ?? '—'}%`,
  }),
  thermostat: device => ({
    fixed: { iotId: device.iotId },
    power: 'ThermostatPower',
    fields: isKind(device, 'nbControlWeather') ? coldStoreFields(device) : [],
    fieldsWhileOff: 'unsent',
  }),
  thermostatChannel: (device, { channel }) => ({
    target: isKind(device, 'tempJC', 'twoTempControlEcs') ? undefined : [device.iotId, channel - 1],
    fixed: { airIndex: `${channel - 1}` },
    power: `ThermostatPower_N${channel}`,
    say: word => `${word} ${way(channel)}`,
  }),
  busThermostat(device) {
    const fields = busThermostatFields(device)
    const [stop, deviation] = fields
    return {
      power: busModelOf(device).power ? undefined : 'ThermostatPower',
      buttons: ['定时打开并保存', '定时关闭并保存'],
      fields,
      say: (word, { StopTemp, TempDeviation }) =>
        `${word}${'\u00a0'.repeat(4)}${stop.show(StopTemp)}，${deviation?.show(TempDeviation || '') ?? ''}`.trim(),
    }
  },
  air: (device, { slot: { pid, airIndex, row } }) => ({
    target: [pid ?? device.iotId, airIndex ?? undefined],
    fixed: { airIndex, code: row },
    power: 'PowerSwitch',
    fields: airFields(device),
    fieldsWhileOff: 'hidden',
    unset: '空调参数待设置',
    say: sayAir,
  }),
}

export const timingType = (device: LiveDevice, timed: Timed) => types[timed.type](device, timed as never)

/** What a parameter tells of its own type; nothing for a plain switch. */
function timedBy(device: LiveDevice, param: Param): Timed | undefined {
  const has = (name: string) => !isNothing(param[name])
  const numbered = (pattern: RegExp) => {
    const names = Object.keys(param)
      .filter(name => pattern.test(name) && has(name))
      .sort()
    const identifier = names.find(name => param[name] === 'ON') ?? names[0]
    return identifier ? { identifier, channel: Number(identifier.at(-1)) || 1 } : undefined
  }
  if (param.Restart || param.Reboot || param.Rest) return { type: 'reboot' }
  if (has('Mode') || has('code')) return { type: 'air', slot: {} }
  if (isKind(device, 'WenKongQi485')) return { type: 'busThermostat' }
  if (isKind(device, 'ZhiNengTiaoGuangQiPro')) return { type: 'dimmer' }
  if (has('ThermostatPower')) return { type: 'thermostat' }
  const cooled = numbered(/^ThermostatPower_N\d$/)
  if (cooled) return { type: 'thermostatChannel', ...cooled }
  const dimmed = numbered(/^PWM\d$/)
  if (dimmed) return { type: 'dimmerChannel', ...dimmed }
  const switched = numbered(/^(Power|Relay)Switch\d$|^FrontSwitch$/)
  return switched && { type: isKind(device, 'nbTwoWater', 'ZhiNengChaPai') ? 'outlet' : 'relay', ...switched }
}

/** The type of a stored timing. Some lists hold the timings of other channels too, and the log holds all. */
export function typeOfStored(
  device: LiveDevice,
  param: Param,
  listed: Timed = { type: 'switch' },
): TimingType {
  const own = timedBy(device, param)
  const isAsListed = !own || (own.type === 'air' && listed.type === 'air')
  return isAsListed ? timingType(device, listed) : { ...timingType(device, own), fixed: {} }
}
