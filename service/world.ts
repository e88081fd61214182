import productKeys from '../src/devices/kinds/productKeys.json'
import type { Fault } from './faults'
import { seedAccounts } from './seed/accounts'
import type { Device, StoreDevices } from './seed/devices'
import { seedUnbound } from './seed/devices/pairing'
import type { StoreScenes } from './seed/scenes'
import { seedStores } from './seed/store'

type Environment = 'production' | 'development'

function createWorld(name: string) {
  const environment: Environment = name.startsWith('dev') ? 'development' : 'production'
  return {
    name,
    environment,
    keys: productKeys[environment],
    ...seedAccounts(),
    ...seedStores(),
    /** By store, filled when first asked for. */
    devices: new Map<number, StoreDevices>(),
    unbound: seedUnbound(productKeys[environment]),
    /** The device whose code was read last: the one that is put into pairing mode. */
    inHand: undefined as Device | undefined,
    scenes: new Map<number, StoreScenes>(),
    faults: [] as Fault[],
    /** What was uploaded, by key. */
    objects: new Map<string, File>(),
  }
}

/** Everything that the service knows. */
export type World = ReturnType<typeof createWorld>

const worlds = new Map<string, World>()

/** The data under one service root; made when first asked for. */
export function worldOf(name: string): World {
  const world = worlds.get(name) ?? createWorld(name)
  worlds.set(name, world)
  return world
}
