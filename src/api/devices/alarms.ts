import { del, get, type Id, path, post } from '../request'
import type { CompanyUser } from '../staff'

// Alarm notices: one shape in three families, for power-off, for measured values and for warning events

export interface AlarmConfig {
  /** '1' is on. */
  switchValue: Id
  /** Chosen channels joined by ',': 1 app notice, 2 text message, 3 phone call. */
  notifyTypes?: string
  notificationList?: AlarmRecipient[] | null
  /** The recipients in the family of measured values. */
  deviceAlertRecipients?: AlarmRecipient[]
}

export interface AlarmRecipient {
  /** Slot 1 to 3. */
  orderNumber: Id
  contactName: string
  phoneNumber: string
  reminderNotificationId?: Id
  /** Takes the place of `reminderNotificationId` in the family of measured values. */
  alertRecipientId?: Id
  /** The employee picked; 0 or missing for a typed contact. */
  userId?: Id
}

export interface AlarmSwitch {
  iotId: string
  switchValue: '1' | '0'
}

export interface AlarmChannels {
  iotId: string
  /** As `notifyTypes` of `AlarmConfig`. */
  notificationTypes: string
}

export interface NewAlarmRecipient {
  iotId: string
  contactName: string
  contactPhone: string
  order: '1' | '2' | '3'
  userId?: Id
}

type OfValues = { alertType: 1 }

type OfEvents = { reminderType: 3 }

export const getPowerOffReminderInfoNewSec = (iotId: string) =>
  get<AlarmConfig>(path`/app/poweroff-reminder/v3/${iotId}`)
export const postPowerOffReminderNewSwitch = (body: AlarmSwitch) =>
  post(path`/app/poweroff-reminder/v3/set-power-off-switch`, body)
export const postPowerOffReminderNewNotice = (body: AlarmChannels) =>
  post(path`/app/poweroff-reminder/v3/set-power-off-notify-type`, body)
export const postPowerOffReminderNewPerson = (body: NewAlarmRecipient) =>
  post(path`/app/poweroff-reminder/v3/add-warn-person`, body)
export const deletePowerOffReminderNewPerson = (reminderNotificationId: Id) =>
  del(path`/app/poweroff-reminder/v3/remove-warn-person?reminderNotificationId=${reminderNotificationId}`)

export const getTempNotifyData = (iotId: string, alertType: 1) =>
  get<AlarmConfig>(path`/app/device-alert-config/${iotId}/${alertType}`)
export const postDeviceNormalReminderSwitch = (body: AlarmSwitch & OfValues) =>
  post(path`/app/device-alert-config/set-switch`, body)
export const postDeviceNormalReminderNotice = (body: AlarmChannels & OfValues) =>
  post(path`/app/device-alert-config/set-notify-type`, body)
export const postDeviceNormalReminderPerson = (body: NewAlarmRecipient & OfValues) =>
  post(path`/app/device-alert-config/add-warn-person`, body)
export const deleteDeviceNormalReminderPerson = (alertRecipientId: Id) =>
  del(path`/app/device-alert-config/remove-warn-person?alertRecipientId=${alertRecipientId}`)

export const getDeviceAlarmReminderInfoNew = (iotId: string, deviceAlertType: 3) =>
  get<AlarmConfig>(path`/app/device-warn-event-reminder/config/${iotId}?deviceAlertType=${deviceAlertType}`)
export const postAlarmReminderSwitchNew = (body: AlarmSwitch & OfEvents) =>
  post(path`/app/device-warn-event-reminder/set-config-switch`, body)
export const postAlarmReminderNoticeWayNew = (body: AlarmChannels & OfEvents) =>
  post(path`/app/device-warn-event-reminder/set-device-warn-event-notify-type`, body)
export const postAddAlarmNotifierNew = (body: NewAlarmRecipient & OfEvents) =>
  post(path`/app/device-warn-event-reminder/add-warn-person`, body)
export const deleteAlarmNotifierNew = (reminderNotificationId: Id) =>
  del(
    path`/app/device-warn-event-reminder/remove-warn-person?reminderNotificationId=${reminderNotificationId}`,
  )

export const getStoreUserListNew = (storeId: Id) =>
  get<CompanyUser[]>(path`/app/storeuser/get-store-employee/${storeId}`)
