/*
 * Gives the audio players their pages; the first two kinds share one and differ only in `product`.
 */
import { cellular, info, type Kind, type Kinds, plain } from '../kinds/kind'

const second: Kind = {
  ...plain,
  page: `${info}/musicPlayer/musicPlayerDoubleGeneration/musicPlayerDoubleGeneration`,
}

/**
 * `HuaShuJi3` takes nothing from `plain`.
 */
export const audioKinds = {
  smartAudio: second,
  smartAudio4GOC: { ...second, product: cellular },
  HuaShuJi3: {
    page: `${info}/musicPlayer/musicPlayerThirdGeneration/musicPlayerThirdGeneration`,
    product: cellular,
  },
} satisfies Kinds
