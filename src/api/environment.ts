import { reactive } from 'vue'
import { stored } from '@/platform/storage'

const SERVICE_PATH = '/qz-iot'

/** Set when the app is built (see README); the defaults reach the stand-in service of `npm start`. */
export const settings = {
  productionHost: import.meta.env.VITE_PRODUCTION_HOST || '/stand-in/prod',
  developmentHost: import.meta.env.VITE_DEVELOPMENT_HOST || '/stand-in/dev',
  /** Comes with the deployment. Most live reads send it; a few send the store's own position, where it has one. */
  positionId: import.meta.env.VITE_POSITION_ID || '0',
  /** The host of the region in which the buckets for pictures and recordings lie. */
  storageRegion: import.meta.env.VITE_STORAGE_REGION || '',
  /** The public addresses of the buckets, ending in "/". */
  productionStorage: import.meta.env.VITE_PRODUCTION_STORAGE || '',
  developmentStorage: import.meta.env.VITE_DEVELOPMENT_STORAGE || '',
  /** Where text becomes speech, and the app's key there. */
  speechHost: import.meta.env.VITE_SPEECH_HOST || '/stand-in/prod/speech',
  speechKey: import.meta.env.VITE_SPEECH_KEY || 'stand-in',
  /** The picture of the official account's QR code. */
  officialAccountCode: import.meta.env.VITE_OFFICIAL_ACCOUNT_CODE || '',
  /** What the about page says of the app's maker; the description may have several lines. */
  makerDescription:
    import.meta.env.VITE_MAKER_DESCRIPTION ||
    'Corvane为连锁门店提供用电管理与设备物联服务。\n从能耗、告警到报修和资产，门店的日常运营都可以在手机上完成。',
  makerAddress: import.meta.env.VITE_MAKER_ADDRESS || '—',
  makerPhone: import.meta.env.VITE_MAKER_PHONE || '—',
  demoVideo: import.meta.env.VITE_DEMO_VIDEO || '/stand-in/prod/demo.mp4',
  /** Notices need the phone project's own push account. */
  push: import.meta.env.VITE_PUSH === 'on',
  /** Answers the newest version in the iOS store; without it, none is offered there. */
  appStoreLookup: import.meta.env.VITE_APP_STORE_LOOKUP || '',
  /** Where the tiles of the maps lie, in WGS-84, and whose they are; the default needs no key. */
  mapTiles: import.meta.env.VITE_MAP_TILES || 'https://tile.openstreetmap.org/{z}/{x}/{y}.png',
  mapSource: import.meta.env.VITE_MAP_SOURCE || '© OpenStreetMap',
}

export const productionRoot = () => settings.productionHost + SERVICE_PATH
const developmentRoot = () => settings.developmentHost + SERVICE_PATH

export const globalData = reactive({
  /** The service root in use. */
  baseURL: productionRoot(),
  /** A notice that was tapped before any page was open; the home tab opens the messages. */
  isPush: false,
})

export const inDevelopment = () => globalData.baseURL === developmentRoot()

export const hostInUse = () => (inDevelopment() ? settings.developmentHost : settings.productionHost)

export const onStandIn = () => hostInUse().includes('/stand-in/')

/** The bucket of the environment in use. */
export function bucket() {
  const [name, storage] = inDevelopment()
    ? ['corvane-oss', settings.developmentStorage]
    : ['corvane-pro-oss', settings.productionStorage]
  const target = settings.storageRegion
    ? `https://${name}.${settings.storageRegion}`
    : `${hostInUse()}/bucket`
  return { name, target, aliHost: storage || `${target}/` }
}

/** Follows the stored choice; without one, the root in use stays. */
export function chooseEnvironment() {
  if (stored.Environment)
    globalData.baseURL = stored.Environment === 'Dev' ? developmentRoot() : productionRoot()
}
