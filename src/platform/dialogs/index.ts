import { showToast } from 'vant'
import 'vant/es/toast/style'
import { type Component, computed, defineAsyncComponent, markRaw, shallowReactive } from 'vue'
import type { AnswerOf, ParamsOf } from '../component'
import {
  type Branch,
  type Choice,
  dateWheels,
  numbersIn,
  type Turned,
  timeWheels,
  treeWheels,
  type Wheel,
  type WheelValue,
  yearsFromNow,
} from './wheels'

export type { Branch, Choice, Wheel }

// Dialogues are calls: they show themselves, close themselves, and give back the answer or nothing.

interface OpenDialog {
  id: number
  component: Component
  props: object
  shown: boolean
  answer: (value?: unknown) => void
}

/** The time that a dialogue takes to slide away. */
const CLOSING = 300

export const openDialogs = shallowReactive<OpenDialog[]>([])
let ids = 0

/** Shows a component as a dialogue until it emits `answer`. */
export function openDialog<C extends Component>(
  component: C,
  props: ParamsOf<C>,
): Promise<AnswerOf<C> | undefined> {
  return new Promise(resolve => {
    const dialog = shallowReactive<OpenDialog>({
      id: ++ids,
      component: markRaw(component),
      props,
      shown: true,
      answer(value) {
        if (!dialog.shown) return
        resolve(value as AnswerOf<C> | undefined)
        dialog.shown = false
        setTimeout(() => openDialogs.splice(openDialogs.indexOf(dialog), 1), CLOSING)
      },
    })
    openDialogs.push(dialog)
  })
}

/** The dialogues that wait for their answer, the topmost last. */
export const asking = computed(() => openDialogs.filter(({ shown }) => shown))

/** Each ends the indicator of one piece of work. */
const indicators = new Set<() => void>()

/** Closes what is open without an answer. Work goes on, without its indicator. */
export function dismissDialogs() {
  for (const dialog of asking.value) dialog.answer()
  for (const end of indicators) end()
}

const QuestionDialog = defineAsyncComponent(() => import('./QuestionDialog.vue'))
const ActionDialog = defineAsyncComponent(() => import('./ActionDialog.vue'))
const BottomPopVC = defineAsyncComponent(() => import('./BottomPopVC.vue'))
const ChecksDialog = defineAsyncComponent(() => import('./ChecksDialog.vue'))

interface Question {
  title?: string
  confirmText?: string
  cancelText?: string
}

export const confirm = async (message: string, question: Question = {}) =>
  (await openDialog(QuestionDialog, { message, ...question })) === true

/** A message with one button; false when the user went back instead of tapping it. */
export const tell = async (message: string, question: Omit<Question, 'cancelText'> = {}) =>
  (await openDialog(QuestionDialog, { message, single: true, ...question })) === true

export interface TextQuestion extends Question {
  value?: string
  /** Stands before the text. */
  label?: string
  placeholder?: string
  /** What is wrong with the text, or nothing. The dialogue stays open until nothing is. */
  check?: (text: string) => string | undefined
  /** Sends the text and says whether that worked. The dialogue stays open until it has. */
  save?: (text: string) => Promise<boolean>
  inputmode?: 'text' | 'decimal' | 'numeric' | 'tel'
  /** Adds a key for the minus sign, which the number pads of iOS lack. */
  signed?: boolean
  maxlength?: number
}

export const askText = (title: string, question: TextQuestion = {}) =>
  openDialog(QuestionDialog, { title, asksText: true, ...question }) as Promise<string | undefined>

export interface Action<T> extends Choice<T> {
  /** What can't be undone is red. */
  danger?: boolean
}

/** A list of actions from the bottom of the screen; without any, it doesn't open. */
export const chooseAction = async <T>(actions: Action<T>[], title?: string, description?: string) =>
  actions.length
    ? ((await openDialog(ActionDialog, { actions, title, description })) as T | undefined)
    : undefined

/** Wheels side by side; each starts on its selected value. */
export const pickSeveral = <T extends string | number>(wheels: Wheel<T>[], title?: string, turned?: Turned) =>
  openDialog(BottomPopVC, { wheels, title, turned }) as Promise<T[] | undefined>

