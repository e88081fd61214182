/*
 * Holds the strategy models of the first company and gives devices the ones they run. Plans are
 * laid over the blank noStrategy and numbered by position, and `running` refers to them by that
 * number. What a device gets passes through withIds, which copies the model and fills in the ids
 * of its bands.
 */
import type {
  AirConditionerStrategy,
  AirStrategyBand,
  AirStrategySetting,
} from '../../../src/api/devices/airStrategies'
import { newId } from '../../ids'
import type { Device } from '.'
import type { KnownKind } from './kinds'

const off: AirStrategySetting = {
  powerSwitch: '0',
  mode: '',
  targetTemp: '',
  windSpeed: '',
  windDirection: '',
}
const cool: AirStrategySetting = {
  powerSwitch: '1',
  mode: 'C',
  targetTemp: '25',
  windSpeed: 'A',
  windDirection: 'U',
}
const heat: AirStrategySetting = {
  powerSwitch: '1',
  mode: 'H',
  targetTemp: '21',
  windSpeed: 'M',
  windDirection: 'D',
}

/** Cools above 28 degrees and heats below 18; `first` is the number of its first band. */
function bands(groupNumber: number, times: string, first = 1): AirStrategyBand[] {
  const [executeStartTime, executeEndTime] = times.split('-')
  // The bounds meet at 18 and 28, and an empty one is open. With `first` at 0 the bands are
  // numbered 0, 1 and 2.
  return [
    { ...cool, greaterThenTemp: '28', lowerThenTemp: '' },
    { ...off, greaterThenTemp: '18', lowerThenTemp: '28' },
    { ...heat, greaterThenTemp: '', lowerThenTemp: '18' },
  ].map((band, i) => ({ ...band, groupNumber, orderNumber: first + i, executeStartTime, executeEndTime }))
}

const workDays = 'Monday,Tuesday,Wednesday,Thursday,Friday'
const summer = { executeMonth: '5,6,7,8,9', executeWeek: `${workDays},Saturday,Sunday` }
/**
 * Months 3, 4, 10 and 11 belong to neither season.
 */
const winter = { executeMonth: '1,2,12', executeWeek: workDays }

/**
 * What a plan leaves out keeps these blanks. The id 0 belongs to no model, since those count from
 * 1.
 */
export const noStrategy: AirConditionerStrategy = {
  acStrategyId: 0,
  strategyName: '',
  strategyVersion: '',
  active: 0,
  enableAfterOpen: 0,
  lockStatus: 0,
  executeMonth: '',
  executeWeek: '',
  turnOnTime: '',
  firstTurnOffTime: '',
  secondTurnOffTime: '',
  acStrategyModes: null,
  acStrategyExecuteTimes: null,
}

/**
 * Position gives the id, so a plan put in between shifts what `running` means. The first plan
 * lists group 2 before group 1: array order is not time order.
 */
const plans: Partial<AirConditionerStrategy>[] = [
  {
    strategyName: '夏季营业模型',
    strategyVersion: 1,
    ...summer,
    turnOnTime: '07:30',
    firstTurnOffTime: '22:30',
    acStrategyModes: [...bands(2, '14:00-22:00'), ...bands(1, '08:00-14:00')],
  },
  {
    strategyName: '全年分时模型',
    strategyVersion: 2,
    acStrategyExecuteTimes: [
      {
        ...summer,
        modelType: 2,
        // Counted from 0, with a band and a whole window missing.
        acStrategySmartModes: [...bands(1, '08:00-12:00', 0).slice(0, 2), ...bands(3, '18:00-22:00', 0)],
      },
      {
        ...winter,
        modelType: 1,
        acStrategyScheduledTasks: [
          { ...heat, executeTime: '07:00' },
          { ...off, executeTime: '21:30' },
        ],
      },
    ],
  },
  {
    strategyName: '总部统一模型（门店不可修改，如需调整请联系能源管理部）',
    strategyVersion: 1,
    lockStatus: 1,
    ...winter,
    acStrategyModes: bands(1, '09:00-21:00'),
  },
  { strategyName: '空白模型' },
]

const airModels = plans.map((plan, i) => ({ ...noStrategy, ...plan, acStrategyId: i + 1 }))

/** Only the first company has models. */
export const modelsOf = (companyId: unknown) => (Number(companyId) === 1 ? airModels : [])

/** A strategy as it is kept: every band has an id, and that of its owner. */
export function withIds(given: AirConditionerStrategy) {
  // The copy is deep because ids are written into nested bands; without it they would land in the
  // strategy passed in.
  const strategy = structuredClone(given)
  for (const band of strategy.acStrategyModes ?? []) {
    band.acStrategyId = strategy.acStrategyId
    // An id already present is kept; 0, empty or missing gets a new one.
    band.acStrategyModeId ||= newId()
  }
  for (const [i, block] of (strategy.acStrategyExecuteTimes ?? []).entries())
    for (const band of block.acStrategySmartModes ?? []) {
      // The blocks of strategy 2 are 200 and 201.
      band.acStrategyExecuteTimeId = strategy.acStrategyId * 100 + i
      band.acStrategySmartModeId ||= newId()
    }
  return strategy
}

/** By slot, the model that it runs. */
const running: Partial<Record<KnownKind, Record<number, number>>> = {
  hxdAirControl: { 1: 1, 3: 2 },
  airControl4GOC: { 2: 3 },
}

/**
 * A device of kind hxdAirControl runs model 1 in slot 1 and model 2 in slot 3; kinds not listed
 * get an empty object.
 */
export const seedStrategies = ({ kind }: Device) =>
  Object.fromEntries(
    Object.entries(running[kind] ?? {}).map(([slot, id]) => [
      slot,
      withIds({ ...airModels[id - 1], active: 1 }),
    ]),
  )
