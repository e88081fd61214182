import type { CapacitorConfig } from '@capacitor/cli'

const config: CapacitorConfig = {
  appId: 'com.velarin.app',
  appName: 'Velarin',
  webDir: 'dist',
  backgroundColor: '#161928',
  // Otherwise debug builds log each call to the phone, with passwords and tokens.
  loggingBehavior: 'none',
  android: { minWebViewVersion: 92 },
  // Shown in place of the app by a web view that is older.
  server: { errorPath: 'outdated.html' },
  plugins: {
    // What the app fetches goes out natively: the phone knows no cross-origin rules.
    CapacitorHttp: { enabled: true },
    SystemBars: { style: 'DARK', initialViewportFitValueHint: 'cover' },
    PushNotifications: { presentationOptions: ['badge', 'sound', 'alert'] },
  },
}

export default config
