import { hostInUse, onStandIn } from '@/api/environment'
import { broadcast, type Plan } from '@/platform/phone/udp'
import { dataCodes, guideCode, isReply, type WifiInfo } from './encoding'

const planFor = (wifi: WifiInfo): Plan => ({
  address: '255.255.255.255',
  port: 7001,
  replyPort: 18266,
  pause: 8,
  duration: 45_000,
  phases: [
    { lengths: guideCode, batch: guideCode.length, until: 2000 },
    { lengths: dataCodes(wifi), batch: 3, until: 6000 },
  ],
})

/** Tells devices in pairing mode a network, until one replies or `ended` says to stop. Answers what went wrong. */
export async function provision(wifi: WifiInfo, ended: AbortSignal) {
  const sending = new AbortController()
  ended.addEventListener('abort', () => sending.abort())
  try {
    await broadcast(planFor(wifi), {
      heard: bytes => isReply(bytes, wifi) && sending.abort(),
      signal: sending.signal,
      // The lengths spell out the password: no real service is sent them.
      relay: onStandIn() ? `${hostInUse()}/airwaves` : undefined,
    })
    return sending.signal.aborted
      ? undefined
      : 'SmartConfig配网超时\n请检查Wi-Fi密码，并让设备重新进入配网状态'
  } catch (error) {
    return `SmartConfig配网失败\n请检查手机的Wi-Fi和本地网络权限（${(error as Error).message}）`
  }
}
