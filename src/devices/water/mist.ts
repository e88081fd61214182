import type { PropertyValue } from '@/api/devices'
import { type Measure, measured, scaled } from '@/api/loose'

/** Told in litres a minute. */
export const flowInWords = (litres: Measure) => measured(scaled(litres, 1000), 'ml/分钟')

// A pulse unit tells all about a channel in one text: "PowerSwitch:1,FlowRate:0.35,".

export const pulseField = (channel: number) => `Property_C${channel}`

export function pulseValues(text?: PropertyValue): Record<string, string | undefined> {
  const pieces = `${text ?? ''}`.split(',').map(piece => piece.split(':'))
  return Object.fromEntries(pieces.filter(parts => parts.length > 1))
}

/** The text after the channel has been switched. */
export function switchedPulse(text: PropertyValue | undefined, state: PropertyValue) {
  const switched = `PowerSwitch:${state}`
  return 'PowerSwitch' in pulseValues(text)
    ? `${text}`.replace(/PowerSwitch:[^,]*/, switched)
    : `${switched},${text ?? ''}`
}

/** "打开" or "关闭"; nothing when the text doesn't say. */
export const pulseInWords = (text?: PropertyValue) =>
  ({ 1: '打开', 0: '关闭' })[`${pulseValues(text).PowerSwitch}`]
