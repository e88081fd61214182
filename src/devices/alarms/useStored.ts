import { computed, ref } from 'vue'
import { useReading } from '@/api/reading'
import { inTurn, Refusal, refused, type ServiceReply } from '@/api/request'
import { nothingIfSettled } from '@/platform/async'
import { usePageShown } from '@/platform/pageStack'
import { mayControl } from '../control'

/** What the service keeps about a device under the name `record`. It is read again after every save, whatever became of that. */
export function useStored<T>(record: string, read: () => Promise<T>, blank: () => T) {
  const reading = useReading(read, { blank: mayControl() && blank })
  const changes = ref(0)
  const shown = usePageShown()

  /** Of a page that was left, the reading itself doesn't say why the change ends here. */
  function tellIfLeft(error: unknown): never {
    if (!shown.value && error instanceof Refusal) refused(error.reply)
    throw error
  }

  /**
   * `next` tells from what the changes before this one have left what is to be stored, and the call; nothing when there is
   * none. True when that has passed: then it is what is known, even if no reading ever tells it.
   */
  async function change(next: (known: T) => { saved: T; call: () => Promise<ServiceReply> } | undefined) {
    changes.value++
    let called = false
    try {
      return await inTurn(record, async () => {
        if (reading.busy || reading.outdated) await reading.refresh().catch(tellIfLeft)
        const step = next(reading.data ?? blank())
        called = !!step
        if (!step || refused(await step.call())) return false
        reading.data = step.saved
        return true
      })
    } finally {
      // A reading that fails says so itself.
      if (called) await reading.refresh().catch(nothingIfSettled)
      changes.value--
    }
  }

  return { reading, change, busy: computed(() => changes.value > 0) }
}
