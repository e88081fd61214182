/*
 * Builds the catalogue entries of three sorts of thermostats from shared pieces. `probe` makes a
 * group of temperature thresholds and `power` a group for the switch; the exported kinds combine
 * them with the identifiers that fit the device. Two-channel devices get their entries once per
 * channel, while the bus thermostat looks up its model before it decides on its probes.
 */
import { cardValue, type DeviceRecord } from '@/api/devices'
import { isNothing } from '@/api/loose'
import { way } from '@/devices/channels'
import { busModelOf } from '@/devices/thermostats/models'
import { mapped, onOff, switched, switchRow, threshold } from './blocks'
import { coldness } from './inputs'
import type { Kind } from './menu'
import type { Group, Option } from './option'
import { thermostatPage as page } from './pages'

const INSIDE = 'wcmInnerw'
const EVAPORATOR = 'wcmEvaporatorw'

interface Degrees {
  unit?: string
  /**
   * 100 unless the caller says otherwise; the bus thermostat passes 1.
   */
  parts?: number
}

/**
 * "WareTemp_N1" becomes "RoomTemp_N1", and identifiers without "WareTemp" stay as they are, so two
 * spellings of the same probe compare equal.
 */
const asRoom = (identifier?: string | null) => identifier?.replace('WareTemp', 'RoomTemp')

/** The inside temperature has two identifiers, and a stored item may have either. */
function byEitherIdentifier(option: Option): Option {
  // The identifier must leave the marks, because `matches` compares marks literally and would
  // reject an item that has the other spelling. `write` is carried over unchanged.
  const { identifier, ...marks } = option.marks
  return {
    ...option,
    marks,
    // The check that left the marks happens here: for another probe's identifier the answer is
    // undefined, and `matches` drops the option.
    read: stored => (asRoom(stored.identifier) === asRoom(identifier) ? option.read(stored) : undefined),
  }
}

/**
 * Inside and evaporator probes may share a virtual identifier, as on the bus thermostat, so the
 * real identifier has to tell them apart.
 */
const probe = (
  text: string,
  virtualIdentifier: string,
  identifier: string,
  { unit, parts = 100 }: Degrees,
): Group => ({
  text,
  page,
  entries: threshold({
    input: coldness,
    marks: { virtualIdentifier, identifier },
    coding: { parts, as: Number },
    text: word => text + word,
    name: (word, degrees) => `${text}${word}${degrees}°C`,
    unit,
  }).map(byEitherIdentifier),
})

const power = (identifier: string, channel = ''): Group => ({
  text: `${channel}温控器开关`,
  page,
  entries: onOff(switched(identifier), { label: `${channel}温控器` }),
})

/**
 * Calls `of` for channels 1 and 2 with the suffixes "_N1" and "_N2", which the callers append to
 * identifiers. The result is a plain list, ready to be spread among other entries.
 */
const both = <T>(of: (channel: string, suffix: string) => T) =>
  [1, 2].map(number => of(way(number), `_N${number}`))

/**
 * `inside` comes without a suffix: "WareTemp" would become "WareTemp_N1" and "WareTemp_N2". With
 * `evaporators` false the two evaporator probes are left out and the switches follow directly.
 */
export const twoChannelThermostat = (inside: string, { evaporators = true, unit = '' } = {}): Kind => ({
  conditions: [
    ...both((channel, suffix) => probe(`${channel}库内温度`, INSIDE, inside + suffix, { unit })),
    ...(evaporators
      ? both((channel, suffix) =>
          probe(`${channel}蒸发器温度`, EVAPORATOR, `EvaporatorTemp${suffix}`, { unit }),
        )
      : []),
    ...both((channel, suffix) => power(`ThermostatPower${suffix}`, channel)),
  ],
  actions: both((channel, suffix) => switchRow(`${channel}温控器开关`, switched(`ThermostatPower${suffix}`))),
  timings: both((channel, suffix) =>
    switchRow(`${channel}温控器开关`, mapped(`ThermostatPower${suffix}`, { airIndex: 0 }), channel),
  ),
})

export const nbThermostat = (identifier: string): Kind => ({
  conditions: [
    probe('库内温度', INSIDE, 'WareTemp', { unit: '°C' }),
    probe('蒸发器温度', EVAPORATOR, 'EvaporatorTemp', { unit: '°C' }),
    power(identifier),
  ],
  actions: onOff(switched(identifier)),
})

const tellsModel = (device: DeviceRecord) => !isNothing(cardValue(device, 'Model'))

const plain: Degrees = { unit: '°C', parts: 1 }

export const busThermostat: Kind = {
  conditions: {
    offered: tellsModel,
    // Only the record in a list tells the model, not the one that is read for a stored item.
    reads: ['values'],
    entries(device, { values }) {
      // The card's model goes first and the live value fills in. The comparison with `false` is
      // deliberate in effect: a model for which `evaporator` is undefined still gets the
      // evaporator probe.
      const { evaporator } = busModelOf({ ...device, Model: cardValue(device, 'Model') ?? values.Model })
      // It has the class of the inside temperature.
      const cold = evaporator === false ? [] : [probe('蒸发器温度', INSIDE, 'EvapTemp', plain)]
      return [probe('库内温度', INSIDE, 'FreezerTemp', plain), ...cold]
    },
  },
  actions: {
    offered: device => tellsModel(device) && !busModelOf(device).power,
    entries: () => onOff(switched('ThermostatPower')),
  },
}
