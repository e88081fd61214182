import { del, get, type Id, path, post, put } from './request'
import type { CompanyUser } from './user'

// Timings and the reboot schedule

export interface NewJob {
  /** Second, minute, hour, day of month, month, day of week, year. */
  cronExpression: string
  iotId: string
  /** The property values that the job writes. */
  param: Record<string, unknown>
  /** 'APPSet' for a timing, 'ManagerSet' for a reboot. */
  identifier: string
}

export interface JobRecord extends NewJob {
  jobId: Id
  /** 0 runs, 1 is paused. */
  status: 0 | 1
  beanName?: string
  pk?: string
  createTime?: string
}

/** A device, one of its channels or slots, and for some gateways the channel's type ('PWM' or 'switch'). */
export type JobTarget = [iotId: string, index?: Id, gatewayType?: string]

export interface TimingLogRecord {
  id: Id
  createTime: string
  /** 1 changed, 2 deleted, 3 switched on, 4 switched off, else added. */
  code: number
  /** The job's schedule at that time. */
  corn: string
  /** The job's `param` as text. */
  msg: string
  nickname: string
  phone: string
}

export const getDeviceTimingList = (target: JobTarget) =>
  get<JobRecord[]>(path`/app/job/getDeviceJob/${target[0]}/${target[1]}/${target[2]}`)
export const getDeviceAutoRebootJob = (target: JobTarget) =>
  get<JobRecord[]>(path`/app/job/get-device-auto-reboot-job/${target[0]}/${target[1]}/${target[2]}`)
export const postAddTiming = (body: NewJob) => post(path`/app/job/setSwitchJob`, body)
export const postUpdateTiming = (body: JobRecord) => post(path`/app/job/updateJob`, body)
export const deleteTiming = (jobId: Id, pk?: string) => del(path`/app/job/deleteJob/${jobId}?pk=${pk}`)
export const delDeviceAutoRebootJob = (jobId: Id) => del(path`/app/job/deleteJob/${jobId}`)
export const postUpdateJobStatus = (jobId: Id, status: JobRecord['status']) =>
  post(path`/app/job/updateJobStatus?id=${jobId}&status=${status}`)
export const putDeviceAutoRebootJobStatus = (
  jobId: Id,
  pk: string | undefined,
  status: JobRecord['status'],
) => put(path`/app/job/updateJobStatus?id=${jobId}&pk=${pk}&status=${status}`)
export const postDeviceAutoRebootJob = (body: NewJob) => post(path`/app/job/set-device-auto-reboot-job`, body)
export const putDeviceAutoRebootJob = (body: JobRecord) =>
  put(path`/app/job/update-device-auto-reboot-job`, body)
/** The records after `logId`, 0 for the first page; an empty page is the end. */
export const getDeviceTimingJobLog = (iotId: string, logId: Id, storeId: Id, time: string) =>
  get<TimingLogRecord[]>(
    path`/app/log/deviceJobLog?iotId=${iotId}&logId=${logId}&storeId=${storeId}&time=${time}`,
  )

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

// Temperature and humidity limits

/** A number or its text; empty or null when unset. */
type Limit = number | string | null

export interface TempWarnThresholds {
  /** For one channel of a multi-channel sensor, followed directly by the channel. */
  iotId: string
  storeId?: Id
  /** Hundredths of a degree, as `tempLow`. */
  tempHigh?: Limit
  tempLow?: Limit
  /** Hundredths of a percent, as `humLow`. */
  humHigh?: Limit
  humLow?: Limit
  /** Milliseconds between reports to superiors. */
  intervals?: number
  /** Whether superiors are told. */
  tag?: boolean
  /** Mobile numbers of the people told, level by level. */
  smsReveivesL1?: string[]
  smsReveivesL2?: string[]
  smsReveivesL3?: string[]
}

export interface ThresholdTemplate {
  strategyName: string
  /** Whole degrees and percent. */
  thermometerStrategyVo: {
    greaterThenTemp: Limit
    lowerThenTemp: Limit
    greaterThenHumidity: Limit
    lowerThenHumidity: Limit
  } | null
}

export const getTempWarnInfo = (iotId: string) =>
  get<TempWarnThresholds | null>(path`/app/temp/getWarnInfo?iotId=${iotId}`)
