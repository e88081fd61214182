/*
 * Turns what a scene option needs to know into inputs: `ask` opens a dialog or a page and gives
 * the chosen value, or nothing, and `show` puts a value into words. Plain numbers come from one
 * wheel builder, while larger values such as spans, consumption and air states are left to pages
 * that get the current value as a parameter. `complete` in `option.ts` calls `ask` and hands the
 * answer to the option's `write`.
 */
import type { DeviceRecord } from '@/api/devices'
import type { AirMode, AirWindDirection, AirWindSpeed } from '@/api/devices/air'
import type { SceneAudio, SceneProperty } from '@/api/scenes/items'
import { askText, pick, pickSeveral } from '@/platform/dialogs'
import { choicesIn } from '@/platform/dialogs/wheels'
import { range } from '@/platform/numbers'
import { openPage } from '@/platform/pageStack'
import type { Input } from './option'

/** What is wrong with a typed number of minutes, or nothing. */
export function faultOfMinutes(text: string, least = 1, most = 9999) {
  if (!text.trim()) return '请输入分钟数'
  // Whatever is not plain digits becomes -1, below the default least of 1, so "1.5" and "-3" get
  // the same message about the range as "0". Spaces around the digits are accepted.
  const minutes = /^\s*\d+\s*$/.test(text) ? Number(text) : -1
  return minutes >= least && minutes <= most ? undefined : `分钟数应为${least}到${most}的整数`
}

const wheel = (options: number[], unit: string, usual?: number): Input<number> => ({
  // `usual` is where the wheel starts when there is no current value: `coldness` passes 0, as its
  // range begins at -50.
  ask: (current, title) => pick({ title, options, unit, selected: current ?? usual }),
  show: value => `${value}${unit}`,
})

export const levels = range(0, 100, 10)

export const level = wheel(levels, '%')
export const humidity = wheel(range(0, 100), '%')
export const coldness = wheel(range(-50, 120), '°C', 0)
export const outdoorTemperature = wheel(range(1, 50), '°C')
export const outdoorHumidity = wheel(range(1, 100), '%')

/** Degrees with one decimal. */
export const temperature: Input<number> = {
  async ask(current, title) {
    // 23.5 becomes "23.5" and then 23 and 5, one number for either wheel. `toFixed` supplies the
    // tenth for a whole number, so 23 gives 23 and 0. Without a current value both stay undefined.
    const [whole, tenth] = current?.toFixed(1).split('.').map(Number) ?? []
    const chosen = await pickSeveral(
      [
        { options: range(-20, 60), selected: whole },
        { options: range(0, 9).map(value => ({ value, text: `.${value} ℃` })), selected: tenth },
      ],
      title,
    )
    // The wheels' 23 and 5 are joined to "23.5" and read as one number. An empty answer is passed
    // on, so that `complete` writes nothing.
    return chosen && Number(chosen.join('.'))
  },
  show: value => `${value}℃`,
}

export const switchWords = { ON: '打开', OFF: '关闭' }
type SwitchState = keyof typeof switchWords

export const switchState: Input<SwitchState> = {
  ask: (selected, title) =>
    pick<SwitchState>({
      title,
      options: choicesIn(switchWords),
      selected,
    }),
  show: value => switchWords[value],
}

export const stillMinutes: Input<number> = {
  async ask(current = 5) {
    const question = { value: `${current}`, inputmode: 'numeric', check: faultOfMinutes } as const
    const text = await askText('持续无人移动（分钟）', question)
    // Undefined has to be caught first: `Number` would make NaN of it, which `complete` would take
    // for an answer.
    return text === undefined ? undefined : Number(text)
  },
  show: minutes => `持续${minutes}分钟`,
}

export type LevelSpan = [least: number, most: number]

export const levelSpan: Input<LevelSpan> = {
  // The page's answer becomes the new span as it is; 20 and 60 are shown as "20-60".
  ask: span => openPage('pages/scenePagesGroup/sceneGroup/addScene/addDeviceBetweenV', { span }),
  show: span => span.join('-'),
}

export type Period = NonNullable<SceneProperty['timeType']>
export const periods: Record<Period, string> = { day: '今日用电量', week: '本周用电量', month: '本月用电量' }

/** Energy has a period; power has none, and may have to last for some hours. */
export interface Consumption {
  /** As typed. */
  amount: string
  period?: Period
  hours?: number
}

/**
 * `blank` stands in while there is no current value, which is how energy starts with the period of
 * a day. `kept` clears the amount but saves the rest: an amount of "30" with the period "week"
 * leaves an empty amount and "week" for the next option that shares this input.
 */
const consumption = (unit: string, blank: Consumption): Input<Consumption> => ({
  ask: (limit = blank) =>
    openPage('pages/scenePagesGroup/sceneGroup/addScene/sceneDeviceConditionDetailSetV', { limit }),
  show: ({ amount }) => amount + unit,
  kept: limit => ({ ...limit, amount: '' }),
})

export const energy = consumption('kwh', { amount: '', period: 'day' })
export const power = consumption('w', { amount: '' })

export interface AirState {
  mode: AirMode
  temp: string
  wind: AirWindSpeed
  windDirection: AirWindDirection
}

/** A stored state may lack some of its values; a chosen one has all. */
export const airState: Input<Partial<AirState>> = {
  ask: state => openPage('pages/scenePagesGroup/sceneGroup/addScene/airResultChooseModelV', { state }),
  show: ({ temp }) => (temp ? `${temp}℃` : ''),
}

export const audioOf = (item: DeviceRecord): Input<SceneAudio> => ({
  ask: chosen => openPage('pages/scenePagesGroup/sceneGroup/addScene/sceneMusicResultV', { item, chosen }),
  show: ({ name }) => name,
})
