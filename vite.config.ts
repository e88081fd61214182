import { existsSync, readdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import { playwright } from '@vitest/browser-playwright'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { standIn } from './service/plugin.ts'
import { findChromium } from './tools/chromium.js'
import { iconFontFile } from './tools/iconFont.ts'
import { inlineIcons } from './tools/icons.ts'
import { pinyinModule } from './tools/pinyin.ts'

const vantStyles = readdirSync(new URL('./node_modules/vant/es', import.meta.url))
  .map(control => `vant/es/${control}/style/index`)
  .filter(style => existsSync(new URL(`./node_modules/${style}.mjs`, import.meta.url)))

// Tests run where it is noon just now, the stand-in too: no day ends under them.
const east = 12 - new Date().getUTCHours()
const timezoneId = `Etc/GMT${east > 0 ? -east : `+${-east}`}`
if (process.env.VITEST) process.env.TZ = timezoneId

export default defineConfig({
  plugins: [
    vue(),
    // Vant's controls are written as <van-…> and bring their own styles.
    components({ dirs: [], dts: false, resolvers: [VantResolver()] }),
    pinyinModule(),
    inlineIcons(),
    iconFontFile(),
    standIn(),
  ],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  // Its controls are found as pages load; bundling them only then would reload the page under the user's hands.
  optimizeDeps: { include: ['vant/es', ...vantStyles, ...(process.env.VITEST ? ['axe-core'] : [])] },
  define: { __VUE_OPTIONS_API__: 'false' },
  base: './',
  build: {
    target: ['chrome92', 'ios15.4'],
    // The charts are the largest part.
    chunkSizeWarningLimit: 600,
    // Each file costs a round trip, so what is needed together lies together.
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            { name: 'first', tags: ['$initial'] },
            { name: 'storage', test: /capacitor-secure-storage|@capacitor\/preferences/ },
            { name: 'shared', minShareCount: 4 },
          ],
        },
      },
    },
  },
  test: {
    // Enough for a machine that is busy with other things; they cost time only when a test fails.
    testTimeout: 180_000,
    hookTimeout: 120_000,
    expect: { poll: { timeout: 45_000 } },
    restoreMocks: true,
    silent: 'passed-only',
    // What the user has been told is no fault.
    onUnhandledError: error => error.name !== 'Settled',
    include: ['tests/**/*.test.ts'],
    browser: {
      enabled: true,
      headless: true,
      screenshotFailures: false,
      provider: playwright({
        actionTimeout: 45_000,
        contextOptions: { timezoneId },
        launchOptions: {
          executablePath: findChromium(),
          // A microphone that beeps, and is allowed
          args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
        },
      }),
      instances: [{ browser: 'chromium', viewport: { width: 390, height: 844 } }],
    },
  },
})
