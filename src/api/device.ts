import { del, get, type Id, path, post, put } from './request'

export type PropertyValue = string | number | null

export interface PropertyItem {
  identifier: string
  value: PropertyValue
}

/** The user's name of one channel of a device; an empty `verProperty` is no name. */
export interface DevicePropertyEntity {
  /** Needed on the entries of a list that is saved. */
  iotId?: string
  realProperty: string
  verProperty: string
}

export type SignalStrength = '强' | '中' | '弱'

/** One device of a store. A device that is being paired has only the first four fields. */
export interface DeviceRecord {
  iotId: string
  productkey: string
  /** The serial. */
  deviceName: string | null
  productName?: string

  nickName?: string | null
  pkName?: string
  description?: string | null
  onlyName?: string | null
  /** 1 online, 0 offline. */
  status?: number
  /** Only devices with a main switch have one. */
  switchStatus?: 'ON' | 'OFF' | null
  /** 1 when the device has a timing. */
  haveScheduleTask?: number
  classificationId?: Id | null
  storeId?: Id
  storeName?: string
  createdTime?: string
  cloudPlatformType?: string
  bindProductKey?: string

  onlineListUrl?: string
  offlineListUrl?: string
  onlineDetailsUrl?: string
  onlineSmartUrl?: string
  offlineSmartUrl?: string
  /** The remark of the device's pictures. */
  imgDesc?: string | null

  /** The values on the device's card. */
  propertyVos?: { key: string; desc: string; value: PropertyValue }[] | null
  extraPropertyVos?: PropertyItem[] | null
  devicePropertyEntities?: DevicePropertyEntity[] | null
  MaxElectric?: PropertyValue

  /** The phone number of the SIM card. */
  nbPhone?: string | null
  ICCID?: string | null
  CardID?: string | null
  simActivationTime?: string | null
  simExpirationTime?: string | null
  nbFlow?: string | number | null
  nbRemainFlow?: string | number | null
  useGprs?: string | number | null

  /** Water purifiers: 0 rented out, otherwise sold. */
  sold?: number
  imei?: string

  // Added by the app.
  /** Today's energy in kWh. */
  eleValue?: Id | null
  Model?: PropertyValue
  MeterProtocol?: PropertyValue
  strength?: SignalStrength
}

/** The user's name of one value of a property, such as a button's double press. */
export interface PropertyValueRemark {
  iotId: string
  realProperty: string
  value: string
  valueRemark?: string | null
}

export interface DeviceDetail extends DeviceRecord {
  devicePropertyValues?: PropertyValueRemark[] | null
}

export interface PropertyReadRequest {
  /** The `iotId` of each device. */
  list: string[]
}

export type PropertyReadReply = {
  iotId: string
  pk: string
  /** 1 or "1" online. */
  status: number | string
  propertyVo?: { propertyVos?: PropertyItem[] | null } | null
}[]

export interface ControlCommand {
  iotId: string
  /** The new value of each property. A name that begins with "Get" asks the device to report, with an empty text. */
  param: Record<string, unknown>
  serviceName: 'APPSet' | 'ManagerSet'
  storeId?: Id
}

export interface DeviceClass {
  /** -1 stands for all classes, 0 for the devices without class. */
  id: number
  classificationName: string
}

export const noClass: DeviceClass = { id: 0, classificationName: '未分类' }

export interface DeviceCommonNames {
  deviceCommonUseCategoryName: string
  deviceCommonUseNames: string[]
}

export interface OnlyNameType {
  one: { name: string }
  two: { id: Id; name: string; onUrl: string; offUrl: string }[]
}

export interface OnlyName {
  id: Id
  name: string
  flag: boolean
}

export type ConnectType =
  | 'aliDirectConnection'
  | 'aliNBDirectConnection'
  | 'corvaneOtherDirectConnection'
  | 'qzZigbeeSon'
  | 'aliLoRaSon'
  | 'ezvizDirectConnection'
  | 'hxDirectConnection'

/** How the devices of a product are paired. */
export interface ConnectTypeRecord {
  productKey: string
  type: ConnectType
}

export interface ProductConnectRecord extends ConnectTypeRecord {
  pkName: string
  onlineDetailsUrl: string
}

export interface ProductGroup {
  id: Id
  name: string
  productkeyNameEntities: ProductConnectRecord[]
}

export interface DevicePicture {
  id: Id
  imgUrl: string
}

export interface DevicePictureEntry {
  nickName: string
  imgUrl: string[]
}

// State and control

