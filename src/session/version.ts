import { Capacitor } from '@capacitor/core'
import { settings } from '@/api/environment'
import { getAppVersion } from '@/api/login'
import type { Loose } from '@/api/loose'
import { confirm, tell } from '@/platform/dialogs'
import { version } from '../../package.json'

export const ownVersion = version

interface Offer {
  version?: string
  notes?: string
  /** Where the phone gets it. */
  url?: string
}

/** Where each kind of phone asks; a browser always has the newest version. */
const offers: Record<string, () => Promise<Loose<Offer> | undefined>> = {
  async android() {
    const { code, data } = await getAppVersion()
    if (code !== 0 || !data) return undefined
    return { version: data.versionName, notes: data.updateDescribe, url: data.url }
  },
  async ios() {
    if (!settings.appStoreLookup) return undefined
    const found = await fetch(settings.appStoreLookup)
      .then(reply => reply.json())
      .catch(() => undefined)
    const app = found?.results?.[0]
    return app && { version: app.version, notes: app.releaseNotes, url: app.artistViewUrl }
  },
}

const parts = (name: string) => name.split('.').map(part => Number.parseInt(part, 10))

/** Compares part by part: 1.3.0 is newer than 1.2.10. */
export function isNewer(offered: string, own: string) {
  const [theirs, ours] = [parts(offered), parts(own)]
  const place = theirs.findIndex((part, i) => part !== (ours[i] ?? 0))
  return place >= 0 && theirs[place] > (ours[place] ?? 0)
}

/** Offers a newer version to the user. True when there is none, false when that is unknown. */
export async function checkApp() {
  const offer = await offers[Capacitor.getPlatform()]?.()
  if (!offer) return false
  const { version, notes, url } = offer
  if (!version) return false
  if (!isNewer(version, ownVersion)) return true
  const news = `${version}更新内容\n${notes ?? ''}`
  const title = '检测到更新'
  if (!url || !/^https?:\/\//i.test(url)) {
    await tell(`${news}\n\n没有可用的下载地址，请联系管理员`, { title })
    return false
  }
  // Anyone on the way could exchange such a package.
  const warning = /^http:/i.test(url) ? '\n\n下载地址未加密，请只在可信的网络下更新' : ''
  if (await confirm(news + warning, { title, confirmText: '去更新', cancelText: '取消更新' })) {
    window.open(url, '_blank')
  }
  return false
}
