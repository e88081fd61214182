import { nothingIfSettled, Settled, within } from '@/platform/async'
import { confirm, toast, whileBusy } from '@/platform/dialogs'
import { unlessLeft } from '@/platform/pageStack'
import { md5Of } from '@/platform/phone/files'
import { stored } from '@/platform/storage'
import { bucket, settings } from './environment'
import { del, get, type Id, path, Request, refused, thisSignIn, whileSignedIn } from './request'

interface PictureCallback {
  callbackHost: string
  callbackBodyType: 'application/json'
  callbackBody: string
}

interface OssCredential {
  accessid: string
  policy: string
  signature: string
}

/** Reports a finished upload: a picture as an object, audio as a form-encoded text. `Status` "OK" is success. */
const callbackOss = (body: PictureCallback | string) =>
  Request<{ Status: string }>({ path: path`/app/oss/callback`, data: body })
const getOssCredential = () => get<OssCredential>(path`/app/oss/getOssCredential`)
export const deleteImg = (id: Id) => del(path`/app/oss/deleteDeviceImg?id=${id}`)

const LETTERS = 'ABCDEFGHJKMNPQRSTWXYZabcdefhijkmnprstwxyz2345678'

/** What makes a key unique. */
export const randomText = () =>
  Array.from({ length: 10 }, () => LETTERS[Math.floor(Math.random() * LETTERS.length)]).join('')

/** Enough for a photo in its full size on a slow line. */
const TIME_OUT = 120_000

function fail(): never {
  toast('上传失败', { icon: 'fail' })
  throw new Settled('upload failed')
}

/** Puts a file into the bucket and gives back its address. A failure is shown to the user and rejects. */
export async function upload(key: string, file: Blob, more: Record<string, string> = {}) {
  const { target } = bucket()
  const reply = await getOssCredential()
  if (refused(reply)) throw new Settled('no credential')
  const { policy, accessid, signature } = reply.data ?? fail()
  const body = new FormData()
  for (const [name, value] of Object.entries({ key, policy, OSSAccessKeyId: accessid, signature, ...more }))
    body.append(name, value ?? fail())
  // The storage ignores what follows the file.
  body.append('file', file, key.split('/').at(-1))
  const sent = within(TIME_OUT, fetch(target, { method: 'POST', body })).catch(() => undefined)
  return (await whileSignedIn(sent))?.status === 204 ? `${target}/${key}` : fail()
}

type Pairs = Record<string, string | number | undefined>

/**
 * Escapes only what could end or forge a pair: plain texts reach the service byte for byte.
 * Unconfirmed: that the service decodes what is escaped.
 */
const formText = (pairs: Pairs) =>
  Object.entries(pairs)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}=${String(value).replace(/[%&=+]/g, encodeURIComponent)}`)
    .join('&')

async function report(body: PictureCallback | string) {
  if ((await callbackOss(body))?.Status !== 'OK') fail()
}

const succeed = () => toast('上传成功', { icon: 'success', duration: 500 })

/**
 * Uploads pictures of which the service keeps a record; `own` says whose they are. One that fails keeps no other back,
 * and is offered again.
 */
export async function uploadPictures(files: Blob[], key: () => string, own: Pairs): Promise<void> {
  const failed: Blob[] = []
  const endIfSignedOut = thisSignIn()

  async function send(file: Blob) {
    const filename = key()
    await upload(filename, file)
    await report({
      callbackHost: settings.storageRegion,
      callbackBodyType: 'application/json',
      callbackBody: formText({ zzz: "''", filename, host: bucket().aliHost, ...own, type: 'img' }),
    })
  }

  async function sendAll(say: (message: string) => void) {
    for (const [i, file] of files.entries()) {
      if (files.length > 1) say(`上传中 ${i + 1}/${files.length}`)
      try {
        await send(file)
      } catch (error) {
        nothingIfSettled(error)
        endIfSignedOut()
        failed.push(file)
      }
    }
  }

  const sending = whileBusy('上传中', sendAll)
  await unlessLeft(sending.then(() => failed.length || succeed()))
  if (failed.length && (await confirm('有图片上传失败，是否重新上传?')))
    await uploadPictures(failed, key, own)
}

interface AudioUpload {
  key: string
  iotId: string
  desc: string
  /** Where the file lies on the phone. */
  filePath: string
  /** The slot, on players that number them. */
  order?: number
  /** The oldest players are told neither digest nor size. */
  bare?: boolean
}

/** Uploads audio and hands it to a player. A failure is shown to the user and rejects. */
export async function uploadAudio(file: Blob, { key, iotId, desc, filePath, order, bare }: AudioUpload) {
  const { mobile: phone, storeId } = stored
  await whileBusy('上传中', async () => {
    const md5 = await md5Of(file)
    await upload(key, file, { 'Content-MD5': md5 })
    const { name, aliHost } = bucket()
    await report(
      formText({
        filename: key,
        bucket: name,
        host: aliHost,
        iotId,
        phone,
        storeId,
        desc,
        type: 'music',
        filePath,
        ...(!bare && { md5, musicSize: file.size }),
        order,
      }),
    )
  })
  succeed()
}
