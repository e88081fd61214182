import type { DeviceRecord } from '@/api/devices'
import { getGatewaySonDeviceList } from '@/api/devices/controllers'
import { getMatchNetGetDeviceInfo, postOpenZigbeeGatewayAddSon } from '@/api/devices/pairing'
import { listOf } from '@/api/loose'
import { refusedOnce } from '@/api/request'
import { stored } from '@/platform/storage'
import { isKind, type ProductKind } from '../kinds'
import { connectionOf, type Pairing } from './connectTypes'
import type { WifiInfo } from './encoding'
import { provision } from './provisioning'

/** How a new device is called, and how its arrival shows. */
interface Link {
  /** Answers what went wrong. */
  call?(ended: AbortSignal): Promise<string | undefined>
  /** The device, once it is there. */
  find(seconds: number): Promise<DeviceRecord | undefined>
}

/** These are given 40 s, whatever the service says of them before. */
const slowKinds: ProductKind[] = [
  'airCondition',
  'centrifugalSpray',
  'entranceGuard',
  'fourpulseSpray',
  'gateway',
  'gateway4G',
  'hxdAirControl',
  'infraredContro',
  'loraAirControl',
  'loraWeather',
  'nbControlWeather',
  'nbControlWeather02',
  'nbDoorAccessControl',
  'nbGatewayEle',
  'nbInfraredRemoteControl',
  'nbSmartEleBox',
  'nbTwoWater',
  'nbWaterMeter',
  'nbWeather',
  'oldFourSpray',
  'rollingDoor',
  'smartAudio',
  'socketLoRa',
  'sosLoRa',
  'weather',
  'ZhiNengAnJianTriple',
  'zigbee4Gateway',
  'zigBeeGateWay',
  'zigBeeSocket',
  'ZigBeeTemperatureSensing',
]

function direct(device: DeviceRecord, wifi?: WifiInfo): Link {
  const refused = refusedOnce()
  const least = isKind(device, ...slowKinds) ? 40 : 5
  return {
    call: wifi && (ended => provision(wifi, ended)),
    async find(seconds) {
      const reply = await getMatchNetGetDeviceInfo(device.iotId, stored.storeId, device.productkey)
      return !refused(reply) && reply.data?.status === 'ONLINE' && seconds >= least ? device : undefined
    },
  }
}

const idsOf = (sons?: DeviceRecord[] | null) => listOf(sons).map(son => son.iotId)

function through({ iotId }: DeviceRecord): Link {
  const refused = refusedOnce()
  // Unconfirmed: that a ZigBee gateway lists its sub-devices without the `type` 'zigbee'.
  const readSons = () => getGatewaySonDeviceList(stored.storeId, iotId)
  /** What the gateway had before it was first opened. */
  let baseline: string[] | undefined
  /** Unconfirmed: that a refused list means no sub-device yet. */
  let assumed = false
  return {
    async call(ended) {
      if (!baseline) {
        const { code, data } = await readSons()
        assumed = code !== 0
        baseline ??= assumed ? [] : idsOf(data)
      }
      if (ended.aborted) return undefined
      const { code, msg } = await postOpenZigbeeGatewayAddSon(iotId, '')
      return code === 0 ? undefined : msg || '操作失败'
    },
    async find() {
      if (!baseline) return undefined
      const reply = await readSons()
      if (refused(reply)) return undefined
      const sons = listOf(reply.data)
      // Several at once were there before, after all.
      if (assumed && sons.length > 1) baseline = idsOf(sons)
      assumed = false
      return sons.filter(son => !baseline?.includes(son.iotId)).at(-1)
    },
  }
}

export const linkFor = ({ baseModel, matchNetWorkDeviceModel }: Pairing, wifi?: WifiInfo) =>
  connectionOf(matchNetWorkDeviceModel)?.gateways ? through(baseModel) : direct(baseModel, wifi)
