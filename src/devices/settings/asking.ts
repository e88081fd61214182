import { numberOf } from '@/api/loose'
import { askText, confirm, pick } from '@/platform/dialogs'
import { nearest } from '@/platform/dialogs/wheels'
import {
  choicesOf,
  currentOf,
  forDevice,
  type Known,
  type Setting,
  type Typed,
  titleOf,
  unitOf,
  type Values,
  valuesFor,
} from './setting'

// How settings ask for their new values.

export const toggle = (title: Setting['title'], field: string): Setting => ({ title, field, toggle: [0, 1] })

export const minutes = (...times: number[]) => times.map(value => ({ text: `${value}分钟`, value }))

/** What an answer sends; nothing when there was none. */
export async function sending<T>(answer: Promise<T | undefined>, values: (answer: T) => Values) {
  const given = await answer
  return given === undefined ? undefined : values(given)
}

/** What is wrong with a typed number, or nothing. */
export function faultOf({ range, whole }: Typed, text: string) {
  const isNumber = (whole ? /^-?\d+$/ : /^-?\d+(\.\d+)?$/).test(text.trim())
  if (!range) return isNumber ? undefined : `请输入${whole ? '整数' : '数字'}`
  const [least, most] = range
  if (isNumber && Number(text) >= least && Number(text) <= most) return undefined
  if (most === Infinity) return `请输入不小于${least}的数字`
  return whole ? `请输入${least}~${most}内的整数` : `取值范围在${least}~${most}之间`
}

async function askNumber(title: string, typed: Typed, known: unknown) {
  const text = await askText(title, {
    value: `${known ?? ''}`,
    check: text => faultOf(typed, text),
    inputmode: typed.whole ? 'numeric' : 'decimal',
    signed: !typed.range || typed.range[0] < 0,
  })
  return numberOf(text)
}

/** What the user has said already. */
export interface Begun {
  /** The state that a switch is to take. */
  on?: boolean
  /** What was refused; typing goes on from it. */
  unsent?: Values
}

async function askValues(
  setting: Setting,
  device: Known,
  { on, unsent }: Begun,
): Promise<Values | undefined> {
  const { ask, toggle, typed, choices, start } = setting
  const title = titleOf(setting, device)
  const known = currentOf(setting, device)
  const setTo = (value: string | number) => valuesFor(setting, device, value)
  if (ask) return ask(device, title)
  if (toggle) return setTo(toggle[on ? 1 : 0])
  if (typed) {
    const unit = unitOf(setting, device)
    const first = currentOf(setting, { ...device, ...unsent })
    const number = await askNumber(unit ? `${title}（${unit}）` : title, typed, first)
    return number === undefined || (typed.onlyChanged && number === numberOf(known))
      ? undefined
      : setTo(number)
  }
  if (!choices) return {}
  const options = choicesOf(setting, device)
  return sending(pick({ title, options, selected: nearest(options, known ?? start) }), setTo)
}

/** What the user wants sent; nothing when they think better of it. */
export async function askFor(setting: Setting, device: Known, begun: Begun) {
  const values = await askValues(setting, device, begun)
  const question = forDevice(setting.question, { ...device, ...values })
  return values && (!question || (await confirm(question))) ? values : undefined
}
