import { CapacitorHttp } from '@capacitor/core'
import { watch } from 'vue'
import { queue, Settled, sleep, within } from '@/platform/async'
import { type ToastIcon, tell, toast } from '@/platform/dialogs'
import { isRepeating, onPageHide } from '@/platform/pageStack'
import { type Id, stored } from '@/platform/storage'
import { globalData } from './environment'
import type { Loose } from './loose'

export type { Id }

/** `code` 0 is success; otherwise `msg` says why not. */
export interface Verdict {
  code: number
  msg?: string | null
}

/** What the service answers, where `T` is what it would give if nothing were missing. */
export interface ServiceReply<T = unknown> extends Verdict {
  data?: Loose<T> | null
}

/** An address under the service root. `name` is the same without the inserted values, fit for a log. */
interface ServicePath {
  url: string
  name: string
}

type Inserted = string | number | boolean | null | undefined

/** Percent-encodes every inserted value. `undefined` leaves out its path segment or its whole `name=` pair. */
export function path(texts: TemplateStringsArray, ...values: Inserted[]): ServicePath {
  let url = texts[0]
  values.forEach((value, i) => {
    url = value === undefined ? url.replace(/[/?&][^/?&]*$/, '') : url + encodeURIComponent(value ?? '')
    url += texts[i + 1]
  })
  return { url: url.includes('?') ? url : url.replace('&', '?'), name: texts.join('*') }
}

interface RequestOptions {
  path: ServicePath
  method?: 'GET' | 'POST' | 'PUT' | 'DELETE'
  /** An object travels as JSON, a text as it is. */
  data?: unknown
  /** Whether it changes nothing, where the method doesn't say so. */
  reads?: boolean
  /** Sent as if nobody were signed in. */
  asGuest?: boolean
  /** Its failure is not shown. */
  silent?: boolean
}

let signIns = 0
/** By record, its changes one after another. */
const turns = new Map<string, ReturnType<typeof queue>>()
// A renewed token goes on with the same sign-in.
watch(
  () => stored.token,
  now => {
    if (now) return
    signIns++
    turns.clear()
  },
  { flush: 'sync' },
)

/** Gives a check that ends the road once the sign-in of now has ended. */
export function thisSignIn() {
  const mine = signIns
  return () => {
    if (mine !== signIns) throw new Settled('signed out')
  }
}

/** What follows the `await` does not run after a sign-out: whatever is sent belongs to the user who began it. */
export async function whileSignedIn<T>(work: Promise<T>): Promise<T> {
  const endIfSignedOut = thisSignIn()
  try {
    return await work
  } finally {
    endIfSignedOut()
  }
}

const TIME_OUT = 20_000
const failing = new Set<string>()

/** Answers other than status 200 are shown to the user and reject. */
async function ask<R>({
  path: { url, name },
  method = 'POST',
  data,
  asGuest,
  silent,
}: RequestOptions): Promise<R> {
  const repeated = isRepeating()
  const reply = within(TIME_OUT, send(globalData.baseURL + url, method, data, asGuest ? '' : stored.token))
  try {
    const answer = await (asGuest ? reply : whileSignedIn(reply))
    failing.delete(name)
    // Unconfirmed: that an empty text only ever stands for no list or no record.
    return (answer?.data === '' ? { ...answer, data: null } : answer) as R
  } catch (error) {
    if (error instanceof Settled) throw error
    console.warn(`${method} ${name} failed:`, error instanceof Error ? error.message : error)
    if (!silent && !(repeated && failing.has(name))) toast('请求错误', { icon: 'fail' })
    failing.add(name)
    throw new Settled(`${name} failed`)
  }
}

// On phones this goes out natively. Their `fetch` would do so too, but it logs whole addresses.
async function send(url: string, method: string, data: unknown, token: string) {
  const reply = await CapacitorHttp.request({
    url,
    method,
    headers: { 'content-type': 'application/json', token },
    data: typeof data === 'string' ? data : JSON.stringify(data),
    connectTimeout: TIME_OUT,
    readTimeout: TIME_OUT,
  })
  if (reply.status !== 200) throw new Error(`status ${reply.status}`)
  return typeof reply.data === 'string' ? JSON.parse(reply.data) : reply.data
}

const changing = new Set<Promise<unknown>>()
let changes = 0

