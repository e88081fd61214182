import {
  getFiveTempChannelDetail,
  getTempAndHumChannel,
  getTempandhumSwitchStatus,
  postTempAndHumChannel,
  setFiveTempChannelDetail,
  updateTempandhumSwitchStatus,
} from '@/api/device/sensors'
import { pick, pickSeveral } from '@/platform/dialogs'
import { stored } from '@/platform/storage'
import { corrections, minutes, range, sending, toggle } from './asking'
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

// Air-conditioner controllers

export const ownClimate: Setting = {
  ...toggle('显示红外控制器自带温湿度', 'showsOwnClimate'),
  read: async ({ iotId }) => {
    const { code, data } = await getTempandhumSwitchStatus(iotId)
    return code ? {} : { showsOwnClimate: !data || data.tag ? 1 : 0 }
  },
  call: ({ iotId }, { showsOwnClimate }) => updateTempandhumSwitchStatus(iotId, showsOwnClimate === 1),
  done: '操作成功',
}

export const correction: Setting = {
  title: '温度传感器校准值',
  field: 'Offset',
  unit: '°C',
  empty: '-',
  ask: ({ Offset }, title) =>
    sending(pick({ title, ...corrections(99, '°C', Offset, -2) }), tenths => ({ Offset: tenths / 10 })),
}

export const localStrategy: Setting[] = [
  {
    title: '空调本地策略开关',
    field: 'LocalPowerKey',
    empty: '关闭',
    choices: [
      { text: '打开', value: '1' },
      { text: '关闭', value: '0' },
    ],
    note: '设置成功，20分钟内生效！',
  },
  {
    title: '空调本地策略温度差',
    field: 'TD',
    unit: '°C',
    empty: '-',
    show: hundredths => `${Number(hundredths) / 100}`,
    ask: ({ TD }, title) =>
      sending(pick({ title, ...corrections(99, '°C', TD && Number(TD) / 100, -2) }), tenths => ({
        TD: `${tenths * 10}`,
      })),
  },
]

// The sensor with four probes and one of its own, the fifth

const unnamed = ['第一路', '第二路', '第三路', '第四路', '自带温湿度']

const nameOf = ({ devicePropertyEntities }: Known, channel: number) =>
  devicePropertyEntities?.find(({ realProperty }) => realProperty === `T${channel}`)?.verProperty ||
  unnamed[channel - 1]

async function readHiddenChannels({ iotId }: Known) {
  const { code, data } = await getFiveTempChannelDetail(iotId)
  const hidden = (data ?? []).map(Number)
  return code ? {} : Object.fromEntries(range(1, 5).map(n => [`shows${n}`, hidden.includes(n) ? 0 : 1]))
}

const shownChannel = (channel: number): Setting => ({
  title: device => `显示${nameOf(device, channel)}数据`,
  field: `shows${channel}`,
  toggle: true,
  read: readHiddenChannels,
  call: ({ iotId }, values) =>
    setFiveTempChannelDetail({ channel: `${channel}`, hidden: !values[`shows${channel}`], iotId }),
})

const calibration = (title: string, temperature: string, humidity: string): Setting => ({
  title,
  field: temperature,
  show: (value, device) => `${value}°C,${device[humidity] ?? ''}%`,
  ask: device =>
    sending(
      pickSeveral(
        [corrections(49, '°C', device[temperature]), corrections(109, '%', device[humidity])],
        title,
      ),
      ([t, h]) => ({ [temperature]: t / 10, [humidity]: h / 10 }),
    ),
  done: '修改成功',
})

const channels = [5, 1, 2, 3, 4]

export const fiveProbes: Setting[] = [
  { title: '定时上报时间', field: 'UploadPeriod', choices: minutes(10, 20, 30, 60) },
  calibration('前四路温湿度校准', 'Offset1', 'Offset2'),
  calibration('第五路温湿度校准', 'Offset3', 'Offset4'),
  ...channels.map(shownChannel),
  {
    title: '默认展示温湿度',
    field: 'firstChannel',
    choices: device => channels.map(value => ({ text: nameOf(device, value), value })),
    read: async ({ iotId }) => ({
      firstChannel: (await getTempAndHumChannel(stored.companyId, iotId)).data,
    }),
    call: ({ iotId }, { firstChannel }) =>
      postTempAndHumChannel({ channel: Number(firstChannel), companyId: stored.companyId, iotId }),
  },
]
