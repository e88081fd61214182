/** Above all ids of the seeds. */
let last = 9_000_000

export const newId = () => ++last

/** The app sends ids and truth values as they are, or as texts. */
export const same = (a: unknown, b: unknown) => `${a}` === `${b}`
