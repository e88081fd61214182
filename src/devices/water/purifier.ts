import type { DeviceRecord } from '@/api/device'
import { getPurifierStatus, type PurifierStatus } from '@/api/device/water'
import type { Loose } from '@/api/loose'
import type { ServiceReply } from '@/api/request'

type Status = Loose<PurifierStatus>

function statusIn(text?: string | null): Status | undefined {
  try {
    return JSON.parse(text ?? '') ?? undefined
  } catch {
    return undefined
  }
}

/** Makes a call that wants the true IMEI, which only the purifier's status tells. */
export async function byImei({ iotId, imei }: DeviceRecord, call: (imei: string) => Promise<ServiceReply>) {
  const known = imei || statusIn((await getPurifierStatus(iotId)).data)?.imei
  return known ? call(known) : { code: 1, msg: '未能读取设备的IMEI，请稍后重试' }
}
