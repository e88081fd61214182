import type { Directive } from 'vue'

/** Names the parts of a control of Vant for a screen reader, by their selectors, where Vant has no prop for it. */
export const vPartNames: Directive<HTMLElement, Record<string, string>> = (control, { value }) => {
  for (const [part, name] of Object.entries(value))
    control.querySelector(part)?.setAttribute('aria-label', name)
}
