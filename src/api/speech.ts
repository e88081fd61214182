import { CapacitorHttp } from '@capacitor/core'
import { Settled, within } from '@/platform/async'
import { toast } from '@/platform/dialogs'
import { fromBase64 } from '@/platform/phone/files'
import { settings } from './environment'
import { get, path, refused } from './request'

export interface Voicing {
  /** 1 to 100. */
  volume: number
  /** Both from -500 to 500. */
  pitchRate: number
  speechRate: number
  voice: string
}

const getAudioToken = () => get<string>(path`/app/audio/getAudioToken`)

const TIME_OUT = 30_000

function fail(): never {
  toast('合成失败，请重试', { icon: 'fail' })
  throw new Settled('no speech')
}

/** A text, spoken. A failure is shown to the user and rejects. */
export async function synthesize(text: string, { volume, pitchRate, speechRate, voice }: Voicing) {
  const credential = await getAudioToken()
  if (refused(credential)) throw new Settled('no token')
  const [appkey, token] = [settings.speechKey, credential.data ?? '']
  // The `fetch` of phones spoils binary replies; this gives them as Base64.
  const asked = CapacitorHttp.request({
    url: `${settings.speechHost}/stream/v1/tts`,
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    data: JSON.stringify({ appkey, token, text, format: 'mp3', volume, pitchRate, speechRate, voice }),
    responseType: 'arraybuffer',
  })
  const { status, headers, data } = await within(TIME_OUT, asked).catch(fail)
  const [, type = ''] = Object.entries(headers).find(([name]) => /^content-type$/i.test(name)) ?? []
  // Unconfirmed: that a failure comes as a text, and speech as anything else.
  return status === 200 && !/json|text/i.test(type) && data ? fromBase64(data, 'audio/mpeg') : fail()
}
