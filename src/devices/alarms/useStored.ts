import { computed, ref } from 'vue'
import { useReading } from '@/api/reading'
import { inTurn, refused, type ServiceReply } from '@/api/request'
import { nothingIfSettled } from '@/platform/async'
import { mayControl } from '../control'

/** What the service keeps about a device under the name `record`. It is read again after every save, whatever became of that. */
export function useStored<T>(record: string, read: () => Promise<T>, blank: () => T) {
  const reading = useReading(read, { blank: mayControl() && blank })
  const changes = ref(0)

  /** A change starts from what those before it have left. */
  async function change<R>(run: (known: T) => Promise<R>) {
    changes.value++
    try {
      return await inTurn(record, async () => {
        if (reading.busy || reading.outdated) await reading.refresh()
        return run(reading.data ?? blank())
      })
    } finally {
      changes.value--
    }
  }

  /** True when it has passed; then `saved` is what is known, even if no reading ever tells it. */
  async function save(saved: T, call: () => Promise<ServiceReply>) {
    try {
      if (refused(await call())) return false
      reading.data = saved
      return true
    } finally {
      // A reading that fails says so itself.
      await reading.refresh().catch(nothingIfSettled)
    }
  }

  return { reading, change, save, busy: computed(() => changes.value > 0) }
}
