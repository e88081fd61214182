import { computed, reactive } from 'vue'
import { getDeviceStrategyModelInfo, getNewDeviceStrategyList } from '@/api/devices/lights'
import { listOf, sameId } from '@/api/loose'
import { useReading } from '@/api/reading'
import { dataOf, type Id, refused, type Verdict } from '@/api/request'
import { once } from '@/platform/async'
import { toast } from '@/platform/dialogs'
import { stored } from '@/platform/storage'
import { mayControl } from '../control'
import { cityHere } from './city'
import { type Light, pushModel, saveLightStrategy } from './saving'
import { type Draft, draftOf, faultOf } from './strategy'

const readModels = async () =>
  listOf(dataOf(await getNewDeviceStrategyList(stored.companyId, 'SIGN_BOARD')), 'commonStrategyId')

/** The strategy of a light with the edits that are not saved yet, and the company's models. */
export function useStrategy(light: Light) {
  const { device, channel } = light
  const reading = useReading(
    async () => draftOf(dataOf(await getDeviceStrategyModelInfo(device.iotId, channel?.number))),
    { once: true },
  )
  const models = useReading(readModels, { once: true })

  /** One at a time, and never over what could not be read. */
  const write = once(async (deed: (draft: Draft) => Promise<void>) => {
    if (reading.data && !reading.failed && mayControl()) await deed(reading.data)
  })
  const busy = computed(() => write.busy)
  const locked = computed(() => sameId(reading.data?.record.lockStatus, 1))
  const editable = computed(() => mayControl() && !locked.value)

  async function reread(reply: Promise<Verdict>) {
    if (!refused(await reply)) await reading.refresh()
  }

  function edit<T extends object>(part: T, change: Partial<T>) {
    if (!reading.data || !editable.value) return
    Object.assign(part, change)
    reading.data.pending = true
  }

  async function save(draft: Draft) {
    const fault = faultOf(draft)
    if (fault) toast(fault)
    else await reread(saveLightStrategy(light, draft, draft.on))
  }

  async function turnOn(draft: Draft) {
    if (draft.form === 'ownSun' && !draft.sun.cityId) {
      const city = await cityHere()
      if (!city) return
      edit(draft.sun, city)
    }
    // What can't run yet is only unfolded, to be completed.
    if (faultOf(draft)) draft.on = true
    else await reread(saveLightStrategy(light, draft, true))
  }

  async function turnOff(draft: Draft) {
    if (!faultOf(draft)) await reread(saveLightStrategy(light, draft, false))
    // The lights must stop, whatever has become of the edits.
    else if (draft.record.commonStrategyId)
      await reread(saveLightStrategy(light, draftOf(draft.record), false))
    else draft.on = false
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
    push: (model: Id) => write(() => reread(pushModel(light, model))),
  })
}

export type Editor = ReturnType<typeof useStrategy>
