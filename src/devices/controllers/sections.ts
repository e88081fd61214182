import type { DeviceRecord } from '@/api/devices'
import { measured } from '@/api/loose'
import { kindOf, type ProductKind } from '../kinds'
import { readSixRelayProperties } from '../power/readers'
import type { ReadBy } from '../reader'
import { searchSubDevices, searchWholeBus } from './busSearch'
import { readControlBoardProperties, readSuperControllerProperties } from './readers'

type ControllerReader =
  typeof readSuperControllerProperties | typeof readControlBoardProperties | typeof readSixRelayProperties

/** A controller with its live values. */
export type Controller = ReadBy<ControllerReader>

/** What the page of a controller has, from top to bottom. */
interface Sections {
  reader: ControllerReader
  /** When it is read again and again, with its ports and sub-devices; otherwise once at each show. */
  polls?: 'always' | 'afterSearch'
  /** Whether the signal's value stands beside its class, and whether it can be measured anew. */
  signal?: 'value' | 'renewable'
  /** It measures what its relays draw. */
  electricity?: true
  environment?: { probe: string; unnamed: (device: Controller) => string }
  relays?: { prefix: string; count: number; question: (verb: string) => string }
  ports?: {
    /** How many it shows while it doesn't tell their number. */
    untold: number
    /** Empty ones are shown only to who may fill them. */
    hidesEmpty?: true
  }
  dimmers?: number
  people?: { switchable?: true }
  voice?: {
    /** From one of the four volumes to the next. */
    step: 3 | 30
    /** It holds three audios at most, and only synthesized ones. */
    threeTexts?: true
  }
  powerOffReminder?: true
  subDevices?: { search?: (device: DeviceRecord) => Promise<boolean> }
}

const controlBox = (count: number): Sections => ({
  reader: readSuperControllerProperties,
  polls: 'afterSearch',
  signal: 'renewable',
  relays: { prefix: 'PowerSwitch', count, question: verb => `是否${verb}开关？` },
  ports: { untold: 0 },
  people: { switchable: true },
  voice: { step: 30 },
  subDevices: { search: searchSubDevices },
})

const board = (count: number): Sections => ({
  reader: readControlBoardProperties,
  signal: 'value',
  relays: { prefix: 'RelaySwitch', count, question: verb => `是否${verb}开关` },
  ports: { untold: 1 },
  people: {},
  voice: { step: 3 },
})

const sections: Partial<Record<ProductKind, Sections>> = {
  SuperKongZhiPelmora: controlBox(4),
  SuperKongZhiPelmora2: { ...controlBox(6), dimmers: 3 },
  SuperGsteWayTen: {
    reader: readSuperControllerProperties,
    polls: 'always',
    signal: 'renewable',
    people: {},
    voice: { step: 30, threeTexts: true },
    subDevices: { search: searchSubDevices },
  },
  superElectricityBoxLora: {
    reader: readSuperControllerProperties,
    signal: 'value',
    environment: { probe: 'IndepTemp1', unnamed: ({ TN }) => `温度探头${measured(TN, '', { none: '-' })}` },
    ports: { untold: 1, hidesEmpty: true },
    people: {},
    voice: { step: 3 },
    powerOffReminder: true,
    subDevices: { search: searchWholeBus },
  },
  mainboardLora4G: {
    ...board(8),
    environment: { probe: 'IndepTemp', unnamed: () => '温度探头1' },
    subDevices: {},
  },
  mainboardLora4GTwo: board(6),
  multifunctionalCtrlBoxThree: board(6),
  sixRelay: {
    reader: readSixRelayProperties,
    polls: 'always',
    electricity: true,
    relays: { prefix: 'RelaySwitch', count: 6, question: verb => `确定${verb}开关?` },
  },
}

export function sectionsOf(device: DeviceRecord): Sections {
  const kind = kindOf(device)
  return (kind && sections[kind]) ?? { reader: readSuperControllerProperties }
}
