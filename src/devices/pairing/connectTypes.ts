import type { DeviceRecord } from '@/api/devices'
import type { ConnectType, ConnectTypeRecord } from '@/api/devices/pairing'
import type { Loose } from '@/api/loose'
import { kindOf, type ProductKind } from '../kinds'

export type Product = Loose<ConnectTypeRecord>

/** What the pages of pairing hand on. */
export interface Pairing {
  /** The new device, or the gateway that it is to join. */
  baseModel: DeviceRecord
  matchNetWorkDeviceModel: Product
}

interface Connection {
  /** It has to be told the store's Wi-Fi. */
  wifi?: true
  /** It joins a gateway of these kinds. */
  gateways?: ProductKind[]
  /** What the user does to the device first. */
  instructions?: Partial<Record<ProductKind, string>> & { usual: string }
}

const subDevice = {
  usual: '1.打开子设备（蓝灯常亮）\n2.长按子设备配网按键5S，至蓝灯闪烁',
  ZhiNengAnJianTriple: '向右滑动设备按钮，指示灯闪亮',
}

const connections: Partial<Record<ConnectType, Connection>> = {
  aliDirectConnection: {
    wifi: true,
    instructions: {
      usual: '请上电后长按配网按键5s，至灯闪烁',
      smartAudio: '请上电后长按配网按键，至配网提示音响起',
    },
  },
  aliNBDirectConnection: {
    instructions: { usual: '请确认指示灯（蓝灯）常亮', nbWeather: '请确认指示灯(绿灯)常亮' },
  },
  corvaneOtherDirectConnection: {},
  qzZigbeeSon: { gateways: ['zigbee4Gateway'], instructions: subDevice },
  aliLoRaSon: {
    gateways: ['loraGateWay', 'mainboardLora4G', 'superElectricityBoxLora', 'mainboardLora4GTwo'],
    instructions: subDevice,
  },
}

/** Nothing for a product that the app can't add. */
export const connectionOf = ({ type }: Product) => (type ? connections[type] : undefined)

export const kindOfProduct = ({ productKey }: Pick<Product, 'productKey'>) =>
  kindOf({ productkey: productKey ?? '' })

export function instructionFor(product: Product) {
  const instructions = connectionOf(product)?.instructions
  return instructions?.[kindOfProduct(product) ?? 'usual'] ?? instructions?.usual
}
