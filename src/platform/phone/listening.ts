import { onScopeDispose, ref } from 'vue'
import { toast } from '../dialogs'
import { onPageHide, usePageShown } from '../pageStack'

/** Plays one audio at a time on the phone, while its page is shown. `playing` is the name of that audio. */
export function useListening() {
  const playing = ref<string>()
  const shown = usePageShown()
  const player = new Audio()
  player.onended = stop

  function stop() {
    if (playing.value === undefined) return
    playing.value = undefined
    URL.revokeObjectURL(player.src)
    player.removeAttribute('src')
    player.load()
  }
  onPageHide(stop)
  onScopeDispose(stop)

  /** Plays a file, or else what lies at the address `name`, from its beginning. */
  async function listen(name: string, file?: Blob) {
    stop()
    if (!shown.value) return
    playing.value = name
    player.src = file ? URL.createObjectURL(file) : name
    await player.play().catch((error: DOMException) => {
      // Another one has taken its place.
      if (error.name === 'AbortError') return
      stop()
      toast('无法播放此音频')
    })
  }

  return { playing, listen, stop }
}
