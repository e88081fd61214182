/*
 * Lists the settings of two generations of NB thermostats, in groups that are merged into one
 * table at the end. Small makers turn an identifier into a row that is set by a wheel or typed, or
 * that opens a chart or a log. Some rows depend on a mode of the device: `present` shows the ones
 * that fit it and hides their counterparts.
 */
import { getThermostatGX02Error } from '@/api/devices/thermostats'
import { range, upTo } from '@/platform/numbers'
import { openPage } from '@/platform/pageStack'
import type { ChartType } from '../charts/types'
import { openChart, openLog } from '../links'
import type { Known, Setting } from '../settings/setting'
import { flag, type Group, oneOf, row, state, type Words, wheelOf } from './rows'

// The parameters of the NB thermostats. All temperatures travel in hundredths.

const degrees = wheelOf('°C', 100)
const minutes = wheelOf('分钟')

/**
 * `type` serves twice, as the name of the live value and as the chart to open. The empty right
 * lets everyone tap, since nothing is changed.
 */
const charted = (title: string, type: ChartType) =>
  row(title, type, { unit: '°C', scale: 100, right: '', open: device => openChart(device, type) })

const withLog = (thermostatType: string): Partial<Setting> => ({
  right: '',
  open: device => openLog(device, { thermostatType }),
})

/**
 * The log's part comes last, so its `right` and `open` win over what `state` may set. The field is
 * also the log's type: the door's row opens that of `DoorStatus`.
 */
const logged = (title: string, field: string, words?: Words): Setting => ({
  ...state(title, field, words),
  ...withLog(field),
})

async function readFaults({ iotId }: Known) {
  const { data } = await getThermostatGX02Error(iotId)
  // Without data the empty object leaves the last known faults in place.
  return data ? { kw: data.kw, zt: data.zt, kt: data.kt } : {}
}

/**
 * All three rows name the same reader, so one call fills them.
 */
const fault = (title: string, type: 'kw' | 'zt' | 'kt') =>
  row(title, type, { read: readFaults, ...withLog(type) })

const fanModeList = [
  '与压缩机同步运行（融霜时停止）',
  '一直运行（融霜时停止）',
  '与压缩机同步运行（融霜时启动）',
  '一直运行（融霜时启动）',
]

/**
 * Typed, not picked from a wheel: whole seconds from 0 to 600. A value equal to the device's own
 * isn't sent again.
 */
const stopDelay = (title: string) =>
  row(title, 'FanStopDelay', { unit: '秒', typed: { range: [0, 600], whole: true, onlyChanged: true } })

const probe = (title: string, field: string) => oneOf(title, field, ['当前无', '当前有'])

/**
 * 1 is the second word of `FanOnMode`, 温度启动. An unread mode becomes NaN and counts as a start by
 * delay.
 */
const fanStartsByTemperature = ({ FanOnMode }: Known) => Number(FanOnMode) === 1
/**
 * 1 stands for 定时除霜, the second word of `defrostMode`. The number 1 and the text "1" both pass; an
 * unread mode doesn't, so the interval is shown until the mode is known.
 */
const defrostsByClock = ({ DefrostMode }: Known) => Number(DefrostMode) === 1

const defrostMode = flag('当前模式', 'DefrostMode', ['周期除霜', '定时除霜'])

/**
 * The values are texts, like `no`. `textOf` compares as texts, so a 7 from the device still finds
 * "7" and shows 7时.
 */
const startHours = [
  { text: '无', value: 'no' },
  ...range(0, 23).map(hour => ({ text: `${hour}时`, value: `${hour}` })),
]

/** When the first generation defrosts: at some hours of the day, or every so many hours. */
export const defrostGroup: Group = {
  title: '蒸发器',
  settings: [
    defrostMode,
    ...upTo(12).map(n =>
      row(`第${n}个除霜时间`, `DefrostTime_${n}`, { choices: startHours, present: defrostsByClock }),
    ),
    {
      ...wheelOf('时')('两次除霜间隔（除霜周期）', 'DefrostSpace', 0, 24),
      // The exact opposite of the twelve rows above: either the hours or the interval can be seen,
      // never both.
      present: device => !defrostsByClock(device),
    },
  ],
}

const firstGeneration = {
  room: {
    title: '库内状态',
    settings: [
      charted('当前库温度', 'WareTemp'),
      degrees('标准温度', 'SetTemp', -45, 45, 0),
      degrees('温度偏差设置', 'TempDeviation', 1, 10),
      degrees('高温报警设置', 'HighTemp', 0, 45),
      degrees('低温报警设置', 'LowTemp', -45, 5),
      logged('照明状态', 'LightStatus'),
      logged('风机状态', 'FanStatus'),
      logged('仓门状态', 'DoorStatus'),
    ],
  },
  compressor: {
    title: '压缩机',
    settings: [
      logged('供电状态', 'CompressorPower', ['关', '开']),
      minutes('上电后压缩机启动延时', 'CompressorDelay', 0, 10),
    ],
  },
  evaporator: {
    title: '蒸发器',
    settings: [
      charted('蒸发器温度', 'EvaporatorTemp'),
      logged('除霜状态', 'DefrostStatus', ['已关闭', '除霜中']),
      degrees('结束除霜温度', 'EndDefrostTemp', 0, 45),
      minutes('蒸发器滴水时间', 'DripTime', 0, 30),
      minutes('单次除霜时间', 'DefrostTime', 1, 30),
      row('除霜模式', 'DefrostMode', {
        show: defrostMode.show,
        right: '',
        // The page gets a copy of the device's record. What it answers is assigned to the device
        // by `change`, so the row shows a new mode at once.
        open: device =>
          openPage('pages/devicesPagesGroup/deviceInfo/NBThermostat/NBThermostatSetDefrostMode', {
            item: { ...device },
          }),
      }),
      oneOf('风机运行模式', 'FanMode', fanModeList),
      stopDelay('风机停止延时'),
    ],
  },
}

