import productKeys from '../src/devices/productKeys.json'
import { seedAccounts } from './seed/accounts'

export type Environment = 'production' | 'development'

function createWorld(environment: Environment) {
  const keys = productKeys[environment]
  return { environment, keys, ...seedAccounts() }
}

/** Everything that the service knows. */
export type World = ReturnType<typeof createWorld>

const worlds = new Map<string, World>()

/** The data under one service root; made when first asked for. */
export function worldOf(name: string): World {
  const world = worlds.get(name) ?? createWorld(name.startsWith('dev') ? 'development' : 'production')
  worlds.set(name, world)
  return world
}

/** Forgets all that was changed and everyone who signed in. */
export const startAfresh = (name: string) => worlds.delete(name)
