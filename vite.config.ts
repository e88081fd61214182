import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import { playwright } from '@vitest/browser-playwright'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { standIn } from './service/plugin.ts'
import { findChromium } from './tools/chromium.js'

export default defineConfig({
  plugins: [
    vue(),
    // Vant's controls are written as <van-…> and bring their own styles.
    components({ dirs: [], dts: false, resolvers: [VantResolver()] }),
    standIn(),
  ],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  base: './',
  server: { host: true },
  test: {
    testTimeout: 8000,
    include: ['tests/**/*.test.ts'],
    browser: {
      enabled: true,
      headless: true,
      screenshotFailures: false,
      provider: playwright({ launchOptions: { executablePath: findChromium() } }),
      instances: [{ browser: 'chromium', viewport: { width: 390, height: 844 } }],
    },
  },
})
