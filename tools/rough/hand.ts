// The half of the rough hand that is built into the app: it opens pages, spoils replies and chooses moves.
import { sleep } from '@/platform/async'
import { asking } from '@/platform/dialogs'
import { depth, goBack, levels, topPage } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { thinned } from '../../service/reply'
import {
  controlsIn,
  garbage,
  indicators,
  isField,
  shownDialog,
  shownPage,
  type,
} from '../../tests/whole/controls'
import { open, type Target } from '../../tests/whole/targets'
import { names, prepare, until } from '../inApp'

type Point = [x: number, y: number]
/**
 * A move is only described here, for the caller to carry out. Points are in pixels of the visible
 * window, and a `key` follows a text that `next` has already typed.
 */
export type Move = { tap: Point; twice: boolean } | { drag: Point; to: Point } | { key: string } | 'back'

/** Numbers from 0 to 1 that a seed decides. */
function chanceFrom(seed: string) {
  // Folds the seed into one number: "a" gives 7 × 31 + 97 = 314.
  let state = [...seed].reduce((hash, letter) => Math.imul(hash, 31) + letter.charCodeAt(0), 7)
  return () => {
    state = (Math.imul(state, 1664525) + 1013904223) | 0
    // Mixes the high bits into the low ones. `>>> 0` makes the result unsigned, so the quotient
    // stays below 1 and is fit for choosing an index.
    return (Math.imul(state ^ (state >>> 15), 0x2c1b3c6d) >>> 0) / 2 ** 32
  }
}

const texts = [
  '',
  ' ',
  '0',
  '1',
  '25',
  '-5',
  '1.5',
  '.',
  '1e9',
  '99999999999',
  '13800000001',
  '门头 & 100% #?/',
  '😀<b>',
  '很长的名字'.repeat(12),
]

let chance = Math.random
let target: Target
let spoiling = false
let running = 0
/**
 * `hand` gives out this same object, so a reader sees the present numbers.
 */
const counts = { calls: 0, spoiled: 0 }

/**
 * Undefined for an empty list, which `next` relies on where a page has no controls.
 */
const oneOf = <T>(list: readonly T[]) => list[Math.floor(chance() * list.length)]

type Spoiler = (send: () => Promise<Response>, luck: () => number) => Promise<Response>

/**
 * None of these calls `send`, so the request doesn't reach the service.
 */
const failures: Spoiler[] = [
  async () => Response.json({ code: 1, msg: '服务暂不可用', data: null }),
  async () => new Response(null, { status: 500 }),
  () => Promise.reject(new TypeError('no connection')),
]
/**
 * Sends at once and holds the reply for at least 300 to 1800 ms; a luck of 0.5 makes it 1050.
 */
const late: Spoiler = async (send, luck) => (await Promise.all([send(), sleep(300 + luck() * 1500)]))[0]
/**
 * Draws one share per reply, below 0.8, so some replies are thinned far more than others. `code`
 * and `msg` stay whole.
 */
const sparse: Spoiler = async (send, luck) => {
  const { code, msg, ...rest } = await (await send()).json()
  const share = luck() * 0.8
  return Response.json({ code, msg, ...(thinned(rest, () => luck() < share) as object) })
}
/**
 * Nine entries: each failure once, `late` and `sparse` three times each. A spoiled call thus fails
 * outright one time in three.
 */
const spoilers = [...failures, ...failures.flatMap(() => [late, sparse])]

function spoilReplies(luck: () => number) {
  const { fetch } = window
  window.fetch = async (url, init) => {
    const send = () => fetch(url, init)
    // Looked up at each call, so `end` can stop the spoiling while the wrapper stays in place.
    if (!spoiling || !`${url}`.includes('/qz-iot/')) return send()
    counts.calls++
    running++
    try {
      // The `await` matters: without it `finally` would lower `running` before the reply is in,
      // and `end` would not wait for it.
      if (luck() > 1 / 3) return await send()
      counts.spoiled++
      return await spoilers[Math.floor(luck() * spoilers.length)](send, luck)
    } finally {
      running--
    }
  }
}

const anywhere = (): Point => [chance() * innerWidth, chance() * innerHeight]

function middleOf(control: Element): Point {
  const { x, y, width, height } = control.getBoundingClientRect()
  return [x + width / 2, y + height / 2]
}

const isBack = (control: Element) => control.ariaLabel === '返回'

const hand = {
  names,
  counts,
  garbage,
  where: () => topPage.value?.path,
  /** The phone's back key, as long as that doesn't leave the app. */
  back: () => levels.value > 0 && goBack(),

  // Signing in comes before the spoiling, so that it gets true replies. Moves and replies draw
  // from separate generators; the order in which calls happen to go out doesn't shift the choice
  // of moves.
  async begin(name: string, seed: string) {
    target = await prepare(name)
    chance = chanceFrom(`${seed} ${name}`)
    spoilReplies(chanceFrom(`${name} ${seed}`))
    spoiling = true
    await open(target)
  },

  async next(): Promise<Move> {
    const strayed = !depth.value && !asking.value.length && topPage.value?.path !== target.path
    if (strayed && stored.token) await open(target)
    // One roll picks the kind of move. At a depth of 2, below 0.08 goes back, up to 0.84 uses a
    // control, up to 0.92 taps anywhere, and above that drags.
    const roll = chance()
    if (roll < 0.04 * depth.value && levels.value) return 'back'
    if (roll > 0.92) return { drag: anywhere(), to: anywhere() }
    const control = oneOf(controlsIn(shownDialog() ?? shownPage()))
    if (!control || roll > 0.84) return { tap: anywhere(), twice: false }
    // Must come before `middleOf`, which measures where the control stands in the window now.
    control.scrollIntoView({ block: 'nearest' })
    if (!isField(control)) return { tap: middleOf(control), twice: chance() < 0.15 }
    type(control, oneOf(texts))
    return { key: oneOf(['Enter', 'End']) }
  },

  /** Lets the service behave again, and answers what is wrong once all has come in. */
  async end() {
    // Calls already under way may still be spoiled, hence the wait for `running` to reach zero.
    spoiling = false
    await until(() => !running, 30_000)
    const isFree = () => !indicators().length && !document.body.classList.contains('van-toast--unclickable')
    // First in each open dialogue, then on the page.
    for (let open = 0; open < 5 && asking.value.length && (await until(isFree, 12_000)); open++) {
      goBack()
      await sleep(400)
    }
    if (!(await until(isFree, 12_000))) return `left behind: ${indicators().join() || 'a blocking message'}`
    // A back button counts only if a tap on its middle would hit it, not something that covers it.
    const canLeave = () =>
      !depth.value ||
      !!document.fullscreenElement ||
      asking.value.length > 0 ||
      controlsIn(shownPage()).some(
        one => isBack(one) && one.contains(document.elementFromPoint(...middleOf(one))),
      )
    return (await until(canLeave, 5000)) ? undefined : 'shows no way back'
  },
}

declare global {
  interface Window {
    hand: typeof hand
  }
}
window.hand = hand
