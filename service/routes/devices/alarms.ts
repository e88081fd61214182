import { type Context, Hono } from 'hono'
import type { AlarmChannels, AlarmSwitch, NewAlarmRecipient } from '../../../src/api/devices/alarms'
import { myDevice, onDevice } from '../../devices/find'
import { ok, refuse } from '../../reply'
import { needs } from '../../rights'
import type { Device } from '../../seed/devices'
import { type AlarmFamily, newRecipient, seedAlarm, seedLimits, templates } from '../../seed/devices/alarms'
import type { StandIn } from '../../standIn'

/** When a device alarms, and whom. */
export const alarms = new Hono<StandIn>()

const control = 'app:device:manage:control'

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

  function alarmOf(device: Device) {
    device.alarms ??= {}
    device.alarms[family] ??= seedAlarm(device)
    return device.alarms[family]
  }

  alarms.get(
    `${root}/${read}`,
    onDevice(device => {
      const { recipients, ...alarm } = alarmOf(device)
      const told = recipients.map(({ id: own, ...recipient }) => ({ ...recipient, [id]: own }))
      return { ...alarm, [list]: told.length ? told : null }
    }),
  )

  alarms.post(
    `${root}/${turn}`,
    needs(control),
    onDevice<AlarmSwitch>((device, { switchValue }) => {
      alarmOf(device).switchValue = switchValue
    }),
  )

  alarms.post(
    `${root}/${channels}`,
    needs(control),
    onDevice<AlarmChannels>((device, { notificationTypes }) => {
      alarmOf(device).notifyTypes = notificationTypes
    }),
  )

  alarms.post(
    `${root}/add-warn-person`,
    needs(control),
    onDevice<NewAlarmRecipient>((device, { order, contactName, contactPhone, userId = 0 }) => {
      const alarm = alarmOf(device)
      const others = alarm.recipients.filter(({ orderNumber }) => orderNumber !== Number(order))
      if (!/^1\d{10}$/.test(contactPhone)) return refuse('手机号格式不正确')
      if (others.some(({ phoneNumber }) => phoneNumber === contactPhone)) return refuse('该手机号已是告警人')
      alarm.recipients = [...others, newRecipient(Number(order), contactName, contactPhone, Number(userId))]
    }),
  )

  alarms.delete(`${root}/remove-warn-person`, needs(control), c => {
    const isMeant = (recipient: { id: number }) => recipient.id === Number(c.req.query(id))
    const device = [...c.get('world').devices.values()]
      .flatMap(({ devices }) => devices)
      .find(({ alarms }) => alarms?.[family]?.recipients.some(isMeant))
    if (!device || !myDevice(c, device.iotId)) return refuse('告警人不存在')
    const alarm = alarmOf(device)
    alarm.recipients = alarm.recipients.filter(recipient => !isMeant(recipient))
    return ok()
  })
}

/** Limits are kept under a device's id, or under that and the digit of a channel. */
function limitsAt(c: Context<StandIn>, key = '') {
  const device = myDevice(c, key) ?? myDevice(c, key.slice(0, -1))
  if (!device) return undefined
  device.limits ??= seedLimits(device)
  return { limits: device.limits, channel: key.slice(device.iotId.length) }
}

alarms.get('/app/temp/getWarnInfo', c => {
  const iotId = c.req.query('iotId')
  const place = limitsAt(c, iotId)
  if (!place) return refuse('设备不存在或已解绑')
  const kept = place.limits[place.channel]
  return ok(kept && { iotId, ...kept })
})

alarms.post('/app/temp/updateth', needs(control, 'app:device:setting:manageDeviceParam'), async c => {
  const { iotId, ...told } = await c.req.json()
  const place = limitsAt(c, iotId)
  if (!place) return refuse('设备不存在或已解绑')
  const unset = { tempLow: null, tempHigh: null, humLow: null, humHigh: null }
  place.limits[place.channel] = { ...place.limits[place.channel], ...unset, ...told }
  return ok()
})

alarms.get('/app/common-strategy/get-all-detail', async (c, next) => {
  if (c.req.query('strategyTemplateTypeEnum') !== 'THERMOMETER') return next()
  const companyId = Number(c.req.query('companyId'))
  if (!c.get('account').companies.includes(companyId)) return refuse('无权查看该公司')
  return ok(companyId === 1 ? templates : [])
})
