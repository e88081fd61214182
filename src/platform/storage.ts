import { SecureStorage } from '@aparajita/capacitor-secure-storage'
import { Preferences } from '@capacitor/preferences'
import { reactive } from 'vue'
import { queue } from './async'

export type Id = number | string

/** What survives a restart. An empty value is the same as none. */
const empty = {
  token: '',
  userId: '' as Id,
  /** Always a number; 0 while it is unknown. */
  roleId: 0,
  mobile: '',
  nickname: '',

  companyId: '' as Id,
  companyName: '',
  storeId: '' as Id,
  storeName: '',
  positionId: '' as Id,
  roleBtn: [] as string[],
  logo: '',

  labelOneId: '' as Id,
  labelTwoId: '' as Id,
  repairLabelOneId: '' as Id,
  repairLabelTwoId: '' as Id,
  repairLabelOneName: '',
  repairLabelTwoName: '',
  roleRepairStoreId: '' as Id,
  roleRepairStoreName: '',

  /** The city of new weather conditions. */
  SelectedCountryModel: null as Record<'cid' | 'location' | 'parentCity' | 'adminArea', string> | null,

  isChoosePrivacy: false,
  Environment: '' as '' | 'Dev' | 'Prod',
}

type Stored = typeof empty
type Key = keyof Stored

const keys = Object.keys(empty) as Key[]
const values = reactive({ ...empty })

/** Opens the account, so it lies in the phone's key store. */
const token = {
  get: () => SecureStorage.getItem('token'),
  set: (text: string) => SecureStorage.setItem('token', text),
  remove: () => SecureStorage.removeItem('token'),
}

const placeOf = (key: Key) =>
  key === 'token'
    ? token
    : {
        get: async () => (await Preferences.get({ key })).value,
        set: (value: string) => Preferences.set({ key, value }),
        remove: () => Preferences.remove({ key }),
      }

/** Writes follow one another, so that the last value given is the one that stays. */
const inTurn = queue()
let written: Promise<unknown> = Promise.resolve()

function write<K extends Key>(key: K, value: Stored[K]) {
  const text = JSON.stringify(value)
  const none = text === JSON.stringify(empty[key])
  written = inTurn(() => (none ? placeOf(key).remove() : placeOf(key).set(text))).catch(error =>
    console.error(`${key} was not stored`, error),
  )
}

/** Stored values as plain, reactive variables: reading is immediate, assigning also writes. */
export const stored: Stored = new Proxy(values, {
  set(target, key: Key, value) {
    write(key, value)
    return Reflect.set(target, key, value)
  },
})

// A phone that was set up from a copy of another can't open what that one's key store held.
async function read(key: Key) {
  try {
    return JSON.parse((await placeOf(key).get()) ?? 'null') ?? empty[key]
  } catch (error) {
    console.error(`${key} can't be read`, error)
    return empty[key]
  }
}

/** Reads everything once; before that, `stored` is empty. */
export async function readStorage() {
  await Promise.all(keys.map(async key => Object.assign(values, { [key]: await read(key) })))
  // The key store of iOS outlives a deleted app, and must not sign in whoever installs it anew.
  if (values.token && !values.userId) stored.token = ''
}

/** Empties every value but those named. */
export function clearStorage(...kept: Key[]) {
  for (const key of keys) if (!kept.includes(key)) Object.assign(stored, { [key]: empty[key] })
}

/** Resolves when everything assigned so far is written. */
export const storageWritten = () => written
