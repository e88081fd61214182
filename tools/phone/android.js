/*
 * Describes, as data, what turns the generated Android project into this app. For a file, `files`
 * holds a list of changes, a whole text, or null for removal; `pictures` holds the measures of
 * each image to draw. index.js stops if `faults` has an entry, and otherwise builds, lets the
 * framework add or sync the project, applies `files` and then draws `pictures`. Later runs go over
 * files that are already changed, so a new change must find its place again in its own result. The
 * changes to one file run in order, each on the text the last one left.
 */
import { existsSync } from 'node:fs'
import { addOnce, replace } from './changes.js'
import { DARK, hasPush, SCHEME, version, versionCode } from './settings.js'

/**
 * Begins inside the `android` folder, because `applyChanges` and `drawPictures` put the platform's
 * name before each path.
 */
const RES = 'app/src/main/res'

/**
 * Each becomes a `uses-permission` line before `</manifest>`. `addOnce` looks for the bare name
 * anywhere in the manifest, so a right that the template or an earlier run has put there isn't
 * listed twice.
 */
const rights = [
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

/**
 * Goes before the last `</activity>`. Its own `android:scheme` is the mark by which `addOnce`
 * knows on the next run that the filter is there. It ends without a line break, since `addOnce`
 * adds one.
 */
const links = `            <intent-filter>
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />
                <data android:scheme="${SCHEME}" />
            </intent-filter>`

/**
 * Takes the place of the whole opening tag, with any attributes that had. The `tools` namespace
 * must be declared here, because `noBackup` writes `tools:replace` further down and an undeclared
 * prefix breaks the manifest.
 */
const manifest = `<manifest xmlns:android="http://schemas.android.com/apk/res/android"
    xmlns:tools="http://schemas.android.com/tools">`

// Ours holds over what a library says.
const noBackup = `        android:dataExtractionRules="@xml/data_extraction_rules"
        tools:replace="android:allowBackup"`

// From Android 12 on, a move to a new phone takes the data along even without a backup.
const extractionRules = `<?xml version="1.0" encoding="utf-8"?>
<data-extraction-rules>
    <device-transfer>
        <exclude domain="root" />
        <exclude domain="file" />
        <exclude domain="database" />
        <exclude domain="sharedpref" />
        <exclude domain="external" />
    </device-transfer>
</data-extraction-rules>
`

// Around an older web view, the window's own background shows behind the system's bars.
const styles = `<?xml version="1.0" encoding="utf-8"?>
<resources>
    <color name="dark">${DARK}</color>

    <style name="AppTheme" parent="Theme.AppCompat">
        <item name="android:windowBackground">@color/dark</item>
        <item name="android:statusBarColor">@color/dark</item>
        <item name="android:navigationBarColor">@color/dark</item>
    </style>

    <style name="AppTheme.NoActionBar">
        <item name="windowActionBar">false</item>
        <item name="windowNoTitle">true</item>
        <item name="android:background">@null</item>
    </style>

    <style name="AppTheme.NoActionBarLaunch" parent="Theme.SplashScreen">
        <item name="windowSplashScreenBackground">@color/dark</item>
        <item name="windowSplashScreenAnimatedIcon">@drawable/splash</item>
        <item name="android:windowLightStatusBar">false</item>
    </style>
</resources>
`

/** Pixels for each of Android's points. */
const densities = Object.entries({ mdpi: 1, hdpi: 1.5, xhdpi: 2, xxhdpi: 3, xxxhdpi: 4 })

/** Of the template; its launch screens would be stretched to the shape of the phone. */
const placeholders = [
  'drawable/splash.png',
  'drawable/ic_launcher_background.xml',
  'drawable-v24/ic_launcher_foreground.xml',
  ...densities.flatMap(([name]) => [`drawable-port-${name}`, `drawable-land-${name}`]),
]

/**
 * Unlike the keys of `files`, this begins at the root of the repository: `existsSync` looks it up
 * from the working directory as soon as the module loads.
 */
const PUSH_ACCOUNT = 'android/app/google-services.json'
/**
 * Printed as one item of index.js's list, and only if Android is among the wanted platforms. The
 * folder should come from a run, not by hand: index.js takes an existing `android` for a finished
 * project and would call `sync` instead of `add`.
 */
const noPushAccount = `VITE_PUSH is on, but the push account's file ${PUSH_ACCOUNT} is missing: the app would crash.
  Put it there; a run without VITE_PUSH makes the folder.`

/** @type {import('./index.js').Project} */
export const android = {
  faults: hasPush && !existsSync(PUSH_ACCOUNT) ? [noPushAccount] : [],
  files: {
    'app/build.gradle': [
      replace(/versionCode .*/, `versionCode ${versionCode}`),
      replace(/versionName .*/, `versionName "${version}"`),
    ],
    'variables.gradle': [replace(/minSdkVersion = .*/, 'minSdkVersion = 26')],
    'app/src/main/AndroidManifest.xml': [
      ...rights.map(right =>
        addOnce(right, `    <uses-permission android:name="android.permission.${right}" />`, '</manifest>'),
      ),
      addOnce('android:scheme', links, '</activity>'),
      replace(/<manifest[^>]*>/, manifest),
      replace(/android:allowBackup=".*?"/, 'android:allowBackup="false"'),
      addOnce('android:dataExtractionRules', noBackup, 'android:allowBackup'),
    ],
    [`${RES}/xml/data_extraction_rules.xml`]: extractionRules,
    [`${RES}/values/styles.xml`]: styles,
    [`${RES}/values/ic_launcher_background.xml`]: [replace(/#\w+/, DARK)],
    ...Object.fromEntries(placeholders.map(name => [`${RES}/${name}`, null])),
  },
  pictures: Object.fromEntries(
    densities.flatMap(([name, scale]) => [
      [`${RES}/mipmap-${name}/ic_launcher.png`, { side: 48 * scale, mark: 0.66, corners: 0.2 }],
      [`${RES}/mipmap-${name}/ic_launcher_round.png`, { side: 48 * scale, mark: 0.66, corners: 0.5 }],
      // Of these two the system shows the middle two thirds, in a shape of its choice.
      [`${RES}/mipmap-${name}/ic_launcher_foreground.png`, { side: 108 * scale, mark: 0.44 }],
      [`${RES}/drawable-${name}/splash.png`, { side: 288 * scale, mark: 0.33 }],
    ]),
  ),
}
