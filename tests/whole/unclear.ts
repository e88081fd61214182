import axe from 'axe-core'
import { shownPage } from './controls'

const rules = [
  'aria-command-name',
  'aria-input-field-name',
  'aria-toggle-field-name',
  'button-name',
  'color-contrast',
  'empty-heading',
  'image-alt',
  'label',
  'label-content-name-mismatch',
  'link-name',
  'nested-interactive',
  'role-img-alt',
]

const ends = (animation: Animation) => animation.effect?.getComputedTiming().endTime !== Infinity

/** What a screen reader can't name or reach on the page on top, and what is hard to read there. */
export async function unclear(part = shownPage()) {
  if (!part) throw new Error('no page is shown')
  // What fades in is pale on the way.
  for (const animation of part.getAnimations({ subtree: true }).filter(ends)) animation.finish()
  const { violations } = await axe.run(part, { runOnly: rules, resultTypes: ['violations'] })
  return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))
}
