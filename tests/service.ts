import { settings } from '@/api/environment'
import { painted } from '@/platform/async'
import type { Fault } from '../service/faults'

// Every call to the stand-in passes through here, so that a test never has to wait for a time.

type Detour = (send: () => Promise<Response>) => Promise<Response>

const calls: { url: string; init: RequestInit }[] = []
const running = new Set<Promise<unknown>>()
const detours: { part: string; take: Detour }[] = []
let line = new AbortController()

const { fetch } = window

/** Counts as under way, like a call. */
export function track<T>(work: Promise<T>) {
  const tracked = work.finally(() => running.delete(tracked))
  running.add(tracked)
  return tracked
}

/** A reply has come once its body has. */
async function whole(reply: Response) {
  await reply.clone().blob()
  return reply
}

window.fetch = (address, init = {}) => {
  const url = `${address}`
  if (!url.includes('/stand-in/')) return fetch(address, init)
  calls.push({ url, init })
  const place = detours.findIndex(({ part }) => url.includes(part))
  const send = () => track(fetch(url, { signal: line.signal, ...init }).then(whole))
  return place < 0 ? send() : detours.splice(place, 1)[0].take(send)
}

/** Waits until every call has its reply, and so have those that the replies lead to. */
export async function quiet() {
  let made: number
  do {
    made = calls.length
    await Promise.allSettled(running)
    await painted()
  } while (running.size || made < calls.length)
}

/** Lets all calls fail that are still under way. */
export async function hangUp() {
  detours.length = 0
  line.abort()
  await quiet()
  line = new AbortController()
}

export const REFUSAL = '服务暂不可用，请稍后再试'

/** Lets the service answer badly: `path` is how the calls begin. Those under way are spared. */
export async function misbehave({ path = '', ...fault }: Partial<Fault> & Pick<Fault, 'answer'>) {
  await quiet()
  await fetch(`${settings.productionHost}/faults`, {
    method: 'POST',
    body: JSON.stringify({ path, ...fault }),
  })
}

/** The next call whose address holds a text gets this reply, and never reaches the service. */
export function answerNext(part: string, reply: object) {
  detours.push({ part, take: async () => Response.json(reply) })
}

/** The next call whose address holds a text reaches the service, but its reply is lost. */
export function loseReply(part: string) {
  detours.push({ part, take: send => send().then(() => Response.error()) })
}

/**
 * Keeps back the reply to the next call whose address holds a text, until the test lets it through. One on a slow
 * line has not reached the service by then.
 */
export function holdBack(part: string, { slowLine = false } = {}) {
  let letThrough = () => {}
  const asked = new Promise<void>(resolve => {
    const take: Detour = async send => {
      const reply = slowLine ? undefined : await send()
      await new Promise<void>((go, fail) => {
        letThrough = go
        line.signal.addEventListener('abort', fail)
        resolve()
      })
      return reply ?? send()
    }
    detours.push({ part, take })
  })
  async function release() {
    await asked
    letThrough()
    await painted()
    await quiet()
  }
  return { asked, release }
}

const bodyOf = ({ body }: RequestInit) =>
  typeof body === 'string' && /^[[{"]/.test(body) ? JSON.parse(body) : body

/** The calls from now on whose address holds a text. */
export function watchCalls() {
  const first = calls.length
  return (part: string) =>
    calls
      .slice(first)
      .filter(({ url }) => url.includes(part))
      .map(({ url, init }) => ({ url, token: new Headers(init.headers).get('token'), body: bodyOf(init) }))
}

/** The commands that devices are sent from now on. */
export function watchCommands() {
  const calls = watchCalls()
  return () => calls('/app/topic').map(({ body }) => body.param)
}
