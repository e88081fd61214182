/*
 * Reads an alarm and turns an edit into the whole new alarm plus the call that stores it. Both go
 * to `change` of `useStored`, which runs the edits in turn and reads again after a call. Switching
 * has a second path: when its call throws, the wanted state waits in `unanswered` until a reading
 * shows it.
 */
import { numberOf } from '@/api/loose'
import { dataOf, type Id, type ServiceReply } from '@/api/request'
import { toast } from '@/platform/dialogs'
import { type Alarm, alarmOf, type Contact, lackOf, type Order, type Recipient } from './alarm'
import type { Family } from './families'
import { useStored } from './useStored'

/** Reads and changes the alarm of a device. `switched` hears of each switching that the service has stored. */
export function useAlarm(iotId: string, family: Family, switched?: (on: boolean) => unknown) {
  /** A switching without a reply: a reading may show that it was stored all the same. */
  let unanswered: boolean | undefined

  async function read() {
    const alarm = alarmOf(dataOf(await family.read(iotId)), family)
    // With nothing unanswered this compares with undefined, which `on` never is.
    if (alarm.on === unanswered) {
      switched?.(unanswered)
      unanswered = undefined
    }
    return alarm
  }

  // `alarmOf(null)` alone would claim that the alarm is off.
  const blank = (): Alarm => ({ ...alarmOf(null, family), on: null })
  const { reading, change, busy } = useStored(`${family.title} ${iotId}`, read, blank)

  async function sendSwitch(on: boolean) {
    // A newer switching takes over from an unanswered one, which must not be reported any more.
    unanswered = undefined
    try {
      return await family.turn({ iotId, switchValue: on ? '1' : '0' })
    } catch (error) {
      unanswered = on
      // Thrown on, so that `change` doesn't take the switching as stored.
      throw error
    }
  }

  async function turn(on: boolean) {
    const passed = await change(alarm => {
      // Checked here, within the turn, so that a channel or recipient stored just before counts.
      // Switching off needs neither.
      const lack = on && !family.startsBare && lackOf(alarm)
      if (lack) return void toast(`${lack}再打开告警提醒`, { duration: 3000 })
      return { saved: { ...alarm, on }, call: () => sendSwitch(on) }
    })
    if (passed) switched?.(on)
  }

  // `choose` gets the channels that earlier edits left, so two quick taps don't undo each other.
  const setChannels = (choose: (known: string[]) => string[]) =>
    change(alarm => {
      // Chosen ['3', '1', '3'] is sent as '1,3'.
      const channels = [...new Set(choose(alarm.channels))].sort()
      const call = () => family.setChannels({ iotId, notificationTypes: channels.join() })
      return { saved: { ...alarm, channels }, call }
    })

  const setSlot = (order: Order, recipient: Recipient | undefined, call: () => Promise<ServiceReply>) =>
    change(alarm => {
      const slots = alarm.slots.map(slot => (slot.order === order ? { order, recipient } : slot))
      return { saved: { ...alarm, slots }, call }
    })

  function add(order: Order, contact: Contact) {
    // It has no id until the next reading brings one, and `remove` needs that id.
    const recipient = {
      name: contact.contactName,
      phone: contact.contactPhone,
      userId: numberOf(contact.userId),
    }
    // Unconfirmed: that adding to a filled slot replaces its recipient.
    return setSlot(order, recipient, () => family.add({ ...contact, iotId, order }))
  }

  const remove = (order: Order, id: Id) => setSlot(order, undefined, () => family.remove(id))

  return { reading, saving: busy, turn, setChannels, add, remove }
}
