import type { Id } from '@/api/request'
import { stored } from '@/platform/storage'
import { can } from '@/session'

export const assetRights = {
  view: 'app:asset:view',
  inventory: 'app:asset:inventory',
  approve: 'app:asset:approve',
}

/** The two ways to a transfer. They differ in whether the giving store may be another than the current one. */
export const applications = {
  1: { title: '申请', right: 'app:asset:apply', fromAnyStore: false },
  2: { title: '调拨', right: 'app:asset:transfer', fromAnyStore: true },
}
export type ApplicationType = keyof typeof applications

export const mayApply = ({ type = 1 }: { type?: ApplicationType }) => can(applications[type].right)

/** With a store, the list is an application's chooser. */
export const mayList = ({ storeId }: { storeId?: Id }) =>
  storeId ? Object.values(applications).some(({ right }) => can(right)) : can(assetRights.view)

export const mayCount = () => can(assetRights.inventory) && stored.roleId !== 4

export const mayApprove = () => can(assetRights.approve)
