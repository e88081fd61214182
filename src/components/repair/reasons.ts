import { chooseAction, openDialog } from '@/platform/dialogs'
import ReasonDialog from './ReasonDialog.vue'

export interface ReasonQuestion {
  title: string
  /** Reasons to choose from, besides a typed one. */
  given?: string[]
  placeholder?: string
  /** A tap into the field chooses the typed reason. */
  typingChooses?: boolean
  button: string
  /** What is said when there is no reason; without it none is needed. */
  missing?: string
}

/** True when the service has taken the reason. */
export type Send = (reason: string) => Promise<boolean | undefined>

const typed = (placeholder: string) => ({ placeholder, missing: placeholder })

const questions = {
  reject: { title: '驳回原因', ...typed('请填写驳回原因'), button: '确定驳回' },
  pause: { title: '暂时无法维修', ...typed('请填写暂时无法维修的原因'), button: '提交原因' },
  cancel: {
    title: '取消原因',
    given: ['不需要报修了', '设备/工程 自己调试好了', '不会操作，不是设备问题'],
    button: '确认取消报修',
    missing: '请填写取消原因',
  },
  revoke: {
    title: '撤单原因',
    given: ['师傅没时间，先撤单', '派单时选错师傅了', '路程远，效率低'],
    placeholder: '其他原因',
    typingChooses: true,
    button: '确定撤单',
  },
} satisfies Record<string, ReasonQuestion>

/** The dialogue stays open, with what was typed, until `send` has succeeded. */
export const askReason = (to: keyof typeof questions, send?: Send) =>
  openDialog(ReasonDialog, { question: questions[to], send })

/**
 * Whether an order is taken back from its repairman for another one, or else why.
 * Called by a test only: the dispatch page is to ask this, but the service has no call yet that takes an order back.
 */
export async function askRevoke() {
  const forAnother = await chooseAction(
    [
      { text: '撤单并派发给新师傅', value: true },
      { text: '仅撤单，稍后派发', value: false },
    ],
    '撤单操作',
  )
  if (forAnother !== false) return forAnother && { forAnother }
  const reason = await askReason('revoke')
  return reason === undefined ? undefined : { forAnother, reason }
}
