import type { Plugin } from 'vite'

/** The font as text, and after it a copy on a foreign host. */
const sources = /url\(["']?data:font\/woff2;[^,]*,([^"')]+)["']?\)[^;}]*/

/** Moves Vant's icon font out of the first style sheet into a file, which loads when an icon needs it. */
export const iconFontFile = (): Plugin => ({
  name: 'icon-font-file',
  enforce: 'post',
  generateBundle(_, bundle) {
    for (const file of Object.values(bundle)) {
      if (file.type !== 'asset' || !file.fileName.endsWith('.css')) continue
      file.source = `${file.source}`.replace(sources, (_, font: string) => {
        const id = this.emitFile({ type: 'asset', name: 'icons.woff2', source: Buffer.from(font, 'base64') })
        return `url(../${this.getFileName(id)})`
      })
    }
  },
})