export const postDeviceInfo = (
  body: PropertyReadRequest,
  positionId: Id,
  storeId: Id,
  classificationId?: Id | null,
) =>
  post<PropertyReadReply | null>(
    path`/app/device/getDevicePro/${positionId}/${storeId}/${classificationId || undefined}`,
    body,
  )

export const postControlDevice = (command: ControlCommand) => post(path`/app/topic/devcieControl`, command)

export const getDeviceByClass = (classId: Id, storeId: Id, searchKey?: string) =>
  get<{ devices?: DeviceRecord[] | null } | null>(
    path`/app/device/v3/getClassDevice?classId=${classId}&storeId=${storeId}&searchKey=${searchKey || undefined}`,
  )

export const getDevicePro = (iotId: string) =>
  get<DeviceDetail>(path`/app/device/getDeviceById?iotId=${iotId}`)

export const getNBDeviceSIMInfo = getDevicePro

/** The item "WIFI" begins with the network's name, up to a ":". */
export const getWiFiDeviceInfo = (iotId: string) =>
  get<{ propertyStatusInfo?: PropertyItem[] | null } | null>(path`/app/device/getWifi?iotId=${iotId}`)

export const getGatewaySonDeviceList = (storeId: Id, iotId: string) =>
  get<DeviceRecord[]>(path`/app/device/queryGatewaySonDevice/${storeId}/${iotId}`)

export const get4GDeviceChargeStatus = (simNumber: string) =>
  get<string>(path`/app/device/query-sim-on-off-status/${simNumber}`)

export const updateSIM = (
  simCard: string,
  iotId: string,
  beginTime: string,
  endTime: string,
  flow: string | number,
) =>
  put(
    path`/app/device/updateNbFlow?simCard=${simCard}&iotId=${iotId}&bTime=${beginTime}&eTime=${endTime}&flow=${flow}`,
  )

export const getDevicePKByDeviceName = (deviceName: string) =>
  get<{ productKey: string; productName: string }>(
    path`/app/device/device-product-info?deviceName=${deviceName}`,
  )

/** Whether the device counts in the store's energy analysis. */
export const getDeviceCheckAddEleTag = (storeId: Id, iotId: string) =>
  get<boolean | null>(path`/app/device/checkAddEleTag?storeId=${storeId}&iotId=${iotId}`)

export const updateAddDeviceEle = (storeId: Id, iotId: string, tag: boolean) =>
  put(path`/app/device/updateAddDeviceEle?storeId=${storeId}&iotId=${iotId}&tag=${tag}`)

// Names

export const postUpdateDeviceNickName = (iotId: string, nickName: string) =>
  post(path`/app/device/updateDeviceNickName?iotId=${iotId}&nickName=${nickName}`)

/** "Y" also moves the device to the class that its new name matches. */
export const updateDeviceNickName = (iotId: string, nickName: string, autoChangeClassification?: 'Y' | 'N') =>
  put(
    path`/app/device/updateDeviceNickName?iotId=${iotId}&nickName=${nickName}&autoChangeClassification=${autoChangeClassification}`,
  )

/** Binds the device to the store. Answers the class that matched the name, if any did. */
export const postMatchDeviceNickNameClass = (body: {
  companyId: Id
  iotId: string
  nickName: string
  storeId: Id
}) => post<string | null>(path`/app/device-auto-classification/set-match-classification`, body)

export const updateDeviceDes = (iotId: string, des: string) =>
  put(path`/app/device/updateDeviceDes?iotId=${iotId}&des=${des}`)

/** Saves the names of all the device's channels. */
export const postUpdateDeviceDesc = (body: Required<DevicePropertyEntity>[]) =>
  post(path`/app/device/updatedevciedesc`, body)

export const getDeviceCommonNameList = (companyId: Id) =>
  get<DeviceCommonNames[]>(path`/app/device-common-use-name/get-all/${companyId}`)

export const getDeviceRecentNameList = (companyId: Id, productKey: string) =>
  get<string[]>(path`/app/product/recent-names?companyId=${companyId}&productKey=${productKey}`)

export const getDeviceNewestNameList = (companyId: Id, productKey: string) =>
  get<string[]>(path`/app/product/newest-names?companyId=${companyId}&productKey=${productKey}`)

export const getDeviceRecentSubNameList = (companyId: Id, productKey: string) =>
  get<string[]>(path`/app/product/recent-property-names?companyId=${companyId}&productKey=${productKey}`)

