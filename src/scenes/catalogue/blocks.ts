/*
 * Builds the options from which the catalogue of device kinds is put together. A `Setting` knows
 * where a value sits in an item: `property` puts it at the top level for scenes, `mapped` inside
 * `map` for timings, and the switch and level rows work with either. Options made with `asked`
 * pair a `write`, which turns a page's answer into fields of the item, with a `read` that has to
 * undo it so that the item can be edited again. A change to one of the two needs the matching
 * change to the other.
 */
import type { DeviceRecord } from '@/api/devices'
import { numberOf, scaled } from '@/api/loose'
import { MINUTE } from '@/platform/dates'
import * as inputs from './inputs'
import { asked, fixed, type Gist, type Input, type Option, type StoredGist } from './option'

// What the kinds are composed of. The service reads these items: which value is a text, which a number
// and which in hundredths, and the names of the classes, are as it wants them.

const { periods, switchWords } = inputs

/** How one value of a device is written in an item, and read from it. */
export interface Setting<Value> {
  write(value: Value): Gist
  /**
   * Stored values are untyped, so each row narrows what it gets here before using it.
   */
  read(stored: StoredGist): unknown
  /**
   * The fields that an item of this setting has whatever its value is.
   */
  marks: Gist
}

/** A property of a scene's item. */
export const property = <Value extends string | number>(
  virtualIdentifier: string,
  identifier: string,
  more: Gist = {},
): Setting<Value> => ({
  marks: { virtualIdentifier, identifier, ...more },
  // `value` comes last, so nothing in `more` can replace it.
  write: value => ({ virtualIdentifier, identifier, ...more, value }),
  read: ({ value }) => value,
})

/** A value in the command of a timing, beside those that tell the part of the device. */
export const mapped = <Value extends string | number>(
  identifier: string,
  more: Gist['map'] = {},
): Setting<Value> => ({
  marks: {},
  // With 'PWM2' and `{ PowerSwitch1: 'ON' }`, a value of 60 gives a map of `PowerSwitch1: 'ON'`
  // and `PWM2: 60`.
  write: value => ({ map: { ...more, [identifier]: value } }),
  read: ({ map }) => map?.[identifier],
})

export const switched = (identifier: string) => property<string>('switch', identifier)

interface Switching {
  values?: [on: string, off: string]
  /** In front of the words on the page. */
  label?: string
  /** In front of the words in the item. */
  title?: string
}

export const digits: Switching = { values: ['1', '0'] }

/**
 * Words and values are paired by position, so `switchWords` has to list on before off. Callers
 * that pick an option by its index rely on the same order.
 */
export const onOff = (
  setting: Setting<string>,
  { values = ['ON', 'OFF'], label = '', title = '' }: Switching = {},
) =>
  Object.values(switchWords).map((word, i) =>
    fixed(label + word, setting.write(values[i]), { name: title + word }),
  )

/** On and off behind one row. */
export const switchRow = (text: string, setting: Setting<string>, title = text) =>
  asked(text, inputs.switchState, setting.marks, {
    // The state itself, 'ON' or 'OFF', is what gets written; a setting that wants other values,
    // such as '1' and '0', belongs in `onOff`.
    write: state => ({ ...setting.write(state), name: title + switchWords[state] }),
    read: stored => (['ON', 'OFF'] as const).find(state => state === setting.read(stored)),
  })

/** The class of a level differs between a condition and an action. */
export const isAtLevel = (identifier: string) =>
  property<number>('brightnessPercent', identifier, { operator: 'equals' })
export const goesToLevel = (identifier: string) => property<number>('rollingDoorStatus', identifier)

/**
 * `text` labels the row on the page while `title` opens the item's name: the title "调光至" and a
 * level of 60 give "调光至60%".
 */
export const levelRow = (text: string, setting: Setting<number>, title = text) =>
  asked(text, inputs.level, setting.marks, {
    write: level => ({ ...setting.write(level), name: `${title}${level}%` }),
    read: stored => numberOf(setting.read(stored)),
  })

/**
 * The counterpart of `levelRow` without a page: one ready option for each of the listed levels.
 */
export const everyLevel = (setting: Setting<number>, title: string) =>
  inputs.levels.map(level => fixed(`${level}%`, setting.write(level), { name: `${title}${level}%` }))

export const levelSpan = asked(
  '设置亮度区间',
  inputs.levelSpan,
  { virtualIdentifier: 'brightnessPercent', identifier: 'PWM1', operator: 'between' },
  {
    // Both ends share one text: 20 and 80 are stored as "20-80" and split at the dash when read.
    write: ([least, most]) => ({ value: `${least}-${most}`, name: `亮度区间在 ${least}%～${most}%` }),
    read({ value }): inputs.LevelSpan | undefined {
      const [least, most] = `${value}`.split('-').map(numberOf)
      // Half a span is no span: if either end can't be read, the page starts without one.
      return least === undefined || most === undefined ? undefined : [least, most]
    },
  },
)

