import type { DeviceRecord } from '@/api/devices'
import type { Choice } from '@/platform/dialogs'
import { traitsOf } from '../kinds'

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
export type Protocol = keyof typeof protocols

const choices = (values: readonly Protocol[]): Choice<string>[] =>
  values.map(value => ({ text: protocols[value], value }))

/** Those that most meters speak. */
export const usualProtocols = choices(['DLT645', 'AEW100'])

/** The protocols that a gateway or controller can speak with its meters. */
export function meterProtocols(device: Pick<DeviceRecord, 'productkey'>) {
  const own = traitsOf(device).protocols
  return own ? choices(own) : usualProtocols
}
