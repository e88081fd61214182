import { computed, reactive, ref, toRaw } from 'vue'
import { listOf, type Measure, numberOf } from './loose'
import { type Reading, type ReadingOptions, useReading } from './reading'
import type { Id } from './request'

/** A list that is read page by page, for `<PagedList>` to draw. */
export interface Paged<T> extends Pick<Reading<unknown>, 'state' | 'busy' | 'failed'> {
  /** A page may change them. */
  items: T[]
  /** How many there are in all, where the service tells. */
  readonly total?: number
  readonly ended: boolean
  /** The pages shown could not be read again. */
  readonly stale: boolean
  more(): Promise<void>
  /** Back to the first page. */
  restart(): Promise<void>
  /** Reads the pages shown again, so that the user keeps their place. */
  refresh(): Promise<void>
}

/** One page as the service answers it. Without a count the list ends when a page brings nothing new. */
interface Page<T> {
  records?: T[] | null
  list?: T[] | null
  pages?: Measure
  totalPage?: Measure
  total?: Measure
  totalCount?: Measure
}

interface PagingOptions<T> extends Pick<ReadingOptions, 'by' | 'refusal'> {
  /** Refreshes when the user comes back to the page. */
  everyShow?: boolean
  /** Each answer holds the pages before it too. */
  growing?: boolean
  /** Tells entries that an earlier page has brought; their `id` otherwise. */
  idOf?: (item: T) => Id | null | undefined
}

const ownId = (item: unknown) => (item as { id?: Id | null } | undefined)?.id

interface SoFar<T> {
  items: T[]
  page: number
  ended: boolean
  total?: number
  /** The id of the last entry received. */
  cursor?: Id | null
}

function usePaged<T>(
  read: (before: SoFar<T>) => Promise<Page<T> | null | undefined>,
  { everyShow, growing, idOf = ownId, ...options }: PagingOptions<T>,
): Paged<T> {
  async function next(before: SoFar<T>): Promise<SoFar<T>> {
    const answer = (await read(before)) ?? {}
    const received = listOf(answer.records ?? answer.list)
    const had = new Set(before.items.map(item => `${idOf(item)}`))
    const fresh = received.filter(item => idOf(item) == null || !had.has(`${idOf(item)}`))
    const items = growing ? received : [...before.items, ...fresh]
    const grows = items.length > before.items.length
    // A page that brings nothing new doesn't count, or a growing list would ask for more at each refresh.
    const page = before.page + (grows || !before.items.length ? 1 : 0)
    const total = numberOf(answer.total ?? answer.totalCount)
    const pages = growing ? undefined : numberOf(answer.pages ?? answer.totalPage)
    return {
      items,
      page,
      ended: !grows || items.length >= (total ?? Infinity) || page >= (pages ?? Infinity),
      total,
      cursor: received.length ? idOf(received[received.length - 1]) : undefined,
    }
  }

  /** Whether it was the next page that was asked for last. */
  const extending = ref(false)

  async function upTo(page: number) {
    extending.value = false
    let list: SoFar<T> = { items: [], page: growing ? page - 1 : 0, ended: false }
    while (list.page < page && !list.ended) list = await next(list)
    return list
  }

  // Not yet there when it reads for the first time.
  let reading: Reading<SoFar<T>> | undefined
  const list = useReading(() => upTo(reading?.data?.page ?? 1), { ...options, once: !everyShow })
  reading = list

  return reactive({
    items: computed({
      get: () => list.data?.items ?? [],
      set(items) {
        const emptied = !items.length
        if (list.data) Object.assign(list.data, { items, ended: list.data.ended || emptied })
        // The read that follows may be refused because none is left.
        list.assumed ||= emptied
      },
    }),
    total: computed(() => list.data?.total),
    ended: computed(() => list.data?.ended ?? false),
    state: computed(() => list.state),
    busy: computed(() => list.busy),
    failed: computed(() => list.failed),
    stale: computed(() => list.failed && !extending.value),
    async more() {
      if (!list.data || list.data.ended || list.busy) return
      extending.value = true
      await list.take(next(toRaw(list.data)))
    },
    restart: () => list.take(upTo(1)),
    refresh: list.refresh,
  }) as Paged<T>
}

/** By page number, from 1: `useNumberPaging(async page => dataOf(await getAssets(page, 10)))` */
export const useNumberPaging = <T>(
  read: (page: number) => Promise<Page<T> | null | undefined>,
  options: PagingOptions<T> = {},
) => usePaged(({ page }) => read(page + 1), options)

/** By the id of the last entry, none at first: `useCursorPaging(async (last = 0) => dataOf(await getLog(last)))` */
export const useCursorPaging = <T>(
  read: (last?: Id) => Promise<T[] | null | undefined>,
  options: PagingOptions<T> = {},
) =>
  usePaged<T>(
    // After an entry without an id there is nothing to ask for.
    async ({ page, cursor }) => ({ list: page && cursor == null ? [] : await read(cursor ?? undefined) }),
    options,
  )
