import { isNothing, type Loose, listOf } from '@/api/loose'
import { forget, type Reading } from '@/api/reading'
import { dataOf, type Id, type ServiceReply, unsuccessful, type Verdict } from '@/api/request'
import type { SceneRecord } from '@/api/scenes'
import type { BatchTimingRecord } from '@/api/scenes/batchTimings'
import { once } from '@/platform/async'
import { confirm } from '@/platform/dialogs'
import { timingPicture } from './batchTiming'
import { actionLine, conditionLine, type ItemPicture } from './words'

/** A scene or a batch timing as a list shows it. */
export interface Listed<Record = unknown> {
  id: Id
  name: string
  on: boolean | null
  conditionImg: ItemPicture
  resultImg: ItemPicture
  record: Record
}

/** On is true or 1, also as a text; null when it wasn't told. */
export const stateOf = (told: unknown) => (isNothing(told) ? null : ['true', '1'].includes(`${told}`))

/** Its state is kept in the record alone, which a save sends back whole. */
const listed = <Record extends object>(
  record: Record,
  state: keyof Record,
  shown: Omit<Listed, 'on' | 'record'>,
): Listed<Record> => ({
  ...shown,
  record,
  get on() {
    return stateOf(this.record[state])
  },
  set on(on) {
    Object.assign(this.record, { [state]: on })
  },
})

export type ListedScene = Listed<Loose<SceneRecord>>

export const listedScenes = (reply: ServiceReply<SceneRecord[]>) =>
  listOf(dataOf(reply)).map((record): ListedScene => {
    const [condition] = listOf(record.conditionsVoList)
    const [result] = listOf(record.resultVoList)
    return listed(record, 'effective', {
      id: record.id,
      name: record.smartModeName ?? '',
      conditionImg: condition ? conditionLine(condition).picture : {},
      resultImg: result ? actionLine(result).picture : {},
    })
  })

export const listedTimings = (reply: ServiceReply<BatchTimingRecord[]>) =>
  listOf(dataOf(reply)).map(record =>
    listed(record, 'tag', {
      id: record.id,
      name: record.name ?? '',
      conditionImg: timingPicture,
      resultImg: { url: listOf(record.devices).at(0)?.imgUrl },
    }),
  )

// A change shows as soon as it has passed; then the list is read again.

interface Switched {
  id: Id
  on?: boolean | null
}

/** What a switch does, and who may use it. */
export interface Flip {
  right: string
  turn(on: boolean): Promise<unknown>
}

export const switching =
  (list: Reading<Switched[]>, send: (on: boolean, id: Id) => Promise<Verdict>, right: string) =>
  (entry: Switched): Flip => ({
    right,
    async turn(on) {
      if (unsuccessful(await send(on, entry.id))) return
      // The list may have been read anew meanwhile.
      for (const known of [entry, ...listOf(list.data)]) if (known.id === entry.id) known.on = on
      list.refresh()
    },
  })

export const deleting = (list: Reading<{ id: Id }[]>, send: (id: Id) => Promise<Verdict>, title?: string) =>
  once(async ({ id }: Listed) => {
    if ((title && !(await confirm('', { title }))) || unsuccessful(await send(id))) return
    forget(list, entry => entry.id === id)
  })
