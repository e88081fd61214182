import { createEncoder } from 'wasm-media-encoders'
// The encoder is under the LGPL: it stays a file of its own, which can be replaced.
import encoderFile from 'wasm-media-encoders/wasm/mp3?url'

const sampleRate = 44_100

/** The first `seconds` of a recording in the form that the players take: MP3, mono, 192 kbit/s. */
export async function toMp3(recording: Blob, seconds: number) {
  const [sound, encoder] = await Promise.all([
    new OfflineAudioContext(1, 1, sampleRate).decodeAudioData(await recording.arrayBuffer()),
    createEncoder('audio/mpeg', await (await fetch(encoderFile)).arrayBuffer()),
  ])
  encoder.configure({ channels: 1, sampleRate, bitrate: 192 })
  const samples = sound.getChannelData(0).subarray(0, seconds * sampleRate)
  // What the encoder gives is its own memory, and holds only until its next call.
  return new Blob([encoder.encode([samples]).slice(), encoder.finalize().slice()], { type: 'audio/mpeg' })
}
