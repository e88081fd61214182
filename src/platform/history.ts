import { type WatchSource, watch } from 'vue'

/**
 * Keeps the browser's history as deep as what lies open, so that its back button closes pages and dialogues.
 * Moves in the history arrive later as an event: while one is under way, the next waits for it.
 */

const session = Date.now()
let reached = 0
let wanted = 0
let moving = false

const mark = (depth: number) => ({ session, depth })

function sync(depth: number) {
  wanted = depth
  if (moving) return
  while (reached < wanted) history.pushState(mark(++reached), '')
  if (reached > wanted) {
    moving = true
    history.go(wanted - reached)
  }
}

let goBack: ((steps: number) => void) | undefined

/** Follows how much there is to go back from, and calls `back` when the user does so in the browser. */
export function followHistory(depth: WatchSource<number>, back: (steps: number) => void) {
  if (goBack) return
  goBack = back
  history.replaceState(mark(0), '')
  window.addEventListener('popstate', moved)
  watch(depth, sync)
}

function moved({ state }: PopStateEvent) {
  // The user has put another address after the "#": the app starts anew, as with any address.
  if (!state) return location.reload()
  // An entry from before a reload: on to the one before it.
  if (state.session !== session) return history.back()
  const steps = reached - state.depth
  reached = state.depth
  if (moving) moving = false
  else if (steps > 0) return goBack?.(steps)
  sync(wanted)
}
