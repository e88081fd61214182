/*
 * Reads the play lists of one type for a device in the current store, and checks a list's name.
 */
import type { DeviceRecord } from '@/api/devices'
import { getClassificationMusicList, type PlayListRecord, type PlayListType } from '@/api/devices/audio'
import { listOf } from '@/api/loose'
import { dataOf } from '@/api/request'
import { stored } from '@/platform/storage'

export async function readPlayLists({ iotId }: DeviceRecord, type: PlayListType): Promise<PlayListRecord[]> {
  const lists = dataOf(await getClassificationMusicList(stored.storeId, iotId, type))
  // The type comes from the request, not from the reply; a missing name becomes empty.
  return listOf(lists).map(({ id, name, effect }) => ({ id, name: name ?? '', effect: !!effect, type }))
}

export const faultOfName = (name: string) => (name.trim() ? undefined : '请输入分类名称')
