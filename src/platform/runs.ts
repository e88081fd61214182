/** Puts neighbours with the same key together: a, a, b, a gives three runs. */
export function runsOf<T>(list: readonly T[], keyOf: (entry: T) => unknown): T[][] {
  const runs: T[][] = []
  let before: unknown
  for (const entry of list) {
    const key = keyOf(entry)
    if (runs.length && key === before) runs[runs.length - 1].push(entry)
    else runs.push([entry])
    before = key
  }
  return runs
}
