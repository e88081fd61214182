// Makes or updates the Android and iOS projects from the built app: npm run phone [android|ios]
import { execSync } from 'node:child_process'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'

const run = (/** @type {string} */ command) => execSync(command, { stdio: 'inherit' })

/** The tool behind this needs a newer Node.js than the app. */
const capacitor = (/** @type {string} */ words) =>
  run(`npx --yes -p node@22 node node_modules/@capacitor/cli/bin/capacitor ${words}`)

const { version, versionCode } = JSON.parse(readFileSync('package.json', 'utf8'))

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
    'android/app/src/main/AndroidManifest.xml': [
      [
        /(<uses-permission android:name="android.permission.INTERNET" \/>)\n<\/manifest>/,
        `$1
    <uses-permission android:name="android.permission.ACCESS_COARSE_LOCATION" />
    <uses-permission android:name="android.permission.ACCESS_FINE_LOCATION" />
</manifest>`,
      ],
    ],
  },
  ios: {
    'ios/App/App.xcodeproj/project.pbxproj': [
      [/CURRENT_PROJECT_VERSION = .*;/g, `CURRENT_PROJECT_VERSION = ${versionCode};`],
      [/MARKETING_VERSION = .*;/g, `MARKETING_VERSION = ${version};`],
    ],
    'ios/App/App/Info.plist': [
      [
        /(<plist .*>\n<dict>\n)(?!\t<key>NSLocation)/,
        `$1\t<key>NSLocationWhenInUseUsageDescription</key>
\t<string>在地图上显示您与门店的位置</string>
`,
      ],
    ],
  },
}

const wanted = process.argv.slice(2)
run('npm run build')
for (const platform of wanted.length ? wanted : Object.keys(statements)) {
  capacitor(`${existsSync(platform) ? 'sync' : 'add'} ${platform}`)
  for (const [file, changes] of Object.entries(statements[platform])) {
    const text = changes.reduce((text, [from, to]) => text.replace(from, to), readFileSync(file, 'utf8'))
    writeFileSync(file, text)
  }
}
