/*
 * Lets the handlers behind it answer, then swaps a success without content for a refusal if the
 * call concerns the first-day store. It wraps a fixed list of reads, so it has to be registered
 * before the routes that answer them.
 */
import { Hono, type MiddlewareHandler } from 'hono'
import { myChannel } from './devices/find'
import { same } from './ids'
import { refuse } from './reply'
import { FIRST_DAY } from './seed/devices/plans'
import { type StandIn, toldBy } from './standIn'

/**
 * In the store on its first day, these reads are refused for as long as they have nothing to tell.
 * Unconfirmed: which reads the real service refuses so.
 */
export const firstDay = new Hono<StandIn>()

const reads = {
  GET: [
    '/app/classification/getClassification/:storeId',
    '/app/push/getOfflineNotificationByStoreId',
    '/app/store-image-manage/:companyId/:storeId/:id',
    '/app/device/queryGatewaySonDevice/:storeId/:iotId',
    '/app/device/get-temperature-device-hide-channel/:iotId',
    '/app/poweroff-reminder/v3/:iotId',
    '/app/device-warn-event-reminder/config/:iotId',
    '/app/device-alert-config/:iotId/1',
    '/app/temp/getWarnInfo',
    '/app/common-strategy/get-device-rel-model',
    '/app/hxd/getAirList',
    '/app/acStrategy/get/:iotId/:channel',
    '/app/device-rel/get-bind-thermometer',
    '/app/device-rel/get-bind-electricity',
    '/app/job/audioJobs',
    '/app/job/queryAudioJobStatus',
  ],
  POST: [
    '/app/electricity/findVirtualDevice/:storeId',
    '/app/audio/getRedTrigger',
    '/app/audio/querySausageMachineSonsList',
  ],
}

/**
 * Looks into nested data: `{ a: [], b: '0' }` is blank, and so is an empty object, as `every`
 * holds where there are no entries.
 */
const isBlank = (data: unknown): boolean =>
  data && typeof data === 'object' ? Object.values(data).every(isBlank) : !data || data === '0'

const refuseBlank: MiddlewareHandler<StandIn> = async (c, next) => {
  const { storeId, iotId } = await toldBy(c)
  await next()
  // A call that names no store is traced to one through its device, or through the device of its
  // channel key.
  if (!same(storeId ?? myChannel(c, iotId)?.device.record.storeId, FIRST_DAY)) return
  // A body can be read only once, so a clone is read and the original can still go out when it
  // isn't replaced.
  const { code, data } = await c.res.clone().json()
  if (code === 0 && isBlank(data)) c.res = refuse('未查询到相关记录')
}

for (const [method, paths] of Object.entries(reads)) firstDay.on(method, paths, refuseBlank)
