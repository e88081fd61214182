import type { DeviceRecord } from '@/api/devices'
import {
  getClassificationMusicList,
  type PlayListRecord,
  type PlayListType,
  postOpenTimingMusicState,
} from '@/api/devices/audio'
import { listOf } from '@/api/loose'
import { dataOf, refused } from '@/api/request'
import { stored } from '@/platform/storage'
import { always } from '../timings/span'
import { readListTimes, saveListTimes } from './playTimes'

export async function readPlayLists({ iotId }: DeviceRecord, type: PlayListType): Promise<PlayListRecord[]> {
  const lists = dataOf(await getClassificationMusicList(stored.storeId, iotId, type))
  return listOf(lists).map(({ id, name, effect }) => ({ id, name: name ?? '', effect: !!effect, type }))
}

export const faultOfName = (name: string) => (name.trim() ? undefined : '请输入分类名称')

/** True when it has passed. A list that has no times yet gets the whole of every day. */
export async function switchTimedPlay({ iotId }: DeviceRecord, list: PlayListRecord, on: boolean) {
  const lacksTimes = on && !(await readListTimes(iotId, list))
  if (lacksTimes && refused(await saveListTimes(iotId, list, always()))) return false
  return !refused(await postOpenTimingMusicState(iotId, list.id, on))
}
