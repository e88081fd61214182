import { can } from '@/session'

/** The right that each role's list of orders needs. */
export const repairRights = {
  Report: 'app:repair:report',
  Approve: 'app:repair:approve',
  Allot: 'app:repair:distribute',
  Transfer: 'app:repair:transfer',
  Repair: 'app:repair:repair',
}
export type RoleName = keyof typeof repairRights

export const mayListRepairs = ({ pageDataType }: { pageDataType: RoleName }) =>
  can(repairRights[pageDataType])
