/*
 * Composes the kinds for boards that combine several parts: temperature probes, air conditioners,
 * switches and dimmers. `board` takes a description of what is present and turns each part into a
 * group of options, for conditions and for actions. Channels are looked up for the device at hand
 * when a menu is opened, so their names and numbers can differ between devices of one kind.
 * Timings are not part of `board`; the one kind that has them adds its own.
 */
import type { DeviceRecord } from '@/api/devices'
import { numberOf } from '@/api/loose'
import { type Channel, channelName, channelsOf, listedNumbers } from '@/devices/channels'
import { upTo } from '@/platform/numbers'
import { airActions, airIsOn, airName, airNames, airTimings, ports } from './air'
import {
  climate,
  delayable,
  everyLevel,
  goesToLevel,
  inHundredths,
  isAtLevel,
  mapped,
  onOff,
  playsAudio,
  switched,
  temperature,
} from './blocks'
import type { Facts, Kind } from './menu'
import { type Group, inPart, type Option } from './option'

type Channels = (device: DeviceRecord) => Channel[]

interface Board {
  /** It measures, and the items of all its probes have this one identifier. */
  probes?: string
  switches?: Channels
  dimmers?: Channels
  /** The action of a switch doesn't say which it is. */
  namelessActions?: boolean
  /** The condition of an air conditioner keeps the names of the board. */
  ownNames?: boolean
}

/**
 * A board without such channels passes undefined, which the default turns into an empty list and
 * so into no groups.
 */
const parts = (channels: Channel[] = [], optionsOf: (channel: Channel) => Option[]) =>
  channels.map((channel): Group => ({ text: channel.name, entries: optionsOf(channel) }))

/**
 * The title heads the group on the page and is also written into its items.
 */
const sensor = (title: string, options: Option[]): Group => ({
  text: title,
  entries: delayable(inPart({ title }, options)),
})

/** A single probe has no number in its identifier; several count from 0. */
function sensors(device: DeviceRecord, { values }: Facts, identifier: string) {
  // The number of probes comes from the device's values. Without `TN` there are none, and just the
  // main board's own climate is offered.
  const count = numberOf(values.TN) ?? 0
  const probes = upTo(count).map(
    number => channelName(device, `IndepTemp${count > 1 ? number - 1 : ''}`) || `温度探头${number}`,
  )
  return [
    sensor('主板温湿度', climate()),
    ...probes.map(name => sensor(name, temperature(inHundredths, identifier))),
  ]
}

/**
 * `values` are asked for only when there are probes, since nothing else here uses them. Levels are
 * single options on a board, not a row with a page.
 */
const board = ({ probes, switches, dimmers, namelessActions, ownNames }: Board): Kind => ({
  conditions: {
    reads: probes ? ['slots', 'values'] : ['slots'],
    parts: 'mixed',
    // Unless `ownNames` is set, a port's condition also gets the `deviceName` and `desc` of the
    // air conditioner.
    entries: (device, facts) => [
      ...(probes ? sensors(device, facts, probes) : []),
      ...ports(facts, slot =>
        inPart({ title: airName(slot), ...(!ownNames && airNames(slot)) }, airIsOn(slot)),
      ),
      ...parts(switches?.(device), ({ identifier, name }) => onOff(switched(identifier), { title: name })),
      ...parts(dimmers?.(device), ({ identifier, name }) => everyLevel(isAtLevel(identifier), `${name}为`)),
    ],
  },
  actions: {
    reads: ['slots'],
    parts: 'mixed',
    // With `namelessActions` an item is named just by the word for on or off, though its group
    // still shows the channel's name.
    entries: (device, facts) => [
      ...ports(facts, airActions),
      ...parts(switches?.(device), ({ identifier, name }) =>
        onOff(switched(identifier), { title: namelessActions ? '' : name }),
      ),
      ...parts(dimmers?.(device), ({ identifier, name }) => everyLevel(goesToLevel(identifier), `${name}至`)),
      playsAudio(device),
    ],
  },
})

const switchName = (number: number) => `开关${number}`
const fourSwitches: Channels = device => channelsOf(device, 'PowerSwitch', upTo(4), switchName)

export const electricityBox = board({ probes: 'IndepTemp', ownNames: true })

/**
 * `relays` is how many switches the board has. Without `probes` its conditions hold no climate
 * groups.
 */
export const mainBoard = (relays: number, probes?: string) =>
  board({
    probes,
    switches: device => channelsOf(device, 'RelaySwitch', upTo(relays), switchName),
    namelessActions: true,
  })

export const controlBox: Kind = {
  ...board({ switches: fourSwitches }),
  timings: {
    reads: ['slots'],
    parts: 'mixed',
    // The parts are told by `index` and `type` in the command, and the index here is the switch's
    // own number, counted from 1.
    entries: (device, facts) => [
      ...ports(facts, slot => airTimings(slot, airName(slot))),
      ...parts(fourSwitches(device), ({ identifier, number, name }) =>
        onOff(mapped(identifier, { index: number, type: 'Switch' }), { title: name }),
      ),
    ],
  },
}

/**
 * Unlike the fixed counts above, the channels offered here follow what `listedNumbers` finds for
 * the device.
 */
export const dimmingControlBox = board({
  switches: device => channelsOf(device, 'PowerSwitch', listedNumbers(device, 'PowerSwitch', 6), switchName),
  dimmers: device => channelsOf(device, 'PWM', listedNumbers(device, 'PWM', 3), number => `调光${number}`),
})
