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

const shortened = (name: string) => ([...name].length > 6 ? `${[...name].slice(0, 6).join('')}...` : name)

async function readSceneClasses(): Promise<SmartClass[]> {
  const records = listOf(dataOf(await getSmartMoveClassificationList(stored.storeId)))
  return records.map(({ id, typeName, isOpen, num }) => ({
    id,
    name: typeName ?? '',
    title: shortened(typeName ?? ''),
    note: `场景数量：${measured(num, '个')}`,
    on: sameId(id, 0) ? undefined : stateOf(isOpen),
  }))
}

async function readTimingClasses(): Promise<SmartClass[]> {
  const records = listOf(dataOf(await getSmartMoveTimingSortList(stored.storeId)))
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
    read: readSceneClasses,
    add: (name: string) => postAddSmartMoveClassification(name, stored.storeId),
    rename: postUpdateSmartMoveClassification,
    delete: (id: Id) => postDeleteSmartMoveClassification(id, stored.storeId),
    sort: (order: Id[]) => postUpdateSmartMoveClassificationSort(order, stored.storeId),
    switchAll: postChangeSmartMoveSortStatus,
    switchRight: 'app:smartMode:manage:startStop',
  },
  timings: {
    title: '批量定时',
    may: rights('app:smartMode:batchScheduleClass'),
    read: readTimingClasses,
    add: (name: string) => postAddSmartMoveTimingSort({ name, storeId: stored.storeId }),
    rename: putUpdateSmartMoveTimingSort,
    delete: (id: Id) => deleteSmartMoveTimingSort(stored.storeId, id),
    sort: (order: Id[]) => postUpdateSmartMoveTimingSort(order, stored.storeId),
    switchAll: postChangeSmartMoveTimingSortState,
    switchRight: 'app:smartMode:batchSchedule:startStop',
  },
}

export type SmartKind = keyof typeof smartClasses
