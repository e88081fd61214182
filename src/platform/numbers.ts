/** Both ends included. */
export const range = (from: number, to: number, step = 1) =>
  Array.from({ length: (to - from) / step + 1 }, (_, i) => from + i * step)

/** From 1 up to `count`. */
export const upTo = (count: number) => range(1, count)

export const twoDigits = (number: number | string) => `${number}`.padStart(2, '0')
