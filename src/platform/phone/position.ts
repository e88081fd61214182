import { within } from '../async'
import { toast, whileBusy } from '../dialogs'
import { codeOf, offerSettings, refusals } from './settings'

/** In WGS-84. */
export interface Position {
  latitude: number
  longitude: number
}

const REFUSED = ['1', 'OS-PLUG-GLOC-0003', 'OS-PLUG-GLOC-0008']
const SWITCHED_OFF = ['OS-PLUG-GLOC-0007', 'OS-PLUG-GLOC-0009', 'OS-PLUG-GLOC-0017']

const TIME_OUT = 15_000

async function locate(enableHighAccuracy: boolean): Promise<Position> {
  const { Geolocation } = await import('@capacitor/geolocation')
  // Older Androids have only GPS, which finds nothing indoors: for the city, a position of the last hour will do.
  const found = Geolocation.getCurrentPosition({
    enableHighAccuracy,
    timeout: TIME_OUT,
    maximumAge: enableHighAccuracy ? 60_000 : 3_600_000,
  })
  // That time-out doesn't run while the user is being asked.
  const { latitude, longitude } = (await within(2 * TIME_OUT, found)).coords
  return { latitude, longitude }
}

/**
 * Where the phone is; nothing when the user has been told why not. `quiet` shows no indicator and no reason.
 * Unless it is `exact`, it is good only for telling the city.
 */
export async function getPosition({ quiet = false, exact = false } = {}): Promise<Position | undefined> {
  if (quiet) return locate(exact).catch(() => undefined)
  try {
    return await whileBusy('定位中', () => locate(exact))
  } catch (error) {
    if (REFUSED.includes(codeOf(error))) await offerSettings(refusals.position)
    else toast(SWITCHED_OFF.includes(codeOf(error)) ? '请打开手机的定位服务' : '定位失败')
    return undefined
  }
}
