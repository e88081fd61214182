import { sameData } from '@/api/loose'
import { loadPage, openPage, topPage } from '@/platform/pageStack'

/** The only pages that a link from outside can open. */
const shared = [
  'pages/reportRepairNewGroup/repairMaintain/repairMaintainInfoSecDetail',
  'pages/reportRepairNewGroup/repairMaintain/repairMaintainInfoSecNewDetail',
] as const

/** Where `velarin://<page>?token=…` or `…#/<page>?token=…` leads. Nothing but the token is taken from it. */
export function linkedPage(address = '') {
  const [, wanted, query = ''] = address.match(/(?:^velarin:|#)\/*(\w[\w/]*)(?:\?([^#]*))?(?:#|$)/) ?? []
  const path = shared.find(path => path === wanted)
  // A plus sign in a token is no blank.
  const token = new URLSearchParams(query.replaceAll('+', '%2B')).get('token') ?? ''
  return path && { path, params: { token } }
}

/** For a link that comes while the app runs. The one that started the app comes this way once more. */
export async function followLink(address: string) {
  const link = linkedPage(address)
  if (!link) return
  // The app may go on to another page while this one's code comes; the link's belongs on top of that.
  await loadPage(link.path)
  const top = topPage.value
  if (top?.path !== link.path || !sameData(top.params, link.params)) await openPage(link.path, link.params)
}
