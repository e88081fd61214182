import type { DeviceRecord } from '@/api/devices'
import { type AudioSlot, getVoiceList, postDeleteSausageMachineSong } from '@/api/devices/audio'
import { type Loose, listOf } from '@/api/loose'
import { useReading } from '@/api/reading'
import { dataOf, unsuccessful } from '@/api/request'
import { once } from '@/platform/async'
import { toast } from '@/platform/dialogs'
import { stored } from '@/platform/storage'
import { PASSED_ON } from '../control'
import type { Send } from '../useDevice'
import { confirmDeletion } from './adding'

export type Audio = Loose<AudioSlot>

/** The audios that are stored on a device, read at each show of the page. */
export function useAudios({ iotId }: DeviceRecord, send: Send) {
  const audios = useReading(async () => listOf(dataOf(await getVoiceList(iotId, stored.storeId))))

  async function play({ identity }: Audio) {
    if (identity == null) return toast('无法播放此音频')
    await send({ SpecifyAudioPlay: identity }, { done: PASSED_ON, shows: {} })
  }

  const remove = once(async ({ id }: Audio) => {
    if (!(await confirmDeletion())) return
    if (!unsuccessful(await postDeleteSausageMachineSong(id, iotId, stored.storeId))) await audios.refresh()
  })

  return { audios, play, remove }
}
