/*
 * Maps the path of each page to a component that is loaded on demand and to the options of its
 * window, and hands the type of that map to the page stack. A path is a key of its own and need
 * not match its component's file: `deviceChangeName` loads `deviceSubChangeName.vue`, and some
 * components serve several paths. The functions from the rights modules are passed uncalled as
 * `allows`, so no right is settled while the table is being built. `unopened` is spread in last,
 * so its entry would win over an earlier one with the same key.
 */
import { mayApply, mayApprove, mayCount, mayList } from '@/assets/rights'
import { page } from '@/platform/pageStack'
import { mayListRepairs } from '@/repair/rights'
import { firstPage } from './pages/start/firstPage'

/**
 * Only the loader is shared, not a finished page, because the paths that use it need titles of
 * their own: `sceneChooseConditionDevice` is headed "选择条件" and `sceneChooseResultDevice` "选择动作".
 * The table tells these entries apart by nothing but path and title, so whatever else differs
 * between them has to be settled elsewhere. The batch timing paths use it as well as the scene
 * paths, so a change to the component has to suit both. The import stands inside a function so
 * that the component is fetched when the loader is called, not when this module is read.
 */
const catalogueEntries = () => import('./pages/scenePagesGroup/sceneGroup/addScene/CatalogueEntries.vue')

/**
 * A finished page, which can stand under several paths because none of them sets an option. The
 * box, the six-type switch, the gateway and both boards all hold this same object, so an option
 * added here, a title for instance, would show on all of them. A path that needs its own option
 * has to get its own `page` call, as the users of `catalogueEntries` do. The neighbouring
 * `superSubElecRelay` is a separate component and isn't touched by changes here.
 */
const controller = page(
  () => import('./pages/devicesPagesGroup/deviceInfo/superControlQuorin/superControlQuorin.vue'),
)

/** The app is to have these pages, but no control leads to them yet: only tests open them. */
const unopened = {
  'pages/devicePublicGroup/deviceSearchList': page(
    () => import('./pages/devicePublicGroup/deviceSearchList.vue'),
    { title: '设备搜索' },
  ),
  'pages/assetsPagesGroup/chooseBand/chooseBand': page(
    () => import('./pages/assetsPagesGroup/chooseBand/chooseBand.vue'),
    { title: '选择商品' },
  ),
  'pages/reportRepairNewGroup/repairSmsNotice/repairSmsNoticeUser': page(
    () => import('./pages/reportRepairNewGroup/repairSmsNotice/repairSmsNoticeUser.vue'),
    {
      title: '选择接收用户',
    },
  ),
  'pages/myPagesGroup/deviceImage/deviceNewImage': page(
    () => import('./pages/myPagesGroup/deviceImage/deviceNewImage.vue'),
    { title: '查看图片' },
  ),
  'pages/myPagesGroup/feedback/feedback': page(() => import('./pages/myPagesGroup/feedback/feedback.vue'), {
    title: '反馈及建议',
  }),
  'pages/myPagesGroup/webView/webView': page(() => import('./pages/myPagesGroup/webView/webView.vue')),
  'pages/myPagesGroup/canvasSignature/canvasSignature': page(
    () => import('./pages/myPagesGroup/canvasSignature/canvasSignature.vue'),
    { title: '画图', turns: true },
  ),
  'pages/myPagesGroup/timePicker/timePicker': page(
    () => import('./pages/myPagesGroup/timePicker/timePicker.vue'),
    { title: '闹钟' },
  ),
  'pages/myPagesGroup/timePicker/newSlider': page(
    () => import('./pages/myPagesGroup/timePicker/newSlider.vue'),
    { title: '滑动' },
  ),
  'pages/myPagesGroup/doubleScroll/doubleScrollerV': page(
    () => import('./pages/myPagesGroup/doubleScroll/doubleScrollerV.vue'),
    { title: '滑动' },
  ),
  'pages/myPagesGroup/doubleScroll/singleScrollV': page(
    () => import('./pages/myPagesGroup/doubleScroll/singleScrollV.vue'),
    { title: '滑动' },
  ),
  'pages/myPagesGroup/sliderNew/sliderNew': page(
    () => import('./pages/myPagesGroup/sliderNew/sliderNew.vue'),
    { title: '滑动新' },
  ),
  'pages/myPagesGroup/screenPlay': page(() => import('./pages/myPagesGroup/screenPlay.vue')),

  // Older twin of sceneExecutionMonth
  'pages/devicesPagesGroup/timingInfo/timingChooseMonth/timingChooseMonth': page(
    () => import('./pages/scenePagesGroup/sceneGroup/sceneExecutionTime/sceneExecutionMonth.vue'),
  ),
  // Older twin of deviceSubChangeName
  'pages/devicesPagesGroup/addDevice/networkDeviceSetNameV': page(
    () => import('./pages/devicePublicGroup/deviceSetting/deviceSubChangeName.vue'),
    { title: '连接成功' },
  ),
  // Older twin of deviceSubChangeName
  'pages/devicePublicGroup/deviceSetting/deviceChangeName': page(
    () => import('./pages/devicePublicGroup/deviceSetting/deviceSubChangeName.vue'),
    { title: '修改设备名称' },
  ),
  // Older twin of deviceSettingInfo
  'pages/devicePublicGroup/deviceSetting/deviceUniqueName': page(
    () => import('./pages/devicePublicGroup/deviceSetting/deviceSettingInfo.vue'),
    { title: '设备唯一名称' },
  ),
  // Older twin of deviceList/deviceSortList
  'pages/devicesPagesGroup/addList/deviceSortList': page(
    () => import('./pages/devicesPagesGroup/addList/deviceSortList.vue'),
  ),
  // Older twin of scencSortClassList
  'pages/scenePagesGroup/sceneClassGroup/sceneClassList': page(
    () => import('./pages/scenePagesGroup/sceneClassGroup/scencSortClassList.vue'),
  ),
  // Older twin of sceneInfoNewList
  'pages/scenePagesGroup/sceneGroup/sceneInfoList/sceneInfoList': page(
    () => import('./pages/scenePagesGroup/sceneGroup/sceneInfoList/sceneInfoNewList.vue'),
  ),
  // Older twin of addSceneConditionV
  'pages/scenePagesGroup/sceneGroup/addScene/sceneDeviceSearchV': page(
    () => import('./pages/scenePagesGroup/sceneGroup/addScene/addSceneConditionV.vue'),
    { title: '搜索设备' },
  ),
  // Older twin of weatherCityChooseConditionV
  'pages/scenePagesGroup/sceneGroup/addScene/weatherCitySearchV': page(
    () => import('./pages/scenePagesGroup/sceneGroup/addScene/weatherCityChooseConditionV.vue'),
    { title: '选择城市' },
  ),
  // Older twin of addRepairOrder
  'pages/reportRepairNewGroup/repairRestoration/repairRestorationV': page(
    () => import('./pages/reportRepairNewGroup/addRepairOrder/addRepairOrder.vue'),
  ),
  // Older twin of repairMaintainNewInfo
  'pages/reportRepairNewGroup/repairMaintain/repairMaintainInfo': page(
    () => import('./pages/reportRepairNewGroup/repairMaintain/repairMaintainInfo.vue'),
    { title: '维修单详情' },
  ),
  // Older twin of storeNewDetail
  'pages/myPagesGroup/storeDetail/storeDetail': page(
    () => import('./pages/myPagesGroup/storeDetail/storeDetail.vue'),
    { title: '场所信息' },
  ),
}

