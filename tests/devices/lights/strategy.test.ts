/*
 * Checks the rules behind the strategy page without a browser page: which fault is named, how
 * modules are ordered and numbered, and how minutes are stepped. Small builders make modules that
 * are complete by default, so a row of a table spells out just the part under test.
 */
import { expect, test } from 'vitest'
import { stepped, sunEvents } from '@/devices/lights/minutes'
import {
  draftOf,
  faultOf,
  type Module,
  modulesOf,
  newSunModule,
  newTimedModule,
  type Sun,
} from '@/devices/lights/strategy'

/**
 * A new timed module has no times and would be at fault, so 22:00 completes it. The change is
 * spread last and can therefore override it.
 */
const timed = (change: Module = {}) => ({ ...newTimedModule(), turnOffTime: '22:00', ...change })
const sunny = (sun: Sun) => ({ ...newSunModule(), signboardSmartModeDto: { cityId: 'CN1', ...sun } })
const withModules = (scheduledTaskReqVos: Module[]) => draftOf({ strategyVersion: '2', scheduledTaskReqVos })

// The order matters when several modules are at fault. In the row with an empty city the timed
// module stands second in the list, yet the city is named, since modules by the sun are sorted to
// the end and the last fault wins. Minutes of 0 count as set, unlike an empty text.
test.each<[Module[], string | undefined]>([
  [[], '模版不能为空'],
  [[timed(), sunny({ sunsetAdvanceMinutes: 0 })], undefined],
  [[newTimedModule()], '开关指定时间不能为空'],
  [[timed({ executeWeek: null })], '开关指定星期不能为空'],
  [[timed({ executeMonth: [] })], '开关指定月份不能为空'],
  [[sunny({ cityId: '', sunriseDelayMinutes: 5 }), timed({ executeMonth: [] })], '城市不能为空'],
  [[sunny({ sunsetAdvanceMinutes: '' })], '日出日落不能同时为空'],
  [[sunny({ sunsetAdvanceMinutes: '1.5' })], '日落前开启值必须是不小于0的整数'],
  [[sunny({ sunriseDelayMinutes: '-3' })], '日出后关闭值必须是不小于0的整数'],
])('the last fault of the modules is named: %#', (modules, fault) => {
  expect(faultOf(withModules(modules))).toBe(fault)
})

// The two timed modules get 1 and 2 in their own order; both sun modules then share 3.
test('modules by the sun come last and share their number', () => {
  const modules = modulesOf(withModules([sunny({}), timed(), sunny({}), timed()]))
  expect(modules.map(({ modelType, orderNumber }) => `${modelType}:${orderNumber}`).join()).toBe(
    '1:1,1:2,2:3,2:3',
  )
})

// The result is either the new number or a message. Nothing stepped down stops at 0, but '0'
// stepped down would be -1 and gives the message. An empty field counts as 0 unless it is
// required.
test.each([
  [null, -1, false, 0],
  ['', 1, false, 1],
  ['7', -1, false, 6],
  ['0', -1, false, '日落前开启值不能小于0'],
  ['', 1, true, '日落前开启值不能为空'],
  ['十', 1, false, '日落前开启值必须是不小于0的整数'],
] as const)('minutes %j stepped by %i (required: %s) give %s', (minutes, by, required, next) => {
  expect(stepped(sunEvents[0], minutes, by, required)).toBe(next)
})
