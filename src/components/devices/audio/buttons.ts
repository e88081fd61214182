import { mdiPlayCircleOutline, mdiTrashCanOutline, mdiVolumeHigh } from '@mdi/js'

export interface SongButton {
  icon: string
  label: string
  /** Without it the button is grey. */
  tap?: () => unknown
  /** Its song is playing. */
  lit?: boolean
}

export const playButton = (tap: SongButton['tap'], lit = false): SongButton => ({
  icon: lit ? mdiVolumeHigh : mdiPlayCircleOutline,
  label: '播放',
  tap,
  lit,
})

export const deleteButton = (tap: () => unknown): SongButton => ({
  icon: mdiTrashCanOutline,
  label: '删除',
  tap,
})
