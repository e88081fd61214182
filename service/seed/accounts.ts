import { allCodes } from './rights'

export interface Account {
  userId: number
  /** 1 and 2 may create stores. */
  roleId: number
  mobile: string
  nickname: string
  password: string
  companies: number[]
  /** Stores of these companies that refuse the user. */
  closedStores?: number[]
  codes: string[]
  /** Follows the official account. */
  follows?: boolean
}

/** A code sent by text message, for one purpose and one time. */
interface TextCode {
  purpose: string
  until: number
}

const toLook = allCodes.filter(code => code.includes(':view'))

const account = (userId: number, nickname: string, rest: Partial<Account>): Account => ({
  userId,
  nickname,
  mobile: `${13_800_000_000 + userId}`,
  password: `velarin${userId}`,
  roleId: 1,
  companies: [],
  codes: allCodes,
  ...rest,
})

const inRepairs = (role: string, company: number) => ({
  companies: [company],
  roleId: 3,
  codes: [`app:repair:${role}`],
})

const accounts = () => [
  account(1, '王芳', { companies: [1, 2], closedStores: [103], follows: true }),
  account(2, '李强', { companies: [1], roleId: 3, codes: toLook }),
  account(3, '欧阳静怡', { companies: [3], roleId: 2 }),
  account(4, '陈晨', {}),
  account(5, '赵敏', { companies: [1], roleId: 3, closedStores: [101, 102] }),
  account(6, '阿依古丽·买买提', { companies: [1], roleId: 3, closedStores: [101] }),
  account(7, '周小舟', { companies: [1], roleId: 4, codes: ['app:asset:inventory'] }),
  account(11, '林小雨', inRepairs('report', 1)),
  account(12, '郑华', { ...inRepairs('approve', 1), follows: true }),
  account(13, '何明', { ...inRepairs('distribute', 1), follows: true }),
  account(14, '孙立', { ...inRepairs('transfer', 4), follows: true }),
  account(15, '吴建国', { ...inRepairs('repair', 4), follows: true }),
  account(16, '刘海', inRepairs('repair', 4)),
]

export const seedAccounts = () => ({
  accounts: accounts(),
  /** Who is signed in, by token. */
  tokens: new Map<string, Account>(),
  /** What was sent, by phone number. */
  textCodes: new Map<string, TextCode>(),
})
