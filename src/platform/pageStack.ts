import {
  type Component,
  computed,
  getCurrentScope,
  type InjectionKey,
  inject,
  type MaybeRefOrGetter,
  onScopeDispose,
  ref,
  shallowReactive,
  shallowRef,
  toValue,
  watch,
  watchEffect,
} from 'vue'
import { Settled, sleep } from './async'
import type { AnswerOf, ParamsOf } from './component'
import { asking, dismissDialogs, whileBusy } from './dialogs'

interface PageOptions {
  title?: string
  /** Fills the screen. A page that draws a header of its own needs no option. */
  noHeader?: boolean
  /** One of the four tabs. */
  tab?: boolean
  /** Turns with the phone. */
  turns?: boolean
  /** Opened by a link from outside. It has nothing to do with the pages below, and stays when older work closes them. */
  linked?: boolean
  /** Whether the user may see it, with these parameters. If not, the page isn't started. */
  allows?(params: object): boolean
}

export interface Page<C = unknown> extends PageOptions {
  load: () => Promise<{ default: C }>
}

/** An entry of the page table. */
export const page = <C>(load: Page<C>['load'], options: PageOptions = {}): Page<C> => ({ ...options, load })

/** Every page by its path. `pageTable.ts` fills it in, so that opening a page is checked like any call. */
// biome-ignore lint/suspicious/noEmptyInterface: see above
export interface PageTable {}

export type Path = keyof PageTable
type ComponentOf<P extends Path> = PageTable[P] extends Page<infer C> ? C : never
export type Params<P extends Path> = ParamsOf<ComponentOf<P>>
type Answer<P extends Path> = AnswerOf<ComponentOf<P>>
type Given<P extends Path> = object extends Params<P> ? [params?: Params<P>] : [params: Params<P>]
/** The pages that open with these parameters. */
export type PathWith<T> = { [P in Path]: [T] extends Given<P> ? P : never }[Path]

export interface OpenPage {
  id: number
  path: Path
  options: PageOptions
  component: Component
  params: object
  title: string
  /** How many headers it draws itself. */
  headers: number
  /** Hands the answer to the opener, or nothing when the user went back. */
  settle: (answer?: unknown) => void
}

let findPage: (path: Path) => Page | Promise<Page>
let ids = 0
/** Whether the user still waits for the page that is being opened. */
let opening: (() => boolean) | undefined

/** The tabs that were opened stay alive; the pages lie on top of the current one. */
const tabs = shallowReactive<OpenPage[]>([])
const pages = shallowReactive<OpenPage[]>([])
const currentTab = shallowRef<OpenPage>()

export const openPages = computed(() => [...tabs, ...pages])
export const topPage = computed(() => pages.at(-1) ?? currentTab.value)
/** What going back will show. */
export const pageBelow = computed(() => pages.at(-2) ?? currentTab.value)
/** How many steps back there are before the app is left. */
export const depth = computed(() => Math.max(0, pages.length - (currentTab.value ? 0 : 1)))
export const tabOf = computed(() => currentTab.value?.path)

export function usePages(find: typeof findPage) {
  findPage = find
}

/** Loads a page's code; done ahead, the page opens at once. */
export async function loadPage(path: Path) {
  const { load, ...options } = await findPage(path)
  return { options, component: (await load()).default as Component }
}

async function create(path: Path, params: object = {}): Promise<OpenPage> {
  const { options, component } = await loadPage(path)
  return shallowReactive({
    id: ++ids,
    path,
    options,
    component,
    params,
    title: options.title ?? '',
    headers: 0,
    settle() {},
  })
}

function close(closed: OpenPage[]) {
  for (const page of closed.reverse()) page.settle()
}

/** The place of the first page that going back can close. */
const lowest = () => (currentTab.value ? 0 : 1)

/** Closes the pages from a place on, up to a linked one at `above` or higher. */
function closeFrom(place: number, above = place) {
  const linked = pages.findIndex(({ options }, i) => i >= above && options.linked)
  close(pages.splice(place, linked < 0 ? pages.length : linked - place))
  if (linked < 0) dismissDialogs()
}

/** A tab is the same page before and after a change of store. */
let switches = 0

/** Asks whether the user is still where they are now. */
function here() {
  const [page, before] = [topPage.value, switches]
  return () => topPage.value === page && (switches === before || !!page?.options.linked)
}

// These are arrow functions: a declared function that a page calls as it starts would make its type depend on itself.

/** Opens a page on top and waits for its answer; nothing when the user goes back. */
export const openPage = async <P extends Path>(
  path: P,
  ...[params]: Given<P>
): Promise<Answer<P> | undefined> => {
  if (opening?.()) throw new Settled('a second tap')
  const stillHere = here()
  opening = stillHere
  try {
    const page = await create(path, params)
    if (!stillHere()) throw new Settled('left')
    const answer = new Promise<unknown>(resolve => {
      page.settle = resolve
    })
    pages.push(page)
    dismissDialogs()
    return answer as Promise<Answer<P> | undefined>
  } finally {
    if (opening === stillHere) opening = undefined
  }
}

/** Puts a page in the place of the top one; its answer goes to whoever opened that. */
export const replacePage = async <P extends Path>(path: P, ...[params]: Given<P>) => {
  const stillHere = here()
  const page = await create(path, params)
  if (!stillHere()) throw new Settled('left')
  const old = pages.pop()
  if (old) page.settle = old.settle
  pages.push(page)
  dismissDialogs()
}

