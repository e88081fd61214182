import type { AirConditionerStrategy, AirStrategyDays, AirStrategyTask } from '@/api/devices/airStrategies'
import { isNothing, type Loose, listOf, numberOf, sameId } from '@/api/loose'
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
  windows?: BandWindow[]
  tasks?: Loose<AirStrategyTask>[]
}

/** A strategy as it is edited. The blocks share their days, tasks and stored bands with the record. */
export interface Draft {
  record: Strategy
  version: Version
  blocks: Block[]
}

export function draftOf(record: Strategy): Draft {
  const number = numberOf(record.strategyVersion) ?? 1
  if (number === 1)
    return {
      record,
      version: first,
      blocks: [{ days: record, windows: windowsOf(record.acStrategyModes, first.ids) }],
    }
  const blocks = listOf(number === 2 ? record.acStrategyExecuteTimes : []).flatMap((days): Block[] => {
    if (sameId(days.modelType, 2))
      return [{ days, windows: windowsOf(days.acStrategySmartModes, second.ids) }]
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

const isNew = (band: Band, { ids }: Version) => numberOf(band[ids.own]) === 0
const isBlank = (band: Band) => [band.greaterThenTemp, band.lowerThenTemp, band.powerSwitch].every(isNothing)

/** New bands are saved only once their window has its times. Version 2 pads no stored window with blank ones. */
function savedBands(window: BandWindow, version: Version) {
  const padded = version.single || window.every(band => isNew(band, version))
  return window.filter(band => !isNew(band, version) || (band.executeStartTime && (padded || !isBlank(band))))
}

/** Whether a save would drop something that the user has set. */
export const lacksTimes = ({ blocks, version }: Draft) =>
  blocks.some(({ windows = [] }) =>
    windows.flat().some(band => isNew(band, version) && !band.executeStartTime && !isBlank(band)),
  )

const labelled = <S extends Setting>(setting: S) => ({ ...setting, ...labelsOf(setting) })

/** The whole record with all edits, as every save sends it. */
export function prepared({ record, version, blocks }: Draft): Strategy {
  function written<D extends Days>(days: D) {
    const { windows, tasks } = blocks.find(block => block.days === days) ?? {}
    const bands = windows?.flatMap(window => savedBands(window, version))
    return {
      ...days,
      executeWeekZW: weekInWords(days),
      ...(bands && { [version.single ? 'acStrategyModes' : 'acStrategySmartModes']: bands.map(labelled) }),
      ...(tasks && { acStrategyScheduledTasks: tasks.map(labelled) }),
    }
  }
  return {
    ...written(record),
    acStrategyExecuteTimes:
      record.acStrategyExecuteTimes && listOf(record.acStrategyExecuteTimes).map(written),
  }
}
