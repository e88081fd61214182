import type { AirConditionerStrategy, AirStrategyDays, AirStrategyTask } from '@/api/devices/airStrategies'
import { isNothing, type Loose, listOf, type Nothing, numberOf, sameId } from '@/api/loose'
import { dayLetters, readDays } from '../timings/schedule'
import { type Band, type BandIds, type BandWindow, windowsOf } from './bands'
import { labelsOf, type Setting } from './setting'

export type Strategy = Loose<AirConditionerStrategy>
type Days = Loose<AirStrategyDays>

export interface Version {
  ids: BandIds
  /** Its one block is the record itself, with three fixed times; all windows show, and may run past midnight. */
  single: boolean
  /** Stands for the values of a band that switches off. */
  dash: string
}

const first: Version = { ids: { owner: 'acStrategyId', own: 'acStrategyModeId' }, single: true, dash: '---' }
const second: Version = {
  ids: { owner: 'acStrategyExecuteTimeId', own: 'acStrategySmartModeId' },
  single: false,
  dash: '--',
}

/** The rules for some months and weekdays: band windows, or tasks. */
export interface Block {
  /** Its part of the record. */
  days: Days
  /** As stored, also those that no window shows. */
  bands?: Band[]
  windows?: BandWindow[]
  tasks?: Loose<AirStrategyTask>[]
}

/** A strategy as it is edited. The blocks share their days, tasks and stored bands with the record. */
export interface Draft {
  record: Strategy
  version: Version
  blocks: Block[]
}

const banded = (days: Days, bands: Band[] | Nothing, { ids }: Version): Block => ({
  days,
  bands: listOf(bands),
  windows: windowsOf(bands, ids),
})

export function draftOf(record: Strategy): Draft {
  const number = numberOf(record.strategyVersion) ?? 1
  if (number === 1) return { record, version: first, blocks: [banded(record, record.acStrategyModes, first)] }
  const blocks = listOf(number === 2 ? record.acStrategyExecuteTimes : []).flatMap((days): Block[] => {
    if (sameId(days.modelType, 2)) return [banded(days, days.acStrategySmartModes, second)]
    return sameId(days.modelType, 1) ? [{ days, tasks: listOf(days.acStrategyScheduledTasks) }] : []
  })
  return { record, version: second, blocks }
}

export const hasModel = ({ acStrategyId }: Strategy) => !!numberOf(acStrategyId)

/** 周一，三 */
export function weekInWords({ executeWeek }: Days) {
  const letters = dayLetters(readDays(executeWeek), '，')
  return letters && `周${letters}`
}

const isBlank = (band: Band) => [band.greaterThenTemp, band.lowerThenTemp, band.powerSwitch].every(isNothing)

/** The stored bands, then the new ones whose window has its times; blank ones only as part of a new window. */
function extended({ bands = [], windows = [] }: Block) {
  const added = windows.flatMap(window => {
    const fresh = window.filter(band => band.executeStartTime && !bands.includes(band))
    return fresh.length === window.length ? fresh : fresh.filter(band => !isBlank(band))
  })
  return [...bands, ...added]
}

/** Only what the windows show, each filled up once it has its times. */
const rebuilt = ({ bands = [], windows = [] }: Block) =>
  windows.flat().filter(band => band.executeStartTime || bands.includes(band))

/** Whether a save would drop something that the user has set. */
export const lacksTimes = ({ blocks }: Draft) =>
  blocks.some(({ bands = [], windows = [] }) =>
    windows.flat().some(band => !bands.includes(band) && !band.executeStartTime && !isBlank(band)),
  )

const labelled = <S extends Setting>(setting: S) => ({ ...setting, ...labelsOf(setting) })

export type Switched = Pick<Strategy, 'active' | 'enableAfterOpen'>

/** The whole record with all edits. Bands are rebuilt only in version 1, and not by a switch. */
export function prepared({ record, version, blocks }: Draft, switched?: Switched): Strategy {
  const bandsOf = version.single && !switched ? rebuilt : extended
  function written<D extends Days>(days: D) {
    const block = blocks.find(block => block.days === days)
    const bands = block?.windows && bandsOf(block)
    const tasks = block?.tasks
    return {
      ...days,
      executeWeekZW: weekInWords(days),
      ...(bands && { [version.single ? 'acStrategyModes' : 'acStrategySmartModes']: bands.map(labelled) }),
      ...(tasks && { acStrategyScheduledTasks: tasks.map(labelled) }),
    }
  }
  return {
    ...written(record),
    ...switched,
    acStrategyExecuteTimes:
      record.acStrategyExecuteTimes && listOf(record.acStrategyExecuteTimes).map(written),
  }
}