/** Closes everything and starts anew with one page. */
export const relaunch = async <P extends Path>(path: P, ...[params]: Given<P>) => {
  switches++
  const page = await create(path, params)
  closeFrom(0, lowest())
  tabs.splice(0)
  currentTab.value = undefined
  if (page.options.tab) {
    tabs.push(page)
    currentTab.value = page
  } else pages.unshift(page)
}

/** Shows a tab and closes what lies on the tabs. */
export async function switchTab(path: Path) {
  const mine = ++switches
  const tab = tabs.find(tab => tab.path === path) ?? (await create(path))
  if (mine !== switches) throw new Settled('another tab')
  if (!tabs.includes(tab)) tabs.push(tab)
  const above = lowest()
  currentTab.value = tab
  closeFrom(0, above)
}

/** Closes the top pages; false when that would leave the app. */
export function back(steps = 1): boolean {
  if (!depth.value) return false
  close(pages.splice(-Math.min(steps, depth.value)))
  dismissDialogs()
  return true
}

/** The phone's back key and the browser's back button: first close a dialogue, then a page. */
export function goBack(steps = 1) {
  const dialogs = asking.value.slice(-steps)
  for (const dialog of dialogs) dialog.answer()
  return dialogs.length === steps || back(steps - dialogs.length)
}

/** How often that closes something. */
export const levels = computed(() => depth.value + asking.value.length)

/** Closes a page, and all above it, with its answer. */
export function answerPage(page: OpenPage, answer: unknown) {
  page.settle(answer)
  const place = pages.indexOf(page)
  if (place >= 0) closeFrom(Math.max(place, lowest()), place + 1)
}

/**
 * For work after which a page or a dialogue opens: what follows the `await` does not run when the user has
 * gone to another page meanwhile. A save goes in with its `refused`, so that a failure is still told.
 */
export async function unlessLeft<T>(work: Promise<T>): Promise<T> {
  const stillHere = here()
  const result = await work
  if (!stillHere()) throw new Settled('left')
  return result
}

/** Reads what the next page or dialogue needs, behind an indicator. */
export const whileLoading = <T>(read: () => Promise<T>) => unlessLeft(whileBusy('加载中', read))

// What a page knows of itself

export const PAGE: InjectionKey<OpenPage> = Symbol('page')

const awake = ref(document.visibilityState === 'visible')
document.addEventListener('visibilitychange', () => {
  awake.value = document.visibilityState === 'visible'
})

/** Runs now and each time the app comes to the foreground. */
export function onAwake(run: () => void) {
  run()
  watch(awake, now => now && run())
}

/** Whether the page is on top and the app in the foreground. */
export function usePageShown() {
  const page = inject(PAGE, undefined)
  return computed(() => awake.value && (!page || topPage.value === page))
}

/** Runs each time the page comes into view, the first time included. */
export function onPageShow(run: () => unknown) {
  watch(usePageShown(), shown => shown && run(), { immediate: true })
}

export function onPageHide(run: () => unknown) {
  watch(usePageShown(), shown => shown || run())
}

/** Closes the page that a part belongs to, unless the user has left it; a page itself emits `answer`. */
export function useClose() {
  const page = inject(PAGE, undefined)
  return (answer?: unknown) => page && answerPage(page, answer)
}

/** Ends a road of several pages: closes them all and shows `tab` or the one below, unless the user has left the calling one. */
export function useCloseAll(tab?: Path) {
  const page = inject(PAGE, undefined)
  return () => page && pages.includes(page) && (tab ? switchTab(tab) : closeFrom(lowest()))
}

/** Sets the title in the page's header. */
export function usePageTitle(title: MaybeRefOrGetter<string | undefined>) {
  const page = inject(PAGE, undefined)
  watchEffect(() => {
    if (page) page.title = toValue(title) ?? ''
  })
}

/** The calling component is its page's header, in place of the plain one. */
export function useAsHeader() {
  const page = inject(PAGE, undefined)
  if (!page) return
  page.headers++
  onScopeDispose(() => page.headers--)
}

/** Gives a function that waits so many milliseconds and then runs this, if the page is still shown. */
export function useLater(run: () => unknown) {
  const shown = usePageShown()
  const scope = getCurrentScope()
  return async (ms: number) => {
    await sleep(ms)
    if (shown.value && scope?.active) await run()
  }
}

let repeating = false
/** What begins just now is a timer's next try after a failure: what the user knows already need not be said again. */
export const isRepeating = () => repeating

/** Milliseconds between two runs; a function may say "not now" with nothing. */
export type Interval = number | (() => number | undefined)

/** Runs at each show of the page and every so often while it is shown, one at a time. */
export function everyWhileShown(run: () => Promise<unknown>, interval: Interval) {
  const shown = usePageShown()
  const scope = getCurrentScope()
  let timer: ReturnType<typeof setTimeout> | undefined
  let running: Promise<unknown> | undefined
  let failed = false

  function begin() {
    repeating = failed
    try {
      return run()
    } finally {
      repeating = false
    }
  }

  async function turn() {
    clearTimeout(timer)
    if (running) return
    const mine = begin()
    running = mine
    let passed = false
    try {
      await mine
      passed = true
    } finally {
      if (running === mine) {
        failed = !passed
        running = undefined
        wait()
      }
    }
  }

  function wait() {
    clearTimeout(timer)
    const ms = toValue(interval)
    if (ms && shown.value && scope?.active) timer = setTimeout(turn, ms)
  }

  /** Whoever comes back is told again, and doesn't wait for what hung as they left. */
  function come() {
    failed = false
    running = undefined
    turn()
  }

  watch(() => toValue(interval), wait)
  watch(shown, now => (now ? come() : clearTimeout(timer)), { immediate: true })
  onScopeDispose(() => clearTimeout(timer))
  return turn
}
