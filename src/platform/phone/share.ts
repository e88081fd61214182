import { Capacitor, CapacitorHttp } from '@capacitor/core'
import { within } from '../async'
import { toast, whileBusy } from '../dialogs'

/** As Base64. The phone's `fetch` would spoil the bytes. */
async function download(url: string): Promise<string> {
  const { status, data } = await within(20_000, CapacitorHttp.get({ url, responseType: 'arraybuffer' }))
  if (status !== 200) throw new Error(`status ${status}`)
  return data
}

/** Hands a picture to the phone's share sheet, from where it is sent or saved; a browser downloads it. */
export async function sharePicture(url: string, fileName: string) {
  try {
    const data = await whileBusy('加载中', () => download(url))
    if (!Capacitor.isNativePlatform()) {
      const href = `data:application/octet-stream;base64,${data}`
      return Object.assign(document.createElement('a'), { href, download: fileName }).click()
    }
    const { Filesystem, Directory } = await import('@capacitor/filesystem')
    const { Share } = await import('@capacitor/share')
    const { uri } = await Filesystem.writeFile({ directory: Directory.Cache, path: fileName, data })
    await Share.share({ files: [uri] })
  } catch (error) {
    if ((error as Error).message !== 'Share canceled') toast('无法分享图片')
  }
}
