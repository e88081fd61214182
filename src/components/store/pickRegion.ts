import { listOf } from '@/api/loose'
import { getAllLocationList } from '@/api/places'
import { refused } from '@/api/request'
import { pickBranch, whileBusy } from '@/platform/dialogs'

const named = (name: string) => ({ text: name, value: name })

/** In the order of their spelling in Latin letters. */
const byName = <T>(places?: Record<string, T> | null) =>
  Object.entries(places ?? {}).sort(([a], [b]) => a.localeCompare(b, 'zh'))

/** Province, city and district, joined by commas. */
export async function pickRegion(region = '') {
  const reply = await whileBusy('加载中', getAllLocationList)
  if (refused(reply)) return
  const provinces = byName(reply.data).map(([province, cities]) => ({
    ...named(province),
    children: byName(cities).map(([city, districts]) => ({
      ...named(city),
      children: listOf(districts, 'location').map(({ location }) => named(location)),
    })),
  }))
  return (await pickBranch(provinces, region.split(',')))?.join()
}
