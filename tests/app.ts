import { render } from 'vitest-browser-vue'
import App from '@/App.vue'
import { globalData, productionRoot, settings } from '@/api/environment'
import { signIn } from '@/session'
import { startApp } from '@/start'
import '@/style.css'

/** Starts the app on data of its own, at the sign-in form or with an account signed in. */
export async function openApp(account?: { mobile: string; password: string }) {
  localStorage.clear()
  const trial = crypto.randomUUID()
  settings.productionHost = `/stand-in/prod-${trial}`
  settings.developmentHost = `/stand-in/dev-${trial}`
  globalData.baseURL = productionRoot()
  render(App)
  await startApp()
  if (account) await signIn(account.mobile, account.password)
}

/** Who can sign in at the stand-in. */
export const users = {
  manager: { mobile: '13800000001', password: 'velarin1' },
  /** May only look. */
  clerk: { mobile: '13800000002', password: 'velarin2' },
  /** Has a company without a store. */
  withoutStore: { mobile: '13800000003', password: 'velarin3' },
  /** May do next to nothing. */
  newcomer: { mobile: '13800000007', password: 'velarin7' },
  withoutCompany: { mobile: '13800000004', password: 'velarin4' },
}

interface Fault {
  path?: string
  answer: 'refuse' | 'late' | 'never' | number
  times?: number
}

/** Lets the service answer badly: `path` is how the calls begin. */
export const misbehave = ({ path = '', ...fault }: Fault) =>
  fetch(`${settings.productionHost}/faults`, { method: 'POST', body: JSON.stringify({ path, ...fault }) })
