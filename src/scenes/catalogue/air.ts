/*
 * Offers switching on, switching off and setting a full state for the air conditioners in a
 * device's slots. Scene actions carry the command under `air`, batch timings carry it under `map`
 * with other field names, and `stateOf` brings both back to the same state for editing. The menus
 * are built from the slots among the facts: `bySlot` makes one for a controller, and `ports` makes
 * groups that a board mixes with its other parts.
 */
import { isNothing } from '@/api/loose'
import { airDirections, airModes, airSpeeds } from '@/devices/air/codes'
import { type FilledSlot, slotLabel } from '@/devices/air/slots'
import { climate, digits, onOff, switched } from './blocks'
import { type AirState, airState } from './inputs'
import type { Facts, Kind, Menu } from './menu'
import { asked, fixed, type Group, inPart, type Option } from './option'

const TO_STATE = '空调调整到指定状态'

/**
 * `||` rather than `??`, so an empty description gives way to the label too.
 */
export const airName = (slot: FilledSlot) => slot.airDesc || slotLabel(slot.airIndex)
export const airNames = (slot: FilledSlot) => ({ deviceName: airName(slot), desc: slot.airBrandType ?? '' })
// Unconfirmed: whether slots ever tell a `code`, and whether a batch timing then wants the `row` all the same.
const codeOf = ({ code, row }: FilledSlot) => (isNothing(code) ? (row ?? '') : code)

/**
 * Gives the stored value back as a known key of `words`, or undefined when it matches none
 * exactly.
 */
const letter = <Letter extends string>(words: Record<Letter, string>, stored: unknown) =>
  (Object.keys(words) as Letter[]).find(known => known === stored)

/**
 * A temperature of 26 becomes '26'; a missing one becomes undefined rather than an empty text.
 */
function stateOf(mode: unknown, temp: unknown, wind: unknown, direction: unknown) {
  const state: Partial<AirState> = {
    mode: letter(airModes, mode),
    temp: `${temp ?? ''}` || undefined,
    wind: letter(airSpeeds, wind),
    windDirection: letter(airDirections, direction),
  }
  // Without a known mode there is no state at all. A plain "on" item holds no mode, so nothing is
  // read from it.
  return state.mode && state
}

/**
 * The slot is told by `remoteIndex`, and the switch has the values '1' and '0' instead of ON and
 * OFF.
 */
export const airIsOn = ({ airIndex }: FilledSlot) =>
  inPart({ remoteIndex: airIndex }, onOff(switched('P'), digits))

export function airActions(slot: FilledSlot): Option[] {
  const infrared_id = slot.airIndex
  const command = { infrared_id, remote_id: slot.pid, remote_index: codeOf(slot) }
  // The code may have been matched anew since: an item is known by its slot.
  const switches = (text: string, power: '1' | '0') => ({
    ...fixed(text, { air: { ...command, power } }),
    marks: { air: { infrared_id, power } },
  })
  // The marks stay empty here and are set in the list below from slot and power, which leaves out
  // the ids that may change.
  const toState = asked(
    TO_STATE,
    airState,
    {},
    {
      write: state => ({ air: { ...command, power: '1', ...state } }),
      read: ({ air }) => stateOf(air?.mode, air?.temp, air?.wind, air?.windDirection),
    },
  )
  return inPart(airNames(slot), [
    switches('打开', '1'),
    switches('关闭', '0'),
    { ...toState, marks: { air: { infrared_id, power: '1' } } },
  ])
}

/**
 * `title` goes in front of the names of on and off. `bySlot` passes none; a board passes the name
 * of the air conditioner, which the full state writes by itself.
 */
export function airTimings(slot: FilledSlot, title = ''): Option[] {
  const { airIndex } = slot
  const code = codeOf(slot)
  const switches = (text: string, PowerSwitch: string) =>
    fixed(
      text,
      { map: { PowerSwitch, airIndex } },
      { name: title + text, map: { PowerSwitch, airIndex, code } },
    )
  const toState = asked(
    TO_STATE,
    airState,
    { map: { PowerSwitch: 'ON', airIndex } },
    {
      // The defaults keep the lookups in the name from yielding "undefined" when the page leaves
      // something out. A temperature of '26' shows as "26°C" in the name and is stored as the text
      // '26'.
      write: ({ mode = 'C', temp = '', wind = 'A', windDirection = 'A' }) => ({
        name: `${airName(slot)}打开 ${airModes[mode]},${temp}°C,${airSpeeds[wind]},风向${airDirections[windDirection]}`,
        map: {
          PowerSwitch: 'ON',
          Mode: mode,
          Speed: wind,
          WindDirection: windDirection,
          SetTemperature: temp,
          airIndex,
          code,
        },
      }),
      read: ({ map }) => stateOf(map?.Mode, map?.SetTemperature, map?.Speed, map?.WindDirection),
    },
  )
  return [switches('打开', 'ON'), switches('关闭', 'OFF'), toState]
}

/** The air conditioners on the ports of a board. */
export const ports = ({ slots }: Facts, optionsOf: (slot: FilledSlot) => Option[]) =>
  slots.map((slot): Group => ({ text: `空调：${airName(slot)}`, entries: optionsOf(slot) }))

const bySlot = (optionsOf: (slot: FilledSlot) => Option[]): Menu => ({
  reads: ['slots'],
  parts: 'alike',
  entries: (_, { slots }) =>
    slots.map(slot => ({
      text: airName(slot),
      note: `${slotLabel(slot.airIndex)} 型号：${slot.airBrandType ?? '—'}`,
      entries: optionsOf(slot),
    })),
})

export const airController: Kind = {
  conditions: bySlot(slot => inPart(airNames(slot), airIsOn(slot))),
  actions: bySlot(airActions),
  timings: bySlot(airTimings),
}

/** The climate is the controller's: these conditions name an air conditioner, but not its slot. */
export const measuringAirController: Kind = {
  ...airController,
  conditions: bySlot(slot => inPart(airNames(slot), [...airIsOn(slot), ...climate()])),
}
