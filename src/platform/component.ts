import type { PublicProps } from 'vue'
import type { ComponentProps } from 'vue-component-type-helpers'

/** What a page or a dialogue is opened with. */
export type ParamsOf<C> = Omit<ComponentProps<C>, 'onAnswer' | keyof PublicProps>

/** What its event `answer` carries. */
export type AnswerOf<C> =
  ComponentProps<C> extends { onAnswer?: (answer: infer A) => unknown } ? A : undefined
