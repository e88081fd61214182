import { del, get, type Id, path, Request } from './request'

interface PictureCallback {
  callbackHost: string
  callbackBodyType: 'application/json'
  callbackBody: string
}

export interface OssCredential {
  accessid: string
  policy: string
  signature: string
}

/** Reports a finished upload: a picture as an object, audio as a form-encoded text. `Status` "OK" is success. */
export const callbackOss = (body: PictureCallback | string) =>
  Request<{ Status: string }>({ path: path`/app/oss/callback`, data: body })
export const getAliOSSToken = () => get(path`/app/oss/token`)

export const getOssCredential = () => get<OssCredential>(path`/app/oss/getOssCredential`)
export const deleteImg = (id: Id) => del(path`/app/oss/deleteDeviceImg?id=${id}`)
