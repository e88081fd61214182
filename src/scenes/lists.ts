import { isNothing, type Loose, listOf } from '@/api/loose'
import type { Reading } from '@/api/reading'
import { dataOf, type Id, type ServiceReply, unsuccessful, type Verdict } from '@/api/request'
import type { SceneRecord } from '@/api/scenes'
import type { BatchTimingRecord } from '@/api/scenes/batchTimings'
import { once } from '@/platform/async'
import { confirm } from '@/platform/dialogs'
import { can } from '@/session'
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

export type ListedScene = Listed<Loose<SceneRecord>>

export const listedScenes = (reply: ServiceReply<SceneRecord[]>) =>
  listOf(dataOf(reply)).map((record): ListedScene => {
    const [condition] = listOf(record.conditionsVoList)
    const [result] = listOf(record.resultVoList)
    return {
      id: record.id,
      name: record.smartModeName ?? '',
      on: stateOf(record.effective),
      conditionImg: condition ? conditionLine(condition).picture : {},
      resultImg: result ? actionLine(result).picture : {},
      record,
    }
  })

export const listedTimings = (reply: ServiceReply<BatchTimingRecord[]>) =>
  listOf(dataOf(reply)).map(
    (record): Listed<typeof record> => ({
      id: record.id,
      name: record.name ?? '',
      on: stateOf(record.tag),
      conditionImg: timingPicture,
      resultImg: { url: listOf(record.devices).at(0)?.imgUrl },
      record,
    }),
  )

// A change shows as soon as it has passed; then the list is read again.

/** For each entry of a list what its switch does; nothing without the right. */
export const switching =
  (list: Reading<unknown>, send: (on: boolean, id: Id) => Promise<Verdict>, right: string) =>
  (entry: { id: Id; on?: boolean | null }) => {
    async function flip() {
      const wanted = !entry.on
      if (unsuccessful(await send(wanted, entry.id))) return
      entry.on = wanted
      list.refresh()
    }
    return can(right) ? flip : undefined
  }

export const deleting = (list: Reading<{ id: Id }[]>, send: (id: Id) => Promise<Verdict>, title?: string) =>
  once(async ({ id }: Listed) => {
    if ((title && !(await confirm('', { title }))) || unsuccessful(await send(id))) return
    list.data = list.data?.filter(entry => entry.id !== id)
    list.refresh()
  })
