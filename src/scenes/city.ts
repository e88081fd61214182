/*
 * Keeps the city for a weather condition as a reactive name with a busy flag, and its id in a
 * plain variable beside them. At the start it reads the name of the given city, takes the stored
 * one, or locates the phone and stores what it finds. Lookups go through one `latest` guard, which
 * `choose` drops so that a late answer can't replace the user's choice. Call it during a
 * component's setup, as it uses page state.
 */
import { reactive } from 'vue'
import { getCityByLatAndLon, getCityInfoByCid } from '@/api/places'
import { refused } from '@/api/request'
import { latest } from '@/platform/async'
import { toast } from '@/platform/dialogs'
import { openPage, usePageShown } from '@/platform/pageStack'
import { getPosition } from '@/platform/phone/position'
import { stored } from '@/platform/storage'

export interface WeatherCity {
  name: string
  locating: boolean
  choose(): Promise<void>
  /** Nothing when the user has been told that there is no city. */
  id(): string | undefined
}

/** The city of a weather condition: its `own`, else the one chosen last, else where the phone is. */
export function useWeatherCity(own?: string): WeatherCity {
  const shown = usePageShown()
  const newest = latest()
  // Not reactive: `id` reads it at the moment of the call, so ask again after `choose`.
  let cid = own
  const city = reactive({ name: '', locating: false, choose, id })

  function takeStored() {
    cid = stored.SelectedCountryModel?.cid
    city.name = stored.SelectedCountryModel?.location ?? ''
  }

  async function readName(cid: string) {
    const reply = await newest(getCityInfoByCid(cid))
    // A refused reply leaves the name empty, yet `cid` still holds and `id` returns it.
    if (!refused(reply)) city.name = reply.data?.location ?? ''
  }

  async function locate() {
    const position = await newest(getPosition({ quiet: true }))
    // The message is held back when the page is no longer shown.
    if (!position) return shown.value && toast('无法获取位置，请选择城市')
    const reply = await newest(getCityByLatAndLon(position))
    if (refused(reply) || !reply.data?.cid) return
    const { cid, location, parent_city, admin_area } = reply.data
    // A city stored while the lookup ran is kept, since `??=` fills only an absent one;
    // `takeStored` then reads whichever stands there.
    stored.SelectedCountryModel ??= {
      cid,
      location: location ?? '',
      parentCity: parent_city ?? '',
      adminArea: admin_area ?? '',
    }
    takeStored()
  }

  async function choose() {
    if (!(await openPage('pages/scenePagesGroup/sceneGroup/addScene/weatherCityChooseConditionV'))) return
    newest.drop()
    // Reset here as well, so the flag doesn't depend on the dropped lookup coming to its end.
    city.locating = false
    takeStored()
  }

  function id() {
    if (!cid) toast('城市选择不能为空')
    return cid
  }

  if (own) readName(own)
  else if (stored.SelectedCountryModel?.cid) takeStored()
  else {
    city.locating = true
    locate().finally(() => {
      city.locating = false
    })
  }
  return city
}
