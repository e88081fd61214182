import { Capacitor } from '@capacitor/core'
import { chooseAction, tell, toast, whileBusy } from '../dialogs'
import { codeOf, offerSettings, refusals } from './settings'

const CANCELLED = ['OS-PLUG-CAMR-0006', 'OS-PLUG-CAMR-0020']
const REFUSED: Record<string, string> = {
  'OS-PLUG-CAMR-0003': refusals.camera,
  'OS-PLUG-CAMR-0005': refusals.album,
}

async function fromPhone(limit: number) {
  const source = await chooseAction([
    { text: '拍照', value: 'camera' },
    { text: '从相册选择', value: 'album' },
  ])
  if (!source) return []
  const { Camera } = await import('@capacitor/camera')
  const picked =
    source === 'camera'
      ? [await Camera.takePhoto({})]
      : (await Camera.chooseFromGallery({ allowMultipleSelection: limit > 1, limit })).results
  return Promise.all(picked.map(async ({ webPath = '' }) => (await fetch(webPath)).blob()))
}

function fromBrowser(limit: number) {
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept: 'image/*', multiple: limit > 1, hidden: true })
  return new Promise<Blob[]>(resolve => {
    const end = () => {
      resolve([...(input.files ?? [])])
      input.remove()
    }
    input.addEventListener('change', end)
    input.addEventListener('cancel', end)
    // Older browsers don't say that the chooser was closed; the next touch does.
    addEventListener('pointerdown', end, { once: true })
    document.body.append(input)
    input.click()
  })
}

async function decode(photo: Blob) {
  const image = new Image()
  image.src = URL.createObjectURL(photo)
  await image.decode().finally(() => URL.revokeObjectURL(image.src))
  return image
}

/** Draws it upright. */
async function toJpeg(image: HTMLImageElement, scale: number, quality: number) {
  const canvas = document.createElement('canvas')
  const pen = canvas.getContext('2d') as CanvasRenderingContext2D
  canvas.width = Math.ceil(image.width * scale)
  canvas.height = Math.ceil(image.height * scale)
  // What is transparent would turn black.
  pen.fillStyle = '#fff'
  pen.fillRect(0, 0, canvas.width, canvas.height)
  pen.drawImage(image, 0, 0, canvas.width, canvas.height)
  const jpeg = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', quality))
  // iOS has little room for canvases, and is slow to take it back.
  canvas.width = 0
  if (!jpeg) throw new Error('no picture')
  return jpeg
}

const LONGEST_SIDE = 1920

/** The picture as a JPEG of at most so many bytes. */
async function shrink(photo: Blob, bytes: number) {
  const image = await decode(photo)
  for (let scale = Math.min(1, LONGEST_SIDE / Math.max(image.width, image.height)); ; scale *= 0.75) {
    const small = await toJpeg(image, scale, 0.75)
    if (small.size <= bytes) return small
  }
}

/** Older iOS draws nothing on a canvas that is much larger. */
const MOST_PIXELS = 16_500_000

/** The picture in a form that every phone shows: an iPhone's album gives HEIC. */
async function inCommonForm(photo: Blob) {
  if (['image/jpeg', 'image/png'].includes(photo.type)) return photo
  const image = await decode(photo)
  return toJpeg(image, Math.min(1, Math.sqrt(MOST_PIXELS / (image.width * image.height))), 0.9)
}

interface Wish {
  most?: number
  /** Each is made this small; without it they keep their size. */
  bytes?: number
  tooMany?: string
}

/** Photos from the camera or the album; none when the user went back, or has been told why there are none. */
export async function pickPhotos({ most = 1, bytes, tooMany = `一次最多选择${most}张图片` }: Wish = {}) {
  try {
    const photos = await (Capacitor.isNativePlatform() ? fromPhone(most) : fromBrowser(most))
    // Not every album keeps to the limit.
    if (photos.length > most) await tell(tooMany)
    else
      return await whileBusy('处理中', async () => {
        const ready: Blob[] = []
        // One at a time: an older phone has no room for several decoded photos.
        for (const photo of photos) ready.push(await (bytes ? shrink(photo, bytes) : inCommonForm(photo)))
        return ready
      })
  } catch (error) {
    const code = codeOf(error)
    if (code in REFUSED) await offerSettings(REFUSED[code])
    else if (!CANCELLED.includes(code)) toast('无法读取图片')
  }
  return []
}
