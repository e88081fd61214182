import { unsuccessful, type Verdict } from '@/api/request'
import { once } from '@/platform/async'
import { toast } from '@/platform/dialogs'
import { useCloseAll } from '@/platform/pageStack'

/**
 * Saves a scene or a batch timing, and closes all pages. An editor hands its own to the naming page: it then
 * ends also when the user has come back to it meanwhile, and can't save what is new a second time.
 */
export function useSave<Args extends unknown[]>(send: (...args: Args) => Promise<Verdict>) {
  const closeAll = useCloseAll()
  return once(async (...args: Args) => {
    if (unsuccessful(await send(...args))) return
    toast('保存成功', { icon: 'success', duration: 1000 })
    closeAll()
  })
}

export type Save<Send extends (...args: never[]) => unknown> = ReturnType<typeof useSave<Parameters<Send>>>
