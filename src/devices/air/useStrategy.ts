import { computed, reactive, ref } from 'vue'
import { getAirStrategyInfo, putUpdateAirDeviceStrategyInfo } from '@/api/devices/airStrategies'
import { sameId } from '@/api/loose'
import { useReading } from '@/api/reading'
import { dataOf, type Id, refused } from '@/api/request'
import { once } from '@/platform/async'
import { toast } from '@/platform/dialogs'
import { mayControl } from '../control'
import { draftOf, hasModel, lacksTimes, prepared, type Switched } from './strategy'

/** The strategy of a slot, with the edits that are not saved yet. */
export function useStrategy(iotId: string, airIndex: Id) {
  const draft = useReading(async () => draftOf(dataOf(await getAirStrategyInfo(iotId, airIndex)) ?? {}), {
    form: true,
    blank: mayControl() && (() => draftOf({})),
  })
  const editing = ref(false)
  const on = computed(
    () =>
      !!draft.data && !draft.assumed && hasModel(draft.data.record) && sameId(draft.data.record.active, 1),
  )

  /** Drops the edits. */
  function reread() {
    editing.value = false
    return draft.refresh()
  }

  /** Sends all edits. A switch shows its new state only once the service has it. */
  const save = once(async (switched?: Switched) => {
    if (!draft.data || draft.busy) return
    // It can always be switched off, whatever has become of the edits.
    if (switched?.active !== 0 && lacksTimes(draft.data)) return toast('请选择执行时间点')
    const body = prepared(draft.data, switched)
    if (!refused(await putUpdateAirDeviceStrategyInfo(iotId, airIndex, body))) await reread()
  })

  return reactive({ draft, editing, on, busy: computed(() => save.busy || draft.busy), save, reread })
}

export type StrategyEditor = ReturnType<typeof useStrategy>
