/*
 * Tests the users tab and what it leads to: the details of the current store, the strategy switch,
 * granting access, signing out and changing the environment. A store exists twice here, as the
 * copy the app keeps in stored and as the record that store() reads afresh from the service.
 * Comparing the two shows whether a change was really saved or is merely displayed.
 */
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { inDevelopment } from '@/api/environment'
import { getStrategyStatus, getUserStoreDetail } from '@/api/store'
import { openPage, switchTab } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { goToStore } from '@/session/goToStore'
import { changeStore, joinAddress, splitAddress } from '@/session/storeRecord'
import { openApp, users } from '../app'
import { answer, button, sees, tap, told, top } from '../screen'
import { answerNext, holdBack, misbehave, quiet, REFUSAL } from '../service'

/**
 * Finds a row by how its accessible name begins, as the current value may follow the label and 修改
 * may precede it. The label goes into the pattern unescaped, so it must not contain signs with a
 * meaning in regular expressions.
 */
const row = (label: string) => screen.getByRole('button', { name: new RegExp(`^(修改)?${label}`) })
const store = async () => (await getUserStoreDetail(stored.storeId)).data ?? {}
const signInForm = () => expect.element(screen.getByPlaceholder('请输入用户名')).toBeVisible()

beforeEach(async () => {
  await openApp(users.manager)
  await switchTab('pages/users/users')
})

async function edit(label: string, text: string) {
  await row(label).click()
  await screen.getByRole('textbox').fill(text)
  await button('确定').click()
}

test('the name changes only when the service agrees, and nothing else of the store does', async () => {
  const before = await store()
  await misbehave({ path: '/app/storeuser/updateStore', answer: 'refuse', times: 1 })
  await edit('门店名称', '新天地 & 南里店')
  await sees(REFUSAL)
  expect(stored.storeName).toBe(before.storeName)
  await expect.element(row('门店名称')).toHaveTextContent(`${before.storeName}`)

  // What was typed is still there.
  await answer()
  await expect.element(row('门店名称')).toHaveTextContent('新天地 & 南里店')
  expect(stored.storeName).toBe('新天地 & 南里店')
  expect(await store()).toEqual({ ...before, storeName: '新天地 & 南里店' })
})

test('what was saved shows, although the read after it is refused', async () => {
  const late = holdBack('updateStore')
  await edit('门店/场所编号', 'A-9')
  await late.asked
  // Prepared only once the save has been asked for, so that the refusal goes to the read after it
  // and not to an earlier one.
  answerNext('get-store-detail', { code: 1, msg: '' })
  await late.release()
  await expect.element(row('门店/场所编号')).toHaveTextContent('A-9')
})

test('changes made at the same time are all kept; a store without an address stays so', async () => {
  await changeStore({ address: '' })
  // The three start together. If each sent the record as it stood at the start with one field
  // replaced, the last to arrive would undo the other two.
  await Promise.all([
    changeStore({ phone: '' }),
    changeStore({ number: 'A-1' }),
    changeStore({ serviceTime: '9' }),
  ])
  expect(await store()).toMatchObject({ phone: '', number: 'A-1', serviceTime: '9', address: '' })
})

test('a change belongs to the store in which it was made', async () => {
  const { storeId, storeName } = stored
  // Both changes begin in the first store, and the switch to 102 comes before they are awaited;
  // they must still reach the first.
  const changes = [changeStore({ phone: '' }), changeStore({ number: 'A-1' })]
  stored.storeId = 102
  await Promise.all(changes)
  expect((await store()).number).not.toBe('A-1')
  expect((await getUserStoreDetail(storeId)).data).toMatchObject({ storeName, phone: '', number: 'A-1' })

  // This time the name is changed in 102, and the user returns to the first store before the
  // reply. The late reply must not put 新名 on the store now shown.
  const late = holdBack('updateStore', { slowLine: true })
  await edit('门店名称', '新名')
  await late.asked
  await goToStore({ ...stored, storeId, storeName })
  await late.release()
  await expect.element(button(storeName)).toBeVisible()
})

test('a wrong phone number is not saved', async () => {
  // Ten digits, one fewer than the number the store already has.
  await edit('门店联系方式', '1390000110')
  await sees('手机号格式不对，请检查')
  expect((await store()).phone).toBe('13900001101')
})

// A region is the first three parts and the rest is the detail, further commas included:
// 花桥镇,绿地大道1号 stays in one piece. Joining has to give back exactly what was split.
test.each([
  ['江苏省,苏州市,昆山市,花桥镇,绿地大道1号', '江苏省,苏州市,昆山市', '花桥镇,绿地大道1号'],
  ['江苏省,苏州市,昆山市', '江苏省,苏州市,昆山市', ''],
  ['绿地大道1号', '', '绿地大道1号'],
  ['', '', ''],
])('the address "%s" is split and joined again', (address, region, detail) => {
  expect(splitAddress(address)).toEqual({ region, detail })
  expect(joinAddress(region, detail)).toBe(address)
})

