/*
 * Declares the settings of breakers and electricity meters. The lists build on each other:
 * `analysis` opens both `breaker` and `meter`, and `cellularMeter` starts with all of `meter`, so
 * a row added there appears for both.
 */
import { getDeviceCheckAddEleTag, updateAddDeviceEle } from '@/api/energy'
import { meterProtocols } from '../controllers/protocols'
import { openChart, openRatio } from '../links'
import { openMaxCurrent } from '../power/breakers'
import { toggle } from './asking'
import { edit } from './editors'
import type { Setting } from './setting'

const analysis: Setting = {
  title: '电能数据计入分析',
  field: 'inAnalysis',
  choices: [
    { text: '需要分析', value: 1 },
    { text: '不需要分析', value: 0 },
  ],
  read: async ({ storeId, iotId }) => {
    const { data } = await getDeviceCheckAddEleTag(storeId, iotId)
    // Just a real boolean counts as an answer; anything else leaves the state untold instead of
    // showing it as 0. `Number` turns true into 1 and false into 0, the values of the choices
    // above.
    return typeof data === 'boolean' ? { inAnalysis: Number(data) } : {}
  },
  // The service takes a boolean, so the chosen 1 is turned back into true.
  call: ({ storeId, iotId }, { inAnalysis }) => updateAddDeviceEle(storeId, iotId, inAnalysis === 1),
}

export const meterProtocol: Setting = {
  title: '电表协议',
  field: 'MeterProtocol',
  choices: meterProtocols,
}

export const breaker: Setting[] = [
  analysis,
  {
    title: '漏电流保护定值',
    field: 'MaxLeakCur',
    unit: 'mA',
    typed: { range: [5, 300] },
  },
  { title: '漏电流值', field: 'LeakCur', unit: 'mA', open: device => openChart(device, 'LeakCur') },
  { title: '过载电流', field: 'MaxElectric', open: device => openMaxCurrent(device, true) },
  toggle('漏电保护', 'LeakageProtection'),
]

export const meter: Setting[] = [
  analysis,
  { title: '电表变比', field: 'SetRatio', empty: '--', open: openRatio },
]

export const cellularMeter: Setting[] = [
  ...meter,
  {
    title: '最大允许功率',
    field: 'MaxPower',
    empty: '点击查看',
    query: 'GetMaxPower',
    open: edit('maxPower'),
  },
  {
    title: '电表数据上报周期',
    field: 'UploadPeriod',
    unit: 'min',
    empty: '点击查看',
    query: 'GetUploadPeriod',
    choices: [5, 10, 15, 20, 30, 60, 120],
    done: '设置成功,请下拉页面刷新数据',
  },
]
