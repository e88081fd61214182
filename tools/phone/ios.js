/*
 * Describes, as data, what turns the generated iOS project into this app. Settings of the Xcode
 * project are replaced by pattern, while `entry` takes an older entry out of a property list and
 * writes the present one, so a changed text also reaches a project made earlier. A file that
 * doesn't exist arrives as an empty text, which is why `newList` comes before the entries that
 * need a `</dict>`. Push works both ways: with `hasPush` off, `remove` takes out what an earlier
 * run with it on has put in.
 */
import { addOnce, remove, replace } from './changes.js'
import { hasPush, SCHEME, version, versionCode } from './settings.js'

/** The system's own sheets, such as camera and sharing, speak only a language that the app declares. */
const LANGUAGE = 'zh-Hans'

/**
 * Mentions the Wi-Fi name too, since iOS gives that name only to apps with certain rights,
 * location among them. Both location keys share the text.
 */
const POSITION_USE = '用于显示您与门店的位置、确定所在城市，以及配网时读取Wi-Fi名称'

/** What iOS shows when it asks the user. */
const uses = {
  NSCameraUsageDescription: '用于扫码，以及拍摄设备、门店和维修的照片',
  NSPhotoLibraryUsageDescription: '用于选择设备、门店和维修的照片',
  NSPhotoLibraryAddUsageDescription: '用于把图片保存到相册',
  NSMicrophoneUsageDescription: '用于录制门店播报的音频',
  NSLocationWhenInUseUsageDescription: POSITION_USE,
  NSLocationAlwaysAndWhenInUseUsageDescription: POSITION_USE,
  NSLocalNetworkUsageDescription: '用于把门店的Wi-Fi告知新设备',
}

/** Apple's codes for "only the app's own", which Preferences and Filesystem must give. */
const reasons = { UserDefaults: 'CA92.1', FileTimestamp: 'C617.1' }

/**
 * Each piece begins with its own line break, so they are joined with nothing between. Their keys
 * stand three tabs deep on purpose: `entry` ends an older value at the next key that stands one
 * tab deep, and would otherwise cut this list in the middle.
 */
const accesses = Object.entries(reasons).map(
  ([category, reason]) => `
\t\t<dict>
\t\t\t<key>NSPrivacyAccessedAPIType</key>
\t\t\t<string>NSPrivacyAccessedAPICategory${category}</string>
\t\t\t<key>NSPrivacyAccessedAPITypeReasons</key>
\t\t\t<array><string>${reason}</string></array>
\t\t</dict>`,
)

/**
 * Put before the last `}` of AppDelegate.swift, the end of its class, to pass the device token or
 * the error on to Capacitor. Keep each body to one line: the pattern that removes these methods
 * when push is off expects a signature, one line and a closing brace.
 */
const pushMethods = `
    func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {
        NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: deviceToken)
    }

    func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }`

/** Begins a property list that isn't there yet. */
const newList = (/** @type {string} */ text) =>
  text || '<?xml version="1.0" encoding="UTF-8"?>\n<plist version="1.0">\n<dict>\n</dict>\n</plist>\n'

/**
 * Puts an entry into a property list, in place of an older one.
 * @type {(key: string, value: string) => import('./changes.js').Change}
 */
const entry = (key, value) => text => {
  // With its tags, so that a key isn't found inside a longer one.
  const name = `<key>${key}</key>`
  // Runs from the key's line up to the next key one tab deep, or to the `</dict>` at the start of
  // a line, and leaves that in place. With A, its string and then B, the two lines of A go and B
  // stays. Deeper keys count as part of the value.
  const older = new RegExp(`\n\t${name}[^]*?(?=\n\t<key>|\n</dict>)`)
  // Once the older entry is gone, `addOnce` finds no such key and writes the new one at the end of
  // the outer dictionary.
  return addOnce(name, `\t${name}\n\t${value}`, '</dict>')(text.replace(older, ''))
}

/**
 * Both the file written to `App/App` and the Xcode project use this name, so the two can't drift
 * apart.
 */
const PRIVACY = 'PrivacyInfo.xcprivacy'
/**
 * An object's identifier in the Xcode project, with a comment for readers. It must stay the same
 * between runs, as `listPrivacy` finds its earlier lines by it. The sign that follows tells the
 * places apart: ` =` where the file is defined, `,` in the group, `;` where the build entry refers
 * to it.
 */
