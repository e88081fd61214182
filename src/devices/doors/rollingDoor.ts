/*
 * Holds the texts for a rolling door's states and the three commands it takes. The reported
 * `OperationState` ties them together: it is the key of `motions`, of each operation's `refusals`,
 * and the value of `motion`.
 */
import { mdiArrowDownBold, mdiArrowUpBold, mdiPause } from '@mdi/js'

type Words = Record<string, string | undefined>

/** By `OperationState`. */
export const motions: Words = {
  Uping: '打开中',
  Up: '已打开',
  Downing: '关闭中',
  Down: '已关闭',
  Stop: '已暂停',
  Error: '故障',
}

/** By `DoorState`. */
export const positions: Words = { Up: '已开启', Down: '已关闭', Float: '悬空', Error: '故障' }

export interface DoorOperation {
  text: string
  icon: string
  Operation: string
  /** The `OperationState` that follows it. */
  motion: string
  question: string
  /** Why it is pointless, by `OperationState`. */
  refusals: Words
}

/**
 * Serves both the end state and the motion towards it.
 */
const isOpen = '卷帘门已打开，请勿重复操作！'
const isClosed = '卷帘门已关闭，请勿重复操作！'

/**
 * A state missing from `refusals` gives no objection: during `Downing`, closing is refused but
 * opening and pausing are not.
 */
export const operations: DoorOperation[] = [
  {
    text: '打开',
    icon: mdiArrowUpBold,
    Operation: 'Up',
    motion: 'Uping',
    question: '确定打开卷帘门?',
    refusals: { Up: isOpen, Uping: isOpen },
  },
  {
    text: '暂停',
    icon: mdiPause,
    Operation: 'Stop',
    motion: 'Stop',
    question: '卷帘门正在运行中，确定暂停?',
    refusals: { Up: '卷帘门已开启', Down: '卷帘门已关闭', Error: '卷帘门故障' },
  },
  {
    text: '关闭',
    icon: mdiArrowDownBold,
    Operation: 'Down',
    motion: 'Downing',
    question: '确定关闭卷帘门?',
    refusals: { Down: isClosed, Downing: isClosed },
  },
]
