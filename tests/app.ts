import { page as screen } from 'vitest/browser'
import { render } from 'vitest-browser-vue'
import App from '@/App.vue'
import { type DeviceRecord, getDeviceByClass } from '@/api/device'
import { globalData, productionRoot, settings } from '@/api/environment'
import { isKind, type ProductKind } from '@/devices/kinds'
import { stored } from '@/platform/storage'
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
  await startApp()
  // Not before: it would draw the pages that the test before has left.
  render(App, { global: { config: { errorHandler: error => Promise.reject(error) } } })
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

export const button = (name: string | RegExp) => screen.getByRole('button', { name, exact: true })

/** A device of the current store, online. */
export async function findDevice(kind: ProductKind): Promise<DeviceRecord> {
  const { data } = await getDeviceByClass(-1, stored.storeId)
  const found = data?.devices?.find(device => isKind(device, kind) && device.status === 1)
  if (!found) throw new Error(`no ${kind}`)
  return found
}
