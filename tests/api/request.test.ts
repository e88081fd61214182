/*
 * Checks how a failed request ends: one message to the user, a `Settled` error for the caller and
 * a log line without the data sent. `openApp` signs a manager in before each test, and the spied
 * `toast` then counts the messages from zero.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { render } from 'vitest-browser-vue'
import { defineComponent } from 'vue'
import { getDevicePro } from '@/api/devices'
import { postUpdatePsd } from '@/api/user'
import { Settled } from '@/platform/async'
import { toast, whileBusy } from '@/platform/dialogs'
import { everyWhileShown } from '@/platform/pageStack'
import { openApp, users } from '../app'
import { sees } from '../screen'
import { holdBack, misbehave } from '../service'

// With `spy` the dialogs still work and are drawn, and their calls are recorded as well.
vi.mock('@/platform/dialogs', { spy: true })

beforeEach(async () => {
  await openApp(users.manager)
  // Must follow the sign-in, whose own messages would otherwise be counted.
  vi.mocked(toast).mockClear()
})

test.each<[string, () => unknown]>([
  ['a status other than 200', () => misbehave({ path: '/app/updatepd', answer: 500 })],
  ['no connection', () => vi.spyOn(window, 'fetch').mockRejectedValueOnce(new TypeError('Failed to fetch'))],
  ['no answer', () => holdBack('/app/updatepd')],
])('%s is told once, ends the road and the loading indicator, and logs no secret', async (fault, arrange) => {
  await arrange()
  const log = vi.spyOn(console, 'warn')
  // The clock is replaced before the request starts, so that the request's time limit runs on it
  // and 20 seconds pass at once.
  if (fault === 'no answer') vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  // The rejection becomes a value at once, so it is never left unhandled while the clock is moved
  // on.
  const road = whileBusy('加载中', () => postUpdatePsd('123456', 'secret#1')).catch(error => error)
  if (fault === 'no answer') await vi.advanceTimersByTimeAsync(20_000)
  expect(await road).toBeInstanceOf(Settled)
  vi.useRealTimers()
  await sees('请求错误')
  await expect.element(screen.getByText('加载中')).not.toBeInTheDocument()
  expect(toast).toHaveBeenCalledTimes(1)
  expect(`${log.mock.lastCall}`).toContain('/app/updatepd')
  expect(`${log.mock.lastCall}`).not.toMatch(/secret|123456/)
})

test('a timer that reads in vain tells it once, until the service has come back', async () => {
  const path = '/app/device/getDeviceById'
  const read = vi.fn(() => getDevicePro('none'))
  const Reader = defineComponent(() => {
    everyWhileShown(read, 50)
    return () => null
  })
  const failed = () => read.mock.settledResults.filter(({ type }) => type === 'rejected').length
  await misbehave({ path, answer: 500, times: 4 })
  const { unmount } = render(Reader)
  await expect.poll(failed).toBe(4)
  expect(toast).toHaveBeenCalledTimes(1)
  await expect.poll(() => read.mock.settledResults.at(-1)?.type).toBe('fulfilled')
  await misbehave({ path, answer: 500 })
  // Waits for at least three failures after the first four, so that a message for every failure
  // would show up in the count.
  await expect.poll(failed).toBeGreaterThan(6)
  expect(toast).toHaveBeenCalledTimes(2)
  unmount()
})
