import type { Company, StoreEntry } from '../../src/api/store'
import type { StoreRecord } from '../../src/api/user'

export interface Account {
  userId: number
  roleId: number
  mobile: string
  nickname: string
  password: string
  companies: number[]
  /** Permission codes; all of them when absent. */
  codes?: string[]
}

export type Store = StoreEntry & StoreRecord & { companyId: number }

const accounts: Account[] = [
  { userId: 1, roleId: 1, mobile: '13800000001', nickname: '王芳', password: 'velarin1', companies: [1, 2] },
]

const companies: (Company & { logo: string | null })[] = [
  { companyId: 1, companyName: '鲜橙便利', logo: null },
  { companyId: 2, companyName: '百汇超市', logo: null },
]

export const seedAccounts = () => ({
  accounts: structuredClone(accounts),
  companies: structuredClone(companies),
  stores: [] as Store[],
  /** Who is signed in, by token. */
  tokens: new Map<string, Account>(),
})
