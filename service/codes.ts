/*
 * Serves one HTML page per world with the codes that a person scans or types. Each function in
 * `sections` derives its codes from the world, each code becomes a card, and the cards of a
 * section are drawn together. Barcodes are drawn as SVG by a WebAssembly writer, which is loaded
 * when the first picture is needed.
 */
import { readFile } from 'node:fs/promises'
import { createRequire } from 'node:module'
import { Hono } from 'hono'
import { html, raw } from 'hono/html'
import { prepareZXingModule, writeBarcode } from 'zxing-wasm/writer'
import { assetCodes } from './seed/assets'
import { deviceCodes, networkCodes } from './seed/devices/pairing'
import { gatewayCodes } from './seed/store'
import type { StandIn } from './standIn'
import type { World } from './world'

export interface Code {
  title: string
  text: string
  /** A QR code, when absent; what is `typed` has no picture. */
  form?: 'bars' | 'typed'
  /**
   * Small print under the code; when absent, its element stays empty.
   */
  note?: string
}

/** What is printed on things, by heading. */
const sections: Record<string, (world: World) => Code[]> = {
  Devices: deviceCodes,
  'Gateways, to find their stores': gatewayCodes,
  'Wi-Fi passwords': networkCodes,
  'Asset labels': assetCodes,
}

/**
 * Hands the writer its binary from the installed package, so that it needn't fetch one over the
 * network.
 */
async function loadWriter() {
  const file = await readFile(createRequire(import.meta.url).resolve('zxing-wasm/writer/zxing_writer.wasm'))
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(file).buffer } })
}
/**
 * The promise is kept, not just a flag: cards drawn at the same time find it set and wait for the
 * same load.
 */
let loaded: Promise<void> | undefined

async function picture({ text, form }: Code) {
  if (form === 'typed') return ''
  loaded ??= loadWriter()
  await loaded
  const { svg } = await writeBarcode(text, { format: form === 'bars' ? 'Code128' : 'QRCode', scale: 4 })
  return html`<img alt="" src="data:image/svg+xml,${encodeURIComponent(svg)}">`
}

/**
 * `html` escapes the title, text and note, but not the picture, which is itself the result of
 * `html`.
 */
const card = async (code: Code) =>
  html`<li><b>${code.title}</b>${await picture(code)}<code>${code.text}</code><small>${code.note}</small>`

const style = `body { margin: 20px; font: 15px/1.5 system-ui, sans-serif; color: #222; background: #fff }
ul { display: grid; grid-template-columns: repeat(auto-fill, minmax(260px, 1fr)); gap: 32px; padding: 0 }
li { display: grid; gap: 4px; align-content: start; justify-items: start }
img { max-width: 100% }
code { overflow-wrap: anywhere; user-select: all }`

/** A page of codes to scan or type. */
export const codes = new Hono<StandIn>().get('/:world/codes', c => {
  const world = c.get('world')
  // These are promises, one per section; the `html` template below waits for them and keeps their
  // order.
  const lists = Object.entries(sections).map(
    async ([heading, codesOf]) =>
      html`<h2>${heading}</h2><ul>${await Promise.all(codesOf(world).map(card))}</ul>`,
  )
  return c.html(html`<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Codes</title><style>${raw(style)}</style><h1>Codes to scan or type</h1>${lists}`)
})
