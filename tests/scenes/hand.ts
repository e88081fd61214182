import { tap, top } from '../screen'
import { quiet } from '../service'

export async function tapDevice(search: string, name: string) {
  await quiet()
  await top().getByPlaceholder('输入设备名称').fill(search)
  await tap(name)
}

/** The rows of the top page, each as its text without blanks. */
export const rows = (selector: string) =>
  [...document.querySelectorAll(`.page:not([inert]) ${selector}`)].map(row =>
    row.textContent?.replace(/\s/g, ''),
  )
