import { onScopeDispose, shallowReactive } from 'vue'
import { thisSignIn, whileSignedIn } from '@/api/request'
import { upload } from '@/api/upload'
import { queue } from '@/platform/async'
import { tell, whileBusy } from '@/platform/dialogs'
import { toBase64 } from '@/platform/phone/files'
import { pickPhotos } from '@/platform/phone/photos'

interface Photo {
  /** What is shown. */
  picture: string
  state: 'sending' | 'failed' | 'ready'
  file?: Blob
  /** What the form sends: the address, or the Base64 text. */
  value: string
}

interface Options {
  limit: number
  /** The key in the bucket, asked for at each upload. Without it the photos travel as Base64 text. */
  key?: () => string
}

const AT_ONCE = 9
const UPLOADED_BYTES = 1_000_000
/** Twelve of them pass a slow line within a request's time-out. */
const TEXT_BYTES = 90_000

/** The photos of a form, in the order in which they were picked; `PhotoField` shows them. */
export function usePhotos({ limit, key }: Options) {
  const list = shallowReactive<Photo[]>([])
  const inTurn = queue()

  function send(photo: Photo) {
    photo.state = 'sending'
    const endIfSignedOut = thisSignIn()
    return inTurn(async () => {
      if (!photo.file || !list.includes(photo)) return
      try {
        endIfSignedOut()
        photo.value = await (key ? upload(key(), photo.file) : toBase64(photo.file))
        photo.state = 'ready'
      } catch (error) {
        photo.state = 'failed'
        throw error
      }
    })
  }

  async function add() {
    const room = () => limit - list.length
    const tooMany = `最多${limit}张图片`
    const files = await pickPhotos({
      ...(room() > AT_ONCE ? { most: AT_ONCE } : { most: room(), tooMany }),
      bytes: key ? UPLOADED_BYTES : TEXT_BYTES,
    })
    // Another pick may have ended meanwhile.
    if (files.length > room()) return void tell(tooMany)
    for (const file of files) {
      const photo = shallowReactive<Photo>({
        picture: URL.createObjectURL(file),
        state: 'sending',
        file,
        value: '',
      })
      list.push(photo)
      send(photo)
    }
  }

  function remove(photo: Photo) {
    if (list.includes(photo)) list.splice(list.indexOf(photo), 1)
    URL.revokeObjectURL(photo.picture)
  }

  /** Starts afresh, with photos that were uploaded before. */
  function reset(addresses: readonly string[] = []) {
    for (const photo of [...list]) remove(photo)
    list.push(...addresses.map((value): Photo => ({ picture: value, state: 'ready', value })))
  }
  // The list stays: a save that is waiting for it must not find it empty.
  onScopeDispose(() => {
    for (const { picture } of list) URL.revokeObjectURL(picture)
  })

  /** What the form sends, once the uploads have ended; nothing when one has failed, which the user is told. */
  async function ready() {
    while (list.some(({ state }) => state === 'sending'))
      await whileSignedIn(whileBusy('图片上传中', () => inTurn(async () => {})))
    if (list.every(({ state }) => state === 'ready')) return list.map(({ value }) => value)
    tell('有图片上传失败，请重新上传或删除')
    return undefined
  }

  return { list, limit, add, send, remove, reset, ready }
}

export type Photos = ReturnType<typeof usePhotos>
