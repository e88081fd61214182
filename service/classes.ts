/** Why a class can't have this name beside the others, or nothing. */
export const nameFault = (others: string[], name?: string) =>
  !name?.trim() ? '分类名称不能为空' : others.includes(name) && '分类名称已存在'

/** The entries named, in the order given, at the places that they have among the others. */
export function sort<T>(all: T[], wanted: unknown[], key: (entry: T) => unknown) {
  const places = new Map(wanted.map((id, place) => [`${id}`, place]))
  const place = (entry: T) => places.get(`${key(entry)}`) ?? -1
  const sorted = all.filter(entry => place(entry) >= 0).sort((a, b) => place(a) - place(b))
  all.forEach((entry, i) => {
    if (place(entry) >= 0) all[i] = sorted.shift() as T
  })
}
