import type { DeviceRecord } from '@/api/devices'
import { chooseAction, confirm } from '@/platform/dialogs'
import { openPage } from '@/platform/pageStack'

const pages = 'pages/devicesPagesGroup/deviceInfo/musicPage'

/** Ends with the names of the audios that were added, where the page tells them. */
export type Adding = Promise<string[] | undefined>

/** `order` is the slot to fill, on devices that number them. */
export const addByText = (device: DeviceRecord, order?: number): Adding =>
  openPage(`${pages}/textSynthesisInfo`, { item: { ...device }, order })

const otherWays = {
  recording: { text: '手机录音', page: `${pages}/recordingSynthesisInfo` },
  company: { text: '企业曲库', page: `${pages}/companyMusicQukuList` },
} as const

/** Lets the user add an audio: from a text, or in the one other way that the device has. */
export async function addAudio(device: DeviceRecord, other: keyof typeof otherWays): Adding {
  const { text, page } = otherWays[other]
  const go = await chooseAction<() => Adding>(
    [
      { text: '文字合成', value: () => addByText(device) },
      { text, value: () => openPage(page, { item: { ...device } }) },
    ],
    '选择添加方式',
  )
  return go?.()
}

export const confirmDeletion = () => confirm('是否删除此音频')
