/*
 * Turns the stored alarm settings of any family into one shape with three numbered recipient
 * slots, and tells why such an alarm would reach nobody. The family says which list of the
 * settings holds the recipients and which field is their id, so that users of `Alarm` need neither
 * name.
 */
import type { AlarmConfig, NewAlarmRecipient } from '@/api/devices/alarms'
import { type Loose, listOf, type Nothing, numberOf, sameId } from '@/api/loose'
import type { Id } from '@/api/request'
import type { Family } from './families'

export const notifyTypes = [
  { code: '1', label: 'APP通知' },
  { code: '2', label: '短信通知' },
  { code: '3', label: '电话通知' },
]

export type Order = NewAlarmRecipient['order']
export type Contact = Omit<NewAlarmRecipient, 'iotId' | 'order'>

export interface Recipient {
  id?: Id
  name: string
  phone: string
  /** Of one who was picked from the staff. */
  userId?: number
}

/** Whether, how and whom a device alarms. */
export interface Alarm {
  /** Null when it could not be read. */
  on: boolean | null
  /** Codes of `notifyTypes`, rising. */
  channels: string[]
  slots: { order: Order; recipient?: Recipient }[]
}

export function alarmOf(config: Loose<AlarmConfig> | Nothing, family: Family): Alarm {
  function recipientAt(order: Order): Recipient | undefined {
    // Of several recipients with one order number the last one counts.
    const found = listOf(config?.[family.recipients])
      .filter(({ orderNumber }) => sameId(orderNumber, order))
      .at(-1)
    return (
      found && {
        id: found[family.id] ?? undefined,
        name: found.contactName ?? '',
        phone: `${found.phoneNumber ?? ''}`,
        userId: numberOf(found.userId) || undefined,
      }
    )
  }
  // Channels are found by a substring test, which needs codes of one digit: a stored '3,1' gives
  // ['1', '3'], in the order of `notifyTypes`.
  return {
    on: sameId(config?.switchValue, 1),
    channels: notifyTypes
      .map(({ code }) => code)
      .filter(code => `${config?.notifyTypes ?? ''}`.includes(code)),
    slots: (['1', '2', '3'] as const).map(order => ({ order, recipient: recipientAt(order) })),
  }
}

/**
 * Without a name, a phone that ends in 1234 shows as *1234.
 */
export const shownName = ({ name, phone }: Recipient) => name || `*${phone.slice(-4)}`

/** Why an alarm would reach nobody, or nothing. */
export function lackOf({ channels, slots }: Alarm) {
  if (!channels.length) return '请至少选择一种通知方式'
  // A recipient without a phone counts as none.
  return slots.some(({ recipient }) => recipient?.phone) ? undefined : '请至少填写一位告警人'
}
