import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { chromium } from 'playwright'
import { findChromium } from '../chromium.js'
import { write } from './changes.js'
import { DARK } from './settings.js'

/**
 * A square with our mark in the middle of the dark colour.
 * @typedef {object} Picture
 * @property {number} side In pixels.
 * @property {number} mark Its share of the side.
 * @property {number} [corners] Their radius, as a share of the side. Without any the file has no alpha channel.
 */

/** @type {(folder: string, pictures: Record<string, Picture>) => Promise<void>} */
export async function drawPictures(folder, pictures) {
  const svg = readFileSync('src/static/mark.svg', 'utf8')
  const browser = await chromium.launch({ executablePath: findChromium() })
  try {
    const page = await browser.newPage()
    for (const [name, { side, mark, corners = 0 }] of Object.entries(pictures)) {
      await page.setViewportSize({ width: side, height: side })
      await page.setContent(`<style>
        div { position: fixed; inset: 0; display: flex; border-radius: ${corners * 100}%; background: ${DARK} }
        svg { width: ${2 * Math.round((side * mark) / 2)}px; margin: auto }
      </style><div>${svg}</div>`)
      write(join(folder, name), await page.screenshot({ omitBackground: corners > 0 }))
    }
  } finally {
    await browser.close()
  }
}
