import { expect } from 'vitest'
import { page as screen } from 'vitest/browser'

export const top = () => screen.getByRole('main').last()
export const tap = (text: string) => top().getByText(text, { exact: true }).first().click()
export const told = (text: string) => expect.element(screen.getByText(text)).toBeVisible()

export async function tapDevice(search: string, name: string) {
  await top().getByPlaceholder('输入设备名称').fill(search)
  await tap(name)
}

/** Turns the open wheels to these entries, and confirms. */
export async function turnTo(...entries: string[]) {
  const wheels = screen.getByRole('dialog').last()
  for (const text of entries) {
    const entry = wheels.getByRole('button', { name: text, exact: true })
    await expect.element(entry).toBeInTheDocument()
    ;(entry.element() as HTMLElement).click()
  }
  await wheels.getByText('确定').click()
  await expect.element(wheels).not.toBeInTheDocument()
}

export const toggle = (name: string) => top().getByRole('switch', { name, exact: true })

/** The rows of the top page, each as its text without blanks. */
export const rows = (selector: string) =>
  [...document.querySelectorAll(`.page:not([inert]) ${selector}`)].map(row =>
    row.textContent?.replace(/\s/g, ''),
  )
