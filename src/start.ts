/*
 * Starts the app: it connects pages, history, back button, orientation and push notices, then
 * opens the first page. The page table has to be in place before anything is opened, and storage
 * is read before the first launch, which goes to a linked page if the launch address names one,
 * otherwise to the start page.
 */
import { App as Phone } from '@capacitor/app'
import { Capacitor } from '@capacitor/core'
import { watch } from 'vue'
import { chooseEnvironment, globalData, settings } from '@/api/environment'
import { firstPage } from '@/pages/start/firstPage'
import { followHistory } from '@/platform/history'
import { turnWithPhone } from '@/platform/orientation'
import { goBack, levels, onAwake, openPage, relaunch, tabOf, topPage, usePages } from '@/platform/pageStack'
import { receivePush } from '@/platform/push'
import { readStorage } from '@/platform/storage'
import { followLink, linkedPage } from '@/repair/links'

/** A tapped notice opens the messages; one that starts the app waits for the home tab. */
function openNotice() {
  if (tabOf.value) openPage('pages/homePagesGroup/reportMsgList/reportMsgList')
  else globalData.isPush = true
}

const launchAddress = async () =>
  Capacitor.isNativePlatform() ? (await Phone.getLaunchUrl())?.url : location.href

export async function startApp() {
  // The start page is at hand at once; the table of the others is loaded when one is first asked
  // for.
  usePages(async path =>
    path === 'pages/start/start' ? firstPage : (await import('@/pageTable')).pageTable[path],
  )
  followHistory(levels, goBack)
  // The app exits only when `goBack` returns something falsy.
  if (Capacitor.isNativePlatform()) Phone.addListener('backButton', () => goBack() || Phone.exitApp())
  watch(topPage, page => turnWithPhone(page?.options.turns ?? false))
  if (settings.push) receivePush(openNotice)
  // Both run side by side, and the slower one sets when the launch goes on.
  const [link] = await Promise.all([launchAddress().then(linkedPage), readStorage()])
  onAwake(chooseEnvironment)
  await (link ? relaunch(link.path, link.params) : relaunch('pages/start/start'))
  // Listening begins after the first page is open, so a later link doesn't compete with the
  // launch.
  if (Capacitor.isNativePlatform()) Phone.addListener('appUrlOpen', ({ url }) => followLink(url))
}
