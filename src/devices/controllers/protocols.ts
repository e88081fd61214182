import type { DeviceRecord } from '@/api/device'
import type { Choice } from '@/platform/dialogs'
import { kindOf, type ProductKind } from '../kinds'

/** Which meters a gateway reads, by the value of its `MeterProtocol`. */
const protocols = {
  MODBUS: 'Corvane-KLVM4170',
  KLVM6023: 'Corvane-KLVM4170',
  DLT645: '正泰/德力西-DLT645',
  'DLT645-9600': '正泰-DTSU666-D',
  MODBUS2: '正泰-DTSU666-MODBUS',
  AEW100: '安科瑞-AEW100',
  KLVRQEH: 'Corvane-KLVRQEH',
  'DTSU666-MODBUS': '正泰-DTSU666',
}
type Protocol = keyof typeof protocols

const box: Protocol[] = ['KLVM6023', 'DLT645', 'AEW100', 'KLVRQEH']
const bus: Protocol[] = ['MODBUS', 'DLT645', 'DLT645-9600']

const protocolsOf: Partial<Record<ProductKind, Protocol[]>> = {
  gateway: box,
  zigBeeGateWay: box,
  CAT1GateWay: box,
  eleBoxGateWayLoRa: box,
  ZCWiFiDianXiang: box,
  superElectricityBoxLora: [...box, 'DTSU666-MODBUS'],
  SuperGsteWayTen: bus,
  SuperKongZhiPelmora: [...bus, 'MODBUS2'],
  SuperKongZhiPelmora2: [...bus, 'MODBUS2'],
}

const choices = (values: Protocol[]): Choice<string>[] =>
  values.map(value => ({ text: protocols[value], value }))

/** Those that most meters speak. */
export const usualProtocols = choices(['DLT645', 'AEW100'])

/** The protocols that a gateway or controller can speak with its meters. */
export function meterProtocols(device: Pick<DeviceRecord, 'productkey'>) {
  const kind = kindOf(device)
  const own = kind && protocolsOf[kind]
  return own ? choices(own) : usualProtocols
}
