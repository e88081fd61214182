import { type ObjectDirective, ref } from 'vue'
import { back, depth } from './pageStack'

const EDGE = 24

/** Whether a finger is dragging the top page aside. */
export const swiping = ref(false)

/** Drags the top page to the right from the screen's left edge; far enough, and it closes. */
export const vEdgeSwipe: ObjectDirective<HTMLElement> = {
  mounted(pages) {
    let start: Touch | undefined
    let top = pages

    pages.addEventListener(
      'touchstart',
      ({ touches: [touch] }) => {
        if (!swiping.value) start = depth.value && touch.clientX <= EDGE ? touch : undefined
      },
      { passive: true },
    )

    pages.addEventListener(
      'touchmove',
      event => {
        const [touch] = event.touches
        if (!start) return
        const moved = touch.clientX - start.clientX
        if (!swiping.value) {
          // A finger that first goes up or down scrolls.
          if (Math.abs(touch.clientY - start.clientY) > moved) {
            start = undefined
            return
          }
          swiping.value = true
          top = pages.lastElementChild as HTMLElement
          top.style.transition = 'none'
        }
        // Otherwise the browser takes the same swipe as its own, and goes back a second time.
        event.preventDefault()
        top.style.transform = `translateX(${Math.max(0, moved)}px)`
      },
      { passive: false },
    )

    const end = ({ changedTouches: [touch], type }: TouchEvent) => {
      if (!start || !swiping.value) return
      swiping.value = false
      const { transform } = top.style
      if (type === 'touchend' && touch.clientX - start.clientX > pages.clientWidth / 3) {
        top.style.transition = 'transform 0.2s ease-out'
        top.style.transform = 'translateX(100%)'
        back()
      } else {
        top.style.transition = top.style.transform = ''
        top.animate({ transform: [transform, 'none'] }, { duration: 200, easing: 'ease-out' })
      }
    }
    pages.addEventListener('touchend', end)
    pages.addEventListener('touchcancel', end)
  },
}
