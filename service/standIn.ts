import type { Context } from 'hono'
import type { Account } from './seed/accounts'
import type { World } from './world'

/** What a call finds in its context. */
export interface StandIn {
  Variables: { world: World; account: Account }
}

export type Call = Context<StandIn>

/** What a call tells, in its address and its body together. */
export async function toldBy(c: Call) {
  const text = c.req.method === 'GET' ? '' : await c.req.text()
  return { ...(text && JSON.parse(text)), ...c.req.query(), ...c.req.param() }
}
