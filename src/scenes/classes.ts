/*
 * Gives scene classes and batch timing classes one common shape, though their services differ in
 * field names, argument order and calls. Records are read into `SmartClass`, and `smartClasses`
 * pairs the reading and changing calls of either kind with its title and rights. `classesHere`
 * binds those that need a store to the current one, so callers work with either kind alike.
 */
import { listOf, measured, sameId } from '@/api/loose'
import { dataOf, type Id } from '@/api/request'
import {
  deleteSmartMoveTimingSort,
  getSmartMoveClassificationList,
  getSmartMoveTimingSortList,
  postAddSmartMoveClassification,
  postAddSmartMoveTimingSort,
  postChangeSmartMoveSortStatus,
  postChangeSmartMoveTimingSortState,
  postDeleteSmartMoveClassification,
  postUpdateSmartMoveClassification,
  postUpdateSmartMoveClassificationSort,
  postUpdateSmartMoveTimingSort,
  putUpdateSmartMoveTimingSort,
} from '@/api/scenes/classes'
import { stored } from '@/platform/storage'
import { can } from '@/session'
import { stateOf } from './lists'

/** A class of scenes or of batch timings. */
export interface SmartClass {
  id: Id
  name: string
  /** The name as its card shows it. */
  title: string
  note?: string
  /** Absent for a class without a switch. */
  on?: boolean | null
}

/**
 * Counts code points rather than UTF-16 units, so a character made of a surrogate pair is not cut
 * in half. Six characters stay whole; "abcdefgh" becomes "abcdef...".
 */
const shortened = (name: string) => ([...name].length > 6 ? `${[...name].slice(0, 6).join('')}...` : name)

/**
 * The class with id 0 gets no `on` and thus counts as one without a switch. `title` is the
 * shortened name, while `name` stays complete for editing.
 */
async function readSceneClasses(storeId: Id): Promise<SmartClass[]> {
  const records = listOf(dataOf(await getSmartMoveClassificationList(storeId)))
  return records.map(({ id, typeName, isOpen, num }) => ({
    id,
    name: typeName ?? '',
    title: shortened(typeName ?? ''),
    note: `场景数量：${measured(num, '个')}`,
    on: sameId(id, 0) ? undefined : stateOf(isOpen),
  }))
}

/**
 * Names are not shortened here, and there is no note. Every class gets its state from `flag`, with
 * no exception for id 0 as among the scenes.
 */
async function readTimingClasses(storeId: Id): Promise<SmartClass[]> {
  const records = listOf(dataOf(await getSmartMoveTimingSortList(storeId)))
  return records.map(({ id, name, flag }) => ({
    id,
    name: name ?? '',
    title: name ?? '',
    on: stateOf(flag),
  }))
}

/** Who may sort classes may rename them. */
const rights = (subject: string) => (deed: 'viewList' | 'add' | 'rename' | 'delete' | 'sort') =>
  can(`${subject}:${deed === 'rename' ? 'sort' : deed}`)

/** The two kinds of classes. */
export const smartClasses = {
  scenes: {
    title: '场景',
    may: rights('app:smartModeClass'),
    // The calls that need a store are made by a function, so that the table itself holds no store
    // id and can be built once.
    of: (storeId: Id) => ({
      read: () => readSceneClasses(storeId),
      add: (name: string) => postAddSmartMoveClassification(name, storeId),
      delete: (id: Id) => postDeleteSmartMoveClassification(id, storeId),
      sort: (order: Id[]) => postUpdateSmartMoveClassificationSort(order, storeId),
    }),
    rename: postUpdateSmartMoveClassification,
    switchAll: postChangeSmartMoveSortStatus,
    switchRight: 'app:smartMode:manage:startStop',
  },
  timings: {
    title: '批量定时',
    may: rights('app:smartMode:batchScheduleClass'),
    of: (storeId: Id) => ({
      read: () => readTimingClasses(storeId),
      add: (name: string) => postAddSmartMoveTimingSort({ name, storeId }),
      // This service takes the store before the class, the reverse of the one for scenes; the
      // wrapper hides that from callers.
      delete: (id: Id) => deleteSmartMoveTimingSort(storeId, id),
      sort: (order: Id[]) => postUpdateSmartMoveTimingSort(order, storeId),
    }),
    rename: putUpdateSmartMoveTimingSort,
    switchAll: postChangeSmartMoveTimingSortState,
    switchRight: 'app:smartMode:batchSchedule:startStop',
  },
}

export type SmartKind = keyof typeof smartClasses

/** Those of the current store; a dialogue that outlasts a change of store still sends to this one. */
export function classesHere(kind: SmartKind) {
  // `of` is taken out and replaced by what it returns. `rename` and `switchAll` pass through as
  // they are and get no store id from here.
  const { of, ...known } = smartClasses[kind]
  return { ...known, ...of(stored.storeId) }
}
