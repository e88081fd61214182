/*
 * Opens the page on which a scene's condition, action or batch timing action is made or changed,
 * and passes on the promise of its answer. Making one needs little or no input, while changing one
 * first works out from the item's content which page it belongs to and what that page starts with.
 * Items without a page of their own go to `changeItem` together with the name of their column.
 */
import { type Loose, listOf } from '@/api/loose'
import type { BatchTimingResult } from '@/api/scenes/batchTimings'
import type { SceneCondition, SceneResult } from '@/api/scenes/items'
import { openPage } from '@/platform/pageStack'
import { changeItem } from './choosing'
import { noticeOf } from './items'
import { sunTimeOf } from './weather'

// Each of these answers a whole new item, or nothing when the user went back.

type Asked<Item> = Promise<Item | undefined>

const pages = 'pages/scenePagesGroup/sceneGroup/addScene'

export const askCondition = (): Asked<SceneCondition> => openPage(`${pages}/addSceneConditionV`)

/** `results` are the scene's actions so far: their receivers start ticked. */
export const askAction = (results: Loose<SceneResult>[]): Asked<SceneResult> =>
  openPage(`${pages}/addSceneResultV`, {
    selectedMsgReceivers: results.flatMap(result => listOf(result.msgReceivers)),
    selectedWeChatMsgReceivers: results.flatMap(result => listOf(result.wechatOfficialAccountReceivers)),
  })

export const askTimingAction = (): Asked<BatchTimingResult> =>
  openPage('pages/scenePagesGroup/timingGroup/addBatchTiming/addBatchTimingResultV')

/**
 * The checks run from the special to the general: items not from 'hefeng' leave first, then those
 * with a sun time, and what remains is treated as weather.
 */
export function reopenCondition(item: Loose<SceneCondition>): Asked<SceneCondition> {
  if (item.cloudType !== 'hefeng') return changeItem('conditions', item)
  const cid = item.iotId
  const time = sunTimeOf(item)
  if (time) return openPage(`${pages}/sunriseAndSunsetConditionV`, { cid, time })
  const current = item.porpertyValue?.[0]
  // Just `outdoorWeather` opens as 'sky'. Any other identifier, or an item with no first value,
  // opens as 'climate'.
  const about = current?.identifier === 'outdoorWeather' ? 'sky' : 'climate'
  return openPage(`${pages}/weatherMoreConditionChooseV`, { about, cid, current })
}

/**
 * Being `async` lets the case without a page return a plain undefined, which a caller sees as if
 * the user had gone back.
 */
export async function reopenAction(item: Loose<SceneResult>): Asked<SceneResult> {
  const { msgReceivers, wechatOfficialAccountReceivers: followers, delayTime } = item
  switch (noticeOf(item)) {
    case 'warnMsg':
      return undefined
    case 'msgReceivers':
      return openPage(`${pages}/sceneChooseSmsReceptionV`, { selectedMsgReceivers: listOf(msgReceivers) })
    case 'wechatOfficialAccountReceivers':
      // This page also takes its list under `selectedMsgReceivers`, though the item keeps these
      // receivers in another field.
      return openPage(`${pages}/sceneSmsNoticeUser`, { selectedMsgReceivers: listOf(followers) })
    case 'delayTime':
      return openPage(`${pages}/delayTimeV`, { time: Number(delayTime) })
    default:
      return changeItem('actions', item)
  }
}

export const reopenTimingAction = (item: Loose<BatchTimingResult>): Asked<BatchTimingResult> =>
  changeItem('timings', item)