function begun<R>(change: Promise<R>) {
  changes++
  changing.add(change)
  const end = () => changing.delete(change)
  change.then(end, end)
  return change
}

/** Ends with the changes that are under way, if there are any; but several that hang in turn keep nobody waiting for all. */
export const changesUnderWay = () =>
  changing.size ? Promise.race([Promise.allSettled(changing), sleep(TIME_OUT)]) : undefined

/** Runs once those have ended: what is read meanwhile may not know them. */
export const afterChanges = (run: () => unknown) => void changesUnderWay()?.then(run)

/** Begins with a read, and tells later whether that may lack a change: one that was under way then, or has begun since. */
export function watchChanges() {
  const before = changing.size ? undefined : changes
  return () => before !== changes
}

/**
 * For what goes back to the service whole: a change waits for those before it, also for that of a page that was left, or it
 * would undo them. It starts from what they have stored, so `change` begins with reading that. It counts as under way while
 * it waits, so nothing in it may wait for the changes under way.
 */
export function inTurn<R>(record: string, change: () => Promise<R>): Promise<R> {
  const endIfSignedOut = thisSignIn()
  const turn = turns.get(record) ?? queue()
  turns.set(record, turn)
  return begun(
    turn(async () => {
      endIfSignedOut()
      return change()
    }),
  )
}

let reading = false

/** Begins a read, which changes nothing: it would be out of date at once, and be read again for ever. */
export function beginReading<T>(read: () => T): T {
  reading = true
  try {
    return read()
  } finally {
    reading = false
  }
}

/** The one road to the service. Called directly only where a reply has other fields than `data`. */
export function Request<R>(options: RequestOptions): Promise<Verdict & Loose<R>> {
  const reads = options.reads ?? options.method === 'GET'
  if (reading && !reads) throw new Error(`${options.path.name} is called to read: make it a query`)
  const reply = ask<Verdict & Loose<R>>(options)
  return reads ? reply : begun(reply)
}

const call = <T>(options: RequestOptions) => Request(options) as Promise<ServiceReply<T>>
export const get = <T>(path: ServicePath, how?: Pick<RequestOptions, 'silent'>) =>
  call<T>({ path, method: 'GET', ...how })
export const post = <T>(path: ServicePath, data: unknown = {}) => call<T>({ path, data })
/** A GET that changes something. */
export const order = (path: ServicePath) => call({ path, method: 'GET', reads: false })
/** A POST that only reads. */
export const query = <T>(path: ServicePath, data: unknown = {}) => call<T>({ path, data, reads: true })
export const put = <T>(path: ServicePath, data: unknown = {}) => call<T>({ path, method: 'PUT', data })
export const del = <T>(path: ServicePath) => call<T>({ path, method: 'DELETE' })

export type Shown = 'dialog' | { duration?: 1000 | 1500 | 2000; icon?: ToastIcon }

/** Whether the service said no; if so, its message has been shown. */
export function refused(reply: Verdict, shown: Shown = {}): boolean {
  if (reply.code === 0) return false
  const text = reply.msg || '操作失败'
  if (shown === 'dialog') tell(text)
  else toast(text, shown)
  return true
}

/** `refused` for the calls that have only worked when their message is "success". */
export const unsuccessful = ({ code, msg }: Verdict, shown?: Shown) =>
  refused({ code: code || Number(msg !== 'success'), msg }, shown)

/** `refused` for a read that a timer repeats: its message is shown once, until a reply is good again. */
export function refusedOnce() {
  let told: string | undefined
  onPageHide(() => {
    told = undefined
  })
  return (reply: Verdict) => {
    const known = reply.code !== 0 && told === `${reply.msg}`
    told = reply.code === 0 ? undefined : `${reply.msg}`
    return known || refused(reply)
  }
}

export class Refusal extends Settled {
  constructor(readonly reply: Verdict) {
    super('refused')
  }
}

/** A reply inside a reading: a refusal ends it, and is for the reading to show. */
export function accepted<R extends Verdict>(reply: R) {
  if (reply.code !== 0) throw new Refusal(reply)
  return reply
}

/** What such a reply tells. */
export const dataOf = <T>(reply: ServiceReply<T>) => accepted(reply).data
/** The same for the calls whose data count whatever their `code`. */
export const anyDataOf = <T>(reply: ServiceReply<T>) => reply.data ?? dataOf(reply)
