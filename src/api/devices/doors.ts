import { get, type Id, path, post } from '../request'
import type { PropertyValueRemark } from './index'

export const getDoorAccessCtrlTodayNum = (storeId: Id, iotId: string) =>
  get<number>(path`/app/eg/todayNum/${storeId}/${iotId}`)
/** Answers 1 when the name was stored. */
export const postUpdateSmartButtonRemark = (body: PropertyValueRemark) =>
  post<number>(path`/app/device-property-value-remark`, body)
