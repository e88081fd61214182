import { readFile } from 'node:fs/promises'
import { type Context, Hono } from 'hono'
import { html } from 'hono/html'

/** Pictures and a video, which the service's host serves beside the service. */
export const documents = new Hono()

/** A made-up picture that shows its title. They are the same in every world. */
export const sheetUrl = (title: string) => `/stand-in/prod/sheets/${encodeURIComponent(title)}`

async function sheet(c: Context, title: string, height: number, [ground, ink]: string[]) {
  const svg =
    await html`<svg xmlns="http://www.w3.org/2000/svg" width="720" height="${height}" viewBox="0 0 720 ${height}">
<rect width="100%" height="100%" fill="${ground}"/>
<text x="50%" y="50%" dy="20" font-size="${Math.min(120, 640 / title.length)}" font-family="sans-serif" text-anchor="middle" fill="${ink}">${title}</text></svg>`
  return c.body(`${svg}`, 200, { 'content-type': 'image/svg+xml' })
}

documents.get('/sheets/:title', c => sheet(c, c.req.param('title'), 720, ['#eef4fd', '#2f6fc4']))

documents.get('/qz-wechat-mini-program-image/about.png', c => sheet(c, 'Corvane', 320, ['#1f6fd6', '#fff']))

documents.get('/demo.mp4', async c =>
  c.body(new Uint8Array(await readFile(new URL('../seed/demo.mp4', import.meta.url))), 200, {
    'content-type': 'video/mp4',
  }),
)
