/*
 * Registers the routes for two kinds of classes that a store holds. Adding, renaming and sorting
 * work alike for both and come from one loop over `kinds`; listing, switching and deleting differ
 * and are written out one by one. Members point to their class by `typeId` or `classId`, so
 * whether a class is on is worked out from them at each query and stored nowhere.
 */
import { Hono } from 'hono'
import { nameFault, sort } from '../../classes'
import { same } from '../../ids'
import { awkward, refuse } from '../../reply'
import { needs } from '../../rights'
import type { SmartClass } from '../../seed/scenes'
import type { StandIn } from '../../standIn'
import { switchScene } from '.'
import { isOn, onEntry, onScenes, remove } from './find'

/** The classes of scenes and of batch timings. A class is on while one of its members is. */
export const smartClasses = new Hono<StandIn>()

/**
 * `own` is the class being renamed. It is left out so that its present name doesn't count as
 * taken; when a class is added, `own` is undefined and all names count.
 */
const faultAmong = (classes: SmartClass[], name: string, own?: SmartClass) =>
  nameFault(
    classes.filter(other => other !== own).map(other => other.name),
    name,
  )

/**
 * `as const` keeps the list names as literal types, which `store[list]` and `onEntry(list, …)`
 * need to know the type of the entries.
 */
const kinds = [
  {
    list: 'sceneClasses',
    rights: 'app:smartModeClass',
    add: '/app/smartmode/insertType',
    rename: ['POST', '/app/smartmode/updateTypeName'],
    order: '/app/smartmode/updateSort',
  },
  {
    list: 'timingClasses',
    rights: 'app:smartMode:batchScheduleClass',
    add: '/app/job/createBatchJobClass',
    rename: ['PUT', '/app/job/updateBatchJobClassname'],
    order: '/app/job/sortBatchClass',
  },
] as const

for (const { list, rights, add, rename, order } of kinds) {
  smartClasses.post(
    add,
    needs(`${rights}:add`),
    onScenes<{ name: string }>((store, { name }) => {
      const fault = faultAmong(store[list], name)
      if (fault) return refuse(fault)
      store[list].push({ id: ++store.ids, name })
    }),
  )
  // Uses `on` because the method differs between the kinds, POST for one and PUT for the other.
  smartClasses.on(
    rename[0],
    rename[1],
    needs(`${rights}:sort`),
    onEntry(list, (found, store, { name }) => {
      const fault = faultAmong(store[list], name, found)
      if (fault) return refuse(fault)
      found.name = name
    }),
  )
  // The order comes as a repeated query value: `?ids=3&ids=1` gives `['3', '1']`, and none at all
  // gives an empty list.
  smartClasses.post(
    order,
    needs(`${rights}:sort`),
    onScenes((store, _, c) => sort(store[list], c.req.queries('ids') ?? [], ({ id }) => id)),
  )
}

smartClasses.get(
  '/app/smartmode/queryType-v2',
  onScenes(({ sceneClasses, scenes }) =>
    awkward(
      sceneClasses.map(({ id, name }) => {
        const own = scenes.filter(({ typeId }) => same(typeId, id))
        // `isOpen` is built as the text `true` or `false`, while `flag` of a timing class is the
        // number 0 or 1.
        return {
          id,
          typeName: name,
          isOpen: `${own.some(({ effective }) => isOn(effective))}`,
          num: own.length,
        }
      }),
    ),
  ),
)

smartClasses.post(
  '/app/smartmode/setSmartmodeTypeSwitchForTypeId',
  needs('app:smartMode:manage:startStop'),
  onEntry('sceneClasses', ({ id }, store, { smartModeSwitch }, c) => {
    const own = store.scenes.filter(({ typeId }) => same(typeId, id))
    if (!own.length) return refuse('该分类下没有场景')
    // Goes through `switchScene`, so each scene whose state really changes gets its line in the
    // change log.
    for (const scene of own) switchScene(c, store, scene, isOn(smartModeSwitch))
  }),
)

// Its scenes go to the fixed class.
smartClasses.post(
  '/app/smartmode/deleteType',
  needs('app:smartModeClass:delete'),
  onEntry('sceneClasses', (found, { sceneClasses, scenes }) => {
    remove(sceneClasses, other => other === found)
    // `onEntry` passes over an entry with the id 0, so a class with that id can't be deleted or
    // renamed by these routes.
    for (const scene of scenes) if (same(scene.typeId, found.id)) scene.typeId = 0
  }),
)

smartClasses.get(
  '/app/job/queryBatchJobClass',
  needs('app:smartMode:batchScheduleClass:viewList'),
  onScenes(({ timingClasses, timings }) =>
    awkward(
      timingClasses.map(({ id, name }) => ({
        id,
        name,
        flag: Number(timings.some(({ classId, tag }) => same(classId, id) && isOn(tag))),
      })),
    ),
  ),
)

smartClasses.post(
  '/app/job/openOrcloseBatchJobClass',
  needs('app:smartMode:batchSchedule:startStop'),
  onEntry('timingClasses', ({ id }, { timings }, { tag }) => {
    const own = timings.filter(({ classId }) => same(classId, id))
    if (!own.length) return refuse('该分类下没有定时')
    for (const timing of own) timing.tag = isOn(tag)
  }),
)

smartClasses.delete(
  '/app/job/deleteBatchClass',
  needs('app:smartMode:batchScheduleClass:delete'),
  onEntry('timingClasses', (found, { timingClasses, timings }) => {
    remove(timingClasses, other => other === found)
    // Unlike scenes, the timings of a deleted class are deleted with it.
    remove(timings, ({ classId }) => same(classId, found.id))
  }),
)
