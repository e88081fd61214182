const scene = 'pages/scenePagesGroup/sceneGroup/addScene'
const timing = 'pages/scenePagesGroup/timingGroup/addBatchTiming'

/** What a device can be for: the three columns of the catalogue, and the pages on which each is chosen. */
export const columnPages = {
  conditions: { parts: `${scene}/sceneNormalConditionV`, options: `${scene}/sceneChooseConditionDevice` },
  actions: { parts: `${scene}/sceneNormalResultV`, options: `${scene}/sceneChooseResultDevice` },
  timings: {
    parts: `${timing}/addBatchNormalTimingResultV`,
    options: `${timing}/batchTimingChooseResultDevice`,
  },
} as const

export const thermostatPage = `${scene}/thermostatConditionV`
export const mistChannelPage = `${scene}/nbWaterMistConditionV`
export const motionPage = `${scene}/sceneInductionConditionV`

export type Column = keyof typeof columnPages

/** The paths of the one page that lists entries of the catalogue. */
export type ChoicePage =
  | (typeof columnPages)[Column]['parts' | 'options']
  | typeof thermostatPage
  | typeof mistChannelPage
  | typeof motionPage
