import { isNothing, type Loose, listOf } from '@/api/loose'
import type { Id } from '@/api/request'
import { type NewScene, postAddSmartMode, postUpdateSmartMode, type SceneRecord } from '@/api/scenes'
import type { SceneCondition, SceneResult } from '@/api/scenes/items'
import { isKind } from '@/devices/kinds'
import { allMonths } from '@/devices/timings/schedule'
import { stored } from '@/platform/storage'
import { noticeOf } from './items'

type Condition = Loose<SceneCondition>
type Result = Loose<SceneResult>

/** A scene while it is edited; a new one has no `id`. What the user leaves alone goes back as it was read. */
export interface SceneDraft extends Partial<Loose<SceneRecord>> {
  conditionsVoList: Condition[]
  resultVoList: Result[]
}

const newScene = (): Loose<NewScene> => ({
  condition: 'and',
  effective: true,
  effectiveTimeVo: {
    beginTime: '00:00:00',
    endTime: '23:59:59',
    repeatTimeDesc: ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'],
    repeatMonthDesc: [...allMonths],
  },
  storeId: stored.storeId,
})

export const draftOf = (scene: Partial<Loose<SceneRecord>> = newScene()): SceneDraft => ({
  ...scene,
  conditionsVoList: listOf(scene.conditionsVoList),
  resultVoList: listOf(scene.resultVoList),
})

/** A new action comes last. But of each notice a scene has only one, which is replaced; it may have several delays. */
export function withAction(results: Result[], action: Result): Result[] {
  const notice = noticeOf(action)
  const known = notice && notice !== 'delayTime' && results.find(result => noticeOf(result) === notice)
  return known ? results.map(result => (result === known ? action : result)) : [...results, action]
}

/** What keeps it from being saved, or nothing. */
export const faultOfScene = ({ conditionsVoList, resultVoList }: SceneDraft) =>
  !conditionsVoList.length ? '请添加触发条件' : !resultVoList.length ? '请添加执行动作' : undefined

const triggers = ['ZhiNengAnJianTriple', 'VirtualButton', 'smartAudio4GOC', 'sosLoRa', 'personLoRa'] as const

const isInstant = ({ pk, porpertyValue }: Condition) =>
  isKind({ productkey: pk ?? '' }, ...triggers) && isNothing(porpertyValue?.[0]?.continueTime)

const lastFilled = <T extends { length: number }>(values: (T | null | undefined)[]) =>
  listOf(values)
    .filter(({ length }) => length)
    .at(-1)

/** What the service is sent. The fields that follow from the two lists are never carried over. */
export function recordOf(draft: SceneDraft): Loose<NewScene> {
  const { typeId, smartModeName, condition, effective, effectiveTimeVo, storeId } = draft
  const { conditionsVoList, resultVoList: results } = draft
  const trigger = conditionsVoList.filter(isInstant).at(-1)
  return {
    typeId,
    smartModeName,
    condition,
    effective,
    effectiveTimeVo,
    storeId,
    conditionsVoList,
    resultVoList: results,
    ...(trigger && {
      isImmediacy: true,
      isImmediacyCloudType: trigger.cloudType,
      immediacyIotId: trigger.iotId,
    }),
    msgReceivers: lastFilled(results.map(result => result.msgReceivers)),
    wechatOfficialAccountReceivers: lastFilled(results.map(result => result.wechatOfficialAccountReceivers)),
    delayTime: lastFilled(results.map(({ delayTime }) => `${delayTime ?? ''}`)),
    warnMsg: results.some(result => result.warnMsg) || undefined,
  }
}

export function saveScene(draft: SceneDraft, smartModeName: string, typeId: Id) {
  const { id, resetTag, uuid } = draft
  const record = recordOf({ ...draft, smartModeName, typeId })
  return isNothing(id) ? postAddSmartMode(record) : postUpdateSmartMode({ ...record, id, resetTag, uuid })
}
