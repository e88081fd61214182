import type { DevicePropertyEntity, DeviceRecord, PropertyValueRemark } from '../../../src/api/devices'
import type { AirConditionerSlot } from '../../../src/api/devices/air'
import type { DeviceClass } from '../../../src/api/devices/classes'
import type { DevicePicture } from '../../../src/api/devices/pictures'
import { chance, type Metered } from '../../devices/meters'
import { pictureUrl } from '../../devices/pictures'
import { timeText } from '../../time'
import { seedSlots } from './air'
import { type PlayList, type Song, seedPlayLists, seedSongs } from './audio'
import { type KnownKind, kinds, type Values } from './kinds'
import { FIRST_DAY, plans } from './plans'

export type ProductKeys = Record<KnownKind, string>

export interface Device extends Metered {
  kind: KnownKind
  /** Its own in the store. */
  number: number
  /** What is stored about it; what follows from its values is added when it is read. */
  record: DeviceRecord & { devicePropertyEntities: DevicePropertyEntity[] }
  /** What it tells, in its own units. */
  values: Values
  /** It began without values and without a past. Until it is given a value, this is how a live read shows it. */
  untold?: 'noValues' | 'noEntry'
  /** Up to when a thermostat's temperatures have moved. */
  cooledAt?: number
  /** The gateway it reports through. */
  gateway?: string
  /** Left out of the store's energy analysis. */
  uncounted?: boolean
  hiddenChannels: number[]
  defaultChannel?: number
  /** An infrared controller whose own climate is not shown. */
  climateHidden?: boolean
  pictures: DevicePicture[]
  remarks: PropertyValueRemark[]
  /** The presses and openings that commands have caused, the oldest first. */
  events: { date: string; attr: string; value: unknown }[]
  /** Its air conditioners. */
  slots: AirConditionerSlot[]
  songs: Song[]
  playLists: PlayList[]
}

export interface StoreDevices {
  classes: (DeviceClass & { id: number })[]
  devices: Device[]
  /** It has been running: it has messages, pictures, a log and a total meter. */
  hasPast: boolean
  /** Whether all its timings and scenes were switched off. */
  stopped?: boolean
}

type Stored = 'description' | 'onlyName' | 'deviceName' | 'haveScheduleTask' | 'sold'

export interface Details extends Partial<Pick<DeviceRecord, Stored>> {
  offline?: boolean
  values?: Values
  untold?: Device['untold']
  /** The names of its channels. */
  channels?: Record<string, string>
  /** The kind of the gateway it reports through. */
  under?: KnownKind
}

export function newDevice(
  keys: ProductKeys,
  storeId: number,
  number: number,
  kind: KnownKind,
  nickName: string | null = null,
  { offline, values, untold, channels = {}, under: _, ...details }: Details = {},
): Device {
  const { name, hourly, values: usual } = kinds[kind]
  const iotId = `${kind}${storeId}x${number}`
  const sim = ['ICCID', 'CardID'].find(card => card in usual)
  const simNumber = `8986042019${`${storeId * 100_000 + number}`.padStart(10, '0')}`
  return {
    kind,
    number,
    iotId,
    untold,
    hourly: untold ? undefined : hourly && hourly * (0.4 + 1.2 * chance(iotId)),
    values: untold ? {} : { ...usual, ...(sim && { [sim]: simNumber }), ...values },
    hiddenChannels: [],
    pictures: [],
    remarks: [],
    events: [],
    slots: [],
    songs: [],
    playLists: [],
    record: {
      iotId,
      productkey: keys[kind],
      bindProductKey: keys[kind],
      bindPk: keys[kind],
      deviceName: (0x7c3e10000000 + storeId * 0x10000 + number * 0x101).toString(16).toUpperCase(),
      nickName,
      pkName: name,
      status: offline ? 0 : 1,
      classificationId: 0,
      storeId,
      createdTime: untold ? timeText() : '2025-03-18 10:24:36',
      haveScheduleTask: 0,
      devicePropertyEntities: Object.entries(channels).map(([realProperty, verProperty]) => ({
        iotId,
        realProperty,
        verProperty,
      })),
      ...(sim && {
        [sim]: simNumber,
        nbPhone: `14400${`${storeId * 10_000 + number}`.padStart(8, '0')}`,
        simActivationTime: '2025-03-18',
        simExpirationTime: '2027-03-17',
        nbFlow: 360,
        nbRemainFlow: 214.6,
        useGprs: 11.3,
      }),
      ...details,
    },
  }
}

/** Every ninth device has been photographed. */
const seedPictures = ({ iotId, kind, number }: Device): DevicePicture[] =>
  (number % 9 === 1 ? (['on', 'off'] as const) : []).map(look => ({
    id: `${iotId}${look}`,
    imgUrl: pictureUrl('prod', kinds[kind].picture, look),
  }))

export function seedDevices(keys: ProductKeys, storeId: number): StoreDevices {
  const plan = Object.entries(plans[storeId]?.() ?? {})
  const classes = plan
    .filter(([classificationName]) => classificationName)
    .map(([classificationName], i) => ({ id: storeId * 100 + i + 1, classificationName }))
  const rows = plan.flatMap(([name, rows]) => rows.map(row => [name, row] as const))
  const hasPast = rows.length > 0 && storeId !== FIRST_DAY
  const devices = rows.map(([name, [kind, nickName, details]], i) => {
    const device = newDevice(keys, storeId, i + 1, kind, nickName, details)
    device.record.classificationId =
      classes.find(({ classificationName }) => classificationName === name)?.id ?? 0
    if (!hasPast) return device
    device.pictures = seedPictures(device)
    device.slots = seedSlots(device)
    device.songs = seedSongs(device)
    device.playLists = seedPlayLists(device)
    return device
  })
  rows.forEach(([, [, , details]], i) => {
    const gateway = details?.under && devices.find(({ kind }) => kind === details.under)
    if (gateway) devices[i].gateway = gateway.iotId
  })
  return { classes, devices, hasPast }
}
