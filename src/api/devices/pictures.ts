import { get, type Id, path, post } from '../request'

export interface DevicePicture {
  id: Id
  imgUrl: string
}

export interface DevicePictureEntry {
  nickName: string
  imgUrl: string[]
}

export const getDeviceImage = (iotId: string) => get<DevicePicture[]>(path`/app/oss/getDeviceImg/${iotId}`)

export const updateDeviceImageDesc = (desc: string, iotId: string) =>
  post(path`/app/oss/updateDeviceImgInfo?desc=${desc}&iotId=${iotId}`)

export const getDeviceImgByClassId = (classId: Id, storeId: Id) =>
  get<DevicePictureEntry[]>(path`/app/device/getDevicePic/${classId}/${storeId}`)
