/*
 * Answers how much one device has used. `onDevice` supplies the device, and the handlers pass it
 * as a list of one to `used` or `usedBy`, with a start time or with the caller's period and step.
 */
import dayjs from 'dayjs'
import { Hono } from 'hono'
import { onDevice } from '../../devices/find'
import { reading, type Step, used, usedBy } from '../../devices/meters'
import type { StandIn } from '../../standIn'

/** What the meter of one device says about a period. */
export const meter = new Hono<StandIn>()

/**
 * Computed on each call, so the boundary moves on at midnight; in mid-March, 'month' gives 1 March
 * at 00:00.
 */
const since = (unit: 'day' | 'month') => dayjs().startOf(unit)

meter.get(
  '/app/electricity/getEleToDay/:iotId/:storeId',
  onDevice(device => ({ eleValue: used([device], since('day')) })),
)

meter.get(
  '/app/electricity/getEleToMonth/:iotId/:storeId',
  onDevice(device => ({ value: used([device], since('month')) })),
)

meter.post(
  '/app/electricity/queryDeviceElectricity',
  onDevice<{ time: string; timeType: Step }>((device, { time, timeType }) =>
    usedBy([device], time, timeType),
  ),
)

meter.get(
  '/app/wm/getNowData',
  onDevice(device => ({ currentNumber: reading(device), todayDose: used([device], since('day')) })),
)

meter.get(
  '/app/wm/getData',
  onDevice<{ time: string; type: 'day' | 'month' }>((device, { time, type }) => usedBy([device], time, type)),
)
