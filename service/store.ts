/*
 * Makes the one router whose calls carry a world and account.
 */
import { Hono } from 'hono'
import type { StandIn } from './standIn'

export const store = new Hono<StandIn>()
