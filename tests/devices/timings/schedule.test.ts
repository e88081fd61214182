/*
 * Checks the conversions between stored cron texts, day numbers and the Chinese wording shown to
 * people, with neither a page nor a service. Reading runs from a text through one schedule object
 * to words; writing runs back from a schedule or a bare list of days.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import {
  daysInWords,
  monthsInWords,
  readCron,
  readDays,
  scheduleToEdit,
  writeCron,
  writeDays,
  writeRebootCron,
} from '@/devices/timings/schedule'

const year = '1,2,3,4,5,6,7,8,9,10,11,12'

// A star or a written list of months is spelled out in words, while the short text without a
// months field yields the time alone.
test.each([
  ['0 30 08 ? * MON,TUES,WED,THURS,FRI *', `08:30 工作日 ${year}月`],
  ['0 5 7 ? 5,6 SUN,MON,TUES,WED,thurs *', '07:05 周日,周一,周二,周三,周四 5,6月'],
  ['0 00 03 ? * *', `03:00 全周 ${year}月`],
  ['0 30 07 12 06 ? 2024', '07:30 12日执行一次 6月'],
  ['0 30 07 ? *', '07:30'],
  [null, ''],
])('%s reads "%s"', (text, words) => {
  const schedule = readCron(text)
  expect(`${schedule.time} ${daysInWords(schedule)} ${monthsInWords(schedule)}`.trim()).toBe(words)
})

test('all months are a star, except for players', () => {
  const schedule = { ...scheduleToEdit(), time: '08:05', days: [5, 7, 1] }
  expect(writeCron(schedule)).toBe('0 05 08 ? * SUN,MON,FRI *')
  expect(writeCron(schedule, { spelledOut: true })).toBe(`0 05 08 ? ${year} SUN,MON,FRI *`)
})

test.each([
  ['scene', ['sunday', 'tuesday']],
  ['strategy', ['Tuesday', 'Sunday']],
] as const)('the days of a %s', (coding, codes) => {
  expect(writeDays([2, 7], coding)).toEqual(codes)
  expect(readDays(codes).sort()).toEqual([2, 7])
})

// Without days the reboot becomes one date: at 10:00 the time 09:30 has passed and moves to 7 May,
// 11:15 stays on 6 May.
test.each([
  ['09:30', [], '2024-05-06 10:00', '0 30 09 07 05 ? 2024'],
  ['11:15', [], '2024-05-06 10:00', '0 15 11 06 05 ? 2024'],
  ['23:59', [], '2024-12-31 23:59:20', '0 59 23 01 01 ? 2025'],
  ['08:05', [7, 3], '2024-05-06 10:00', '0 05 08 ? * WED,SUN'],
])('a reboot at %s on the days %j, saved at %s', (time, days, now, text) => {
  expect(writeRebootCron(time, days, dayjs(now))).toBe(text)
})
