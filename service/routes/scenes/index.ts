/*
 * Serves the scenes of a store: listing by class, creating, editing, switching, sorting, deleting,
 * the change log, and the search for scenes that concern a device. `faultOf` guards creating and
 * editing, and lists of scenes pass through `told` on their way out. `switchScene` is exported so
 * that switching a whole class logs in the same way as switching one scene.
 */
import { Hono } from 'hono'
import { sameData } from '../../../src/api/loose'
import type { NewScene, SceneRecord } from '../../../src/api/scenes'
import type { SceneResult } from '../../../src/api/scenes/items'
import { sort } from '../../classes'
import { same } from '../../ids'
import { awkward, refuse, reply } from '../../reply'
import { myStore, needs } from '../../rights'
import type { StoreScenes } from '../../seed/scenes'
import { type Call, type StandIn, toldBy } from '../../standIn'
import { isOn, note, onEntry, onScenes, remove } from './find'

export const scenes = new Hono<StandIn>()

/** The right of the tab or that of a device's page. */
const may = (deed: string) => needs(`app:smartMode:manage:${deed}`, `app:device:smartModeManage:${deed}`)

export function switchScene(c: Call, store: StoreScenes, scene: SceneRecord, on: boolean) {
  // Must run before the assignment, because it compares with the old state. Switching a scene to
  // the state it already has leaves no line in the log.
  if (isOn(scene.effective) !== on) note(c, store, scene, on ? '开启场景' : '关闭场景')
  scene.effective = on
}

/**
 * Gives the text of the first fault, or undefined if the scene may be stored.
 */
function faultOf({ sceneClasses }: StoreScenes, scene: NewScene) {
  if (!sceneClasses.some(({ id }) => same(id, scene.typeId))) return '分类不存在'
  if (!scene.smartModeName?.trim()) return '场景名称不能为空'
  if (!scene.conditionsVoList?.length || !scene.resultVoList?.length) return '条件和动作不能为空'
}

/** Of an action that sends no message the receivers are told as empty lists. */
const told = (scenes: SceneRecord[]) =>
  scenes.map(scene => ({
    ...scene,
    resultVoList: scene.resultVoList.map(result => ({
      ...result,
      msgReceivers: result.msgReceivers ?? [],
      wechatOfficialAccountReceivers: result.wechatOfficialAccountReceivers ?? [],
    })),
  }))

scenes.get(
  '/app/smartmode/querySmartmodeByTypeId',
  onScenes<{ id: string }>((store, { id }) =>
    awkward(told(store.scenes.filter(({ typeId }) => same(typeId, id))), ['resetTag']),
  ),
)

scenes.post(
  '/app/smartmode/insert',
  may('add'),
  onScenes<NewScene>((store, told, c) => {
    const fault = faultOf(store, told)
    if (fault) return refuse(fault)
    // The id, `uuid` and `resetTag` stand after the spread, so values sent along for them don't
    // count.
    const scene = { ...told, id: ++store.ids, uuid: crypto.randomUUID(), resetTag: 0 }
    store.scenes.push(scene)
    note(c, store, scene, '创建场景')
  }),
)

/**
 * The fields whose changes the log names, each with the word it uses.
 */
const parts = {
  smartModeName: '名称',
  typeId: '分类',
  condition: '满足方式',
  conditionsVoList: '触发条件',
  resultVoList: '执行动作',
  effectiveTimeVo: '执行时间',
}

scenes.post(
  '/app/smartmode/updateSmartMode',
  may('edit'),
  onEntry('scenes', async (old, store, _, c) => {
    const scene = await c.req.json<SceneRecord>()
    const fault = faultOf(store, scene)
    if (fault) return refuse(fault)
    // The old value decides how to compare: nested data by `sameData`, plain values by `same`.
    // `typeof` gives `object` for null too, so an old null also goes to `sameData`.
    const isKept = (field: keyof SceneRecord) =>
      typeof old[field] === 'object' ? sameData(old[field], scene[field]) : same(old[field], scene[field])
    const changed = Object.entries(parts).filter(([field]) => !isKept(field as keyof typeof parts))
    store.scenes[store.scenes.indexOf(old)] = scene
    // A new name and class give `修改名称、分类`. If none of the listed fields changed, the joined text
    // is empty and the line reads `修改场景`.
    note(c, store, scene, `修改${changed.map(([, name]) => name).join('、') || '场景'}`)
  }),
)

scenes.post(
  '/app/smartmode/updateSmartModeStatus',
  may('startStop'),
  onEntry('scenes', (scene, store, { status }, c) => switchScene(c, store, scene, isOn(status))),
)

scenes.post(
  '/app/smartmode/setSmartmodeSortByTypeId',
  needs('app:smartMode:manage:sort'),
  onScenes<{ smartIdList: unknown[] }>((store, { smartIdList }) =>
    sort(store.scenes, smartIdList, ({ id }) => id),
  ),
)

scenes.delete(
  '/app/smartmode/delete/:id',
  may('delete'),
  onEntry('scenes', (scene, store) => remove(store.scenes, other => other === scene)),
)

scenes.get('/app/smartmode/smartModeChangeLog', async c => {
  const { id } = await toldBy(c)
  // The call names no store, so the stores open to the user are gone through and the first with a
  // log under this id answers.
  const stores = [...c.get('world').scenes].filter(([storeId]) => myStore(c, storeId))
  // Deleting a scene leaves `changes` alone, so its log can still be read afterwards. An id
  // without a log is refused.
  const changes = stores.map(([, store]) => store.changes[id]).find(Boolean)
  return changes ? reply(awkward(changes, ['nickname'])) : refuse('场景不存在')
})

type Wanted = Record<'iotId' | 'airIndex' | 'identifier', string>

/** What these two kinds measure stands under their id and the digit of the channel. */
const deviceOf = ({ iotId = '', porpertyValue }: SceneResult) =>
  /^(fiveTempSensor|nbTwoWater)/.test(iotId) && porpertyValue?.[0]?.unit ? iotId.slice(0, -1) : iotId

/**
 * Each key is the last part of a route built by the loop below, and its test narrows the scenes
 * further once the device id has matched. The second compares `infrared_id`, or without it the
 * `remoteIndex` of the first property, with `airIndex`; the third wants the same `identifier`.
 */
const ofDevice: Record<string, (item: SceneResult, wanted: Wanted) => boolean> = {
  getSmartVoByIotId: () => true,
  getAirSmartVoByIotId: ({ tuyaAirControlSendKeysVo: air, porpertyValue }, { airIndex }) =>
    same(air?.infrared_id ?? porpertyValue?.[0]?.remoteIndex, airIndex),
  'get-switch-smartMode': ({ porpertyValue }, { identifier }) =>
    porpertyValue?.[0]?.identifier === identifier,
}

for (const [call, isAbout] of Object.entries(ofDevice)) {
  scenes.get(
    `/app/smartmode/${call}`,
    needs('app:device:smartModeManage:view'),
    onScenes<Wanted>((store, wanted) => {
      // An item with the id `nbTwoWater12` whose first property has a unit counts for the device
      // `nbTwoWater1`; without a unit it counts for `nbTwoWater12`. One such condition or action
      // is enough to list the scene.
      const counts = (item: SceneResult) => deviceOf(item) === wanted.iotId && isAbout(item, wanted)
      return awkward(
        told(store.scenes.filter(scene => [...scene.conditionsVoList, ...scene.resultVoList].some(counts))),
      )
    }),
  )
}
