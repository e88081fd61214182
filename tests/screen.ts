import { expect } from 'vitest'
import { type Locator, page as screen, userEvent } from 'vitest/browser'
import { asking } from '@/platform/dialogs'
import { topPage } from '@/platform/pageStack'
import { quiet } from './service'

/** A whole text, or a pattern for a part of one. */
type Words = string | RegExp

export const text = (words: Words) => screen.getByText(words, { exact: true })
export const button = (name: Words) => screen.getByRole('button', { name, exact: true })
export const toggle = (name: Words) => screen.getByRole('switch', { name, exact: true })
export const tab = (name: string) => screen.getByRole('tab', { name })
export const dialog = () => screen.getByRole('dialog')

/** The page on top. */
export const top = () => screen.getByRole('main').last()

// A click stays with the element that it found first, even when that is covered a moment later.

/** Taps a text on the page on top, once that has come. */
export async function tap(words: Words) {
  await quiet()
  await top().getByText(words, { exact: true }).first().click()
}

/** Taps a button of what lies on top, dialogue or page, once that has come. */
export async function press(name: Words) {
  await quiet()
  await (asking.value.length ? dialog() : screen).getByRole('button', { name, exact: true }).last().click()
}

/** The last word of the path of the page on top. */
export const onTop = () => expect.poll(() => topPage.value?.path.split('/').at(-1))

// A dialogue that slides away has no buttons to be mistaken for those of the next one.
document.head.insertAdjacentHTML(
  'beforeend',
  '<style>.van-popup[class*=-leave-active] { visibility: hidden }</style>',
)

/** What goes by itself, and on a busy machine may be gone before a test gets to look. */
const FLEETING = '.van-toast, .van-notify, .van-popup [role=status]'
let showing: string[] = []
let unseen: string[] = []

new MutationObserver(() => {
  const now = [...document.querySelectorAll<HTMLElement>(FLEETING)]
    .filter(({ style }) => style.display !== 'none')
    .map(({ textContent }) => `${textContent}`.trim())
  unseen.push(...now.filter(message => !showing.includes(message)))
  showing = now
}).observe(document.body, { subtree: true, childList: true, characterData: true, attributeFilter: ['style'] })

export function forgetMessages() {
  unseen = []
}

/** Waits until the user sees these words; a message that has come and gone counts once. */
export async function sees(words: Words) {
  const fits = (message: string) => (typeof words === 'string' ? message === words : words.test(message))
  const isShown = (element: Element) =>
    element.checkVisibility({ visibilityProperty: true }) && !element.closest('[inert]')
  const seen = () => unseen.some(fits) || text(words).elements().some(isShown)
  await expect.poll(seen, { message: `Not seen: ${words}` }).toBe(true)
  unseen = unseen.filter(message => !fits(message))
}

/** Waits until no dialogue is left. */
export const closed = () => expect.poll(() => document.querySelector('.van-popup:not(.van-toast)')).toBeNull()

/** Taps a button of the dialogue on top, and waits until that has gone. */
export async function answer(name = '确定') {
  const wanted = dialog().getByRole('button', { name, exact: true }).last()
  await expect.element(wanted).toBeVisible()
  const element = wanted.element()
  await wanted.click()
  await expect.element(element).not.toBeInTheDocument()
}

/** Reads a message or a question, and confirms it. */
export async function told(words: Words) {
  await sees(words)
  await answer()
}

/** Goes on after a refused read: the only one, or that of a section. */
export async function setAnyway(within: Locator = top()) {
  await within.getByRole('button', { name: '仍要设置' }).click()
  await told('未能读取已有设置，保存可能会覆盖它，是否继续?')
}

/** Turns the open wheels to these entries, and confirms. */
export async function turnTo(...entries: string[]) {
  for (const name of entries) {
    const entry = dialog().getByRole('button', { name, exact: true }).last()
    await expect.element(entry).toBeInTheDocument()
    ;(entry.element() as HTMLElement).click()
    // The next wheel may have to be read.
    await quiet()
  }
  await answer()
}

/** Rests a finger on something, with time to spare. */
export const longPress = (target: Locator) => target.click({ delay: 1200 })

/** Drags a row of a sort list to the place of another. */
export async function drag(from: number, to: number) {
  const handle = (place: number) => button('拖动排序').nth(place)
  // Dragging does not wait until the page stands still and nothing covers it; this does.
  await handle(from).hover()
  await userEvent.dragAndDrop(handle(from), handle(to), { force: true })
}

function swipe(target: Element, from: number, to: number) {
  for (const [type, clientX] of Object.entries({ touchstart: from, touchmove: to, touchend: to })) {
    const touches = [new Touch({ identifier: 0, target, clientX })]
    target.dispatchEvent(new TouchEvent(type, { touches, bubbles: true, cancelable: true }))
  }
}

/** Swipes the row with this text to the left and taps what appears. */
export async function swipeAway(words: string) {
  const shown = top().getByText(words, { exact: true })
  await expect.element(shown).toBeVisible()
  const target = shown.element()
  swipe(target, 200, 100)
  await screen
    .elementLocator(target.closest('.van-swipe-cell') ?? target)
    .getByText('删除')
    .click()
}

/** Drags the thumb of the slider with this label by so many per cent of its track. */
export function slide(label: string, by: number) {
  const thumb = screen.getByRole('slider', { name: label, exact: true }).element()
  const width = thumb.closest('.van-slider')?.clientWidth ?? 0
  swipe(thumb, width, (1 + by / 100) * width)
}
