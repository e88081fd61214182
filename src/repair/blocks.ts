/*
 * Turns an `OrderView` into blocks of labelled rows: plain data about texts, photos, colours and
 * what unfolds, with no markup. Small builders make single rows, larger ones put these together,
 * and the table `blocks` gives each finished part a name. `blockOf` looks a part up by that name
 * and builds it afresh on each call. Nothing is kept in between, so a changed order needs a new
 * call.
 */
import { type Decision, dashed, type OrderView, type Person } from './view'

/**
 * Only the label must be there. The other fields combine: one row can hold a text with photos, or
 * a verdict followed by its reason.
 */
export interface Row {
  label: string
  text?: string
  required?: boolean
  /** Says after the label, in words, that it is required. */
  must?: string
  /** The label heads the rows that follow. */
  heading?: boolean
  /** The text may be long, and stands under its label. */
  long?: boolean
  /** A tap offers to call this number. */
  phone?: string
  photos?: string[]
  signature?: string
  /** The state of a switch. */
  on?: boolean
  /** Stands before the text, in colour. */
  verdict?: { word: string; tone: 'good' | 'bad' | 'warn' }
  /** Rows that a tap unfolds, with the word for that and for folding them again. */
  folded?: { rows: Row[]; words: [unfold: string, fold: string] }
}

interface Block {
  title?: string
  rows: Row[]
}

const row = (label: string, text: string): Row => ({ label, text })
const long = (label: string, text: string): Row => ({ label, text, long: true })

/**
 * The number goes in twice: joined with the name for reading, and alone in `phone` for calling.
 */
export const contactRow = (label: string, { name, phone }: Person): Row => ({
  label,
  text: dashed(name, phone),
  phone,
})

/**
 * The reason is written only for a "bad" verdict: a rejection because of "X" ends in `--原因：X`,
 * while an approval gets an empty text even if its decision holds a reason.
 */
function decided(what: string, { by, time, reason }: Decision, verdict: Row['verdict']): Block {
  const why = verdict?.tone === 'bad' ? `--原因：${reason}` : ''
  return {
    rows: [
      row(`${what}人：`, by),
      row(`${what}时间：`, time),
      { label: `${what}操作：`, verdict, text: why },
    ],
  }
}

/**
 * Without `as const` the tone would widen to `string` and no longer fit `Row['verdict']`.
 */
const rejected = { word: '已驳回', tone: 'bad' } as const

const numberRow = ({ number }: OrderView) => row('报修单号：', number)
const urgentRow = ({ report }: OrderView): Row => ({ label: '工单加急：', required: true, on: report.urgent })
const wishRow = ({ report }: OrderView) => row('期望上门时间：', report.wishedTime)
const nameRow = ({ report }: OrderView) => row('联系人姓名：', report.contact.name)
/**
 * The name stays empty here because `nameRow` gives it a row of its own.
 */
const phoneRow = ({ report }: OrderView) =>
  contactRow('联系方式：', { name: '', phone: report.contact.phone })

const faultRows = ({ report }: OrderView): Row[] => [
  { ...long('选择故障分类：', report.faultClass), required: true },
  long('报修设备/工程名称备注', report.device),
]

const addressRows = ({ address, area }: OrderView['store']) => [
  row('门店地址：', address),
  row('所属区域：', area),
]

export const storeRow = (store: OrderView['store'], reported: string): Row => ({
  label: '门店信息',
  folded: {
    words: ['展开', '收起'],
    rows: [row('门店名称：', store.name), ...addressRows(store), row('报修时间：', reported)],
  },
})

/**
 * `repairman` falls back to the one in the order's work; a caller can pass another text. An order
 * without visits gets a fold with no rows.
 */
export const hoursRows = ({ work }: OrderView, repairman = work.repairman): Row[] => [
  row('维修人：', repairman),
  {
    ...row('维修工时：', work.hours),
    folded: {
      words: ['展开明细', '收起明细'],
      rows: work.visits.map(({ kind, time }) => row(`${kind}：`, time)),
    },
  },
]

export const SIGNS_BY_ITSELF = '提示：若维修商完善费用48小时后，门店仍未签字，即以此签字自动签名'

/**
 * An empty or absent signature leaves its row out altogether, and the notice about automatic
 * signing with it.
 */
