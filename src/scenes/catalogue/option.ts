import type { Loose } from '@/api/loose'
import type { BatchTimingResult } from '@/api/scenes/batchTimings'
import type { SceneAirCommand, SceneAudio, SceneMistCommand, SceneProperty } from '@/api/scenes/items'
import type { ChoicePage } from './pages'

/** What a choice says, be it a condition, an action or the action of a timing. `items.ts` adds the device. */
export interface Gist extends Partial<Omit<SceneProperty, 'cloudType'>> {
  /** In place of the device's own. */
  deviceName?: string
  desc?: string
  air?: SceneAirCommand
  mist?: Omit<SceneMistCommand, 'iotId'>
  audio?: SceneAudio
  /** The item has neither a property nor a cloud type. */
  bare?: boolean
  map?: BatchTimingResult['map']
}

export type StoredGist = Loose<Gist>

/** A value that the user is asked for. */
export interface Input<Value> {
  /** `title` is the text of the option that asks. */
  ask(current: Value | undefined, title: string): Promise<Value | undefined>
  show(value: Value): string
  /** What is left of a value when the user turns to another option that asks for the same. */
  kept?(value: Value): Value
}

export interface Option<Value = unknown> {
  text: string
  input?: Input<Value>
  /** By these fields its items are known. */
  marks: StoredGist
  write(value: Value): Gist
  /** The value of an item that has the marks; nothing when it holds none. */
  read(stored: StoredGist): Value | undefined
  /** It can be made to hold for some minutes before it counts. */
  delays?: boolean
}

/** A part of a device, or options that belong together; it opens a page of its own. */
export interface Group {
  text: string
  note?: string
  page?: ChoicePage
  /** In place of the page's own. */
  title?: string
  entries: Entry[]
}

export type Entry = Option | Group

export const isGroup = (entry: Entry): entry is Group => 'entries' in entry

export const optionsOf = (entries: Entry[]): Option[] =>
  entries.flatMap(entry => (isGroup(entry) ? optionsOf(entry.entries) : entry))

/** An option that asks for nothing; `rest` is written too, but an item is known without it. */
export const fixed = (text: string, marks: Gist, rest: Gist = {}): Option => ({
  text,
  marks,
  write: () => ({ name: text, ...marks, ...rest }),
  read: () => true,
})

/** An option that asks for a value; its marks are written beside what `write` gives. */
export const asked = <Value>(
  text: string,
  input: Input<Value>,
  marks: Gist,
  { write, read }: Pick<Option<Value>, 'write' | 'read'>,
): Option => ({ text, input, marks, read, write: (value: Value) => ({ ...marks, ...write(value) }) })

interface Belonging extends Gist {
  /** Stands in front of the items' names. */
  title?: string
}

/** The same options for one part of a device, which their items then name. */
export const inPart = ({ title = '', deviceName, desc, ...marks }: Belonging, options: Option[]) =>
  options.map(
    (option): Option => ({
      ...option,
      marks: { ...option.marks, ...marks },
      write(value) {
        const gist = option.write(value)
        return { ...gist, ...marks, deviceName, desc, name: title + gist.name }
      },
    }),
  )

/** The service may give a number back as a text, and the other way round. */
function has(stored: unknown, marks: unknown): boolean {
  if (typeof marks !== 'object') return `${stored}` === `${marks}`
  return Object.entries(marks ?? {}).every(([field, mark]) => has(Object(stored)[field], mark))
}

export interface Match {
  option: Option
  value: unknown
}

/** The options that could have made an item, the likeliest first. */
export function matches(entries: Entry[], stored?: StoredGist): Match[] {
  if (!stored) return []
  // "On at 26 degrees" says "on" too; and where items don't tell their part, their texts may.
  const weight = ({ option, value }: Match) => {
    const { name, deviceName } = option.write(value)
    return (option.input ? 4 : 0) + (deviceName === stored.deviceName ? 2 : 0) + Number(name === stored.name)
  }
  return optionsOf(entries)
    .filter(option => has(stored, option.marks))
    .map(option => ({ option, value: option.read(stored) }))
    .filter(({ value }) => value !== undefined)
    .sort((a, b) => weight(b) - weight(a))
}

/** Asks for what an option needs, starting from the stored item. */
export async function complete(option: Option, match?: Match): Promise<Gist | undefined> {
  const { input } = option
  if (!input) return option.write(true)
  const alike = match?.option.input === input
  const current = match?.option === option ? match.value : alike ? input.kept?.(match.value) : undefined
  const value = await input.ask(current, option.text)
  return value === undefined ? undefined : option.write(value)
}
