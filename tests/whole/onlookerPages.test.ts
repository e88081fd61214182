/*
 * Runs tryToWrite on every page of the page table and expects nothing back, except that a page
 * listed in `forms` may have entries whose code isn't 0. The table pairs a path with a right, but
 * the test only asks whether the path is a key; the right is there for the reader.
 */
import { expect, test } from 'vitest'
import type { Path } from '@/platform/pageStack'
import { tryToWrite } from './onlooker'
import { everyPage } from './targets'

const air = 'pages/deviceModelGroup/device/airConditionDeviceInfo'

/** Forms that don't ask for a right, as only those who have it are shown a way there; the service refuses the others. */
const forms: Partial<Record<Path, string>> = {
  'pages/devicesPagesGroup/addDevice/addDevice': 'app:device:manage:bindDevice',
  'pages/devicesPagesGroup/addDevice/networkLinkV': 'app:device:manage:bindDevice',
  'pages/devicesPagesGroup/addDevice/networkChooseSortV': 'app:device:manage:bindDevice',
  'pages/devicesPagesGroup/addDevice/networkDeviceSetNameV': 'app:device:manage:bindDevice',
  'pages/devicePublicGroup/deviceSetting/rebootTiming': 'app:device:setting:manageProductInfo',
  'pages/devicesPagesGroup/timingInfo/timingSet/timingSet': 'app:device:scheduleManage:add',
  [`${air}/matchAirConditionVC/matchAirConditionVC`]: 'app:device:manage:control',
  [`${air}/airConditionSubSettingVC/airConditionUpdateName`]: 'app:device:manage:control',
  [`${air}/airConditionBindTempDevice/airConditionBindTempDevice`]: 'app:device:manage:control',
  [`${air}/airConditionStrategyList/airConditionStrategyList`]: 'app:device:manage:control',
  'pages/scenePagesGroup/sceneGroup/sceneClassification/sceneClassification': 'app:smartMode:manage:edit',
  'pages/scenePagesGroup/timingGroup/batchTimingInfo/saveBatchTimingV': 'app:smartMode:batchSchedule:edit',
  'pages/reportRepairNewGroup/repairDistribute/repairDistributeInfo': 'app:repair:distribute',
  'pages/reportRepairNewGroup/repairTransfer/repairTransferInfo': 'app:repair:transfer',
  'pages/reportRepairNewGroup/repairTransfer/repairTransferCostDetail': 'app:repair:transfer',
  'pages/reportRepairNewGroup/repairMaintain/repairMaintainInfo': 'app:repair:repair',
  'pages/reportRepairNewGroup/repairMaintain/repairMaintainNewInfo': 'app:repair:repair',
  'pages/homePagesGroup/homeEquipmentStatisticsList/homeEquipmentStatisticsList': 'app:totalEnergy:addMeter',
  'pages/homePagesGroup/homePageMeterRecharge/addMeterRechargeV': 'app:totalEnergy:addRechargeRecord',
  'pages/homePagesGroup/StoreListPage/AddNewStoreV': 'role 2',
}

test.for(everyPage)('who may only look writes nothing on %s', { timeout: 60_000 }, async ([name, find]) => {
  // Names in `everyPage` have lost their `pages/`, which the keys of `forms` keep, so it is put
  // back: `home/home` is looked up as `pages/home/home`.
  const isForm = `pages/${name}` in forms
  // What passes the filter fails the test. On a form that is only a write answered with code 0; on
  // any other page a write counts whatever its code, even if the service refused it.
  expect((await tryToWrite(find)).filter(({ code }) => code === 0 || !isForm)).toEqual([])
})
