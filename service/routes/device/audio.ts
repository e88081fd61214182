/*
 * Lists a device's songs, either as they are or as copies numbered by position, the first with
 * `order` 1.
 */
import { Hono } from 'hono'
import { onDevice } from '../../devices/find'
import type { StandIn } from '../../standIn'

/** What players and boards can play. */
export const audio = new Hono<StandIn>()

audio.get(
  '/app/audio/cloudSongs',
  onDevice(({ songs }) => songs),
)

audio.post(
  '/app/audio/querySausageMachineSonsList',
  onDevice(({ songs }) => songs.map((song, i) => ({ ...song, order: i + 1 }))),
)
