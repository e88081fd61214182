/** Where the pages of the players with play lists lie. */
export const here = 'pages/devicesPagesGroup/deviceInfo/musicPlayer/musicPlayerDoubleGeneration'
