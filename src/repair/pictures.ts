import type { Id } from '@/api/request'
import { getNumberDate } from '@/platform/dates'

/** Where a photo or a signature of an order goes; `order` is its id, or its number while it has none. */
export const pictureKey = (order: Id, companyId: Id) =>
  `image/repairs_url/${companyId}/${getNumberDate()}/${order}${Date.now()}.jpg`
