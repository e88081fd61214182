/*
 * Follows the app through its start. The first two tests bring it up with openApp and then work
 * the stored state, the page stack and the push callback by hand; the third leaves the app out and
 * loads only its HTML page in a frame. The push module is mocked, so a tap is a call of what the
 * app handed to receivePush.
 */
import { Preferences } from '@capacitor/preferences'
import { expect, onTestFinished, test, vi } from 'vitest'
import { globalData, inDevelopment, productionRoot, settings } from '@/api/environment'
import { back, switchTab, topPage } from '@/platform/pageStack'
import { receivePush } from '@/platform/push'
import { storageWritten, stored } from '@/platform/storage'
import { signIn } from '@/session'
import { startApp } from '@/start'
import html from '../index.html?raw'
import { openApp, users } from './app'

vi.mock('@/platform/push', () => ({ receivePush: vi.fn() }))

test('a tapped notice opens the messages; one that starts the app does so after the sign-in', async () => {
  settings.push = true
  await openApp()
  const [tap] = vi.mocked(receivePush).mock.calls[0]
  const messages = () =>
    expect.poll(() => topPage.value?.path).toBe('pages/homePagesGroup/reportMsgList/reportMsgList')
  tap()
  await signIn(users.manager.mobile, users.manager.password)
  await switchTab('pages/home/home')
  await messages()
  // The tap made before the sign-in is used up by the first visit to home; a second visit has to
  // stay there.
  back()
  await switchTab('pages/users/users')
  await switchTab('pages/home/home')
  expect(topPage.value?.path).toBe('pages/home/home')
  tap()
  await messages()
})

test('a restart finds the chosen service, and the token in the key store alone', async () => {
  await openApp(users.manager)
  const { token } = stored
  stored.Environment = 'Dev'
  await storageWritten()
  // Puts the base URL back to production, so that only the stored Environment can lead startApp to
  // the development service.
  Object.assign(globalData, { baseURL: productionRoot() })
  await startApp()
  expect(inDevelopment()).toBe(true)
  expect(stored.token).toBe(token)
  expect((await Preferences.get({ key: 'token' })).value).toBeNull()
})

test('a web view that is too old for the app is told so', async () => {
  const view = document.body.appendChild(document.createElement('iframe'))
  onTestFinished(() => view.remove())
  const withoutApp = html.replace(/<script type="module".*/, '')
  view.srcdoc = `<script>delete Array.prototype.at</script>${withoutApp}`
  await expect.poll(() => view.contentDocument?.body?.textContent).toContain('无法启动 Velarin')
})
