/*
 * Answers a version check, stores a meter's upload period and acknowledges two purifier actions,
 * which only look the device up and change nothing.
 */
import { type Context, Hono } from 'hono'
import { myDevice, onDevice } from '../../devices/find'
import { ok, refuse } from '../../reply'
import { needs } from '../../rights'
import type { StandIn } from '../../standIn'

/** What only the settings page asks. */
export const deviceSettings = new Hono<StandIn>()

const NEWEST = 'V2.4.0'
const maySet = needs('app:device:setting:manageDeviceParam')

// Device 3 is offered `NEWEST` if it has a `BasicsVersion`; device 4 gets null.
deviceSettings.get(
  '/app/device/ota/check/:iotId',
  onDevice(({ number, values }) => ({
    currentVersion: values.BasicsVersion ?? null,
    destVersion: number % 2 && 'BasicsVersion' in values ? NEWEST : null,
  })),
)

deviceSettings.post(
  '/app/wm/set-water-meter-upload-period',
  maySet,
  onDevice<{ day: number; time: number }>(({ values }, { day, time }) => {
    // Both values share one text: day 5 and time 8 become `5 8`.
    values.ReportTime = `${day} ${time}`
  }),
)

/** Purifiers are named by an `imei`, which is their id here. */
const onPurifier = async (c: Context<StandIn>) => {
  // The body is read only when the query has no `imei`.
  const imei = c.req.query('imei') ?? (await c.req.json()).imei
  return myDevice(c, imei) ? ok() : refuse('设备不存在或已解绑')
}
deviceSettings.get('/app/water-purifier/unbind', maySet, onPurifier)
deviceSettings.post('/app/water-purifier/reset-filter-life', maySet, onPurifier)
