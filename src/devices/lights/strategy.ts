import type { SignboardSmartMode, SignboardStrategy, SignboardStrategyModule } from '@/api/devices/lights'
import { isNothing, type Loose, listOf, sameId, type With } from '@/api/loose'
import {
  allMonths,
  dayLetters,
  mondayFirst,
  type Repeat,
  readDays,
  readMonths,
  writeDays,
} from '../timings/schedule'
import { faultOfMinutes, sunEvents } from './minutes'
import { cityInWords } from './words'

export type Strategy = Loose<SignboardStrategy>
export type Module = Loose<SignboardStrategyModule>
export type SunModule = With<Module, 'signboardSmartModeDto'>
export type Sun = Loose<SignboardSmartMode>

/** A strategy on the screen. */
export interface Draft {
  /** As last read: no edit reaches it. */
  record: Strategy
  /** All but `modules` are of the older version, whose company models can only be looked at. */
  form: 'modules' | 'ownSun' | 'companyTimes' | 'companySun'
  on: boolean
  /** Its rules show although it is off: they must be mended before it can run. */
  unfolded?: boolean
  /** It has edits that are not saved. */
  pending: boolean
  timed: Module[]
  sunny: SunModule[]
  /** Of the older forms. */
  sun: Sun
}

const isTimed = ({ modelType }: Module) => sameId(modelType, 1)

export const repeatOf = ({ executeWeek, executeMonth }: Module): Repeat => ({
  days: readDays(executeWeek),
  months: readMonths(executeMonth),
})

/** The fields of a timed module for chosen days and months. */
export function repeating({ days, months }: Repeat) {
  const executeMonth = allMonths.filter(month => months.includes(month)).map(String)
  return {
    executeMonth,
    executeMonthStr: executeMonth.join(),
    executeWeek: writeDays(days, 'strategy'),
    executeWeekStr: days.length ? `周${dayLetters(days)}` : '',
  }
}

const always = () => repeating({ days: mondayFirst, months: allMonths })

export const newTimedModule = (): Module => ({
  ...always(),
  modelType: 1,
  turnOnTime: '',
  turnOffTime: '',
  timePeriods: null,
})

export function newSunModule(): SunModule {
  const { executeMonth, executeWeek } = always()
  return {
    modelType: 2,
    executeMonth,
    executeWeek,
    turnOnTime: null,
    turnOffTime: null,
    timePeriods: null,
    signboardSmartModeDto: {
      adminArea: '',
      parentCity: '',
      cityId: '',
      location: '',
      sunsetAdvanceMinutes: null,
      sunriseDelayMinutes: null,
      rainSunAutoLight: null,
      sunriseFormatDate: '',
      sunsetFormatDate: '',
    },
  }
}

function withTexts(module: Module): Module {
  if (!isTimed(module)) return { ...module, cityName: cityInWords(module.signboardSmartModeDto ?? {}) }
  const { days, months } = repeatOf(module)
  return { ...module, executeWeekStr: dayLetters(days), executeMonthStr: months.join() }
}

export function draftOf(read?: Strategy | null): Draft {
  const record = read ?? {}
  const on = sameId(record.active, 1)
  const modules = listOf(record.scheduledTaskReqVos).map(withTexts)
  const blank = { record, on: false, pending: false, timed: [], sunny: [], sun: {} }

  if (!read || sameId(record.strategyVersion, 2))
    return {
      ...blank,
      form: 'modules',
      on,
      record: { ...record, scheduledTaskReqVos: modules },
      timed: modules.filter(isTimed).map(module => ({ ...module })),
      sunny: modules
        .filter(module => !isTimed(module))
        .map(module => ({ ...module, signboardSmartModeDto: { ...module.signboardSmartModeDto } })),
    }

  const { signboardControlWay: way, signboardSmartModeDto: sun } = record
  const usual = { sunsetAdvanceMinutes: 30, sunriseDelayMinutes: 30 }
  if (way === 'SIGNBOARD_SPECIFY') return { ...blank, form: 'companyTimes', timed: modules }
  if (way !== 'SIGNBOARD_SUNRISE_SUNSET') return { ...blank, form: 'ownSun', sun: usual }
  if (!sameId(record.strategyBelongLevel, 1)) return { ...blank, form: 'companySun', sun: sun ?? {} }
  return { ...blank, form: 'ownSun', on, sun: { ...(sun ?? usual) } }
}

/** Whether the service keeps anything that a switch could set running. */
export const isStored = ({ form, record }: Draft) =>
  form !== 'modules' || !!record.scheduledTaskReqVos?.length

function faultsOfTimed(module: Module) {
  const { days, months } = repeatOf(module)
  return [
    !module.turnOnTime && !module.turnOffTime && '开关指定时间不能为空',
    !days.length && '开关指定星期不能为空',
    !months.length && '开关指定月份不能为空',
  ]
}

/** A module needs one of its minutes, the older form both. */
const faultsOfSun = (sun: Sun, needsBoth: boolean) => [
  !sun.cityId && '城市不能为空',
  ...sunEvents.map(event => faultOfMinutes(event, sun[event.field], needsBoth)),
  !needsBoth && sunEvents.every(({ field }) => isNothing(sun[field])) && '日出日落不能同时为空',
]

/** Why it can't be saved, or nothing; of several faults the last. */
export function faultOf({ form, timed, sunny, sun }: Draft) {
  const faults =
    form === 'modules'
      ? [
          !timed.length && !sunny.length && '模版不能为空',
          ...timed.flatMap(faultsOfTimed),
          ...sunny.flatMap(module => faultsOfSun(module.signboardSmartModeDto, false)),
        ]
      : faultsOfSun(sun, true)
  return faults.filter(fault => typeof fault === 'string').at(-1)
}

/** A field that was emptied is sent as null. */
export const minutesOf = ({ sunsetAdvanceMinutes, sunriseDelayMinutes }: Sun) => ({
  sunsetAdvanceMinutes: isNothing(sunsetAdvanceMinutes) ? null : sunsetAdvanceMinutes,
  sunriseDelayMinutes: isNothing(sunriseDelayMinutes) ? null : sunriseDelayMinutes,
})

/** As the service wants them: those by the sun share the number after the last timed one. */
export const modulesOf = ({ timed, sunny }: Draft): Module[] => [
  ...timed.map((module, i) => ({ ...module, orderNumber: i + 1 })),
  ...sunny.map(({ signboardSmartModeDto: sun, ...module }) => ({
    ...module,
    orderNumber: timed.length + 1,
    signboardSmartModeDto: { ...sun, ...minutesOf(sun) },
  })),
]

/** What the service keeps once a draft is saved, as far as that can be known without reading it. */
export function savedRecord(draft: Draft, on: boolean): Strategy {
  const { record, form, pending, sun } = draft
  const active = on ? 1 : 0
  const own = { ...record, active, strategyBelongLevel: 1 } as const
  if (form !== 'modules')
    return { ...own, signboardControlWay: 'SIGNBOARD_SUNRISE_SUNSET', signboardSmartModeDto: sun }
  return pending
    ? { ...own, strategyVersion: 2, scheduledTaskReqVos: modulesOf(draft) }
    : { ...record, active }
}
