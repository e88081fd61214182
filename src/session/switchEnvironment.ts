import { chooseEnvironment, inDevelopment } from '@/api/environment'
import { once } from '@/platform/async'
import { confirm } from '@/platform/dialogs'
import { relaunch } from '@/platform/pageStack'
import { clearStorage, stored } from '@/platform/storage'
import { endToken, signOut } from '.'

/** Asks, and begins anew on the other service, which has accounts and stores of its own. */
export const switchEnvironment = once(async () => {
  const [text, Environment] = inDevelopment() ? (['正式服', 'Prod'] as const) : (['测试服', 'Dev'] as const)
  if (!(await confirm(`切换到${text}?`, { title: '' }))) return
  if (stored.token) await signOut()
  endToken()
  clearStorage()
  stored.Environment = Environment
  chooseEnvironment()
  await relaunch('pages/start/start')
})
