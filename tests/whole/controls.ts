import { asking } from '@/platform/dialogs'

const all = (selector: string, part: ParentNode | null = document) => [
  ...(part?.querySelectorAll<HTMLElement>(selector) ?? []),
]

export const shownPage = () => all('.page:not([inert], .page-leave-active)').at(-1) ?? null
export const shownDialog = () => (asking.value.length && all('.van-popup:not(.van-toast)').at(-1)) || null

const roles = ['button', 'switch', 'checkbox', 'radio', 'tab', 'slider'].map(role => `[role=${role}]`)
const controls = ['button', 'input:not([type=file])', 'textarea', 'article', '.van-cell--clickable', ...roles]

/** What can be touched in a page or a dialogue. */
export const controlsIn = (part: ParentNode | null) =>
  all(controls.join(), part).filter(control => control.offsetWidth)

export const isField = (control: Element): control is HTMLInputElement =>
  control.matches('textarea, input:not([type=checkbox], [type=radio], [type=file], [readonly], [disabled])')

export function type(field: HTMLInputElement, text: string) {
  field.focus()
  field.value = text
  field.dispatchEvent(new Event('input', { bubbles: true }))
}

function isInView(element: HTMLElement) {
  const { left, right, width } = element.getBoundingClientRect()
  return width > 0 && right > 0 && left < innerWidth && !element.closest('[inert]')
}

/** Where the user sees that something is still awaited; behind a dialogue, that may be its answer. */
export const indicators = () =>
  all('.van-loading, .van-skeleton', shownDialog() ?? document)
    .filter(isInView)
    .map(({ parentElement }) => `${parentElement?.className} ${parentElement?.textContent}`)

/** The texts of an element one by one: side by side, the numbers of a table would be one. */
function textsIn(part: Element) {
  const texts = document.createTreeWalker(part, NodeFilter.SHOW_TEXT)
  const found: string[] = []
  while (texts.nextNode()) found.push(`${texts.currentNode.nodeValue}`)
  return found
}

/** The words on the screen that only a fault can have put there, with what stands around them. */
export function garbage() {
  const typed = all('input, textarea').filter(isField)
  const shown = [...all('.page, .van-popup').flatMap(textsIn), ...typed.map(({ value }) => value)].join('\n')
  return shown.match(/.{0,20}(undefined|null|NaN|Infinity|Invalid Date|\[object|\.\d{8}).{0,20}/g) ?? []
}

/** The texts with which the screen says that there is nothing. */
export const emptyStates = () =>
  all('.page *, .van-popup *')
    .filter(({ childElementCount }) => !childElementCount)
    .map(({ textContent }) => textContent.trim())
    .filter(text => /暂无|没有|还没|无可|未(找到|设置|保存)/.test(text))

const isPainted = (element: HTMLElement) =>
  element.offsetHeight > 0 &&
  (element.matches('canvas, iframe, img, input, video') ||
    getComputedStyle(element).backgroundColor !== 'rgba(0, 0, 0, 0)')

/** Whether the page shows anything below its header. */
export function isDrawn() {
  const [main] = all('main', shownPage())
  // biome-ignore lint/performance/useDomNodeTextContent: a hidden text isn't shown
  return !!main.innerText.trim() || all('*', main).some(isPainted)
}
