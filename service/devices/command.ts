/*
 * Carries out commands by changing a device's values and record after a delay. `command` waits,
 * then `obey` brings the temperatures up to date and hands each parameter to its entry in `deeds`,
 * or to plain `set` when it has none. Some deeds start timers of their own, so a device passes
 * through states in between that other calls can see.
 */
import type { PropertyValue } from '../../src/api/devices'
import { type Device, newDevice } from '../seed/devices'
import { type KnownKind, kinds } from '../seed/devices/kinds'
import { later, timeText } from '../time'
import type { World } from '../world'
import { cool } from './cooling'
import { devicesOf } from './find'

/** How long a command takes to show in what the device tells. */
const REPORTING = 1500
/** How long a device takes for what it doesn't do at once. */
const SLOW = 4000
/** How long a gateway searches for one sub-device. */
const FINDING = 2000

type Deed = (device: Device, name: string, value: unknown, world: World) => void

/**
 * A list is kept as one text: `[1, 2]` becomes `1,2`.
 */
const set: Deed = ({ values }, name, value) => {
  values[name] = Array.isArray(value) ? value.join() : (value as PropertyValue)
}

export const setSlowly: Deed = (...change) => {
  later(SLOW, () => set(...change))
}

/**
 * Accepts a command without storing it, where `set` would leave its name among the values.
 */
const nothing: Deed = () => {}

/**
 * While the status is 0, `cool` lets the time pass without moving any temperature.
 */
const reboot: Deed = ({ record }) => {
  record.status = 0
  later(2 * SLOW, () => (record.status = 1))
}

const noteEvent: Deed = ({ events }, attr, value) => {
  events.push({ date: timeText(), attr, value })
}

const turn: Deed = (device, name, value, world) => {
  set(device, name, value, world)
  if (device.kind === 'entranceGuard' && value === 'ON') noteEvent(device, name, value, world)
}

const moveDoor: Deed = ({ values }, _, way) => {
  const state = way === 'Stop' ? 'Stop' : `${way}ing`
  Object.assign(values, { OperationState: state, DoorState: 'Float' })
  if (way === 'Stop') return
  // The timer isn't withdrawn by a later command, so it checks that the door still moves the same
  // way: after `Up` and then `Stop`, the state is no longer `Uping` and the door stays as it is.
  later(2 * SLOW, () => {
    if (values.OperationState === state) Object.assign(values, { OperationState: way, DoorState: way })
  })
}

/** What hangs at an address of a gateway's bus. */
const atAddress = (address: number): KnownKind =>
  address < 5 ? 'energy' : address < 141 ? 'switch' : 'YongDianPelmora'

function join(world: World, gateway: Device, address: number) {
  const storeId = Number(gateway.record.storeId)
  const { devices } = devicesOf(world, storeId)
  // The number is derived from gateway and address, so a repeated search recognises what it has
  // already added: gateway 12 and address 18 give 12018.
  const number = gateway.number * 1000 + address
  if (devices.some(device => device.number === number)) return
  const isThermostat = gateway.kind === 'WenKongQiBanLv'
  const kind = isThermostat ? 'WenKongQi485' : atAddress(address)
  const found = newDevice(world.keys, storeId, number, kind, null, {
    deviceName: `${gateway.record.deviceName}_${address}`,
    values: isThermostat ? { Model: `${address}` } : {},
  })
  // This is the list that the world keeps for the store, so later calls find the new device in it.
  devices.push({ ...found, gateway: gateway.iotId })
}

/** Sub-devices appear one after another. A thermostat companion searches by model. */
const search: Deed = (gateway, name, wanted, world) => {
  // A model other than 0 narrows the search to that one; without a usable number, three are tried.
  const models = Number(wanted) ? [Number(wanted)] : [2, 9, 11]
  const all = gateway.kind === 'WenKongQiBanLv' ? models : [2, 18, 143]
  const addresses = name === 'SpecifiedSearch' ? (wanted as number[]).slice(0, 3) : all
  const searching = (flag: number) =>
    'SearchFlag' in gateway.values && set(gateway, 'SearchFlag', flag, world)
  searching(1)
  // The delays grow with the position: three addresses are joined after 2, 4 and 6 seconds, and
  // the flag falls at 6.
  for (const [i, address] of addresses.entries())
    later((i + 1) * FINDING, () => join(world, gateway, address))
  later(addresses.length * FINDING, () => searching(0))
}

/** What is more, or less, than a new value. */
const deeds: Record<string, Deed> = {
  MaxElectric: setSlowly,
  Operation: moveDoor,
  PowerSwitch: turn,
  BUTTON1: noteEvent,
  BUTTON2: noteEvent,
  BUTTON3: noteEvent,
  Search: search,
  SpecifiedSearch: search,
  Reboot: reboot,
  Rest: reboot,
  Restart: reboot,
  Locate: nothing,
  SpecifyAudioPlay: nothing,
  SpecifyAudioWeb: nothing,
}

/** Tells what it kept to itself so far. */
function report({ kind, values }: Device, name: string) {
  const { asked } = kinds[kind]
  // Fills in a value that is missing or null, and leaves one that was already told.
  if (asked && name in asked) values[name] ??= asked[name]
}

function obey(world: World, device: Device, param: Record<string, unknown>) {
  // Comes before the changes, so that the time already past is reckoned with the old set point and
  // switch, not the new ones.
  cool(device)
  const { Channel, ...changes } = param
  if (Channel) {
    // Misting units tell all about a channel in one text.
    const [name, switched] = [`Property_C${Channel}`, `PowerSwitch:${changes.PowerSwitch}`]
    // With `Channel` 2 and `PowerSwitch` 1, `PowerSwitch:0` within `Property_C2` becomes
    // `PowerSwitch:1`, and the rest of the text stays.
    return set(device, name, `${device.values[name]}`.replace(/PowerSwitch:\d/, switched), world)
  }
  for (const [name, value] of Object.entries(changes)) {
    // The name after `Get` is the value asked for, so `GetPower` would report `Power` and change
    // nothing else.
    if (name.startsWith('Get')) report(device, name.slice(3))
    else (deeds[name] ?? set)(device, name, value, world)
  }
}

export function command(...order: Parameters<typeof obey>) {
  later(REPORTING, () => obey(...order))
}