/** Something that happens at the device. */
export const event = (text: string, identifier: string, value: string) =>
  fixed(text, { virtualIdentifier: 'motion', identifier, value })

export const stillness = asked(
  '无人移动',
  inputs.stillMinutes,
  { virtualIdentifier: 'motion', identifier: 'magnet_status', value: '1' },
  {
    write: minutes => ({ continueTime: minutes * MINUTE, name: `持续${minutes}分钟无人` }),
    // A missing time gives NaN and a time of 0 gives 0; `||` turns both into undefined.
    read: ({ continueTime }) => Number(continueTime) / MINUTE || undefined,
  },
)

/**
 * Makes the pair of options, above first. The operator is handed on so that it can stand in the
 * marks, where it tells the two apart.
 */
const aboveAndBelow = (option: (word: string, operator: Gist['operator']) => Option) => [
  option('高于', 'greatthan'),
  option('低于', 'lowerthan'),
]

interface Coding {
  /** How many of the item's units make one. */
  parts: number
  /**
   * Whether the item holds the scaled value as a text or as a number.
   */
  as: StringConstructor | NumberConstructor
}

/**
 * 26.5 degrees are stored as the text '2650'; with `plainText` below they stay '26.5'.
 */
export const inHundredths: Coding = { parts: 100, as: String }
export const plainText: Coding = { parts: 1, as: String }

interface Threshold {
  input: Input<number>
  marks: Gist
  coding: Coding
  text: (word: string) => string
  name: (word: string, value: number) => string
  unit?: string
}

export const threshold = ({ input, marks, coding: { parts, as }, text, name, unit }: Threshold) =>
  aboveAndBelow((word, operator) =>
    asked(
      text(word),
      input,
      { ...marks, operator },
      {
        // The name shows the value as the user entered it; only `value` is scaled. `unit` is left
        // out altogether when none is given.
        write: value => ({
          name: name(word, value),
          value: as(parts > 1 ? scaled(value, parts) : value),
          ...(unit && { unit }),
        }),
        // Divides by the same `parts`, so '2650' in hundredths reads as 26.5. The `&&` lets a
        // missing value stay undefined and 0 stay 0.
        read({ value }) {
          const number = numberOf(value)
          return number && number / parts
        },
      },
    ),
  )

export const temperature = (coding = inHundredths, identifier = 'temperature_value') =>
  threshold({
    input: inputs.temperature,
    marks: { virtualIdentifier: 'temperature', identifier },
    coding,
    text: word => `${word}指定温度`,
    // One decimal is always shown, so 26 reads "26.0°C".
    name: (word, degrees) => `${word}指定温度${degrees.toFixed(1)}°C`,
    unit: '°C',
  })

export const climate = (coding = inHundredths) => [
  ...temperature(coding),
  ...threshold({
    input: inputs.humidity,
    marks: { virtualIdentifier: 'humidity', identifier: 'humidity_value' },
    coding,
    text: word => `${word}指定湿度`,
    name: (word, percent) => `${word}指定湿度${percent}%`,
    unit: '%',
  }),
]

/**
 * Returns marked copies; the options passed in stay as they were and can be shared.
 */
export const delayable = (options: Option[]) => options.map((option): Option => ({ ...option, delays: true }))

export const consumption = [
  ...aboveAndBelow((word, operator) =>
    asked(
      `用电量${word}指定值`,
      inputs.energy,
      { virtualIdentifier: 'electricity', identifier: 'Electricity', operator },
      {
        write: ({ amount, period = 'day' }) => ({
          value: amount,
          timeType: period,
          name: `${periods[period]}${word}${amount}kwh`,
        }),
        // A period that isn't among the known ones falls back to 'day', the same default as in
        // `write`.
        read: ({ value, timeType }) => ({
          amount: `${value ?? ''}`,
          period: timeType && timeType in periods ? timeType : 'day',
        }),
      },
    ),
  ),
  ...aboveAndBelow((word, operator) =>
    asked(
      `功率${word}指定值`,
      inputs.power,
      { virtualIdentifier: 'power', identifier: 'Power', operator },
      {
        // 500 watts for 2 hours above the limit are named "功率高于500w延时2小时" and get a
        // `powerDuration` of 2. Without hours, or with 0, neither the words nor the field appear.
        write: ({ amount, hours }) => ({
          value: amount,
          name: `功率${word}${amount}w${hours ? `延时${hours}小时` : ''}`,
          ...(hours && { powerDuration: hours }),
        }),
        read: ({ value, powerDuration }) => ({
          amount: `${value ?? ''}`,
          hours: numberOf(powerDuration) || undefined,
        }),
      },
    ),
  ),
]

/**
 * `more` is written beside the audio but isn't read back.
 */
export const playsAudio = (device: DeviceRecord, more: Gist = {}) =>
  asked(
    '选择音频',
    inputs.audioOf(device),
    {},
    {
      write: audio => ({ ...more, audio }),
      read: ({ audio }) => (audio ? { musicUrl: audio.musicUrl ?? '', name: audio.name ?? '' } : undefined),
    },
  )
