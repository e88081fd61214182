/*
 * Checks the plain functions behind the editors without opening the app: merging actions into a
 * list, deriving the fields of a scene, proposing its name and putting a schedule into words. The
 * items come from the seed, so they have the same forms as those used in the browser tests.
 */
import { expect, test } from 'vitest'
import { scheduleLine } from '@/scenes/batchTiming'
import { proposedName } from '@/scenes/proposedName'
import { draftOf, recordOf, withAction } from '@/scenes/record'
import { sceneItems } from '../../service/seed/scenes/items'
import { worldOf } from '../../service/world'

const { conditions: when, actions: act } = sceneItems(worldOf('prod'))
/**
 * The round trip through JSON drops undefined fields, so what remains is what a request would
 * carry.
 */
const sent = (scene: Parameters<typeof draftOf>[0]) => JSON.parse(JSON.stringify(recordOf(draftOf(scene))))

test('a notice replaces the one of its kind; everything else comes last', () => {
  // Empty lists of receivers are put into the items to show that only a filled one makes a notice.
  const none = { msgReceivers: [], wechatOfficialAccountReceivers: [] }
  const socket = { ...act.socketOff, ...none }
  const delay = { ...none, ...act.delay }
  const others = { ...none, msgReceivers: ['13900000000'] }
  const followers = { ...none, ...act.officialAccount }
  const added = [act.warning, delay, others, act.warning, followers, delay, socket]
  // `others` takes the place of the message, and the second warning that of the first, while the
  // delay and the socket are added again at the end.
  expect(added.reduce(withAction, [socket, act.message])).toEqual([
    socket,
    others,
    act.warning,
    delay,
    followers,
    delay,
    socket,
  ])
})

test('derived fields follow the two lists: the last one wins, and none is carried over', () => {
  const full = sent({
    conditionsVoList: [when.motion, when.keyPressed, when.nobody],
    resultVoList: [act.delay, act.message, { delayTime: '0' }, { msgReceivers: [] }, act.warning],
  })
  // The id is that of the key press, the last immediate condition, as the one after it does not
  // count. The empty list of receivers does not override the message, but the later delay of '0'
  // wins.
  expect(full).toMatchObject({
    isImmediacy: true,
    isImmediacyCloudType: 'ali',
    immediacyIotId: when.keyPressed.iotId,
    msgReceivers: act.message.msgReceivers,
    delayTime: '0',
    warnMsg: true,
  })
  const lists = { conditionsVoList: [when.nobody, when.rain], resultVoList: [act.socketOff] }
  // The derived fields of `full` go in and must all be gone, since neither list gives rise to
  // them.
  expect(sent({ ...full, ...lists })).toStrictEqual(lists)
})

const sign = { ...act.signOn, deviceName: '灯控' }

// A message or followers' notice is named alone, even before another action; a delay follows the
// action although it comes first in the list. An action without content gives no name at all.
test.each([
  [when.rain, [act.message], '当雨天  则发短信'],
  [when.rain, [act.officialAccount, sign], '当雨天  则推送公众号'],
  [when.rain, [act.delay], '当雨天  则延时0时1分30秒执行'],
  [when.rain, [act.delay, sign], '当雨天  则灯控招牌灯打开延时0时1分30秒执行'],
  [when.airOn, [act.cool], '当卖场西侧打开  则卖场西侧打开制冷,26°C,低速,风向扫风'],
  [{ ...when.spraying, deviceName: '水果' }, [act.airOff], '当水果打开  则卖场西侧关闭'],
  [when.heat, [{ ...act.spray, deviceName: '喷雾' }], '当室外温度高于33°C  则喷雾2路打开'],
  [when.dusk, [{ ...act.greet, deviceName: '喇叭' }], '当日落后10分钟  则喇叭播放欢迎光临'],
  [when.rain, [{}], ''],
])('the proposed name %#', (condition, resultVoList, name) => {
  expect(proposedName({ conditionsVoList: [condition], resultVoList })).toBe(name)
})

// MON to FRI is shortened to one word, while five other days are listed. The double blank in the
// third row is an empty weekday field and must not shift the rest; fields that are absent give
// empty texts.
test.each([
  ['0 30 08 ? * MON,TUES,WED,THURS,FRI *', '08:30', '工作日', '1,2,3,4,5,6,7,8,9,10,11,12月'],
  ['0 05 22 ? 5,6,7 SUN,MON,TUES,WED,THURS *', '22:05', '周日,周一,周二,周三,周四', '5,6,7月'],
  ['0 05 22 ? 5  *', '22:05', '', '5月'],
  ['0 05 22 ?', '22:05', '', ''],
])('the schedule %s in words', (text, title, name, note) => {
  expect(scheduleLine(text)).toMatchObject({ title, name, note })
})