export const postUpdateTempWarn = (body: TempWarnThresholds) => post(path`/app/temp/updateth`, body)
export const getTempWarnStrategyModelInfo = (companyId: Id, strategyTemplateTypeEnum: 'THERMOMETER') =>
  get<ThresholdTemplate[]>(
    path`/app/common-strategy/get-all-detail?companyId=${companyId}&strategyTemplateTypeEnum=${strategyTemplateTypeEnum}`,
  )

// Firmware

export interface Firmware {
  firmwareId: Id
  destVersion: string
  versionTime: string
  firmwareDesc: string
}

export interface FirmwareChange {
  deviceOtaLogId: Id
  createDateTime: string
  currentVersion: string
  destVersion: string
  /** 1 was started by hand. */
  label: number
}

export interface FirmwareUpgrade {
  iotId: string
  currentVersion: string
  destVersion: string
  firmwareId: Id
  label: 1
}

/** `destVersion` is set when a newer firmware exists. */
export const getOTAReminders = (iotId: string) =>
  get<{ currentVersion: string; destVersion?: string | null }>(path`/app/device/ota/check/${iotId}`)
export const getDeviceOTAList = (
  productKey: string,
  current: number,
  size: number,
  cloudPlatformType: Id = '',
) =>
  get<{ list: Firmware[]; totalCount: number }>(
    path`/app/device/ota/list/${productKey}/${current}/${size}?cloudPlatForm=${cloudPlatformType}`,
  )
export const getDeviceOTALogs = (iotId: string, current: number, pageSize: number) =>
  get<{ records: FirmwareChange[]; current: number; size: number; total: number }>(
    path`/app/device/ota/log/${iotId}/${current}/${pageSize}`,
  )
/** Answers the id of the upgrade job. */
export const upgradeDevice = (body: FirmwareUpgrade) => post<Id>(path`/app/device/ota/upgrade`, body)
/** 'SUCCEEDED' is the end of the upgrade. */
export const getDeviceOTASTatus = (jobId: Id, cloudPlatformType: Id = '') =>
  get<{ taskStatus: string }>(path`/app/device/ota/job-status/${jobId}?cloudPlatForm=${cloudPlatformType}`)

// Voice and music players

export type PlayMode = 'Single' | 'Order' | 'Random'

export interface AudioHomeInfo {
  /** 1 is online. */
  status: number
  /** A quality from 0 to 31 or dBm, depending on the kind. */
  rsrp: number
  /** Audio played when someone passes. */
  advertSwitch: 'ON' | 'OFF'
  /** Background music. */
  backSwitch: 'ON' | 'OFF'
  adMode: PlayMode
  backMode: PlayMode
  currentVolume: number
  /** Seconds. */
  noTriggerTime: number
  /** Metres. */
  inductionDistance: number
  numberOfPassersByToday: number
  /** 'Ongoing' while the player downloads. */
  downloadState: string
}

/** An audio stored on the device. */
export interface AudioSlot {
  id: Id
  name: string
  /** The value that plays it. */
  identity: string
  /** Its slot, from 1. */
  order: number
  audioTiming?: PlayTimes | null
}

interface PlayTimes {
  /** HH:mm */
  beginTime: string
  endTime: string
  /** Joined by ','. */
  months: string
  weeks: string
}

/** 'ad' plays when someone passes, 'back' in the background. */
export type PlayListType = 'ad' | 'back'

export interface PlayListRecord {
  id: Id
  name: string
  /** Whether the list is switched on. */
  effect: boolean
  type: PlayListType
}

export interface SongRecord {
  id: Id
  name: string
  /** Of the account that uploaded it. */
  phone: string
  date: string
  url: string
  /** Its id on the players that keep their own songs. */
  identity: string
}

export interface CompanySong {
  companyMusicLibraryId: Id
  musicName: string
}

export interface AudioPlayTiming {
  categoryId: Id
  /** Two schedules, as `cronExpression` of a job. */
  beginCorn: string
  endCorn: string
  iotId: string
  storeId: Id
  type: PlayListType
}

export const getAudioHomeInfo = (iotId: string, storeId: Id) =>
  get<AudioHomeInfo>(path`/app/audio/home/${iotId}/${storeId}`)
