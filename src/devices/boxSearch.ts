import type { DeviceRecord } from '@/api/device'
import { confirm, pick, toast } from '@/platform/dialogs'
import { can } from '@/session'
import { isKind } from './kinds'
import { meterProtocols } from './models'
import { command } from './quickControl'

/** Electric boxes that can search for sub-devices, for users who may control them. */
export const canSearch = (box: DeviceRecord) =>
  can('app:device:manage:control') &&
  isKind(
    box,
    'gateway',
    'nbSmartEleBox',
    'zigBeeGateWay',
    'nbGatewayEle',
    'CAT1GateWay',
    'eleBoxGateWayLoRa',
    'ZCWiFiDianXiang',
  )

/** Without a protocol a box finds everything but meters; the user may name one first. */
async function askProtocol(box: DeviceRecord) {
  const choose = await confirm('若接电表，请先选择电表协议；若无电表，可直接搜索', {
    title: '当前设备未选择电表协议',
    confirmText: '选择协议',
    cancelText: '直接搜索',
  })
  if (!choose) return {}
  const MeterProtocol = await pick({ title: '请先选择电表协议', options: meterProtocols(box) })
  return MeterProtocol === undefined ? undefined : { MeterProtocol }
}

export async function searchBox(box: DeviceRecord) {
  if (!(await confirm('是否搜索子设备'))) return
  const protocol = box.MeterProtocol || isKind(box, 'nbGatewayEle') ? {} : await askProtocol(box)
  if (protocol && (await command(box, { Search: '', ...protocol }))) toast('操作成功,请稍后查看')
}
