/*
 * Assembles the service from its route families and fixes the order in which a call passes through
 * them. A call first gets its world from the start of its path; those under `/qz-iot` then meet
 * the faults that were set and the login check before they reach most families. Hono runs matching
 * handlers in the order of registration, so moving a line here can change who answers and which
 * checks come first.
 */
import { Hono } from 'hono'
import { codes } from './codes'
import { pictures, pictureUrl } from './devices/pictures'
import { badly } from './faults'
import { firstDay } from './firstDay'
import { inNoOrder } from './reply'
import { agreements } from './routes/agreements'
import { assets } from './routes/assets'
import { assetOrders } from './routes/assets/orders'
import { device } from './routes/devices'
import { air } from './routes/devices/air'
import { airBindings } from './routes/devices/airBindings'
import { airStrategies } from './routes/devices/airStrategies'
import { alarms } from './routes/devices/alarms'
import { audio } from './routes/devices/audio'
import { buttons } from './routes/devices/buttons'
import { charts } from './routes/devices/charts'
import { deviceClass } from './routes/devices/classes'
import { deviceDetail } from './routes/devices/detail'
import { firmware } from './routes/devices/firmware'
import { lights } from './routes/devices/lights'
import { meter } from './routes/devices/meter'
import { deviceNames } from './routes/devices/names'
import { airwaves, pairing } from './routes/devices/pairing'
import { devicePictures } from './routes/devices/pictures'
import { playLists } from './routes/devices/playLists'
import { thermostats } from './routes/devices/thermostats'
import { timings } from './routes/devices/timings'
import { water } from './routes/devices/water'
import { documents } from './routes/documents'
import { storeEnergy } from './routes/energy'
import { login, session, signedIn } from './routes/login'
import { logs } from './routes/logs'
import { messages } from './routes/messages'
import { places } from './routes/places'
import { repair } from './routes/repair'
import { repairShare } from './routes/repair/share'
import { scenes } from './routes/scenes'
import { batchTimings } from './routes/scenes/batchTimings'
import { smartClasses } from './routes/scenes/classes'
import { staff } from './routes/staff'
import { store } from './routes/store'
import { storePictures } from './routes/storePictures'
import { credentials, media } from './routes/upload'
import { forgotten, user } from './routes/user'
import type { StandIn } from './standIn'
import { worldOf } from './world'

/**
 * Stands in for the REST service under /<world>/qz-iot. Each world has data of its own; one whose name
 * begins with "dev" has the product keys of the development environment.
 */
export const service = new Hono<StandIn>()

// Has to precede the routes below, since they and the middleware take the world from the context.
service.use('/:world/*', (c, next) => {
  c.set('world', worldOf(c.req.param('world')))
  return next()
})

// Lies outside `/qz-iot`, where `badly` is applied below, so a fault set for all calls can't keep
// this route from adding another or the next one from clearing them. Faults add up, and `badly`
// takes the first that fits and has calls left.
service.post('/:world/faults', async c => {
  c.get('world').faults.push(await c.req.json())
  return c.body(null, 204)
})
service.delete('/:world/faults', c => {
  c.get('world').faults = []
  return c.body(null, 204)
})

// Mounted at the root because the path in `codes` already begins with the world.
service.route('/', codes)
service.route('/', airwaves)
service.route('/:world/ua', agreements)
service.route('/:world/pictures', pictures)
// A fixed address for one picture, answered with a redirect to the drawn air conditioner.
service.get('/:world/qz-wechat-mini-program-image/air_condition_match_img.png', c =>
  c.redirect(pictureUrl(c.req.param('world'), 'airConditioner', 'on')),
)
service.route('/:world', media)
service.route('/:world', documents)
// Stands before the login families, so faults reach them too: one with an empty path also hits the
// login calls.
service.use('/:world/qz-iot/*', inNoOrder, badly)
// A handler here that answers ends the call before `signedIn` is reached, which is how someone
// without a session can get one.
for (const family of [login, forgotten, repairShare]) service.route('/:world/qz-iot', family)
// Guards what is registered after it; a family moved above this line would answer without the
// check.
service.use('/:world/qz-iot/*', signedIn)
// `firstDay` comes first because it wraps the answers of the others. Behind them it wouldn't run,
// as a handler that answers doesn't pass the call on.
for (const family of [
  firstDay,
  session,
  user,
  store,
  staff,
  places,
  device,
  deviceClass,
  pairing,
  deviceDetail,
  deviceNames,
  devicePictures,
  firmware,
  water,
  buttons,
  meter,
  alarms,
  air,
  airBindings,
  airStrategies,
  audio,
  lights,
  playLists,
  thermostats,
  charts,
  timings,
  logs,
  smartClasses,
  scenes,
  batchTimings,
  storeEnergy,
  storePictures,
  messages,
  repair,
  assets,
  assetOrders,
  credentials,
])
  service.route('/:world/qz-iot', family)
