/*
 * Leads from a device to its page, and does nothing without the permission to view details.
 */
import type { DeviceRecord } from '@/api/devices'
import { openPage } from '@/platform/pageStack'
import { can } from '@/session'
import { traitsOf } from './kinds'

/** Opens the page of a device's kind. */
export async function openDetail(device: DeviceRecord): Promise<void> {
  // Passes a shallow copy, not the caller's record.
  if (can('app:device:manage:viewDeviceDetail'))
    await openPage(traitsOf(device).page, { item: { ...device } })
}
