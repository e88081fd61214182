import { Capacitor } from '@capacitor/core'
import { tell, toast } from '../dialogs'
import { offerSettings, refusals } from './settings'

export interface Wifi {
  ssid: string
  bssid: string
}

/** A browser can't see its network, and names this one, so that pairing can be tried. */
export const browser: { wifi?: Wifi } = { wifi: { ssid: 'Velarin-Demo', bssid: '02:00:5e:10:00:01' } }

const plugin = () => import('@capgo/capacitor-wifi')

/** Phones name their network only to apps that may know where they are. */
async function mayLook(ask: boolean) {
  if (!Capacitor.isNativePlatform()) return true
  const { Geolocation } = await import('@capacitor/geolocation')
  const { location } = await (ask ? Geolocation.requestPermissions() : Geolocation.checkPermissions())
  return location === 'granted'
}

async function read() {
  if (!Capacitor.isNativePlatform()) return browser.wifi
  const { ssid, bssid = '' } = await (await plugin()).CapacitorWifi.getWifiInfo()
  return ssid && ssid !== '<unknown ssid>' ? { ssid, bssid } : undefined
}

/**
 * The network that the phone is connected to; nothing when the user has been told why not.
 * `quiet` neither asks nor tells: for a page that looks again whenever it is shown.
 */
export async function connectedWifi({ quiet = false } = {}): Promise<Wifi | undefined> {
  // Fails while the phone's location service is off.
  const allowed = await mayLook(!quiet).catch(() => undefined)
  const wifi = allowed ? await read().catch(() => undefined) : undefined
  if (wifi || quiet) return wifi
  if (allowed === false) await offerSettings(refusals.position)
  else toast(allowed ? '请打开WIFI' : '请打开手机的定位服务')
  return undefined
}

/** Has the phone look for networks, which only Android lets an app do. */
export async function scanWifi() {
  if (Capacitor.getPlatform() !== 'android') return void (await tell('请在手机的设置中选择Wi-Fi'))
  try {
    await (await plugin()).CapacitorWifi.startScan()
  } catch (error) {
    await tell((error as Error).message)
  }
}
