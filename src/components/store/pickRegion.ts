/*
 * Fetches the tree of places at each call, lets the user walk down its three levels, and resolves
 * to the chosen names as one text. A refused reply ends it before the picker opens, with
 * undefined, as does a picker left without a choice.
 */
import { listOf } from '@/api/loose'
import { getAllLocationList } from '@/api/places'
import { refused } from '@/api/request'
import { pickBranch } from '@/platform/dialogs'
import { whileLoading } from '@/platform/pageStack'

const named = (name: string) => ({ text: name, value: name })

/** In the order of their spelling in Latin letters. */
const byName = <T>(places?: Record<string, T> | null) =>
  Object.entries(places ?? {}).sort(([a], [b]) => a.localeCompare(b, 'zh'))

/** Province, city and district, joined by commas. */
export async function pickRegion(region = '') {
  const reply = await whileLoading(getAllLocationList)
  if (refused(reply)) return
  const provinces = byName(reply.data).map(([province, cities]) => ({
    ...named(province),
    children: byName(cities).map(([city, districts]) => ({
      ...named(city),
      children: listOf(districts, 'location').map(({ location }) => named(location)),
    })),
  }))
  // The comma that joins the names also splits them again: '广东省,深圳市,南山区' goes in as three names,
  // which match because every option's value is its name.
  return (await pickBranch(provinces, region.split(',')))?.join()
}
