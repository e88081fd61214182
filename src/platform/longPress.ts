import type { ObjectDirective } from 'vue'

const REST = 450
/** How far a resting finger may move. */
const PLAY = 8

const handlers = new WeakMap<HTMLElement, () => unknown>()

/** `v-long-press="menu"` runs after a finger has rested on the element; lifting it is then no tap. */
export const vLongPress: ObjectDirective<HTMLElement, () => unknown> = {
  mounted(element, { value }) {
    handlers.set(element, value)
    let timer: ReturnType<typeof setTimeout> | undefined
    let start = { x: 0, y: 0 }
    let pressed = false
    const end = () => clearTimeout(timer)

    element.addEventListener('pointerdown', ({ clientX: x, clientY: y, button }) => {
      end()
      pressed = false
      start = { x, y }
      if (button) return
      timer = setTimeout(() => {
        pressed = true
        handlers.get(element)?.()
      }, REST)
    })
    element.addEventListener('pointermove', ({ clientX, clientY }) => {
      if (Math.hypot(clientX - start.x, clientY - start.y) > PLAY) end()
    })
    for (const name of ['pointerup', 'pointercancel', 'pointerleave']) element.addEventListener(name, end)
    // Otherwise the lifted finger would tap what has appeared below it.
    element.addEventListener('touchend', event => pressed && event.preventDefault())
    element.addEventListener(
      'click',
      event => {
        if (pressed) event.stopImmediatePropagation()
        pressed = false
      },
      { capture: true },
    )
    element.addEventListener('contextmenu', event => event.preventDefault())
  },
  updated: (element, { value }) => void handlers.set(element, value),
}
