import { listOf, sameId } from '@/api/loose'
import { getClassMoreList } from '@/api/repair/catalogues'
import { type Id, refused } from '@/api/request'
import { Settled } from '@/platform/async'
import { type Choice, pickSeveral, toast } from '@/platform/dialogs'
import { whileLoading } from '@/platform/pageStack'
import { stored } from '@/platform/storage'

const LEVELS = 3

/** Asks for a fault class: one entry for each level that its branch has. A level is read when a wheel reaches it. */
export async function pickFaultClass(selected: Id[]) {
  const { companyId } = stored
  const known = new Map<string, Choice<Id>[]>()

  async function below(level: number, parent: Id) {
    const key = `${level} ${parent}`
    if (!known.has(key)) {
      const reply = await getClassMoreList(companyId, level, parent)
      // Unconfirmed: that a refused level means that the class above has none.
      if (refused(reply) && !level) throw new Settled('no fault classes')
      known.set(
        key,
        listOf(reply.data, 'id').map(({ id, name }) => ({ text: name ?? '', value: id })),
      )
    }
    return known.get(key) ?? []
  }

  async function wheelsOn(wanted: readonly Id[]) {
    const wheels: { options: Choice<Id>[]; selected: Id; chosen: Choice<Id> }[] = []
    while (wheels.length < LEVELS) {
      const options = await below(wheels.length, wheels.at(-1)?.selected ?? 0)
      const chosen = options.find(({ value }) => sameId(value, wanted[wheels.length])) ?? options.at(0)
      if (!chosen) break
      wheels.push({ options, selected: chosen.value, chosen })
    }
    return wheels
  }

  const wheels = await whileLoading(() => wheelsOn(selected))
  if (!wheels.length) return void toast('暂无故障分类')
  const ids = await pickSeveral(wheels, '选择故障分类', wheelsOn)
  return ids && (await wheelsOn(ids)).map(({ chosen }) => chosen)
}
