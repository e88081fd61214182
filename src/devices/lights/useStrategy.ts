import { computed, reactive } from 'vue'
import { getDeviceStrategyModelInfo, getNewDeviceStrategyList } from '@/api/devices/lights'
import { listOf, sameId, type With } from '@/api/loose'
import { useReading } from '@/api/reading'
import { dataOf, refused, type Verdict } from '@/api/request'
import { nothingIfSettled, once } from '@/platform/async'
import { toast } from '@/platform/dialogs'
import { stored } from '@/platform/storage'
import { mayControl } from '../control'
import { cityHere } from './city'
import { type Light, pushModel, saveLightStrategy } from './saving'
import { type Draft, draftOf, faultOf, isStored, type Strategy, savedRecord } from './strategy'

export type Model = With<Strategy, 'commonStrategyId'>

const readModels = async () =>
  listOf(dataOf(await getNewDeviceStrategyList(stored.companyId, 'SIGN_BOARD')), 'commonStrategyId')

/** The strategy of a light with the edits that are not saved yet, and the company's models. */
export function useStrategy(light: Light) {
  const { device, channel } = light
  const reading = useReading(
    async () => draftOf(dataOf(await getDeviceStrategyModelInfo(device.iotId, channel?.number))),
    { form: true, blank: mayControl() && draftOf },
  )
  const models = useReading(readModels, { once: true })

  /** One at a time, and never unasked over what could not be read. */
  const write = once(async (deed: (draft: Draft) => Promise<unknown>) => {
    if (reading.data && !reading.failed && mayControl()) await deed(reading.data)
  })
  const busy = computed(() => write.busy)
  const locked = computed(() => sameId(reading.data?.record.lockStatus, 1))
  const editable = computed(() => mayControl() && !locked.value)

  /** Whether a write has passed. Its `result` stands until the strategy can be read again. */
  async function passed(reply: Promise<Verdict>, result: Strategy) {
    if (refused(await reply)) return false
    await reading.refresh().catch(nothingIfSettled)
    if (reading.failed || reading.assumed) reading.data = draftOf(result)
    return true
  }

  const store = (draft: Draft, on: boolean) =>
    passed(saveLightStrategy(light, draft, on), savedRecord(draft, on))

  function edit<T extends object>(part: T, change: Partial<T>) {
    if (!reading.data || !editable.value) return
    Object.assign(part, change)
    reading.data.pending = true
  }

  async function save(draft: Draft, on = draft.on) {
    const fault = faultOf(draft)
    if (fault) toast(fault)
    else await store(draft, on)
  }

  async function turnOn(draft: Draft) {
    const edited = draft.pending
    if (draft.form === 'ownSun' && !draft.sun.cityId) {
      const city = await cityHere()
      if (!city) return
      edit(draft.sun, city)
    }
    // A new one that can't run yet is only opened, to be completed.
    if (faultOf(draft) && !isStored(draft)) draft.on = true
    else if (edited) await save(draft, true)
    // What is stored is for the service to judge.
    else if (!(await store(draft, true)) && faultOf(draft)) draft.unfolded = true
  }

  async function turnOff(draft: Draft) {
    if (!faultOf(draft)) await store(draft, false)
    // The lights must stop, whatever has become of the edits.
    else if (sameId(draft.record.active, 1)) {
      const { timed, sunny, sun, pending } = draft
      if ((await store(draftOf(draft.record), false)) && reading.data)
        Object.assign(reading.data, { timed, sunny, sun, pending, unfolded: true })
    } else draft.on = false
  }

  return reactive({
    reading,
    models,
    busy,
    locked,
    editable,
    edit,
    save: () => editable.value && write(save),
    turn: async (on: boolean) => editable.value && write(on ? turnOn : turnOff),
    /** Also in place of a locked strategy. */
    push: (model: Model) =>
      write(() => passed(pushModel(light, model.commonStrategyId), { ...model, strategyBelongLevel: 0 })),
  })
}

export type Editor = ReturnType<typeof useStrategy>
