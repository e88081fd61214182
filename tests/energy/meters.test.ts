/*
 * Checks that the test service's energy figures agree whether summed by hour, day, week or month,
 * compared at two decimals to absorb floating-point noise.
 */
import { expect, test } from 'vitest'
import { usedBy } from '../../service/devices/meters'

const total = (totals: Record<string, number>) =>
  Object.values(totals)
    .reduce((sum, value) => sum + value, 0)
    .toFixed(2)

test('hours, days, weeks and months of several devices agree', () => {
  const devices = [
    { iotId: 'a', hourly: 0.37 },
    { iotId: 'b', hourly: 12.5 },
  ]
  const [days, months] = [usedBy(devices, '2024-02', 'day'), usedBy(devices, '2024', 'month')]
  expect(Object.keys(days)).toHaveLength(29)
  expect(total(usedBy(devices, '2024-02-29', 'hour'))).toBe(days['2024-02-29'].toFixed(2))
  // Months are keyed from 1, so key 2 is February, with 29 days in 2024.
  expect(total(days)).toBe(months[2].toFixed(2))
  expect(total(usedBy(devices, '2024', 'week'))).toBe(total(months))
  expect(Math.min(...Object.values(days))).toBeGreaterThan(0)
})
