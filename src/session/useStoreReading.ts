import { computed, ref, shallowRef, watch } from 'vue'
import { sameData } from '@/api/loose'
import type { Id } from '@/api/request'
import { latest } from '@/platform/async'
import { usePageShown } from '@/platform/pageStack'
import { stored } from '@/platform/storage'

/**
 * What one block of a page shows of the current store: read at each show, after each new choice and by
 * `refresh`. Another store empties it at once, another choice when its answer is there; `busy` until then,
 * and `failed` when none came.
 */
export function useStoreReading<T>(
  read: (storeId: Id) => Promise<T | null | undefined>,
  choice: () => string = () => '',
) {
  const answer = shallowRef<{ choice: string; data?: T | null }>()
  const running = ref(0)
  const tried = ref(false)
  const newest = latest()
  const shown = usePageShown()

  async function ask() {
    const asked = choice()
    tried.value = true
    running.value++
    try {
      const fresh = await newest(read(stored.storeId))
      const known = answer.value?.data
      // What comes back the same is not drawn again.
      answer.value = { choice: asked, data: sameData(fresh, known) ? known : fresh }
    } finally {
      running.value--
    }
  }

  function forget() {
    newest.drop()
    tried.value = false
    answer.value = undefined
  }
  watch(() => stored.storeId, forget, { flush: 'sync' })

  function askWhenShown() {
    // After signing out there is no store to ask about.
    if (shown.value && stored.storeId) ask()
  }
  watch([shown, () => stored.storeId, choice], askWhenShown, { immediate: true })

  const answered = computed(() => answer.value?.choice === choice())
  return {
    refresh: ask,
    busy: computed(() => running.value > 0 && !answered.value),
    failed: computed(() => tried.value && !running.value && !answered.value),
    data: computed(() => (running.value || answered.value ? answer.value?.data : undefined) ?? undefined),
  }
}
