/**
 * Keeps the browser's history as deep as the page stack, so that its back button closes pages.
 * Moves in the history arrive later as an event: while one is under way, the next waits for it.
 */

const session = Date.now()
let reached = 0
let wanted = 0
let moving = false

const mark = (depth: number) => ({ session, depth })

export function syncHistory(depth: number) {
  wanted = depth
  if (moving) return
  while (reached < wanted) history.pushState(mark(++reached), '')
  if (reached > wanted) {
    moving = true
    history.go(wanted - reached)
  }
}

/** Calls `goBack` when the user goes back in the browser. */
export function followHistory(goBack: (steps: number) => void) {
  history.replaceState(mark(0), '')
  window.addEventListener('popstate', ({ state }) => {
    const depth = state?.session === session ? state.depth : -1
    if (depth < 0) return history.back()
    const steps = reached - depth
    reached = depth
    if (moving) moving = false
    else if (steps > 0) return goBack(steps)
    syncHistory(wanted)
  })
}
