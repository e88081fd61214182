/*
 * Seed data for the audio products, keyed by product kind. The speaker helper holds one shared set
 * of values and lays each product's own over it, so an entry states just what it adds or changes.
 */
import type { ProductKind } from '../../../../src/devices/kinds'
import type { Kind, Values } from '.'
import { by4G } from './values'

/**
 * The caller's values are spread last and win over the shared ones: HuaShuJi3 ends up with Volume
 * 45, while the other two keep 6.
 */
const speaker = (name: string, values: Values): Kind => ({
  name,
  picture: 'speaker',
  values: {
    Volume: 6,
    InfraredState: 1,
    BackSwitch: 'ON',
    AdvertSwitch: 'ON',
    RedTrigger: 138,
    DownloadState: 'Finished',
    NoTriggerTime: 3,
    EnterpriseCtrl: '1',
    ...values,
  },
})

const withLists = { AdvertMode: 'Order', BackMode: 'Random', RedSpace: '2' }

export const audio = {
  HuaShuJi3: speaker('话术机三代', { ...by4G, Volume: 45 }),
  smartAudio4GOC: speaker('4G语音播放器', { ...by4G, ...withLists }),
  smartAudio: speaker('智能语音播放器', withLists),
} satisfies Partial<Record<ProductKind, Kind>>
