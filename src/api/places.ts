import type { Position } from '@/platform/phone/position'
import { get, path, post } from './request'

export interface City {
  cid: string
  /** The city or district itself. */
  location: string
  parentCity: string
  /** The province. */
  adminArea: string
}

/** Provinces, their cities, and the districts of each. */
export type LocationTree = Record<string, Record<string, City[]>>

export const getAllLocationList = () => get<LocationTree>(path`/app/map/getAllLocation`)
export const getCityByLatAndLon = ({ longitude, latitude }: Position) =>
  get<{ cid: string; location: string; parent_city: string; admin_area: string }>(
    path`/app/city/getcity/${longitude},${latitude}`,
  )
export const getCityInfoByCid = (cid: string) => get<City>(path`/app/map/getProvincesCityByCid/${cid}`)
export const getCityInfoByCityName = (name: string) =>
  get<City[]>(path`/app/map/get-city-by-name?name=${name}`)
/** Makes it the weather city. */
export const postSaveCity = (cityId: string, cityname: string) =>
  post(path`/app/city/saveCity?cityId=${cityId}&cityname=${cityname}`)