export const getVoiceList = (iotId: string, storeId: Id) =>
  post<AudioSlot[]>(path`/app/audio/querySausageMachineSonsList?iotId=${iotId}&storeId=${storeId}`)
export const postDeleteSausageMachineSong = (songId: Id, iotId: string, storeId: Id) =>
  post(path`/app/audio/delSausageMachineSons?songId=${songId}&iotId=${iotId}&storeId=${storeId}`)

export const getClassificationMusicList = (storeId: Id, iotId: string, type: PlayListType) =>
  get<PlayListRecord[]>(
    path`/app/audio/getClassificationMusic?storeId=${storeId}&iotId=${iotId}&type=${type}`,
  )
export const postAddMusicClassificationInfo = (
  body: Omit<PlayListRecord, 'id'> & { iotId: string; storeId: Id; showType: 1 },
) => post(path`/app/audio/insertClassificationInfo`, body)
export const postDeleteMusicClassificationInfo = (id: Id) =>
  post(path`/app/audio/deleteClassificationInfo?id=${id}`)
export const postOpenClassificationInfo = (status: boolean, id: Id, storeId: Id, iotId: string) =>
  post(path`/app/audio/openClassificationInfo?status=${status}&id=${id}&storeId=${storeId}&iotId=${iotId}`)
export const putUpdateSongListDesc = (id: Id, name: string) =>
  post(path`/app/audio/updateSongListDesc?id=${id}&name=${name}`)

export const getMusicListByClassId = (id: Id) => get<SongRecord[]>(path`/app/audio/getMusicList/${id}`)
/** `order` is the addresses of the list's songs; a song left out leaves the list. */
export const putUpdateSongOrder = (order: string[], id: Id) => {
  const query = [...order.map(url => `urlList=${encodeURIComponent(url)}`), `id=${encodeURIComponent(id)}`]
  const { url, name } = path`/app/audio/updateSongOrder`
  return put({ url: `${url}?${query.join('&')}`, name })
}
export const getCloudMusicList = (storeId: Id, iotId: string) =>
  get<SongRecord[]>(path`/app/audio/cloudSongs?storeId=${storeId}&iotId=${iotId}`)
export const postAddSongs = (
  id: Id,
  storeId: Id,
  iotId: string,
  url: string,
  songname: string,
  type: PlayListType,
) =>
  post(
    path`/app/audio/addSongs?id=${id}&storeId=${storeId}&iotId=${iotId}&url=${url}&songname=${songname}&type=${type}`,
  )
export const postDeleteSongs = (songId: Id, iotId: string, storeId: Id) =>
  post(path`/app/audio/deleteCloudSongs?songId=${songId}&iotId=${iotId}&storeId=${storeId}`)
export const getCompanyCloudMusicList = (companyId: Id) =>
  get<CompanySong[]>(path`/web/company-music-library?companyId=${companyId}`)
/** Answers 1 when the songs were copied to the device. */
export const postCompanyMusicBindDevice = (body: {
  companyMusicLibraryIds: Id[]
  iotId: string
  storeId: Id
}) => post<number>(path`/web/company-music-library/bind`, body)

/** The schedules of the play list's begin and end; `bt` is empty when it has none. */
export const getAudioJobTiming = (iotId: string, id: Id) =>
  get<{ bt?: string | null; et?: string | null } | null>(path`/app/job/audioJobs?iotId=${iotId}&id=${id}`)
/** `tag` is 1 when timed play is off. */
export const getAudioJobTimingStatus = (iotId: string, id: Id) =>
  get<{ tag: number }>(path`/app/job/queryAudioJobStatus?iotId=${iotId}&id=${id}`)
export const postOpenTimingMusicState = (iotId: string, categoryId: Id, tag: boolean) =>
  post(path`/app/job/changeAudioJob?iotId=${iotId}&categoryId=${categoryId}&tag=${tag}`)
export const postAudioJobTimingList = (body: AudioPlayTiming) => post(path`/app/job/addSmartAudioJob`, body)
export const postAudioJobTimingThree = (body: PlayTimes & { audioId: Id; iotId: string }) =>
  post(path`/app/audio/set-timing-to-single-list-audio`, body)

/** The token for speech synthesis. */
export const getAudioToken = () => get<string>(path`/app/audio/getAudioToken`)
export const getAliOSSToken = () => get(path`/app/oss/token`)