/** Every page, with its window options. */
export const pageTable = {
  'pages/start/start': firstPage,
  'pages/home/home': page(() => import('./pages/home/home.vue'), { tab: true }),
  'pages/deviceList/deviceList': page(() => import('./pages/deviceList/deviceList.vue'), { tab: true }),
  'pages/users/users': page(() => import('./pages/users/users.vue'), { title: '个人中心', tab: true }),
  'pages/scenePages/scenePages': page(() => import('./pages/scenePages/scenePages.vue'), { tab: true }),
  'pages/start/privice': page(() => import('./pages/start/privice.vue')),
  'pages/deviceList/manualDiscernV': page(() => import('./pages/deviceList/manualDiscernV.vue'), {
    title: '手动识别',
  }),
  'pages/deviceList/deviceSortList': page(() => import('./pages/deviceList/deviceSortList.vue'), {
    title: '设备排序',
  }),

  'pages/devicesPagesGroup/addDevice/addDevice': page(
    () => import('./pages/devicesPagesGroup/addDevice/addDevice.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/deviceInfo': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/deviceInfo.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/electricBoxDeviceInfo/electricBoxDeviceInfo': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/electricBoxDeviceInfo/electricBoxDeviceInfo.vue'),
  ),
  'pages/devicesPagesGroup/logList/logList': page(
    () => import('./pages/devicesPagesGroup/logList/logList.vue'),
  ),
  'pages/devicesPagesGroup/logList/sensorLog': page(
    () => import('./pages/devicesPagesGroup/logList/sensorLog.vue'),
  ),
  'pages/devicesPagesGroup/deviceClass/deviceClassNewList': page(
    () => import('./pages/devicesPagesGroup/deviceClass/deviceClassNewList.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/electricMeterDeviceInfo/electricMeterDeviceInfo': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/electricMeterDeviceInfo/electricMeterDeviceInfo.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/tempAndHum/tempAndHum': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/tempAndHum/tempAndHum.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/waterPurifier/waterPurifier': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/waterPurifier/waterPurifier.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/superElectricityBoxLora/superElectricityBoxLora': controller,
  'pages/devicesPagesGroup/deviceInfo/smartSwitch/smartSwitch': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/smartSwitch/smartSwitch.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/smartSwitch/smartSwitchMaxElec': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/smartSwitch/smartSwitchMaxElec.vue'),
    { title: '最大电流设置' },
  ),
  'pages/devicesPagesGroup/deviceInfo/NBThermostat/NBThermostat': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/NBThermostat/NBThermostat.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/NBThermostat/NBThermostatSec': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/NBThermostat/NBThermostatSec.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/NBThermostat/NBThermostatSetInfo': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/NBThermostat/NBThermostatSetInfo.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/NBThermostat/NBThermostatSetDefrostMode': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/NBThermostat/NBThermostatSetDefrostMode.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/tempAndHum4G/tempAndHum4G': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/tempAndHum4G/tempAndHum4G.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/sense/universalSense': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/sense/universalSense.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/superControlQuorin/superControlQuorin': controller,
  'pages/devicesPagesGroup/deviceInfo/superControlQuorin/superSubElecRelay': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/superControlQuorin/superSubElecRelay.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/musicPage/textSynthesisInfo': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/musicPage/textSynthesisInfo.vue'),
    { title: '文字合成' },
  ),
  'pages/devicesPagesGroup/deviceInfo/musicPage/companyMusicQukuList': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/musicPage/companyMusicQukuList.vue'),
    {
      title: '企业曲库',
    },
  ),
  'pages/devicesPagesGroup/deviceInfo/doubleThermostatInfo/doubleThermostatInfo': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/doubleThermostatInfo/doubleThermostatInfo.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/doubleThermostatInfo/TemperatureControllerLog': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/doubleThermostatInfo/TemperatureControllerLog.vue'),
    {
      title: '故障日志',
    },
  ),
  'pages/devicesPagesGroup/deviceInfo/doubleThermostatInfo/doubleThermostatSet': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/doubleThermostatInfo/doubleThermostatSet.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/sixTypeAirSwitch/sixTypeAirSwitch': controller,
  'pages/devicesPagesGroup/deviceInfo/smartButtonTriple/smartButtonTriple': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/smartButtonTriple/smartButtonTriple.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/superGateway/superGatewayTen': controller,
  'pages/devicesPagesGroup/deviceInfo/superGateway/superGatewaySpecifySearch': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/superGateway/superGatewaySpecifySearch.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/waterMist/pulseWaterMistList': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/waterMist/pulseWaterMistList.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/waterMist/pulseWaterMistInfo': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/waterMist/pulseWaterMistInfo.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/nbMutualElectricBox/nbMutualElectricBox': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/nbMutualElectricBox/nbMutualElectricBox.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/nbMutualElectricBox/nbMutualElectricBoxAlarm': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/nbMutualElectricBox/nbMutualElectricBoxAlarm.vue'),
    { title: '报警值设置' },
  ),
  'pages/devicesPagesGroup/deviceInfo/superGateway/superBoardFirst': controller,
  'pages/devicesPagesGroup/deviceInfo/superGateway/superBoardTwo': controller,
  'pages/devicesPagesGroup/deviceInfo/tempCtrlCompanion/tempCtrlCompanion': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/tempCtrlCompanion/tempCtrlCompanion.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/tempCtrlCompanion/tempCtrlNormalInfo': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/tempCtrlCompanion/tempCtrlNormalInfo.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/CurtainedDoor/CurtainedDoor4G': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/CurtainedDoor/CurtainedDoor4G.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/accessControll/accessControll': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/accessControll/accessControll.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/doubleThermostatInfo/doubleThermostatInfoSec': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/doubleThermostatInfo/doubleThermostatInfoSec.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/jcThermostat/jcThermostatInfo': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/jcThermostat/jcThermostatInfo.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/jcThermostat/jcThermostatSet': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/jcThermostat/jcThermostatSet.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/smartSocket/smartSocket': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/smartSocket/smartSocket.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/doubleWaterMist/doubleWaterMist': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/doubleWaterMist/doubleWaterMist.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/YongDianPelmora/YongDianPelmora': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/YongDianPelmora/YongDianPelmora.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/waterMeter/waterMeter': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/waterMeter/waterMeter.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/waterImmersionSensor/waterImmersionSensorV': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/waterImmersionSensor/waterImmersionSensorV.vue'),
    {
      title: '水浸传感器(4G)',
    },
  ),
  'pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerThirdGeneration/musicPlayerThirdGeneration':
    page(
      () =>
        import(
          './pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerThirdGeneration/musicPlayerThirdGeneration.vue'
        ),
    ),
  'pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerDoubleGeneration/musicPlayerDoubleGeneration':
    page(
      () =>
        import(
          './pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerDoubleGeneration/musicPlayerDoubleGeneration.vue'
        ),
    ),
  'pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerDoubleGeneration/musicPlayList': page(
    () =>
      import(
        './pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerDoubleGeneration/musicPlayList.vue'
      ),
  ),
  'pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerDoubleGeneration/musicList': page(
    () =>
      import('./pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerDoubleGeneration/musicList.vue'),
  ),
  'pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerDoubleGeneration/musicQuKuList': page(
    () =>
      import(
        './pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerDoubleGeneration/musicQuKuList.vue'
      ),
    { title: '音乐曲库' },
  ),
  'pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerDoubleGeneration/musicSet': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerDoubleGeneration/musicSet.vue'),
    {
      title: '音乐设置',
    },
  ),
  'pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerDoubleGeneration/musicSetName': page(
    () =>
      import('./pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerDoubleGeneration/musicSetName.vue'),
    { title: '编辑分类名称' },
  ),
  'pages/devicesPagesGroup/deviceInfo/musicPage/recordingSynthesisInfo': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/musicPage/recordingSynthesisInfo.vue'),
    {
      title: '手机录音',
    },
  ),
  'pages/devicesPagesGroup/deviceInfo/waterMistRemarkV/waterMistRemarkV': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/waterMistRemarkV/waterMistRemarkV.vue'),
    { title: '设置名称' },
  ),
  'pages/devicesPagesGroup/addList/addList': page(
    () => import('./pages/devicesPagesGroup/addList/addList.vue'),
    { title: '选择接入产品' },
  ),
  'pages/devicesPagesGroup/timingInfo/timingList/deviceTimingList': page(
    () => import('./pages/devicesPagesGroup/timingInfo/timingList/deviceTimingList.vue'),
  ),
  'pages/devicesPagesGroup/timingInfo/timingSet/timingSet': page(
    () => import('./pages/devicesPagesGroup/timingInfo/timingSet/timingSet.vue'),
  ),
  'pages/devicesPagesGroup/addDevice/networkAccessV': page(
    () => import('./pages/devicesPagesGroup/addDevice/networkAccessV.vue'),
    { title: '设备重新上电' },
  ),
  'pages/devicesPagesGroup/addDevice/networkLinkV': page(
    () => import('./pages/devicesPagesGroup/addDevice/networkLinkV.vue'),
    { title: '尝试建立连接' },
  ),
  'pages/devicesPagesGroup/addDevice/networkChooseSortV': page(
    () => import('./pages/devicesPagesGroup/addDevice/networkChooseSortV.vue'),
    { title: '连接成功' },
  ),
  'pages/devicesPagesGroup/addDevice/chooseWifiV': page(
    () => import('./pages/devicesPagesGroup/addDevice/chooseWifiV.vue'),
    { title: '接入网络设置' },
  ),
  'pages/devicesPagesGroup/addDevice/chooseGatewayV': page(
    () => import('./pages/devicesPagesGroup/addDevice/chooseGatewayV.vue'),
    { title: '请选择要接入的网关' },
  ),
  'pages/devicesPagesGroup/deviceInfo/powerDetailV/powerDetailV': page(
    () => import('./pages/devicesPagesGroup/deviceInfo/powerDetailV/powerDetailV.vue'),
  ),
  'pages/devicesPagesGroup/timingLog/timingLog': page(
    () => import('./pages/devicesPagesGroup/timingLog/timingLog.vue'),
    { title: '操作日志' },
  ),
  'pages/devicesPagesGroup/smart/deviceSmartList': page(
    () => import('./pages/devicesPagesGroup/smart/deviceSmartList.vue'),
  ),

  'pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionDeviceList/airConditionDeviceList': page(
    () =>
      import(
        './pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionDeviceList/airConditionDeviceList.vue'
      ),
  ),
  'pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionModelInfo/airConditionModelNewInfo': page(
    () =>
      import(
        './pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionModelInfo/airConditionModelNewInfo.vue'
      ),
  ),
  'pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionBrandList/airConditionBrandList': page(
    () =>
      import(
        './pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionBrandList/airConditionBrandList.vue'
      ),
    { title: '选择品牌' },
  ),
  'pages/deviceModelGroup/device/airConditionDeviceInfo/matchAirConditionVC/matchAirConditionVC': page(
    () =>
      import(
        './pages/deviceModelGroup/device/airConditionDeviceInfo/matchAirConditionVC/matchAirConditionVC.vue'
      ),
    { title: '空调匹配' },
  ),
  'pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionSubSettingVC/airConditionSubSettingVC':
    page(
      () =>
        import(
          './pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionSubSettingVC/airConditionSubSettingVC.vue'
        ),
      { title: '子设置' },
    ),
  'pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionSubSettingVC/airConditionUpdateName':
    page(
      () =>
        import(
          './pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionSubSettingVC/airConditionUpdateName.vue'
        ),
      { title: '修改空调名称' },
    ),
  'pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionBindTempDevice/airConditionBindTempDevice':
    page(
      () =>
        import(
          './pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionBindTempDevice/airConditionBindTempDevice.vue'
        ),
      { title: '选择设备' },
    ),
  'pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionStrategyList/airConditionStrategyList':
    page(
      () =>
        import(
          './pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionStrategyList/airConditionStrategyList.vue'
        ),
      { title: '选择策略' },
    ),
  'pages/deviceModelGroup/device/intelligentControlQuorin/intelligentControlQuorin': page(
    () => import('./pages/deviceModelGroup/device/intelligentControlQuorin/intelligentControlQuorin.vue'),
  ),
  'pages/devicePublicGroup/choosePlace': page(() => import('./pages/devicePublicGroup/choosePlace.vue'), {
    title: '选择位置',
  }),

  'pages/assetsPagesGroup/assetOrder/assetOrder': page(
    () => import('./pages/assetsPagesGroup/assetOrder/assetOrder.vue'),
    { title: '资产盘点', allows: mayCount },
  ),
  'pages/assetsPagesGroup/addAssetOrder/addAssetOrder': page(
    () => import('./pages/assetsPagesGroup/addAssetOrder/addAssetOrder.vue'),
    { title: '新建自主盘点', allows: mayCount },
  ),
  'pages/assetsPagesGroup/assetInstList/assetInstList': page(
    () => import('./pages/assetsPagesGroup/assetInstList/assetInstList.vue'),
    { title: '资产列表', allows: mayCount },
  ),
  'pages/assetsPagesGroup/assetList/assetList': page(
    () => import('./pages/assetsPagesGroup/assetList/assetList.vue'),
    { title: '清单', allows: mayList },
  ),
  'pages/assetsPagesGroup/assetApplyList/assetApplyList': page(
    () => import('./pages/assetsPagesGroup/assetApplyList/assetApplyList.vue'),
    { allows: mayApply },
  ),
  'pages/assetsPagesGroup/assetApprovalList/assetApprovalList': page(
    () => import('./pages/assetsPagesGroup/assetApprovalList/assetApprovalList.vue'),
    { title: '审批', allows: mayApprove },
  ),
  'pages/assetsPagesGroup/addApplicationOrder/addApplicationOrder': page(
    () => import('./pages/assetsPagesGroup/addApplicationOrder/addApplicationOrder.vue'),
    { allows: mayApply },
  ),

  'pages/reportRepairNewGroup/addRepairOrder/addRepairOrder': page(
    () => import('./pages/reportRepairNewGroup/addRepairOrder/addRepairOrder.vue'),
    { title: '新建报修单' },
  ),
  'pages/reportRepairNewGroup/repairFinishInfo/repairFinishInfo': page(
    () => import('./pages/reportRepairNewGroup/repairFinishInfo/repairFinishInfo.vue'),
    {
      title: '报修单待签认',
    },
  ),
  'pages/reportRepairNewGroup/repairApprove/repairApproveInfo': page(
    () => import('./pages/reportRepairNewGroup/repairApprove/repairApproveInfo.vue'),
    { title: '审批单详情' },
  ),
  'pages/reportRepairNewGroup/repairDistribute/repairDistributeInfo': page(
    () => import('./pages/reportRepairNewGroup/repairDistribute/repairDistributeInfo.vue'),
    {
      title: '审批单详情',
    },
  ),
  'pages/reportRepairNewGroup/repairTransfer/repairTransferInfo': page(
    () => import('./pages/reportRepairNewGroup/repairTransfer/repairTransferInfo.vue'),
    { title: '工单详情' },
  ),
  'pages/reportRepairNewGroup/repairTransfer/repairTransferCostDetail': page(
    () => import('./pages/reportRepairNewGroup/repairTransfer/repairTransferCostDetail.vue'),
    {
      title: '补充费用明细',
    },
  ),
  'pages/reportRepairNewGroup/repairMaintain/repairMaintainNewInfo': page(
    () => import('./pages/reportRepairNewGroup/repairMaintain/repairMaintainNewInfo.vue'),
    {
      title: '维修单详情',
    },
  ),
  'pages/reportRepairNewGroup/repairMaintain/repairMaintainInfoSecDetail': page(
    () => import('./pages/reportRepairNewGroup/repairMaintain/repairMaintainInfoSecDetail.vue'),
    {
      title: '维修单详情',
      linked: true,
    },
  ),
  'pages/reportRepairNewGroup/repairMaintain/repairMaintainInfoSecNewDetail': page(
    () => import('./pages/reportRepairNewGroup/repairMaintain/repairMaintainInfoSecNewDetail.vue'),
    {
      title: '维修单详情',
      linked: true,
    },
  ),
  'pages/reportRepairNewGroup/repairOrder/repairOrderInfo': page(
    () => import('./pages/reportRepairNewGroup/repairOrder/repairOrderInfo.vue'),
    { title: '报修单详情' },
  ),
  'pages/reportRepairNewGroup/repairList/repairList': page(
    () => import('./pages/reportRepairNewGroup/repairList/repairList.vue'),
    { allows: mayListRepairs },
  ),
  'pages/reportRepairNewGroup/repairSmsNotice/repairSmsNoticeConcern': page(
    () => import('./pages/reportRepairNewGroup/repairSmsNotice/repairSmsNoticeConcern.vue'),
    {
      title: '消息通知获取',
    },
  ),

  'pages/scenePagesGroup/sceneClassGroup/scencSortClassList': page(
    () => import('./pages/scenePagesGroup/sceneClassGroup/scencSortClassList.vue'),
  ),
  'pages/scenePagesGroup/sceneGroup/sceneInfoList/sceneInfoNewList': page(
    () => import('./pages/scenePagesGroup/sceneGroup/sceneInfoList/sceneInfoNewList.vue'),
  ),
  'pages/scenePagesGroup/sceneGroup/sceneInfo/sceneInfo': page(
    () => import('./pages/scenePagesGroup/sceneGroup/sceneInfo/sceneInfo.vue'),
  ),
  'pages/scenePagesGroup/sceneGroup/addScene/addSceneConditionV': page(
    () => import('./pages/scenePagesGroup/sceneGroup/addScene/addSceneConditionV.vue'),
    { title: '选择条件' },
  ),
  'pages/scenePagesGroup/sceneGroup/addScene/addDeviceBetweenV': page(
    () => import('./pages/scenePagesGroup/sceneGroup/addScene/addDeviceBetweenV.vue'),
    { title: '设置亮度区间' },
  ),
  'pages/scenePagesGroup/sceneGroup/addScene/addSceneResultV': page(
    () => import('./pages/scenePagesGroup/sceneGroup/addScene/addSceneResultV.vue'),
    { title: '选择动作' },
  ),
  'pages/scenePagesGroup/sceneGroup/sceneExecutionTime/sceneExecutionTime': page(
    () => import('./pages/scenePagesGroup/sceneGroup/sceneExecutionTime/sceneExecutionTime.vue'),
  ),
  'pages/scenePagesGroup/sceneGroup/sceneOperationlog/sceneOperationlog': page(
    () => import('./pages/scenePagesGroup/sceneGroup/sceneOperationlog/sceneOperationlog.vue'),
    { title: '操作日志' },
  ),
  'pages/scenePagesGroup/sceneGroup/sceneExecutionTime/sceneExecutionMonth': page(
    () => import('./pages/scenePagesGroup/sceneGroup/sceneExecutionTime/sceneExecutionMonth.vue'),
  ),
  'pages/scenePagesGroup/sceneGroup/addScene/sceneChooseConditionDevice': page(catalogueEntries, {
    title: '选择条件',
  }),
  'pages/scenePagesGroup/sceneGroup/addScene/sceneInductionConditionV': page(catalogueEntries, {
    title: '选择条件',
  }),
  'pages/scenePagesGroup/sceneGroup/addScene/sceneNormalConditionV': page(catalogueEntries, {
    title: '选择触发条件模块',
  }),
  'pages/scenePagesGroup/sceneGroup/addScene/thermostatConditionV': page(catalogueEntries, { title: '选择' }),
  'pages/scenePagesGroup/sceneGroup/addScene/sceneDeviceConditionDetailSetV': page(
    () => import('./pages/scenePagesGroup/sceneGroup/addScene/sceneDeviceConditionDetailSetV.vue'),
  ),
  'pages/scenePagesGroup/sceneGroup/addScene/sceneChooseResultDevice': page(catalogueEntries, {
    title: '选择动作',
  }),
  'pages/scenePagesGroup/sceneGroup/addScene/airResultChooseModelV': page(
    () => import('./pages/scenePagesGroup/sceneGroup/addScene/airResultChooseModelV.vue'),
    {
      title: '选择空调参数',
    },
  ),
  'pages/scenePagesGroup/sceneGroup/sceneClassification/sceneClassification': page(
    () => import('./pages/scenePagesGroup/sceneGroup/sceneClassification/sceneClassification.vue'),
  ),
  'pages/scenePagesGroup/sceneGroup/addScene/sceneNormalResultV': page(catalogueEntries, {
    title: '选择执行动作模块',
  }),
  'pages/scenePagesGroup/sceneGroup/addScene/sceneMusicResultV': page(
    () => import('./pages/scenePagesGroup/sceneGroup/addScene/sceneMusicResultV.vue'),
    { title: '选择音频' },
  ),
  'pages/scenePagesGroup/sceneGroup/addScene/weatherConditionV': page(
    () => import('./pages/scenePagesGroup/sceneGroup/addScene/weatherConditionV.vue'),
    { title: '天气条件' },
  ),
  'pages/scenePagesGroup/sceneGroup/addScene/sunriseAndSunsetConditionV': page(
    () => import('./pages/scenePagesGroup/sceneGroup/addScene/sunriseAndSunsetConditionV.vue'),
    {
      title: '日出日落',
    },
  ),
  'pages/scenePagesGroup/sceneGroup/addScene/weatherMoreConditionChooseV': page(
    () => import('./pages/scenePagesGroup/sceneGroup/addScene/weatherMoreConditionChooseV.vue'),
  ),
  'pages/scenePagesGroup/sceneGroup/addScene/nbWaterMistConditionV': page(catalogueEntries, {
    title: '选择条件',
  }),
  'pages/scenePagesGroup/sceneGroup/addScene/delayTimeV': page(
    () => import('./pages/scenePagesGroup/sceneGroup/addScene/delayTimeV.vue'),
    { title: '延时执行' },
  ),
  'pages/scenePagesGroup/sceneGroup/addScene/sceneChooseSmsReceptionV': page(
    () => import('./pages/scenePagesGroup/sceneGroup/addScene/sceneChooseSmsReceptionV.vue'),
    {
      title: '选择接收用户',
    },
  ),
  'pages/scenePagesGroup/sceneGroup/addScene/sceneSmsNoticeUser': page(
    () => import('./pages/scenePagesGroup/sceneGroup/addScene/sceneSmsNoticeUser.vue'),
    {
      title: '选择接收用户',
    },
  ),
  'pages/scenePagesGroup/sceneGroup/addScene/sceneSmsNoticeConcern': page(
    () => import('./pages/scenePagesGroup/sceneGroup/addScene/sceneSmsNoticeConcern.vue'),
    {
      title: '消息通知获取',
    },
  ),
  'pages/scenePagesGroup/sceneGroup/addScene/weatherCityChooseConditionV': page(
    () => import('./pages/scenePagesGroup/sceneGroup/addScene/weatherCityChooseConditionV.vue'),
    {
      title: '城市',
    },
  ),
  'pages/scenePagesGroup/timingGroup/batchTimingInfo/batchTimingInfo': page(
    () => import('./pages/scenePagesGroup/timingGroup/batchTimingInfo/batchTimingInfo.vue'),
  ),
  'pages/scenePagesGroup/timingGroup/addBatchTiming/addBatchTimingConditionV': page(
    () => import('./pages/scenePagesGroup/timingGroup/addBatchTiming/addBatchTimingConditionV.vue'),
  ),
  'pages/scenePagesGroup/timingGroup/addBatchTiming/addBatchTimingResultV': page(
    () => import('./pages/scenePagesGroup/timingGroup/addBatchTiming/addBatchTimingResultV.vue'),
    {
      title: '选择执行结果',
    },
  ),
  'pages/scenePagesGroup/timingGroup/addBatchTiming/batchTimingChooseResultDevice': page(catalogueEntries, {
    title: '选择执行结果',
  }),
  'pages/scenePagesGroup/timingGroup/addBatchTiming/addBatchNormalTimingResultV': page(catalogueEntries, {
    title: '选择执行结果',
  }),
  'pages/scenePagesGroup/timingGroup/batchTimingInfo/saveBatchTimingV': page(
    () => import('./pages/scenePagesGroup/timingGroup/batchTimingInfo/saveBatchTimingV.vue'),
    { title: '添加名称' },
  ),

  'pages/myPagesGroup/storeDetail/storeNewDetail': page(
    () => import('./pages/myPagesGroup/storeDetail/storeNewDetail.vue'),
    { title: '场所信息-其他' },
  ),
  'pages/myPagesGroup/aboutCompany/aboutCompany': page(
    () => import('./pages/myPagesGroup/aboutCompany/aboutCompany.vue'),
    { title: '关于Corvane' },
  ),
  'pages/myPagesGroup/storeMap/storeMap': page(() => import('./pages/myPagesGroup/storeMap/storeMap.vue'), {
    title: '门店位置',
  }),
  'pages/myPagesGroup/deviceImage/deviceImage': page(
    () => import('./pages/myPagesGroup/deviceImage/deviceImage.vue'),
    { title: '查看图片' },
  ),
  'pages/myPagesGroup/offLineReport/offLineReport': page(
    () => import('./pages/myPagesGroup/offLineReport/offLineReport.vue'),
    { title: '离线通知' },
  ),
  'pages/myPagesGroup/instructions/instructions': page(
    () => import('./pages/myPagesGroup/instructions/instructions.vue'),
    { title: '产品说明书' },
  ),
  'pages/myPagesGroup/instructionsInfo/instructionsInfo': page(
    () => import('./pages/myPagesGroup/instructionsInfo/instructionsInfo.vue'),
  ),
  'pages/myPagesGroup/selectStoreByGateway/selectStoreByGateway': page(
    () => import('./pages/myPagesGroup/selectStoreByGateway/selectStoreByGateway.vue'),
    { title: '根据网关查询门店' },
  ),
  'pages/myPagesGroup/accountAndPsd/updatePsd': page(
    () => import('./pages/myPagesGroup/accountAndPsd/updatePsd.vue'),
    { title: '修改密码' },
  ),
  'pages/myPagesGroup/accountAndPsd/changeAccount': page(
    () => import('./pages/myPagesGroup/accountAndPsd/changeAccount.vue'),
    { title: '更换手机号' },
  ),
  'pages/myPagesGroup/accountAndPsd/logoutAccount': page(
    () => import('./pages/myPagesGroup/accountAndPsd/logoutAccount.vue'),
    { title: '账户注销' },
  ),
  'pages/myPagesGroup/changeVenue/changeVenue': page(
    () => import('./pages/myPagesGroup/changeVenue/changeVenue.vue'),
    { title: '更换场地标签' },
  ),

  'pages/homePagesGroup/homeEquipmentStatisticsList/homeEquipmentStatisticsList': page(
    () => import('./pages/homePagesGroup/homeEquipmentStatisticsList/homeEquipmentStatisticsList.vue'),
  ),
  'pages/homePagesGroup/homeEquipmentStatisticsList/homeEquipmentStatisticsSet': page(
    () => import('./pages/homePagesGroup/homeEquipmentStatisticsList/homeEquipmentStatisticsSet.vue'),
  ),
  'pages/homePagesGroup/homeOverloadCurrent/homeOverloadCurrent': page(
    () => import('./pages/homePagesGroup/homeOverloadCurrent/homeOverloadCurrent.vue'),
    { title: '设置目标用电量' },
  ),
  'pages/homePagesGroup/warningNotice/warningNotice': page(
    () => import('./pages/homePagesGroup/warningNotice/warningNotice.vue'),
  ),
  'pages/homePagesGroup/reportMsgList/reportMsgList': page(
    () => import('./pages/homePagesGroup/reportMsgList/reportMsgList.vue'),
    { title: '消息列表' },
  ),
  'pages/homePagesGroup/homePageMeterRecharge/homePageMeterLog': page(
    () => import('./pages/homePagesGroup/homePageMeterRecharge/homePageMeterLog.vue'),
    { title: '充值记录' },
  ),
  'pages/homePagesGroup/homePageMeterRecharge/addMeterRechargeV': page(
    () => import('./pages/homePagesGroup/homePageMeterRecharge/addMeterRechargeV.vue'),
    { title: '添加充值记录' },
  ),
  'pages/homePagesGroup/yongDianQuXiang/yongDianQuXiang': page(
    () => import('./pages/homePagesGroup/yongDianQuXiang/yongDianQuXiang.vue'),
  ),
  'pages/homePagesGroup/StoreListPage/StoreListPageNewSec': page(
    () => import('./pages/homePagesGroup/StoreListPage/StoreListPageNewSec.vue'),
    { title: '选择门店' },
  ),
  'pages/homePagesGroup/StoreListPage/AddNewStoreV': page(
    () => import('./pages/homePagesGroup/StoreListPage/AddNewStoreV.vue'),
    { title: '创建新门店' },
  ),
  'pages/homePagesGroup/StoreListPage/AddNewStoreSuccessV': page(
    () => import('./pages/homePagesGroup/StoreListPage/AddNewStoreSuccessV.vue'),
    { title: '创建成功' },
  ),
  'pages/homePagesGroup/CompanyListPage/CompanyListPage': page(
    () => import('./pages/homePagesGroup/CompanyListPage/CompanyListPage.vue'),
    { title: '选择公司' },
  ),

  'pages/devicePublicGroup/deviceSetting/deviceSetting': page(
    () => import('./pages/devicePublicGroup/deviceSetting/deviceSetting.vue'),
    { title: '设置' },
  ),
  'pages/devicePublicGroup/deviceSetting/deviceSettingInfo': page(
    () => import('./pages/devicePublicGroup/deviceSetting/deviceSettingInfo.vue'),
  ),
  'pages/devicePublicGroup/deviceSetting/deviceMeterChange': page(
    () => import('./pages/devicePublicGroup/deviceSetting/deviceMeterChange.vue'),
    { title: '电表变比' },
  ),
  'pages/devicePublicGroup/deviceSetting/deviceSubChangeName': page(
    () => import('./pages/devicePublicGroup/deviceSetting/deviceSubChangeName.vue'),
    { title: '修改设备名称' },
  ),
  'pages/devicePublicGroup/deviceSetting/deviceOtaLog': page(
    () => import('./pages/devicePublicGroup/deviceSetting/deviceOtaLog.vue'),
    { title: '版本变更记录' },
  ),
  'pages/devicePublicGroup/deviceSetting/deviceOtaDetail': page(
    () => import('./pages/devicePublicGroup/deviceSetting/deviceOtaDetail.vue'),
    { title: '版本切换中' },
  ),
  'pages/devicePublicGroup/deviceSetting/selectPersonnel': page(
    () => import('./pages/devicePublicGroup/deviceSetting/selectPersonnel.vue'),
    { title: '选择接收用户' },
  ),
  'pages/devicePublicGroup/deviceSetting/deviceImgDescSetting': page(
    () => import('./pages/devicePublicGroup/deviceSetting/deviceImgDescSetting.vue'),
    { title: '编辑备注名称' },
  ),
  'pages/devicePublicGroup/deviceSetting/rebootTiming': page(
    () => import('./pages/devicePublicGroup/deviceSetting/rebootTiming.vue'),
  ),

  ...unopened,
}

/**
 * Taken from the value, so the table is the one place to add, rename or drop a path, and the pages
 * in `unopened` count too. This works because `pageTable` has no annotation: declared as a record
 * with string keys, it would lose its exact paths, and a misspelt one would pass the compiler. The
 * alias is needed since an interface can extend a named type but not a bare `typeof` expression.
 */
type Pages = typeof pageTable

/**
 * Adds to the types of the page stack from outside, so the table can import `page` from there
 * while its paths flow back without an import in the other direction. It has no effect at run
 * time. The name must resolve to the same module as the import at the top, and this file must
 * remain a module with imports or exports of its own: otherwise the block would declare a new
 * module in place of extending the existing one.
 */
declare module '@/platform/pageStack' {
  // Interfaces of the same name merge, which a type alias can't do, so this has to stay an
  // interface even with an empty body. What it inherits is one member for each path, with the type
  // that `page` gave it: `keyof PageTable` therefore includes 'pages/home/home'. Renaming it here
  // alone would declare an unrelated interface, and the paths would no longer reach the one that
  // the page stack knows.
  interface PageTable extends Pages {}
}
