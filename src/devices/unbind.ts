import type { DeviceRecord } from '@/api/devices'
import { unbindDevice } from '@/api/devices/pairing'
import { refused } from '@/api/request'
import { confirm } from '@/platform/dialogs'

/** Takes a device out of its store, after a question; true when it is gone. */
export async function unbind({ iotId }: Pick<DeviceRecord, 'iotId'>) {
  const sure = await confirm('请谨慎进行操作,解除绑定后将删除此设备', {
    title: '是否解绑?',
    confirmText: '是',
    cancelText: '否',
  })
  return sure && !refused(await unbindDevice(iotId), 'dialog')
}
