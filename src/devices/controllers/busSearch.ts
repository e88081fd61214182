import { type DeviceRecord, postDeviceInfo } from '@/api/devices'
import { settings } from '@/api/environment'
import { type Id, refused } from '@/api/request'
import { nothingIfSettled } from '@/platform/async'
import { type Choice, chooseAction, confirm, pick, tell, toast } from '@/platform/dialogs'
import { openPage, unlessLeft } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { positionId } from '@/session'
import { control, mayControl, PASSED_ON } from '../control'
import { isKind, traitsOf } from '../kinds'
import { valuesOf } from '../reader'
import { meterProtocols, usualProtocols } from './protocols'

const tellSearching = () =>
  tell('子设备全部搜索上线需要几分钟时间，请耐心等待和随时查看', {
    title: '搜索子设备中...',
    confirmText: '好的',
  })

/** Whether a search has started; a user who is still on the page is told so. */
export async function announced(starting: Promise<boolean>, say = tellSearching) {
  if (await unlessLeft(starting).catch(nothingIfSettled)) await say()
  return starting
}

const tellsSearch = (device: DeviceRecord) => isKind(device, 'SuperKongZhiPelmora2')

/** What the device says of its bus: null when it doesn't answer, nothing when the user has been told why not. */
async function readBus(device: DeviceRecord, position: Id = settings.positionId) {
  const { iotId, classificationId } = device
  const reply = await unlessLeft(
    postDeviceInfo({ list: [iotId] }, position, stored.storeId, classificationId).catch(nothingIfSettled),
  )
  if (!reply || refused(reply)) return undefined
  const entry = reply.data?.[0]
  if (!entry) return null
  const { MeterProtocol, SearchFlag } = valuesOf(entry.propertyVo?.propertyVos)
  return { protocol: MeterProtocol, searching: tellsSearch(device) && Number(SearchFlag) === 1 }
}

/** The last read of its page is enough, unless the device tells whether it is searching. */
async function knownBus(device: DeviceRecord) {
  const { MeterProtocol: protocol } = device
  const last = protocol === undefined || tellsSearch(device) ? undefined : { protocol, searching: false }
  if (last?.protocol) return last
  // The protocol may have been set since.
  const read = await readBus(device)
  if (read) return { ...read, protocol: read.protocol || protocol }
  if (!last && read === null) toast('未能读取设备状态，请稍后再试')
  return last
}

const pickProtocol = (options: Choice<string>[]) => pick({ title: '请先选择电表协议', options })

/** A device searches only for meters whose protocol it knows. */
async function setProtocol(device: DeviceRecord) {
  const value = await pickProtocol(meterProtocols(device))
  return value !== undefined && control(device, { MeterProtocol: value })
}

const kinds = [
  { text: '全部地址搜索', value: 'all' },
  { text: '指定地址搜索', value: 'some' },
] as const
const hint = `【全部地址搜索】，适用于一次搜索很多个子设备
【指定地址搜索】，适用于快速搜索个别子设备`

/** Asks where to search, and starts there. */
async function startSearch(device: DeviceRecord): Promise<boolean> {
  const kind = await chooseAction([...kinds], '选择搜索子设备方式', hint)
  if (kind === 'all') return (await confirm('是否搜索子设备')) && control(device, { Search: '' })
  if (!kind) return false
  const addresses = await openPage(
    'pages/devicesPagesGroup/deviceInfo/superGateway/superGatewaySpecifySearch',
  )
  return !!addresses && control(device, { SpecifiedSearch: addresses })
}

/** Makes a controller or gateway search its bus for sub-devices; true when a search runs. */
export async function searchSubDevices(device: DeviceRecord) {
  const bus = await knownBus(device)
  if (!bus) return false
  if (bus.searching) {
    await tellSearching()
    return true
  }
  if (!bus.protocol && !(await unlessLeft(setProtocol(device)))) return false
  return announced(startSearch(device))
}

/** The same for a controller that knows no addresses, and takes its first protocol with the search. */
export async function searchWholeBus(device: DeviceRecord) {
  const bus = await knownBus(device)
  if (!bus) return false
  const MeterProtocol = bus.protocol ? undefined : await pickProtocol(meterProtocols(device))
  const sure = bus.protocol ? await confirm('是否搜索子设备') : !!MeterProtocol
  return sure && announced(control(device, { Search: '', MeterProtocol }))
}

// Electric boxes ask less.

/** Electric boxes that can search for sub-devices, for users who may control them. */
export const canSearch = (box: DeviceRecord) => mayControl() && !!traitsOf(box).searches

/** Without a protocol a box finds everything but meters; the user may name one first. */
async function askProtocol() {
  const choose = await confirm('若接电表，请先选择电表协议；若无电表，可直接搜索', {
    title: '当前设备未选择电表协议',
    confirmText: '选择协议',
    cancelText: '直接搜索',
  })
  if (!choose) return {}
  const MeterProtocol = await pickProtocol(usualProtocols)
  return MeterProtocol === undefined ? undefined : { MeterProtocol }
}

export async function searchBox(box: DeviceRecord) {
  if (!(await confirm('是否搜索子设备'))) return
  // The page may not have been able to read the box yet.
  const ready =
    isKind(box, 'nbGatewayEle') || box.MeterProtocol || (await readBus(box, positionId()))?.protocol
  const protocol = ready ? {} : await askProtocol()
  if (protocol) await control(box, { Search: '', ...protocol }, { done: PASSED_ON })
}
