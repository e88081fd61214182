/*
 * Describes two dimmer kinds that share a page; the second restarts by `Reboot`, yet its scheduled
 * restarts send `Rest`.
 */
import { cellular, type Kind, type Kinds } from '../kinds/kind'

const dimmer: Kind = {
  page: 'pages/deviceModelGroup/device/intelligentControlQuorin/intelligentControlQuorin',
  product: cellular,
  mainSwitch: 'PowerSwitch1',
}

export const lightKinds = {
  ZhiNengTiaoGuangQiPro: dimmer,
  ZhiNengKongZhiPelmora3: { ...dimmer, reboot: { Reboot: 1 }, timedRest: true },
} satisfies Kinds
