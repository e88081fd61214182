import type { Id } from '@/api/request'
import { getNumberDate } from '@/platform/dates'
import { stored } from '@/platform/storage'

/** Where a photo or a signature of an order goes; `order` is its id, or its number while it has none. */
export const pictureKey = (order: Id, companyId?: Id | null) =>
  `image/repairs_url/${companyId || stored.companyId}/${getNumberDate()}/${order}${Date.now()}.jpg`
