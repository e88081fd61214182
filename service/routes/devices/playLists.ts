/*
 * Manages the play lists of audio players: their songs, order, names and timing. Lists belong to a
 * device, but most calls name only the list, so `onList` finds the device through it and hands
 * both to the handler. Songs in a list come from the device's own `songs`. Timing takes two steps:
 * a window is saved first and can then be switched on or off.
 */
import { Hono } from 'hono'
import type { AudioPlayTiming, PlayListRecord } from '../../../src/api/devices/audio'
import { findDevice, onDevice } from '../../devices/find'
import { liveValues } from '../../devices/live'
import { newId, same } from '../../ids'
import { awkward, refuse, reply } from '../../reply'
import { CONTROL, needs } from '../../rights'
import type { Device } from '../../seed/devices'
import type { PlayList } from '../../seed/devices/audio'
import { type Call, type StandIn, toldBy } from '../../standIn'
import { later } from '../../time'
import { NO_SONG } from './audio'

/** The players that keep play lists. */
export const playLists = new Hono<StandIn>()

playLists.get(
  '/app/audio/home/:iotId/:storeId',
  onDevice(device => {
    const told = liveValues(device)
    return {
      status: device.record.status,
      rsrp: told.RSRP,
      advertSwitch: told.AdvertSwitch,
      backSwitch: told.BackSwitch,
      adMode: told.AdvertMode,
      backMode: told.BackMode,
      currentVolume: told.Volume,
      noTriggerTime: told.NoTriggerTime,
      inductionDistance: told.RedSpace,
      numberOfPassersByToday: told.RedTrigger,
      downloadState: told.DownloadState,
    }
  }),
)

// Leaves the songs out; `getMusicList` gives them for one list.
playLists.get(
  '/app/audio/getClassificationMusic',
  onDevice<{ type: string }>((device, told) =>
    device.playLists
      .filter(({ type }) => type === told.type)
      .map(({ id, name, effect, type }) => ({ id, name, effect, type })),
  ),
)

playLists.post(
  '/app/audio/insertClassificationInfo',
  needs(CONTROL),
  onDevice<PlayListRecord>((device, { name, effect, type }) => {
    // A name has to be unique only within its type, so lists of two types may share one.
    if (device.playLists.some(list => list.name === name && list.type === type))
      return refuse('分类名称已存在')
    device.playLists.push({ id: newId(), name, effect, type, songs: [] })
  }),
)

/** Answers a call about the list that it names. */
const onList =
  <Told = Record<string, string>>(act: (list: PlayList, told: Told, device: Device, c: Call) => unknown) =>
  async (c: Call) => {
    const told = await toldBy(c)
    // Some calls send the list's id as `id`, others as `categoryId`; if both are present, `id`
    // counts.
    const isMeant = ({ id }: PlayList) => same(id, told.id ?? told.categoryId)
    const device = findDevice(c, ({ playLists }) => playLists.some(isMeant))
    // What the handler returns goes through `reply`, so a handler may return data, a refusal or
    // nothing.
    return device ? reply(act(device.playLists.filter(isMeant)[0], told, device, c)) : refuse('分类不存在')
  }

playLists.post(
  '/app/audio/deleteClassificationInfo',
  needs(CONTROL),
  onList((list, _, device) => {
    device.playLists = device.playLists.filter(other => other !== list)
  }),
)

playLists.post(
  '/app/audio/openClassificationInfo',
  needs(CONTROL),
  onList((list, { status }) => {
    // The status arrives as text, and anything but 'true' switches the list off.
    list.effect = status === 'true'
  }),
)

playLists.post(
  '/app/audio/updateSongListDesc',
  needs(CONTROL),
  onList((list, { name }) => {
    list.name = name
  }),
)

playLists.get(
  '/app/audio/getMusicList/:id',
  onList(({ songs }) => awkward(songs, ['date'])),
)

playLists.put(
  '/app/audio/updateSongOrder',
  needs(CONTROL),
  onList((list, _, __, c) => {
    // Rebuilds the list from the urls sent. With songs a, b and c, sending c and a leaves c, a: a
    // song that isn't named falls out, and an unknown url is skipped. To keep a song, the caller
    // must name it.
    list.songs = (c.req.queries('urlList') ?? []).flatMap(
      url => list.songs.find(song => song.url === url) ?? [],
    )
  }),
)

/** How long a player takes to fetch a song. */
const DOWNLOAD = 15_000

playLists.post(
  '/app/audio/addSongs',
  needs(CONTROL),
  onList((list, { url }, { songs, values }) => {
    const song = songs.find(song => song.url === url)
    if (!song) return refuse(NO_SONG)
    // The song is in the list at once; only `DownloadState` shows that the player is still
    // fetching it.
    list.songs.push(song)
    values.DownloadState = 'Ongoing'
    later(DOWNLOAD, () => (values.DownloadState = 'Finished'))
  }),
)

playLists.get(
  '/app/job/audioJobs',
  onList(({ window }) => window ?? { bt: '', et: '' }),
)

playLists.post(
  '/app/job/addSmartAudioJob',
  needs(CONTROL),
  onList<AudioPlayTiming>((list, { beginCorn, endCorn }) => {
    list.window = { bt: beginCorn, et: endCorn }
  }),
)

// The numbers run against intuition: 0 means the timing is on and 1 that it is off. A list without
// a window has no job to report.
playLists.get(
  '/app/job/queryAudioJobStatus',
  onList(({ id, window, timed }) => window && { id, tag: timed ? 0 : 1 }),
)

playLists.post(
  '/app/job/changeAudioJob',
  needs(CONTROL),
  onList((list, { tag }) => {
    // A timing can't be switched before its window exists, as there would be nothing to run.
    if (!list.window) return refuse('请先设置定时')
    list.timed = tag === 'true'
  }),
)
