import { Hono } from 'hono'
import { badly, misbehave } from './faults'
import { login, signedIn } from './login'
import type { StandIn } from './standIn'
import { store } from './store'
import { startAfresh, worldOf } from './world'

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
service.post('/:world/afresh', c => {
  startAfresh(c.req.param('world'))
  return c.body(null, 204)
})

service.use('/:world/qz-iot/*', badly)
service.use('/:world/qz-iot/*', (c, next) => {
  c.set('world', worldOf(c.req.param('world')))
  return next()
})
service.route('/:world/qz-iot', login)
service.use('/:world/qz-iot/*', signedIn)
for (const family of [store]) service.route('/:world/qz-iot', family)
