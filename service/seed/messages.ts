/*
 * Makes the alarm messages of a store and the messages pushed to a user, both laid over the same
 * run of ids and times and cycling through a few texts.
 */
import dayjs from 'dayjs'
import type { AlarmMessage, PushedMessage } from '../../src/api/messages'
import { timeText } from '../time'

const texts = [
  '冷冻库温度过高，当前-9.2℃，已持续20分钟，请及时处理',
  '后仓照明空开已离线',
  '厨房总开关电流超过上限',
  '收银台下方检测到漏水，请尽快到现场查看并关闭进水阀门',
  '门店总电表已断电',
]

/** The first kind stands for all. */
export const messageKinds = ['全部消息', '设备告警', '离线通知', '报修通知']

/**
 * Must not pass 100, or neighbouring owners would share ids: owner 101 has 10101 to 10147.
 */
const COUNT = 47

/** Ids and times, newest first: one every five hours, the last three hours ago. */
const moments = (owner: number) =>
  Array.from({ length: COUNT }, (_, i) => ({
    id: owner * 100 + COUNT - i,
    time: timeText(dayjs().subtract(3 + 5 * i, 'hour')),
  }))

/**
 * The newest three get status 0; after them 0, 1 and 2 take turns.
 */
export const seedAlarmMessages = (storeId: number) =>
  moments(storeId).map(
    ({ id, time }, i): AlarmMessage => ({
      id,
      msg: texts[i % texts.length],
      createTime: time,
      status: i < 3 ? 0 : ([0, 1, 2] as const)[i % 3],
    }),
  )

const pushed = [
  (i: number) => `【人民广场一号店】${texts[i % texts.length]}`,
  () => '【南京东路步行街店】门店网关已离线超过10分钟',
  (i: number) => `报修单BX${2400 + i}已派单，请留意维修进度`,
]

/**
 * The type runs from 1 to 3, in step with the text chosen.
 */
export const seedPushedMessages = (userId: number) =>
  moments(userId).map(({ id, time }, i): PushedMessage & { type: number } => ({
    id,
    type: 1 + (i % pushed.length),
    str: pushed[i % pushed.length](i),
    creatTime: time,
    readType: i < 4 ? 0 : 1,
  }))
