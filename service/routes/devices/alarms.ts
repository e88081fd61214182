/*
 * Holds the alarm settings of devices: a switch, notification channels and recipients for three
 * families of alarms, and temperature and humidity limits by channel. The families behave alike
 * but differ in paths and field names, so a table describes them and one loop registers their
 * routes. Limits are kept apart from the families and are addressed by an id that myChannel
 * resolves to a device and a channel. The last route serves strategy templates for thermometers
 * and leaves other template types to later handlers.
 */
import { Hono } from 'hono'
import type { AlarmChannels, AlarmSwitch, NewAlarmRecipient } from '../../../src/api/devices/alarms'
import { findDevice, myChannel, NO_DEVICE, onDevice } from '../../devices/find'
import { same } from '../../ids'
import { kept } from '../../kept'
import { ok, refuse } from '../../reply'
import { CONTROL, isMyCompany, NO_COMPANY, needs, SET_PARAM } from '../../rights'
import { type AlarmFamily, newRecipient, seedAlarm, seedLimits, templates } from '../../seed/devices/alarms'
import type { StandIn } from '../../standIn'

/** When a device alarms, and whom. */
export const alarms = new Hono<StandIn>()

/**
 * The names under which a family's replies list its recipients and give their ids; the id name is
 * also the query parameter for removing one.
 */
const contacts = { list: 'notificationList', id: 'reminderNotificationId' }

const families = {
  powerOff: {
    ...contacts,
    root: '/app/poweroff-reminder/v3',
    read: ':iotId',
    turn: 'set-power-off-switch',
    channels: 'set-power-off-notify-type',
  },
  leak: {
    ...contacts,
    root: '/app/device-warn-event-reminder',
    read: 'config/:iotId',
    turn: 'set-config-switch',
    channels: 'set-device-warn-event-notify-type',
  },
  limits: {
    list: 'deviceAlertRecipients',
    id: 'alertRecipientId',
    root: '/app/device-alert-config',
    read: ':iotId/1',
    turn: 'set-switch',
    channels: 'set-notify-type',
  },
}

for (const family of Object.keys(families) as AlarmFamily[]) {
  const { root, read, turn, channels, list, id } = families[family]

  // Created inside the loop, so each family has its own alarms: switching the leak alarm leaves
  // the power-off alarm of the same device alone.
  const alarmOf = kept(seedAlarm)

  alarms.get(
    `${root}/${read}`,
    onDevice(device => {
      const { recipients, ...alarm } = alarmOf(device)
      // Recipients are stored with a plain id, which is renamed here to the family's own field,
      // such as alertRecipientId for the limits. An empty list is told as null.
      const told = recipients.map(({ id: own, ...recipient }) => ({ ...recipient, [id]: own }))
      return { ...alarm, [list]: told.length ? told : null }
    }),
  )

  alarms.post(
    `${root}/${turn}`,
    needs(CONTROL),
    onDevice<AlarmSwitch>((device, { switchValue }) => {
      alarmOf(device).switchValue = switchValue
    }),
  )

  alarms.post(
    `${root}/${channels}`,
    needs(CONTROL),
    onDevice<AlarmChannels>((device, { notificationTypes }) => {
      alarmOf(device).notifyTypes = notificationTypes
    }),
  )

  alarms.post(
    `${root}/add-warn-person`,
    needs(CONTROL),
    onDevice<NewAlarmRecipient>((device, { order, contactName, contactPhone, userId = 0 }) => {
      const alarm = alarmOf(device)
      // The recipient who holds this order number is left out before the checks, so saving the
      // same phone again under its own number is no duplicate. Both checks come before the
      // assignment, so a refusal leaves the list untouched.
      const others = alarm.recipients.filter(({ orderNumber }) => orderNumber !== Number(order))
      // Eleven digits, the first of them a 1.
      if (!/^1\d{10}$/.test(contactPhone)) return refuse('手机号格式不正确')
      if (others.some(({ phoneNumber }) => phoneNumber === contactPhone)) return refuse('该手机号已是告警人')
      alarm.recipients = [...others, newRecipient(Number(order), contactName, contactPhone, Number(userId))]
    }),
  )

  alarms.delete(`${root}/remove-warn-person`, needs(CONTROL), c => {
    // The request names just the recipient, so the device is found by looking for one whose alarm
    // in this family has that recipient.
    const isMeant = (recipient: { id: number }) => same(recipient.id, c.req.query(id))
    const device = findDevice(c, device => alarmOf(device).recipients.some(isMeant))
    if (!device) return refuse('告警人不存在')
    const alarm = alarmOf(device)
    alarm.recipients = alarm.recipients.filter(recipient => !isMeant(recipient))
    return ok()
  })
}

/** By channel. */
const limitsOf = kept(seedLimits)

alarms.get('/app/temp/getWarnInfo', c => {
  const iotId = c.req.query('iotId')
  const place = myChannel(c, iotId)
  if (!place) return refuse(NO_DEVICE)
  // A channel without limits is still answered with ok, but with no limits in it.
  const limits = limitsOf(place.device)[place.channel]
  return ok(limits && { iotId, ...limits })
})

alarms.post('/app/temp/updateth', needs(CONTROL, SET_PARAM), async c => {
  const { iotId, ...told } = await c.req.json()
  const place = myChannel(c, iotId)
  if (!place) return refuse(NO_DEVICE)
  const unset = { tempLow: null, tempHigh: null, humLow: null, humHigh: null }
  // Later spreads win: the four limits are first cleared, then set from the request, while other
  // stored fields stay. If 2 and 8 degrees were stored and only tempHigh 10 is sent, tempLow
  // becomes null and tempHigh 10.
  limitsOf(place.device)[place.channel] = { ...limitsOf(place.device)[place.channel], ...unset, ...told }
  return ok()
})

alarms.get('/app/common-strategy/get-all-detail', async (c, next) => {
  // Other template types share this path, so the request is passed on to the next handler that
  // matches.
  if (c.req.query('strategyTemplateTypeEnum') !== 'THERMOMETER') return next()
  const companyId = Number(c.req.query('companyId'))
  if (!isMyCompany(c, companyId)) return refuse(NO_COMPANY)
  return ok(companyId === 1 ? templates : [])
})
