import type { DeviceRecord } from '@/api/devices'
import { isKind } from '../kinds'

/** How a device numbers its audios: those of the company first, then the store's own. */
const player = {
  company: [1, 2, 3],
  store: [4, 5, 6, 7, 8, 9, 10],
  /** Stands before a slot's number. */
  label: '语音',
  companyTitle: '企业曲库（默认触发顺序播放)',
  add: '新增音频',
  /** An empty slot of the store, to those who may not fill it. */
  vacant: '',
  /** Whether the company's audios can be switched only under a strategy. */
  needsStrategy: false,
}

const companion: typeof player = {
  company: [1],
  store: [2, 3],
  label: '音频',
  companyTitle: '企业音频',
  add: '添加音频',
  vacant: '暂无音频',
  needsStrategy: true,
}

export const slotsOf = (device: DeviceRecord) => (isKind(device, 'WenKongQiBanLv') ? companion : player)
