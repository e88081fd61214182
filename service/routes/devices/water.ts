/*
 * Sets the upload period of water meters, and shows and controls purifiers. Purifier calls go
 * through `onPurifier`, which finds the device by whichever name the route says `imei` stands for.
 * The values it changes are the ones that `get-status` returns. Activating clears `is_lock` and
 * unbinding sets it, which decides whether commands are accepted.
 */
import { Hono } from 'hono'
import { findDevice, NO_DEVICE, OFFLINE, onDevice } from '../../devices/find'
import { writeLog } from '../../devices/log'
import { refuse, reply } from '../../reply'
import { CONTROL, holds, NO_RIGHT, needs, SET_PARAM } from '../../rights'
import type { Device } from '../../seed/devices'
import type { Values } from '../../seed/devices/kinds'
import { type Call, type StandIn, toldBy } from '../../standIn'

/** Water meters and purifiers, which have roads of their own. */
export const water = new Hono<StandIn>()

water.post(
  '/app/wm/set-water-meter-upload-period',
  needs(SET_PARAM),
  onDevice<{ day: number; time: number }>(({ values }, { day, time }) => {
    // Both numbers share one value, split by a space: day 5 and time 30 give '5 30'.
    values.ReportTime = `${day} ${time}`
  }),
)

/**
 * Derived, not stored: store 12 and number 3 give 860000000120003. It changes when the device
 * moves to another store, and numbers must stay below 10,000 to keep stores apart.
 */
const imeiOf = ({ record, number }: Device) =>
  `${860_000_000_000_000 + Number(record.storeId) * 10_000 + number}`
const idOf = ({ iotId }: Device) => iotId

/** Every call names its purifier by an `imei`, but most mean its id by that. */
const onPurifier =
  (
    nameOf: (device: Device) => string,
    act: (device: Device, told: Record<string, string>, c: Call) => unknown,
  ) =>
  async (c: Call) => {
    const told = await toldBy(c)
    const device = findDevice(c, device => nameOf(device) === told.imei)
    return device ? reply(act(device, told, c)) : refuse(NO_DEVICE)
  }

// The answer is JSON as text, so the caller has to parse it once more. Its `imei` is the derived
// one, although the call names the purifier by id.
water.get(
  '/app/water-purifier/get-status',
  onPurifier(idOf, device =>
    JSON.stringify({ ...device.values, imei: imeiOf(device), sold: device.record.sold }),
  ),
)

/** What each command changes. */
const commands: Record<string, Values | undefined> = {
  JR: { is_hot: 1 },
  NJR: { is_hot: 0 },
  NTS: { is_ts: 1 },
  TS: { is_ts: 0 },
  ZL: { is_col: 1 },
  NZL: { is_col: 0 },
  SLEEP: { is_sleep: 1 },
  NSLEEP: { is_sleep: 0 },
  DJCS: { is_mode: 0 },
  CNCS: { is_mode: 1 },
  UV: { is_uv: 1 },
  NUV: { is_uv: 0 },
}

water.get(
  '/app/water-purifier/send-command',
  onPurifier(idOf, (device, { command }, c) => {
    if (!device.record.status) return refuse(OFFLINE)
    // Returns before the checks of right and lock, as a search changes nothing; the purifier only
    // has to be online.
    if (command === 'SEARCH') return
    if (!holds(c, CONTROL)) return refuse(NO_RIGHT)
    if (device.values.is_lock) return refuse('设备已锁定，请先激活')
    // For a command that isn't in the table, `Object.assign` gets undefined and changes nothing.
    Object.assign(device.values, commands[command])
    writeLog(c, device, `下发指令${command}`)
  }),
)

water.get(
  '/app/water-purifier/active',
  needs(SET_PARAM),
  onPurifier(imeiOf, ({ record, values }, { days, soldStatus }) => {
    record.sold = Number(soldStatus === 'SOLD')
    Object.assign(values, { package: Number(days), is_lock: 0 })
  }),
)

water.get(
  '/app/water-purifier/unbind',
  needs(SET_PARAM),
  onPurifier(imeiOf, ({ values }) => {
    // From here on `send-command` refuses changes until the purifier is activated again.
    values.is_lock = 1
  }),
)

water.post(
  '/app/water-purifier/reset-filter-life',
  needs(SET_PARAM),
  onPurifier(idOf, ({ values }, { filterType }) => {
    // Builds the key from the filter type: 'T33' becomes 'tthreeLeftPercent', and 'PP' would
    // become 'ppLeftPercent'.
    values[`${filterType.toLowerCase().replace('t33', 'tthree')}LeftPercent`] = 100
  }),
)
