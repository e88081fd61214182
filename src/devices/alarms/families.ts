import * as api from '@/api/devices/alarms'
import type { Id, ServiceReply } from '@/api/request'

type Reply = Promise<ServiceReply>

/** The service keeps three kinds of alarm apart, each with calls of its own. */
export interface Family {
  title: string
  /** Stands above the recipients. */
  caption?: string
  read(iotId: string): Promise<ServiceReply<api.AlarmConfig>>
  recipients: 'notificationList' | 'deviceAlertRecipients'
  id: 'reminderNotificationId' | 'alertRecipientId'
  turn(body: api.AlarmSwitch): Reply
  setChannels(body: api.AlarmChannels): Reply
  add(body: api.NewAlarmRecipient): Reply
  remove(id: Id): Reply
  /** May be on before it has a channel and a recipient. */
  startsBare?: true
  /** Recipients may be picked from the store's staff. */
  staff?: true
  /** The words of the recipient's editor; the slot's number follows the title. */
  editor: { title: string; remove: string }
}

const ofContacts = {
  recipients: 'notificationList',
  id: 'reminderNotificationId',
  editor: { title: '告警人', remove: '删除' },
} as const

export const families = {
  powerOff: {
    ...ofContacts,
    title: '断电提醒',
    read: api.getPowerOffReminderInfoNewSec,
    turn: api.postPowerOffReminderNewSwitch,
    setChannels: api.postPowerOffReminderNewNotice,
    add: api.postPowerOffReminderNewPerson,
    remove: api.deletePowerOffReminderNewPerson,
  },
  leak: {
    ...ofContacts,
    title: '漏水提醒',
    caption: '通报人员:',
    read: iotId => api.getDeviceAlarmReminderInfoNew(iotId, 3),
    turn: body => api.postAlarmReminderSwitchNew({ ...body, reminderType: 3 }),
    setChannels: body => api.postAlarmReminderNoticeWayNew({ ...body, reminderType: 3 }),
    add: body => api.postAddAlarmNotifierNew({ ...body, reminderType: 3 }),
    remove: api.deleteAlarmNotifierNew,
  },
  limits: {
    title: '通报上级',
    caption: '通报人员:',
    recipients: 'deviceAlertRecipients',
    id: 'alertRecipientId',
    read: iotId => api.getTempNotifyData(iotId, 1),
    turn: body => api.postDeviceNormalReminderSwitch({ ...body, alertType: 1 }),
    setChannels: body => api.postDeviceNormalReminderNotice({ ...body, alertType: 1 }),
    add: body => api.postDeviceNormalReminderPerson({ ...body, alertType: 1 }),
    remove: api.deleteDeviceNormalReminderPerson,
    startsBare: true,
    staff: true,
    editor: { title: '增加温湿度告警人', remove: '清除' },
  },
} satisfies Record<string, Family>
