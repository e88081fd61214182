/*
 * Tests how device histories are read, which periods can be chosen, and how a chart is scaled and
 * labelled. The first part replaces fetch and checks that readHistory asks the right address for a
 * source and a period and brings differently shaped replies to one form: labels, and a row of
 * values for each line. The middle part calls the date and chart functions directly with fixed
 * days. The last two tests open the chart page in the app and follow a user's choices.
 */
import dayjs from 'dayjs'
import { expect, onTestFinished, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { chartOption } from '@/components/charts/option'
import { choose, dateOptions, type Period, periodOf } from '@/devices/charts/periods'
import { type ChartSource, readHistory } from '@/devices/charts/types'
import { productKeys } from '@/devices/kinds'
import { openChart } from '@/devices/links'
import { stored } from '@/platform/storage'
import { findDevice, openApp, users } from '../app'
import { button, sees } from '../screen'
import { holdBack } from '../service'

/**
 * The times here lie on one fixed day in local time, the day that the periods below are built
 * around.
 */
const at = (hour: string) => dayjs(`2025-03-07 ${hour}`)
const point = (hour: string, value: unknown) => ({ time: at(hour).format('YYYY-MM-DD HH:mm:ss'), value })
const asDate = (hour: string, value: unknown) => ({ date: point(hour, value).time, value })
/**
 * The second argument is the chosen day and the third is today. The cast is needed because
 * periodOf can also give undefined, as the test of the weeks shows.
 */
const day = periodOf('hour', '2025-03-07', '2026-05-03') as Period
const month = periodOf('day', '2025-03-07', '2026-05-03') as Period
/**
 * The chosen month is also the current one, so it ends today: the address in its row stops at
 * 2026-05-3, while March 2025 runs to the 31st.
 */
const thisMonth = periodOf('day', '2026-05-03', '2026-05-03') as Period
const year = periodOf('month', '2025-03-07', '2026-05-03') as Period

// A row holds a name, the source, the period, the reply, a part of the address, and the expected
// labels and values. Scales depend on the source: 2350 in hundredths becomes 23.5, and '45' in
// tenths becomes 4.5. Phases are joined by the minute, so 09:10:10 and 09:10:35 share the label
// 09:10, and a phase without a point there gets null to keep the rows equally long.
test.each<[string, Omit<ChartSource, 'iotId'>, Period, unknown, string, string[], unknown[][]]>([
  [
    'power by its time in milliseconds',
    { type: 'power' },
    day,
    { [+at('09:05')]: 12, [+at('09:10')]: 0 },
    '/X/5/2025-03-07 00:00:0000/2025-03-07 23:59:5999',
    ['09:05', '09:10'],
    [[12, 0]],
  ],
  [
    'a single sensor in hundredths',
    { type: 'tem', ways: '' },
    thisMonth,
    [{ time: +at('09:05'), value: 2350 }],
    '/X/2026-05-01 00:00:0000/2026-05-3 23:59:5999/temperature_value',
    ['7日09:05'],
    [[23.5]],
  ],
  [
    "a sensor's channel as it is",
    { type: 'hum', ways: '3' },
    day,
    [{ time: +at('09:05'), value: 71 }],
    '/X3/2025-03-07 00:00:0000/2025-03-07 23:59:5999/humidity_value',
    ['09:05'],
    [[71]],
  ],
  [
    'a thermostat that counts tenths',
    { type: 'WareTemp', productkey: productKeys().tempJC },
    month,
    [asDate('09:05', '45')],
    '/X/2025-03-01 00:00:0000/2025-03-31 23:59:5999/WareTemp',
    ['07日09:05'],
    [[4.5]],
  ],
  [
    'three phases, of which one tells nothing',
    { type: 'threePhaseTemp' },
    day,
    { A_Temp: [point('09:05', 3020)], C_Temp: [point('09:05', 2950)] },
    '/2025-03-07 00:00:00000/2025-03-07 23:59:59999?iotId=X&types=A_Temp,B_Temp,C_Temp',
    ['09:05'],
    [[30.2], [null], [29.5]],
  ],
  [
    'three phases by the minute, though one lacks a point',
    { type: 'threePhaseCurrent' },
    day,
    {
      A_Current: [point('09:05:10', 1), point('09:10:10', 2)],
      B_Current: [point('09:10:35', 3)],
      C_Current: [point('09:05:59', 4), point('09:10:01', 5)],
    },
    'types=A_Current,B_Current,C_Current',
    ['09:05', '09:10'],
    [
      [1, 2],
      [null, 3],
      [4, 5],
    ],
  ],
  [
    'the first phase when none is named',
    { type: 'current' },
    month,
    [point('09:05', 1.5)],
    '/2025-03-01 00:00:0000/2025-03-31 23:59:5999?iotId=X&type=A_Current',
    ['03-07'],
    [[1.5]],
  ],
  [
    'openings, the newest first',
    { type: 'openDoorTimes' },
    month,
    { '2025-03-01': 4, '2025-03-02': '0', '2025-03-03': null },
    '/app/eg/getRedTrigger',
    ['03-03', '03-02', '03-01'],
    [[null, 0, 4]],
  ],
  [
    'water, the oldest first',
    { type: 'waterMeter' },
    year,
    { 1: 3.5, 2: 4 },
    '?iotId=X&storeId=5&time=2025&type=month',
    ['1', '2'],
    [[3.5, 4]],
  ],
])('reads %s', async (_, source, period, data, address, labels, values) => {
  // Some addresses carry the store, as in storeId=5 for water, so it has to be set before the
  // reading.
  stored.storeId = 5
  // One Response object serves the whole row. Its body can be read a single time, so this works
  // for one request per test.
  const fetched = vi.spyOn(globalThis, 'fetch').mockResolvedValue(Response.json({ code: 0, msg: '', data }))
  expect(await readHistory({ iotId: 'X', ...source }, period)).toEqual({ labels, values })
  // Decoded first, because blanks and colons may be escaped in the address. The row names just a
  // part of it, as the host and the rest do not matter here.
  expect(decodeURIComponent(`${fetched.mock.calls[0][0]}`)).toContain(address)
})

// The replies have code 200 where the other tests have 0. Some sources accept that as long as
// there is data; energy without data and LeakCur even with data are refused. The last column is
// the number of labels or the message of the failure.
test.each([
  ['power', { [+at('09:05')]: 12 }, 1],
  ['powerFactor', [point('09:05', 0.9)], 1],
  ['energy', { 9: 1.5 }, 1],
  ['peopleFlow', { 9: 20 }, 1],
  ['energy', null, 'refused'],
  ['LeakCur', [point('09:05', 3)], 'refused'],
] as const)('%s with data %j but another code: %s', async (type, data, expected) => {
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(Response.json({ code: 200, data }))
  const read = readHistory({ iotId: 'X', type }, day)
  // Folds both outcomes into one value, so that one table can hold successes and failures.
  expect(await read.then(({ labels }) => labels.length).catch(({ message }) => message)).toBe(expected)
})

test("today's energy ends with the current hour", async () => {
  const hours = Object.fromEntries(Array.from({ length: 24 }, (_, hour) => [hour, hour]))
  // Makes a new Response for each request, because this test reads twice and a body cannot be read
  // again.
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () =>
    Response.json({ code: 0, msg: '', data: hours }),
  )
  const now = '2026-05-03'
  // At 09:40 the hour 9 has begun, so it is the newest label today although the reply has all 24
  // hours. A past day keeps them up to 23. The real clock is put back even when an expectation
  // fails.
  vi.setSystemTime(`${now}T09:40`)
  onTestFinished(() => void vi.useRealTimers())
  const read = (day: string) =>
    readHistory({ type: 'energy', iotId: 'X' }, periodOf('hour', day, now) as Period)
  expect((await read(now)).labels[0]).toBe('9')
  expect((await read('2025-03-07')).labels[0]).toBe('23')
})

