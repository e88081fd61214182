import { get, type Id, path, post } from '../request'

/** The numbers of the hidden channels. */
export const getFiveTempChannelDetail = (iotId: string) =>
  get<number[]>(path`/app/device/get-temperature-device-hide-channel/${iotId}`)

export const setFiveTempChannelDetail = (body: { channel: string; hidden: boolean; iotId: string }) =>
  post(path`/app/device/set-temperature-device-hide-channel`, body)

/** The channel shown by default. */
export const getTempAndHumChannel = (companyId: Id, iotId: string) =>
  get<number>(path`/app/device-default-channel/${companyId}/${iotId}`)

export const postTempAndHumChannel = (body: { channel: number; companyId: Id; iotId: string }) =>
  post(path`/app/device-default-channel`, body)

/** Whether an infrared controller's own temperature and humidity are shown; they are when `data` is empty. */
export const getTempandhumSwitchStatus = (iotId: string) =>
  get<{ tag: boolean }>(path`/app/device/checkHideHxdWeather?iotId=${iotId}`)

export const updateTempandhumSwitchStatus = (iotId: string, tag: boolean) =>
  post(path`/app/device/hideHxdWeather?iotId=${iotId}&tag=${tag}`)
