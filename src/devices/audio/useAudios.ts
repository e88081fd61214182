/*
 * Holds the list of a device's audios and the actions on it. `useReading` fetches the list; `add`
 * appends names to it before the service lists them, `play` passes a command to the caller's
 * `send`, and `remove` deletes at the service first and in the list afterwards.
 */
import type { DeviceRecord } from '@/api/devices'
import { type AudioSlot, getVoiceList, postDeleteSausageMachineSong } from '@/api/devices/audio'
import { isNothing, type Loose, listOf } from '@/api/loose'
import { forget, type ReadingOptions, useReading } from '@/api/reading'
import { dataOf, unsuccessful } from '@/api/request'
import { once } from '@/platform/async'
import { toast } from '@/platform/dialogs'
import { stored } from '@/platform/storage'
import { mayControl, PASSED_ON } from '../control'
import type { Send } from '../useDevice'
import { type Adding, confirmDeletion } from './adding'

export type Audio = Loose<AudioSlot>

/** Of an audio that was just added only the name is known, until the service lists it. */
export const isListed = (audio?: Audio): audio is Audio => !!audio && audio.id !== ''

/** The audios that are stored on a device, read at each show of the page. */
export function useAudios(
  { iotId }: DeviceRecord,
  send: Send,
  { atOnce }: Pick<ReadingOptions, 'atOnce'> = {},
) {
  const audios = useReading(async () => listOf(dataOf(await getVoiceList(iotId, stored.storeId))), {
    blank: mayControl() && (() => []),
    atOnce,
  })

  async function add(adding: Adding, order?: number) {
    // The empty `id` is what `isListed` tests for. Nothing is appended when `adding` yields
    // nothing or while there is no list yet.
    for (const name of (await adding) ?? []) audios.data?.push({ id: '', name, order })
  }

  async function play({ identity }: Audio) {
    if (isNothing(identity)) return toast('无法播放此音频')
    await send({ SpecifyAudioPlay: identity }, { done: PASSED_ON, shows: {} })
  }

  const remove = once(async ({ id }: Audio) => {
    if (!(await confirmDeletion())) return
    // A refused deletion stops here, so the entry stays in the list.
    if (unsuccessful(await postDeleteSausageMachineSong(id, iotId, stored.storeId))) return
    await forget(audios, audio => audio.id === id)
  })

  return { audios, add, play, remove }
}
