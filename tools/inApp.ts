// For the halves of the tools that are built into the app.
import { globalData, productionRoot, settings } from '@/api/environment'
import { sleep } from '@/platform/async'
import { relaunch, topPage } from '@/platform/pageStack'
import { signIn } from '@/session'
import { everyKind, everyPage, type Target } from '../tests/whole/targets'

const targets = new Map([...everyPage, ...everyKind])

/** Every page and device kind. */
export const names = [...targets.keys()]

export async function until(holds: () => boolean, ms: number) {
  for (const end = Date.now() + ms; !holds() && Date.now() < end; ) await sleep(50)
  return holds()
}

/** Signs in, on data of its own, and shows a tab; answers what to open for this name. */
export async function prepare(name: string) {
  await until(() => !!topPage.value, 30_000)
  settings.productionHost = `/stand-in/prod-${crypto.randomUUID()}`
  settings.speechHost = `${settings.productionHost}/speech`
  globalData.baseURL = productionRoot()
  await signIn('13800000001', 'velarin1')
  const target = (await targets.get(name)?.()) as Target
  await relaunch('pages/users/users')
  return target
}
