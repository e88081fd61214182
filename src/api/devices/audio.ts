import type { Loose } from '../loose'
import { get, type Id, path, post, put, query } from '../request'

export type PlayMode = 'Single' | 'Order' | 'Random'

export interface AudioHomeInfo {
  /** 1 is online. */
  status: number
  /** A quality from 0 to 31 or dBm, depending on the kind. */
  rsrp: number
  /** Audio played when someone passes. */
  advertSwitch: 'ON' | 'OFF'
  /** Background music. */
  backSwitch: 'ON' | 'OFF'
  adMode: PlayMode
  backMode: PlayMode
  currentVolume: number
  /** Seconds. */
  noTriggerTime: number
  /** Metres. */
  inductionDistance: number
  numberOfPassersByToday: number
  /** 'Ongoing' while the player downloads. */
  downloadState: string
}

/** An audio stored on the device. */
export interface AudioSlot {
  id: Id
  name: string
  /** The value that plays it. */
  identity: string
  /** Its slot, from 1. */
  order: number
  audioTiming?: PlayTimes | null
}

interface PlayTimes {
  /** HH:mm */
  beginTime: string
  endTime: string
  /** Joined by ','. */
  months: string
  weeks: string
}

/** 'ad' plays when someone passes, 'back' in the background. */
export type PlayListType = 'ad' | 'back'

export interface PlayListRecord {
  id: Id
  name: string
  /** Whether the list is switched on. */
  effect: boolean
  type: PlayListType
}

export interface SongRecord {
  id: Id
  name: string
  /** Of the account that uploaded it. */
  phone: string
  date: string
  url: string
  /** Its id on the players that keep their own songs. */
  identity: string
}

export type Song = Loose<SongRecord>

export interface CompanySong {
  companyMusicLibraryId: Id
  musicName: string
  /** Unconfirmed: that the service tells it. Without it, the song can't be tried on the phone. */
  musicUrl?: string
}

export interface AudioPlayTiming {
  categoryId: Id
  /** Two schedules, as `cronExpression` of a job. */
  beginCorn: string
  endCorn: string
  iotId: string
  storeId: Id
  type?: PlayListType
}

export const getAudioHomeInfo = (iotId: string, storeId: Id) =>
  get<AudioHomeInfo>(path`/app/audio/home/${iotId}/${storeId}`)
export const getVoiceList = (iotId: string, storeId: Id) =>
  query<AudioSlot[]>(path`/app/audio/querySausageMachineSonsList?iotId=${iotId}&storeId=${storeId}`)
export const postDeleteSausageMachineSong = (songId: Id, iotId: string, storeId: Id) =>
  post(path`/app/audio/delSausageMachineSons?songId=${songId}&iotId=${iotId}&storeId=${storeId}`)

export const getClassificationMusicList = (storeId: Id, iotId: string, type: PlayListType) =>
  get<PlayListRecord[]>(
    path`/app/audio/getClassificationMusic?storeId=${storeId}&iotId=${iotId}&type=${type}`,
  )
export const postAddMusicClassificationInfo = (
  body: Omit<PlayListRecord, 'id'> & { iotId: string; storeId: Id; showType: 1 },
) => post(path`/app/audio/insertClassificationInfo`, body)
export const postDeleteMusicClassificationInfo = (id: Id) =>
  post(path`/app/audio/deleteClassificationInfo?id=${id}`)
export const postOpenClassificationInfo = (status: boolean, id: Id, storeId: Id, iotId: string) =>
  post(path`/app/audio/openClassificationInfo?status=${status}&id=${id}&storeId=${storeId}&iotId=${iotId}`)
export const putUpdateSongListDesc = (id: Id, name: string) =>
  post(path`/app/audio/updateSongListDesc?id=${id}&name=${name}`)

export const getMusicListByClassId = (id: Id) => get<SongRecord[]>(path`/app/audio/getMusicList/${id}`)
/** `order` is the addresses of the list's songs; a song left out leaves the list. */
export const putUpdateSongOrder = (order: string[], id: Id) => {
  const query = [...order.map(url => `urlList=${encodeURIComponent(url)}`), `id=${encodeURIComponent(id)}`]
  const { url, name } = path`/app/audio/updateSongOrder`
  return put({ url: `${url}?${query.join('&')}`, name })
}
export const getCloudMusicList = (storeId: Id, iotId: string) =>
  get<SongRecord[]>(path`/app/audio/cloudSongs?storeId=${storeId}&iotId=${iotId}`)
export const postAddSongs = (
  id: Id,
  storeId: Id,
  iotId: string,
  url: string,
  songname: string,
  type: PlayListType,
) =>
  post(
    path`/app/audio/addSongs?id=${id}&storeId=${storeId}&iotId=${iotId}&url=${url}&songname=${songname}&type=${type}`,
  )
export const postDeleteSongs = (songId: Id, iotId: string, storeId: Id) =>
  post(path`/app/audio/deleteCloudSongs?songId=${songId}&iotId=${iotId}&storeId=${storeId}`)
export const getCompanyCloudMusicList = (companyId: Id) =>
  get<CompanySong[]>(path`/web/company-music-library?companyId=${companyId}`)
/** Answers 1 when the songs were copied to the device. */
export const postCompanyMusicBindDevice = (body: {
  companyMusicLibraryIds: Id[]
  iotId: string
  storeId: Id
}) => post<number>(path`/web/company-music-library/bind`, body)

/** The schedules of the play list's begin and end; `bt` is empty when it has none. */
export const getAudioJobTiming = (iotId: string, id: Id) =>
  get<{ bt?: string | null; et?: string | null }>(path`/app/job/audioJobs?iotId=${iotId}&id=${id}`)
/** `tag` is 1 when timed play is off. */
export const getAudioJobTimingStatus = (iotId: string, id: Id) =>
  get<{ tag: number }>(path`/app/job/queryAudioJobStatus?iotId=${iotId}&id=${id}`)
export const postOpenTimingMusicState = (iotId: string, categoryId: Id, tag: boolean) =>
  post(path`/app/job/changeAudioJob?iotId=${iotId}&categoryId=${categoryId}&tag=${tag}`)
export const postAudioJobTimingList = (body: AudioPlayTiming) => post(path`/app/job/addSmartAudioJob`, body)
export const postAudioJobTimingThree = (body: PlayTimes & { audioId: Id; iotId: string }) =>
  post(path`/app/audio/set-timing-to-single-list-audio`, body)
