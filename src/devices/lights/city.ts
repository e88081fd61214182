import { getCityByLatAndLon, type ReferenceCity } from '@/api/devices/lights'
import { unsuccessful } from '@/api/request'
import { toast } from '@/platform/dialogs'
import { openPage, unlessLeft, whileLoading } from '@/platform/pageStack'
import { getPosition, type Position } from '@/platform/phone/position'

/** Nothing without a place, or when the user has been told why not. */
async function cityAt(place?: Position): Promise<ReferenceCity | undefined> {
  if (!place) return undefined
  const reply = await whileLoading(() => getCityByLatAndLon(place))
  if (unsuccessful(reply)) return undefined
  const { cityId, adminArea, parentCity, location } = reply.data ?? {}
  if (cityId)
    return { cityId, adminArea: adminArea ?? '', parentCity: parentCity ?? '', location: location ?? '' }
  toast('该位置没有参考城市')
  return undefined
}

export const chooseCity = async (): Promise<ReferenceCity | undefined> =>
  cityAt(await openPage('pages/devicePublicGroup/choosePlace'))

/** Where the phone is; when it doesn't tell, the user does. */
export async function cityHere() {
  const here = await unlessLeft(getPosition())
  return here ? cityAt(here) : chooseCity()
}
