/*
 * Manages the songs on a device: they arrive by upload or from the company's library, and can be
 * listed, deleted and given a play time. Both ways in go through addSong, which gives the song an
 * id, a date and its place in the order. Play lists of a device hold songs as well, so a deletion
 * has to reach them too.
 */
import { Hono } from 'hono'
import type { AudioSlot } from '../../../src/api/devices/audio'
import { myDevice, onDevice } from '../../devices/find'
import { newId, same } from '../../ids'
import { awkward, ok, refuse } from '../../reply'
import { CONTROL, holds, needs, ownCompany } from '../../rights'
import type { Device } from '../../seed/devices'
import { companySongs, type Song } from '../../seed/devices/audio'
import type { StandIn } from '../../standIn'
import { timeText } from '../../time'
import { onUpload } from '../upload'

/** What players and boards can play. */
export const audio = new Hono<StandIn>()

export const NO_SONG = '音频不存在'

/** A new song takes its slot from the one that was there; without a slot it comes last. */
function addSong(device: Device, song: Pick<Song, 'name' | 'url' | 'phone'>, slot?: number) {
  // A slot of 0 or NaN counts as none, which covers an upload whose order is missing. The song
  // then goes one past the highest order: 6 after 1, 2 and 5, or 1 on an empty device.
  const order = slot || Math.max(0, ...device.songs.map(({ order }) => order)) + 1
  const [id, date] = [newId(), timeText()]
  // Orders stay unique on the device, since whatever held this one goes before the new song is
  // added.
  device.songs = device.songs.filter(other => other.order !== order)
  device.songs.push({ ...song, id, identity: `${id}`, date, order })
}

// Uploads to either folder end in the same list of songs. The handler checks the device and the
// right to control by itself, and uses desc as the song's name.
for (const folder of ['music/super_gateway/', 'music/smart_box/'])
  onUpload(folder, (c, { iotId, desc, phone, order }, url) => {
    const device = myDevice(c, iotId)
    if (!device || !holds(c, CONTROL)) return 'not allowed'
    addSong(device, { name: desc, url, phone }, Number(order))
  })

audio.get(
  '/app/audio/cloudSongs',
  onDevice(({ songs }) => awkward(songs, ['phone'])),
)

audio.post(
  '/app/audio/querySausageMachineSonsList',
  onDevice(({ songs }) => awkward(songs)),
)

audio.on(
  'POST',
  ['/app/audio/deleteCloudSongs', '/app/audio/delSausageMachineSons'],
  needs(CONTROL),
  onDevice<{ songId: string }>((device, { songId }) => {
    const song = device.songs.find(({ id }) => same(id, songId))
    if (!song) return refuse(NO_SONG)
    // Songs are compared as objects, not by id, so a play list loses its entry only if it holds
    // this very object.
    for (const holder of [device, ...device.playLists])
      holder.songs = holder.songs.filter(other => other !== song)
  }),
)

audio.post(
  '/app/audio/set-timing-to-single-list-audio',
  needs(CONTROL),
  onDevice<NonNullable<AudioSlot['audioTiming']> & { audioId: string }>(
    ({ songs }, { audioId, beginTime, endTime, months, weeks }) => {
      const song = songs.find(({ id }) => same(id, audioId))
      if (!song) return refuse(NO_SONG)
      // The timing sits on the song itself and is replaced as a whole: a field missing from the
      // request is not kept from before.
      song.audioTiming = { beginTime, endTime, months, weeks }
    },
  ),
)

audio.get('/web/company-music-library', ownCompany, () => ok(awkward(companySongs, ['musicUrl'])))

audio.post(
  '/web/company-music-library/bind',
  needs(CONTROL),
  onDevice<{ companyMusicLibraryIds: string[] }>((device, { companyMusicLibraryIds }, c) => {
    // Walking the library rather than the request adds songs in library order, takes an id sent
    // twice once, and passes over unknown ids. Each song comes last on the device, with the
    // caller's mobile as its phone.
    for (const { companyMusicLibraryId, musicName, musicUrl } of companySongs)
      if (companyMusicLibraryIds.map(Number).includes(Number(companyMusicLibraryId)))
        addSong(device, { name: musicName, url: musicUrl, phone: c.get('account').mobile })
    return 1
  }),
)

// Whoever can play the company's audios is under its strategy, and free to switch them.
audio.get('/app/common-strategy/get-device-rel-model', async (c, next) =>
  myDevice(c, c.req.query('iotId'))?.values.EnterpriseCtrl === undefined ? next() : ok({ lockStatus: 0 }),
)
