import { Capacitor, type PluginListenerHandle, registerPlugin } from '@capacitor/core'
import { sleep } from '../async'

/** Datagrams of which only the lengths matter. Times are milliseconds. */
export interface Plan {
  address: string
  port: number
  replyPort: number
  /** After each datagram. */
  pause: number
  duration: number
  /**
   * They follow one another in a cycle. Each sends `batch` lengths at a time until the cycle is `until` old,
   * and goes on in the next cycle where it stopped.
   */
  phases: { lengths: number[]; batch: number; until: number }[]
}

/** See plugins/udp. `send` ends with the plan's time or with `stop`, and fails with the socket. */
const Udp = registerPlugin<{
  send(plan: Plan): Promise<void>
  stop(): Promise<void>
  addListener(
    event: 'datagram',
    heard: (datagram: { bytes: number[] }) => void,
  ): Promise<PluginListenerHandle>
}>('Udp')

interface Sending {
  heard(bytes: number[]): void
  signal: AbortSignal
  /** A browser has no sockets, and posts the lengths to this address; without one it fails. */
  relay?: string
}

async function bySocket(plan: Plan, { heard, signal }: Sending) {
  const listener = await Udp.addListener('datagram', ({ bytes }) => heard(bytes))
  const stop = () => Udp.stop()
  signal.addEventListener('abort', stop)
  try {
    if (!signal.aborted) await Udp.send(plan)
  } finally {
    signal.removeEventListener('abort', stop)
    await listener.remove()
  }
}

async function byRelay({ port, duration, phases }: Plan, { heard, signal, relay }: Sending) {
  if (!relay) throw new Error('浏览器无法配网，请使用手机App')
  const body = JSON.stringify({ port, lengths: phases.flatMap(({ lengths }) => lengths) })
  const end = Date.now() + duration
  while (!signal.aborted && Date.now() < end) {
    const reply = await fetch(relay, { method: 'POST', body })
    if (!reply.ok) throw new Error(`status ${reply.status}`)
    for (const bytes of await reply.json()) heard(bytes)
    await sleep(1000)
  }
}

/** Sends until the plan's time is over or `signal` says to stop. */
export const broadcast = Capacitor.isNativePlatform() ? bySocket : byRelay
