/*
 * Wraps the actions of the scene and timing routes into handlers. Both wrappers read what the call
 * tells, check that the user may enter the store, run the action and hand its result to `reply`.
 * The data stand in `world.scenes` by store number; `onScenes` seeds a store that isn't there yet,
 * whereas `onEntry` searches just the stores already present.
 */
import type { Id } from '../../../src/api/request'
import { same } from '../../ids'
import { refuse, reply } from '../../reply'
import { myStore, NO_STORE } from '../../rights'
import { type StoreScenes, seedScenes } from '../../seed/scenes'
import { type Call, toldBy } from '../../standIn'
import { timeText } from '../../time'

export const isOn = (state: unknown) => same(state, true)

/**
 * Changes the list in place, as callers pass lists taken out of the store by destructuring, where
 * a new array wouldn't reach the store.
 */
export function remove<T>(list: T[], isGone: (entry: T) => boolean) {
  list.splice(0, list.length, ...list.filter(entry => !isGone(entry)))
}

export function note(c: Call, { changes }: StoreScenes, { id }: { id: Id }, desc: string) {
  const { nickname, mobile: phone } = c.get('account')
  // The newest change stands first.
  changes[id] = [{ createTime: timeText(), desc, nickname, phone }, ...(changes[id] ?? [])]
}

/** Answers a call about the scenes and timings of the store that it names. */
export const onScenes =
  <Told extends object>(act: (store: StoreScenes, told: Told, c: Call) => unknown) =>
  async (c: Call) => {
    const told = await toldBy(c)
    if (!myStore(c, told.storeId)) return refuse(NO_STORE)
    const world = c.get('world')
    const storeId = Number(told.storeId)
    const store = world.scenes.get(storeId) ?? seedScenes(world, storeId)
    world.scenes.set(storeId, store)
    // The result isn't awaited here, unlike in `onEntry`; the actions given to `onScenes` are
    // synchronous.
    return reply(act(store, told, c))
  }

const missing = {
  sceneClasses: '分类不存在',
  timingClasses: '分类不存在',
  scenes: '场景不存在',
  timings: '定时不存在',
}

/** Answers a call about the entry of a list that it names by `id` or `classId`, in a store of the user's. */
export const onEntry =
  <List extends keyof typeof missing>(
    list: List,
    act: (
      entry: StoreScenes[List][number],
      store: StoreScenes,
      told: Record<string, string>,
      c: Call,
    ) => unknown,
  ) =>
  async (c: Call) => {
    const told = await toldBy(c)
    for (const [storeId, store] of c.get('world').scenes) {
      // `id` goes before `classId` because an edited timing carries both.
      const entry = store[list].find(({ id }) => id && same(id, told.id ?? told.classId))
      // A hit in a store closed to the user doesn't end the search, since ids are counted per
      // store and may recur in another.
      if (entry && myStore(c, storeId)) return reply(await act(entry, store, told, c))
    }
    return refuse(missing[list])
  }
