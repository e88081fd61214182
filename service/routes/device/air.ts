import { Hono } from 'hono'
import { onDevice } from '../../devices/find'
import { awkward } from '../../reply'
import type { StandIn } from '../../standIn'

/** The air conditioners of controllers and boards. */
export const air = new Hono<StandIn>()

air.get(
  '/app/hxd/getAirList',
  onDevice(({ slots }) => awkward([...slots].reverse())),
)
