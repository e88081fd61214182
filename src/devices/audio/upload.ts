/*
 * Uploads an audio from the phone for a device, either as speech with a description and order or
 * as a recording under a fixed description.
 */
import type { DeviceRecord } from '@/api/devices'
import { uploadAudio } from '@/api/upload'
import { getNumberDate } from '@/platform/dates'
import { isKind } from '../kinds'

/** An audio on the phone. */
export interface LocalAudio {
  file: Blob
  filePath: string
}

/**
 * Millisecond time plus device id keeps keys apart, unless one device starts two uploads within
 * the same millisecond.
 */
const keyIn = (folder: string, iotId: string) => `music/${folder}/${getNumberDate()}/${Date.now()}${iotId}`

export function uploadSpeech(
  device: DeviceRecord,
  { file, filePath }: LocalAudio,
  desc: string,
  order?: number,
) {
  const { iotId } = device
  const bare = isKind(device, 'smartAudio')
  const key = keyIn('super_gateway', iotId) + (bare ? '.mp3' : '')
  return uploadAudio(file, { key, iotId, desc, filePath, order, bare })
}

export const uploadRecording = ({ iotId }: DeviceRecord, { file, filePath }: LocalAudio) =>
  uploadAudio(file, { key: keyIn('smart_box', iotId), iotId, desc: '本地音频', filePath })
