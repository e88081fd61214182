/*
 * Both ways out start from the same Base64 text: a browser gets it as a data address behind a
 * link, a phone as a file in its cache folder, whose address goes to the share sheet.
 */
import { Capacitor } from '@capacitor/core'
import { toast, whileBusy } from '../dialogs'
import { download, toBase64 } from './files'

/** Hands a picture, or the one at an address, to the phone's share sheet; a browser downloads it. */
export async function sharePicture(picture: Blob | string, fileName: string) {
  try {
    const data = await whileBusy('加载中', () =>
      typeof picture === 'string' ? download(picture) : toBase64(picture),
    )
    if (!Capacitor.isNativePlatform()) {
      const href = `data:application/octet-stream;base64,${data}`
      return Object.assign(document.createElement('a'), { href, download: fileName }).click()
    }
    const { Filesystem, Directory } = await import('@capacitor/filesystem')
    const { Share } = await import('@capacitor/share')
    // Without an `encoding`, the plugin takes `data` as Base64 and writes the decoded bytes.
    const { uri } = await Filesystem.writeFile({ directory: Directory.Cache, path: fileName, data })
    await Share.share({ files: [uri] })
  } catch (error) {
    if ((error as Error).message !== 'Share canceled') toast('无法分享图片')
  }
}
