import { onScopeDispose, ref } from 'vue'
import { Settled } from '../async'
import { toast, whileBusy } from '../dialogs'
import { onPageHide } from '../pageStack'
import { offerSettings, refusals } from './settings'

/** In seconds. */
const [SHORTEST, LONGEST] = [1, 60]

async function openMicrophone() {
  try {
    return await navigator.mediaDevices.getUserMedia({ audio: { channelCount: 1 } })
  } catch (error) {
    if ((error as DOMException).name === 'NotAllowedError') offerSettings(refusals.microphone)
    else toast('无法使用麦克风')
    throw new Settled('no microphone')
  }
}

function release(microphone: MediaStream) {
  for (const track of microphone.getTracks()) track.stop()
}

/** Has the phone ask for the right now, so that its question doesn't come under a finger that holds a button. */
export const askForMicrophone = async () => release(await openMicrophone())

async function encode(parts: Blob[]) {
  try {
    const { toMp3 } = await import('./mp3')
    return await toMp3(new Blob(parts), LONGEST)
  } catch {
    toast('录音失败，请重试')
    throw new Settled('not encoded')
  }
}

/** Records from `start` until `stop`, the page's end or a minute's, and gives each MP3 to `keep`. */
export function useRecorder(keep: (mp3: Blob) => Promise<unknown>) {
  const recording = ref(false)
  const seconds = ref(0)
  let stopping = () => {}
  const stop = () => stopping()
  onPageHide(stop)
  onScopeDispose(stop)

  /** What the microphone hears until `stopped`; nothing when that was too short. */
  async function record(microphone: MediaStream, stopped: Promise<void>) {
    const recorder = new MediaRecorder(microphone)
    const parts: Blob[] = []
    recorder.ondataavailable = ({ data }) => parts.push(data)
    const ended = new Promise(resolve => (recorder.onstop = resolve))
    recorder.start()
    const began = performance.now()
    const clock = setInterval(() => {
      seconds.value = Math.floor((performance.now() - began) / 1000)
      if (seconds.value >= LONGEST) stop()
    }, 100)
    // A phone call takes the microphone away.
    await Promise.race([stopped, ended])
    clearInterval(clock)
    if (recorder.state !== 'inactive') recorder.stop()
    await ended
    return seconds.value < SHORTEST ? undefined : parts
  }

  async function start() {
    if (recording.value) return
    recording.value = true
    seconds.value = 0
    const stopped = new Promise<void>(resolve => (stopping = resolve))
    const parts = await openMicrophone()
      .then(microphone => record(microphone, stopped).finally(() => release(microphone)))
      .finally(() => (recording.value = false))
    if (!parts) return toast('录音时间太短')
    await whileBusy('保存中', async () => keep(await encode(parts)))
  }

  return { recording, seconds, start, stop }
}
