import { App as Phone } from '@capacitor/app'
import { Capacitor } from '@capacitor/core'
import { watch } from 'vue'
import { chooseEnvironment, globalData, settings } from '@/api/environment'
import { pageTable } from '@/pageTable'
import { dismissDialogs } from '@/platform/dialogs'
import { followHistory, syncHistory } from '@/platform/history'
import { turnWithPhone } from '@/platform/orientation'
import { back, depth, onAwake, openPage, relaunch, tabOf, topPage, usePages } from '@/platform/pageStack'
import { receivePush } from '@/platform/push'
import { readStorage } from '@/platform/storage'

/** The phone's back key and the browser's back button: first close a dialogue, then a page. */
function goBack(steps = 1) {
  if (dismissDialogs()) {
    syncHistory(depth.value)
    return true
  }
  return back(steps)
}

/** A tapped notice opens the messages; one that starts the app waits for the home tab. */
function openNotice() {
  if (tabOf.value) openPage('pages/homePagesGroup/reportMsgList/reportMsgList')
  else globalData.isPush = true
}

export async function startApp() {
  usePages(pageTable)
  followHistory(goBack)
  if (Capacitor.isNativePlatform()) {
    Phone.addListener('backButton', () => goBack() || Phone.exitApp())
    watch(topPage, page => turnWithPhone(page?.options.turns ?? false))
  }
  if (settings.push) receivePush(openNotice)
  await readStorage()
  onAwake(chooseEnvironment)
  await relaunch('pages/start/start')
}
