import { expect } from 'vitest'
import { page as screen } from 'vitest/browser'
import { topPage } from '@/platform/pageStack'
import { button } from './app'

export const text = (text: string | RegExp) => screen.getByText(text)
export const sees = (what: string | RegExp, timeout?: number) =>
  expect.element(text(what).last(), { timeout }).toBeVisible()
/** The name of the page that is shown. */
export const onTop = () => expect.poll(() => topPage.value?.path.split('/').at(-1))
export const tab = (name: string) => screen.getByRole('tab', { name })

/** Turns the open wheel to an entry near the chosen one, and confirms. */
export async function turnTo(entry: string) {
  const option = screen.getByRole('dialog').getByRole('button', { name: entry, exact: true }).last()
  await option.click()
  await button('确定').click()
  await expect.element(button('确定')).not.toBeInTheDocument()
}

/** Reads a message and closes it. */
export async function told(message: string) {
  await sees(message)
  await button('确定').click()
  await expect.element(button('确定')).not.toBeInTheDocument()
}
