import type { Account } from './seed/accounts'
import type { World } from './world'

/** What a call finds in its context. */
export interface StandIn {
  Variables: { world: World; account: Account }
}
