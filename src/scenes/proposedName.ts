/*
 * Words a default name for a scene draft from its first condition and its leading action, using
 * the titles and names that `conditionLine` and `actionLine` give. It keeps no state: an
 * incomplete draft yields an empty text.
 */
import { type Loose, sameId } from '@/api/loose'
import type { SceneAirCommand, SceneCondition, SceneResult } from '@/api/scenes/items'
import { airDirections, airModes, airSpeeds } from '@/devices/air/codes'
import { noticeOf } from './items'
import type { SceneDraft } from './record'
import { actionLine, conditionLine } from './words'

function conditionPhrase(condition: Loose<SceneCondition>) {
  const { title, name } = conditionLine(condition)
  // A title that holds the device name doesn't get it twice; an empty name counts as held, so a
  // weather title stands alone.
  return title.includes(name) ? title : name + title
}

function airPhrase({ power, mode, temp, wind, windDirection }: Loose<SceneAirCommand>) {
  if (!sameId(power, 1)) return '关闭'
  if (!mode) return '打开'
  const direction = windDirection && `风向${airDirections[windDirection] ?? ''}`
  const state = [airModes[mode], temp && `${temp}°C`, wind && airSpeeds[wind], direction]
  // Missing parts drop out and the rest are joined with commas.
  return `打开${state.filter(Boolean).join()}`
}

function actionPhrase(action: Loose<SceneResult>) {
  const { title, name } = actionLine(action)
  if (action.tuyaAirControlSendKeysVo) return name + airPhrase(action.tuyaAirControlSendKeysVo)
  if (action.musicUrl) return `${name}播放${title}`
  return noticeOf(action) === 'wechatOfficialAccountReceivers' ? '推送公众号' : name + title
}

const isDelay = (action: Loose<SceneResult>) => noticeOf(action) === 'delayTime'

/** From the first condition and the first action; a delay is named after what it delays. */
export function proposedName({ conditionsVoList: [condition], resultVoList: [first, second] }: SceneDraft) {
  if (!condition || !first) return ''
  // A delay followed by action A is named A first, then the delay; a lone delay, or one before
  // another delay, is named by itself.
  const actions = isDelay(first) && second && !isDelay(second) ? [second, first] : [first]
  const result = actions.map(actionPhrase).join('')
  return result && `当${conditionPhrase(condition)}  则${result}`
}
