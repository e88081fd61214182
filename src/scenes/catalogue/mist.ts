/*
 * Lists what two kinds of water mist units offer as conditions, actions and timings. The first has
 * two fixed channels with numbered switches; the second has its channels worked out from live
 * values, then runs the same channel list through a different option builder for each column.
 * `inPart` ties options to a channel, so that a stored item can lead back to it.
 */
import { type Channel, channelsOf, listedNumbers, way } from '@/devices/channels'
import { pulseField, pulseInWords } from '@/devices/water/mist'
import { upTo } from '@/platform/numbers'
import { digits, mapped, onOff, type Setting, switched, switchRow, temperature } from './blocks'
import type { Kind, Menu } from './menu'
import { inPart, type Option } from './option'
import { mistChannelPage } from './pages'

export const twoChannelMist: Kind = {
  conditions: {
    parts: 'mixed',
    page: mistChannelPage,
    // The temperature of a channel is stored under the device's id with the channel's digit behind
    // it, so "abc" gives "abc2" for channel 2. The switches keep the device's own id and differ by
    // identifier instead.
    entries: ({ iotId }) =>
      upTo(2).map(number => ({
        text: way(number),
        title: way(number),
        entries: [
          ...inPart({ title: way(number), iotId: iotId + number }, temperature()),
          ...onOff(switched(`PowerSwitch${number}`), { title: way(number) }),
        ],
      })),
  },
  actions: upTo(2).map(number => switchRow(`${way(number)}开关`, switched(`PowerSwitch${number}`))),
}

/** The channels that the unit reports; while it reports none, those that it is known to have. */
const byChannel = (optionsOf: (channel: Channel) => Option[]): Menu => ({
  reads: ['values'],
  parts: 'alike',
  entries(device, { values }) {
    // Channels 1 and 3 with a pulse value give [1, 3]. `Channel_Num` comes into play where this
    // list is empty, as it also is when the live values could not be read.
    const reported = upTo(4).filter(number => values[pulseField(number)])
    const numbers = reported.length ? reported : listedNumbers(device, '', Number(values.Channel_Num))
    return channelsOf(device, '', numbers, number => `${number}路`).map(channel => ({
      text: channel.name,
      note: pulseInWords(values[pulseField(channel.number)]),
      entries: optionsOf(channel),
    }))
  },
})

const spraying = (channel: number): Setting<string> => ({
  marks: {},
  // Any state but "1" is written as "0". The device's id is still absent here; `writeAction` in
  // `items.ts` adds it.
  write: state => ({ mist: { channel, powerSwitch: state === '1' ? '1' : '0' } }),
  read: ({ mist }) => mist?.powerSwitch,
})

/**
 * The channel number travels differently in each column: as `remoteIndex` beside a condition's
 * property, inside the mist command of an action, and as `Channel` in the map of a timing.
 */
export const pulseMist: Kind = {
  conditions: byChannel(({ name, number }) =>
    inPart({ title: name, desc: name, remoteIndex: number }, [
      ...onOff(switched('PowerSwitch'), digits),
      ...temperature(),
    ]),
  ),
  actions: byChannel(({ name, number }) => inPart({ desc: name }, onOff(spraying(number), digits))),
  timings: byChannel(({ name, number }) =>
    onOff(mapped('PowerSwitch', { Channel: number }), { ...digits, title: name }),
  ),
}
