import {
  mdiBabyBottleOutline,
  mdiBeehiveOutline,
  mdiCoffeeOutline,
  mdiFire,
  mdiLeaf,
  mdiLightbulbOutline,
  mdiLock,
  mdiPowerSleep,
  mdiSnowflake,
  mdiSunWireless,
  mdiTeaOutline,
  mdiWater,
} from '@mdi/js'
import type { DeviceRecord } from '@/api/devices'
import { getPurifierStatus, type PurifierStatus } from '@/api/devices/water'
import type { Loose } from '@/api/loose'
import type { ServiceReply } from '@/api/request'

export function statusIn(text?: string | null): Loose<PurifierStatus> | undefined {
  try {
    return JSON.parse(text ?? '') ?? undefined
  } catch {
    return undefined
  }
}

/** Makes a call that wants the true IMEI, which only the purifier's status tells. */
export async function byImei({ iotId, imei }: DeviceRecord, call: (imei: string) => Promise<ServiceReply>) {
  const known = imei || statusIn((await getPurifierStatus(iotId)).data)?.imei
  return known ? call(known) : { code: 1, msg: '未能读取设备的IMEI，请稍后重试' }
}

/** What a tile says and sends while a function is off, and while it is on. */
export interface PurifierFunction {
  name: string
  icon: string
  /** "关闭" and "打开" before its name, when absent. */
  labels?: readonly [off: string, on: string]
  commands: readonly [off: string, on: string]
  /** The field of the status that tells it, and its value for on. */
  flag?: readonly [field: keyof PurifierStatus, on: 0 | 1]
}

export const controlList: PurifierFunction[] = [
  { name: '加热', icon: mdiFire, commands: ['NJR', 'JR'], flag: ['is_hot', 1] },
  // The other way round than the rest: that is what the purifier expects.
  { name: '童锁', icon: mdiLock, commands: ['TS', 'NTS'], flag: ['is_ts', 1] },
  { name: '制冷', icon: mdiSnowflake, commands: ['NZL', 'ZL'], flag: ['is_col', 1] },
  { name: '休眠', icon: mdiPowerSleep, commands: ['NSLEEP', 'SLEEP'], flag: ['is_sleep', 1] },
  { name: 'LOGO', icon: mdiLightbulbOutline, commands: ['NLOGO', 'LOGO'] },
  {
    name: '出水',
    icon: mdiWater,
    labels: ['长按出水', '点击出水'],
    commands: ['CNCS', 'DJCS'],
    flag: ['is_mode', 0],
  },
  { name: '紫外', icon: mdiSunWireless, commands: ['NUV', 'UV'], flag: ['is_uv', 1] },
]

export const drinks = [
  { name: '奶粉', degrees: '45', icon: mdiBabyBottleOutline },
  { name: '蜂蜜', degrees: '55', icon: mdiBeehiveOutline },
  { name: '咖啡', degrees: '65', icon: mdiCoffeeOutline },
  { name: '绿茶', degrees: '75', icon: mdiLeaf },
  { name: '红茶', degrees: '95', icon: mdiTeaOutline },
]

// Unconfirmed: that a purifier tells nothing of a filter that it lacks. 0 is shown as used up.
export const filters = [
  { text: 'PP棉', value: 'PP', left: 'ppLeftPercent' },
  { text: 'UDF活性炭', value: 'UDF', left: 'udfLeftPercent' },
  { text: 'RO膜', value: 'RO', left: 'roLeftPercent' },
  { text: 'T33活性炭', value: 'T33', left: 'tthreeLeftPercent' },
] as const
