/*
 * Opens pages that have little to do with each other: the web view, wheels and sliders, the
 * drawing and the demo video. They are pushed directly by path on top of the users tab, without a
 * row being tapped.
 */
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { settings } from '@/api/environment'
import { back, openPage, switchTab } from '@/platform/pageStack'
import { savedFiles } from '@/platform/phone/files'
import { openApp, users } from '../app'
import { button, sees, slide } from '../screen'
import { watchCalls } from '../service'

beforeEach(async () => {
  await openApp(users.manager)
  await switchTab('pages/users/users')
})

// The last two show that neither the app's own scheme nor a path without a scheme gets through.
test.each(['javascript:alert(1)', 'file:///etc/hosts', 'capacitor://localhost/', '/index.html'])(
  'the web view refuses %s',
  async url => {
    openPage('pages/myPagesGroup/webView/webView', { url })
    await sees('只能打开 http 或 https 网址')
  },
)

test('the web view shows a page without letting it run', async () => {
  // The page comes from the app's own origin; an empty sandbox value still denies it scripts and
  // the use of that origin.
  const url = `${location.origin}${settings.productionHost}/ua/userAgreement.html`
  openPage('pages/myPagesGroup/webView/webView', { url })
  await expect.element(screen.getByTitle('网页')).toHaveAttribute('sandbox', '')
})

test.each([
  ['timePicker/timePicker', 'button', '01时'],
  ['timePicker/newSlider', 'slider', ''],
  ['doubleScroll/doubleScrollerV', 'tab', '5'],
  ['doubleScroll/singleScrollV', 'listitem', ''],
] as const)('%s shows its control', async (path, role, name) => {
  openPage(`pages/myPagesGroup/${path}`)
  await expect.element(screen.getByRole(role, name ? { name } : {}).first()).toBeVisible()
})

test('an empty drawing has no preview', async () => {
  openPage('pages/myPagesGroup/canvasSignature/canvasSignature')
  await button('预览').click()
  await sees('签名不能为空')
})

test('the stepped slider snaps, also at its ends', async () => {
  openPage('pages/myPagesGroup/sliderNew/sliderNew')
  await expect.element(screen.getByRole('slider', { name: '滑动' })).toBeVisible()
  // 33 snaps to 30, while 120 and -97 end at 100 and 0, the two ends of the scale.
  for (const [by, shown] of [
    [33, 30],
    [120, 100],
    [-97, 0],
  ]) {
    slide('滑动', by)
    await sees(`滑动 | ${shown}%`)
  }
})

test('the demo video plays, and is downloaded only once', async () => {
  // A test before this one may have saved it.
  const videos = savedFiles('videos', 'video/mp4')
  for (const { name } of await videos.list()) await videos.remove(name)
  const calls = watchCalls()
  // The two names only count the rounds: the first has to download, the second must play the saved
  // copy.
  for (const _ of ['downloaded', 'saved']) {
    openPage('pages/myPagesGroup/screenPlay')
    await expect.poll(() => document.querySelector('video')?.currentTime).toBeGreaterThan(0)
    back()
    // Without this wait the next round could find the video of the page just left.
    await expect.poll(() => document.querySelector('video')).toBeNull()
  }
  expect(calls('demo.mp4')).toHaveLength(1)
})
