import { Capacitor } from '@capacitor/core'
import { confirm, tell } from '../dialogs'

/** Says what the user has refused, and offers the page of the phone's settings on which it can be allowed. */
export async function offerSettings(message: string) {
  if (!Capacitor.isNativePlatform()) return void (await tell(message))
  if (!(await confirm(message, { confirmText: '去设置' }))) return
  try {
    const { NativeSettings, AndroidSettings, IOSSettings } = await import('capacitor-native-settings')
    await NativeSettings.open({
      optionAndroid: AndroidSettings.ApplicationDetails,
      optionIOS: IOSSettings.App,
    })
  } catch {
    await tell('请在手机的设置中找到本应用并打开权限')
  }
}

export const refusals = {
  camera: '需要相机权限，请打开权限',
  album: '需要相册权限，请打开权限',
  microphone: '需要录音权限，请打开权限',
  position: '此功能需要获取您的位置信息，请设置允许定位权限',
}

/** The code by which a plugin or the browser says why it failed. */
export const codeOf = (error: unknown) => String((error as { code?: unknown } | undefined)?.code)
