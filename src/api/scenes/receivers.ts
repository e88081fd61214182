import { get, type Id, path } from '../request'
import type { StoreUser } from '../staff'

/** Whether the user of that number follows the official account. */
export const getCheckTelAuthenticate = (phoneNumber: string) =>
  get<boolean>(path`/app/smartmode/check-phone-number-authentication?phoneNumber=${phoneNumber}`)
export const getFollowOfficialAccountUser = (storeId: Id) =>
  get<Record<'subscribeOfficialUsers' | 'notSubscribeOfficialUsers', StoreUser[]>>(
    path`/app/user/get-subscribe-official-account-user/${storeId}`,
  )
