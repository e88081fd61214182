import { type Context, Hono } from 'hono'
import type { AudioPlayTiming, PlayListRecord } from '../../../src/api/devices/audio'
import { myDevice, onDevice } from '../../devices/find'
import { liveValues } from '../../devices/live'
import { awkward, ok, refuse } from '../../reply'
import type { Device } from '../../seed/devices'
import type { PlayList } from '../../seed/devices/audio'
import type { StandIn } from '../../standIn'
import { mayControl, NO_SONG, newId } from './audio'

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
  mayControl,
  onDevice<PlayListRecord>((device, { name, effect, type }) => {
    if (device.playLists.some(list => list.name === name && list.type === type))
      return refuse('分类名称已存在')
    device.playLists.push({ id: newId(), name, effect, type, songs: [] })
  }),
)

type Call = Context<StandIn>

/** Answers a call about the list that it names. */
const onList =
  <Told = Record<string, string>>(
    act: (list: PlayList, told: Told, device: Device, c: Call) => Response | undefined,
  ) =>
  async (c: Call) => {
    const told = { ...(await c.req.json().catch(() => {})), ...c.req.query(), ...c.req.param() }
    for (const device of [...c.get('world').devices.values()].flatMap(({ devices }) => devices)) {
      const list = device.playLists.find(({ id }) => `${id}` === `${told.id ?? told.categoryId}`)
      if (list && myDevice(c, device.iotId)) return act(list, told, device, c) ?? ok()
    }
    return refuse('分类不存在')
  }

playLists.post(
  '/app/audio/deleteClassificationInfo',
  mayControl,
  onList((list, _, device) => {
    device.playLists = device.playLists.filter(other => other !== list)
  }),
)

playLists.post(
  '/app/audio/openClassificationInfo',
  mayControl,
  onList((list, { status }) => {
    list.effect = status === 'true'
  }),
)

playLists.post(
  '/app/audio/updateSongListDesc',
  mayControl,
  onList((list, { name }) => {
    list.name = name
  }),
)

playLists.get(
  '/app/audio/getMusicList/:id',
  onList(({ songs }) => ok(awkward(songs, ['date']))),
)

playLists.put(
  '/app/audio/updateSongOrder',
  mayControl,
  onList((list, _, __, c) => {
    list.songs = (c.req.queries('urlList') ?? []).flatMap(url => list.songs.filter(song => song.url === url))
  }),
)

/** How long a player takes to fetch a song. */
const DOWNLOAD = 15_000

playLists.post(
  '/app/audio/addSongs',
  mayControl,
  onList((list, { url }, { songs, values }) => {
    const song = songs.find(song => song.url === url)
    if (!song) return refuse(NO_SONG)
    if (list.songs.includes(song)) return refuse('列表中已有此音频')
    list.songs.push(song)
    values.DownloadState = 'Ongoing'
    setTimeout(() => (values.DownloadState = 'Finished'), DOWNLOAD)
  }),
)

playLists.get(
  '/app/job/audioJobs',
  onList(({ window }) => ok(window ?? { bt: '', et: '' })),
)

playLists.post(
  '/app/job/addSmartAudioJob',
  mayControl,
  onList<AudioPlayTiming>((list, { beginCorn, endCorn }) => {
    list.window = { bt: beginCorn, et: endCorn }
  }),
)

playLists.get(
  '/app/job/queryAudioJobStatus',
  onList(({ timed }) => ok({ tag: timed ? 0 : 1 })),
)

playLists.post(
  '/app/job/changeAudioJob',
  mayControl,
  onList((list, { tag }) => {
    if (!list.window) return refuse('请先设置定时')
    list.timed = tag === 'true'
  }),
)
