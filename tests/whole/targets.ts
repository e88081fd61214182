/*
 * Pairs each page and each device kind with a function that finds its path and params, and opens
 * what was found. Finding and opening are apart, so a caller can do something in between.
 */
import { kindOf, type ProductKind, productKeys, traitsOf } from '@/devices/kinds'
import { pageTable } from '@/pageTable'
import { openPage, type Path, relaunch, switchTab } from '@/platform/pageStack'
import { stored } from '@/platform/storage'
import { enterStore } from '@/session'
import { older } from '../../service/seed/devices/kinds/older'
import { paramsOf } from './params'
import { deviceOf } from './records'

export interface Target {
  path: Path
  params: object
}

/** Finds it in the stand-in, as the manager. */
export type Find = () => Promise<Target>

export const everyPage = (Object.keys(pageTable) as Path[]).map((path): [string, Find] => [
  path.replace('pages/', ''),
  async () => ({ path, params: await paramsOf[path]() }),
])

/** The one page that shows nothing below its header. */
export const blank: Path = 'pages/assetsPagesGroup/chooseBand/chooseBand'

/**
 * Several product keys may belong to one kind; the set keeps each kind once.
 */
const kinds = new Set(Object.values(productKeys()).map(productkey => kindOf({ productkey }) as ProductKind))

export const everyKind = [...kinds].map((kind): [string, Find] => [
  kind,
  async () => {
    // `deviceOf` searches the current store, so for older kinds store 105 is entered first, under
    // the same company.
    const { companyId, companyName } = stored
    if (kind in older) await enterStore({ companyId, companyName, storeId: 105, storeName: '新天地南里店' })
    const item = await deviceOf(kind)
    return { path: traitsOf(item).page, params: { item } }
  },
])

export async function open({ path, params }: Target) {
  if (path === 'pages/start/start') {
    // Cleared before the relaunch, so the start page opens signed out.
    stored.token = ''
    await relaunch(path)
  } else if (pageTable[path].tab) await switchTab(path)
  else openPage(path, params as never)
}
