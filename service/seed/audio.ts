/*
 * Gives a device whose kind has a Volume value three songs, and others none; device 7 gets the ids
 * 701 to 703.
 */
import type { SongRecord } from '../../src/api/device/audio'
import type { Device } from './devices'
import { kinds } from './kinds'

const names = ['欢迎光临', '今日特价：鲜奶第二件半价，会员再享九五折', '本店即将打烊']

/** What has a volume can play. */
export const seedSongs = ({ kind, iotId, number }: Device): SongRecord[] =>
  ('Volume' in kinds[kind].values ? names : []).map((name, i) => ({
    id: number * 100 + i + 1,
    name,
    phone: '13800000001',
    date: `2025-04-0${i + 1} 09:30:00`,
    url: `audio/${iotId}/${i + 1}.mp3`,
    identity: `${i + 1}`,
  }))
