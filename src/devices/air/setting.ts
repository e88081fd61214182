/*
 * Puts the setting of a band or task into words, and lets the user change it on dependent wheels.
 * The setting holds letters and texts, which the tables of codes translate. A change is written
 * into the object that was passed in, and only once the user has picked.
 */
import type { AirStrategySetting } from '@/api/devices/airStrategies'
import { isNothing, type Loose, measured, sameId } from '@/api/loose'
import { pickDependent } from '@/platform/dialogs'
import { airDirections, airModes, airSpeeds, airTemperatures, shortSpeeds } from './codes'

/** What a band or a task does to the air conditioner. */
export type Setting = Loose<AirStrategySetting>

export const switchesOff = ({ powerSwitch }: Setting) => sameId(powerSwitch, 0)

/**
 * A missing direction counts as sweeping once there is a mode: mode 'C' alone gives 制冷, an empty
 * speed and 扫风.
 */
export const labelsOf = ({ mode, windSpeed, windDirection }: Setting) => ({
  modeZW: (mode && airModes[mode]) || '',
  windSpeedZW: (windSpeed && shortSpeeds[windSpeed]) || '',
  windDirectionZW: (windDirection && airDirections[windDirection]) || (mode ? airDirections.A : ''),
})

/** Mode, temperature, speed and direction; none while nothing is set. */
export function settingInWords(setting: Setting, dash: string) {
  // Unset is told apart from off: it gives an empty list, while off gives four entries like any
  // other setting.
  if (isNothing(setting.powerSwitch)) return []
  if (switchesOff(setting)) return ['关闭', dash, dash, dash]
  const { modeZW, windSpeedZW, windDirectionZW } = labelsOf(setting)
  return [modeZW, measured(setting.targetTemp, '℃', { none: '' }), windSpeedZW, windDirectionZW]
}

/**
 * Stands among the mode letters on the first wheel only; it is stored as `powerSwitch` '0', not as
 * a mode.
 */
const OFF = 'off'

/**
 * The order of the letters is the order on the wheel: 'CHDW' offers 制冷, 制热, 除湿, 送风.
 */
const choices = (words: Record<string, string>, letters: string) =>
  [...letters].map(value => ({ value, text: words[value] }))

/** Lets the user choose another setting, and writes it into this one. */
export async function changeSetting(setting: Setting) {
  const columns = [
    { options: airTemperatures, unit: '℃' },
    // The automatic speed can be kept, but not chosen anew.
    { options: choices(airSpeeds, setting.windSpeed === 'A' ? 'HMLA' : 'HML') },
    { options: choices(airDirections, 'UMDA') },
  ]
  const modes = [...choices(airModes, 'CHDW'), { value: OFF, text: '关闭' }]
  const { mode, targetTemp, windSpeed, windDirection } = setting
  let others = [targetTemp ?? '', windSpeed ?? '', windDirection || (mode ? 'A' : '')] as (string | number)[]

  // Off leaves only the mode wheel. `others` remembers the last three values, so a call with the
  // mode alone, such as the first one or one after off, shows the wheels where they stood.
  function wheels([selected, ...turned]: readonly (string | number)[]) {
    if (turned.length) others = turned
    const rest = selected === OFF ? [] : columns.map((column, i) => ({ ...column, selected: others[i] }))
    return [{ options: modes, selected }, ...rest]
  }

  const picked = await pickDependent(
    wheels,
    [switchesOff(setting) ? OFF : (mode ?? '')],
    '请选择模式设置',
    '保存',
  )
  if (!picked) return
  const on = picked[0] !== OFF
  // When off is picked, the defaults empty all four fields, so no old mode or temperature stays
  // behind.
  const [M = '', T = '', S = '', D = ''] = on ? picked : []
  Object.assign(setting, {
    powerSwitch: on ? '1' : '0',
    mode: M,
    targetTemp: T,
    windSpeed: S,
    windDirection: D,
  })
}
