import type { DeviceRecord } from '@/api/devices'
import { traitsOf } from '../kinds'
import { mondayFirst, sameNumbers, workDays } from './schedule'

interface RepeatMode {
  text: string
  /** None for once; absent where the user ticks them. */
  days?: number[]
}

const custom: RepeatMode = { text: '自定义' }

export const repeatModes: RepeatMode[] = [
  { text: '执行一次', days: [] },
  { text: '每天', days: mondayFirst },
  { text: '周一至周五', days: workDays },
  custom,
]

export const modeOf = (days: number[]) =>
  repeatModes.find(mode => mode.days && sameNumbers(mode.days, days)) ?? custom

export function timedRebootOf(device: DeviceRecord) {
  const { reboot, timedRest } = traitsOf(device)
  return (!timedRest && reboot) || { Rest: '1' }
}
