import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { sleep } from '@/platform/async'
import { asking } from '@/platform/dialogs'
import { back, depth, openPage, switchTab } from '@/platform/pageStack'
import { findDevice, openApp, users } from './app'
import { button } from './screen'
import { holdBack } from './service'

beforeEach(async () => {
  await openApp(users.manager)
  await switchTab('pages/users/users')
})

const roads: Record<string, { path: string; start(): Promise<unknown> }> = {
  'a wheel that is read first': {
    path: '/app/map/getAllLocation',
    async start() {
      openPage('pages/myPagesGroup/storeDetail/storeDetail')
      await screen.getByText('场所地址').click()
    },
  },
  'the page after a save': {
    path: '/app/storeuser/saveStore-V2',
    async start() {
      openPage('pages/homePagesGroup/StoreListPage/AddNewStoreV')
      await screen.getByPlaceholder('请为新门店命名').fill('新店')
      await button('创建').click()
    },
  },
  'the word after a command': {
    path: '/app/topic',
    async start() {
      const item = { ...(await findDevice('switch')), MaxElectric: '10' }
      openPage('pages/devicesPagesGroup/deviceInfo/smartSwitch/smartSwitchMaxElec', { item })
      await button('确定').click()
    },
  },
}

test.each(Object.entries(roads))('%s does not follow a user who has left', async (_, { path, start }) => {
  const late = holdBack(path)
  await start()
  await late.asked
  back()
  // Longer than an indicator takes to come
  await sleep(500)
  expect(document.body).not.toHaveClass('van-toast--unclickable')
  await late.release()
  expect([depth.value, asking.value.length]).toEqual([0, 0])
})
