/*
 * Draws the pictures of devices as SVG on request and builds the addresses that lead to them.
 * `pictureUrl` and the route depend on the same file name, picture and look joined by a hyphen, so
 * neither can change its form alone.
 */
import {
  mdiAirConditioner,
  mdiAlarmLight,
  mdiBullhorn,
  mdiCupWater,
  mdiDeveloperBoard,
  mdiDipSwitch,
  mdiDoorClosedLock,
  mdiElectricSwitch,
  mdiFlash,
  mdiFridge,
  mdiGarage,
  mdiGestureTapButton,
  mdiLightbulbOn,
  mdiLightSwitch,
  mdiMeterElectric,
  mdiMotionSensor,
  mdiPipeValve,
  mdiPowerPlug,
  mdiPowerSocketAu,
  mdiRouterWireless,
  mdiSprinklerVariant,
  mdiThermometerWater,
  mdiWaterAlert,
} from '@mdi/js'
import { Hono } from 'hono'

/**
 * The keys end up in file names that are split at the hyphen, so none may contain one.
 */
const icons = {
  airConditioner: mdiAirConditioner,
  box: mdiDipSwitch,
  breaker: mdiElectricSwitch,
  button: mdiGestureTapButton,
  climate: mdiThermometerWater,
  controller: mdiDeveloperBoard,
  dimmer: mdiLightbulbOn,
  door: mdiDoorClosedLock,
  gateway: mdiRouterWireless,
  leak: mdiWaterAlert,
  meter: mdiMeterElectric,
  mist: mdiSprinklerVariant,
  monitor: mdiFlash,
  motion: mdiMotionSensor,
  purifier: mdiCupWater,
  relay: mdiLightSwitch,
  shutter: mdiGarage,
  socket: mdiPowerSocketAu,
  sos: mdiAlarmLight,
  speaker: mdiBullhorn,
  strip: mdiPowerPlug,
  thermostat: mdiFridge,
  water: mdiPipeValve,
}

/** A family of devices that look alike. */
export type Picture = keyof typeof icons

/** Light when online, dim when offline. */
const looks = { on: ['#eef4fd', '#2f6fc4'], off: ['#5a6378', '#a3acbf'] }

export const pictureUrl = (world: string, picture: Picture, look: keyof typeof looks) =>
  `/stand-in/${world}/pictures/${picture}-${look}.svg`

export const pictures = new Hono()

pictures.get('/:file', c => {
  // `door-off.svg` gives `door` and `off`.
  const [picture, look] = c.req.param('file').replace('.svg', '').split('-')
  const icon = icons[picture as Picture]
  // An unknown look yields no colours, and the call then ends as not found, like one for an
  // unknown picture.
  const [ground, ink] = looks[look as keyof typeof looks] ?? []
  if (!icon || !ground) return c.notFound()
  c.header('content-type', 'image/svg+xml')
  // Browsers may reuse a picture for a day, so a changed drawing can take that long to show.
  c.header('cache-control', 'max-age=86400')
  // The icon's 24 units are scaled to 30, which with 9 on either side fill the box of 48.
  return c.body(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><rect width="48" height="48" rx="11" fill="${ground}"/>
<path transform="translate(9 9) scale(1.25)" fill="${ink}" d="${icon}"/></svg>`,
  )
})
