/*
 * Answers two calls through `onDevice`, which finds the device first: one looks for newer
 * firmware, the other changes a value.
 */
import { Hono } from 'hono'
import { onDevice } from './findDevice'
import { needs } from './rights'
import type { StandIn } from './standIn'

/** What only the settings page asks. */
export const deviceSettings = new Hono<StandIn>()

const NEWEST = 'V2.4.0'

// A newer version is offered to odd-numbered devices that have a `BasicsVersion`: device 3 may get
// one, device 4 gets null.
deviceSettings.get(
  '/app/device/ota/check/:iotId',
  onDevice(({ number, values }) => ({
    currentVersion: values.BasicsVersion ?? null,
    destVersion: number % 2 && 'BasicsVersion' in values ? NEWEST : null,
  })),
)

deviceSettings.post(
  '/app/wm/set-water-meter-upload-period',
  needs('app:device:setting:manageDeviceParam'),
  onDevice<{ day: number; time: number }>(({ values }, { day, time }) => {
    // Both parts share one text: day 5 and time 8 become `5 8`.
    values.ReportTime = `${day} ${time}`
  }),
)
