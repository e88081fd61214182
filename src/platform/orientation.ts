import { ScreenOrientation } from '@capacitor/screen-orientation'

/** Lets the screen turn with the phone, or holds it upright. */
export const turnWithPhone = (turns: boolean) =>
  turns ? ScreenOrientation.unlock() : ScreenOrientation.lock({ orientation: 'portrait' })
