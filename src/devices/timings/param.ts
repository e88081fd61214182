import { isNothing, listOf } from '@/api/loose'
import type { LiveDevice } from './fields'
import { type Param, type TimingType, typeOfStored } from './types'

/** What the user chooses for a timing besides its schedule. */
export interface Draft {
  on: boolean
  values: Param
}

const FIRST_BRIGHTNESS = 40

const isOn = (value: unknown) => ['ON', '1'].includes(`${value}`)

/** The switches that a stored parameter sets; in a timing of any type, `ThermostatPower` may be one. */
const switchesIn = (param: Param, power?: string) =>
  listOf([power, 'ThermostatPower']).filter(name => !isNothing(param[name]))

const switchesOn = (param: Param, power?: string) => switchesIn(param, power).some(name => isOn(param[name]))

/** What a stored parameter holds; what it lacks starts as the device has it. */
export function draftOf({ power, brightness, fields = [] }: TimingType, stored: Param = {}): Draft {
  const values = Object.fromEntries(
    fields.map(({ name, current }) => [name, isNothing(stored[name]) ? current : stored[name]]),
  )
  if (brightness) values[brightness] = stored[brightness] ?? FIRST_BRIGHTNESS
  return { on: !power || switchesOn(stored, power), values }
}

const sendsValues = ({ fieldsWhileOff }: TimingType, { on }: Draft) => on || !fieldsWhileOff

/** What has yet to be chosen, or nothing. */
export function faultOfDraft(type: TimingType, draft: Draft) {
  const unset = sendsValues(type, draft) && type.fields?.find(({ name }) => isNothing(draft.values[name]))
  return unset ? (type.unset ?? `请选择${unset.title}`) : undefined
}

/** What was not touched stays as it was stored. */
export function paramOf(type: TimingType, draft: Draft, stored: Param = {}): Param {
  const { power, digits, fixed } = type
  const param = { ...stored, ...fixed }
  const isSwitched = power && (isNothing(stored[power]) || switchesOn(stored, power) !== draft.on)
  const state = (digits ? ['0', '1'] : ['OFF', 'ON'])[Number(draft.on)]
  // Unconfirmed: that a timing which had `ThermostatPower` may carry both switches.
  if (isSwitched) for (const name of [power, ...switchesIn(stored)]) param[name] = state
  if (sendsValues(type, draft)) return { ...param, ...draft.values }
  if (isSwitched) for (const name of Object.keys(draft.values)) delete param[name]
  return param
}

export const onOrOff = (on: boolean) => (on ? '打开' : '关闭')

/** What a timing does; empty when its parameter doesn't tell. */
export function actionInWords(device: LiveDevice, param: Param) {
  const { power, say } = typeOfStored(device, param)
  const word = switchesIn(param, power).length ? onOrOff(switchesOn(param, power)) : ''
  return say?.(word, param) ?? word
}

/** The log gives a parameter as a text, in JSON or as {name=value}. */
export const paramIn = (text: string): Param =>
  Object.fromEntries([...text.matchAll(/(\w+)[\\"]*\s*[:=]\s*[\\"]*([\w.-]+)/g)].map(pair => pair.slice(1)))
