/*
 * Builds the weather and sun conditions of scenes, and reads a sun condition back for editing.
 * Both kinds pass through `weatherCondition`, whose cloud type is also how `conditionLine` tells
 * them from devices. `sunCondition` and `sunTimeOf` are inverses that share the table of moments,
 * so a change to its signs or identifiers has to suit both.
 */
import type { Loose } from '@/api/loose'
import type { SceneCondition } from '@/api/scenes/items'
import { MINUTE } from '@/platform/dates'
import { plainText, threshold } from './catalogue/blocks'
import { outdoorHumidity, outdoorTemperature } from './catalogue/inputs'
import { fixed, type Gist } from './catalogue/option'

const virtualIdentifier = 'weather'

/** The id of the city stands where that of a device would. */
export const weatherCondition = (iotId: string, gist: Gist): SceneCondition => ({
  iotId,
  cloudType: 'hefeng',
  porpertyValue: [{ ...gist, iotId, cloudType: 'hefeng' }],
})

/**
 * Only `hum` gets the humidity input and the percent sign; any other identifier is treated as a
 * temperature.
 */
function outdoors(identifier: string, measure: string, text = (word: string) => measure + word) {
  const [input, unit] = identifier === 'hum' ? [outdoorHumidity, '%'] : [outdoorTemperature, '°C']
  return threshold({
    input,
    marks: { virtualIdentifier, identifier },
    coding: plainText,
    text,
    name: (word, value) => `${measure}${word}${value}${unit}`,
  })
}

/**
 * Spreading the text gives one character per option, so 晴 is the value compared and 晴天 the name
 * shown.
 */
export const weatherOptions = {
  sky: [...'晴阴雨雪'].map(value =>
    fixed(`${value}天`, { virtualIdentifier, identifier: 'outdoorWeather', operator: 'equals', value }),
  ),
  climate: [
    ...outdoors('tmp', '室外温度', word => `${word}指定温度`),
    ...outdoors('hum', '室外湿度', word => `${word}指定湿度`),
    ...outdoors('maxTemp', '当天最高温度'),
    ...outdoors('minTemp', '当天最低温度'),
  ],
}

/** The offset counts towards noon: it is negative in the dark. */
const sunMoments = {
  日出前: { identifier: 'sunrise', dark: true },
  日出后: { identifier: 'sunrise', dark: false },
  日落前: { identifier: 'sunset', dark: false },
  日落后: { identifier: 'sunset', dark: true },
}

type SunMoment = keyof typeof sunMoments
export const moments = Object.keys(sunMoments) as SunMoment[]

export interface SunTime {
  moment: SunMoment
  minutes: number
}

/**
 * For 日落后 and 30 minutes the offset is minus 30 times `MINUTE`; for 日落前 it is the same without the
 * minus.
 */
export function sunCondition(cid: string, { moment, minutes }: SunTime): SceneCondition {
  const { identifier, dark } = sunMoments[moment]
  const name = `${moment}${minutes}分钟`
  return {
    ...weatherCondition(cid, {
      virtualIdentifier,
      identifier,
      value: identifier,
      operator: 'greatthan',
      name,
    }),
    advanceTime: `${dark ? '-' : ''}${minutes * MINUTE}`,
  }
}

/** Nothing for a condition that is not about the sun. */
export function sunTimeOf({ advanceTime, porpertyValue }: Loose<SceneCondition>): SunTime | undefined {
  // A missing or unreadable offset becomes 0, and 0 counts as dark: sunrise then reads as 日出前 with
  // 0 minutes.
  const offset = Number(advanceTime) / MINUTE || 0
  const dark = offset <= 0
  const moment = moments.find(
    moment =>
      sunMoments[moment].identifier === porpertyValue?.[0]?.identifier && sunMoments[moment].dark === dark,
  )
  return moment && { moment, minutes: Math.abs(offset) }
}
