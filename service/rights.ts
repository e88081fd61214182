import type { MiddlewareHandler } from 'hono'
import { refuse } from './reply'
import type { StandIn } from './standIn'

/** Lets a call pass when the user has one of these rights. */
export const needs =
  (...codes: string[]): MiddlewareHandler<StandIn> =>
  async (c, next) => {
    const { codes: held } = c.get('account')
    return codes.some(code => held.includes(code)) ? next() : refuse('没有操作权限')
  }
