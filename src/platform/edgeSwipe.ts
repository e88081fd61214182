import type { ObjectDirective } from 'vue'
import { back, depth } from './pageStack'

const EDGE = 24

/** Drags the top page to the right from the screen's left edge; far enough, and it closes. */
export const vEdgeSwipe: ObjectDirective<HTMLElement> = {
  mounted(pages) {
    let start: number | undefined
    let top: HTMLElement | undefined

    pages.addEventListener(
      'touchstart',
      ({ touches: [touch] }) => {
        start = depth.value && touch.clientX <= EDGE ? touch.clientX : undefined
        top = pages.lastElementChild as HTMLElement
      },
      { passive: true },
    )

    pages.addEventListener(
      'touchmove',
      ({ touches: [touch] }) => {
        if (start === undefined || !top) return
        top.style.transition = 'none'
        top.style.transform = `translateX(${Math.max(0, touch.clientX - start)}px)`
      },
      { passive: true },
    )

    const end = ({ changedTouches: [touch], type }: TouchEvent) => {
      if (start === undefined || !top) return
      top.style.transition = ''
      if (type === 'touchend' && touch.clientX - start > pages.clientWidth / 3) back()
      else top.style.transform = ''
      start = undefined
    }
    pages.addEventListener('touchend', end)
    pages.addEventListener('touchcancel', end)
  },
}