export const pick = async <T extends string | number>({
  title,
  confirmText,
  ...wheel
}: Wheel<T> & { title?: string; confirmText?: string }) =>
  (await openDialog(BottomPopVC, { wheels: [wheel], title, confirmText }))?.[0] as T | undefined

/** Wheels that are made anew from their values whenever one is turned. */
export const pickDependent = (
  turned: (values: readonly WheelValue[]) => Wheel<WheelValue>[],
  selected: readonly WheelValue[],
  title?: string,
  confirmText?: string,
) => openDialog(BottomPopVC, { wheels: turned(selected), turned, title, confirmText })

/** One way through a tree, a wheel for each level: the values from the top down. */
export const pickBranch = <T extends WheelValue>(
  tree: readonly Branch<T>[],
  selected: readonly T[] = [],
  title?: string,
) => pickDependent(values => treeWheels(tree, values), selected, title) as Promise<T[] | undefined>

/** A time of day like the selected one, 08:30 or 08:30:00; 00:00 without one. */
export const pickTime = async (selected?: string | null, title?: string) =>
  (await pickSeveral(timeWheels(selected ?? ''), title))?.join(':')

/** A day, month or year like the selected one, 2025-06-05, 2025-06 or 2025; today without one. */
export async function pickDate(selected?: string | null, title?: string) {
  const [first, last] = [yearsFromNow(-60), yearsFromNow(2)]
  const start = (selected ? numbersIn(selected) : yearsFromNow(0)).slice(0, 3)
  return (await pickDependent(values => dateWheels(values, first, last), start, title))?.join('-')
}

/** 2025-06-05 09:05; now without a selected one. */
export async function pickDateTime(selected?: string | null, title?: string) {
  const now = yearsFromNow(0)
  const [first, last] = [[now[0] - 5], [now[0] + 5]]
  const given = numbersIn(selected ?? '')
  const start = now.map((part, i) => given[i] ?? part)
  const parts = await pickDependent(values => dateWheels(values, first, last), start, title)
  return parts && `${parts.slice(0, 3).join('-')} ${parts.slice(3).join(':')}`
}

export interface Checks<T> {
  title: string
  options: readonly Choice<T>[]
  selected: readonly T[]
  /** What is wrong with a choice, or nothing. */
  check?(chosen: T[]): string | undefined
}

/** A list of which any number may be chosen. */
export const chooseSeveral = <T extends string | number>(list: Checks<T>) =>
  openDialog(ChecksDialog, list) as Promise<T[] | undefined>

export type ToastIcon = 'success' | 'fail'

let messages = 0

export function toast(
  message: string,
  { icon, duration = 2000 }: { icon?: ToastIcon; duration?: number } = {},
) {
  messages++
  // Vant starts its clock anew only when something has changed.
  showToast({ message, duration: duration + (messages % 2), type: icon ?? 'text', wordBreak: 'break-word' })
}

/** Blocks the screen for some seconds, and counts them down. */
export function holdOn(message: string, seconds: number) {
  const mine = ++messages
  const text = (left: number) => `${message}\n${left}秒`
  const shown = showToast({
    message: text(seconds),
    duration: 0,
    overlay: true,
    forbidClick: true,
    // Also above a dialogue that opens meanwhile.
    zIndex: 1_000_000,
  })
  for (let left = 0; left < seconds; left++)
    setTimeout(
      () => {
        if (mine !== messages) return
        if (left) shown.message = text(left)
        else shown.close()
      },
      (seconds - left) * 1000,
    )
}

/** How long an answer may take before an indicator is worth its flash. */
const QUICK = 250

/** Shows a loading indicator until the work ends, however it ends. The work can `say` how far it is. */
export async function whileBusy<T>(
  message: string,
  work: (say: (message: string) => void) => Promise<T>,
): Promise<T> {
  let mine = 0
  let indicator: ReturnType<typeof showToast> | undefined
  const timer = setTimeout(say, QUICK, message)
  function say(message: string) {
    clearTimeout(timer)
    if (!indicators.has(end)) return
    mine = ++messages
    indicator = showToast({ message, type: 'loading', duration: 0, forbidClick: true })
  }
  function end() {
    if (!indicators.delete(end)) return
    clearTimeout(timer)
    // A message shown meanwhile has taken the indicator's place.
    if (mine === messages) indicator?.close()
  }
  indicators.add(end)
  try {
    return await work(say)
  } finally {
    end()
  }
}
