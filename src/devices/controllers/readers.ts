import { hundredths, named, numbered, numberOr0, reader } from '../reader'
import { radio4G } from '../signal'

const climate = named(['H', 'T', 'IndepTemp'], hundredths)

export const readSuperControllerProperties = reader(
  {
    ...climate,
    ...named(['InfraredDelay', 'InfraredState'], numberOr0),
    ...named([
      'ICCID',
      'RSRP',
      'N',
      'Volume',
      'AudioSwitch',
      'Power',
      'TN',
      ...numbered('PowerSwitch', [1, 2, 3, 4, 5, 6]),
      ...numbered('PWM', [1, 2, 3]),
      'MeterProtocol',
      'RebootPeriod',
      'SearchFlag',
    ]),
  },
  radio4G,
)

export const readControlBoardProperties = reader(
  {
    ...climate,
    ...named([
      'ICCID',
      'RSRP',
      'N',
      'Volume',
      'AudioSwitch',
      'Power',
      'TN',
      ...numbered('RelaySwitch', [1, 2, 3, 4, 5, 6, 7, 8]),
    ]),
  },
  radio4G,
)
