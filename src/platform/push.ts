/*
 * Hooks up the listeners first, then the Android channel, then the question for leave, and
 * registers last, so that the outcome of registering finds its listeners; only a tap reaches the
 * caller.
 */
import { Capacitor } from '@capacitor/core'
import { PushNotifications } from '@capacitor/push-notifications'

const log = (what: string) => (content: unknown) => {
  if (import.meta.env.DEV) console.debug(what, content)
}

/** Registers the phone for notices. In a browser, without leave or after a failure there are just none. */
export async function receivePush(onTap: () => void) {
  if (!Capacitor.isNativePlatform()) return
  // The event carries the device's token, so a fixed word is logged instead.
  PushNotifications.addListener('registration', () => log('notices')('registered'))
  PushNotifications.addListener('registrationError', log('no notices'))
  PushNotifications.addListener('pushNotificationReceived', log('notice'))
  PushNotifications.addListener('pushNotificationActionPerformed', notice => {
    log('notice tapped')(notice)
    onTap()
  })
  // Channels exist only on Android.
  if (Capacitor.getPlatform() === 'android') {
    await PushNotifications.createChannel({
      id: '20170404',
      name: '测试',
      description: '测试推送',
      importance: 3,
    })
  }
  const { receive } = await PushNotifications.requestPermissions()
  if (receive === 'granted') await PushNotifications.register()
}
