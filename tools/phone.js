// Makes or updates the Android and iOS projects from the built app: npm run phone [android|ios]
import { execSync } from 'node:child_process'
import { existsSync, readFileSync, symlinkSync, writeFileSync } from 'node:fs'

const run = (/** @type {string} */ command) => execSync(command, { stdio: 'inherit' })

/** The tool behind this needs a newer Node.js than the app. */
const capacitor = (/** @type {string} */ words) =>
  run(`npx --yes -p node@22 node node_modules/@capacitor/cli/bin/capacitor ${words}`)

const { version, versionCode } = JSON.parse(readFileSync('package.json', 'utf8'))

const androidRights = [
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'CAMERA',
  'RECORD_AUDIO',
  // Without it the web view is refused the microphone.
  'MODIFY_AUDIO_SETTINGS',
  'ACCESS_NETWORK_STATE',
  'ACCESS_WIFI_STATE',
  'CHANGE_WIFI_STATE',
  'CHANGE_WIFI_MULTICAST_STATE',
]

const POSITION_USE = '用于显示您与门店的位置、确定所在城市，以及配网时读取Wi-Fi名称'

/** What iOS shows when it asks the user. */
const iosUses = {
  NSCameraUsageDescription: '用于扫码，以及拍摄设备、门店和维修的照片',
  NSPhotoLibraryUsageDescription: '用于选择设备、门店和维修的照片',
  NSPhotoLibraryAddUsageDescription: '用于把图片保存到相册',
  NSMicrophoneUsageDescription: '用于录制门店播报的音频',
  NSLocationWhenInUseUsageDescription: POSITION_USE,
  NSLocationAlwaysAndWhenInUseUsageDescription: POSITION_USE,
  NSLocalNetworkUsageDescription: '用于把门店的Wi-Fi告知新设备',
}

const iosEntitlements = [
  'com.apple.developer.networking.wifi-info',
  'com.apple.developer.networking.multicast',
]

/**
 * Puts a line before the last `end` of a file that doesn't hold `name` yet.
 * @type {(name: string, line: string, end: string) => [RegExp, string]}
 */
const addOnce = (name, line, end) => [new RegExp(`^(?![^]*${name})([^]*)(?=${end})`), `$1${line}\n`]

/** Links such as velarin://pages/… open the app. */
const SCHEME = 'velarin'

const androidLinks = `    <intent-filter>
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />
                <data android:scheme="${SCHEME}" />
            </intent-filter>`

const iosLinks = `\t<key>CFBundleURLTypes</key>
\t<array><dict><key>CFBundleURLSchemes</key><array><string>${SCHEME}</string></array></dict></array>`

/**
 * What the projects say of the app, by file: a pattern, and the text in its place.
 * @type {Record<string, Record<string, [RegExp, string][]>>}
 */
const statements = {
  android: {
    'android/app/build.gradle': [
      [/versionCode .*/, `versionCode ${versionCode}`],
      [/versionName .*/, `versionName "${version}"`],
    ],
    'android/variables.gradle': [[/minSdkVersion = .*/, 'minSdkVersion = 26']],
    'android/app/src/main/AndroidManifest.xml': [
      ...androidRights.map(right =>
        addOnce(right, `    <uses-permission android:name="android.permission.${right}" />`, '</manifest>'),
      ),
      addOnce('android:scheme', androidLinks, '</activity>'),
    ],
  },
  ios: {
    'ios/App/App.xcodeproj/project.pbxproj': [
      [/CURRENT_PROJECT_VERSION = .*;/g, `CURRENT_PROJECT_VERSION = ${versionCode};`],
      [/MARKETING_VERSION = .*;/g, `MARKETING_VERSION = ${version};`],
      [/IPHONEOS_DEPLOYMENT_TARGET = .*;/g, 'IPHONEOS_DEPLOYMENT_TARGET = 15.4;'],
      [
        /(?:\t+CODE_SIGN_ENTITLEMENTS = .*\n)?(\t+)CODE_SIGN_STYLE/g,
        '$1CODE_SIGN_ENTITLEMENTS = App/App.entitlements;\n$1CODE_SIGN_STYLE',
      ],
    ],
    'ios/App/App/Info.plist': [
      ...Object.entries(iosUses).map(([use, text]) =>
        addOnce(use, `\t<key>${use}</key>\n\t<string>${text}</string>`, '</dict>'),
      ),
      addOnce('CFBundleURLTypes', iosLinks, '</dict>'),
    ],
    'ios/App/App/App.entitlements': [
      [/^$/, '<?xml version="1.0" encoding="UTF-8"?>\n<plist version="1.0">\n<dict>\n</dict>\n</plist>\n'],
      ...iosEntitlements.map(name => addOnce(name, `\t<key>${name}</key>\n\t<true/>`, '</dict>')),
    ],
  },
}

// A plugin that isn't installed would be left out without a word.
if (!existsSync('node_modules/velarin-udp'))
  symlinkSync('../plugins/udp', 'node_modules/velarin-udp', 'junction')

const wanted = process.argv.slice(2)
run('npm run build')
for (const platform of wanted.length ? wanted : Object.keys(statements)) {
  capacitor(`${existsSync(platform) ? 'sync' : 'add'} ${platform}`)
  for (const [file, changes] of Object.entries(statements[platform])) {
    const before = existsSync(file) ? readFileSync(file, 'utf8') : ''
    const text = changes.reduce((text, [from, to]) => text.replace(from, to), before)
    writeFileSync(file, text)
  }
}
