import dayjs from 'dayjs'
import { Hono } from 'hono'
import type { AlarmMessage } from '../../src/api/messages'
import { onStore } from '../devices/find'
import { awkward, ok } from '../reply'
import type { StandIn } from '../standIn'

const alarms: [hoursAgo: number, msg: string][] = [
  [3, '冷冻库温度过高，当前-9.2℃，已持续20分钟，请及时处理'],
  [29, '后仓照明空开已离线'],
  [53, '厨房总开关电流超过上限'],
]

/** The alarms of a store, newest first. */
const alarmsOf = (storeId: number) =>
  alarms.map(
    ([hoursAgo, msg], i): AlarmMessage => ({
      id: storeId * 100 + alarms.length - i,
      msg,
      createTime: dayjs().subtract(hoursAgo, 'hour').format('YYYY-MM-DD HH:mm:ss'),
      status: 0,
    }),
  )

/** What the service has to tell. */
export const messages = new Hono<StandIn>()

messages.get(
  '/app/logpush/getMsg',
  onStore<{ storeId: string }>(({ devices }, { storeId }) =>
    devices.length ? awkward(alarmsOf(Number(storeId)), ['createTime']) : [],
  ),
)

messages.get('/app/push/getAppPushReadLogByPhone', c => ok({ tag: c.get('account').companies.length > 0 }))
