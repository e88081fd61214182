import type { DeviceRecord } from '@/api/devices'
import { numberOf } from '@/api/loose'
import { range } from '@/platform/numbers'
import { liveValue, type Values } from '../reader'

// A channel sprays from its start temperature down to its stop temperature, unless it is run by hand.

type Pair = { start: number; stop: number }

/** In summer mode only these pairs are set, and by them the mode is known. */
const gears = [
  { gear: '一档', start: 32, stop: 28 },
  { gear: '二档', start: 35, stop: 30 },
  { gear: '三档', start: 38, stop: 33 },
]
const automatic: Pair = { start: 33, stop: 30 }
/** Stands for temperatures that the unit can't have meant. */
const usual: Pair = { start: 30, stop: 25 }

const gearOf = ({ start, stop }: Partial<Pair>) =>
  gears.find(gear => gear.start === start && gear.stop === stop)?.gear

const waterStates: Record<string, string | undefined> = { Normal: '正常', NoWater: '无水', Leakage: '漏水' }

/** What the unit tells of one channel. */
export function mistOf(device: DeviceRecord, channel: number) {
  const told = (name: string) => liveValue(device, name + channel)
  function degrees(name: string, otherwise: number) {
    const value = numberOf(told(name))
    return value === undefined || (value >= 20 && value < 61) ? value : otherwise
  }
  const start = degrees('StartTemp', usual.start)
  const stop = degrees('StopTemp', usual.stop)
  const gear = gearOf({ start, stop })
  const modes: Record<string, string | undefined> = { Local: gear ? '夏季' : '自动', Cloud: '手动' }
  return {
    power: told('PowerSwitch'),
    temperature: told('T'),
    flow: told('FlowRate'),
    water: waterStates[`${told('WaterState')}`] ?? '--',
    work: numberOf(told('WorkTime')),
    rest: numberOf(told('RestTime')),
    mode: modes[`${told('ControlType')}`],
    gear,
    start,
    stop,
  }
}

type Mist = ReturnType<typeof mistOf>

const pairOf = ({ start = usual.start, stop = usual.stop }: Mist): Pair => ({ start, stop })
const isOrdered = ({ start, stop }: Pair) => Math.trunc(start) > Math.trunc(stop)

const byTemperature = (pair: Pair) =>
  isOrdered(pair)
    ? { ControlType: 'Local', StartTemp: Math.trunc(pair.start) * 100, StopTemp: Math.trunc(pair.stop) * 100 }
    : undefined

function byMode(mode: unknown, mist: Mist) {
  if (mode === '手动') return { ControlType: 'Cloud' }
  const pair = pairOf(mist)
  if (mode === '夏季' || (pair.start === 60 && pair.stop === 59)) return byTemperature(gears[0])
  return isOrdered(pair) ? byTemperature(automatic) : undefined
}

export interface MistWheel {
  title: string
  unit?: string
  options(mist: Mist): readonly (string | number)[]
  /** Where it starts while its value is unknown. */
  start: string | number
  /** What a choice sends, without the channel's number; nothing when start would not be above stop. */
  values(choice: string | number, mist: Mist): Values | undefined
}

const temperature = (title: string, end: keyof Pair): MistWheel => ({
  title,
  unit: '℃',
  // A gear's pair would be read back as summer mode.
  options: mist => range(21, 60).filter(degrees => !gearOf({ ...pairOf(mist), [end]: degrees })),
  start: usual[end],
  values: (degrees, mist) => byTemperature({ ...pairOf(mist), [end]: degrees }),
})

/** By the value that each changes. */
export const mistWheels = {
  work: {
    title: '运行',
    unit: '分钟',
    options: () => range(1, 60),
    start: 1,
    values: WorkTime => ({ WorkTime }),
  },
  rest: {
    title: '停歇',
    unit: '分钟',
    options: () => range(0, 60),
    start: 1,
    values: RestTime => ({ RestTime }),
  },
  mode: { title: '运行模式', options: () => ['自动', '手动', '夏季'], start: '手动', values: byMode },
  gear: {
    title: '选择档位',
    options: () => gears.map(({ gear }) => gear),
    start: '一档',
    values: choice => byTemperature(gears.find(({ gear }) => gear === choice) ?? gears[0]),
  },
  start: temperature('启动水雾温度', 'start'),
  stop: temperature('关闭水雾温度', 'stop'),
} satisfies Partial<Record<keyof Mist, MistWheel>>
