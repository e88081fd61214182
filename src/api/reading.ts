import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { joined, nothingIfSettled } from '@/platform/async'
import { confirm } from '@/platform/dialogs'
import { everyWhileShown, type Interval, isRepeating, usePageShown, whileLoading } from '@/platform/pageStack'
import { sameData } from './loose'
import {
  beginReading,
  changesUnderWay,
  Refusal,
  refused,
  type Shown,
  type Verdict,
  watchChanges,
} from './request'

export interface Reading<T> {
  /** Nothing until it is read. A page may change it. */
  data: T | undefined
  /** Once `read` it stays so, whatever becomes of later readings. */
  readonly state: 'loading' | 'failed' | 'read'
  readonly busy: boolean
  /** The last reading has failed. */
  readonly failed: boolean
  /** What is known may lack a change that was under way as it was read. */
  readonly outdated: boolean
  /** After a refusal the page goes on from what it had, or from the `blank`. Further refusals pass in silence. */
  assumed: boolean
  /** What the service said as it refused, where the `blank` stands in without a question: maybe there is more. */
  readonly excuse: string | undefined
  /** There after a refusal from which the user may go on; asks first, and tells whether they do. */
  readonly goOn: (() => Promise<boolean>) | undefined
  /** Reads again; what is known stays meanwhile. */
  refresh(): Promise<void>
  /** Takes the answer to another question in place of its own. */
  take(answer: Promise<T | null | undefined>): Promise<void>
}

export interface ReadingOptions<T = never> {
  /** What the question depends on: a day, a tab, a search text. When that changes, reading starts afresh. */
  by?: () => unknown
  /** Not again when the user comes back to the page. */
  once?: boolean
  /** What is edited on the page and saved whole. It is read `once`, when the changes that are under way have ended. */
  form?: boolean
  /** Again after so many milliseconds, while the page is shown. */
  every?: Interval
  /** How the message of a refusal is shown. */
  refusal?: Shown | 'none'
  /** The service may refuse only because nothing is stored yet: what the user may go on from, with "仍要设置". */
  blank?: false | (() => T | undefined)
  /** Nothing can be overwritten, so the `blank` stands in without a question. */
  atOnce?: boolean
}

export const confirmUnread = () => confirm('未能读取已有设置，保存可能会覆盖它，是否继续?')

/**
 * What a page or a section reads at each show, for `<Loaded>` to draw. Late answers are dropped.
 * `const timings = useReading(async () => dataOf(await getTimings(iotId)))`
 */
export function useReading<T>(
  read: () => Promise<T | null | undefined>,
  { by, form, once = form, every, refusal, blank, atOnce }: ReadingOptions<NoInfer<T>> = {},
): Reading<T> {
  const data = ref<T>()
  const known = ref(false)
  /** Why the last reading has failed. */
  const failure = shallowRef<unknown>()
  const failed = computed(() => failure.value !== undefined)
  const assumed = ref(false)
  const excuse = ref<string>()
  const busy = ref(false)
  const outdated = ref(false)
  const shown = usePageShown()
  let asked = 0

  function assume() {
    if (blank) data.value ??= blank()
    known.value = assumed.value = true
    failure.value = undefined
  }

  async function askToGoOn() {
    const sure = await confirmUnread()
    if (sure && goOn.value) assume()
    return sure
  }
  const goOn = computed(() => (blank && failure.value instanceof Refusal ? askToGoOn : undefined))

  /** After a save, the service's words alone would say that it was refused. */
  const asRefused = ({ code, msg }: Verdict): Verdict => ({
    code,
    msg: known.value ? ['未能更新', msg].filter(Boolean).join('：') : msg,
  })

  // Unlike with `latest`, `busy` ends together with the answer's being taken: a paged list goes on from there.
  const take = joined(async (answer: Promise<T | null | undefined>) => {
    const mine = ++asked
    const missedChange = watchChanges()
    outdated.value ||= missedChange()
    const told = assumed.value || (failed.value && isRepeating())
    busy.value = true
    try {
      const fresh = await answer
      if (mine !== asked) return
      data.value = fresh ?? undefined
      known.value = true
      assumed.value = outdated.value = false
      failure.value = excuse.value = undefined
    } catch (error) {
      if (mine !== asked) return
      failure.value = error
      if (!(error instanceof Refusal)) throw error
      if (!told && shown.value && refusal !== 'none') refused(asRefused(error.reply), refusal)
      if (!assumed.value && !(blank && atOnce && !known.value)) throw error
      if (atOnce) excuse.value = error.reply.msg || '请求错误'
      assume()
    } finally {
      if (mine === asked) {
        busy.value = false
        outdated.value ||= missedChange()
        if (!form && missedChange()) readOnceMore()
      }
    }
  })

  /** A save may outlive its page: what was read before it passed would offer the old state. */
  async function readOnceMore() {
    const last = asked
    await changesUnderWay()
    if (last === asked && shown.value) await refresh()
  }

  // What comes back the same is not drawn again.
  const unlessSame = (fresh?: T | null) => (sameData(fresh, data.value) ? data.value : fresh)
  function refresh() {
    const begin = () => beginReading(read)
    const changed = form && changesUnderWay()
    return take((changed ? changed.then(begin) : begin()).then(unlessSame))
  }

  function startAfresh() {
    asked++
    data.value = undefined
    known.value = assumed.value = busy.value = false
    failure.value = excuse.value = undefined
    if (shown.value) refresh()
  }

  const question = () => JSON.stringify(by?.())
  if (every) {
    watch(question, startAfresh)
    everyWhileShown(refresh, every)
  } else {
    const isDone = () => once && known.value && (form || !outdated.value)
    // Both in one: a page may be shown again on another day.
    watch(
      [shown, question],
      ([now, asks], [, asked]) => (asks !== asked ? startAfresh() : now && !isDone() && refresh()),
      { immediate: true },
    )
  }

  const state = computed(() => (known.value ? 'read' : failed.value && !busy.value ? 'failed' : 'loading'))
  const all = { data, state, failed, outdated, assumed, excuse, goOn, busy, refresh, take }
  return reactive(all) as Reading<T>
}

/** After a deletion. The entry goes at once; with none left nothing is read, which might be refused for just that. */
export async function forget<T>(list: Reading<T[]>, isGone: (entry: T) => boolean) {
  const left = list.data?.filter(entry => !isGone(entry))
  list.data = left
  if (left?.length !== 0) return list.refresh()
  await list.take(Promise.resolve(left))
  list.assumed = true
}

/** Before what was read is built on: reads again where that is under way or has failed. After a refusal the user decides. */
export async function mayBuildOn(reading: Reading<unknown>) {
  if (reading.busy || reading.failed) await whileLoading(() => reading.refresh().catch(nothingIfSettled))
  return !reading.failed || !!(await reading.goOn?.())
}

/**
 * An entry for an editor to start from: one that is being saved, or was and has not been read since, is read again
 * first. Nothing when it has gone; what follows doesn't run when it could not be read.
 */
export async function upToDate<T>(list: Reading<T[]>, isMeant: (entry: T) => boolean) {
  const changed = changesUnderWay()
  if (changed || list.busy || list.outdated)
    await whileLoading(async () => {
      await changed
      await list.refresh()
    })
  return list.data?.find(isMeant)
}