// The day shown before is kept where possible and otherwise moved. The 31st becomes 28 or, in a
// leap year, 29 February; 20 November 2026 would lie after today and becomes today; 9 March 2018
// is moved up to 1 July, the earliest day allowed.
test.each([
  ['2025-02', '2025-01-31', '2025-02-28'],
  ['2024-02', '2025-01-31', '2024-02-29'],
  ['2026', '2025-11-20', '2026-05-03'],
  ['2018', '2025-03-09', '2018-07-01'],
])('choosing %s after %s shows %s', (choice, shown, expected) => {
  expect(choose(choice, shown, '2026-05-03')).toBe(expected)
})

test('a year has its weeks from Monday to Sunday, this year only those that are over', () => {
  // The second column of the options holds the weeks.
  const weeks = (day: string, now: string) => dateOptions('weeks', day, now)[1]
  // 1 January 2023 is a Sunday and belongs to a week begun in 2022. The 364 days after it make 52
  // whole weeks, which gives 53.
  expect(weeks('2023-06-01', '2026-05-03')).toHaveLength(53)
  expect(periodOf('weeks', '2023-12-31', '2026-05-03')).toMatchObject({
    first: '2023-12-25',
    last: '2023-12-31',
  })
  // 19 December 2026 is a Saturday, so the week from the 14th is not over. The newest one offered
  // begins on Monday the 7th.
  expect(weeks('2026-12-19', '2026-12-19')[0]).toEqual({ text: '50', value: '2026-12-07' })
  expect(weeks('2026-01-05', '2026-01-05')).toEqual([])
  // With no week to offer there is no period either, so a caller has to be ready for undefined.
  expect(periodOf('weeks', '2026-01-05', '2026-01-05')).toBeUndefined()
})

