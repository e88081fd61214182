import { cellular, type Kind, type Kinds, replaceable } from '../kinds/kind'

const remote: Kind = {
  page: 'pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionDeviceList/airConditionDeviceList',
  product: cellular,
}

export const airKinds = {
  airCondition: remote,
  hxdAirControl: remote,
  nbInfraredRemoteControl: remote,
  airControl4GOC: remote,
  loraAirControl: { ...remote, product: replaceable },
  infraredContro: { ...remote, product: ['log'] },
} satisfies Kinds
