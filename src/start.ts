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

/** A tapped notice opens the messages; one that starts the app waits for the home tab. */
function openNotice() {
  if (tabOf.value) openPage('pages/homePagesGroup/reportMsgList/reportMsgList')
  else globalData.isPush = true
}

export async function startApp() {
  usePages(async path =>
    path === 'pages/start/start' ? firstPage : (await import('@/pageTable')).pageTable[path],
  )
  followHistory(levels, goBack)
  if (Capacitor.isNativePlatform()) {
    Phone.addListener('backButton', () => goBack() || Phone.exitApp())
    watch(topPage, page => turnWithPhone(page?.options.turns ?? false))
  }
  if (settings.push) receivePush(openNotice)
  await readStorage()
  onAwake(chooseEnvironment)
  await relaunch('pages/start/start')
}
