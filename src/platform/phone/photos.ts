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

const LONGEST_SIDE = 1920

/** The picture as an upright JPEG of at most so many bytes. */
async function shrink(photo: Blob, bytes: number) {
  const image = new Image()
  image.src = URL.createObjectURL(photo)
  await image.decode().finally(() => URL.revokeObjectURL(image.src))
  const canvas = document.createElement('canvas')
  const pen = canvas.getContext('2d') as CanvasRenderingContext2D
  for (let scale = Math.min(1, LONGEST_SIDE / Math.max(image.width, image.height)); ; scale *= 0.75) {
    canvas.width = Math.ceil(image.width * scale)
    canvas.height = Math.ceil(image.height * scale)
    // What is transparent would turn black.
    pen.fillStyle = '#fff'
    pen.fillRect(0, 0, canvas.width, canvas.height)
    pen.drawImage(image, 0, 0, canvas.width, canvas.height)
    const small = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', 0.75))
    if (!small) throw new Error('no picture')
    if (small.size <= bytes) return small
  }
}

interface Wish {
  most?: number
  /** Each is made this small; without it they stay as they are. */
  bytes?: number
  tooMany?: string
}

/** Photos from the camera or the album; none when the user went back, or has been told why there are none. */
export async function pickPhotos({ most = 1, bytes, tooMany = `一次最多选择${most}张图片` }: Wish = {}) {
  try {
    const photos = await (Capacitor.isNativePlatform() ? fromPhone(most) : fromBrowser(most))
    // Not every album keeps to the limit.
    if (photos.length > most) await tell(tooMany)
    else if (!bytes) return photos
    else
      return await whileBusy('处理中', async () => {
        const small: Blob[] = []
        // One at a time: an older phone has no room for several decoded photos.
        for (const photo of photos) small.push(await shrink(photo, bytes))
        return small
      })
  } catch (error) {
    const code = codeOf(error)
    if (code in REFUSED) await offerSettings(REFUSED[code])
    else if (!CANCELLED.includes(code)) toast('无法读取图片')
  }
  return []
}
