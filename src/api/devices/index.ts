import { stored } from '@/platform/storage'
import { type Loose, listOf, sameId } from '../loose'
import { get, type Id, path, post, query } from '../request'

export type PropertyValue = string | number | null

export interface PropertyItem {
  identifier: string
  value?: PropertyValue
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
export type DeviceRecord = Loose<WholeDevice>

export const isOnline = ({ status }: Pick<DeviceRecord, 'status'>) => sameId(status, 1)

/** Not every record tells its store; some tell an empty one. */
export const storeOf = ({ storeId }: Pick<DeviceRecord, 'storeId'>) => storeId || stored.storeId

/** A value on the device's card; the last one of its name counts. */
export const cardValue = ({ propertyVos }: Pick<DeviceRecord, 'propertyVos'>, name: string) =>
  listOf(propertyVos)
    .filter(({ key }) => key === name)
    .at(-1)?.value

export interface WholeDevice {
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
  bindPk?: string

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
  /** Its live values by identifier and in its own units, whatever a page's reader has made of them. */
  unscaled?: Record<string, PropertyValue>
}

/** The user's name of one value of a property, such as a button's double press. */
export interface PropertyValueRemark {
  iotId: string
  realProperty: string
  value: string
  valueRemark?: string | null
}

export type DeviceDetail = Loose<WholeDevice & { devicePropertyValues: PropertyValueRemark[] }>

export interface PropertyReadRequest {
  /** The `iotId` of each device. */
  list: string[]
}

export type PropertyReadReply = Loose<{
  iotId: string
  pk: string
  /** 1 online. */
  status: number
  propertyVo: { propertyVos: PropertyItem[] }
}>[]

export interface ControlCommand {
  iotId: string
  /** The new value of each property. A name that begins with "Get" asks the device to report, with an empty text. */
  param: Record<string, unknown>
  serviceName: 'APPSet' | 'ManagerSet'
  storeId?: Id
}

/** Under class 0, which stands for none, the service finds no device. */
export const postDeviceInfo = (
  body: PropertyReadRequest,
  positionId: Id,
  storeId: Id,
  classificationId?: Id | null,
) =>
  query<PropertyReadReply>(
    path`/app/device/getDevicePro/${positionId}/${storeId}/${Number(classificationId) === 0 ? undefined : classificationId}`,
    body,
  )

export const postControlDevice = (command: ControlCommand) => post(path`/app/topic/devcieControl`, command)

export const getDeviceByClass = (classId: Id, storeId: Id, searchKey?: string) =>
  get<{ devices?: DeviceRecord[] | null }>(
    path`/app/device/v3/getClassDevice?classId=${classId}&storeId=${storeId}&searchKey=${searchKey || undefined}`,
  )

export const getDevicePro = (iotId: string) =>
  get<DeviceDetail>(path`/app/device/getDeviceById?iotId=${iotId}`)
