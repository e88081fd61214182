/*
 * Maps each page path to an async function that makes the params this page is opened with. Some
 * rows give fixed values; others look up records through the helpers in `records` or call the API
 * directly, mostly for the store that `stored` holds at that moment. So nothing is asked while the
 * module loads, and a row may only be called once someone is signed in with a store chosen. A
 * lookup that finds nothing throws, which stops the test before the page is opened. One row also
 * writes to `stored`, so a row has to finish before its page opens.
 */
import { getAssetOrderList } from '@/api/assets'
import { getEleByModePersent } from '@/api/energy'
import { settings } from '@/api/environment'
import { getUserStoreDetail } from '@/api/store'
import { getProductManual } from '@/api/user'
import { libraryOf } from '@/devices/air/library'
import { today } from '@/platform/dates'
import type { Params, Path } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { draftOf } from '@/scenes/record'
import {
  airConditioner,
  batchTiming,
  choosing,
  classOf,
  device,
  deviceOf,
  first,
  idOf,
  order,
  orderOf,
  pairing,
  playList,
  productOf,
  read,
  scene,
  slot,
  smartClass,
  sure,
  upgrade,
} from './records'

/**
 * These prefixes only shorten the keys below. Joined with the rest of a row's key they must give
 * the exact path of a page, as `paramsOf` is indexed with the paths of the page table.
 */
const info = 'pages/devicesPagesGroup/deviceInfo'
/**
 * The folder has the same name as one of its pages, so that row ends in
 * `musicPlayerDoubleGeneration/musicPlayerDoubleGeneration`. The third generation lies in a folder
 * beside it and is therefore written out from `info`.
 */
const player = 'pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerDoubleGeneration'
const devices = 'pages/devicesPagesGroup'
const air = 'pages/deviceModelGroup/device/airConditionDeviceInfo'
const assets = 'pages/assetsPagesGroup'
const repair = 'pages/reportRepairNewGroup'
const scenes = 'pages/scenePagesGroup'
const addScene = 'pages/scenePagesGroup/sceneGroup/addScene'
const mine = 'pages/myPagesGroup'
const home = 'pages/homePagesGroup'
const setting = 'pages/devicePublicGroup/deviceSetting'

/**
 * Wraps fixed params in an async function, so that these rows are called and awaited just like
 * those that ask the service. The `const` type parameter keeps literals narrow: `{ kind: 'scenes'
 * }` has the type `'scenes'` for its kind, not `string`. The object isn't copied, so every call of
 * one row answers the same one.
 */
const given =
  <const T>(params: T) =>
  async () =>
    params
/**
 * One function and one empty object serve all rows without params; nothing should be written to
 * that object, or the other pages would be given it too.
 */
const none = given({})

