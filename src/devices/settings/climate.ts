/*
 * Declares the settings of climate sensors and of air-conditioner controllers. Most just name a
 * field and its choices; those with `read` and `call` keep their state in a service, where `read`
 * turns the reply into fields of the device and `call` turns the chosen value back into a request.
 * The five probes share one reading of what is hidden, and their names come from the device, so
 * titles and choices are functions of it.
 */
import {
  getFiveTempChannelDetail,
  getTempAndHumChannel,
  getTempandhumSwitchStatus,
  postTempAndHumChannel,
  setFiveTempChannelDetail,
  updateTempandhumSwitchStatus,
} from '@/api/devices/sensors'
import { listOf } from '@/api/loose'
import { pickSeveral } from '@/platform/dialogs'
import { nearest } from '@/platform/dialogs/wheels'
import { range } from '@/platform/numbers'
import { stored } from '@/platform/storage'
import { probeName, probes } from '../sensors/probes'
import { minutes, sending, toggle } from './asking'
import { edit } from './editors'
import type { Known, Setting } from './setting'

export const reportTime: Setting = {
  title: '定时上报时间',
  field: 'ReportTime',
  choices: minutes(10, 20, 30, 60, 120, 240),
}

export const temperatureWarning: Setting = {
  title: '报警温度',
  empty: '设置',
  open: edit('tempWarningSet'),
}

/** Corrections of a sensor in steps of a tenth, up to so many tenths either way. */
const corrections = (limit: number, unit: string) =>
  range(-limit, limit).map(tenths => ({ text: `${(tenths / 10).toFixed(1)}${unit}`, value: tenths / 10 }))

// Air-conditioner controllers

export const ownClimate: Setting = {
  ...toggle('显示红外控制器自带温湿度', 'showsOwnClimate'),
  read: async ({ iotId }) => {
    const { code, data } = await getTempandhumSwitchStatus(iotId)
    // A non-zero code leaves the field out, so the state stays untold. Missing data counts as
    // shown, and so does a truthy `tag`.
    return code ? {} : { showsOwnClimate: !data || data.tag ? 1 : 0 }
  },
  call: ({ iotId }, { showsOwnClimate }) => updateTempandhumSwitchStatus(iotId, showsOwnClimate === 1),
  done: '操作成功',
}

/**
 * The wheel runs from -9.9 to 9.9 in tenths. `start` is where it stands while the device has told
 * no value.
 */
export const correction: Setting = {
  title: '温度传感器校准值',
  field: 'Offset',
  unit: '°C',
  empty: '-',
  show: String,
  choices: corrections(99, '°C'),
  start: -2,
}

export const localStrategy: Setting[] = [
  {
    title: '空调本地策略开关',
    field: 'LocalPowerKey',
    untold: '0',
    choices: [
      { text: '打开', value: '1' },
      { text: '关闭', value: '0' },
    ],
    note: '设置成功，20分钟内生效！',
  },
  { ...correction, title: '空调本地策略温度差', field: 'TD', scale: 100, asText: true },
]

// The sensor with four probes and one of its own, the fifth

/** The service may refuse while none was ever hidden: then all are shown, but for those hidden here. */
async function readHiddenChannels(device: Known) {
  const { code, data } = await getFiveTempChannelDetail(device.iotId)
  // After a refusal the device's own fields decide: just an exact 0 hides a probe, so one whose
  // field is still undefined counts as shown.
  const hidden = code ? probes.filter(n => device[`shows${n}`] === 0) : listOf(data).map(Number)
  // Every probe gets a value, also those not listed: with 2 alone hidden, `shows2` is 0 and the
  // other four are 1.
  return Object.fromEntries(probes.map(n => [`shows${n}`, hidden.includes(n) ? 0 : 1]))
}

const shownChannel = (channel: number): Setting => ({
  ...toggle(device => `显示${probeName(device, channel)}数据`, `shows${channel}`),
  read: readHiddenChannels,
  // The service stores the opposite of the switch: turning it off gives 0, which is sent as
  // `hidden: true`.
  call: ({ iotId }, values) =>
    setFiveTempChannelDetail({ channel: `${channel}`, hidden: !values[`shows${channel}`], iotId }),
})

function correctionWheel(limit: number, unit: string, known: unknown) {
  const options = corrections(limit, unit)
  // Without a nearest option the wheel stands on its first one.
  return { options, selected: nearest(options, known) ?? 0 }
}

/**
 * One row edits two fields. `temperature` is the row's own field, while the humidity is taken from
 * the device by name, for showing as well as asking. The order of the two wheels must match `[t,
 * h]`, or the values would be swapped. Limits of 49 and 109 tenths allow 4.9 °C and 10.9 % either
 * way.
 */
const calibration = (title: string, temperature: string, humidity: string): Setting => ({
  title,
  field: temperature,
  show: (value, device) => `${value}°C,${device[humidity] ?? ''}%`,
  ask: device =>
    sending(
      pickSeveral(
        [correctionWheel(49, '°C', device[temperature]), correctionWheel(109, '%', device[humidity])],
        title,
      ),
      ([t, h]) => ({ [temperature]: t, [humidity]: h }),
    ),
  whole: true,
  done: '修改成功',
})

export const fiveProbes: Setting[] = [
  { title: '定时上报时间', field: 'UploadPeriod', choices: minutes(10, 20, 30, 60) },
  calibration('前四路温湿度校准', 'Offset1', 'Offset2'),
  calibration('第五路温湿度校准', 'Offset3', 'Offset4'),
  ...probes.map(shownChannel),
  {
    title: '默认展示温湿度',
    field: 'firstChannel',
    choices: device => probes.map(value => ({ text: probeName(device, value), value })),
    read: async ({ iotId }) => {
      const { code, data } = await getTempAndHumChannel(stored.companyId, iotId)
      return code ? {} : { firstChannel: data }
    },
    call: ({ iotId }, { firstChannel }) =>
      postTempAndHumChannel({ channel: Number(firstChannel), companyId: stored.companyId, iotId }),
  },
]