// The axis begins at 0, or at the lowest value if that is negative, and ends at the last mark.
// Marks are multiples of a round step and need not touch the beginning: from -4.5 to 0.9 they are
// -4, -2, 0 and 2. The null in the first row is left out of the reckoning.
test.each([
  [[12, 4.5, null], 0, [0, 5, 10, 15]],
  [[-18.3, -19.1], -19.1, [-15, -10, -5, 0]],
  [[-4.5, 0.9], -4.5, [-4, -2, 0, 2]],
  [[0.21, 0.3], 0, [0, 0.1, 0.2, 0.3]],
  [[1, 3, 2], 0, [0, 1, 2, 3]],
])('the scale of %j begins at %d and has round marks', (values, min, marks) => {
  const { yAxis } = chartOption({ labels: [], series: [{ name: '', values }], kind: 'area' })
  expect(yAxis).toMatchObject({ min, max: marks.at(-1), axisLabel: { customValues: marks } })
})

// Five columns share the width. At 272 px the label 12345.67 is rounded to 12346, while at 342 px
// 1234.56 keeps its decimals. A given number of decimals is kept even in the narrow chart, so
// 12345.6 is filled up to 12345.60.
test.each([
  [272, 12345.67, '12346'],
  [342, 1234.56, '1234.56'],
  [272, 12345.6, '12345.60', 2],
])('in a chart %d px wide, %d stands above its column as %s', (width, value, shown, decimals?: number) => {
  const series = [{ name: '', values: [value], decimals }]
  const option = chartOption({ labels: [], series, kind: 'columns', inView: 5 }, () => width)
  const [{ label }] = option.series as [{ label: { formatter: (column: { value: number }) => string } }]
  expect(label.formatter({ value })).toBe(shown)
})

test('a line runs over a gap, and a single point shows', () => {
  const lines = [
    [1, null, 3],
    [null, 2, null],
  ]
  // Points without a value are dropped and the others carry their index, so the line runs straight
  // from 0 to 2. One point alone makes no line and would be invisible, which is why symbols are
  // switched on for it.
  const { series } = chartOption({
    labels: ['1', '2', '3'],
    series: lines.map(values => ({ name: '', values })),
    kind: 'area',
  })
  expect(series).toMatchObject([
    {
      data: [
        [0, 1],
        [2, 3],
      ],
      showSymbol: false,
    },
    { data: [[1, 2]], showSymbol: true },
  ])
})

/**
 * Exact, because 00:00 is also a part of 1日00:00, and the change from day to month could not be
 * seen.
 */
const cell = (name: string) => screen.getByRole('cell', { name, exact: true })

test('a history is seen as a chart and as a table; one that is empty says so', async () => {
  await openApp(users.manager)
  openChart(await findDevice('weather'), 'tem')
  await expect.element(screen.getByRole('heading', { name: '温度' })).toBeVisible()
  await expect.poll(() => document.querySelector('canvas')).toBeTruthy()
  await button('查看表格').click()
  await expect.element(cell('00:00')).toBeVisible()
  await button('按月显示').click()
  await expect.element(cell('1日00:00')).toBeVisible()
  // The choice of a year without data must end in a message and not in an empty table.
  await button('2019').click()
  await sees('暂无数据')
})

test('a late reply does not take the place of a newer choice', async () => {
  await openApp(users.manager)
  // Holds back the reply for the first period, so that it arrives after the user has moved on to
  // the weeks of 2025.
  const late = holdBack('/app/electricity/queryDeviceElectricity')
  openChart(await findDevice('switch'), 'energy')
  await button('查看表格').click()
  await sees('加载中')
  await button('按周显示').click()
  await button('2025').click()
  await expect.element(cell('53')).toBeVisible()
  await late.release()
  // The hours of a day end at 23, so a row 53 can only come from the weeks. If the late reply had
  // replaced them, it would be gone.
  await expect.element(cell('53')).toBeVisible()
})