export const getDeviceNewestSubNameList = (companyId: Id, productKey: string) =>
  get<string[]>(path`/app/product/newest-property-names?companyId=${companyId}&productKey=${productKey}`)

export const getDeviceOnlyNameList = () => get<OnlyNameType[]>(path`/app/device/getOnlyNameTypeList`)

export const getDeviceOnlyName = (classId: Id, storeId: Id) =>
  get<OnlyName[]>(path`/app/device/getOnlyNameList?id=${classId}&storeId=${storeId}`)

export const updateDeviceOnlyName = (iotId: string, onlyNameId: Id, storeId: Id) =>
  post(path`/app/device/bindDeviceOnlyName?iotId=${iotId}&onlyNameId=${onlyNameId}&storeId=${storeId}`)

// Classes and order

export const getDeviceClassList = (storeId: Id) =>
  get<{ classLists?: DeviceClass[] | null } | null>(path`/app/classification/getClassification/${storeId}`)

export const postAddNewSort = (body: { classificationName: string; storeId: Id }) =>
  post(path`/app/classification/insertClassification`, body)

export const postUpdateSort = (classId: Id, newName: string) =>
  post(path`/app/classification/updateClassification/${classId}?newName=${newName}`)

export const deleteSort = (classId: Id, storeId: Id) =>
  del(path`/app/classification/deleteClassification/${classId}/${storeId}`)

/** `list` holds the class ids in their new order. */
export const postUpdateDeviceSort = (storeId: Id, body: { list: Id[] }) =>
  post(path`/app/classification/updateDeviceSort/${storeId}`, body)

/** The body is each device's `iotId`, in the new order. */
export const postSortDeviceList = (storeId: Id, classId: Id, body: string[]) =>
  post(path`/app/device/sortDeviceList/${storeId}/${classId}`, body)

export const updateDeviceClass = (storeId: Id, classId: Id, iotId: string) =>
  post(path`/app/device/bindDevice?storeId=${storeId}&classId=${classId}&iotId=${iotId}`)

export const postUpdateBindDeviceSort = updateDeviceClass

// Binding, moving and the catalogue

export const unbindDevice = (iotId: string) => post(path`/app/device/unBindDevice?iotId=${iotId}`)

/** Moves the device to the store and class given. */
export const updateDeviceStore = (body: { classificationId: Id; iotId: string; storeId: Id }) =>
  post(path`/app/device/replace-device-store`, body)

/** The catalogue is the `list` of the first entry. */
export const getAddDeviceClassList = () =>
  get<{ list: ProductGroup[] }[]>(path`/app/product/getProductImgList`)

/** The first entry holds the commonly used products. */
export const getCommonUseClassDevice = () => get<ProductGroup[]>(path`/app/product/getCommonTypeList`)

// Pictures

export const getDeviceImage = (iotId: string) => get<DevicePicture[]>(path`/app/oss/getDeviceImg/${iotId}`)

export const updateDeviceImageDesc = (desc: string, iotId: string) =>
  post(path`/app/oss/updateDeviceImgInfo?desc=${desc}&iotId=${iotId}`)

export const getDeviceImgByClassId = (classId: Id, storeId: Id) =>
  get<DevicePictureEntry[]>(path`/app/device/getDevicePic/${classId}/${storeId}`)

// Channel settings

/** The numbers of the hidden channels. */
export const getFiveTempChannelDetail = (iotId: string) =>
  get<number[]>(path`/app/device/get-temperature-device-hide-channel/${iotId}`)

export const getTempHideChannel = getFiveTempChannelDetail

export const setFiveTempChannelDetail = (body: { channel: string; hidden: boolean; iotId: string }) =>
  post(path`/app/device/set-temperature-device-hide-channel`, body)

/** The channel shown by default. */
export const getTempAndHumChannel = (companyId: Id, iotId: string) =>
  get<number | null>(path`/app/device-default-channel/${companyId}/${iotId}`)

export const postTempAndHumChannel = (body: { channel: number; companyId: Id; iotId: string }) =>
  post(path`/app/device-default-channel`, body)

/** Whether an infrared controller's own temperature and humidity are shown; they are when `data` is empty. */
export const getTempandhumSwitchStatus = (iotId: string) =>
  get<{ tag: boolean } | null>(path`/app/device/checkHideHxdWeather?iotId=${iotId}`)

export const updateTempandhumSwitchStatus = (iotId: string, tag: boolean) =>
  post(path`/app/device/hideHxdWeather?iotId=${iotId}&tag=${tag}`)
