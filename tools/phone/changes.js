import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'

/** @typedef {(text: string) => string} Change Made a second time, it changes nothing. */
/** @typedef {Change[] | string | null} Changes What changes in a file, its whole text, or null to remove it. */

/**
 * Fails where a newer template no longer has the place.
 * @type {(place: RegExp, by: string) => Change}
 */
export const replace = (place, by) => text => {
  if (text.search(place) < 0) throw new Error(`Not found in the project: ${place}`)
  return text.replace(place, by)
}

/**
 * Puts lines before the last line that matches `end`, unless the file holds `name` already.
 * @type {(name: string, lines: string, end: string) => Change}
 */
export const addOnce = (name, lines, end) => text =>
  text.includes(name) ? text : replace(new RegExp(`^([^]*\n)(?=.*${end})`), `$1${lines}\n`)(text)

/** @type {(place: RegExp) => Change} */
export const remove = place => text => text.replace(place, '')

/** @type {(file: string, content: string | Buffer) => void} */
export function write(file, content) {
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, content)
}

/** @type {(folder: string, files: Record<string, Changes>) => void} */
export function applyChanges(folder, files) {
  for (const [name, changes] of Object.entries(files)) {
    const file = join(folder, name)
    if (changes === null) rmSync(file, { recursive: true, force: true })
    else if (typeof changes === 'string') write(file, changes)
    else {
      const before = existsSync(file) ? readFileSync(file, 'utf8') : ''
      const after = changes.reduce((text, change) => change(text), before)
      write(file, after)
    }
  }
}