const privacyFile = `7E1A21000000000000000001 /* ${PRIVACY} */`
/**
 * The build entry that points to the file above. The resources list this identifier, not the
 * file's own.
 */
const privacyResource = `7E1A21000000000000000002 /* ${PRIVACY} in Resources */`

/** Xcode packs only what its project lists: as a file, in a group, and among the resources. */
const listPrivacy = [
  [
    `${privacyFile} =`,
    `\t\t${privacyFile} = {isa = PBXFileReference; lastKnownFileType = text.xml; path = ${PRIVACY}; sourceTree = "<group>"; };`,
    'End PBXFileReference',
  ],
  [
    `${privacyResource} =`,
    `\t\t${privacyResource} = {isa = PBXBuildFile; fileRef = ${privacyFile}; };`,
    'End PBXBuildFile',
  ],
  [`${privacyFile},`, `\t\t\t\t${privacyFile},`, 'Info.plist \\*/,'],
  [`${privacyResource},`, `\t\t\t\t${privacyResource},`, 'public in Resources \\*/,'],
].map(([name, line, end]) => addOnce(name, line, end))

const ASSETS = 'App/App/Assets.xcassets'
/**
 * One picture for the three files of the image set. The mark comes out at 300 pixels: 2732 × 0.11
 * is 300.52, rounded to an even number.
 */
const splash = { side: 2732, mark: 0.11 }

/** @type {import('./index.js').Project} */
export const ios = {
  faults: [],
  files: {
    'App/App.xcodeproj/project.pbxproj': [
      replace(/CURRENT_PROJECT_VERSION = .*;/g, `CURRENT_PROJECT_VERSION = ${versionCode};`),
      replace(/MARKETING_VERSION = .*;/g, `MARKETING_VERSION = ${version};`),
      replace(/IPHONEOS_DEPLOYMENT_TARGET = .*;/g, 'IPHONEOS_DEPLOYMENT_TARGET = 15.4;'),
      replace(
        /(?:\t+CODE_SIGN_ENTITLEMENTS = .*\n)?(\t+)CODE_SIGN_STYLE/g,
        '$1CODE_SIGN_ENTITLEMENTS = App/App.entitlements;\n$1CODE_SIGN_STYLE',
      ),
      replace(/developmentRegion = .*;/, `developmentRegion = "${LANGUAGE}";`),
      replace(/(knownRegions = \(\s*).*,/, `$1"${LANGUAGE}",`),
      ...listPrivacy,
    ],
    'App/App/Info.plist': [
      ...Object.entries(uses).map(([use, text]) => entry(use, `<string>${text}</string>`)),
      entry(
        'CFBundleURLTypes',
        `<array><dict><key>CFBundleURLSchemes</key><array><string>${SCHEME}</string></array></dict></array>`,
      ),
      replace(/(CFBundleDevelopmentRegion<\/key>\s*<string>)[^<]*/, `$1${LANGUAGE}`),
      entry('CFBundleLocalizations', `<array><string>${LANGUAGE}</string></array>`),
    ],
    [`App/App/${PRIVACY}`]: [
      newList,
      entry('NSPrivacyAccessedAPITypes', `<array>${accesses.join('')}\n\t</array>`),
    ],
    'App/App/App.entitlements': [
      newList,
      entry('com.apple.developer.networking.wifi-info', '<true/>'),
      entry('com.apple.developer.networking.multicast', '<true/>'),
      // Signing for the store makes it "production".
      hasPush
        ? entry('aps-environment', '<string>development</string>')
        : remove(/\s*<key>aps-environment<\/key>\s*<string>.*<\/string>/),
    ],
    'App/App/AppDelegate.swift': [
      hasPush
        ? addOnce('capacitorDidRegisterForRemoteNotifications', pushMethods, '}')
        : remove(/\s*func application.*RegisterForRemoteNotifications.*\n.*\n *}/g),
    ],
  },
  pictures: {
    [`${ASSETS}/AppIcon.appiconset/AppIcon-512@2x.png`]: { side: 1024, mark: 0.66 },
    [`${ASSETS}/Splash.imageset/splash-2732x2732.png`]: splash,
    [`${ASSETS}/Splash.imageset/splash-2732x2732-1.png`]: splash,
    [`${ASSETS}/Splash.imageset/splash-2732x2732-2.png`]: splash,
  },
}