/** What each page is opened with, read from the stand-in as the manager sees it. A new page needs its row. */
export const paramsOf: { [P in Path]: () => Promise<Params<P>> } = {
  'pages/start/start': none,
  'pages/home/home': none,
  'pages/deviceList/deviceList': none,
  'pages/users/users': none,
  'pages/scenePages/scenePages': none,
  'pages/start/privice': given({ text: 'userAgreement' }),
  'pages/deviceList/manualDiscernV': none,
  'pages/deviceList/deviceSortList': async () => ({
    classId: sure((await deviceOf('switch')).classificationId),
  }),

  [`${devices}/addDevice/addDevice`]: none,
  [`${info}/deviceInfo`]: device('ZCWiFiDianXiang'),
  [`${info}/electricBoxDeviceInfo/electricBoxDeviceInfo`]: device('gateway'),
  [`${devices}/logList/logList`]: device('switch', { logType: 'device' }),
  [`${devices}/logList/sensorLog`]: device('personLoRa'),
  [`${devices}/deviceClass/deviceClassNewList`]: none,
  [`${info}/electricMeterDeviceInfo/electricMeterDeviceInfo`]: device('energy'),
  [`${info}/tempAndHum/tempAndHum`]: device('nbWeather'),
  [`${info}/waterPurifier/waterPurifier`]: device('waterPurifier'),
  [`${info}/superElectricityBoxLora/superElectricityBoxLora`]: device('superElectricityBoxLora'),
  [`${info}/smartSwitch/smartSwitch`]: device('switch'),
  [`${info}/smartSwitch/smartSwitchMaxElec`]: device('switch'),
  [`${info}/NBThermostat/NBThermostat`]: device('nbControlWeather'),
  [`${info}/NBThermostat/NBThermostatSec`]: device('nbControlWeather02'),
  [`${info}/NBThermostat/NBThermostatSetInfo`]: device('nbControlWeather', { group: 'room' }),
  [`${info}/NBThermostat/NBThermostatSetDefrostMode`]: device('nbControlWeather'),
  [`${info}/tempAndHum4G/tempAndHum4G`]: device('fiveTempSensor'),
  [`${info}/sense/universalSense`]: device('personLoRa'),
  [`${info}/superControlQuorin/superControlQuorin`]: device('SuperKongZhiPelmora2'),
  [`${info}/superControlQuorin/superSubElecRelay`]: device('SuperKongZhiPelmora2', {
    channel: { number: 1, identifier: 'PowerSwitch1', name: '门头招牌' },
  }),
  [`${info}/musicPage/textSynthesisInfo`]: device('HuaShuJi3'),
  [`${info}/musicPage/companyMusicQukuList`]: device('HuaShuJi3'),
  [`${info}/doubleThermostatInfo/doubleThermostatInfo`]: device('WenKongQiGX024G'),
  // This page takes the id of the device and the store side by side instead of the whole record
  // under `item`, so `device` doesn't fit. The store is read after the lookup, when the row is
  // called.
  [`${info}/doubleThermostatInfo/TemperatureControllerLog`]: async () => ({
    ...(await idOf('WenKongQiGX024G')),
    storeId: stored.storeId,
  }),
  [`${info}/doubleThermostatInfo/doubleThermostatSet`]: device('WenKongQiGX024G', {
    topic: 'defrost',
    channel: 1,
  }),
  [`${info}/sixTypeAirSwitch/sixTypeAirSwitch`]: device('sixRelay'),
  [`${info}/smartButtonTriple/smartButtonTriple`]: device('ZhiNengAnJianTriple'),
  [`${info}/superGateway/superGatewayTen`]: device('SuperGsteWayTen'),
  [`${info}/superGateway/superGatewaySpecifySearch`]: none,
  [`${info}/waterMist/pulseWaterMistList`]: device('fourpulseSpray'),
  [`${info}/waterMist/pulseWaterMistInfo`]: device('fourpulseSpray', { channel: 2 }),
  [`${info}/nbMutualElectricBox/nbMutualElectricBox`]: device('nbGatewayEle'),
  [`${info}/nbMutualElectricBox/nbMutualElectricBoxAlarm`]: device('nbGatewayEle'),
  [`${info}/superGateway/superBoardFirst`]: device('mainboardLora4G'),
  [`${info}/superGateway/superBoardTwo`]: device('mainboardLora4GTwo'),
  [`${info}/tempCtrlCompanion/tempCtrlCompanion`]: device('WenKongQiBanLv'),
  [`${info}/tempCtrlCompanion/tempCtrlNormalInfo`]: device('WenKongQi485'),
  [`${info}/CurtainedDoor/CurtainedDoor4G`]: device('rollingDoor'),
  [`${info}/accessControll/accessControll`]: device('entranceGuard'),
  [`${info}/doubleThermostatInfo/doubleThermostatInfoSec`]: device('twoTempControlEcs'),
  [`${info}/jcThermostat/jcThermostatInfo`]: device('tempJC'),
  [`${info}/jcThermostat/jcThermostatSet`]: device('tempJC', { topic: 'defrost' }),
  [`${info}/smartSocket/smartSocket`]: device('ZhiNengChaPai'),
  [`${info}/doubleWaterMist/doubleWaterMist`]: device('nbTwoWater'),
  [`${info}/YongDianPelmora/YongDianPelmora`]: device('YongDianPelmora'),
  [`${info}/waterMeter/waterMeter`]: device('NBYuXiangSwitchWaterMeter'),
  [`${info}/waterImmersionSensor/waterImmersionSensorV`]: device('WaterImmersionSensor4G'),
  [`${info}/musicPlayer/musicPlayerThirdGeneration/musicPlayerThirdGeneration`]: device('HuaShuJi3'),
  [`${player}/musicPlayerDoubleGeneration`]: device('smartAudio4GOC'),
  [`${player}/musicPlayList`]: device('smartAudio4GOC', { type: 'ad' }),
  [`${player}/musicList`]: playList,
  [`${player}/musicQuKuList`]: playList,
  [`${player}/musicSet`]: playList,
  // Takes only the list out of what `playList` finds and leaves out the device, which the three
  // rows above pass along as `item`.
  [`${player}/musicSetName`]: async () => ({ list: (await playList()).list }),
  [`${info}/musicPage/recordingSynthesisInfo`]: device('HuaShuJi3'),
  [`${info}/waterMistRemarkV/waterMistRemarkV`]: device('nbTwoWater', {
    channels: [{ realProperty: 'PowerSwitch1', verProperty: '东侧外摆' }],
  }),
  [`${devices}/addList/addList`]: none,
  [`${devices}/timingInfo/timingList/deviceTimingList`]: device('switch', { timed: { type: 'switch' } }),
  [`${devices}/timingInfo/timingSet/timingSet`]: device('switch', { timed: { type: 'switch' } }),
  [`${devices}/timingInfo/timingChooseMonth/timingChooseMonth`]: given({ monthList: [6, 7, 8] }),
  [`${devices}/addDevice/networkAccessV`]: pairing('gateway'),
  [`${devices}/addDevice/networkLinkV`]: pairing('loraGateWay', 'loraWeather'),
  // The record goes under `baseModel`, the name `pairing` uses too, but without a product to
  // match.
  [`${devices}/addDevice/networkChooseSortV`]: async () => ({ baseModel: await deviceOf('switch') }),
  [`${devices}/addDevice/networkDeviceSetNameV`]: device('switch', { isBind: true }),
  [`${devices}/addDevice/chooseWifiV`]: pairing('gateway'),
  // Needs only the product that is to be connected, not a device of that kind: `productOf` goes by
  // the product key, so this row works even if the store has no such socket.
  [`${devices}/addDevice/chooseGatewayV`]: async () => ({
    matchNetWorkDeviceModel: await productOf('socketLoRa'),
  }),
  // Passes the id alone, spread next to `type`, where `device` would nest the full record under
  // `item`.
  [`${info}/powerDetailV/powerDetailV`]: async () => ({ ...(await idOf('switch')), type: 'power' }),
  [`${devices}/timingLog/timingLog`]: device('switch'),
  // `idOf` sends its request as soon as it is called, unlike `device`, which returns a function.
  // The arrow puts the lookup off until the page is opened; without it the request would go out
  // while this module loads, before anyone has signed in.
  [`${devices}/smart/deviceSmartList`]: () => idOf('switch'),
  [`${devices}/addList/deviceSortList`]: none,

  [`${air}/airConditionDeviceList/airConditionDeviceList`]: device('hxdAirControl'),
  [`${air}/airConditionModelInfo/airConditionModelNewInfo`]: airConditioner,
  [`${air}/airConditionBrandList/airConditionBrandList`]: device('hxdAirControl', { airIndex: 4 }),
  // The steps depend on each other: the library is chosen by the device, and the brand comes from
  // that library. A brand from elsewhere might not belong to this device.
  [`${air}/matchAirConditionVC/matchAirConditionVC`]: async () => {
    const item = await deviceOf('hxdAirControl')
    // The index is fixed at 4, as in the row of the brand list, while `slot` and `airConditioner`
    // take the first slot read from the device. An empty list of brands throws in `first`.
    return { item, airIndex: 4, brand: first(await libraryOf(item).brands()) }
  },
  [`${air}/airConditionSubSettingVC/airConditionSubSettingVC`]: airConditioner,
  [`${air}/airConditionSubSettingVC/airConditionUpdateName`]: airConditioner,
  // `slot` gives `iotId` and `airIndex` of the first slot; the page further needs to know which
  // sort of device is to be bound. The empty `binding` means that none of its fields is filled in
  // beforehand.
  [`${air}/airConditionBindTempDevice/airConditionBindTempDevice`]: async () => ({
    ...(await slot()),
    sort: 'thermometer',
    binding: {},
  }),
  [`${air}/airConditionStrategyList/airConditionStrategyList`]: slot,
  'pages/deviceModelGroup/device/intelligentControlQuorin/intelligentControlQuorin':
    device('ZhiNengTiaoGuangQiPro'),

  'pages/devicePublicGroup/choosePlace': none,

  [`${assets}/assetOrder/assetOrder`]: none,
  [`${assets}/addAssetOrder/addAssetOrder`]: none,
  // Opened with an order that exists: the first record of the reply for the current store. `read`
  // throws if the reply holds no data and `first` if the list is empty, so the page never gets an
  // undefined order.
  [`${assets}/assetInstList/assetInstList`]: async () => ({
    assetOrder: first(read(await getAssetOrderList(stored.storeId, 0, '', 1, 10)).records),
  }),
  [`${assets}/assetList/assetList`]: none,
  [`${assets}/assetApplyList/assetApplyList`]: none,
  [`${assets}/assetApprovalList/assetApprovalList`]: none,
  [`${assets}/addApplicationOrder/addApplicationOrder`]: none,
  [`${assets}/chooseBand/chooseBand`]: none,

  // The only row with a side effect. The page gets empty params, and the store is handed over
  // through `stored` instead.
  [`${repair}/addRepairOrder/addRepairOrder`]: async () => {
    // Copies the current store into the two repair fields. This has to happen before the page
    // opens, which holds because the params are awaited first; the fields keep their values after
    // the row is done.
    Object.assign(stored, { roleRepairStoreId: stored.storeId, roleRepairStoreName: stored.storeName })
    return {}
  },
  [`${repair}/repairFinishInfo/repairFinishInfo`]: order(11),
  // `order` would give `item` alone, but this page is told a status as well. Both are 1 here: the
  // order with id 1 also has status 1, so the two agree. Change them together.
  [`${repair}/repairApprove/repairApproveInfo`]: async () => ({ item: await orderOf(1), statusType: 1 }),
  [`${repair}/repairDistribute/repairDistributeInfo`]: order(6),
  [`${repair}/repairTransfer/repairTransferInfo`]: order(9),
  // The same lookup as `order(16)`, but this page expects the order under `repairOrderInfo`.
  [`${repair}/repairTransfer/repairTransferCostDetail`]: async () => ({ repairOrderInfo: await orderOf(16) }),
  [`${repair}/repairMaintain/repairMaintainInfo`]: order(10),
  [`${repair}/repairMaintain/repairMaintainNewInfo`]: order(11),
  [`${repair}/repairMaintain/repairMaintainInfoSecDetail`]: given({ token: 'trial' }),
  [`${repair}/repairMaintain/repairMaintainInfoSecNewDetail`]: given({ token: 'trial' }),
  [`${repair}/repairOrder/repairOrderInfo`]: order(17),
  [`${repair}/repairList/repairList`]: given({ pageDataType: 'Report' }),
  [`${repair}/repairSmsNotice/repairSmsNoticeConcern`]: none,
  [`${repair}/repairSmsNotice/repairSmsNoticeUser`]: none,
  [`${repair}/repairRestoration/repairRestorationV`]: order(18),

  [`${scenes}/sceneClassGroup/sceneClassList`]: given({ kind: 'scenes' }),
  [`${scenes}/sceneClassGroup/scencSortClassList`]: given({ kind: 'timings' }),
  [`${scenes}/sceneGroup/sceneInfoList/sceneInfoList`]: smartClass('timings'),
  [`${scenes}/sceneGroup/sceneInfoList/sceneInfoNewList`]: smartClass('scenes'),
  // Passes the scene as the service lists it, not as a draft; the row of `sceneClassification`
  // does the conversion.
  [`${scenes}/sceneGroup/sceneInfo/sceneInfo`]: async () => ({
    smartInfo: await scene(),
    pageType: 'SmartMove',
  }),
  [`${addScene}/addSceneConditionV`]: none,
  [`${addScene}/addDeviceBetweenV`]: none,
  [`${addScene}/addSceneResultV`]: none,
  [`${addScene}/sceneDeviceSearchV`]: none,
  // Only the part about the time is passed, taken from the same scene that `sceneInfo` is opened
  // with.
  [`${scenes}/sceneGroup/sceneExecutionTime/sceneExecutionTime`]: async () => ({
    effectiveTimeVo: (await scene()).effectiveTimeVo,
  }),
  // The log is asked for by id, so the rest of the scene is left out.
  [`${scenes}/sceneGroup/sceneOperationlog/sceneOperationlog`]: async () => ({ sceneId: (await scene()).id }),
  [`${scenes}/sceneGroup/sceneExecutionTime/sceneExecutionMonth`]: given({ monthList: [6, 7, 8] }),
  [`${addScene}/sceneChooseConditionDevice`]: choosing('switch', 'conditions'),
  [`${addScene}/sceneInductionConditionV`]: choosing('personLoRa', 'conditions'),
  [`${addScene}/sceneNormalConditionV`]: choosing('SuperKongZhiPelmora2', 'conditions'),
  [`${addScene}/thermostatConditionV`]: choosing('nbControlWeather', 'conditions'),
  [`${addScene}/sceneDeviceConditionDetailSetV`]: given({ limit: { amount: '20' } }),
  [`${addScene}/sceneChooseResultDevice`]: choosing('ZhiNengTiaoGuangQiPro', 'actions'),
  [`${addScene}/airResultChooseModelV`]: none,
  // This page works on a scene being edited, so the record goes through `draftOf` first. Passing
  // the record itself would give it the shape that `sceneInfo` takes.
  [`${scenes}/sceneGroup/sceneClassification/sceneClassification`]: async () => ({
    sceneLinkageBaseModel: draftOf(await scene()),
  }),
  [`${addScene}/sceneNormalResultV`]: choosing('hxdAirControl', 'actions'),
  [`${addScene}/sceneMusicResultV`]: device('HuaShuJi3'),
  [`${addScene}/weatherConditionV`]: none,
  [`${addScene}/sunriseAndSunsetConditionV`]: none,
  [`${addScene}/weatherMoreConditionChooseV`]: given({ about: 'climate' }),
  [`${addScene}/nbWaterMistConditionV`]: choosing('nbTwoWater', 'conditions'),
  [`${addScene}/delayTimeV`]: given({ time: 90 }),
  [`${addScene}/sceneChooseSmsReceptionV`]: none,
  [`${addScene}/sceneSmsNoticeUser`]: none,
  [`${addScene}/sceneSmsNoticeConcern`]: none,
  [`${addScene}/weatherCityChooseConditionV`]: none,
  [`${addScene}/weatherCitySearchV`]: none,
  [`${scenes}/timingGroup/batchTimingInfo/batchTimingInfo`]: batchTiming,
  // A new timing is put in an existing class, so the id comes from `classOf`, which skips classes
  // whose id is 0 or no number.
  [`${scenes}/timingGroup/addBatchTiming/addBatchTimingConditionV`]: async () => ({
    timingSortId: (await classOf('timings')).id,
  }),
  [`${scenes}/timingGroup/addBatchTiming/addBatchTimingResultV`]: none,
  [`${scenes}/timingGroup/addBatchTiming/batchTimingChooseResultDevice`]: choosing('switch', 'timings'),
  [`${scenes}/timingGroup/addBatchTiming/addBatchNormalTimingResultV`]: choosing('sixRelay', 'timings'),
  [`${scenes}/timingGroup/batchTimingInfo/saveBatchTimingV`]: batchTiming,

  [`${mine}/storeDetail/storeDetail`]: none,
  [`${mine}/storeDetail/storeNewDetail`]: none,
  [`${mine}/feedback/feedback`]: none,
  [`${mine}/aboutCompany/aboutCompany`]: none,
  // Picks three fields from the details of the current store, so that the map page is given just
  // these and not the whole reply.
  [`${mine}/storeMap/storeMap`]: async () => {
    const { longitudeLatitude, storeName, address } = read(await getUserStoreDetail(stored.storeId))
    return { longitudeLatitude, storeName, address }
  },
  [`${mine}/deviceImage/deviceImage`]: none,
  [`${mine}/deviceImage/deviceNewImage`]: none,
  [`${mine}/offLineReport/offLineReport`]: none,
  [`${mine}/instructions/instructions`]: none,
  // The manual belongs to a product, not to a single device. So the device is found first, and its
  // product key then leads to the manual.
  [`${mine}/instructionsInfo/instructionsInfo`]: async () => {
    const { productkey, pkName } = await deviceOf('switch')
    // A device may come without a product name, hence `sure`: the row throws rather than open the
    // page with an undefined title. A missing manual throws in `read`.
    return { pkName: sure(pkName), manual: read(await getProductManual(productkey)) }
  },
  [`${mine}/selectStoreByGateway/selectStoreByGateway`]: none,
  [`${mine}/accountAndPsd/updatePsd`]: none,
  [`${mine}/accountAndPsd/changeAccount`]: none,
  [`${mine}/accountAndPsd/logoutAccount`]: none,
  [`${mine}/changeVenue/changeVenue`]: given({ type: 1 }),
  // Built when the row is called, from the origin the tests themselves run on. `productionHost` is
  // put right behind that origin, so the agreement is asked for there and not from another host.
  [`${mine}/webView/webView`]: async () => ({
    url: `${location.origin}${settings.productionHost}/ua/userAgreement.html`,
  }),
  [`${mine}/canvasSignature/canvasSignature`]: none,
  [`${mine}/timePicker/timePicker`]: none,
  [`${mine}/timePicker/newSlider`]: none,
  [`${mine}/doubleScroll/doubleScrollerV`]: none,
  [`${mine}/doubleScroll/singleScrollV`]: none,
  [`${mine}/sliderNew/sliderNew`]: none,
  [`${mine}/screenPlay`]: none,

  // A list with one meter in it, as the page takes the meters already chosen as an array.
  [`${home}/homeEquipmentStatisticsList/homeEquipmentStatisticsList`]: async () => ({
    chooseArray: [await deviceOf('energy')],
  }),
  [`${home}/homeEquipmentStatisticsList/homeEquipmentStatisticsSet`]: none,
  [`${home}/homeOverloadCurrent/homeOverloadCurrent`]: given({ forecast: 120 }),
  // An async function rather than `given`, which would read `storeId` once while the module loads.
  // Here it is read at the call, after signing in or changing the store.
  [`${home}/warningNotice/warningNotice`]: async () => ({ storeId: stored.storeId }),
  [`${home}/reportMsgList/reportMsgList`]: none,
  [`${home}/homePageMeterRecharge/homePageMeterLog`]: none,
  [`${home}/homePageMeterRecharge/addMeterRechargeV`]: none,
  // Takes the second entry of today's reply. With fewer than two entries the index gives undefined
  // and `sure` throws, so a store with the total alone can't be used for this page.
  [`${home}/yongDianQuXiang/yongDianQuXiang`]: async () => ({
    // The first is the whole store, which no tap opens.
    item: sure(read(await getEleByModePersent(stored.storeId, today()))[1]),
  }),
  [`${home}/StoreListPage/StoreListPageNewSec`]: none,
  // The company, too, is read at the call, so it is the one of the store chosen by then.
  [`${home}/StoreListPage/AddNewStoreV`]: async () => ({
    companyId: stored.companyId,
    companyName: stored.companyName,
  }),
  // No store is added for this: the page is shown the current one as if it had just been made.
  [`${home}/StoreListPage/AddNewStoreSuccessV`]: async () => {
    // Copies four fields, so the page gets a plain object of its own and not `stored`, which
    // changes with the store.
    const { companyId, companyName, storeId, storeName } = stored
    return { store: { companyId, companyName, storeId, storeName } }
  },
  [`${home}/CompanyListPage/CompanyListPage`]: none,

  [`${setting}/deviceSetting`]: device('SuperKongZhiPelmora2'),
  [`${setting}/deviceSettingInfo`]: device('switch', { setType: 'class' }),
  [`${setting}/deviceMeterChange`]: device('energy'),
  [`${setting}/deviceChangeName`]: device('switch'),
  [`${setting}/deviceSubChangeName`]: device('switch'),
  // An arrow for the same reason as in the row of `deviceSmartList`: `idOf` asks at once.
  [`${setting}/deviceOtaLog`]: () => idOf('SuperKongZhiPelmora2'),
  [`${setting}/deviceOtaDetail`]: upgrade,
  [`${setting}/selectPersonnel`]: given({ userList: [] }),
  [`${setting}/deviceImgDescSetting`]: device('superElectricityBoxLora'),
  [`${setting}/rebootTiming`]: device('SuperKongZhiPelmora2'),
  [`${setting}/deviceUniqueName`]: device('nbControlWeather02'),
  'pages/devicePublicGroup/deviceSearchList': none,
}
