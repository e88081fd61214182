import { getOTAReminders } from '@/api/device/firmware'
import { confirm } from '@/platform/dialogs'
import { openPage } from '@/platform/pageStack'
import { isKind, type ProductKind } from '../kinds'
import { openLog, openTimings } from '../links'
import { edit } from './editors'
import type { Known, Setting, Values } from './setting'

// The device as a product: its serial, versions and card, and what is done to it as a whole.

async function readFirmware({ iotId }: Known) {
  const { data } = await getOTAReminders(iotId)
  return { newVersion: data?.destVersion }
}

function reboot(device: Known): Values {
  if (isKind(device, 'gateway')) return { Restart: '1' }
  const byNumber = isKind(
    device,
    'SuperKongZhiPelmora',
    'SuperKongZhiPelmora2',
    'SuperGsteWayTen',
    'WenKongQiBanLv',
    'WenKongQiDB105C4G',
    'WenKongQiHK1834G',
    'WenKongQiECS164G',
    'WenKongQiGX024G',
    'ZhiNengKongZhiPelmora3',
  )
  return byNumber ? { Reboot: 1 } : { Rest: '1' }
}

async function move(device: Known): Promise<void> {
  const store = await openPage('pages/homePagesGroup/StoreListPage/StoreListPageNewSec', {
    marked: device.storeId,
    sameCompany: true,
  })
  if (store) await edit('store')({ ...device, storeId: store.storeId, storeName: store.storeName })
}

const settings = {
  product: { title: '产品名称', field: 'pkName' },
  serial: { title: '设备序号', field: 'deviceName', copy: true },
  log: { title: '执行日志', open: device => openLog(device, '执行日志') },
  firmware: { title: '固件版本', field: 'BasicsVersion', empty: '—', copy: true },
  module: { title: '模块版本', field: 'APPVersion', empty: '—', copy: true },
  card: {
    title: 'SIM卡信息',
    show: (_, { CardID, ICCID, nbPhone }) => CardID || ICCID || nbPhone || '',
    open: edit('SIM'),
  },
  bound: { title: '绑定时间', field: 'createdTime' },
  faults: { title: '异常查询', empty: '查看', open: edit('error') },
  upgrade: {
    title: '固件升级',
    field: 'newVersion',
    dot: true,
    role: 1,
    read: readFirmware,
    open: edit('OTA'),
  },
  reboot: {
    title: '手动重启',
    ask: async device =>
      (await confirm('请谨慎操作，可能发生数据丢失', { title: '是否重启此设备' }))
        ? reboot(device)
        : undefined,
    serviceName: 'ManagerSet',
    done: '设备重启成功',
  },
  reboots: { title: '定时重启', open: device => openTimings(device, 'reboot') },
  store: { title: '更换门店', role: 2, open: move },
  renew: {
    title: '更换设备',
    role: 1,
    open: () => openPage('pages/devicesPagesGroup/addDevice/networkAccessV'),
  },
} satisfies Record<string, Setting>

type Name = keyof typeof settings

const all: Name[] = ['product', 'serial', 'bound', 'faults', 'store']

/** What some kinds have besides; all of these can be replaced. */
const more: { names: Name[]; kinds: ProductKind[] }[] = [
  {
    names: ['log', 'firmware', 'module', 'card', 'upgrade', 'reboot', 'reboots'],
    kinds: ['superElectricityBoxLora', 'sixRelay', 'mainboardLora4G'],
  },
  { names: ['log', 'upgrade', 'reboot', 'reboots'], kinds: ['gateway'] },
  { names: ['log', 'reboot', 'reboots'], kinds: ['WenKongQiDB105C4G', 'WenKongQiHK1834G'] },
  {
    names: ['log', 'firmware', 'card', 'upgrade', 'reboot', 'reboots'],
    kinds: [
      'airCondition',
      'ZhiNengTiaoGuangQiPro',
      'airControl4GOC',
      'hxdAirControl',
      'SuperKongZhiPelmora',
      'nbInfraredRemoteControl',
      'smartAudio4GOC',
      'eleBoxGateWayLoRa',
      'SuperGsteWayTen',
      'WenKongQiBanLv',
      'WenKongQiECS164G',
      'WenKongQiGX024G',
      'ZhiNengKongZhiPelmora3',
      'fiveTempSensor',
      'HuaShuJi3',
      'CAT1GateWay',
      'SuperKongZhiPelmora2',
      'WaterImmersionSensor4G',
    ],
  },
  { names: ['log', 'card', 'reboot', 'reboots'], kinds: ['twoTempControlGx01', 'DianBiao4G'] },
  { names: ['log', 'card', 'upgrade', 'reboot', 'reboots'], kinds: ['nbWeather'] },
  { names: ['log', 'card'], kinds: ['nbTwoWater', 'rollingDoor', 'nbSmartEleBox', 'nbGatewayEle'] },
  { names: ['log'], kinds: ['loraAirControl', 'loraWeather', 'switch', 'energy'] },
  { names: ['upgrade'], kinds: ['entranceGuard'] },
]

export function productSettings(kind?: ProductKind): Setting[] {
  const own = more.find(({ kinds }) => kind && kinds.includes(kind))
  const names = [...all, ...(own ? [...own.names, 'renew'] : ['log'])]
  return Object.entries<Setting>(settings)
    .filter(([name]) => names.includes(name))
    .map(([, setting]) => setting)
}
