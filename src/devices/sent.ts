import type { DeviceRecord } from '@/api/devices'
import { globalData } from '@/api/environment'
import type { Values } from './reader'

// A device reports a command only after a while. Until then, every page shows what was sent.

/** How long a device may take to report. */
const PATIENCE = 8000
/** Unconfirmed: how long it may take for a limit of current or power. */
export const SLOW = 60_000
/** How long it usually takes. */
export const REPORTING = 2000

type Device = Pick<DeviceRecord, 'iotId'>

/** By device and identifier. */
const sent = new Map<string, Map<string, { value: Values[string]; until: number }>>()
export const keyOf = ({ iotId }: Device) => `${globalData.baseURL} ${iotId}`

/** The device has been told to take these values. Of an undefined one, whatever it tells counts again. */
export function expectValues(device: Device, values: Values, patience = PATIENCE) {
  const expected = sent.get(keyOf(device)) ?? new Map()
  for (const [identifier, value] of Object.entries(values))
    if (value === undefined) expected.delete(identifier)
    else expected.set(identifier, { value, until: Date.now() + patience })
  sent.set(keyOf(device), expected)
}

/** What was sent and is still missing in what the device has `told`; it is shown in place of that. */
export function unconfirmed(device: Device, told: Values): Values {
  const expected = sent.get(keyOf(device))
  if (!expected) return {}
  for (const [identifier, { value, until }] of expected)
    if (`${told[identifier]}` === `${value}` || Date.now() > until) expected.delete(identifier)
  return Object.fromEntries([...expected].map(([identifier, { value }]) => [identifier, value]))
}
