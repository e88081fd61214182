import type { DeviceRecord } from '@/api/device'
import { openPage, type PathWith } from '@/platform/pageStack'
import { can } from '@/session'
import { kindOf, type ProductKind } from './kinds'

const kindsOf = {
  'pages/devicesPagesGroup/deviceInfo/waterPurifier/waterPurifier': ['waterPurifier'],
  'pages/devicesPagesGroup/deviceInfo/electricBoxDeviceInfo/electricBoxDeviceInfo': [
    'gateway',
    'gateway4G',
    'zigbee4Gateway',
    'zigBeeGateWay',
    'eleBoxGateWayLoRa',
    'loraGateWay',
    'CAT1GateWay',
    'nbSmartEleBox',
  ],
  'pages/devicesPagesGroup/deviceInfo/electricMeterDeviceInfo/electricMeterDeviceInfo': [
    'energy',
    'DianBiao4G',
  ],
  'pages/deviceModelGroup/device/airConditionDeviceInfo/airConditionDeviceList/airConditionDeviceList': [
    'airCondition',
    'infraredContro',
    'hxdAirControl',
    'loraAirControl',
    'nbInfraredRemoteControl',
    'airControl4GOC',
  ],
  'pages/devicesPagesGroup/deviceInfo/superElectricityBoxLora/superElectricityBoxLora': [
    'superElectricityBoxLora',
  ],
  'pages/devicesPagesGroup/deviceInfo/tempAndHum/tempAndHum': ['loraWeather', 'nbWeather', 'weather'],
  'pages/devicesPagesGroup/deviceInfo/smartSwitch/smartSwitch': [
    'switch',
    'zigBeeSocket',
    'TongDuanQi',
    'loRa10AChaZuo',
    'loRa16AChaZuo',
    'socketLoRa',
    'nbSocket',
  ],
  'pages/devicesPagesGroup/deviceInfo/tempAndHum4G/tempAndHum4G': ['fiveTempSensor'],
  'pages/devicesPagesGroup/deviceInfo/superControlQuorin/superControlQuorin': [
    'SuperKongZhiPelmora',
    'SuperKongZhiPelmora2',
  ],
  'pages/deviceModelGroup/device/intelligentControlQuorin/intelligentControlQuorin': [
    'ZhiNengTiaoGuangQiPro',
    'ZhiNengKongZhiPelmora3',
  ],
  'pages/devicesPagesGroup/deviceInfo/doubleThermostatInfo/doubleThermostatInfo': [
    'WenKongQiGX024G',
    'WenKongQiECS164G',
    'WenKongQiHK1834G',
    'WenKongQiDB105C4G',
    'twoTempControlGx01',
  ],
  'pages/devicesPagesGroup/deviceInfo/sixTypeAirSwitch/sixTypeAirSwitch': ['sixRelay'],
  'pages/devicesPagesGroup/deviceInfo/smartButtonTriple/smartButtonTriple': [
    'ZhiNengAnJianTriple',
    'VirtualButton',
  ],
  'pages/devicesPagesGroup/deviceInfo/superGateway/superGatewayTen': ['SuperGsteWayTen'],
  'pages/devicesPagesGroup/deviceInfo/doubleWaterMist/doubleWaterMist': ['nbTwoWater'],
  'pages/devicesPagesGroup/deviceInfo/waterMeter/waterMeter': [
    'NBYuXiangWaterMeter',
    'NBYuXiangSwitchWaterMeter',
  ],
  'pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerThirdGeneration/musicPlayerThirdGeneration': [
    'HuaShuJi3',
  ],
  'pages/devicesPagesGroup/deviceInfo/YongDianPelmora/YongDianPelmora': ['YongDianPelmora'],
  'pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerDoubleGeneration/musicPlayerDoubleGeneration': [
    'smartAudio4GOC',
    'smartAudio',
  ],
  'pages/devicesPagesGroup/deviceInfo/superGateway/superBoardFirst': ['mainboardLora4G'],
  'pages/devicesPagesGroup/deviceInfo/superGateway/superBoardTwo': [
    'mainboardLora4GTwo',
    'multifunctionalCtrlBoxThree',
  ],
  'pages/devicesPagesGroup/deviceInfo/tempCtrlCompanion/tempCtrlCompanion': ['WenKongQiBanLv'],
  'pages/devicesPagesGroup/deviceInfo/tempCtrlCompanion/tempCtrlNormalInfo': ['WenKongQi485'],
  'pages/devicesPagesGroup/deviceInfo/CurtainedDoor/CurtainedDoor4G': ['rollingDoor'],
  'pages/devicesPagesGroup/deviceInfo/accessControll/accessControll': ['entranceGuard'],
  'pages/devicesPagesGroup/deviceInfo/doubleThermostatInfo/doubleThermostatInfoSec': ['twoTempControlEcs'],
  'pages/devicesPagesGroup/deviceInfo/jcThermostat/jcThermostatInfo': ['tempJC'],
  'pages/devicesPagesGroup/deviceInfo/smartSocket/smartSocket': ['ZhiNengChaPai'],
  'pages/devicesPagesGroup/deviceInfo/waterMist/pulseWaterMistList': ['fourpulseSpray'],
  'pages/devicesPagesGroup/deviceInfo/sense/universalSense': ['sosLoRa', 'personLoRa'],
  'pages/devicesPagesGroup/deviceInfo/nbMutualElectricBox/nbMutualElectricBox': ['nbGatewayEle'],
  'pages/devicesPagesGroup/deviceInfo/waterImmersionSensor/waterImmersionSensorV': ['WaterImmersionSensor4G'],
  'pages/devicesPagesGroup/deviceInfo/NBThermostat/NBThermostat': ['nbControlWeather'],
  'pages/devicesPagesGroup/deviceInfo/NBThermostat/NBThermostatSec': ['nbControlWeather02'],
} satisfies Partial<Record<PathWith<{ item: DeviceRecord }>, ProductKind[]>>

const others = 'pages/devicesPagesGroup/deviceInfo/deviceInfo'
type DetailPage = keyof typeof kindsOf | typeof others

const pages = new Map<ProductKind | undefined, DetailPage>(
  Object.entries(kindsOf).flatMap(([page, kinds]) => kinds.map(kind => [kind, page as DetailPage] as const)),
)

/** Opens the page of a device's kind. */
export async function openDetail(device: DeviceRecord): Promise<void> {
  if (!can('app:device:manage:viewDeviceDetail')) return
  await openPage<DetailPage>(pages.get(kindOf(device)) ?? others, { item: { ...device } })
}
