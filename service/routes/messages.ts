/*
 * Holds alarms and an offline notice for each store, and pushed messages for each account, and
 * lets the app read and mark them. The store routes reach their data through onStore, the account
 * routes through the signed-in account. Handlers change what alarmsOf, pushedTo and noticeOf
 * return in place, so they depend on getting the same objects at the next call.
 */
import { Hono } from 'hono'
import type { AlarmMessage, OfflineNotice } from '../../src/api/messages'
import { devicesOf, onStore } from '../devices/find'
import { same } from '../ids'
import { kept } from '../kept'
import { pageAfter } from '../paging'
import { awkward, ok, refuse } from '../reply'
import { myStore, needs } from '../rights'
import type { Account } from '../seed/accounts'
import type { StoreDevices } from '../seed/devices'
import { messageKinds, seedAlarmMessages, seedPushedMessages } from '../seed/messages'
import type { StandIn } from '../standIn'

/** What the service has to tell. */
export const messages = new Hono<StandIn>()

const alarmsOf = kept(({ hasPast }: StoreDevices, storeId: unknown) =>
  hasPast ? seedAlarmMessages(Number(storeId)) : [],
)

/**
 * Whatever act returns is handed on to onStore as the handler's result.
 */
const onAlarms = (act: (alarms: AlarmMessage[], id?: string) => unknown) =>
  onStore<{ storeId: string; id?: string }>((store, { storeId, id }) => act(alarmsOf(store, storeId), id))

const settleAll = (status: 1 | 2) =>
  onAlarms(alarms => {
    // Only a status of 0 is replaced, so ignoring all leaves alarms that were already dealt with
    // at 1.
    for (const alarm of alarms) alarm.status ||= status
  })

messages.get(
  '/app/logpush/getMsg',
  onAlarms(alarms => awkward(alarms.slice(0, 3), ['createTime'])),
)
messages.get(
  '/app/logpush/getMsgPage',
  onAlarms((alarms, last) => awkward(pageAfter(alarms, last))),
)
messages.post('/app/logpush/dealAll/:storeId', settleAll(1))
messages.post('/app/logpush/ignoreAll/:storeId', settleAll(2))
// splice empties the kept array itself; assigning a new one would leave the alarms in place. The
// void keeps the removed alarms out of the result.
messages.post(
  '/app/logpush/removeAll/:storeId',
  onAlarms(alarms => void alarms.splice(0)),
)

messages.post('/app/logpush/updateLog', c => {
  const { code, id } = c.req.query()
  // An alarm's id begins with that of its store.
  const storeId = id.slice(0, -2)
  // Dropping two characters makes 1203 an alarm of store 12. The store is checked first, and one
  // the caller may not use ends in the same refusal as an unknown alarm.
  const alarms = myStore(c, storeId) && alarmsOf(devicesOf(c.get('world'), storeId), storeId)
  const alarm = alarms?.find(alarm => same(alarm.id, id))
  if (!alarm) return refuse('预警记录不存在')
  // Unlike settling all, this overwrites a status that was set before.
  alarm.status = code === '1' ? 1 : 2
  return ok()
})

const pushedTo = kept(({ userId, companies }: Account) =>
  companies.length ? seedPushedMessages(userId) : [],
)

messages.get('/app/push/getAppPushLogTypeList', () => ok(messageKinds.map(name => ({ name }))))

messages.get('/app/push/getAppPushLogList', c => {
  const { eTime, id, phoneNumber, type } = c.req.query()
  if (phoneNumber !== c.get('account').mobile) return refuse('无权查看该账号的消息')
  // Dates are compared as text, which holds while both are written year first with padded parts.
  // The end day itself is included, and a type that is missing or 0 lets all kinds through.
  const wanted = pushedTo(c.get('account')).filter(
    message => message.creatTime.slice(0, 10) <= eTime && (!Number(type) || same(message.type, type)),
  )
  return ok(awkward(pageAfter(wanted, id)))
})

messages.get('/app/push/getAppPushReadLogByPhone', c =>
  ok({ tag: pushedTo(c.get('account')).some(({ readType }) => !readType) }),
)

messages.post('/app/push/updateAppPushLogReadType', async c => {
  // Both sides become numbers, so an id sent as text still matches. Ids of messages the account
  // does not have are passed over.
  const ids = (await c.req.json<unknown[]>()).map(Number)
  for (const message of pushedTo(c.get('account'))) if (ids.includes(Number(message.id))) message.readType = 1
  return ok()
})

/**
 * The setting sits inside an object so that saving can replace it there, also for a store that
 * began without one.
 */
const noticeOf = kept(({ hasPast }: StoreDevices): { setting?: OfflineNotice } =>
  hasPast ? { setting: { id: 1, tag: true, offlineTime: 15, list: ['13800000001'] } } : {},
)

messages.get(
  '/app/push/getOfflineNotificationByStoreId',
  onStore(store => noticeOf(store).setting),
)

messages.post(
  '/app/push/upsetOfflineNotification',
  needs('app:mine:device:manage'),
  onStore<OfflineNotice>((store, { id = 1, tag, offlineTime, list }) => {
    noticeOf(store).setting = { id, tag, offlineTime, list }
  }),
)
