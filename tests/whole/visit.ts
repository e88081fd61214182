import { expect, onTestFinished, vi } from 'vitest'
import { painted } from '@/platform/async'
import { relaunch, topPage } from '@/platform/pageStack'
import { openApp, users } from '../app'
import { garbage, indicators, isDrawn } from './controls'
import { blank, type Find, open } from './targets'

export interface Call {
  /** Method, address under the service root, and body. */
  name: string
  status: number
  code?: number
}

/** From now on: the calls, and Vue's warnings. What is thrown fails the run by itself. */
function watch() {
  const calls: Call[] = []
  const running = new Set<unknown>()

  const { fetch } = window
  const fetched = vi.spyOn(window, 'fetch').mockImplementation((url, init) => {
    if (!`${url}`.includes('/qz-iot/')) return fetch(url, init)
    const name = `${init?.method} ${`${url}`.replace(/.*\/qz-iot/, '')} ${init?.body ?? ''}`
    const reply = fetch(url, init).then(async reply => {
      calls.push({
        name,
        status: reply.status,
        code: reply.ok ? (await reply.clone().json()).code : undefined,
      })
      return reply
    })
    running.add(reply)
    return reply.finally(() => running.delete(reply))
  })
  const warned = vi.spyOn(console, 'warn')
  onTestFinished(() => {
    fetched.mockRestore()
    warned.mockRestore()
  })

  /** Until a frame has passed in which nothing was asked or loaded. */
  async function settled() {
    let answered: number
    do {
      answered = calls.length
      await Promise.allSettled(running)
      await vi.dynamicImportSettled()
      await painted()
    } while (running.size || calls.length > answered)
  }

  function expectSound() {
    expect(calls.filter(({ status }) => status !== 200)).toEqual([])
    expect(warned.mock.calls.map(([warning]) => warning)).toEqual([])
    expect(garbage()).toEqual([])
  }

  return { calls, settled, expectSound }
}

const quiet = 'pages/myPagesGroup/timePicker/newSlider'

/** Opens a page, after `prepare`, and holds it to what every page must do. */
export async function visit(find: Find, prepare?: () => Promise<unknown>) {
  await openApp(users.manager)
  const target = await find()
  await relaunch(quiet)
  await prepare?.()
  const watched = watch()

  await open(target)
  await watched.settled()
  await expect.poll(() => topPage.value?.path).toBe(target.path)
  if (target.path !== blank) await expect.poll(isDrawn).toBe(true)
  await expect.poll(indicators).toEqual([])
  watched.expectSound()
  return { target, ...watched }
}
