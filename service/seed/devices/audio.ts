/*
 * Seeds the sounds of devices: the company's songs, each device's own songs and its play lists.
 * The lists take their songs from the device, so its `songs` have to be filled before
 * seedPlayLists runs.
 */
import type { AudioSlot, CompanySong, PlayListRecord, SongRecord } from '../../../src/api/devices/audio'
import type { Device } from '.'
import { type KnownKind, kinds } from './kinds'

export type Song = SongRecord & AudioSlot

export interface PlayList extends PlayListRecord {
  songs: Song[]
  /** The schedules of its begin and end. */
  window?: { bt: string; et: string }
  timed?: boolean
}

const soundOf = (name: string) => `/stand-in/prod/sounds/${encodeURIComponent(name)}`

export const companySongs: Required<CompanySong>[] = [
  '会员日：全场八八折',
  '请保管好您的随身物品',
  '感谢惠顾，欢迎再次光临',
].map((musicName, i) => ({ companyMusicLibraryId: i + 1, musicName, musicUrl: soundOf(musicName) }))

/**
 * A kind in `filled` can name at most three slots, since a name is read from here for each.
 * HuaShuJi3 has its second song in slot 4.
 */
const names = ['欢迎光临', '今日特价：鲜奶第二件半价，会员再享九五折', '本店即将打烊']

/** The slots that are filled, where those are not the first three. */
const filled: Partial<Record<KnownKind, number[]>> = { HuaShuJi3: [1, 4, 5], WenKongQiBanLv: [1, 2] }

/** What has a volume can play. */
export const seedSongs = ({ kind, number }: Device): Song[] =>
  ('Volume' in kinds[kind].values ? (filled[kind] ?? [1, 2, 3]) : []).map((order, i) => ({
    id: number * 100 + i + 1,
    name: names[i],
    phone: '13800000001',
    date: `2025-04-0${i + 1} 09:30:00`,
    url: soundOf(names[i]),
    identity: `${i + 1}`,
    order,
  }))

/**
 * '09' gives second 0, minute 00 and hour 09 in a cron-like text, for the work days of all months.
 */
const onWorkDays = (hour: string) => `0 00 ${hour} ? 1,2,3,4,5,6,7,8,9,10,11,12 MON,TUES,WED,THURS,FRI *`

export function seedPlayLists({ kind, iotId, songs }: Device): PlayList[] {
  // A kind without BackMode may have songs but gets no lists.
  if (!('BackMode' in kinds[kind].values)) return []
  const timed = { window: { bt: onWorkDays('09'), et: onWorkDays('21') }, timed: true }
  return [
    { id: `${iotId}a`, name: '迎宾促销', effect: true, type: 'ad', songs: songs.slice(0, 2), ...timed },
    { id: `${iotId}b`, name: '节日活动', effect: false, type: 'ad', songs: [] },
    { id: `${iotId}c`, name: '日常背景', effect: true, type: 'back', songs: [...songs] },
  ]
}
