import { Capacitor, CapacitorHttp } from '@capacitor/core'
import { Settled, within } from '../async'
import { toast } from '../dialogs'

/** The bytes alone, without the beginning of a data address. */
export const toBase64 = (file: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result).replace(/^.*,/, ''))
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(file)
  })

export const fromBase64 = (text: string, type: string) =>
  new Blob([Uint8Array.from(atob(text), letter => letter.charCodeAt(0))], { type })

/** As Base64. The phone's `fetch` would spoil the bytes. */
export async function download(url: string, timeOut = 20_000): Promise<string> {
  const { status, data } = await within(timeOut, CapacitorHttp.get({ url, responseType: 'arraybuffer' }))
  if (status !== 200) throw new Error(`status ${status}`)
  return data
}

/** In upper-case hexadecimal. */
export async function md5Of(file: Blob) {
  const { md5 } = await import('@noble/hashes/legacy.js')
  const digest = md5(new Uint8Array(await file.arrayBuffer()))
  return Array.from(digest, byte => byte.toString(16).padStart(2, '0').toUpperCase()).join('')
}

export interface SavedFile {
  name: string
  /** Where it lies on the phone. */
  filePath: string
  size: number
  /** When it was written, in milliseconds. */
  time: number
}

type Plugin = typeof import('@capacitor/filesystem')

/**
 * A folder for files of one type that outlive the app's run; in a browser it lies in the site's database.
 * What fails is shown to the user and rejects.
 */
export function savedFiles(folder: string, type: string) {
  async function at<T>(
    name: string,
    failure: string,
    work: (files: Plugin['Filesystem'], place: Parameters<Plugin['Filesystem']['stat']>[0]) => Promise<T>,
  ) {
    try {
      const { Filesystem, Directory } = await import('@capacitor/filesystem')
      return await work(Filesystem, { directory: Directory.Data, path: `${folder}/${name}` })
    } catch {
      toast(failure)
      throw new Settled(failure)
    }
  }

  return {
    /** The oldest first. */
    list: () =>
      at('', '读取文件失败', async (files, place): Promise<SavedFile[]> => {
        // Fails when the folder is there.
        await files.mkdir({ ...place, recursive: true }).catch(() => {})
        return (await files.readdir(place)).files
          .map(({ name, uri, size, mtime }) => ({ name, filePath: uri, size, time: mtime }))
          .sort((a, b) => a.time - b.time)
      }),
    /** Gives back the file's path. */
    save: (name: string, file: Blob) =>
      at(name, '保存文件失败', async (files, place) => {
        const data = Capacitor.isNativePlatform() ? await toBase64(file) : file
        return (await files.writeFile({ ...place, data, recursive: true })).uri
      }),
    read: (name: string) =>
      at(name, '读取文件失败', async (files, place) => {
        const { data } = await files.readFile(place)
        return typeof data === 'string' ? fromBase64(data, type) : data
      }),
    remove: (name: string) => at(name, '删除文件失败', (files, place) => files.deleteFile(place)),
  }
}
