import type { Context, MiddlewareHandler } from 'hono'

/** The service's envelope. */
export const ok = (data: unknown = null) => Response.json({ code: 0, msg: 'success', data })
export const refuse = (msg: string, code = 1) => Response.json({ code, msg, data: null })

/** What a call's handler answers: a reply of its own, or the data of a success. */
export const reply = (answer: unknown) =>
  // The server brings a Response class of its own, so there is no instance to test for.
  answer && typeof answer === 'object' && 'headers' in answer ? (answer as Response) : ok(answer)

// A real service is less tidy than the data here.

type Entry = [key: string, value: unknown]

/** A copy in which every object, at any depth, has its entries changed. */
function reshaped(value: unknown, change: (entries: Entry[]) => Entry[]): unknown {
  if (Array.isArray(value)) return value.map(entry => reshaped(entry, change))
  if (!value || typeof value !== 'object') return value
  return Object.fromEntries(change(Object.entries(value)).map(([key, held]) => [key, reshaped(held, change)]))
}

async function reshapeReply(c: Context, change: (entries: Entry[]) => Entry[]) {
  if (!c.res.headers.get('content-type')?.includes('json')) return
  c.res = Response.json(reshaped(await c.res.json(), change), { status: c.res.status })
}

const shuffle = (entries: Entry[]) =>
  entries
    .map(entry => ({ entry, place: Math.random() }))
    .sort((a, b) => a.place - b.place)
    .map(({ entry }) => entry)

/** The keys of every reply come in a new order, as they do on iOS. */
export const inNoOrder: MiddlewareHandler = async (c, next) => {
  await next()
  await reshapeReply(c, shuffle)
}

/** Of the entries that are lost, every second one is absent and the others are null. */
function lose(entries: Entry[], isLost: (entry: Entry) => boolean) {
  const nulls = entries.filter(isLost).flatMap(([key], i): Entry[] => (i % 2 ? [] : [[key, null]]))
  return [...entries.filter(entry => !isLost(entry)), ...nulls]
}

const isId = (key: string) => /(^id|Id)$/.test(key)
const alwaysThere = ['code', 'productkey', 'identifier', 'realProperty']

/** A copy without the entries that `isLost` picks; its ids stay. */
export const thinned = (data: unknown, isLost: () => boolean) =>
  reshaped(data, entries => lose(entries, ([key]) => !isId(key) && !alwaysThere.includes(key) && isLost()))

/** Takes these fields out of the reply; when none are named, every plain value but the ids. */
export function thinOut(c: Context, fields?: string[]) {
  const isLost = ([key, value]: Entry) =>
    fields?.includes(key) ??
    !(typeof value === 'object' || isId(key) || alwaysThere.includes(key) || value === 'success')
  return reshapeReply(c, entries => lose(entries, isLost))
}

/** A list with its ids as texts, and without the fields `lacking` in its last record, unless that is the only one. */
export const awkward = <T extends object>(list: readonly T[], lacking: (keyof T)[] = []) =>
  list.map((record, i) => {
    const entries = Object.entries(record).map(
      ([key, value]): Entry => [key, isId(key) && typeof value === 'number' ? `${value}` : value],
    )
    const isSparse = i > 0 && i === list.length - 1
    return Object.fromEntries(lose(entries, ([key]) => isSparse && lacking.includes(key as keyof T)))
  })
