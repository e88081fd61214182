import { useReading } from '@/api/reading'
import { refused, type ServiceReply } from '@/api/request'
import { nothingIfSettled, once } from '@/platform/async'
import { mayControl } from '../control'

/** What the service keeps about a device. It is read again after every save, whatever became of that. */
export function useStored<T>(read: () => Promise<T>, blank: () => T) {
  const reading = useReading(read, { blank: mayControl() && blank })

  /** True when it has passed; then `saved` is what is known, even if no reading ever tells it. */
  const save = once(async (saved: T, call: () => Promise<ServiceReply>) => {
    try {
      if (refused(await call())) return false
      reading.data = saved
      return true
    } finally {
      // A reading that fails says so itself.
      await reading.refresh().catch(nothingIfSettled)
    }
  })

  return { reading, save }
}
