import type { DeviceRecord } from '@/api/devices'
import { choicesIn } from '@/platform/dialogs/wheels'
import { isKind } from '../kinds'

const voices = choicesIn<string>({
  aimei: '艾美',
  xiaoxiao: '晓晓',
  aitong: '艾彤',
  qingqing: '青青',
  aixia: '艾夏',
  aiyue: '艾悦',
  aiya: '艾雅',
  siqi: '思琪',
  sijia: '思佳',
  sicheng: '思诚',
  aishuo: '艾硕',
  aicheng: '艾诚',
  aiyu: '艾雨',
  aibao: '艾宝',
  aida: '艾达',
  aijing: '艾婧',
  aina: '艾娜',
  ruoxi: '若兮',
  ninger: '宁儿',
  Luca: '(英男)Luca',
  Luna: '(英女)Luna',
  cuijie: '(东北)翠姐',
  xiaoyue: '(四川)小玥',
  shanshan: '(粤语)珊珊',
})

/** The one voice whose speed and pitch can't be chosen. */
export const FIXED_VOICE = 'xiaoxiao'

export const rates = [-500, -400, -300, -200, -100, 0, 100, 200, 300, 400, 500]
export const volumes = [1, 10, 20, 30, 40, 50, 60, 70, 80, 90, 100]

/** The voices that a device can have, and how many characters. */
export const speechOf = (device: DeviceRecord) =>
  isKind(device, 'smartAudio4GOC')
    ? { voices, maxLength: 200 }
    : { voices: voices.filter(({ value }) => value !== FIXED_VOICE), maxLength: 50 }
