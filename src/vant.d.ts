/*
 * Gives Vue templates the types of vant's exports under `Van` names.
 */
import type * as vant from 'vant'

type Controls = { [Name in keyof typeof vant as `Van${Name}`]: (typeof vant)[Name] }

declare module 'vue' {
  interface GlobalComponents extends Controls {}
}
