/*
 * Describes the door kinds; the two built on `lock` share its open-only switch.
 */
import { info, type Kind, type Kinds, plain, withCard } from '../kinds/kind'

/**
 * `nbDoorAccessControl` takes it unchanged, so its page is the one of `plain`.
 */
const lock: Kind = { ...plain, mainSwitch: 'PowerSwitch', onlyOpens: true }

export const doorKinds = {
  entranceGuard: {
    ...lock,
    page: `${info}/accessControll/accessControll`,
    product: ['upgrade', 'renew'],
    wifi: true,
  },
  nbDoorAccessControl: lock,
  rollingDoor: { page: `${info}/CurtainedDoor/CurtainedDoor4G`, product: withCard },
} satisfies Kinds
