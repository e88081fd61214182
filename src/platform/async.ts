import { ref } from 'vue'

/** Ends a road that needs no further word: the user has been told, or the answer no longer matters. */
export class Settled extends Error {
  override name = 'Settled'
}

/** For `catch`, where the road goes on after a failure of which the user has been told. */
export function nothingIfSettled(error: unknown) {
  if (error instanceof Settled) return undefined
  throw error
}

/** A function that ignores further calls while one is running; `busy` shows that one is. */
export function once<A extends unknown[], R>(run: (...args: A) => Promise<R>) {
  const busy = ref(false)
  const guarded = async (...args: A): Promise<R | undefined> => {
    if (busy.value) return undefined
    busy.value = true
    try {
      return await run(...args)
    } finally {
      busy.value = false
    }
  }
  return Object.defineProperty(guarded, 'busy', { get: () => busy.value }) as typeof guarded & {
    readonly busy: boolean
  }
}

/** Runs one after another what is started at the same time. */
export function queue() {
  let last: Promise<unknown> = Promise.resolve()
  return <R>(run: () => Promise<R>) => {
    const mine = last.then(run, run)
    last = mine
    return mine
  }
}

/**
 * Passes on only the reply to the newest question: `const newest = latest()`, then `await newest(getX())`.
 * What follows the `await` of an older one does not run. `newest.drop()` makes every running one old,
 * and `newest.busy` shows that the newest is still running.
 */
export function latest() {
  let asked = 0
  const busy = ref(false)
  const newest = async <T>(reply: Promise<T>): Promise<T> => {
    const mine = ++asked
    busy.value = true
    try {
      return await reply
    } finally {
      // biome-ignore lint/correctness/noUnsafeFinally: an outdated answer and an outdated failure end the same way
      if (mine !== asked) throw new Settled('outdated')
      busy.value = false
    }
  }
  const drop = () => {
    asked++
    busy.value = false
  }
  return Object.defineProperty(Object.assign(newest, { drop }), 'busy', {
    get: () => busy.value,
  }) as typeof newest & { drop: () => void; readonly busy: boolean }
}

/** Whoever waits for an older run gets what the newest brings. */
export function joined<A extends unknown[], R>(run: (...args: A) => Promise<R>) {
  let newest: Promise<R>
  return async (...args: A): Promise<R> => {
    newest = run(...args)
    let awaited: Promise<R>
    do {
      awaited = newest
      await Promise.allSettled([awaited])
    } while (awaited !== newest)
    return awaited
  }
}

export const sleep = (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms))

/** Rejects when the work takes longer than this. */
export function within<T>(ms: number, work: Promise<T>) {
  return new Promise<T>((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('no answer in time')), ms)
    work.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}

/** Resolves when what has changed so far is on the screen. */
export const painted = () => new Promise<void>(resolve => requestAnimationFrame(() => setTimeout(resolve)))
