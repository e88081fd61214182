import { App as Phone } from '@capacitor/app'
import { Capacitor } from '@capacitor/core'
import { watch } from 'vue'
import { chooseEnvironment, globalData, settings } from '@/api/environment'
import { pageTable } from '@/pageTable'
import { followHistory } from '@/platform/history'
import { turnWithPhone } from '@/platform/orientation'
import { goBack, levels, onAwake, openPage, relaunch, tabOf, topPage, usePages } from '@/platform/pageStack'
import { receivePush } from '@/platform/push'
import { readStorage } from '@/platform/storage'

/** A tapped notice opens the messages; one that starts the app waits for the home tab. */
function openNotice() {
  if (tabOf.value) openPage('pages/homePagesGroup/reportMsgList/reportMsgList')
  else globalData.isPush = true
}

export async function startApp() {
  usePages(pageTable)
  followHistory(levels, goBack)
  if (Capacitor.isNativePlatform()) {
    Phone.addListener('backButton', () => goBack() || Phone.exitApp())
    watch(topPage, page => turnWithPhone(page?.options.turns ?? false))
  }
  if (settings.push) receivePush(openNotice)
  // The first page loads meanwhile.
  pageTable['pages/start/start'].load()
  await readStorage()
  onAwake(chooseEnvironment)
  await relaunch('pages/start/start')
}
