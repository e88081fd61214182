import type { Directive } from 'vue'

/** Names a slider of Vant, which gives its own attributes to the track. */
export const vSliderName: Directive<HTMLElement, string> = (track, { value }) =>
  track.querySelector('[role=slider]')?.setAttribute('aria-label', value)
