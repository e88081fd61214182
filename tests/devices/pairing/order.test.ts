/*
 * Checks that classes, and the devices inside a class, keep the order into which they are dragged.
 * Results are read back from the service, not just from the page.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { getDeviceByClass } from '@/api/devices'
import { readClasses } from '@/api/devices/classes'
import { back, openPage } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { button, closed, drag, onTop, sees, top } from '../../screen'
import { answerNext, holdBack } from '../../service'
import { openDevices } from './roads'

async function submit(name: string) {
  await screen.getByPlaceholder('请输入信息').fill(name)
  await button('确定').click()
}

test('classes are made, renamed, deleted and dragged into order', async () => {
  const names = async () => (await readClasses(stored.storeId)).map(entry => entry.classificationName).join()
  await openDevices()
  await button('分类').click()
  await button('管理分类').click()
  await button('创建新分类').click()
  // A name of blanks counts as empty, and the dialog stays open for the next attempt.
  await submit(' ')
  await sees('请输入分类名称')
  await submit('烘焙')
  await closed()
  await button('照明').click()
  await submit('灯光 & 招牌')
  await closed()
  await button('删除空调').click()
  // The read that follows the deletion is answered with code 1, and the deleted class must still
  // vanish from the page.
  answerNext('/app/classification/getClassification', { code: 1, msg: '暂无分类' })
  await button('确定').click()
  await closed()
  await expect.element(button('删除空调')).not.toBeInTheDocument()
  await drag(0, 2)
  await expect.poll(names).toMatch(/^灯光 & 招牌,冷柜冷库,配电,.*烘焙$/)
})

test('the devices of a class are dragged into order, whatever an earlier read tells late', async () => {
  const names = async () =>
    (await getDeviceByClass(10107, stored.storeId)).data?.devices?.map(d => d.nickName)
  await openDevices()
  openPage('pages/deviceList/deviceSortList', { classId: 10107 })
  await sees('设备排序')
  openPage('pages/devicesPagesGroup/addList/addList')
  await sees('卖场广播')
  await onTop().toBe('addList')
  // Held just before going back, so it catches the read that the sorting page makes on its return.
  // The drag happens while that read waits, and its old order must not replace the new one when
  // released.
  const late = holdBack('getClassDevice')
  back()
  await late.asked
  await drag(1, 0)
  // The third device of the class has no nickname, hence the null.
  await expect.poll(names).toEqual(['卖场广播', '入口迎宾机', null])
  await late.release()
  expect(top().element().textContent).toMatch(/^\s*卖场广播/)
})
