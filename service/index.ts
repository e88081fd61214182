import { Hono } from 'hono'
import { agreements } from './agreements'
import { charts } from './charts'
import { device } from './device'
import { deviceClass } from './deviceClass'
import { deviceDetail } from './deviceDetail'
import { deviceSettings } from './deviceSettings'
import { badly, misbehave } from './faults'
import { login, session, signedIn } from './login'
import { credentials, media } from './media'
import { messages } from './messages'
import { meter } from './meter'
import { pictures } from './pictures'
import { places } from './places'
import { staff } from './staff'
import type { StandIn } from './standIn'
import { store } from './store'
import { storeEnergy } from './storeEnergy'
import { forgotten, user } from './user'
import { worldOf } from './world'

/**
 * Stands in for the REST service under /<world>/qz-iot. Each world has data of its own; one whose name
 * begins with "dev" has the product keys of the development environment.
 */
export const service = new Hono<StandIn>()

service.post('/:world/faults', async c => {
  misbehave(c.req.param('world'), await c.req.json())
  return c.body(null, 204)
})
service.delete('/:world/faults', c => {
  misbehave(c.req.param('world'))
  return c.body(null, 204)
})

service.route('/:world/ua', agreements)
service.route('/:world/pictures', pictures)
service.route('/:world', media)
service.use('/:world/qz-iot/*', badly)
service.use('/:world/qz-iot/*', (c, next) => {
  c.set('world', worldOf(c.req.param('world')))
  return next()
})
for (const family of [login, forgotten]) service.route('/:world/qz-iot', family)
service.use('/:world/qz-iot/*', signedIn)
for (const family of [
  session,
  user,
  store,
  staff,
  places,
  device,
  deviceClass,
  deviceDetail,
  deviceSettings,
  meter,
  charts,
  storeEnergy,
  messages,
  credentials,
])
  service.route('/:world/qz-iot', family)
