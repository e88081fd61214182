import type { DeviceRecord, PropertyValue } from '@/api/devices'
import type { PathWith } from '@/platform/pageStack'
import type { Protocol } from '../controllers/protocols'
import type { ProductRow } from '../settings/product'
import type { ProductKind } from '.'

/** What the shared pages need to know of a kind of device. */
export interface Kind {
  /** What a tap on the device opens. */
  page: PathWith<{ item: DeviceRecord }>
  /** Its rows under "智能产品信息", besides those that every device has. */
  product: readonly ProductRow[]
  /** The command that restarts it, unless that is `Rest`. */
  reboot?: Record<string, PropertyValue>
  /** Its scheduled restarts send `Rest` all the same. */
  timedRest?: true
  /** Its timings are deleted by their id and its product key. */
  keyedJobs?: true
  /** The identifier of the switch on its card, which sends ON and OFF. */
  mainSwitch?: string
  /** That switch knows only one command, to open, and is drawn as a button. */
  onlyOpens?: true
  /** What a long press offers besides names and pictures. */
  menu?: 'controller' | 'meter' | 'breaker'
  /** Its settings name its branches. */
  branches?: true
  /** Its settings show its Wi-Fi. */
  wifi?: true
  /** How many of its units make a degree in the history of a thermostat. */
  toADegree?: number
  /** It drives air conditioners with the codes of the infrared library. */
  codeLibrary?: true
  /** How many air conditioners it drives, where that isn't five. */
  slots?: number
  /** What it can speak with meters, unless that is the usual. */
  protocols?: readonly Protocol[]
  /** As an electric box, it offers to search for sub-devices. */
  searches?: true
  /** As an electric box, it checks which sub-devices it still has before they are listed. */
  rechecks?: true
}

/** A family's kinds; one without a row is `plain`. */
export type Kinds = Partial<Record<ProductKind, Kind>>

/** Where most device pages lie. */
export const info = 'pages/devicesPagesGroup/deviceInfo'

/** A kind of which nothing more is known. */
export const plain: Kind = { page: `${info}/deviceInfo`, product: ['log'] }

// Product rows that many kinds have
export const replaceable: ProductRow[] = ['log', 'renew']
export const withCard: ProductRow[] = [...replaceable, 'card']
export const restarts: ProductRow[] = [...replaceable, 'reboot', 'reboots']
export const cellular: ProductRow[] = [...restarts, 'card', 'firmware', 'upgrade']
export const withModule: ProductRow[] = [...cellular, 'module']
