/*
 * Lists a store's devices, tells their live values and carries out commands. Lists are filtered
 * from the store's devices and turned into records, while live values are fetched separately for
 * the ids a client names. Commands go to a device only while its status says it is online, and are
 * logged after they are carried out.
 */
import { Hono } from 'hono'
import type { ControlCommand, PropertyReadReply, PropertyReadRequest } from '../../../src/api/devices'
import { command, setSlowly } from '../../devices/command'
import { myDevice, OFFLINE, onDevice, onStore } from '../../devices/find'
import { liveValues, toRecord } from '../../devices/live'
import { logCommand, writeLog } from '../../devices/log'
import { awkward, refuse } from '../../reply'
import { CONTROL, needs, SET_PARAM } from '../../rights'
import type { Device } from '../../seed/devices'
import type { StandIn } from '../../standIn'
import type { World } from '../../world'

/** Devices as the lists show them, their live values, and commands. */
export const device = new Hono<StandIn>()

/** Search texts come without blanks and signs. */
const plain = (text: unknown) => `${text ?? ''}`.replace(/[^\p{L}\p{N}]/gu, '').toLowerCase()

/**
 * The nickname hides the product's name: pkName is searched only when there is no nickname. An
 * empty key is part of any text, so a search without letters or digits finds everything.
 */
const isNamed = ({ record }: Device, key: string) =>
  [record.nickName || record.pkName, record.description, record.onlyName, record.deviceName].some(text =>
    plain(text).includes(key),
  )

const listed = (world: World, devices: Device[]) =>
  awkward(
    devices.map(device => toRecord(world.name, device)),
    ['description', 'onlyName', 'haveScheduleTask', 'createdTime'],
  )

device.get(
  '/app/device/v3/getClassDevice',
  onStore<{ classId: string; searchKey?: string }>(({ devices }, { classId, searchKey }, c) => {
    // The key is stripped in the same way as the texts it is compared with, so "Room-12 a" finds
    // "room 12A". A classId of -1 takes all classes, and 0 those devices that have none.
    const key = plain(searchKey)
    const found = devices.filter(
      device =>
        (classId === '-1' || `${device.record.classificationId || 0}` === classId) && isNamed(device, key),
    )
    return { devices: listed(c.get('world'), found) }
  }),
)

// Sub-devices name their gateway by its iotId, so the list is a filter over the store and not a
// list held by the gateway.
device.get(
  '/app/device/queryGatewaySonDevice/:storeId/:iotId',
  onStore<{ iotId: string }>(({ devices }, { iotId }, c) =>
    listed(
      c.get('world'),
      devices.filter(({ gateway }) => gateway === iotId),
    ),
  ),
)

device.post(
  '/app/device/checkGatewaySonDevice',
  onDevice(() => undefined),
)

device.post(
  '/app/device/getDevicePro/:positionId/:storeId/:classId?',
  onStore<PropertyReadRequest & { classId?: string }>(
    (_, { list, classId }, c): PropertyReadReply =>
      list.flatMap(iotId => {
        // Ids that the caller has no device for are skipped without an error, so the reply can be
        // shorter than the list asked for.
        const device = myDevice(c, iotId)
        // Not even those in no class are found under 0.
        if (!device || (classId && `${device.record.classificationId || ''}` !== classId)) return []
        const propertyVos = Object.entries(liveValues(device)).map(([identifier, value]) => ({
          identifier,
          value,
        }))
        // A device marked noEntry is missing from the reply when it has no values; others without
        // values appear with an empty list.
        if (device.untold === 'noEntry' && !propertyVos.length) return []
        const { productkey, status = 0 } = device.record
        return { iotId, pk: productkey, status, propertyVo: { propertyVos } }
      }),
  ),
)

/**
 * Shared by both command routes, so that they ask for the same rights.
 */
const mayCommand = needs(CONTROL, SET_PARAM)

device.post(
  '/app/topic/devcieControl',
  mayCommand,
  onDevice<ControlCommand>((device, { param }, c) => {
    // Checked before anything is set, so a refused command neither changes the device nor reaches
    // the log.
    if (!device.record.status) return refuse(OFFLINE)
    command(c.get('world'), device, param)
    logCommand(c, device, param)
  }),
)

/** The valve of a water meter. */
device.post(
  '/app/topic/controlMater',
  mayCommand,
  onDevice<{ value: string }>((device, { value }, c) => {
    if (!device.record.status) return refuse(OFFLINE)
    // The valve has its own path and a single value, so its property is fixed here and the log
    // text is written out instead of being derived from a param.
    setSlowly(device, 'p', value, c.get('world'))
    writeLog(c, device, `阀门设为${value}`)
  }),
)
