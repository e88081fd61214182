import { cardValue, type DeviceRecord } from '@/api/devices'
import { numberOf } from '@/api/loose'

/** The groups of a cabinet's parameters. */
export type Topic = 'temperature' | 'compressor' | 'defrost' | 'fan' | 'alarm' | 'other'
export type Power = 'ON' | 'OFF'

interface BusModel {
  name?: string
  lacks?: Topic[]
  /** It can't be switched or timed; one that is `watched` tells its power all the same. */
  power?: 'none' | 'watched'
  /** Whether it measures its evaporator, where `DefrostSensorState` doesn't decide that. */
  evaporator?: boolean
  /** It has no `DefrostSensorState` to set. */
  fixedProbe?: true
  /** It starts at a temperature of its own, not at a difference from the set point. */
  startsAt?: true
  /** Period and length of its defrosting can't be set. */
  fixedCycle?: true
  /** Its defrosting ends at a temperature that can be set. */
  endsDefrostAt?: true
  /** What its defrosting and its light can be set to. */
  defrost?: Power[]
  light?: Power[]
  fanModes?: string[]
}

/** Also of the two-channel thermostats. */
export const fanModes = [
  '与压縮机同步运行融霜时停止',
  '一直运行融霜时停止',
  '与压缩机同步运行融霜时启动',
  '一直运行融霜时启动',
]

const neoFan = [
  '与制冷同启同停',
  '持续工作,除霜时关闭',
  '持续工作,除霜和除霜滴水时关闭',
  '持续工作,除霜时停止,除霜后延时',
  '除霜探头温度控制，除霜时停止',
]

const pausing = '除霜滴水时关闭,滴水后2min启动'
const withCompressor = ['与压机同启同停,除霜滴水时运行', `与压机同启同停,${pausing}`]
const cycling = `与压机同启,停止时按照工作3min停1min循环,${pausing}`

/** The models of refrigeration thermostats on a bus, by the code that they report. */
export const thermostatModels: Readonly<Record<number, BusModel & { name: string }>> = {
  1: { name: 'ECS-2280neo', lacks: ['compressor'], power: 'none', endsDefrostAt: true, fanModes: neoFan },
  2: {
    name: 'ECS-2280neo-01',
    lacks: ['other'],
    endsDefrostAt: true,
    fanModes: [...neoFan, '风机持续运行', '持续工作，滴水时关闭', '与制冷同启同停，除霜时风机运行'],
  },
  4: {
    name: 'EK-3030E',
    lacks: ['other'],
    power: 'none',
    startsAt: true,
    endsDefrostAt: true,
    defrost: ['ON', 'OFF'],
    fanModes: ['风机与压机同启', '一直运行滴水后无延时启动', '一直运行化霜和滴水时停止'],
  },
  5: { name: 'GX-01', endsDefrostAt: true, fanModes },
  6: { name: 'GX-02', endsDefrostAt: true, fanModes },
  7: {
    name: 'ECS-16',
    lacks: ['fan', 'alarm', 'other'],
    evaporator: false,
    fixedProbe: true,
    defrost: ['ON', 'OFF'],
  },
  8: {
    name: 'HK-183',
    lacks: ['other'],
    endsDefrostAt: true,
    defrost: ['ON'],
    fanModes: [...withCompressor, '持续工作', `持续工作,${pausing}`, '蒸发器探头温度控制', cycling],
  },
  9: {
    name: 'HK-90',
    evaporator: true,
    endsDefrostAt: true,
    defrost: ['ON'],
    light: ['ON', 'OFF'],
    fanModes: [
      ...withCompressor,
      '持续工作,除霜滴水时关闭',
      `持续工作,${pausing}`,
      cycling,
      '持续运行',
      '蒸发器探头温度控制',
    ],
  },
  10: { name: 'ECS-180Pro', lacks: ['other'], fixedCycle: true },
  11: {
    name: 'GX13',
    lacks: ['compressor', 'fan', 'other'],
    power: 'watched',
    evaporator: true,
    fixedProbe: true,
    fixedCycle: true,
  },
}

/** By the code that was read, or else by that on its card. An unknown model has only what all have. */
export const busModelOf = (device: DeviceRecord & { Model?: unknown }): BusModel =>
  thermostatModels[numberOf(device.Model) ?? numberOf(cardValue(device, 'Model')) ?? 0] ?? {}
