// The half of the engines' check that is built into the app: it opens a page and tells what it sees.
import { Settled } from '@/platform/async'
import { back, topPage } from '@/platform/pageStack'
import { garbage, indicators, isDrawn, shownPage } from '../../tests/whole/controls'
import { blank, open, type Target } from '../../tests/whole/targets'
import { names, prepare, until } from '../inApp'

/** Left edge, width and, without a text, height; by the element's place in its page. */
export type Boxes = Record<string, number[]>

/** Milliseconds; enough for a busy machine. */
const PATIENCE = 30_000

const thrown: string[] = []
const note = (error: unknown) => error instanceof Settled || thrown.push(`${error}`)
addEventListener('error', ({ error, message }) => note(error ?? message))
addEventListener('unhandledrejection', ({ reason }) => note(reason))

// The same letters in each engine
document.body.style.fontFamily = '"DejaVu Sans", "Noto Sans CJK SC"'

let running = 0
const { fetch } = window
window.fetch = (url, init) => {
  running++
  return fetch(url, init).finally(() => running--)
}

const isCalm = () =>
  !running &&
  !indicators().length &&
  !document.querySelector('[class*=-enter-active], [class*=-leave-active]')

/** One reply may lead to the next call, so it looks more than once. */
async function rest() {
  let looks = 0
  function rests() {
    looks = isCalm() ? looks + 1 : 0
    return looks > 4
  }
  if (!(await until(rests, PATIENCE))) throw new Error('keeps loading')
}

const isOnTop = ({ path }: Target) => topPage.value?.path === path

async function show(target: Target) {
  await open(target)
  if (!(await until(() => isOnTop(target), PATIENCE))) throw new Error(`${target.path} doesn't open`)
  await rest()
}

/** These place their parts by themselves, or move. */
const unmeasured = 'svg, colgroup, video, .chart, .map, .van-notice-bar'

function boxesIn(parent: Element | null, place = ''): [string, number[]][] {
  return [...(parent?.children ?? [])].flatMap((child, i) => {
    const { x, width, height } = child.getBoundingClientRect()
    if (!width || child.matches(unmeasured) || getComputedStyle(child).display === 'inline') return []
    const name = `${place}/${i}:${[child.localName, ...child.classList].slice(0, 2).join('.')}`
    // A text may break into more lines in one engine.
    const box = child.textContent.trim() ? [x, width] : [x, width, height]
    return [[name, box.map(Math.round)], ...boxesIn(child, name)]
  })
}

let target: Target

const probe = {
  names: () => names,
  boxes: (): Boxes => Object.fromEntries(boxesIn(shownPage())),
  thrown: () => thrown,

  /** Answers what is wrong with the page. */
  async open(name: string) {
    target = await prepare(name)
    await show(target)
    if (target.path !== blank && !isDrawn()) return ['is blank']
    return garbage().map(words => `shows "${words}"`)
  },

  /** Covers the page and goes back. False for a page that has gone on by itself. */
  async leaveAndReturn() {
    await show({ path: 'pages/myPagesGroup/sliderNew/sliderNew', params: {} })
    back()
    await rest()
    return isOnTop(target)
  },
}

Object.assign(window, { probe })
