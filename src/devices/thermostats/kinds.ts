/*
 * Describes the kinds of thermostats by their info page, product features and units. Entries start
 * from a shared base where one fits, and what follows the spread replaces the base's value.
 */
import { cellular, info, type Kind, type Kinds, plain, restarts } from '../kinds/kind'

/**
 * `toADegree` is 100 here. `twoTempControlEcs` counts in tenths and has another page, so it starts
 * from `plain` and doesn't take `branches` from here.
 */
const twoChannels: Kind = {
  page: `${info}/doubleThermostatInfo/doubleThermostatInfo`,
  product: restarts,
  branches: true,
  toADegree: 100,
}
const reboot = { Reboot: 1 }

export const thermostatKinds = {
  WenKongQiGX024G: { ...twoChannels, product: cellular, reboot },
  WenKongQiECS164G: { ...twoChannels, product: cellular, reboot },
  WenKongQiHK1834G: { ...twoChannels, reboot },
  WenKongQiDB105C4G: { ...twoChannels, reboot },
  twoTempControlGx01: { ...twoChannels, product: [...restarts, 'card'] },
  twoTempControlEcs: {
    ...plain,
    page: `${info}/doubleThermostatInfo/doubleThermostatInfoSec`,
    toADegree: 10,
  },
  tempJC: { ...plain, page: `${info}/jcThermostat/jcThermostatInfo`, toADegree: 10 },
  nbControlWeather: { ...plain, page: `${info}/NBThermostat/NBThermostat` },
  nbControlWeather02: { ...plain, page: `${info}/NBThermostat/NBThermostatSec` },
  WenKongQiBanLv: { page: `${info}/tempCtrlCompanion/tempCtrlCompanion`, product: cellular, reboot },
  WenKongQi485: {
    ...plain,
    page: `${info}/tempCtrlCompanion/tempCtrlNormalInfo`,
    mainSwitch: 'ThermostatPower',
  },
} satisfies Kinds
