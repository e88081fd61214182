/*
 * Builds a list of actions whose values are functions, lets the user pick one, and runs only that
 * pick, so nothing is opened or unbound while the choice is still pending. Unbinding asks a second
 * time and reports success only if the service did not refuse.
 */
import type { DeviceRecord } from '@/api/devices'
import { type DeviceBindState, unbindDevice } from '@/api/devices/pairing'
import type { Loose } from '@/api/loose'
import { refused } from '@/api/request'
import { type Action, chooseAction, confirm, toast } from '@/platform/dialogs'
import { goToStore } from '@/session/goToStore'

async function takeOut({ iotId }: DeviceRecord) {
  const sure = await confirm('为避免误解绑，请通过断电等方式确认当前 设备确实应当从原门店解绑！', {
    title: '',
    confirmText: '确认解绑',
    cancelText: '暂不解绑',
  })
  if (sure && !refused(await unbindDevice(iotId), 'dialog'))
    toast('解绑成功', { icon: 'success', duration: 1500 })
}

/** Says which store holds a device, and offers to go there or to take it out. */
export async function offerWays(device: DeviceRecord, state: Loose<DeviceBindState>) {
  const { isSelf, companyId, storeId } = state
  const [companyName, storeName] = [state.companyName ?? '', state.storeName ?? '']
  const ways: Action<() => Promise<unknown>>[] = [
    { text: '直接解绑', danger: true, value: () => takeOut(device) },
  ]
  // Going there needs both ids and a store other than the current one. It is put before the
  // unbinding, which is offered in either case.
  if (!isSelf && companyId && storeId) {
    ways.unshift({
      text: '前往设备所在门店查看',
      value: () => goToStore({ companyId, companyName, storeId, storeName }),
    })
  }
  const holder = isSelf ? '当前门店' : `${companyName}-${storeName}`
  const way = await chooseAction(ways, '提示', `设备：${device.deviceName}，已绑定在 ${holder}，可选操作如下`)
  // Without a choice there is no function to run.
  await way?.()
}
