import { cardValue, type DeviceRecord, isOnline } from '@/api/devices'
import { numberOf, worded } from '@/api/loose'
import { isKind, traitsOf } from '../kinds'
import { nameOf } from '../names'
import { breakerPoles, drawnBreaker, monitorPoles } from '../power/breakers'
import { valuesOf } from '../reader'
import { busModelOf, thermostatModels } from '../thermostats/models'

/** A breaker is drawn by its poles, every other device has pictures at the service. */
export type Picture = { poles: number; neutral: boolean } | { url?: string | null }

/** What every list tells of a device. */
interface Card {
  name: string
  /** The user's note, or else the serial. */
  note: string
  onlyName: string
  /** Some breakers have none. */
  picture?: Picture
  /** Its live values, or only its state. */
  lines: string[]
}

const extra = ({ extraPropertyVos }: DeviceRecord, identifier: string) =>
  `${valuesOf(extraPropertyVos)[identifier] ?? ''}`

function pictureOf(device: DeviceRecord): Picture | undefined {
  const breaker = isKind(device, 'switch')
  const type = breaker
    ? extra(device, 'Type')
    : isKind(device, 'YongDianPelmora') && extra(device, 'NolkType')
  if (!type) return { url: isOnline(device) ? device.onlineListUrl : device.offlineListUrl }
  const poles = breaker ? breakerPoles(type) : monitorPoles(type)
  return poles ? drawnBreaker(poles, breaker ? extra(device, 'LeakageProtection') : 0) : undefined
}

/** Follows the serial of a breaker that monitors its load. */
export function polesNote(device: DeviceRecord) {
  const nolkType = isKind(device, 'YongDianPelmora') && extra(device, 'NolkType')
  return nolkType ? ` (${nolkType}P)` : ''
}

const shortSerial = ({ deviceName }: DeviceRecord) => deviceName?.split('_').at(-1) ?? ''

const noteOf = (device: DeviceRecord) => device.description || shortSerial(device) + polesNote(device)

/** The second line where a device is chosen: only the serials of air switches are shortened. */
export const captionOf = (device: DeviceRecord) =>
  device.description || (isKind(device, 'switch') ? shortSerial(device) : (device.deviceName ?? ''))

/** The lists of a store name the first nine models, those of a controller all. */
function modelOf(device: DeviceRecord, ofController: boolean) {
  if (!isKind(device, 'WenKongQi485')) return undefined
  const code = numberOf(cardValue(device, 'Model'))
  return code !== undefined && (ofController || code < 10) ? thermostatModels[code]?.name : undefined
}

function linesOf(device: DeviceRecord, ofController: boolean) {
  if (!isOnline(device)) return ['离线']
  if (!device.propertyVos) return ['在线']
  const model = modelOf(device, ofController)
  return device.propertyVos.map(
    ({ key, desc, value }) =>
      (ofController && key !== 'Model' ? undefined : model) ??
      `${desc ?? ''} ${worded(value) || '--'}`.trim(),
  )
}

export const cardOf = (device: DeviceRecord, ofController = false): Card => ({
  name: nameOf(device),
  note: noteOf(device),
  onlyName: device.onlyName ?? '',
  picture: pictureOf(device),
  lines: linesOf(device, ofController),
})

/** The parameter of the switch on a device's card; offline devices and most kinds have no switch. */
export function quickSwitch(device: DeviceRecord) {
  return isOnline(device) && device.switchStatus !== null ? traitsOf(device).mainSwitch : undefined
}

export const ignoresSwitch = (device: DeviceRecord) =>
  isKind(device, 'WenKongQi485') && busModelOf(device).power === 'watched'
