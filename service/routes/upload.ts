import { Hono } from 'hono'
import { ok, refuse } from '../reply'
import type { StandIn } from '../standIn'

/** The object storage and the speech synthesis, which the app calls beside the service. */
export const media = new Hono()

const credential = { accessid: 'stand-in', policy: 'any', signature: 'signed' }
const SPEECH_TOKEN = 'spoken'

/** What the service hands out for them. */
export const credentials = new Hono<StandIn>()
credentials.get('/app/oss/getOssCredential', () => ok(credential))
credentials.get('/app/audio/getAudioToken', () => ok(SPEECH_TOKEN))

const objects = new Map<string, File>()

media.post('/bucket', async c => {
  const { key, file, signature } = await c.req.parseBody()
  if (signature !== credential.signature || !(file instanceof File)) return c.body(null, 403)
  objects.set(`${c.req.path}/${key}`, file)
  return c.body(null, 204)
})

media.get('/bucket/*', c => {
  const object = objects.get(decodeURI(c.req.path))
  return object ? new Response(object) : c.notFound()
})

const RATE = 8000

/** A hum as long as the text would take, as a WAV file. */
function hum({ length }: string) {
  const samples = Uint8Array.from({ length: (length * RATE) / 4 }, (_, i) => 128 + 40 * Math.sin(i / 8))
  const size = samples.length
  const [RIFF, WAVE, fmt, data] = [0x46464952, 0x45564157, 0x20746d66, 0x61746164]
  const header = [RIFF, 36 + size, WAVE, fmt, 16, 0x10001, RATE, RATE, 0x80001, data, size]
  return new Blob([new Uint32Array(header), samples], { type: 'audio/wav' })
}

media.post('/speech/stream/v1/tts', async c => {
  const { appkey, token, text } = await c.req.json()
  return appkey === 'stand-in' && token === SPEECH_TOKEN ? new Response(hum(text)) : refuse('密钥无效')
})