/**
 * Some identifiers occur in both generations with other limits: `SetTemp` ends at 45 in the first
 * and at 100 here, `DefrostTime` at 30 and at 60. A row can't be moved between them unchanged.
 */
const secondGeneration = {
  status: {
    title: '当前状态',
    settings: [
      row('温控器开关', 'PowerSwitch', {
        toggle: ['OFF', 'ON'],
        // The question is asked of the device as it would be after the change, so `ON` means that
        // it is about to be switched on.
        question: ({ PowerSwitch }) => (PowerSwitch === 'ON' ? '是否打开开关?' : '是否关闭开关?'),
      }),
      logged('除霜状态', 'DefrostStatus'),
      charted('当前柜内温度', 'WareTemp'),
      charted('蒸发器温度', 'EvaporatorTemp'),
      logged('照明状态', 'LightStatus'),
      logged('风机状态', 'FanStatus'),
      logged('压缩机状态', 'CompressorPower'),
      fault('柜内高低温报警', 'kw'),
      fault('化霜探头', 'zt'),
      fault('柜温探头', 'kt'),
      logged('除雾开关状态', 'DefogStatus'),
    ],
  },
  basics: {
    title: '基础参数调节',
    settings: [
      degrees('控制器最低可调温度', 'ControlLow', -45, 45, 0),
      degrees('控制器最高可调温度', 'ControlHigh', -45, 45, 0),
      degrees('标准库温', 'SetTemp', -45, 100, 0),
      degrees('控制温度回差值', 'TempDeviation', 1, 10),
      minutes('通电压缩机启动延时', 'CompressorDelay', 0, 10),
      minutes('压缩机停机后延时启动时间', 'CompressorStopDelay', 0, 10),
      // Unconfirmed: that these two corrections travel in hundredths, too.
      degrees('库温探头温度校正', 'WareCheck', -10, 10, 0),
      degrees('除霜探头温度校正', 'DefrostCheck', -10, 10, 0),
      minutes('库温探头故障压缩机工作时间', 'CompressorWork_Error', 1, 180),
      minutes('库温探头故障压缩机停机时间', 'CompressorStop_Error', 1, 180),
      minutes('除雾开时间', 'DefogOnTime', 1, 120),
      minutes('除雾停时间', 'DefogOffTime', 1, 120),
      oneOf('除雾模式', 'DefogMode', ['手动开停', '自动开停']),
      probe('当前蒸发器探头', 'EvaporatorProbe'),
      probe('当前冷凝器探头', 'CondenserProbe'),
      probe('当前门开关量', 'DoorProbe'),
    ],
  },
  defrost: {
    title: '除霜参数',
    settings: [
      oneOf('除霜类型', 'DefrostType', ['电热除霜', '热气除霜']),
      minutes('热气融霜压缩机启动延时', 'DefrostCompressorDelay', 0, 20),
      minutes('除霜时间', 'DefrostTime', 1, 60),
      wheelOf('小时')('除霜周期', 'DefrostCycle', 0, 24),
      degrees('除霜启动温度', 'StartDefrostTemp', 0, 45),
      degrees('除霜终止温度', 'EndDefrostTemp', 0, 45),
      oneOf('除霜时显示面板模式', 'DisplayMode', ['库温正常显示', '除霜开始时的温度', '除霜代码“dEF”']),
      minutes('除霜时滴水时间', 'DripTime', 0, 60),
    ],
  },
  fan: {
    title: '风扇参数',
    settings: [
      oneOf('风扇运行模式', 'FanMode', fanModeList),
      oneOf('除霜后风扇启动模式', 'FanOnMode', ['延时启动', '温度启动']),
      {
        ...degrees('除霜后风扇启动温度', 'FanOnTemp', -45, 45, 0),
        unit: '℃',
        present: fanStartsByTemperature,
      },
      {
        ...minutes('除霜后风扇启动延时', 'FanOnDelay', 0, 60),
        // The type is written out because this object has no declared type from which the
        // parameter could get one.
        present: (device: Known) => !fanStartsByTemperature(device),
      },
      degrees('风扇终止温度', 'FanEndTemp', -45, 45, 0),
      stopDelay('风扇停止延时'),
    ],
  },
  alarm: {
    title: '报警参数',
    settings: [
      degrees('库温探头高温报警温度', 'HighTemp', -45, 45, 0),
      degrees('库温探头低温报警温度', 'LowTemp', -45, 45, 0),
      degrees('冷凝器探头高温报警温度', 'CondenserHighTemp', 0, 80),
      minutes('冷凝器探头高温报警延时', 'CondenserErrorDelay', 0, 90),
      minutes('通电开启报警延时', 'OpenErrorDelay', 0, 180),
      minutes('持续报警延时', 'StayErrorDelay', 0, 180),
      minutes('门开超时报警', 'DoorErrorTime', 1, 30),
    ],
  },
}

/**
 * No key occurs in both generations. One that did would silently lose its first group to the
 * second.
 */
export const nbGroups = { ...firstGeneration, ...secondGeneration } satisfies Record<string, Group>

/**
 * The union of the actual group names, thanks to `satisfies`; a name that isn't in the table fails
 * to compile.
 */
export type NbGroup = keyof typeof nbGroups