test.each([
  [',', ''],
  [',,,', ''],
  [',绿地大道1号,', '绿地大道1号'],
])('the commas of an address "%s" without a region are no street', (address, detail) => {
  expect(splitAddress(address)).toEqual({ region: '', detail })
})

test('other details are saved together with a new region; what is only shown stays as the service has it', async () => {
  await changeStore({ phone: '+86 21-5555 0101' })
  openPage('pages/myPagesGroup/storeDetail/storeDetail')
  await expect.element(top().getByRole('textbox').nth(2)).toHaveValue('+86 21-5555 0101')
  // Changed behind the open form: saving must send what the user edited without writing the form's
  // older gateway list back.
  await changeStore({ gateWayNumbers: ['GW2'] })
  await screen.getByText('上海市,上海市,浦东新区').click()
  await screen.getByText('江苏省').first().click()
  await button('确定').click()
  await screen.getByText('营业状态').click()
  await screen.getByText('闭店').click()
  await button('确定').click()
  await button('保存').click()
  await sees('保存成功')
  expect(await store()).toMatchObject({
    address: '江苏省,南京市,玄武区,世纪大道101号',
    managementForms: 1,
    phone: '+86 21-5555 0101',
    gateWayNumbers: ['GW2'],
  })
})

test('the switch for all timings and scenes turns after the service agreed', async () => {
  const all = screen.getByRole('switch')
  await expect.element(all).toBeChecked()
  await misbehave({ path: '/app/job/changeSmartStrategy', answer: 'refuse', times: 1 })
  await all.click()
  await button('确定').click()
  await sees(REFUSAL)
  await expect.element(all).toBeChecked()
  await all.click()
  await button('确定').click()
  await expect.element(all).not.toBeChecked()
  expect((await getStrategyStatus(stored.storeId)).data).toBe(false)
})

test('the switch for all timings and scenes does not speak for another store, and can be set while untold', async () => {
  await expect.element(screen.getByRole('switch')).toBeChecked()
  // With no limit of times the refusal lasts. The state of the new store therefore stays unknown,
  // and the switch has to vanish rather than show what was read for the former one.
  await misbehave({ path: '/app/job/strategyStatus', answer: 'refuse' })
  stored.storeId = 102
  await expect.element(screen.getByRole('switch')).not.toBeInTheDocument()
  await tap('一键策略')
  await button('关闭').click()
  await told('确定要关闭所有策略?所有定时和智能场景会失效')
  await expect.element(screen.getByRole('switch')).not.toBeChecked()

  await switchTab('pages/home/home')
  await switchTab('pages/users/users')
  // Lets the calls caused by coming back settle first: a status that is still refused must not
  // take away the value that was set here.
  await quiet()
  await expect.element(screen.getByRole('switch')).not.toBeChecked()
})

test('a user of the company is let into the store', async () => {
  await row('将当前门店授权给公司用户').click()
  await screen.getByPlaceholder('请输入用户手机号查询').fill('0005')
  await button('赵敏（13800000005）').click()
  await button('确认授权').click()
  await sees('门店授权成功！')
  await row('将当前门店授权给公司用户').click()
  await button('公司用户').click()
  // Waiting for another name first shows that the list has loaded; finding nobody in the next
  // check would otherwise mean little.
  await sees(/阿依古丽·买买提/)
  expect(screen.getByText('赵敏').elements()).toHaveLength(0)
})

test('only a store with a position has a map', async () => {
  openPage('pages/myPagesGroup/storeMap/storeMap', { longitudeLatitude: '121.4737,31.2304' })
  await expect.element(top().getByRole('application', { name: '地图' })).toBeVisible()
  openPage('pages/myPagesGroup/storeMap/storeMap', { longitudeLatitude: '' })
  await sees('该门店未保存位置')
})

test.each(['refuse', 500, 'never'] as const)(
  'signing out does not depend on the service: %s',
  async answer => {
    await misbehave({ path: '/wechat/login/sign-out', answer })
    await button('退出登录').click()
    await button('确定').click()
    await signInForm()
    // Whoever signs in again finds the store as it was.
    expect(stored).toMatchObject({ token: '', storeId: 101 })
  },
)

test('another environment begins with signing in there', async () => {
  await row('当前系统环境').click()
  await sees('切换到测试服?')
  await button('确定').click()
  await signInForm()
  expect(inDevelopment()).toBe(true)
  // Signing out keeps storeId; changing the environment clears it along with the token.
  expect(stored).toMatchObject({ Environment: 'Dev', token: '', storeId: '', logo: '' })

  // Whoever has no account there finds back.
  await button('测试服，切换到正式服').click()
  await told('切换到正式服?')
  await expect.element(button('测试服，切换到正式服')).not.toBeInTheDocument()
  expect(inDevelopment()).toBe(false)
})
