import type { DeviceRecord } from '@/api/devices'
import { listOf, type Nothing } from '@/api/loose'
import { upTo } from '@/platform/numbers'

/** One of the numbered switches, dimmers or probes of a device. */
export interface Channel {
  number: number
  identifier: string
  /** The user's, or else the usual one. */
  name: string
}

type Named = Pick<DeviceRecord, 'devicePropertyEntities'>

/** "一路" for channel 1. */
export const way = (number: number) => `${'一二三四五六七八'[number - 1]}路`

/** What the user has called a channel; empty when nothing. */
export const channelName = ({ devicePropertyEntities }: Named, identifier: string) =>
  listOf(devicePropertyEntities).find(({ realProperty }) => realProperty === identifier)?.verProperty ?? ''

// Unconfirmed: that an empty list never means that the names were deleted.
/** The names in a record just read. The service may leave them out or list none: then the `held` ones stay. */
export const channelNamesIn = (read: Named | Nothing, held: Named) =>
  listOf(read?.devicePropertyEntities?.length ? read.devicePropertyEntities : held.devicePropertyEntities)

/** The channels whose identifiers are `prefix` and one of the numbers. */
export const channelsOf = (
  device: Named,
  prefix: string,
  numbers: number[],
  usualName: (number: number) => string,
): Channel[] =>
  numbers.map(number => ({
    number,
    identifier: prefix + number,
    name: channelName(device, prefix + number) || usualName(number),
  }))

/** The numbers of the channels that the record lists under a prefix, rising; else from 1 to `usualCount`. */
export function listedNumbers({ devicePropertyEntities }: Named, prefix: string, usualCount: number) {
  const numbers = listOf(devicePropertyEntities, 'realProperty')
    .filter(({ realProperty }) => realProperty.startsWith(prefix))
    .map(({ realProperty }) => Number(realProperty.slice(prefix.length)))
    .filter(number => number > 0)
  return numbers.length ? [...new Set(numbers)].sort((a, b) => a - b) : upTo(usualCount)
}

/** Of a five-channel thermometer. */
export const fiveProbes = (device: Named) =>
  channelsOf(device, 'T', upTo(5), number => (number < 5 ? `${way(number)}温度` : '自带温度'))
