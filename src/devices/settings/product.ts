/*
 * Lists the rows about the device as a product and the actions on it as a whole. `productSettings`
 * joins the rows that every device has with those named by the traits of its kind, and picks them
 * from one table. Most rows open a page or show a field; restarting asks first and then sends a
 * command.
 */
import { getOTAReminders } from '@/api/devices/firmware'
import { simNumberOf } from '@/api/devices/network'
import { confirm } from '@/platform/dialogs'
import { openPage } from '@/platform/pageStack'
import { traitsOf } from '../kinds'
import { openLog, openTimings } from '../links'
import { addReplacement } from '../pairing/adding'
import { edit } from './editors'
import type { Known, Setting } from './setting'

// The device as a product: its serial, versions and card, and what is done to it as a whole.

async function readFirmware({ iotId }: Known) {
  const { data } = await getOTAReminders(iotId)
  return { newVersion: data?.destVersion }
}

async function move(device: Known): Promise<void> {
  const store = await openPage('pages/homePagesGroup/StoreListPage/StoreListPageNewSec', {
    marked: device.storeId,
    sameCompany: true,
  })
  // The editor moves the device into the store that its record names, so it gets a copy with the
  // chosen store in place of the present one. Without a choice nothing is opened.
  if (store) await edit('store')({ ...device, storeId: store.storeId, storeName: store.storeName })
}

const everyDevice = ['product', 'serial', 'bound', 'faults', 'store'] as const

/** The rows that only some kinds have. */
export type ProductRow = 'log' | 'firmware' | 'module' | 'card' | 'upgrade' | 'reboot' | 'reboots' | 'renew'

/**
 * The order of the entries is the order of the rows on the page.
 */
const settings: Record<(typeof everyDevice)[number] | ProductRow, Setting> = {
  product: { title: '产品名称', field: 'pkName' },
  serial: { title: '设备序号', field: 'deviceName', copy: true },
  log: { title: '执行日志', open: device => openLog(device) },
  firmware: { title: '固件版本', field: 'BasicsVersion', empty: '—', copy: true },
  module: { title: '模块版本', field: 'APPVersion', empty: '—', copy: true },
  card: {
    title: 'SIM卡信息',
    // `||` rather than `??`, so that an empty `CardID` also falls through to the next source.
    show: (_, device) => device.CardID || device.ICCID || simNumberOf(device),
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
    // A kind may name its own command, as `fourTempSensor` does with `{ Reboot: 1 }`; others get
    // `{ Rest: '1' }`. Declining gives undefined, so nothing is sent.
    ask: async device =>
      (await confirm('请谨慎操作，可能发生数据丢失', { title: '是否重启此设备' }))
        ? (traitsOf(device).reboot ?? { Rest: '1' })
        : undefined,
    serviceName: 'ManagerSet',
    done: '设备重启成功',
  },
  reboots: { title: '定时重启', open: device => openTimings(device, { type: 'reboot' }) },
  store: { title: '更换门店', role: 2, open: move },
  renew: { title: '更换设备', role: 1, open: addReplacement },
}

export function productSettings(device: Pick<Known, 'productkey'>): Setting[] {
  const names: string[] = [...everyDevice, ...traitsOf(device).product]
  // Filtering the table, not mapping the names, keeps its order whatever order the traits have,
  // and shows a row once even if it is named twice.
  return Object.entries(settings)
    .filter(([name]) => names.includes(name))
    .map(([, setting]) => setting)
}
