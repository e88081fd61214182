import { useReading } from '@/api/reading'
import { refused, type ServiceReply } from '@/api/request'
import { nothingIfSettled, once } from '@/platform/async'

/** What the service keeps about a device. It is read again after every save, whatever became of that. */
export function useStored<T>(read: () => Promise<T>) {
  const reading = useReading(read)

  /** True when it has passed. */
  const save = once(async (call: () => Promise<ServiceReply>) => {
    try {
      return !refused(await call())
    } finally {
      // A reading that fails says so itself.
      await reading.refresh().catch(nothingIfSettled)
    }
  })

  return { reading, save }
}
