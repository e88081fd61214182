type Asked = string | number | null | undefined

/** One page of a list, counted from 1, as `{ records, total, pages, current, size }`. */
export function pageOf<T>(all: readonly T[], asked: { current?: Asked; size?: Asked }) {
  const current = Number(asked.current) || 1
  const size = Number(asked.size) || 10
  const records = all.slice((current - 1) * size, current * size)
  return { records, total: all.length, pages: Math.ceil(all.length / size), current, size }
}

/** The same as `{ list, totalCount, totalPage }`. */
export function listPageOf<T>(all: readonly T[], asked: { current?: Asked; size?: Asked }) {
  const { records, total, pages } = pageOf(all, asked)
  return { list: records, totalCount: total, totalPage: pages }
}

/** The entries after the one received last, of a list whose ids fall. 0, "" and "null" ask for the first. */
export const pageAfter = <T extends { id?: Asked }>(all: readonly T[], last: Asked, size = 20) =>
  all.filter(({ id }) => !Number(last) || Number(id) < Number(last)).slice(0, size)
