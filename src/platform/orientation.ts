import { Capacitor } from '@capacitor/core'
import { ScreenOrientation } from '@capacitor/screen-orientation'

/** Lets the screen turn with the phone and the page take its whole width, or holds it upright. */
export async function turnWithPhone(turns: boolean) {
  document.body.classList.toggle('turns', turns)
  if (Capacitor.isNativePlatform())
    await (turns ? ScreenOrientation.unlock() : ScreenOrientation.lock({ orientation: 'portrait' }))
}
