import { computed, markRaw, watch } from 'vue'
import { useReading } from '@/api/reading'
import type { Id } from '@/api/request'
import { usePageShown } from '@/platform/pageStack'
import { stored } from '@/platform/storage'

/**
 * A reading of the current store for one block among several, so a refusal isn't told. Another store empties
 * it at once, another choice when its answer is there; `busy` until then, and `failed` when none came.
 */
export function useStoreReading<T>(
  read: (storeId: Id) => Promise<T | null | undefined>,
  choice: () => string = () => '',
) {
  let asked: string | undefined
  async function readChoice() {
    asked = choice()
    // After signing out there is no store to ask about.
    return stored.storeId ? markRaw({ choice: asked, data: await read(stored.storeId) }) : undefined
  }
  const reading = useReading(readChoice, { by: () => stored.storeId, refusal: 'none' })
  const shown = usePageShown()
  // A page that is shown again on another day has asked already.
  watch(choice, now => shown.value && now !== asked && reading.refresh())

  const answered = computed(() => reading.data?.choice === choice())
  return {
    refresh: reading.refresh,
    busy: computed(() => reading.busy && !answered.value),
    failed: computed(() => reading.failed && !reading.busy && !answered.value),
    data: computed(() => (reading.busy || answered.value ? reading.data?.data : undefined) ?? undefined),
  }
}
