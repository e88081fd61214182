import { createHash } from 'node:crypto'
import { Hono } from 'hono'
import { badly } from '../faults'
import { ok, refuse } from '../reply'
import type { Call, StandIn } from '../standIn'

/** The object storage and the speech synthesis, which the app calls beside the service. */
export const media = new Hono<StandIn>()

const credential = { accessid: 'stand-in', policy: 'any', signature: 'signed' }
const SPEECH_TOKEN = 'spoken'

/** What the service hands out for them. */
export const credentials = new Hono<StandIn>()
credentials.get('/app/oss/getOssCredential', () => ok(credential))
credentials.get('/app/audio/getAudioToken', () => ok(SPEECH_TOKEN))

const md5Of = async (file: File) =>
  createHash('md5')
    .update(new Uint8Array(await file.arrayBuffer()))
    .digest('hex')
    .toUpperCase()

media.post('/bucket', badly, async c => {
  const { key, file, policy, OSSAccessKeyId, signature, 'Content-MD5': md5 } = await c.req.parseBody()
  if (
    policy !== credential.policy ||
    OSSAccessKeyId !== credential.accessid ||
    signature !== credential.signature
  )
    return c.body(null, 403)
  if (!key || !(file instanceof File) || (md5 && md5 !== (await md5Of(file)))) return c.body(null, 400)
  c.get('world').objects.set(`${key}`, file)
  return c.body(null, 204)
})

media.get('/bucket/:key{.+}', c => {
  const object = c.get('world').objects.get(c.req.param('key'))
  return object ? new Response(object) : c.notFound()
})

/** Is given the pairs of a callback and the file's address. It says why not, if it can't take the file. */
type Taker = (c: Call, pairs: Record<string, string>, url: string) => string | undefined

const takers: [folder: string, take: Taker][] = []

/** Says what becomes of the reported uploads whose keys begin like this. */
export const onUpload = (folder: string, take: Taker) => takers.push([folder, take])

credentials.post('/app/oss/callback', async c => {
  const body = await c.req.text()
  const pairs = Object.fromEntries(
    new URLSearchParams(body.startsWith('{') ? JSON.parse(body).callbackBody : body),
  )
  if (!c.get('world').objects.has(pairs.filename)) return c.json({ Status: 'verify not ok' })
  for (const [folder, take] of takers) {
    const Status = pairs.filename.startsWith(folder) && take(c, pairs, pairs.host + pairs.filename)
    if (Status) return c.json({ Status })
  }
  return c.json({ Status: 'OK' })
})

const RATE = 8000

/** A hum as long as the text would take, as a WAV file. */
function hum({ length }: string) {
  const samples = Uint8Array.from({ length: (length * RATE) / 4 }, (_, i) => 128 + 40 * Math.sin(i / 8))
  const size = samples.length
  const [RIFF, WAVE, fmt, data] = [0x46464952, 0x45564157, 0x20746d66, 0x61746164]
  const header = [RIFF, 36 + size, WAVE, fmt, 16, 0x10001, RATE, RATE, 0x80001, data, size]
  return new Response(new Blob([new Uint32Array(header), samples]), {
    headers: { 'content-type': 'audio/wav' },
  })
}

media.get('/sounds/:text', c => hum(c.req.param('text')))

media.post('/speech/stream/v1/tts', badly, async c => {
  const { appkey, token, text } = await c.req.json()
  if (appkey !== 'stand-in' || token !== SPEECH_TOKEN) return refuse('密钥无效')
  return new Response(hum(text).body, { headers: { 'content-type': 'application/octet-stream' } })
})