function evidence(order: OrderView, signature = ''): Block {
  return {
    title: '完修凭证',
    rows: [
      { label: '上传的完修凭证', photos: order.work.photos },
      ...(signature ? [{ ...long('门店签字', SIGNS_BY_ITSELF), signature }] : []),
      ...hoursRows(order),
      row('备注信息：', order.work.remark),
    ],
  }
}

/**
 * `deed` fills the labels only: "转派" gives "转派人：" and "转派时间：" under the same title. The
 * dispatcher's number can be called; the receiver's is just part of the text.
 */
function handedOver({ dispatch }: OrderView, deed: string): Block {
  return {
    title: '派单信息',
    rows: [
      contactRow(`${deed}人：`, dispatch.dispatcher),
      row(`${deed}时间：`, dispatch.time),
      row('接收人：', dashed(dispatch.repairman.name, dispatch.repairman.phone)),
      row('要求处理时间：', dispatch.deadline),
    ],
  }
}

/** Each part of an order that is only read, once for all pages. */
const blocks = {
  report: order => ({
    rows: [
      numberRow(order),
      ...faultRows(order),
      long('详细故障描述', order.report.description),
      { label: '照片备注', photos: order.report.photos },
      { label: '报修人信息', heading: true },
      { ...phoneRow(order), required: true },
      nameRow(order),
      urgentRow(order),
      wishRow(order),
      storeRow(order.store, order.report.time),
    ],
  }),
  approved: order => decided('审批', order.approval, { word: '已通过', tone: 'good' }),
  // The verdict is that of `rejection`, but person, time and reason come from `approval`.
  notApproved: order => decided('审批', order.approval, rejected),
  rejection: order => decided('审批', order.rejection, rejected),
  cancellation: order => decided('取消', order.cancellation, { word: '门店取消', tone: 'bad' }),
  cancelReason: ({ cancellation }) => ({
    rows: [{ label: '', verdict: { word: '取消报修', tone: 'bad' }, text: `--原因：${cancellation.reason}` }],
  }),
  allocation: ({ allocation }) => ({
    title: '分配信息',
    rows: [
      { ...row('选择维修单位：', allocation.company), required: true },
      contactRow('联系方式：', allocation.contact),
      row('要求处理时间：', allocation.deadline),
    ],
  }),
  dispatch: order => handedOver(order, '派单'),
  // The latest visit explains the pause. With no visits `at(-1)` is undefined: the text may stay
  // so, but `row` needs a string and gets an empty one.
  pause: ({ work }) => ({
    rows: [
      {
        label: '',
        verdict: { word: '暂时无法维修（临时签退）', tone: 'warn' },
        text: work.visits.at(-1)?.reason,
      },
      row('操作时间：', work.visits.at(-1)?.time ?? ''),
    ],
  }),
  evidence: order => evidence(order),
  signedEvidence: order => evidence(order, order.work.signature),
  closing: ({ closing, dispatch }) => ({
    title: '手动关单',
    rows: [
      row('关单人：', closing.by),
      row('关单时间：', closing.time),
      row('维修人：', dispatch.repairman.name),
    ],
  }),

  // The repairman's tabbed page has what he needs first on top, and the rest in tabs.
  job: order => ({
    title: '报修信息',
    rows: [
      { ...long('故障描述与图片备注：', order.report.description), photos: order.report.photos },
      { label: '报修门店与联系方式：', heading: true },
      {
        ...row('门店名称：', order.store.name),
        folded: { words: ['展开', '收起'], rows: addressRows(order.store) },
      },
      phoneRow(order),
    ],
  }),
  jobFault: order => ({ rows: faultRows(order) }),
  jobTimes: order => ({
    rows: [numberRow(order), urgentRow(order), wishRow(order), row('报修时间：', order.report.time)],
  }),
  jobDispatch: order => handedOver(order, '转派'),
  jobContact: order => ({ rows: [nameRow(order)] }),
} satisfies Record<string, (order: OrderView) => Block>

/**
 * `satisfies` checks the table yet keeps its keys, so this is a union of the names and not just
 * `string`.
 */
export type BlockName = keyof typeof blocks

export const blockOf = (name: BlockName, order: OrderView): Block => blocks[name](order)
