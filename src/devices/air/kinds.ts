/*
 * Describes the controllers of air conditioners as variations on one base, so that all open the
 * same page and differ in product, code library and slots.
 */
import { cellular, type Kind, type Kinds, replaceable } from '../kinds/kind'

const remote: Kind = {
  page: 'pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionDeviceList/airConditionDeviceList',
  product: cellular,
}
/**
 * `libraryOf` goes by this flag when it chooses where codes come from and commands go.
 */
const withLibrary: Kind = { ...remote, codeLibrary: true }

export const airKinds = {
  airCondition: remote,
  hxdAirControl: { ...withLibrary, slots: 4 },
  nbInfraredRemoteControl: { ...withLibrary, slots: 2 },
  airControl4GOC: withLibrary,
  loraAirControl: { ...withLibrary, product: replaceable },
  infraredContro: { ...remote, product: ['log'] },
} satisfies Kinds
